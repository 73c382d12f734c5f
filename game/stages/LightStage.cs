/*
 * Builds a straight street along the z axis from fixed lists and fixed random seeds, so two runs
 * give the same layout and can be compared by eye. Build calls the steps in turn: ground, houses
 * and street furniture go straight into the render world, while cars, people, effects and the
 * camera become scene objects. The steps share no state except the street's measures, which are
 * repeated as plain numbers: asphalt reaches x = ±4.5, paving ±7.5, and house fronts stand at
 * ±7.6. Whoever changes one width has to carry it through the other steps.
 */
using Engine.Rendering;
using Game.Avatar;
using Game.Content;

namespace Game.Stages;

/// <summary>A short street by the sea with every material and every particle: the place to judge light and colours.</summary>
public static class LightStage
{
    /// <summary>
    /// The grid that the town parts are laid on: wall pieces repeat every 3 units sideways and
    /// every 3.2 upwards, so the models must match these sizes or gaps and overlaps appear.
    /// </summary>
    private const float WallWidth = 3, FloorHeight = 3.2f;

    /// <summary>
    /// A name here needs two models, the plain one for upper floors and one ending in "_ground" for
    /// the lowest floor. Doors and roofs are looked up without that ending.
    /// </summary>
    private static readonly string[] Walls =
        ["window_arched", "window_lattice", "window_shuttered_teal", "window_shuttered_wood", "window_twin", "window_small", "wall_worn", "wall_plain"];
    private static readonly string[] Doors = ["door_carved", "door_modest", "door_studded_teal", "shop_spice", "shop_cafe", "shop_fruit"];
    private static readonly string[] Roofs = ["roof_plain", "roof_crenellated", "roof_stepped", "roof_beams"];
    private static readonly string[] Plasters = ["plaster", "plaster_light", "plaster_rose", "limewash", "sand_light"];

    public static void Build()
    {
        var world = RenderWorld.Main;
        // Houses and plants draw from separate generators, so an extra draw while building houses
        // leaves the plants where they were.
        AddGround(world);
        AddHouses(world, new Random(5));
        AddPlants(world, new Random(9));
        AddCars();
        AddPeople();
        AddEffects();
        new SceneObject("camera").Add(new VirtualCamera()).Transform.Place(new Vector3(2.5f, 2.3f, 9), Rotations.Looking(new Vector3(-0.2f, 0, -1)));
    }

    private static void AddGround(RenderWorld world)
    {
        static StaticMesh Surface(string colour, float width, float depth, Vector3 at, string material = "ground")
        {
            var joiner = new MeshJoiner(material);
            joiner.Add(Shapes.Plane(width, depth, 6, new Vector4(Colours.Linear(colour), 1), material), Matrix4x4.CreateTranslation(at));
            return new StaticMesh(joiner.ToMesh());
        }
        // The surfaces lie on top of one another, so they differ a little in height (-0.04, 0,
        // 0.02) to keep them from flickering through each other. The sea is 900 wide around x =
        // -530 and so ends at -80, just where the 160 wide sand begins.
        world.Add(Surface("sand", 160, 260, new Vector3(0, -0.04f, -90)));
        world.Add(Surface("paving", 15, 240, new Vector3(0, 0, -90)));
        world.Add(Surface("asphalt", 9, 240, new Vector3(0, 0.02f, -90)));
        world.Add(Surface("sea", 900, 900, new Vector3(-530, -0.6f, -90), "water"));
    }

    private static void AddHouses(RenderWorld world, Random random)
    {
        // z takes the values -190, -148, -106, -64 and -22, which with two sides and three houses
        // makes 30 houses.
        for (var z = -190; z < 20; z += 42)
            foreach (var side in new[] { -1, 1 })
            {
                // One block of three houses shares its joiners, so it ends as one static mesh for
                // each material instead of one for each wall piece.
                var block = new Dictionary<string, MeshJoiner>();
                for (var house = 0; house < 3; house++)
                {
                    // At most 4 pieces of 3 units make a front 12 long, which fits the 13 between
                    // neighbours.
                    var (width, depth) = (3 + random.Next(2), 3);
                    // A house is built with its front towards -z. The quarter turn, with the sign
                    // of the side, points that front at the street, and half the depth (4.5) is
                    // added to 7.6 so that the front, not the middle, stands at the pavement's
                    // edge.
                    var place = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * Matrix4x4.CreateTranslation(side * (7.6f + depth * WallWidth / 2), 0, z + house * 13);
                    AddHouse(block, random, width, depth, 1 + random.Next(3), place);
                }
                foreach (var part in block.Values)
                    world.Add(new StaticMesh(part.ToMesh()));
            }
    }

    /// <summary>
    /// Puts up four walls by turning the same wall in quarter turns, then closes the top. The draws
    /// from random happen in a fixed order, so one more or one fewer changes all houses that come
    /// after.
    /// </summary>
    private static void AddHouse(Dictionary<string, MeshJoiner> block, Random random, int width, int depth, int floors, Matrix4x4 place)
    {
        var tint = new Vector4(Colours.Linear(Pick(Plasters, random)), 1);
        var (roof, window) = (Pick(Roofs, random), Pick(Walls, random));
        for (var side = 0; side < 4; side++)
        {
            // Sides 0 and 2 are the long fronts and sides 1 and 3 the ends, so the number of
            // pieces and the distance from the middle change places.
            var (along, away) = side % 2 == 0 ? (width, depth) : (depth, width);
            var wall = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * place;
            for (var i = 0; i < along; i++)
            {
                // Centres the row on the wall: 4 pieces stand at -4.5, -1.5, 1.5 and 4.5, and 3
                // pieces at -3, 0 and 3. The piece is first moved out to the wall's distance and
                // then turned with it.
                Matrix4x4 At(float height) => Matrix4x4.CreateTranslation((i - (along - 1) / 2f) * WallWidth, height, -away * WallWidth / 2) * wall;
                for (var floor = 0; floor < floors; floor++)
                {
                    // The door goes in the middle of the front's lowest floor; with 4 pieces that
                    // is index 2, just right of centre. Elsewhere three draws in four give the
                    // house's own window and the fourth gives any wall, so a house looks of one
                    // kind but not uniform.
                    var part = floor == 0 && side == 0 && i == along / 2 ? Pick(Doors, random)
                        : (random.Next(4) > 0 ? window : Pick(Walls, random)) + (floor == 0 ? "_ground" : "");
                    AddPart(block, "town/" + part, At(floor * FloorHeight), tint);
                }
                AddPart(block, "town/" + roof, At(floors * FloorHeight), tint);
            }
        }
        // Roof pieces stand only along the walls, so this thin slab covers the space between them.
        var top = Shapes.Box(new Vector3(width * WallWidth, 0.1f, depth * WallWidth), tint);
        Joiner(block, "solid").Add(top, Matrix4x4.CreateTranslation(0, floors * FloorHeight, 0) * place);
    }

    /// <summary>
    /// Copies a model's meshes into the block's joiners. Nodes without a mesh are passed over, and
    /// the node's rest pose is applied before the house's place, since these matrices work from
    /// left to right.
    /// </summary>
    private static void AddPart(Dictionary<string, MeshJoiner> block, string name, Matrix4x4 place, Vector4 tint)
    {
        var model = Models.Get(name);
        for (var i = 0; i < model.File.Nodes.Length; i++)
            if (model.File.Nodes[i].Mesh is >= 0 and var mesh)
                foreach (var part in model.File.Meshes[mesh].Parts)
                {
                    // Parts marked "paint" take the house's plaster colour and join the "solid"
                    // mesh, which the roof slab uses too. Other materials get no tint.
                    var painted = part.Material == "paint";
                    Joiner(block, painted ? "solid" : part.Material).Add(part, model.RestPose(i) * place, painted ? tint : null);
                }
    }

    /// <summary>
    /// Finds the block's joiner for a material, or makes and stores it on first use.
    /// </summary>
    private static MeshJoiner Joiner(Dictionary<string, MeshJoiner> block, string material) =>
        block.TryGetValue(material, out var joiner) ? joiner : block[material] = new MeshJoiner(material);

    private static void AddPlants(RenderWorld world, Random random)
    {
        string[] street = ["plants/palm_1", "plants/palm_2", "plants/palm_3", "town/lamp_street", "plants/tree_blossom", "town/bench_wood", "town/pot_flowers"];
        // z runs from 4 down to -176 in steps of 9, and up to 3 is added at random, so neighbours
        // stay at least 6 apart. x = ±6 lies on the paving, between the asphalt and the houses.
        for (var z = 4; z > -180; z -= 9)
            foreach (var side in new[] { -1, 1 })
                world.Add(new ModelInstance(Models.Get(Pick(street, random)))
                {
                    Pose = Matrix4x4.CreateRotationY(random.NextSingle() * MathF.Tau) * Matrix4x4.CreateTranslation(side * 6, 0, z + random.NextSingle() * 3),
                    Still = true,
                });
    }

    private static void AddCars()
    {
        string[] cars = ["taxi", "saloon", "police", "hatchback", "pickup", "muscle", "classic", "van"];
        // Goes with the list of cars by index, so both lists must keep the same length and order.
        string[] paints = ["taxi", "terracotta", "police", "teal", "container_red", "ui_primary", "turquoise", "white"];
        for (var i = 0; i < cars.Length; i++)
        {
            // Even cars stand in the right lane, turned slightly, and odd ones in the left lane
            // facing the other way, 14 apart within a lane. The height is that of the asphalt.
            var car = new SceneObject(cars[i]).At(new Vector3(i % 2 == 0 ? 2.2f : -2.2f, 0.02f, -4 - i * 7), i % 2 == 0 ? 0.1f : MathF.PI);
            var look = car.Add(new ModelRenderer("vehicles/" + cars[i])).Look;
            (look.Paint, look.Gloss) = (Colours.Linear(paints[i]), 1);
            // Mixes the lights along the row: cars 0, 3 and 6 brake, 1, 4 and 7 have headlights,
            // and 2 and 5 have neither.
            look.SetGlow("brake", i % 3 == 0);
            look.SetGlow("head", i % 3 == 1);
            look.SetGlow("siren_red", true);
            look.SetGlow("sign", true);
        }
    }

    private static void AddPeople()
    {
        for (var i = 0; i < 8; i++)
        {
            var person = new SceneObject("person").At(new Vector3(i % 2 == 0 ? 5.2f : -5.3f, 0, 4 - i * 3.3f), i * 1.3f);
            // The remainder starts the list of townspeople again if it has fewer than eight, but
            // it must not be empty. People 0, 3 and 6 get a walking speed and the others stand.
            Person.Embody(person, People.Townspeople[i % People.Townspeople.Length], Movements.Townsfolk).Parameters["Speed"] = i % 3 == 0 ? 1.6f : 0;
        }
    }

    private static void AddEffects()
    {
        var everywhere = new (ParticleStyle Style, Vector3 Place)[]
        {
            (ParticleStyles.TyreSmoke, new(3, 0.2f, -2)), (ParticleStyles.SandDust, new(-3, 0.2f, -8)), (ParticleStyles.EngineSmoke, new(-2.2f, 1, -13)),
            (ParticleStyles.Fire, new(5.4f, 0.2f, -9)), (ParticleStyles.Sparks, new(0, 0.6f, -5)), (ParticleStyles.Confetti, new(-1, 1, -1)),
        };
        // This FloorHeight is the emitter's own property, set just above the asphalt, and not the
        // storey height of the same name.
        foreach (var (style, place) in everywhere)
            new SceneObject("effect").At(place).Add(new ParticleEmitter(style) { FloorHeight = 0.03f }).Play();

        // Draws a pair of tyre marks, 1.5 apart, bending left as t goes from 0 to 1. The last
        // argument rises from 0 to 1 halfway and falls again; at t = 0.5 the right mark is at x =
        // 1.25, z = -3.
        foreach (var side in new[] { -0.75f, 0.75f })
        {
            var marks = new SceneObject("marks").Add(new GroundTrail { FadeTime = 600 });
            for (var t = 0f; t < 1; t += 0.02f)
                marks.Draw(new Vector3(1.5f + side - 4 * t * t, 0.02f, 5 - t * 16), Vector3.UnitY, MathF.Sin(t * MathF.PI));
        }
    }

    private static string Pick(string[] names, Random random) => names[random.Next(names.Length)];
}
