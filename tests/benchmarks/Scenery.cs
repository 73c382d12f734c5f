/*
 * Fills the world for the benchmarks. Ground and Boxes add what stands still, and City calls both.
 * Crates, Walkers and Cars work in two stages: the call itself only fixes the count, and the
 * function it returns makes the bodies and hands back what is to be done before each step. So
 * nothing moving exists until the still scene is built.
 */
using Engine.Physics;
using Tests.Engine.Physics;

internal static class Scenery
{
    public static void City()
    {
        Ground();
        Boxes(5_000);
    }

    /// <summary>Gentle hills of triangles, in chunks.</summary>
    public static void Ground()
    {
        // 17 points span 16 cells of 4 m, so a chunk is 64 m wide, and ten by ten of them reach
        // from -320 to 320.
        const int Chunk = 17;
        const float Cell = 4;
        for (var z = -5; z < 5; z++)
        {
            for (var x = -5; x < 5; x++)
            {
                var heights = new float[Chunk * Chunk];
                // Neighbours take their shared edge from the same places, which leaves no gap:
                // column 16 of chunk -5 and column 0 of chunk -4 both lie at x = -256.
                for (var i = 0; i < heights.Length; i++)
                    heights[i] = Height((x * (Chunk - 1) + i % Chunk) * Cell, (z * (Chunk - 1) + i / Chunk) * Cell);
                var chunk = new SceneObject("ground").At(new(x * (Chunk - 1) * Cell, 0, z * (Chunk - 1) * Cell));
                chunk.Add(MeshCollider.FromHeights(heights, Chunk, Cell)).Surface = Surface.Asphalt;
            }
        }
    }

    public static float Height(float x, float z) => MathF.Sin(x * 0.02f) + MathF.Cos(z * 0.025f);

    public static void Boxes(int count)
    {
        // The fixed seed puts the same boxes in the same places each time, so that results can be
        // compared.
        var random = new Random(1);
        for (var i = 0; i < count; i++)
        {
            var at = new Vector3(random.NextSingle() * 600 - 300, 1, random.NextSingle() * 600 - 300);
            var box = new SceneObject("box").At(at, random.NextSingle() * 6);
            box.Add(new BoxCollider { Size = new(1 + random.NextSingle() * 3, 3, 1 + random.NextSingle() * 3) });
        }
    }

    /// <summary>Crates that are thrown up again before they can fall asleep.</summary>
    public static Func<Action<int>> Crates(int count) => () =>
    {
        var random = new Random(3);
        var crates = new Rigidbody[count];
        for (var i = 0; i < count; i++)
        {
            // They start 3 to 12 m up, clear of the hills, which stay between -2 and 2.
            var crate = new SceneObject("crate").At(new(random.NextSingle() * 50 - 25, 3 + i % 10, random.NextSingle() * 50 - 25));
            crate.Add(new BoxCollider());
            crates[i] = crate.Add(new Rigidbody { Mass = 10 });
        }
        return step =>
        {
            // A crate has its turn once in 60 steps: of 200, step 0 throws numbers 0, 60, 120 and
            // 180, and step 59 throws 59, 119 and 179.
            for (int i = step % 60; i < count; i += 60)
                crates[i].Velocity = new(random.NextSingle() * 8 - 4, 2, random.NextSingle() * 8 - 4);
        };
    };

    /// <summary>People who stroll in circles.</summary>
    public static Func<Action<int>> Walkers(int count) => () =>
    {
        var random = new Random(4);
        for (var i = 0; i < count; i++)
        {
            var walker = new SceneObject("walker").At(new(random.NextSingle() * 80 - 40, 5, random.NextSingle() * 80 - 40));
            walker.Add(new CapsuleMover { Controller = new Stroller(random.NextSingle() * MathF.Tau) });
        }
        return static _ => { };
    };

    /// <summary>Round and round, each on a ring of its own above the clutter.</summary>
    public static Func<Action<int>> Cars(int count) => () =>
    {
        for (var i = 0; i < count; i++)
        {
            // Decks are 100 m wide and 100 m apart, five to a row: number 7 is centred on x = 0, z
            // = -100. Their tops are at 8.5, and a car is placed 0.1 above.
            var deck = new SceneObject("deck").At(new(i % 5 * 100 - 200, 8, i / 5 * 100 - 200));
            deck.Add(new BoxCollider { Size = new(100, 1, 100), Surface = Surface.Asphalt });
            var car = CarRig.Build(deck.Transform.Position + new Vector3(0, 0.6f, 0));
            (car.Throttle, car.Steer, car.TopSpeed) = (0.6f, 0.12f, 12 + i % 4);
        }
        return static _ => { };
    };

    private sealed class Stroller(float heading) : IMoverController
    {
        private float _heading = heading;

        public void UpdateVelocity(ref Vector3 velocity, float time)
        {
            _heading += time * 0.3f;
            // 1.5 m/s at 0.3 radians a second makes a circle of 5 m radius. The upward speed is
            // carried over and loses 10 m/s each second; without that the walkers would not fall
            // to the ground.
            velocity = new(MathF.Cos(_heading) * 1.5f, velocity.Y - 10 * time, MathF.Sin(_heading) * 1.5f);
        }
    }
}
