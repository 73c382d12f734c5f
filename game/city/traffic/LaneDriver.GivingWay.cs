namespace Game.City;

/// <summary>
/// Whoever went round something and meets the oncoming face to face backs up and lets them through; so do those behind
/// a driver who has to back up.
/// </summary>
public sealed partial class LaneDriver
{
    private const float PatienceFaceToFace = 2, FarAside = 0.5f, FarBack = 7;

    private bool _givesWay;

    private bool GivesWay()
    {
        if (_backUp > 0 && _givesWay) return true;
        _givesWay = !IsInside && StandingFor > PatienceFaceToFace && (IsBehindOneWhoBacksUp || MathF.Abs(_aside) > FarAside && Traffic.vehicles.Exists(IsFacing));
        if (_givesWay) (_wantedAside, _backUp, _blocked) = (0, FarBack, 0);
        return _givesWay;
    }

    private bool IsBehindOneWhoBacksUp => hittingObject is AIVehicle { Driver: { _backUp: > 0 } lead } && _gap < RoomToSteer && Vector3.Dot(lead._axis, _axis) > 0.5f;

    private bool IsFacing(AIVehicle other) => other.Driver is var driver && driver.hittingObject == Car && driver.StandingFor > PatienceFaceToFace && Vector3.Dot(driver._axis, _axis) < 0;
}
