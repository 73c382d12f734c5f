/*
 * Turns a city plan into the list of props that dress its streets, yards and open land. One
 * instance lives for a single run: its constructor reserves the ground that must stay free, then
 * the passes add props in a fixed order, and whatever comes first keeps its place. Two records
 * guard the ground, a set of taken unit squares and a Standing that knows the props themselves;
 * Put asks both and refuses when either objects, while Stand places without asking. Things that
 * hang overhead, and tree pits, go straight into the list and reserve nothing. The random
 * generators have fixed seeds or the section's index, so choices follow from the plan and the
 * order of the draws.
 */
namespace Game.World;

/// <summary>
/// Gives streets their life: lamps and trees along the kerb, things people leave at their doors,
/// lights and cloths across alleys, plants wherever something would grow.
/// </summary>
sealed class Furniture
{
    /// <summary>
    /// A part named twice in these lists is drawn twice as often: flower pots are 2 of 14 here.
    /// Adding or removing an entry also changes what the same seed picks elsewhere along the road.
    /// </summary>
    private static readonly string[] AtDoors =
        ["pot_blue", "pot_flowers", "pot_flowers", "pot_large", "planter_long", "bench_wood", "bench_stone", "bin_street", "bicycle", "amphoras", "crates", "sacks", "hydrant", "pot_empty"];
    /// <summary>
    /// Against draws from these for alley walls, where benches and planters are left out for want
    /// of room.
    /// </summary>
    private static readonly string[] InLanes =
        ["pot_flowers", "pot_blue", "pot_flowers", "sacks", "pot_empty", "bicycle", "pot_blue", "amphoras", "crates"];
    /// <summary>
    /// Dry grass fills 5 of the 12 places, so it comes up in nearly half of the draws along a
    /// track.
    /// </summary>
    private static readonly string[] AlongTracks = ["grass_dry", "stones", "grass_dry", "rock_small", "grass_dry", "bush_dry", "stones", "agave", "grass_dry", "tyres", "grass_dry", "stones"];
    /// <summary>
    /// The last entry must stay the largest stone: Foot leaves it out of the draw for spots close
    /// to the road.
    /// </summary>
    private static readonly string[] Scree = ["rock_small", "rock_medium", "stones", "rock_flat", "rock_medium", "bush_dry", "stones", "rock_tall"];
    private static readonly string[] Palms = ["palm_1", "palm_2", "palm_3", "palm_1", "palm_2"];
    /// <summary>
    /// For unbuilt spots in the house zones of the village. Names that begin with "palm" or "tree"
    /// matter, since Pits recognises trees by them.
    /// </summary>
    private static readonly string[] YardPlants = ["palm_4", "palm_2", "tree_round", "tree_blossom", "tree_round", "cypress", "bush_green", "bush_flowers", "bush_yellow", "bush_dark", "grass_green", "agave"];
    /// <summary>
    /// Taken in turn and not at random, so the order here is the order of the groups in a flower
    /// bed.
    /// </summary>
    private static readonly string[] Flowers = ["bush_flowers", "bush_yellow", "bush_flowers", "agave"];
    private static readonly string[] LawnPlants = ["palm_4", "bush_flowers", "bush_flowers", "tree_blossom", "bush_yellow", "bush_green", "palm_1", "bush_flowers", "tree_round"];
    /// <summary>
    /// Shared by the roadside in the desert and the scattered plants further out.
    /// </summary>
    private static readonly string[] DryPlants = ["bush_dry", "grass_dry", "grass_dry", "agave", "bush_dry", "cactus_column", "acacia", "grass_dry", "rock_small", "stones", "rock_medium", "rock_flat", "stones", "tree_dead", "rock_tall"];
    private static readonly string[] HarbourPlants = ["bush_dry", "grass_dry", "grass_dry", "agave", "stones", "acacia", "bush_green"];
    private static readonly string[] ShorePlants = ["palm_1", "palm_2", "palm_pair", "grass_dry", "grass_dry", "bush_green", "agave", "palm_4"];
    /// <summary>
    /// Across scales these by width / 7, so a replacement has to be 7 wide at scale 1 as well.
    /// </summary>
    private static readonly string[] Shades = ["souk_cloth_1_7", "souk_cloth_2_7", "souk_cloth_3_7", "souk_cloth_4_7"];

    private static readonly string[] YardGoods =
        ["container_blue", "container_rust", "container_white", "container_orange", "pallets", "cargo_pallet", "barrels", "tyres", "cable_drum", "pipes", "bush_dry", "grass_dry", "crates", "grass_dry"];

    private readonly CityPlan _plan;
    /// <summary>
    /// The result, in the order of placing. Pits reads it back by index, so entries are only ever
    /// appended.
    /// </summary>
    private readonly List<Prop> _props = [];
    /// <summary>
    /// Unit squares of ground, named by the floor of their x and z. Take fills it and IsTaken asks
    /// it; nothing is released again.
    /// </summary>
    private readonly HashSet<(int, int)> _taken = [];
    /// <summary>
    /// Tests a prop against what already stands and against strips kept free, which the squares are
    /// too coarse for.
    /// </summary>
    private readonly Standing _standing;

    /// <summary>
    /// Only reserves and places nothing. It has to be complete before the first Put, or furniture
    /// could end up in doorways, drives and walkways.
    /// </summary>
    private Furniture(CityPlan plan, PartCatalogue catalogue, IEnumerable<Prop> fronts)
    {
        _plan = plan;
        _standing = new Standing(catalogue);
        foreach (var house in plan.Houses)
        {
            _standing.Add(house);
            // Whoever comes home steps over nothing.
            const float doorstep = 1.1f;
            // Keep takes the middle of a strip, its direction, its width and its length, so half a
            // doorstep ahead of the door gives a square that begins at the door and ends 1.1
            // before it.
            _standing.Keep(house.Door + house.Ahead * (doorstep / 2), house.Ahead, doorstep, doorstep);
        }
        // OfType also drops the nulls of places that have no building.
        foreach (var built in plan.Fences.Concat(plan.Plots.Wholes).Concat(plan.Places.Select(PlaceBuildings.At).OfType<Prop>()).Concat(fronts)) _standing.Add(built);
        // Narrow places, less than 4 wide, get a margin of 2 around their middle in the squares. A
        // width of 0 means no plot and reserves nothing here.
        foreach (var place in _plan.Places)
            if (PlotSizes.Of(place.Kind).Width is > 0 and < 4)
                Take(new(place.Position.X, place.Position.Z), 2);
        foreach (var place in _plan.Places) KeepDrivewayFree(place);
        // Nor is anything in the way of who takes a ramp, before it and where he lands.
        const float runUp = 60, width = 3.4f;
        // The strip is centred on the ramp, so its length of 120 leaves 60 for the approach and 60
        // for the landing.
        foreach (var ramp in _plan.All(PlaceKind.Ramp)) _standing.Keep(new(ramp.Position.X, ramp.Position.Z), new(ramp.Forward.X, ramp.Forward.Z), width, 2 * runUp);
        foreach (var section in _plan.Roads.Sections) KeepWalksFree(section);
    }

    /// <summary>A driver who turns in shall not meet a lamp post, and what one looks for is not hidden by a palm.</summary>
    private void KeepDrivewayFree(Place place)
    {
        // Kinds that fall to 0 reserve nothing, because the loop below would start at 1 and end
        // before 0. A half width of 3 gives the offsets -2, 0 and 2.
        var halfWidth = place.Kind switch { PlaceKind.GasStation => 8, PlaceKind.House or PlaceKind.PoliceStation or PlaceKind.BoxingEntrance => 7, PlaceKind.ClothesShop => 5, PlaceKind.PaintShop => 5, PlaceKind.HouseGarage => 3, PlaceKind.PoliceBarrier => 6, PlaceKind.OwnedCarSpot or PlaceKind.ParkedPoliceCar => 2, _ => 0 };
        // Half the depth of the plot leads from its middle to its front edge, where the three rows
        // of reserved squares begin.
        var gate = PlotSizes.Of(place.Kind).Depth / 2;
        for (var aside = -halfWidth + 1; aside < halfWidth; aside += 2)
            for (var ahead = gate; ahead < gate + 6; ahead += 2)
            {
                var at = place.Position + place.Forward * ahead + place.Right * aside;
                // A room of 1 at points 2 apart leaves no gap between them.
                Take(new(at.X, at.Z), 1);
            }
    }

    /// <summary>People walk along the ring road in the desert too, where no pavement tells what is theirs.</summary>
    private void KeepWalksFree(Section section)
    {
        const float piece = 4, width = 0.7f;
        // A pavement narrower than 3 gets no reserved walkway, so furniture may stand anywhere on
        // it that the other checks allow.
        if (section.Road.PavementWidth < 3) return;
        // Each straight piece is centred on its point, hence the start at half a piece. Short
        // pieces follow a bend; a section from 0 to 11 gets middles at 2, 6 and 10, the last
        // reaching one beyond the end.
        for (var along = section.From + piece / 2; along < section.To; along += piece)
            foreach (var side in (ReadOnlySpan<int>)[1, -1])
                _standing.Keep(section.Curve.Beside(along, side * section.Road.WalkAside), section.Curve.At(along).Direction, width, piece);
    }

    /// <param name="fronts">What the houses have before their walls: shops above all.</param>
    public static List<Prop> Of(CityPlan plan, PartCatalogue catalogue, IEnumerable<Prop> fronts)
    {
        var furniture = new Furniture(plan, catalogue, fronts);
        foreach (var thing in plan.Layout.Decor)
        {
            // Put down by hand, they may touch and stand on each other.
            furniture.Take(new(thing.X, thing.Z), 1.5f);
            // Headings turn the opposite way to yaw, hence the minus: 90 degrees becomes a yaw of
            // -π/2. Stand skips the checks, so these things appear even on reserved ground, and
            // the later passes have to give way to them.
            furniture.Stand(new Prop(thing.Part, plan.OnGround(thing.X, thing.Z) + Vector3.UnitY * thing.Up, -float.DegreesToRadians(thing.HeadingDegrees)));
        }
        foreach (var place in plan.Places)
            foreach (var prop in PlaceDecor.At(place, plan.Roads))
            {
                furniture.Take(new(prop.Position.X, prop.Position.Z), 1.5f);
                // The height that the prop came with is replaced by that of the ground.
                furniture.Stand(prop with { Position = plan.OnGround(prop.Position.X, prop.Position.Z) });
            }
        // Within a section the order counts: the poles of the open country come before lamps and
        // palms, and these before the stones at the foot of a hill.
        foreach (var section in plan.Roads.Sections)
        {
            if (section.Road.Kind == RoadKind.Ring)
                furniture.OpenCountry(section);
            furniture.Kerbs(section);
            if (section.Road.Kind == RoadKind.Avenue)
                furniture.Foot(section);
            if (section.Road.Kind == RoadKind.Alley)
                furniture.Across(section);
        }
        foreach (var lawn in plan.Layout.Lawns)
            furniture.FlowerBed(lawn);
        furniture.Banks();
        // Has to come before Plants: a scene needs a wide empty spot, and scattered bushes would
        // leave few of them.
        furniture.Yards();
        furniture.Plants();
        // Last, because it looks through all that has been placed, trees put down by hand
        // included.
        furniture.Pits();
        return furniture._props;
    }

    /// <summary>A tree in paved ground stands in earth of its own.</summary>
    private void Pits()
    {
        // Runs backwards from the count at the start, so the pits appended on the way are not
        // visited. This matters because "tree_pit" itself begins with "tree": a forward loop up to
        // the growing count would add pits to pits without end.
        for (var i = _props.Count - 1; i >= 0; i--)
            if (_props[i] is { Position: var at } tree && (tree.Part.StartsWith("palm") || tree.Part.StartsWith("tree"))
                && _plan.SurfaceAt(at.X, at.Z) is GroundKind.Pavement or GroundKind.Paving)
                _props.Add(new Prop("tree_pit", at, tree.Yaw));
    }

    private void FlowerBed(Lawn lawn)
    {
        var curve = _plan.Roads.Curve(lawn.Road);
        // Near and Far are distances beside the road with a sign, and either may be the larger.
        // The sign makes both insets below point into the lawn.
        var inward = MathF.Sign(lawn.Far - lawn.Near);
        // Dividing i by 3 plants groups of three alike. With four entries in Flowers the pattern
        // repeats after 12 plants, or 28.8 along the road.
        for (var (along, i) = (lawn.From + 2, 0); along < lawn.To - 1.5f; along += 2.4f, i++)
            Put(Flowers[i / 3 % Flowers.Length], curve.Beside(along, lawn.Near + 0.9f * inward), along, 0.6f);
        // Tufts that the mower never reaches loosen the far edge.
        for (var along = lawn.From + 0.6f; along < lawn.To; along += 1.1f + 1.3f * MathF.Abs(MathF.Sin(along * 7)))
            Put("grass_green", curve.Beside(along, lawn.Far - 0.25f * inward), along, 0.3f);
    }

    /// <summary>Reeds and stones where a meadow meets water.</summary>
    private void Banks()
    {
        const float step = 1.2f;
        var random = new Random(5);
        foreach (var meadow in _plan.Layout.Patches.Where(static patch => patch.Ground == GroundKind.Grass))
        {
            // The box around the outline is searched, and the height decides where something
            // grows: only from just under the water line to just above it, -0.35 to 0.4. Two of
            // three such points are tried, and one in seven of those gets a rock.
            Vector2 low = meadow.Outline.Aggregate(Vector2.Min), high = meadow.Outline.Aggregate(Vector2.Max);
            for (var x = low.X; x < high.X; x += step)
                for (var z = low.Y; z < high.Y; z += step)
                    if (_plan.Heights.At(x, z) is > -0.35f and < 0.4f && random.Next(3) > 0)
                        Put(random.Next(7) == 0 ? "rock_small" : "reeds", new(x + random.NextSingle(), z + random.NextSingle()), x + z, 0.5f);
        }
    }

    /// <summary>Where the ring road leaves the town, poles carry a line along it, and whatever is tough enough grows beside it.</summary>
    private void OpenCountry(Section section)
    {
        var random = new Random(section.Index);
        var half = section.Road.Width / 2;
        // The foot of the previous pole, or null after a gap, so that no cable is drawn across
        // ground without poles.
        Vector3? last = null;
        for (var along = section.From; along < section.To; along += 20)
        {
            // Poles keep to one side of the road. Their spacing of 20 equals the length of the
            // cable part, which is therefore hardly stretched.
            var at = section.Curve.Beside(along, -half - 6);
            if (!IsOpen(at) || _plan.SurfaceAt(at.X, at.Y) != GroundKind.Sand)
            {
                last = null;
                continue;
            }
            var foot = _plan.OnGround(at.X, at.Y);
            var direction = section.Curve.At(along).Direction;
            var yaw = Rotations.YawOf(direction);
            Stand(new Prop("pole_cables", foot, yaw));
            // Stand does not mark the squares, so this keeps the plants of the second loop off the
            // pole; their strip, 2.5 to 11.5 from the road's edge, includes the pole's line at 6.
            Take(at, 1);
            if (last is { } from)
                Cables(from, foot);
            last = foot;
        }
        // On the outside of a sharp bend only dry grass is set, which keeps the promise of
        // IsRunOff.
        foreach (var side in (int[])[1, -1])
            for (var along = section.From + 5; along < section.To - 5; along += 4 + random.NextSingle() * 9)
            {
                var at = section.Curve.Beside(along, side * (half + 2.5f + random.NextSingle() * 9));
                if (IsOpen(at))
                    Put(IsRunOff(section, along, side) ? "grass_dry" : DryPlants[random.Next(DryPlants.Length)], at, random.NextSingle() * MathF.Tau, 1);
            }

        bool IsOpen(Vector2 at) => _plan.AreaAt(at.X, at.Y) == Area.Desert && _plan.SurfaceAt(at.X, at.Y) == GroundKind.Sand;
    }

    private void Cables(Vector3 from, Vector3 to)
    {
        const float lamps = 6.25f, partLength = 20;
        var way = to - from;
        // Yaw turns the cable towards the next pole and pitch tilts it by the slope. For 20 across
        // and 1 up the length is 20.02, the pitch about 0.05 radians and the scale 1.001.
        float yaw = Rotations.YawOf(way), pitch = MathF.Asin(way.Y / way.Length());
        var right = new Vector3(MathF.Cos(yaw), 0, -MathF.Sin(yaw));
        // The cables hang overhead, so they go into the list alone and leave the ground beneath
        // them free.
        foreach (var aside in (float[])[-0.65f, 0.65f])
            _props.Add(new Prop("cable_span", from + Vector3.UnitY * lamps + right * aside, yaw, Scale: way.Length() / partLength, Pitch: pitch));
    }

    private void Kerbs(Section section)
    {
        var random = new Random(section.Index);
        var road = section.Road;
        if (road.Kind == RoadKind.Track)
        {
            // Posts tell where the track goes, and stones; what fell off a lorry stays there.
            for (var (along, side) = (section.From + section.StartTrim + 8, 1); along < section.To - section.EndTrim - 4; along += 26, side = -side)
                Beside(section, "post_track", along, side * (road.Width / 2 + 0.7f), 0.6f);
            foreach (var side in (int[])[1, -1])
                for (var along = section.From + section.StartTrim + 3; along < section.To - section.EndTrim - 3; along += 3 + random.NextSingle() * 6)
                    Beside(section, AlongTracks[random.Next(AlongTracks.Length)], along, side * (road.Width / 2 + 0.9f + 2.5f * random.NextSingle()), 0.8f, random.NextSingle() * 6);
            // A track has no pavement, lamps or walls to furnish, so the rest does not apply to
            // it.
            return;
        }
        // The middle of the section decides for its whole length, so the kind of lamp does not
        // change along the way.
        var middle = section.Curve.At((section.From + section.To) / 2).Position;
        var isHarbour = _plan.AreaAt(middle.X, middle.Y) == Area.Industrial;
        // The order of the arms matters: the guard covers streets and avenues both, so harbour
        // roads are caught before their usual lamps. Alleys end in the last arm, whose spacing of
        // 0 would loop for ever if the empty name did not skip the lamp loop.
        var (lamp, spacing) = road.Kind switch
        {
            RoadKind.Street or RoadKind.Avenue when isHarbour => ("lamp_road", 30f),
            RoadKind.Ring => ("lamp_road", 34f),
            RoadKind.Avenue => ("lamp_double", 27f),
            RoadKind.Street => ("lamp_street", 26f),
            _ => ("", 0f),
        };
        foreach (var side in (int[])[1, -1])
        {
            float from = section.From + section.StartTrim + 2.5f, to = section.To - section.EndTrim - 2.5f, kerb = road.Width / 2 + 0.7f;
            // The second side starts half a spacing later, so lamps alternate: on a street at 0,
            // 26, 52 and opposite at 13, 39. On an avenue the palms, 7 in and 13.5 apart, fall
            // about midway between lamps 27 apart.
            if (lamp != "")
                for (var along = from + (side > 0 ? 0 : spacing / 2); along < to; along += spacing)
                    if (!IsRunOff(section, along, side))
                        Beside(section, lamp, along, side * kerb, 0.8f);
            // Rows of palms give the wide roads their rhythm; small trees come as they please.
            if (road.Kind == RoadKind.Ring || road.Kind == RoadKind.Avenue && !isHarbour)
                for (var along = from + 7; along < to; along += 13.5f)
                    if (IsPavement(section.Curve.Beside(along, side * (kerb + 0.5f))) && !IsRunOff(section, along, side))
                        Beside(section, Palms[random.Next(Palms.Length)], along, side * (kerb + 0.5f), 1, random.NextSingle() * MathF.Tau);
            // Gaps of 11 to 25 keep these irregular, and one tree in three is in blossom.
            if (road.Kind == RoadKind.Street && !isHarbour)
                for (var along = from + 9; along < to; along += 11 + random.NextSingle() * 14)
                    if (IsPavement(section.Curve.Beside(along, side * kerb)))
                        Beside(section, random.Next(3) == 0 ? "tree_blossom" : "tree_round", along, side * kerb, 1, random.NextSingle() * MathF.Tau);
            // Just short of the pavement's outer edge. The check below looks 1.6 beyond it, so
            // things are set only where a plot borders the pavement.
            var wall = road.Width / 2 + road.PavementWidth - 0.55f;
            if (road.Kind == RoadKind.Alley)
                Against(section, side, random);
            else
                for (var along = from + random.NextSingle() * 6; along < to; along += 4 + random.NextSingle() * 12)
                    if (_plan.Plots.At(section.Curve.Beside(along, side * (wall + 1.6f))) is not null)
                        AtWall(section, AtDoors[random.Next(AtDoors.Length)], along, side * wall, 0.7f);
        }
    }

    /// <summary>Where a hill comes down to the road, stones have come down as well.</summary>
    private void Foot(Section section)
    {
        const float reach = 18, rise = 1.3f;
        var random = new Random(section.Index);
        foreach (var side in (int[])[1, -1])
            for (var along = section.From; along < section.To; along += 1.6f + 1.8f * random.NextSingle())
            {
                var edge = section.Road.Width / 2 + section.Road.PavementWidth + 3;
                Vector2 near = section.Curve.Beside(along, side * edge), far = section.Curve.Beside(along, side * (edge + reach));
                // The ground has to climb at least 1.3 over the 18 between the two points,
                // otherwise no stone could have rolled down here.
                if (_plan.Heights.At(far.X, far.Y) - _plan.Heights.At(near.X, near.Y) < rise) continue;
                var luck = random.NextSingle();
                // Squaring crowds the stones near the road: a luck of 0.5 lands 0.225 of the way
                // up, about 4 from the near point, and even the highest luck stays within 16.2.
                var at = Vector2.Lerp(near, far, luck * luck * 0.9f);
                // The largest stay up there.
                var stone = Scree[random.Next(luck < 0.7f ? Scree.Length - 1 : Scree.Length)];
                if (_plan.SurfaceAt(at.X, at.Y) is GroundKind.Gravel or GroundKind.Sand) Put(stone, at, random.NextSingle() * MathF.Tau, 0.7f);
            }
    }

    /// <summary>Narrow lanes have no room for more than pots and climbers along their walls.</summary>
    private void Against(Section section, int side, Random random)
    {
        for (var along = section.From + section.StartTrim + 1.5f + random.NextSingle() * 5; along < section.To - section.EndTrim - 1.5f; along += 3 + random.NextSingle() * 8)
        {
            var edge = section.Road.Width / 2 + section.Road.PavementWidth;
            // Goes on only beside a plot with a house; town walls stay bare.
            if (_plan.Plots.At(section.Curve.Beside(along, side * (edge + 0.5f))) is not { Style: not BuildingStyle.Rampart } house) continue;
            // Points from the lane towards the wall. A house that faces the lane has its Ahead the
            // other way, so the product is near -1 and below the limit of -0.7: there stand pots,
            // while side and back walls get a climber in two of three cases.
            var away = Curve.RightOf(section.Curve.At(along).Direction) * side;
            // Only a wall without doors may grow over.
            if (Vector2.Dot(house.Ahead, away) > -0.7f && random.Next(3) > 0) Beside(section, "bougainvillea_wall", along, side * edge, 1.2f);
            else AtWall(section, InLanes[random.Next(InLanes.Length)], along, side * (edge - 0.45f), 0.8f);
        }
    }

    /// <summary>Where a door or a shop has the place, a thing stands some steps further on.</summary>
    private void AtWall(Section section, string part, float along, float aside, float room)
    {
        // Tries the wanted spot first and then further away on both sides in turn, up to 2.4. The
        // first success ends it; if all seven fail, the thing is left out.
        foreach (var step in (ReadOnlySpan<float>)[0, 0.8f, -0.8f, 1.6f, -1.6f, 2.4f, -2.4f])
        {
            var hasWall = _plan.Plots.At(section.Curve.Beside(along + step, aside + 2 * MathF.Sign(aside))) is not null;
            if (hasWall && Beside(section, part, along + step, aside, room)) return;
        }
    }

    /// <summary>A driver who takes a bend of the ring road too fast shall find sand there, not a tree.</summary>
    private static bool IsRunOff(Section section, float along, int side)
    {
        if (section.Road.Kind != RoadKind.Ring)
            return false;
        // Looks further back than ahead, because a car leaves the road after it has entered the
        // bend.
        Vector2 before = section.Curve.At(along - 22).Direction, after = section.Curve.At(along + 8).Direction;
        // The cross product of two directions is the sine of the angle between them: the limit of
        // 0.2 is a turn of about 11.5 degrees, and 30 degrees give 0.5. Its sign tells which way
        // the road turns, and the side with the other sign is the outer one.
        var turn = before.X * after.Y - before.Y * after.X;
        return MathF.Abs(turn) > 0.2f && MathF.Sign(turn) != side;
    }

    /// <summary>Where a tree can root: on a pavement, and not on a bridge.</summary>
    private bool IsPavement(Vector2 point) => _plan.SurfaceAt(point.X, point.Y) is GroundKind.Pavement && !_plan.IsOnBridge(point.X, point.Y);

    /// <summary>
    /// Turns a distance along the road and a signed distance from its middle into a point and a
    /// yaw, then leaves the decision to Put. The result tells AtWall whether to try elsewhere.
    /// Aside must not be 0, since its sign tells where the road lies.
    /// </summary>
    private bool Beside(Section section, string part, float along, float aside, float room, float turn = 0)
    {
        var direction = section.Curve.At(along).Direction;
        var toRoad = -Curve.RightOf(direction) * MathF.Sign(aside);
        // Everything looks at the road but bicycles: they lean along the wall.
        if (part == "bicycle") turn += MathF.PI / 2;
        return Put(part, section.Curve.Beside(along, aside), Rotations.YawOf(toRoad) + turn, room);
    }

    /// <summary>Between facing walls hang lights and flags, and in the souk cloths that give shade.</summary>
    private void Across(Section section)
    {
        var random = new Random(section.Index);
        var souk = section.Road.Name is "souk" or "well" or "mill";
        // In the souk the spans follow each other every 4.5, elsewhere every 9 to 17.
        for (var along = section.From + section.StartTrim + 2; along < section.To - section.EndTrim - 2; along += souk ? 4.5f : 9 + random.NextSingle() * 8)
        {
            var (middle, direction) = section.Curve.At(along);
            var right = Curve.RightOf(direction);
            var isCloth = souk && random.Next(4) > 0;
            // A cloth is fast at both of its ends.
            var hem = direction * (isCloth ? 1.6f : 0);
            // Needs a roof on both sides; a null from either means open sky there, and the spot is
            // skipped.
            if (Wall(middle, right, hem) is not var (toRight, rightRoof) || Wall(middle, -right, hem) is not var (toLeft, leftRoof))
                continue;
            var width = toRight + toLeft;
            var height = MathF.Min(rightRoof, leftRoof) - 0.5f;
            var ground = _plan.HeightAt(middle.X, middle.Y);
            // The lower roof, less 0.5, has to leave 4.4 above the ground. A gap of more than 12
            // would stretch the 7 wide part too far.
            if (height < ground + 4.4f || width > 12)
                continue;
            // High houses do not lift the span: roofs at 9 and 7 over ground at 0 allow 6.5, but
            // it hangs between 5.6 and 6.4.
            height = MathF.Min(height, ground + 5.6f + random.NextSingle() * 0.8f);
            var part = isCloth ? Shades[random.Next(Shades.Length)] : random.Next(2) == 0 ? "string_lights_7" : "string_flags_7";
            // The point on the road need not be midway between the walls. With 4 to the right and
            // 3 to the left the span is 7 wide and its middle moves 0.5 to the right.
            var at = middle + right * ((toRight - toLeft) / 2);
            _props.Add(new Prop(part, new Vector3(at.X, height, at.Y), MathF.Atan2(-right.Y, right.X), width / 7));
        }

        (float Away, float Roof)? Wall(Vector2 from, Vector2 towards, Vector2 hem)
        {
            // Walks outwards in steps of 0.25 until both ends of the hem are over a house, and
            // takes the lower of the two roofs so that neither corner hangs in the air. Beyond 8
            // it gives up.
            for (var away = 2.5f; away < 8; away += 0.25f)
                if (RoofAt(from + towards * away - hem) is { } one && RoofAt(from + towards * away + hem) is { } other)
                    return (away, MathF.Min(one, other));
            return null;
        }

        // A plot can be larger than its house, so the point has to be within the house itself.
        float? RoofAt(Vector2 point) => _plan.Plots.At(point) is { } house && house.Contains(point) ? house.Roof : null;
    }

    /// <summary>Where a yard has room, the neighbours use it.</summary>
    private void Yards()
    {
        const float step = 5;
        var random = new Random(11);
        var (west, north, east, south) = _plan.Layout.Bounds;
        for (var z = north; z < south; z += step)
            for (var x = west; x < east; x += step)
            {
                var at = new Vector2(x, z);
                if (HousePlanner.ZoneAt(_plan.Layout, at) is not { } zone) continue;
                var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
                // The random direction turns the whole scene, and its full rectangle must be free
                // of plots at that angle. The squares around it must be untouched too.
                if (!_plan.Plots.IsFree(at, new(sin, -cos), YardScenes.Width, YardScenes.Depth) || IsTaken(at, 5.5f)) continue;
                // Claims more than was tested, which keeps other scenes and later plants away.
                Take(at, 7);
                var scenes = zone.Style == BuildingStyle.Industrial ? YardScenes.Harbour : YardScenes.Town;
                foreach (var thing in scenes[random.Next(scenes.Length)])
                {
                    var prop = thing.At(new(x, 0, z), MathF.Atan2(-sin, cos));
                    // The scene is laid out flat at height 0; each thing then gets the height of
                    // its own spot.
                    prop = prop with { Position = _plan.OnGround(prop.Position.X, prop.Position.Z) };
                    // Put would refuse everything here, as the scene has just taken these squares
                    // itself. Only Standing is asked, and a thing without room is left out while
                    // the others stay.
                    if (_standing.HasRoomFor(prop)) Stand(prop);
                }
            }
    }

    private void Plants()
    {
        const float step = 7.5f;
        var random = new Random(7);
        var (west, north, east, south) = _plan.Layout.Bounds;
        for (var z = north; z < south; z += step)
            for (var x = west; x < east; x += step)
            {
                // One try for each cell of 7.5, shifted at random within it, so the plants show no
                // grid yet cover the land evenly.
                var at = new Vector2(x + random.NextSingle() * step, z + random.NextSingle() * step);
                var (luck, turn) = (random.NextSingle(), random.NextSingle() * MathF.Tau);
                var ground = _plan.SurfaceAt(at.X, at.Y);
                var height = _plan.Heights.At(at.X, at.Y);
                if (ground == GroundKind.Grass && _plan.AreaAt(at.X, at.Y) == Area.Village)
                    Put(LawnPlants[random.Next(LawnPlants.Length)], at, turn, 1);
                else if (ground == GroundKind.Grass && height > 0.3f)
                    Put(luck < 0.5f ? Palms[random.Next(Palms.Length)] : luck < 0.8f ? "reeds" : "bush_green", at, turn, 1.5f);
                // Grass has been dealt with above and ends here, like paved ground, low shore and
                // spots too near a building.
                if (ground is not (GroundKind.Sand or GroundKind.Gravel) || height < 1.2f || !_plan.Plots.IsFree(at, Vector2.UnitX, 3.4f, 3.4f))
                    continue;
                var area = _plan.AreaAt(at.X, at.Y);
                // Noise read at 0.03 of the scale changes slowly over the land, so plants gather
                // in thickets with bare ground between. In the desert a value of 0.5 gives a
                // chance of 0.1 + 0.22 * 0.5 = 0.21.
                var clump = HeightField.Noise(at * 0.03f);
                if (area == Area.Village && HousePlanner.ZoneAt(_plan.Layout, at) is not null)
                {
                    if (luck < 0.55f)
                        Put(YardPlants[random.Next(YardPlants.Length)], at, turn, 1.5f);
                }
                else if (area == Area.Village)
                {
                    if (luck < 0.12f + 0.3f * clump)
                        Put(ShorePlants[random.Next(ShorePlants.Length)], at, turn, 2);
                }
                else if (area == Area.Industrial && HousePlanner.ZoneAt(_plan.Layout, at) is not null && luck < 0.4f)
                    Put(YardGoods[random.Next(YardGoods.Length)], at, MathF.Round(turn) * MathF.PI / 2 + 0.2f * luck, 2.4f);
                else if (luck < (area == Area.Desert ? 0.1f : 0.05f) + 0.22f * clump && _plan.Heights.Normal(at.X, at.Y).Y > 0.9f)
                    Put(area == Area.Desert ? DryPlants[random.Next(DryPlants.Length)] : HarbourPlants[random.Next(HarbourPlants.Length)], at, turn, 1.5f);
            }
    }

    /// <summary>Whether there was room for it.</summary>
    private bool Put(string part, Vector2 at, float yaw, float room)
    {
        var prop = new Prop(part, _plan.OnGround(at.X, at.Y), yaw);
        // The squares keep the wanted distance, and Standing compares the prop itself with its
        // neighbours; both have to agree before anything is recorded.
        if (IsTaken(at, room) || !_standing.HasRoomFor(prop))
            return false;
        Take(at, room);
        Stand(prop);
        return true;
    }

    /// <summary>
    /// Records the prop in both lists, so that later ones are tested against it. It neither checks
    /// for room nor takes squares; callers that need either do so themselves.
    /// </summary>
    private void Stand(Prop prop)
    {
        _props.Add(prop);
        _standing.Add(prop);
    }

    private bool IsTaken(Vector2 at, float room)
    {
        // Covers each unit square that the area touches. Floor is needed for the many negative
        // coordinates, as a plain cast would round -0.5 to 0 instead of -1.
        for (var x = (int)MathF.Floor(at.X - room); x <= at.X + room; x++)
            for (var y = (int)MathF.Floor(at.Y - room); y <= at.Y + room; y++)
                if (_taken.Contains((x, y)))
                    return true;
        return false;
    }

    private void Take(Vector2 at, float room)
    {
        // Must cover the same squares as IsTaken. A room of 1 at 10.5 takes 9 to 11; a later one
        // of 1 at 12.9 begins at 11 and is refused, at 13.4 it begins at 12 and fits.
        for (var x = (int)MathF.Floor(at.X - room); x <= at.X + room; x++)
            for (var y = (int)MathF.Floor(at.Y - room); y <= at.Y + room; y++)
                _taken.Add((x, y));
    }
}
