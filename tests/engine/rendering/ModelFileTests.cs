/*
 * Builds a small binary glTF model in memory and checks what ModelFile.Parse makes of it.
 * Description is the JSON part, and Glb appends 96 bytes of data laid out at the offsets its
 * accessors name, so the two must be changed together. One test reads the sound model; the other
 * feeds in the variants from Damages and expects a ModelFormatException that names the model.
 */
using System.Buffers.Binary;
using System.Text;
using Engine.Rendering;

namespace Tests.Engine.Rendering;

public class ModelFileTests
{
    // A flag on a pole. The flag is listed before its parent, has byte colours and a turning clip.
    private const string Description = """
        {"asset":{"version":"2.0"},
         "nodes":[{"name":"flag","mesh":0,"skin":0,"translation":[0,2,0]},{"name":"pole","children":[0],"translation":[5,0,0],"extras":{"kind":"post"}}],
         "materials":[{"name":"paint.002"}],
         "meshes":[{"name":"cloth","primitives":[{"attributes":{"POSITION":0,"COLOR_0":1},"indices":2,"material":0}]}],
         "skins":[{"joints":[1,0]}],
         "animations":[{"name":"wave","channels":[{"sampler":0,"target":{"node":0,"path":"rotation"}}],"samplers":[{"input":3,"output":4,"interpolation":"LINEAR"}]}],
         "accessors":[
           {"bufferView":0,"componentType":5126,"count":3,"type":"VEC3"},
           {"bufferView":0,"byteOffset":36,"componentType":5121,"normalized":true,"count":3,"type":"VEC4"},
           {"bufferView":0,"byteOffset":48,"componentType":5123,"count":3,"type":"SCALAR"},
           {"bufferView":0,"byteOffset":56,"componentType":5126,"count":2,"type":"SCALAR"},
           {"bufferView":0,"byteOffset":64,"componentType":5126,"count":2,"type":"VEC4"}],
         "bufferViews":[{"buffer":0,"byteOffset":0,"byteLength":96}],
         "buffers":[{"byteLength":96}]}
        """;

    /// <summary>
    /// The third index can be set so that the triangle points past its three vertices.
    /// </summary>
    private static byte[] Glb(string description, int thirdIndex = 2)
    {
        using var data = new MemoryStream();
        var write = new BinaryWriter(data);
        foreach (var value in new float[] { 0, 0, 0, 1, 0, 0, 0, 1, 0 }) write.Write(value);
        for (var i = 0; i < 3; i++) write.Write([255, 0, 51, 255]);
        // The fourth index is only padding: three would end at byte 54, but the key times are read
        // from byte 56.
        foreach (var index in new[] { 0, 1, thirdIndex, 0 }) write.Write((ushort)index);
        // Two key times, 0 and 1.5, are followed by two quaternions, no turn and a half turn about
        // Y.
        foreach (var value in new float[] { 0, 1.5f, 0, 0, 0, 1, 0, 1, 0, 0 }) write.Write(value);

        var json = Encoding.UTF8.GetBytes(description);
        // Rounds the length up to a multiple of four, 13 to 16 for instance. The added zero bytes
        // then become spaces, which JSON allows at its end.
        Array.Resize(ref json, (json.Length + 3) / 4 * 4);
        json.AsSpan().Replace((byte)0, (byte)' ');
        // The 28 bytes are 12 for the file header and 8 for the header of each of the two chunks.
        var all = new byte[28 + json.Length + (int)data.Length];
        uint[] head = [0x46546C67, 2, (uint)all.Length, (uint)json.Length, 0x4E4F534A];
        for (var i = 0; i < head.Length; i++) BinaryPrimitives.WriteUInt32LittleEndian(all.AsSpan(i * 4), head[i]);
        json.CopyTo(all, 20);
        BinaryPrimitives.WriteUInt32LittleEndian(all.AsSpan(20 + json.Length), (uint)data.Length);
        BinaryPrimitives.WriteUInt32LittleEndian(all.AsSpan(24 + json.Length), 0x004E4942);
        data.ToArray().CopyTo(all, 28 + json.Length);
        return all;
    }

    [Fact]
    public void A_model_is_read_with_parents_first()
    {
        var model = ModelFile.Parse("flag", Glb(Description));

        // The pole moves before its child, so references by number must follow: joints 1, 0 become
        // 0, 1, and the clip's node 0 becomes 1.
        Assert.Equal(["pole", "flag"], model.Nodes.Select(node => node.Name));
        // The flag's own (0, 2, 0) is added to the pole's (5, 0, 0).
        Assert.Equal(new Vector3(5, 2, 0), model.RestPoses()[model.FindNode("flag")].Translation);
        Assert.Equal("post", model.Nodes[0].Extras!.Value.GetProperty("kind").GetString());
        Assert.Equal([0, 1], model.Skins[0].Joints);

        var cloth = Assert.Single(model.Meshes[0].Parts);
        Assert.Equal("paint", cloth.Material);
        // Byte colours are divided by 255, so 51 becomes 0.2.
        Assert.Equal(new Vector4(1, 0, 0.2f, 1), (Vector4)cloth.Colours[1]);
        // The model has no normals; this one follows from the triangle's edges, X cross Y.
        Assert.Equal(Vector3.UnitZ, cloth.Normals[0]);

        var wave = model.FindClip("wave")!;
        Assert.Equal(1.5f, wave.Duration);
        Assert.Equal((1, new Vector4(0, 1, 0, 0)), (wave.Tracks[0].Node, wave.Tracks[0].Values[1]));
    }

    /// <summary>
    /// Each damage but the first two starts from the sound model. The replaced texts must stay in
    /// Description letter for letter, or Replace changes nothing and the model is read without
    /// complaint.
    /// </summary>
    public static TheoryData<string, byte[]> Damages => new()
    {
        { "empty", [] },
        { "another kind of file", Encoding.ASCII.GetBytes("this is a text and no model") },
        { "cut short", Glb(Description)[..^40] },
        { "triangle outside the mesh", Glb(Description, thirdIndex: 9) },
        { "list outside the data", Glb(Description.Replace("\"count\":3", "\"count\":3000")) },
        { "unknown node", Glb(Description.Replace("\"joints\":[1,0]", "\"joints\":[1,7]")) },
        { "ring of nodes", Glb(Description.Replace("\"mesh\":0,", "\"mesh\":0,\"children\":[1],")) },
    };

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_model_is_refused_in_plain_words(string damage, byte[] bytes)
    {
        var refusal = Assert.Throws<ModelFormatException>(() => ModelFile.Parse("flag", bytes));
        Assert.True(refusal.Message.StartsWith("The model flag"), damage);
    }
}
