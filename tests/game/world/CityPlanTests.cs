/*
 * Checks the town's plan as a whole: its places, shores, areas, roads, lanes, races and the things
 * built from it. The tests share one static Plan and derive from it what they need, such as
 * walking grids, routes or a built CityModel. Many gather their findings in a list and fail at the
 * end, so that one run names all the spots to mend. A test that changes the plan, as by closing a
 * road, has to undo it.
 */
using Engine.Navigation;
using Engine.Physics;
using Game.City;
using Game.Content;
using Game.Racing;
using Game.World;

namespace Tests.Game.World;

public class CityPlanTests
{
    /// <summary>
    /// Shared by the tests here and open to others in the assembly, so it must be left as it was
    /// found.
    /// </summary>
    internal static readonly CityPlan Plan = new(Town.Layout);

    internal static WalkGrid Walks() => WalkSurface.Of(Plan, new CityBuilder(Plan).Solids());
    internal static WalkGrid Drives() => DriveSurface.Of(Plan, new CityBuilder(Plan).Solids(DestructibleCheckController.IsBreakable));

    /// <summary>Puts the whole town into the scene, as far as it can be touched.</summary>
    internal static void BuildTown()
    {
        var builder = new CityBuilder(Plan);
        new SceneObject("City").Add(new CityScenery(builder, builder.Build(stored: false)));
    }

    /// <summary>Where a place may be on the carriageway.</summary>
    static readonly HashSet<PlaceKind> OnRoads =
    [
        PlaceKind.RaceStart, PlaceKind.CoinLine, PlaceKind.SlowZone, PlaceKind.Ramp, PlaceKind.BoostStrip, PlaceKind.AreaBorder,
    ];

    /// <summary>
    /// North is the smaller Z and south the larger. A place lower than 0.3 counts as being in the
    /// water whatever its surface, and only the kinds in OnRoads may stand on asphalt or cobbles.
    /// </summary>
    [Fact]
    public void Every_place_stands_on_open_ground()
    {
        var wrong = new List<string>();
        foreach (var place in Plan.Places)
        {
            var (x, y, z) = (place.Position.X, place.Position.Y, place.Position.Z);
            var bounds = Plan.Layout.Bounds;
            if (x < bounds.West || x > bounds.East || z < bounds.North || z > bounds.South)
                wrong.Add($"{place.Name} is off the map");
            var ground = Plan.SurfaceAt(x, z);
            if (ground == GroundKind.Water || y < 0.3f)
                wrong.Add($"{place.Name} is in the water ({x:0}, {z:0}, height {y:0.0})");
            if (Plan.Plots.At(new Vector2(x, z)) is not null)
                wrong.Add($"{place.Name} is inside a house ({x:0}, {z:0})");
            if (!OnRoads.Contains(place.Kind) && ground is GroundKind.Asphalt or GroundKind.Cobbles)
                wrong.Add($"{place.Name} is on the road ({x:0}, {z:0})");
            // For a normal of length 1, a Y of 0.9 is a slope of about 26 degrees.
            if (Plan.Heights.Normal(x, z).Y < 0.9f)
                wrong.Add($"{place.Name} is on a steep slope ({x:0}, {z:0})");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>
    /// Each case draws a line from the land out to sea. The walls for people must cross it at any
    /// shore, but those for all only where a car may not plunge.
    /// </summary>
    [Theory]
    [InlineData("western beach", -500, 275, -600, 265, true)]
    [InlineData("long beach", 260, 340, 260, 425, true)]
    [InlineData("corniche quay", -300, 335, -300, 385, false)]
    [InlineData("harbour quay", -500, -150, -560, -150, false)]
    public void Cars_reach_the_surf_off_beaches_and_people_stay_ashore(string shore, float fromX, float fromZ, float toX, float toZ, bool mayPlunge)
    {
        var edges = Edges.Of(Plan);
        Assert.True(Crosses(edges.ForPeople), $"people can walk into the sea at the {shore}");
        Assert.Equal(!mayPlunge, Crosses(edges.ForAll));

        // Tries 1000 points on the line. The longest one, at the western beach, is about 100 long,
        // so the points are some 0.1 apart; a much thinner wall could slip between them.
        bool Crosses(BoxesCollider.Box[] walls) => Enumerable.Range(0, 1000).Any(step =>
        {
            var at = Vector2.Lerp(new(fromX, fromZ), new(toX, toZ), step / 1000f);
            return walls.Any(wall =>
            {
                // Turns the point back by the wall's yaw, so that it can be compared with half the
                // wall's size along its own axes. Taking the wall's own height for the point
                // leaves height out of it.
                var away = Vector3.Transform(new Vector3(at.X, wall.Center.Y, at.Y) - wall.Center, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -wall.Yaw));
                return MathF.Abs(away.X) <= wall.Size.X / 2 && MathF.Abs(away.Z) <= wall.Size.Z / 2;
            });
        });
    }

    [Fact]
    public void No_mountain_is_higher_than_the_edge_of_the_world()
    {
        // Follows each wall in steps of 2; its top must be more than 5 above the ground there. The
        // vector in the sum is the X axis turned by the yaw, which is the direction the wall runs
        // in.
        foreach (var wall in Edges.Of(Plan).ForAll)
            for (var along = -wall.Size.X / 2; along < wall.Size.X / 2; along += 2)
            {
                var at = wall.Center + new Vector3(MathF.Cos(wall.Yaw), 0, -MathF.Sin(wall.Yaw)) * along;
                Assert.True(wall.Center.Y + wall.Size.Y / 2 > Plan.Heights.At(at.X, at.Z) + 5, $"one drives off the map at {at.X:0}, {at.Z:0}");
            }
    }

    /// <summary>There a closed area is walled off.</summary>
    [Fact]
    public void Where_one_area_ends_and_another_begins_runs_a_border()
    {
        // Compares each point of a grid with its neighbours to the east and south; those to the
        // west and north have already been compared from the other side. Where the area changes, a
        // piece of border must be less than one step away.
        const float step = 4;
        var (west, north, east, south) = Plan.Layout.Bounds;
        for (var x = west; x < east; x += step)
            for (var z = north; z < south; z += step)
                foreach (var next in (Vector2[])[new(x + step, z), new(x, z + step)])
                    Assert.True(Plan.AreaAt(x, z) == Plan.AreaAt(next.X, next.Y) || Plan.Layout.Borders.Any(border => border.Pieces.Any(piece =>
                        HeightField.DistanceToSegment(new(x, z), piece.From, piece.To, out _) < step)), $"one gets from area to area at {x:0}, {z:0}");
    }

    /// <summary>
    /// Plots narrower than 3 are left out, as are landmarks and show spots. The rest are measured
    /// 0.6 smaller both ways, so that neighbours may touch: a plot of 10 by 8 counts as 9.4 by 7.4.
    /// Only the corners are tried against the ground, but the whole outlines against each other.
    /// </summary>
    [Fact]
    public void Buildings_of_places_keep_clear_of_streets_and_of_each_other()
    {
        var built = Plan.Places.Where(place => PlotSizes.Of(place.Kind) is { Width: >= 3 } && place.Kind is not (PlaceKind.Landmark or PlaceKind.ShowSpot)).ToList();
        var wrong = new List<string>();
        for (var i = 0; i < built.Count; i++)
        {
            var room = PlotSizes.Of(built[i].Kind);
            var corners = Outlines.Turned(new(built[i].Position.X, built[i].Position.Z), new(built[i].Forward.X, built[i].Forward.Z), room.Width - 0.6f, room.Depth - 0.6f);
            if (corners.Any(corner => Plan.SurfaceAt(corner.X, corner.Y) is GroundKind.Asphalt or GroundKind.Cobbles or GroundKind.Pavement or GroundKind.Water))
                wrong.Add($"{built[i].Name} reaches into the street or the water ({built[i].Position.X:0}, {built[i].Position.Z:0})");
            for (var j = i + 1; j < built.Count; j++)
            {
                var other = PlotSizes.Of(built[j].Kind);
                var theirs = Outlines.Of(Outlines.Turned(new(built[j].Position.X, built[j].Position.Z), new(built[j].Forward.X, built[j].Forward.Z), other.Width - 0.6f, other.Depth - 0.6f));
                if (Outlines.Common(Outlines.Of(corners), theirs).Count > 0)
                    wrong.Add($"{built[i].Name} and {built[j].Name} overlap");
            }
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>
    /// These are least numbers, so more places of a kind do no harm.
    /// </summary>
    public static TheoryData<PlaceKind, int> Counts => new()
    {
        { PlaceKind.House, 6 }, { PlaceKind.HouseGarage, 6 }, { PlaceKind.HeroStart, 1 }, { PlaceKind.PoliceStation, 1 }, { PlaceKind.ParkedPoliceCar, 3 },
        { PlaceKind.GasStation, 4 }, { PlaceKind.PaintShop, 2 }, { PlaceKind.ClothesShop, 1 }, { PlaceKind.Dealership, 1 }, { PlaceKind.ShowSpot, 8 },
        { PlaceKind.OwnedCarSpot, 12 }, { PlaceKind.SaleSpot, 8 }, { PlaceKind.HiddenCar, 5 }, { PlaceKind.BoxingEntrance, 1 }, { PlaceKind.TankWarsEntrance, 1 },
        { PlaceKind.DriftEntrance, 1 }, { PlaceKind.PaintballEntrance, 2 }, { PlaceKind.RaceStart, 5 }, { PlaceKind.HiddenChest, 20 }, { PlaceKind.Flag, 10 },
        { PlaceKind.CoinLine, 10 }, { PlaceKind.SlowZone, 5 }, { PlaceKind.Ramp, 6 }, { PlaceKind.BoostStrip, 4 }, { PlaceKind.Cannon, 1 }, { PlaceKind.GiftDrop, 8 },
        { PlaceKind.ViewPoint, 4 }, { PlaceKind.PedestrianGroup, 40 },
    };

    [Theory, MemberData(nameof(Counts))]
    public void There_are_enough_places(PlaceKind kind, int count) => Assert.True(Plan.All(kind).Count >= count, $"{Plan.All(kind).Count} of {count}");

    [Fact]
    public void Each_area_has_its_own_jobs()
    {
        (PlaceKind, int)[] needed =
        [
            (PlaceKind.TaxiCustomer, 6), (PlaceKind.TaxiDestination, 8), (PlaceKind.FoodPickUp, 6), (PlaceKind.FoodDropOff, 8), (PlaceKind.SweetsPickUp, 6), (PlaceKind.SweetsDropOff, 8),
            (PlaceKind.BarrelPickUp, 6), (PlaceKind.BarrelDropOff, 8), (PlaceKind.GoldenCustomer, 6), (PlaceKind.GoldenDestination, 8), (PlaceKind.GoldenFoodPickUp, 6),
            (PlaceKind.GoldenFoodDropOff, 8), (PlaceKind.ChickenGiver, 2), (PlaceKind.ChickenPen, 2), (PlaceKind.AlienGiver, 1), (PlaceKind.AlienGround, 1),
        ];
        foreach (var area in Enum.GetValues<Area>())
            foreach (var (kind, count) in needed)
                Assert.True(Plan.All(kind, area).Count() >= count, $"{area} has {Plan.All(kind, area).Count()} of {count} {kind}");
    }

    /// <summary>
    /// Two waiting places must be at least 2 apart. Barrels count only in the industrial area.
    /// </summary>
    [Fact]
    public void Nobody_waits_in_the_place_of_somebody_else()
    {
        var waiting = Plan.Places.Where(static place => place.Kind is PlaceKind.TaxiCustomer or PlaceKind.FoodPickUp or PlaceKind.SweetsPickUp or PlaceKind.GoldenCustomer or PlaceKind.GoldenFoodPickUp
            || (place.Kind == PlaceKind.BarrelPickUp && place.Area == Area.Industrial)).ToArray();
        var tooClose = waiting.SelectMany((one, i) => waiting.Skip(i + 1).Where(other => Vector3.Distance(one.Position, other.Position) < 2).Select(other => $"{one.Name} and {other.Name}"));
        Assert.Empty(tooClose);
    }

    /// <summary>Who brings his car to the paint shop would get a customer in it.</summary>
    [Fact]
    public void Nobody_waits_for_a_car_where_it_stops_for_something_else()
    {
        // The distance is taken from the middle of the plot's front edge and not from its centre:
        // for a plot 10 deep, from a point 5 ahead of its position.
        PlaceKind[] others = [PlaceKind.PaintShop, PlaceKind.GasStation, PlaceKind.HouseGarage, PlaceKind.DriftEntrance, PlaceKind.RaceStart, PlaceKind.ChickenGiver, PlaceKind.ShowSpot, PlaceKind.SaleSpot];
        Assert.Empty(from stop in Plan.Places
                     where stop.Kind.IsDeliveryStop()
                     from other in others.SelectMany(Plan.All)
                     where Vector3.Distance(stop.Position, other.Position + other.Forward * (PlotSizes.Of(other.Kind).Depth / 2)) < 14
                     select $"{stop.Name} and {other.Name}");
    }

    /// <summary>
    /// Asks for a route from the hero's start to the middle of each road. It must end within 4 of
    /// that point, and no two points in a row may be 18 or more apart, since a larger gap would
    /// mean a leap between roads.
    /// </summary>
    [Fact]
    public void Every_road_leads_to_every_other()
    {
        var start = Plan.First(PlaceKind.HeroStart).Position;
        foreach (var (road, curve) in Plan.Roads.Roads)
        {
            // Curves lie in the plane, so their Y is the world's Z.
            var end = curve.At(curve.Length / 2).Position;
            var route = Plan.Routes.Find(start, new Vector3(end.X, 0, end.Y));
            Assert.True(route.Points.Count > 0, $"no way to {road.Name}");
            Assert.InRange(Vector2.Distance(new(route.Points[^1].X, route.Points[^1].Z), end), 0, 4);
            for (var i = 1; i < route.Points.Count; i++)
                Assert.True(Vector3.Distance(route.Points[i - 1], route.Points[i]) < 18, $"the way to {road.Name} leaps");
        }
    }

    /// <summary>As to the tank arena, which lies behind houses and a wall as seen from the nearest street.</summary>
    [Fact]
    public void The_last_steps_lead_through_no_wall()
    {
        var start = Plan.First(PlaceKind.HeroStart).Position;
        Assert.DoesNotContain(MapPlaces.All.SelectMany(static kind => Plan.All(kind.Kind)), place =>
        {
            // The last point of the route is where the road is left, and from there the way to the
            // entrance is straight. Points from 10 to 99 hundredths of it are tried, counted from
            // the entrance; the first tenth is not.
            var road = Plan.Routes.Find(start, place.Entrance).Points[^1];
            return Enumerable.Range(10, 90).Any(part => Vector3.Lerp(place.Entrance, road, part / 100f) is var step && Plan.Plots.IsBuilt(new(step.X, step.Z)));
        });
    }

    /// <summary>Over the market square, along the town wall but not through it, and out of a garden whose nearest road is behind that wall.</summary>
    [Theory]
    [InlineData(-29, 235, "taxi-destination-4", 100)]
    [InlineData(138, 18, "garden-house", 100)]
    [InlineData(140, 11, "clothes-shop", 400)]
    public void Who_walks_is_led_no_long_way_round(float x, float z, string goal, float longest)
    {
        // Heights are set to 0, so only the distance on the map counts. The sum includes the
        // stretches from the start to the route and from the route to the entrance; a route that
        // begins far away can't hide its detour.
        var (from, to) = (new Vector3(x, 0, z), Plan.Find(goal)!.Entrance with { Y = 0 });
        var way = Plan.Routes.Find(from, to, onFoot: true).Points.Select(static point => point with { Y = 0 });
        Assert.InRange(PathFinder.LengthOf([from, .. way, to]), 0, longest);
    }

    /// <summary>
    /// Open, the way from the desert leads over the pass. With the pass closed it must go through
    /// the gate, and with both closed it still has to use one of them instead of failing.
    /// </summary>
    [Fact]
    public void A_closed_road_is_gone_round_or_else_taken_all_the_same()
    {
        var (desert, village) = (new Vector3(60, 0, -300), Plan.Find("race-corniche")!.Position);
        var (pass, gate) = (Plan.Find("border-pass")!.Position, Plan.Find("border-desert")!.Position);
        Assert.True(LeadsThrough(pass));
        Plan.Routes.Close("pass", pass);
        try
        {
            Assert.True(LeadsThrough(gate) && !LeadsThrough(pass));
            Plan.Routes.Close("gate", gate);
            Assert.True(LeadsThrough(pass) || LeadsThrough(gate));
            // Past the barrier itself: not back to the last junction first.
            var way = Plan.Routes.Nearest(gate).Direction * 8;
            // The two points lie 8 before and 8 behind the closed gate, so the direct way is 16
            // long. A length far above that would mean a detour.
            Assert.InRange(Plan.Routes.Find(gate - way, gate + way).Length, 14, 18);
        }
        finally
        {
            // The plan is shared, so the roads are opened again even if an assertion fails;
            // otherwise other tests would find them closed.
            Plan.Routes.Open("pass");
            Plan.Routes.Open("gate");
        }

        bool LeadsThrough(Vector3 place) => Plan.Routes.Find(desert, village).Points.Any(point => Vector2.Distance(new(point.X, point.Z), new(place.X, place.Z)) < 20);
    }

    /// <summary>
    /// Floods the grid from the hero's start and asks that each entrance has a walkable cell within
    /// 4 that the flood has reached. Having such a cell isn't enough, as it may lie in a walled
    /// yard.
    /// </summary>
    [Fact]
    public void Every_place_can_be_reached_on_foot()
    {
        var grid = Walks();
        var reached = Flood(grid, Plan.First(PlaceKind.HeroStart).Position);
        var wrong = Plan.Places.Where(place => grid.Nearest(place.Entrance, reach: 4) is not { } cell || !reached.Contains(cell))
            .Select(place => $"{place.Name} ({place.Position.X:0}, {place.Position.Z:0})").ToList();
        Assert.True(wrong.Count == 0, "No way to " + string.Join(", ", wrong));
    }

    /// <summary>
    /// Spreads to the four neighbours of a cell, not diagonally, so it doesn't squeeze through
    /// between two corners. Add returns false for a known cell, which keeps it from being queued
    /// again and brings the loop to an end. The start must have a walkable cell nearby, or Value
    /// throws.
    /// </summary>
    static HashSet<(int, int)> Flood(WalkGrid grid, Vector3 start)
    {
        var reached = new HashSet<(int, int)> { grid.Nearest(start)!.Value };
        var open = new Queue<(int X, int Y)>(reached);
        while (open.TryDequeue(out var at))
            foreach (var next in ((int, int)[])[(at.X + 1, at.Y), (at.X - 1, at.Y), (at.X, at.Y + 1), (at.X, at.Y - 1)])
                if (grid[next.Item1, next.Item2] > 0 && reached.Add(next))
                    open.Enqueue(next);
        return reached;
    }

    /// <summary>
    /// Blocks a strip at each border, 24 to either side and 3 before and behind, and then expects
    /// no path between the areas. If one is found, it leads round the border through a gap.
    /// </summary>
    [Fact]
    public void Areas_are_joined_only_at_their_borders()
    {
        var grid = Walks();
        foreach (var border in Plan.All(PlaceKind.AreaBorder))
            for (var across = -24f; across <= 24; across += 1)
                for (var along = -3f; along <= 3; along += 1)
                {
                    var (column, row) = grid.CellOf(border.Position + border.Right * across + border.Forward * along);
                    grid[column, row] = 0;
                }
        var paths = new PathFinder(grid);
        var start = Plan.First(PlaceKind.HeroStart).Position;
        var way = new List<Vector3>();
        // The message is put together after Find has run, since arguments are evaluated from left
        // to right, so it can show the path that was found.
        foreach (var area in (Area[])[Area.Desert, Area.Industrial])
            Assert.False(paths.Find(start, Plan.All(PlaceKind.TaxiCustomer, area).First().Position, way),
                $"{area} can be reached past its border: {string.Join(" ", way.Select(corner => $"({corner.X:0},{corner.Z:0})"))}");
        Assert.False(paths.Find(Plan.All(PlaceKind.TaxiCustomer, Area.Desert).First().Position, Plan.All(PlaceKind.TaxiCustomer, Area.Industrial).First().Position, way),
            $"from desert to harbour past the border: {string.Join(" ", way.Select(corner => $"({corner.X:0},{corner.Z:0})"))}");
    }

    /// <summary>A sweep over the whole map: wherever one can walk there is ground, at the height the plan says.</summary>
    [Fact]
    public void Nobody_falls_through_the_ground()
    {
        var model = new CityBuilder(Plan).Build(stored: false);
        var grid = Walks();
        var found = new float[grid.Columns * grid.Rows];
        // NaN stands for a cell that no triangle covers. The comparison below is negated for its
        // sake: NaN < 0.3 is false, so a cell without ground is reported as a hole, too.
        Array.Fill(found, float.NaN);
        foreach (var (_, vertices, indices) in model.Land.Ground)
            for (var i = 0; i < indices.Length; i += 3)
                Mark(vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]);
        var holes = new List<string>();
        for (var row = 0; row < grid.Rows; row++)
            for (var column = 0; column < grid.Columns; column++)
            {
                var middle = grid.MiddleOf(column, row);
                if (grid[column, row] > 0 && !(MathF.Abs(found[row * grid.Columns + column] - middle.Y) < 0.3f))
                    holes.Add($"({middle.X:0}, {middle.Z:0}): {found[row * grid.Columns + column]:0.00} instead of {middle.Y:0.00}");
            }
        Assert.True(holes.Count == 0, $"{holes.Count} holes: " + string.Join("; ", holes.Take(10)));

        // Notes the triangle's height at the middle of each cell it covers. For a (0, 0, 0), b (4,
        // 1, 0), c (0, 2, 4) and the point x = 1, z = 1, area is 16, u and v are 0.25 each, and
        // the height is 0.25 * 1 + 0.25 * 2 = 0.75.
        void Mark(Vector3 a, Vector3 b, Vector3 c)
        {
            // Twice the area, with a sign. Dividing by it makes u and v independent of the
            // winding, and a triangle without area gives NaN or infinity, which fails the test
            // below.
            var area = (b.X - a.X) * (c.Z - a.Z) - (c.X - a.X) * (b.Z - a.Z);
            var (left, top) = grid.CellOf(Vector3.Min(a, Vector3.Min(b, c)));
            var (right, bottom) = grid.CellOf(Vector3.Max(a, Vector3.Max(b, c)));
            for (var row = Math.Max(0, top); row <= Math.Min(grid.Rows - 1, bottom); row++)
                for (var column = Math.Max(0, left); column <= Math.Min(grid.Columns - 1, right); column++)
                {
                    float x = grid.West + (column + 0.5f) * grid.Cell, z = grid.North + (row + 0.5f) * grid.Cell;
                    var u = ((x - a.X) * (c.Z - a.Z) - (c.X - a.X) * (z - a.Z)) / area;
                    var v = ((b.X - a.X) * (z - a.Z) - (x - a.X) * (b.Z - a.Z)) / area;
                    // The small tolerance keeps a point on the edge between two triangles from
                    // being missed by both.
                    if (u >= -0.001f && v >= -0.001f && u + v <= 1.001f)
                        found[row * grid.Columns + column] = a.Y + u * (b.Y - a.Y) + v * (c.Y - a.Y);
                }
        }
    }

    [Fact]
    public void Nothing_solid_stands_on_a_road()
    {
        var wrong = new List<string>();
        foreach (var (part, prop) in new CityBuilder(Plan).Build(stored: false).Props)
            foreach (var (middle, size) in part.Colliders)
            {
                // What hangs over the road, as a gate's beam does, is no obstacle.
                if (middle.Y - size.Y / 2 > 3) continue;
                var at = Vector3.Transform(middle, prop.Pose);
                // Measures from the collider's middle to the road's centre line: on a road 8 wide,
                // anything nearer than 3.6 is in the way.
                foreach (var (road, curve) in Plan.Roads.Roads)
                    if (curve.Nearest(new(at.X, at.Z)).Away < road.Width / 2 - 0.4f)
                        wrong.Add($"{part.Name} on {road.Name} ({at.X:0}, {at.Z:0})");
            }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    [Fact]
    public void Nothing_stands_in_anything_else()
    {
        // Houses, fronts and the joined parts go in first and unchecked, as they may touch each
        // other. Every other prop is then checked against what already stands.
        var (model, standing) = (Furnished(), new Standing(PartCatalogue.Read()));
        foreach (var house in Plan.Houses) standing.Add(house);
        // Fences end at walls, and towers join the rampart.
        var joined = model.Props.ToLookup(static prop => prop.Part.Category is "fence" or "hedge" || prop.Part.Name == "watch_tower", static prop => prop.Prop);
        foreach (var prop in model.Fronts.Select(static front => front.Prop).Concat(joined[true])) standing.Add(prop);
        var wrong = new List<string>();
        foreach (var prop in joined[false])
        {
            // The check has to come before Add, or the prop would be in its own way. It is added
            // even if it fails, so that later props are still compared with it.
            if (!standing.HasRoomFor(prop)) wrong.Add($"{prop.Part} ({prop.Position.X:0}, {prop.Position.Z:0})");
            standing.Add(prop);
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>
    /// Keeps a lane 3 wide and 80 long free along each ramp's direction, then looks for props that
    /// reach into it. The ramp's own corners must stay off the road and its pavement.
    /// </summary>
    [Fact]
    public void Ramps_stand_beside_the_roads_and_have_a_run_up()
    {
        var (model, runs) = (Furnished(), new Standing(PartCatalogue.Read()));
        foreach (var ramp in Plan.All(PlaceKind.Ramp))
        {
            runs.Keep(new(ramp.Position.X, ramp.Position.Z), new(ramp.Forward.X, ramp.Forward.Z), width: 3, length: 80);
            foreach (var corner in Outlines.Turned(new(ramp.Position.X, ramp.Position.Z), new(ramp.Forward.X, ramp.Forward.Z), 4, 6.4f))
                Assert.DoesNotContain(Plan.Roads.Roads, road => road.Curve.Nearest(corner).Away < road.Road.WalkAside);
        }
        Assert.Empty(model.Props.Where(thing => !runs.HasRoomFor(thing.Prop)).Select(static thing => $"{thing.Part.Name} ({thing.Prop.Position.X:0}, {thing.Prop.Position.Z:0})"));
    }

    [Fact]
    public void Nothing_stands_where_people_walk_or_wait()
    {
        const float piece = 2, width = 0.3f;
        var walked = new Standing(PartCatalogue.Read());
        // Lays pieces 2 long end to end along the pavements, each given by its middle: on a walk 7
        // long these are at 1, 3 and 5. Short pieces follow the bends.
        foreach (var walk in Pavement.GraphOf(Plan))
            for (var along = piece / 2; along < walk.Length; along += piece)
            {
                var (at, way) = walk.At(along);
                walked.Keep(new(at.X, at.Z), Vector2.Normalize(new(way.X, way.Z)), width, piece);
            }
        // Also keeps a square of 1 free before each door; its middle is half a step ahead, so that
        // it begins at the door itself.
        foreach (var house in Plan.Houses) walked.Keep(house.Door + house.Ahead / 2, house.Ahead, width: 1, length: 1);
        foreach (var place in Plan.Places.Where(static place => place.Kind is PlaceKind.PedestrianGroup or PlaceKind.GiftDrop or PlaceKind.Flag or PlaceKind.ViewPoint || place.Kind.IsDeliveryStop()))
            walked.Keep(new(place.Position.X, place.Position.Z), new(place.Forward.X, place.Forward.Z), width: 0.8f, length: 0.8f);
        Assert.Empty(Furnished().Props.Where(thing => thing.Part.Category != "arch" && !walked.HasRoomFor(thing.Prop)).Select(static thing => $"{thing.Part.Name} ({thing.Prop.Position.X:0}, {thing.Prop.Position.Z:0})"));
    }

    /// <summary>All that stands in the town, without its land.</summary>
    static CityModel Furnished() => new CityBuilder(Plan).Build(read: new CityLand([], []));

    [Fact]
    public void Races_have_courses_of_a_fair_length()
    {
        foreach (var start in Plan.All(PlaceKind.RaceStart))
        {
            var course = Plan.Courses[start.Name];
            Assert.InRange(course.Length, 1200, 2100);
            Assert.True(Vector3.Distance(course.Points[0], start.Position) < 12, $"{start.Name} does not start at its place");
            // The direction from the first to the third point must agree with the place's own to
            // within about 26 degrees.
            Assert.True(Vector3.Dot(Vector3.Normalize(course.Points[2] - course.Points[0]), start.Forward) > 0.9f, $"{start.Name} looks the wrong way");
        }
    }

    /// <summary>
    /// The board's position is worked out from the course and is not a place in the plan, so moving
    /// a course can bring a board too near a stop. The least distance is 9.
    /// </summary>
    [Fact]
    public void Nobody_stops_for_a_job_right_behind_a_races_board()
    {
        PlaceKind[] stops = [PlaceKind.TaxiCustomer, PlaceKind.TaxiDestination, PlaceKind.FoodPickUp, PlaceKind.FoodDropOff, PlaceKind.SweetsPickUp, PlaceKind.SweetsDropOff];
        var tooClose = from start in Plan.All(PlaceKind.RaceStart)
                       let board = RaceBoard.PlaceFor(new Way([.. Plan.Courses[start.Name].Points]), Plan).Position
                       from stop in Plan.Places
                       where stops.Contains(stop.Kind) && Vector3.Distance(stop.Position, board) < 9
                       select $"{stop.Name} and the board of {start.Name}, {Vector3.Distance(stop.Position, board):0.0} m";
        Assert.Empty(tooClose);
    }

    /// <summary>
    /// A lane without a next one would leave a car stuck, and a gap of 0.5 or more would make it
    /// jump. The flood from the first lane then finds lanes that join others but that no car from
    /// there can get to.
    /// </summary>
    [Fact]
    public void Cars_find_a_lane_onwards_from_every_lane()
    {
        foreach (var lane in Plan.Roads.Lanes)
        {
            Assert.NotEmpty(lane.Next);
            foreach (var next in lane.Next)
                Assert.True(Vector3.Distance(lane.Points[^1], next.Points[0]) < 0.5f, $"{lane.Section.Road.Name}: lanes do not join");
        }
        var reached = new HashSet<Lane> { Plan.Roads.Lanes[0] };
        var open = new Queue<Lane>(reached);
        while (open.TryDequeue(out var lane))
            foreach (var next in lane.Next)
                if (reached.Add(next))
                    open.Enqueue(next);
        var missed = Plan.Roads.Lanes.Where(lane => !reached.Contains(lane)).Select(lane => $"{lane.Section.Road.Name} near {lane.Points[0]}").ToList();
        Assert.True(missed.Count == 0, $"{missed.Count} lanes are never driven on: " + string.Join("; ", missed.Take(12)));
    }
}
