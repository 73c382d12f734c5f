using System.Numerics;
using Engine;
using Engine.Animation;
using Engine.Audio;
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Boxing;
using Game.Content;
using Game.Foundation;
using Game.Racing;
using Game.Shooter;
using Game.TankWars;
using Game.World;

namespace Game.Minigames;

/// <summary>The scenes of the four minigames, with what all of them share: display, rewards, music, and the way out.</summary>
public static class MinigameScenes
{
    /// <summary>All arenas lie level.</summary>
    private const float GroundHeight = 3;

    public static SceneRecipe Boxing { get; } = new ArenaScene("Boxing", 4, Arenas.BoxingSquare, static _ =>
    {
        AddDisplay();
        BoxingGym.Furnish(new(0, GroundHeight, 0));
    }).Recipe;

    public static SceneRecipe TankWars { get; } = new ArenaScene("TankWars", 5, Arenas.TankGround, static plan =>
    {
        AddDisplay();
        TankWarsGameManager.Furnish(plan, Scenes.Active);
    }).Recipe;

    public static SceneRecipe Drift { get; } = new ArenaScene("Drift", 6, Arenas.DriftCircuit, static plan =>
    {
        AddDisplay();
        DriftMinigameManager.Furnish(plan, Scenes.Active);
    }).Recipe;

    public static SceneRecipe Paintball { get; } = new ArenaScene("Paintball", 7, Arenas.PaintballYard, static plan =>
    {
        AddDisplay();
        TPSMinigameManager.Furnish(plan);
    }).Recipe;

    /// <summary>Counters, rewards that fly to them, and the way out.</summary>
    private static void AddDisplay()
    {
        new SceneObject("Display").Add<GameHud>();
        CityScreens.AddRewards();
        new SceneObject("Way out").Add<MinigameExit>();
    }

    private static void Share(StringLocalized title, string icon, Clip music, float distance, float height)
    {
        AddDisplay();
        new SceneObject("Music").Add(new SoundEmitter { PlayWhenActive = true, Source = { Clip = music, Loop = true, SpatialBlend = 0, Volume = 0.6f } });
        new SceneObject("View").Add(new ArenaView { Distance = distance, Height = height, Title = title, Icon = icon });
    }

    private static SceneObject Put(string model, Vector3 place, float yaw = 0, Vector3 solid = default, string? paint = null)
    {
        var thing = new SceneObject(model);
        thing.Transform.Place(place + Vector3.UnitY * GroundHeight, Rotations.Yaw(yaw));
        var look = thing.Add(new ModelRenderer(model)).Look;
        if (paint is not null) look.Paint = Colours.Linear(paint);
        if (solid != default) thing.Add(new BoxCollider { Size = solid, Center = Vector3.UnitY * (solid.Y / 2) });
        return thing;
    }

    private static void Person(Outfit outfit, Vector3 place, float yaw, AnimatorGraph graph)
    {
        var person = new SceneObject("Spectator");
        person.Transform.Place(place + Vector3.UnitY * GroundHeight, Rotations.Yaw(yaw));
        Avatar.Person.Embody(person, outfit, graph);
    }
}
