/*
 * Lays sand and stands people in one centred row, each with an animator of a single state, so that
 * one clip plays on its own.
 */
using Engine.Animation;
using Game.Avatar;
using Game.Content;

namespace Game.Stages;

/// <summary>All people in a row on the sand, or one person once for each of some clips.</summary>
public static class PeopleStage
{
    public static void ShowEverybody()
    {
        StageProps.LaySand(80, 80);
        Outfit[] all = [People.Hero, .. People.Townspeople, People.Officer, People.TaxiDriver, People.Boxer("container_red")];
        // People 1, 4, 7 and so on talk while the rest idle.
        for (var i = 0; i < all.Length; i++)
            Stand(all[i], new AnimatorGraph(new AnimatorLayer("Body", new AnimatorState("Only", i % 3 == 1 ? "talk" : "idle"))), i, all.Length);
    }

    public static void ShowClips(Outfit outfit, params string[] clips)
    {
        StageProps.LaySand(80, 80);
        for (var i = 0; i < clips.Length; i++)
            Stand(outfit, new AnimatorGraph(new AnimatorLayer("Body", new AnimatorState("Only", clips[i]))), i, clips.Length);
    }

    private static void Stand(Outfit outfit, AnimatorGraph movements, int place, int count)
    {
        var person = new SceneObject($"person {place + 1}");
        // Centres the row on x = 0 whatever its length: five people stand at -1.9, -0.95, 0, 0.95
        // and 1.9. The half turn makes them face the camera on the +z side, and the 0.25 shows
        // them slightly from the side.
        person.Transform.Place(new Vector3((place - (count - 1) / 2f) * 0.95f, 0, 0), Rotations.Yaw(MathF.PI + 0.25f));
        Person.Stand(person, outfit, movements);
    }
}
