/*
 * Puts up two heavy scenes for measuring cost. PutUpBodies lays thousands of still boxes with
 * loose crates above them, which Unrest keeps in motion; PutUpPeople sets out a crowd of animated
 * figures, over which BusyScreen lays a hundred widgets. Both stand on the same ground, and the
 * solid things in them come from Box.
 */
using Engine.Physics;
using Engine.Rendering;
using Engine.UI;
using Game.Avatar;
using Game.Content;

namespace Game.Stages;

/// <summary>More of everything than the city ever asks for at once, to learn what it costs.</summary>
public static class BenchmarkStages
{
    private const int StillBoxes = 5000, Crates = 200, People = 40, Widgets = 100;

    public static void PutUpBodies()
    {
        Ground();
        // One model serves all 5000 boxes, as one does for all the crates.
        var wall = StageProps.Box(new(1.6f, 1, 1.6f), "limewash");
        for (var i = 0; i < StillBoxes; i++)
        {
            // Columns run from -35 to 34, and a new row begins after 70 boxes. Box 73 has column
            // -32 and row -34, so it lies at x -54.4 and z -57.8.
            var (column, row) = (i % 70 - 35, i / 70 - 35);
            // Every seventh stands higher, so that crates tumble instead of lying flat.
            Box("box", new(column * 1.7f, i % 7 == 0 ? 0.7f : 0.3f, row * 1.7f), new(1.6f, 1, 1.6f), wall);
        }
        var crate = StageProps.Box(new(0.8f), "turquoise");
        var crates = new Rigidbody[Crates];
        // Ten rows of twenty, at heights of 3, 4 and 5 in turn, so that neighbours do not land
        // together.
        for (var i = 0; i < Crates; i++)
            crates[i] = Box("crate", new((i % 20 - 10) * 2, 3 + i % 3, (i / 20 - 5) * 3), new(0.8f), crate).Add(new Rigidbody { Mass = 20 });
        new SceneObject("Unrest").Add(new Unrest(crates));
    }

    public static void PutUpPeople()
    {
        Ground();
        for (var i = 0; i < People; i++)
        {
            var person = new SceneObject("person");
            // Four rows of ten; taking off 4.5 centres each row, from -5.85 to 5.85.
            person.Transform.Place(new Vector3((i % 10 - 4.5f) * 1.3f, 0, (i / 10 - 2) * 2), Rotations.Yaw(MathF.PI));
            var body = Person.Embody(person, Content.People.Townspeople[i % Content.People.Townspeople.Length], Movements.Townsfolk);
            // Gives the speeds 0, 2.3 and 4.6 in turn, so that different movements are played side
            // by side.
            body.Parameters["Speed"] = i % 3 * 2.3f;
        }
        new SceneObject("Widgets").Add(new BusyScreen());
    }

    /// <summary>
    /// A block 1 high with its middle at -0.5, so that its top lies exactly at 0.
    /// </summary>
    private static void Ground() => Box("ground", new(0, -0.5f, 0), new(200, 1, 200), StageProps.Box(new(200, 1, 200), "sand"));

    private static SceneObject Box(string name, Vector3 middle, Vector3 size, Model model)
    {
        var box = new SceneObject(name);
        box.Transform.Place(middle, Quaternion.Identity);
        box.Add(new BoxCollider { Size = size, Surface = Surface.Stone });
        box.Add(new ModelRenderer(model));
        return box;
    }

    /// <summary>Kicks one crate after the other, so that none comes to rest for long.</summary>
    private sealed class Unrest(Rigidbody[] crates) : Component
    {
        private int _next;

        protected override void OnStep()
        {
            // Two crates a step, so with 200 of them each has its turn every 100 steps.
            for (var i = 0; i < 2; i++)
            {
                var crate = crates[_next++ % crates.Length];
                // Points back to the middle and grows with the distance: a crate 20 away gets 2
                // inwards along with the 5 upwards. Without it the crates would wander off the
                // field.
                var inwards = -crate.Position with { Y = 0 };
                crate.AddForce(Vector3.UnitY * 5 + inwards * 0.1f, ForceMode.VelocityChange);
            }
        }
    }

    /// <summary>A screen full of texts and bars that change all the time.</summary>
    private sealed class BusyScreen : Component
    {
        private readonly Widget _screen = new Widget().Filling();
        private readonly List<ProgressBar> _bars = [];

        protected override void OnCreated()
        {
            for (var i = 0; i < Widgets; i++)
            {
                // The four kinds take turns, 25 of each; only the bars are remembered, since they
                // alone change in OnFrame.
                Widget widget = i % 4 == 0 ? new ProgressBar(0.5f, Theme.Xp) : i % 4 == 1 ? new Label($"Number {i}") : i % 4 == 2 ? new Icon("coin") : new Button("Play", static () => { });
                if (widget is ProgressBar bar) _bars.Add(bar);
                _screen.Add(widget.Sized(110, 30).At(Anchor.TopStart, 20 + i % 10 * 124, 20 + i / 10 * 38));
            }
            GameWindow.Canvas.Hud.Add(_screen);
        }

        protected override void OnFrame()
        {
            // Each bar fills in about 3.3 seconds and then jumps back to empty.
            foreach (var bar in _bars) bar.Value = (float)(Clock.Now * 0.3 % 1);
        }

        /// <summary>
        /// The widgets hang on the canvas and not on this object, so they have to be taken away by
        /// hand.
        /// </summary>
        protected override void OnDestroyed() => _screen.Destroy();
    }
}
