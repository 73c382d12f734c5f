namespace Engine.Animation;

/// <summary>
/// Puts both feet on the ground that is really there: slopes, kerbs, steps. A foot that has been put down stays there
/// while the figure brakes, turns or passes from one movement to the next; if that takes it too far, it makes a step.
/// </summary>
public sealed class FootPlanting
{
    private const float HighestStep = 0.35f;
    /// <summary>A foot stands if its ankle is so little higher than at rest, in metres, and its sole so level.</summary>
    private const float Down = 0.06f, Flat = 0.6f;

    private readonly int _hips;
    private readonly float _rest;
    private readonly LimbReach[] _legs;
    private readonly float[] _offsets = new float[2];
    private readonly Hold[] _holds = [new(), new()];

    internal FootPlanting(Skeleton skeleton)
    {
        _hips = skeleton.Find("hips");
        _legs = [new LimbReach(skeleton, "foot_l"), new LimbReach(skeleton, "foot_r")];
        _rest = skeleton.Rest.Places[_legs[0].End].Y;
    }

    /// <summary>The height of the ground below a point of the world.</summary>
    public Func<Vector3, float>? Ground { get; set; }
    public float Weight { get; set; } = 1;

    internal void Apply(Pose pose, in Matrix4x4 figure, float seconds)
    {
        if (Ground is null)
            return;
        if (Weight <= 0)
        {
            foreach (var hold in _holds)
                hold.Forget();
            return;
        }
        Matrix4x4.Invert(figure, out var toFigure);
        var lowest = 0f;
        for (var i = 0; i < 2; i++)
        {
            var foot = Vector3.Transform(pose.Places[_legs[i].End], figure);
            var wanted = Math.Clamp(Ground(foot) - figure.M42, -HighestStep, HighestStep) * Weight;
            _offsets[i] += (wanted - _offsets[i]) * (1 - MathF.Exp(-14 * seconds));
            lowest = MathF.Min(lowest, _offsets[i]);
            var isDown = pose.Places[_legs[i].End].Y < _rest + Down && Vector3.Transform(Vector3.UnitY, pose.Turns[_legs[i].End]).Y > Flat;
            _holds[i].Follow(foot, isDown, seconds);
        }
        if (MathF.Abs(_offsets[0]) + MathF.Abs(_offsets[1]) + _holds[0].Away.Length() + _holds[1].Away.Length() < 0.004f)
            return;
        Span<Vector3> goals = [pose.Places[_legs[0].End], pose.Places[_legs[1].End]];
        Span<Quaternion> soles = [pose.Turns[_legs[0].End], pose.Turns[_legs[1].End]];
        pose.Positions[_hips].Y += lowest;
        pose.Resolve(_hips);
        for (var i = 0; i < 2; i++)
        {
            _legs[i].Reach(pose, goals[i] + Vector3.UnitY * _offsets[i] + Vector3.TransformNormal(_holds[i].Shift, toFigure) * Weight);
            pose.Turn(_legs[i].End, soles[i]);
        }
    }

    /// <summary>The spot on which one foot stands.</summary>
    private sealed class Hold
    {
        /// <summary>Metres: as far as a leg trails, as far as it may rest from its place, and near enough to stand again.</summary>
        private const float Farthest = 0.28f, Easy = 0.07f, Near = 0.02f;
        private const float Patience = 0.2f, Stepping = 10, Lift = 0.4f;

        private Vector3 _spot;
        private bool _stands;
        private float _still, _step;

        /// <summary>From where the clip wants the foot to where it is.</summary>
        public Vector3 Away { get; private set; }
        /// <summary>The same, with the foot lifted in the middle of a step.</summary>
        public Vector3 Shift => Away + Vector3.UnitY * (_stands || _step <= 0 ? 0 : Away.Length() * (1 - Away.Length() / _step) * 4 * Lift);

        public void Forget() => (Away, _stands) = (default, false);

        public void Follow(Vector3 foot, bool isDown, float seconds)
        {
            if (_stands)
            {
                var before = Away;
                Away = (_spot - foot) with { Y = 0 };
                _still = Vector3.Distance(before, Away) < 0.1f * seconds ? _still + seconds : 0;
                _stands = isDown && Away.Length() < (_still > Patience ? Easy : Farthest);
                _step = Away.Length();
                if (Away.Length() > 1)
                    Forget();
                return;
            }
            Away *= MathF.Exp(-Stepping * seconds);
            if (isDown && Away.Length() < Near)
                (_spot, _stands, _still) = (foot + Away, true, 0);
        }
    }
}
