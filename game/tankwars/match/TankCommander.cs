/*
 * Seats a dressed person in a tank's hatch and keeps him there. Seat builds the figure,
 * OnLateFrame copies the hatch pose onto it, and Comment, fed by the static damage signal, picks a
 * voice line and has the face talk for as long as it lasts.
 */
using Engine.Animation;
using Engine.Audio;
using Game.Avatar;
using Game.Content;

namespace Game.TankWars;

/// <summary>A commander who looks out of a tank's hatch, turns with its turret, and says what he thinks of a hit.</summary>
public sealed class TankCommander : Component
{
    private const float Quiet = 2.5f, TalksAboutHits = 0.6f;

    private double _spoke = double.NegativeInfinity;

    public required TankCrewman Crewman { get; init; }

    public static TankCommander Seat(TankCrewman crewman)
    {
        var person = new SceneObject("Commander");
        Person.Embody(person, crewman.Crew.Commander, Movements.Townsfolk).Play("In Car");
        return person.Add(new TankCommander { Crewman = crewman });
    }

    protected override void OnActivated() => TankCrewman.OnDamageTaken += Comment;
    protected override void OnLateFrame()
    {
        if (Crewman.IsDestroyed) return;
        var (position, rotation) = Crewman.Head.Model.HatchPose;
        Transform.Place(position, rotation);
    }

    private void Comment(TankCrewman attacker, TankCrewman victim, float damage)
    {
        // The signal carries hits between any tanks, so those that don't involve this one are
        // dropped first. The dice come last and are rolled only for a hit he could speak about.
        if (attacker != Crewman && victim != Crewman || Clock.Now - _spoke < Quiet || Chance.Looks.NextSingle() > TalksAboutHits) return;
        _spoke = Clock.Now;
        var voice = Crewman.Crew.Voice;
        // Health has already been lowered when the signal fires: of 100, two hits of 34 leave a
        // share of 0.32, so he sounds scared.
        var clip = (attacker == Crewman ? voice.Happy : Crewman.Share < 0.4f ? voice.Scared : voice.Angry).Next();
        Get<FaceLife>()!.Talking = clip.Length;
        Mixer.Main.PlayOnceAt(clip, Transform.DrawnPosition + Vector3.UnitY, group: SoundsManager.Voice, minDistance: 8, maxDistance: 55);
    }
}
