using System.Net;

namespace Engine.Platform;

/// <summary>
/// Small documents and pictures from outside. What comes is not to be trusted: only encrypted addresses (or this
/// machine itself), a time limit, a size limit; whatever goes wrong is one line in the log and gives nothing.
/// </summary>
public static class Web
{
    private const int MostBytes = 4 * 1024 * 1024;
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);
    private static readonly HttpClient Client = new(new SocketsHttpHandler { MaxAutomaticRedirections = 3 })
    {
        Timeout = Patience,
        MaxResponseContentBufferSize = MostBytes,
    };

    /// <param name="quiet">For callers that ask again and again, and take silence for an answer.</param>
    public static async Task<string?> GetText(string address, bool quiet = false)
    {
        var bytes = await GetBytes(address, quiet).ConfigureAwait(false);
        return bytes is null ? null : System.Text.Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
    }

    /// <summary>The bytes of a PNG or JPEG picture, or none.</summary>
    public static async Task<byte[]?> GetImage(string address)
    {
        var bytes = await GetBytes(address).ConfigureAwait(false);
        if (bytes is [0x89, 0x50, 0x4E, 0x47, ..] or [0xFF, 0xD8, 0xFF, ..]) return bytes;
        if (bytes is not null) Log.Warn($"{Shown(address)} is no picture.");
        return null;
    }

    public static async Task<byte[]?> GetBytes(string address, bool quiet = false)
    {
        if (!IsAllowed(address))
        {
            Log.Warn($"{Shown(address)} is not an encrypted address and was not asked.");
            return null;
        }
        try
        {
            using var response = await Client.GetAsync(address).ConfigureAwait(false);
            // A redirect may have led somewhere that would not have been asked directly.
            if (response.StatusCode == HttpStatusCode.OK && IsAllowed(response.RequestMessage!.RequestUri!.ToString()))
                return await response.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
            if (!quiet) Log.Warn($"{Shown(address)} answered {(int)response.StatusCode}.");
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException or UriFormatException)
        {
            if (!quiet) Log.Warn($"{Shown(address)} gave nothing: {e.Message}");
        }
        return null;
    }

    private static bool IsAllowed(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) &&
        (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    /// <summary>Only the host: what follows may carry an id.</summary>
    private static string Shown(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) ? uri.GetLeftPart(UriPartial.Authority) : "A malformed address";
}
