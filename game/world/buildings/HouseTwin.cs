/*
 * Adds a house to a soup as a few flat quads: four walls, windows just before them and one roof.
 * Build turns each side as HouseDesigner does, so the twin stands in the same place and size, but
 * it asks neither catalogue nor plots and draws no random numbers.
 */
using System.Numerics;
using Engine.Rendering;

namespace Game.World;

/// <summary>A house as seen from far away: walls, dark windows, a roof.</summary>
static class HouseTwin
{
    static readonly Vector4 Window = new(Colours.Linear("wood_dark") * 1.1f, 1), Shutter = new(Colours.Linear("teal_dark"), 1);

    public static void Build(House house, Vector3 paint, Soup soup)
    {
        var pose = house.Pose;
        // The walls rise 0.6 above the last storey and the roof lies 0.5 below their top, which
        // leaves a low parapet.
        float x = house.Width / 2, z = house.Length / 2, top = house.Storeys * House.Storey + 0.6f;
        var wall = new Vector4(paint * 0.96f, 1);
        for (var side = 0; side < 4; side++)
        {
            float reach = side % 2 == 0 ? z : x, half = side % 2 == 0 ? x : z;
            var toWorld = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * pose;
            var outward = Vector3.TransformNormal(-Vector3.UnitZ, toWorld);
            // Starts 1.5 below the floor, so that no gap shows where the land falls away.
            Face(-half, -1.5f, half, top, 0, wall);
            var modules = side % 2 == 0 ? house.Front : house.Depth;
            for (var storey = 0; storey < house.Storeys; storey++)
                for (var module = 0; module < modules; module++)
                    if (side == 0 || (module + storey + house.Seed) % 3 == 0)
                    {
                        float middle = (module + 0.5f) * House.Module - half, sill = storey * House.Storey + 1;
                        // Set 0.07 before the wall, since two faces in one plane would flicker.
                        Face(middle - 0.5f, sill, middle + 0.5f, sill + 1.3f, 0.07f, (house.Seed & 1) == 0 ? Window : Shutter);
                    }

            void Face(float left, float bottom, float right, float up, float before, Vector4 colour) => soup.Quad(
                Vector3.Transform(new(left, up, -reach - before), toWorld), Vector3.Transform(new(left, bottom, -reach - before), toWorld),
                Vector3.Transform(new(right, bottom, -reach - before), toWorld), Vector3.Transform(new(right, up, -reach - before), toWorld), outward, colour);
        }
        soup.Quad(Vector3.Transform(new(-x, top - 0.5f, -z), pose), Vector3.Transform(new(-x, top - 0.5f, z), pose),
            Vector3.Transform(new(x, top - 0.5f, z), pose), Vector3.Transform(new(x, top - 0.5f, -z), pose), Vector3.UnitY, wall * 0.9f);
    }
}
