using Game.World;

namespace Game.City;

/// <summary>How he gets into a junction: with a green light, with room to leave it again, and when it is his turn.</summary>
public sealed partial class LaneDriver
{
    private RightOfWay? _junction;
    private bool _isCrossing;

    /// <summary>Seconds for which he has stood before a junction that others keep free for him.</summary>
    private float _unusedLeave;

    /// <summary>The way across a junction that others leave free.</summary>
    public Lane? CrossingNow { get; set; }

    public void LeaveJunction()
    {
        _junction?.Leave(this);
        (_junction, _isCrossing) = (null, false);
    }

    /// <summary>Others mind whoever is in a junction, however he got there.</summary>
    private void BeInJunction()
    {
        _isCrossing = true;
        if (_junction is not null) return;
        _junction = Traffic.RightOfWayAt(_route[0].Lane.Across!);
        _junction.Count(this, _route[0].Lane);
    }

    private void GiveBackUnusedLeave(float time)
    {
        const float patience = 2;
        _unusedLeave = StandingFor > 0 && _junction is not null && !_isCrossing ? _unusedLeave + time : 0;
        if (_unusedLeave > patience)
        {
            LeaveJunction();
            (_wantedAside, _asideBeyond) = (0, null);
        }
        // Others may try to get past him meanwhile.
        if (StandingFor > PatienceInside && _isCrossing) LeaveJunction();
    }

    /// <summary>To where he has to stop at the end of his lane; far away while he may drive on.</summary>
    private float DistanceToLine()
    {
        var lane = _route[0].Lane;
        if (lane.Across is not null || _junction is not null) return 100;
        var distance = lane.Length - _along - _nose + StandingGap;
        // A driver in the middle of it already does better to clear it.
        if (distance > 60 || distance < StandingGap - 3) return 100;
        var mayGo = _route[0].CanMoveToNext();
        if (mayGo && distance > 12 + Speed * 1.6f) return 100;
        return MayCross() ? 100 : distance;
    }

    private bool MayCross() =>
        _route[0].CanMoveToNext() && HasRoomBehind() && !Traffic.Courtesy.MustWait(_route[1].Lane, _route[2].Lane, _front, _axis) && Enter();

    private bool Enter()
    {
        // Who queues behind a driver without leave would only block the way for both.
        if (hittingObject is AIVehicle { Driver.CrossingNow: null } && _gap < LeftOfLane - _nose) return false;
        // Nor does one drive up to something that stands in the junction: others may still get past.
        if (IsJunctionBlocked || FirstTouch(_wantedAside, _asideBeyond ?? 0, 0) is not null) return false;
        var junction = Traffic.RightOfWayAt(_route[1].Lane.Across!);
        if (!junction.TryEnter(this, _route[1].Lane)) return false;
        _junction = junction;
        return true;
    }

    private bool IsJunctionBlocked => hittingObject is not null and not AIVehicle { Driver.IsStranded: false } && IsLeadStanding && _gap < WayThrough();

    /// <summary>Metres until he would have left the junction.</summary>
    private float WayThrough() => LeftOfLane + _route[1].Lane.Length + _wheelbase + 3;

    /// <summary>A driver who cannot leave a junction does not enter it.</summary>
    private bool HasRoomBehind()
    {
        var exit = _route[2].Lane;
        var room = _nose + _wheelbase + 3;
        foreach (var other in Traffic.vehicles)
            if (other.Driver is { } driver && driver != this && driver.targetWaypoint.Lane == exit && driver.Speed < 1.5f
                && driver._along - driver._wheelbase - 1.2f < room) return false;
        return true;
    }
}
