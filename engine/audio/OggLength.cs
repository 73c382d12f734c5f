/*
 * Finds the playing time in seconds by taking the sample position in the last page's header, less
 * the frames cut, and dividing it by the sample rate near the file's start.
 */
using System.Buffers.Binary;

namespace Engine.Audio;

/// <summary>Reads how long an Ogg Vorbis file plays from its first and last pages, without decoding it.</summary>
internal static class OggLength
{
    private const int RateOffset = 40;
    private const int GranuleOffset = 6;
    private const int LargestPage = 65_536;

    public static float Read(string path, int framesCut)
    {
        using var file = File.OpenRead(path);
        Span<byte> head = stackalloc byte[RateOffset + 4];
        file.ReadExactly(head);
        var rate = BinaryPrimitives.ReadInt32LittleEndian(head[RateOffset..]);

        // The end of the file is enough, since an Ogg page is never longer than this; a shorter
        // file is read whole.
        var tail = new byte[Math.Min(file.Length, LargestPage)];
        file.Seek(-tail.Length, SeekOrigin.End);
        file.ReadExactly(tail);
        var page = tail.AsSpan().LastIndexOf("OggS"u8);
        return page < 0 || rate <= 0
            ? 0
            : (BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(page + GranuleOffset)) - framesCut) / (float)rate;
    }
}
