using System.Collections.Concurrent;
using Engine.Rendering;

namespace Game.World;

/// <summary>Turns the design of a house into triangles: all of them for near, a handful for far away.</summary>
sealed class HouseBuilder(PartCatalogue catalogue, HouseDesigner designer)
{
    /// <summary>What catches the eye on a part from afar: a patch of one colour on its wall.</summary>
    private readonly record struct Patch(Vector3 Min, Vector3 Max, Vector3 Colour);

    private static readonly Vector3 Foot = Colours.Linear("plaster_shade") * 0.8f, RoofTone = Colours.Linear("plaster_light");

    private readonly ConcurrentDictionary<Part, Patch?> _patches = [];

    public void BuildNear(House house, PartSoup soup)
    {
        var paint = HouseDesigner.PaintOf(house);
        foreach (var (part, pose) in designer.Design(house))
            soup.Add(part, pose, paint);
        var roof = house.Storeys * House.Storey;
        var shell = new Soup("solid");
        // A little behind the walls, whose lower ends reach down before it: in one plane they would flicker.
        Box(shell, house, Matrix4x4.CreateScale(1 - 0.04f / house.Width, 1, 1 - 0.04f / house.Length), 0, -1.8f, new Vector4(Foot, 1));
        Lid(shell, house, Matrix4x4.Identity, roof + 0.02f);
        soup.Add(shell.ToMesh()!, house.Pose, Vector3.One);
    }

    /// <summary>Shop fronts, carved bays and what stands on a roof: all that a person bumps into.</summary>
    public IEnumerable<(Part Part, Prop Prop)> FrontsOf(House house) => house.Style == BuildingStyle.Rampart ? []
        : from placed in designer.Design(house) where placed.Part is { Category: "shop" } or { Floor: "ground" or "roof", Colliders.Length: > 0 }
          select (placed.Part, new Prop(placed.Part.Name, placed.Pose.Translation, MathF.Atan2(placed.Pose.M31, placed.Pose.M33)));

    public void BuildFar(House house, Soup soup)
    {
        var paint = HouseDesigner.PaintOf(house);
        var top = house.Storeys * House.Storey + 0.65f;
        Box(soup, house, house.Pose, top, -1.8f, new Vector4(paint * 0.93f, 1));
        Lid(soup, house, house.Pose, top - 0.5f);
        foreach (var (part, pose) in designer.Design(house))
            if (_patches.GetOrAdd(part, PatchOf) is { } patch)
            {
                if (part.Floor == "roof" && part.Category != "roofedge")
                {
                    Block(soup, patch, pose);
                    continue;
                }
                var z = MathF.Min(patch.Min.Z, 0) * 0.6f - 0.06f;
                soup.Quad(Vector3.Transform(new(patch.Min.X, patch.Max.Y, z), pose), Vector3.Transform(new(patch.Min.X, patch.Min.Y, z), pose),
                    Vector3.Transform(new(patch.Max.X, patch.Min.Y, z), pose), Vector3.Transform(new(patch.Max.X, patch.Max.Y, z), pose),
                    Vector3.TransformNormal(-Vector3.UnitZ, pose), new Vector4(patch.Colour, 1));
            }
    }

    /// <summary>A rooftop thing as a plain block.</summary>
    private static void Block(Soup soup, Patch patch, in Matrix4x4 pose)
    {
        var (a, b) = (patch.Min, patch.Max);
        var colour = new Vector4(patch.Colour, 1);
        Face(new(a.X, b.Y, a.Z), new(a.X, a.Y, a.Z), new(b.X, a.Y, a.Z), new(b.X, b.Y, a.Z), -Vector3.UnitZ, pose);
        Face(new(a.X, b.Y, b.Z), new(a.X, a.Y, b.Z), new(b.X, a.Y, b.Z), new(b.X, b.Y, b.Z), Vector3.UnitZ, pose);
        Face(new(a.X, b.Y, a.Z), new(a.X, a.Y, a.Z), new(a.X, a.Y, b.Z), new(a.X, b.Y, b.Z), -Vector3.UnitX, pose);
        Face(new(b.X, b.Y, a.Z), new(b.X, a.Y, a.Z), new(b.X, a.Y, b.Z), new(b.X, b.Y, b.Z), Vector3.UnitX, pose);

        void Face(Vector3 p, Vector3 q, Vector3 r, Vector3 s, Vector3 normal, in Matrix4x4 pose) => soup.Quad(
            Vector3.Transform(p, pose), Vector3.Transform(q, pose), Vector3.Transform(r, pose), Vector3.Transform(s, pose), Vector3.TransformNormal(normal, pose), colour);
    }

    /// <summary>The house's four walls, from one height to another above its floor.</summary>
    private static void Box(Soup soup, House house, in Matrix4x4 place, float top, float bottom, Vector4 colour)
    {
        for (var side = 0; side < 4; side++)
        {
            float reach = (side % 2 == 0 ? house.Length : house.Width) / 2, half = (side % 2 == 0 ? house.Width : house.Length) / 2;
            var pose = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * place;
            soup.Quad(Vector3.Transform(new(-half, top, -reach), pose), Vector3.Transform(new(-half, bottom, -reach), pose),
                Vector3.Transform(new(half, bottom, -reach), pose), Vector3.Transform(new(half, top, -reach), pose), Vector3.TransformNormal(-Vector3.UnitZ, pose), colour);
        }
    }

    private static void Lid(Soup soup, House house, in Matrix4x4 place, float height)
    {
        float x = house.Width / 2, z = house.Length / 2;
        soup.Quad(Vector3.Transform(new(-x, height, -z), place), Vector3.Transform(new(-x, height, z), place), Vector3.Transform(new(x, height, z), place),
            Vector3.Transform(new(x, height, -z), place), Vector3.UnitY, new Vector4(RoofTone * (0.72f + house.Seed % 16 * 0.012f), 1));
    }

    /// <summary>Measures everything on a part that is not plaster and can be seen from the front.</summary>
    private Patch? PatchOf(Part part)
    {
        if (part.Category is "wall" or "roofedge" or "corner")
            return null;
        Vector3 min = new(float.MaxValue), max = new(float.MinValue), colour = Vector3.Zero;
        var total = 0f;
        foreach (var mesh in catalogue.Meshes(part))
            for (var i = 0; i < mesh.Indices.Length && mesh.Material != "paint"; i += 3)
            {
                var (a, b, c) = (mesh.Positions[mesh.Indices[i]], mesh.Positions[mesh.Indices[i + 1]], mesh.Positions[mesh.Indices[i + 2]]);
                var across = Vector3.Cross(b - a, c - a);
                var area = part.Floor == "roof" ? across.Length() : -across.Z;
                if (area <= 0)
                    continue;
                min = Vector3.Min(min, Vector3.Min(a, Vector3.Min(b, c)));
                max = Vector3.Max(max, Vector3.Max(a, Vector3.Max(b, c)));
                Vector4 tone = mesh.Colours[mesh.Indices[i]];
                if (part.Floor != "roof")
                    area *= 1 - 0.9f * MathF.Min(tone.Y, 1); // pale frames are lost on the wall, dark panes are not
                colour += new Vector3(tone.X, tone.Y, tone.Z) * area;
                total += area;
            }
        if (total < 0.4f)
            return null;
        if (part.Floor != "roof")
        {
            // A window that is half frame and wall is seen as a smaller one, not as a grey field as wide as its lattice.
            var free = 1 - MathF.Sqrt(MathF.Min(total / (2 * (max.X - min.X) * (max.Y - min.Y)), 1));
            var margin = new Vector3((max.X - min.X) / 2, (max.Y - min.Y) / 2, 0) * free;
            (min, max) = (min + margin, max - margin);
        }
        return new Patch(min, max, colour / total);
    }
}
