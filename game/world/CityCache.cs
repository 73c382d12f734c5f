using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Physics;
using Engine.Platform;
using Engine.Rendering;
using Engine.Storage;

namespace Game.World;

/// <summary>
/// Keeps the finished land on disk, so that the player doesn't wait for it twice. It may come with the game, made when that was built,
/// or from an earlier start. A file of another version of the game or of the kit of parts is ignored and written anew.
/// </summary>
static class CityCache
{
    /// <summary>Where the build of the game puts what it made ahead.</summary>
    public static string ShippedFolder { get; } = Path.Combine(AppContext.BaseDirectory, "city");

    private static readonly Surface[] Surfaces =
        [Surface.Asphalt, Surface.Concrete, Surface.Stone, Surface.Sand, Surface.Dirt, Surface.Grass, Surface.Wood];

    public static CityLand? Read(string name) => Load(name, static file =>
    {
        var pieces = new CityPiece[Take<int>(file)[0]];
        for (var i = 0; i < pieces.Length; i++)
        {
            var material = new string(Take<char>(file));
            var range = Take<float>(file);
            pieces[i] = new CityPiece(
                new MeshData(material, Take<Vector3>(file), Take<Vector3>(file), Take<VertexColour>(file), Take<int>(file)), range[0], range[1], range[2] > 0);
        }
        var ground = new (Surface, Vector3[], int[])[Take<int>(file)[0]];
        for (var i = 0; i < ground.Length; i++)
            ground[i] = (Surfaces[Take<int>(file)[0]], Take<Vector3>(file), Take<int>(file));
        return new CityLand([.. pieces], [.. ground]);
    });

    public static void Write(string name, List<CityPiece> pieces, List<(Surface Surface, Vector3[] Vertices, int[] Indices)> ground) => Store(name, file =>
    {
        Put<int>(file, [pieces.Count]);
        foreach (var piece in pieces)
        {
            Put<char>(file, piece.Mesh.Material.ToCharArray());
            Put<float>(file, [piece.From, piece.To, piece.CastsShadow ? 1f : 0f]);
            Put<Vector3>(file, piece.Mesh.Positions);
            Put<Vector3>(file, piece.Mesh.Normals);
            Put<VertexColour>(file, piece.Mesh.Colours);
            Put<int>(file, piece.Mesh.Indices);
        }
        Put<int>(file, [ground.Count]);
        foreach (var (surface, vertices, indices) in ground)
        {
            Put<int>(file, [Array.IndexOf(Surfaces, surface)]);
            Put<Vector3>(file, vertices);
            Put<int>(file, indices);
        }
    });

    /// <summary>What takes long to make comes from an earlier time if it can.</summary>
    public static byte[] Keep(string name, Func<byte[]> make)
    {
        if (Load(name, Take<byte>) is { } kept) return kept;
        var made = make();
        Store(name, file => Put<byte>(file, made));
        return made;
    }

    private static T? Load<T>(string name, Func<Stream, T> read) where T : class
    {
        foreach (var folder in (string[])[ShippedFolder, Preferences.CacheFolder])
        {
            var path = Path.Combine(folder, name + ".city");
            try
            {
                if (!File.Exists(path)) continue;
                using var file = File.OpenRead(path);
                // Only a file of this very game is worth reading to its end.
                if (Take<Guid>(file, 1)[0] == Version()) return read(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException or IndexOutOfRangeException)
            {
                Log.Warn($"{path} could not be read ({e.Message}); it is made anew.");
            }
        }
        return null;
    }

    private static void Store(string name, Action<Stream> write)
    {
        try
        {
            Directory.CreateDirectory(Preferences.CacheFolder);
            var path = Path.Combine(Preferences.CacheFolder, name + ".city");
            var unfinished = path + "." + Environment.ProcessId;
            using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write, FileShare.None, 1 << 20))
            {
                file.Write(Version().ToByteArray());
                write(file);
            }
            File.Move(unfinished, path, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{name} could not be stored ({e.Message}); the next start takes a little longer.");
        }
    }

    /// <summary>Changes with the program and with the models that houses are made of.</summary>
    private static Guid Version()
    {
        var bytes = typeof(CityCache).Assembly.ManifestModule.ModuleVersionId.ToByteArray();
        var catalogue = new FileInfo(AssetFolder.PathOf("models/town/catalogue.json"));
        var stamp = (int)(catalogue.LastWriteTimeUtc.Ticks / TimeSpan.TicksPerSecond) ^ (int)catalogue.Length << 8;
        BitConverter.TryWriteBytes(bytes.AsSpan(12), BitConverter.ToInt32(bytes, 12) ^ stamp);
        return new Guid(bytes);
    }

    /// <summary>An array is its length, then its bytes.</summary>
    private static void Put<T>(Stream file, ReadOnlySpan<T> items) where T : unmanaged
    {
        file.Write(BitConverter.GetBytes(items.Length));
        file.Write(MemoryMarshal.AsBytes(items));
    }

    private static T[] Take<T>(Stream file) where T : unmanaged => Take<T>(file, Take<int>(file, 1)[0]);

    private static T[] Take<T>(Stream file, int count) where T : unmanaged
    {
        // What was cut off or written over must not ask for all the memory there is.
        if (count < 0 || (long)count * Unsafe.SizeOf<T>() > file.Length - file.Position) throw new EndOfStreamException("It is damaged.");
        var items = GC.AllocateUninitializedArray<T>(count);
        file.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }
}
