/*
 * Fills the trackside with spectators and lets them react to the race. OnCreated builds three
 * stands and the groups at the wall, and both add their people to one list. OnFrame makes single
 * people wave now and then, while good combos and crashes go through Shout, which plays one sound
 * and sends a gesture through the crowd. Cheers and groans share one pause between shouts.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Rendering;
using Game.Avatar;
using Game.Content;

namespace Game.Racing;

/// <summary>People on benches who came to see tyres die. They cheer a good combo, and a good crash as well.</summary>
public sealed class DriftCrowd : Component
{
    private const int Rows = 3, Seats = 5, FriendsTogether = 4;
    private const float SeatWidth = 1.5f, RowDepth = 1.1f, RowHeight = 0.55f, LowestRow = 0.5f;
    private const float SecondsBetweenShouts = 4;

    /// <summary>Where along the circuit the stands are; all of them outside, to its left.</summary>
    private static readonly float[] Stands = [92, 484, 768];

    /// <summary>Where friends stand together at the wall, by metres along the circuit and aside of its middle.</summary>
    private static readonly (float Along, float Aside)[] Friends = [(280, -11.6f), (296, -11.6f), (398, 11.6f), (610, 11.6f), (728, -11.6f)];

    private readonly List<Animator> _people = [];
    private float _untilWave;
    /// <summary>
    /// Negative infinity lets the very first shout pass the pause check, whatever the clock says.
    /// </summary>
    private double _shouted = double.NegativeInfinity;

    public required DriftCircuit Circuit { get; init; }

    public void Cheer() => Shout(Sounds.CrowdCheer, "Wave");

    protected override void OnCreated()
    {
        foreach (var along in Stands) Build(along);
        foreach (var (along, aside) in Friends)
            for (var i = 0; i < FriendsTogether; i++)
            {
                var place = along + i * 1.3f + Chance.Looks.NextSingle() * 0.5f;
                // A negative aside is left of the middle and turns the person a quarter to the
                // right, a positive one a quarter to the left, so both sides face the circuit.
                Add(Circuit.Point(place, aside + Chance.Looks.NextSingle() * 0.5f), Circuit.YawAt(place) + MathF.Sign(aside) * MathF.PI / 2);
            }
    }

    protected override void OnActivated()
    {
        ScoringSystemController.OnNewBestValueUpdated += CheerCombo;
        DriftMinigameCollissionDetection.OnTakeDamage += Groan;
    }

    protected override void OnFrame()
    {
        if ((_untilWave -= Clock.FrameTime) > 0) return;
        // The next wave comes 0.4 to 1.4 seconds later, from one person picked at random.
        _untilWave = 0.4f + Chance.Looks.NextSingle();
        _people[Chance.Looks.Next(_people.Count)].Parameters.Trigger("Wave");
    }

    private void CheerCombo(float combo)
    {
        if (combo >= 500) Cheer();
    }

    private void Groan(float damage) => Shout(Sounds.CrowdOoh, "Point");

    private void Shout(Clip sound, string gesture)
    {
        // A crash two seconds after a cheer stays silent, and a refused shout does not prolong the
        // pause.
        if (Clock.Now - _shouted < SecondsBetweenShouts) return;
        _shouted = Clock.Now;
        Mixer.Main.PlayOnce(sound, 0.45f);
        // About two in three join in, each up to 0.7 seconds late, so that the crowd doesn't move
        // as one.
        foreach (var person in _people)
            if (Chance.Looks.Next(3) > 0) After(Chance.Looks.NextSingle() * 0.7f, () => person.Parameters.Trigger(gesture));
    }

    private void Build(float along)
    {
        var joiner = new MeshJoiner("solid");
        var yaw = Circuit.YawAt(along);
        var (ahead, outside) = (Vector3.Transform(-Vector3.UnitZ, Rotations.Yaw(yaw)), Vector3.Transform(-Vector3.UnitX, Rotations.Yaw(yaw)));
        // 12.2 metres left of the middle line, which is 2.4 behind the wall.
        var foot = Circuit.Point(along, -DriftCircuit.WallAside - 2.4f);
        for (var row = 0; row < Rows; row++)
        {
            // The rows are 0.5, 1.05 and 1.6 high. Each box stands on the foot's level, hence its
            // centre at half its height, and people stand on its top.
            var height = LowestRow + row * RowHeight;
            var middle = foot + outside * (row * RowDepth);
            joiner.Add(Shapes.Box(new(RowDepth, height, Seats * SeatWidth + 0.6f), DriftWalls.Ink(row % 2 == 0 ? "teal" : "limewash")), Matrix4x4.CreateRotationY(yaw) * Matrix4x4.CreateTranslation(middle + Vector3.UnitY * (height / 2)));
            for (var seat = 0; seat < Seats; seat++)
            {
                // People don't sit in rank and file.
                var aside = (seat - (Seats - 1) / 2f + Chance.Looks.NextSingle() * 0.4f - 0.2f) * SeatWidth;
                // Seat 0 lies 2.7 to 3.3 metres behind the stand's middle, seat 4 as far ahead of
                // it.
                Add(middle + ahead * aside + Vector3.UnitY * height, yaw - MathF.PI / 2);
            }
        }
        new SceneObject("Roof", Object).At(foot - outside * (RowDepth / 2), yaw - MathF.PI / 2).Add(new ModelRenderer("town/stand_roof")).Look.Still = true;
        new SceneObject("Stand", Object).Add(new StaticMeshRenderer(new StaticMesh(joiner.ToMesh())));
        var noise = new SceneObject("Crowd noise", Object).At(foot);
        noise.Add(new SoundEmitter { PlayWhenActive = true, Source = { Clip = Sounds.Crowd, Loop = true, SpatialBlend = 1, MinDistance = 12, MaxDistance = 90, Volume = 0.6f } });
    }

    private void Add(Vector3 place, float yaw)
    {
        var person = new SceneObject("Spectator", Object).At(place, yaw);
        // The count before this person is added picks the townsperson, so looks go round in turn
        // and start over at the end of the array.
        _people.Add(Person.Stand(person, People.Townspeople[_people.Count % People.Townspeople.Length], Movements.Townsfolk));
    }
}
