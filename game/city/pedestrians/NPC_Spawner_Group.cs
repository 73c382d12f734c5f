/*
 * Registers a few people around this object and leads their talk. They don't exist at once: the
 * pool creates each when the player is near and calls Welcome, which gives him the group chat
 * behaviour. OnFrame then runs on one timer through line, pause and next line, with a longer gap
 * between conversations. The members' behaviours read Speaker, Listener and Visitor to know where
 * to look and when to gesture.
 */
using Engine.UI;
using Game.Avatar;
using Game.Content;
using Game.Vehicles;

namespace Game.City;

/// <summary>Two or three people who stand together and talk. A player who passes hears and reads what about.</summary>
public sealed class NPC_Spawner_Group : Component
{
    private const float Earshot = 15, NoticesWithin = 5, ShortestLine = 1.9f, Pause = 0.35f, delayBetweenDialogs = 6, SecondsBetweenGreetings = 45;

    /// <summary>
    /// Entries stay while their people come and go; ActiveReference tells who is there. The first
    /// two take the speaking parts.
    /// </summary>
    private readonly List<NPC_SpawnData> _members = [];
    private SmallTalkLine[] _conversation = [];
    private WorldMark? _bubble;
    private int _line;
    /// <summary>
    /// Seconds left of the present line, pause or gap; it stands still while the hero is out of
    /// earshot.
    /// </summary>
    private float _currentTimer;
    private double _greeted = double.NegativeInfinity;

    /// <summary>Drawn without the upper end: two or three.</summary>
    public (int Min, int Max) SpawnCount { get; init; } = (2, 4);
    public Vector3[] LocalSpawnPoints { get; init; } = [new(0.75f, 0, 0), new(-0.45f, 0, 0.65f), new(-0.45f, 0, -0.65f)];

    /// <summary>Who talks at this moment.</summary>
    public NPC_Controller? Speaker { get; private set; }
    public NPC_Controller? Listener { get; private set; }

    /// <summary>The hero's head, when he stands with them.</summary>
    public Vector3? Visitor { get; private set; }

    protected override void OnFirstFrame()
    {
        var count = Chance.Rules.Next(SpawnCount.Min, SpawnCount.Max);
        var people = Pedestrians.Draw(count);
        for (var i = 0; i < count; i++)
        {
            var home = Transform.ToWorld(LocalSpawnPoints[i % LocalSpawnPoints.Length]);
            // Some meet beside a bench, and none in it.
            home = Room.StandingNear(home);
            // The action runs again whenever this person is created anew, and home belongs to this
            // turn of the loop, so each returns to his own place.
            var data = new NPC_SpawnData { Owner = this, Prefab = people[i], SpawnPosition = home, SpawnAction = person => Welcome(person, home) };
            _members.Add(data);
            NPC_SpawnController.SpawnDatas.Add(data);
        }
    }

    protected override void OnFrame()
    {
        var hero = PlayerController.Instance;
        // Without a hero the distance is infinite, which ends in the hush below.
        var distance = hero is null ? float.PositiveInfinity : Vector3.Distance(hero.Transform.Position, Transform.Position);
        if (distance > Earshot)
        {
            // The talk stops here, and goes on with the next line when he comes back.
            Hush();
            return;
        }
        var onFoot = EnterExitPlayer.instance?.inVehicle is null;
        Visitor = onFoot && distance < NoticesWithin ? hero!.Transform.Position + Vector3.UnitY * 1.6f : null;
        _currentTimer -= Clock.FrameTime;
        if (_currentTimer > 0) return;
        // The time of a line is up: silence first, and the next line when the pause has run out
        // too.
        if (Speaker is not null)
        {
            Hush();
            _currentTimer = Pause;
            return;
        }
        // A greeting goes before the conversation but leaves _line alone, so the talk resumes
        // where it was. Lines alternate by number: 0 and 2 go to the first member, 1 and 3 to the
        // second.
        if (Visitor is not null && Clock.Now > _greeted + SecondsBetweenGreetings) Greet();
        else if (_line < _conversation.Length) Speak(_conversation[_line].Text, _conversation[_line].Mood, _line++ % 2);
        else
        {
            (_conversation, _line) = (SmallTalk.Conversations[Chance.Looks.Next(SmallTalk.Conversations.Length)], 0);
            _currentTimer = delayBetweenDialogs * Chance.Rules.NextSingle();
        }
    }

    protected override void OnDeactivated()
    {
        // Without the clearing, the shared list would go on creating people for a group that is
        // switched off.
        Hush();
        NPC_SpawnController.ClearSpawnCache(this);
    }

    private void Welcome(NPC_Controller person, Vector3 home)
    {
        var towardsOthers = Transform.Position - home;
        person.Transform.Place(home, Rotations.Yaw(Rotations.YawOf(towardsOthers)));
        // His facing was taken from the rotation he was created with, so without this he would
        // turn away again.
        person.Face(towardsOthers);
        person.SetBehavior(new NPC_Behavior_GroupChat { Group = this, Home = home });
    }

    private void Greet()
    {
        _greeted = Clock.Now;
        var text = SmallTalk.Greetings[Chance.Looks.Next(SmallTalk.Greetings.Length)];
        Speak(text, Mood.Happy, Chance.Rules.Next(2));
        Speaker?.Animator.Parameters.Trigger("Wave");
    }

    private void Speak(StringLocalized text, Mood mood, int who)
    {
        (Speaker, Listener) = (Ready(who), Ready(1 - who));
        // If he is absent or busy the line is dropped; the timer stays at its end, and the next
        // frame goes on.
        if (Speaker is not { } speaker) return;
        // A clip of 1.2 seconds still holds the bubble for 1.9, one of 3 seconds for 3.
        _currentTimer = MathF.Max(ShortestLine, speaker.Say(speaker.Voice.Of(mood)));
        // Holds on to this speaker himself, since the Speaker property changes with the next line.
        _bubble = Speech.Show(() => speaker.IsRunning ? speaker.Head : null, text);
    }

    private NPC_Controller? Ready(int who) => _members[who % _members.Count].ActiveReference is { IsReady: true } person ? person : null;

    private void Hush()
    {
        (Speaker, Listener) = (null, null);
        _bubble?.Destroy();
        _bubble = null;
    }
}
