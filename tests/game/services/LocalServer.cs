/*
 * Lets tests ask a real HTTP server without leaving this machine. The constructor finds a free
 * port and starts Serve in the background, which takes one request after the other, notes its path
 * and sends what the given function answers. Closing the listener ends that loop.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tests.Game.Services;

/// <summary>A web server on this machine that answers as told and remembers what it was asked.</summary>
public sealed class LocalServer : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly Func<string, (int Status, byte[] Body)> _answer;

    public LocalServer(Func<string, (int Status, byte[] Body)> answer)
    {
        _answer = answer;
        // Port 0 lets the system choose a free port. HttpListener wants a definite one in its
        // prefix, so the probe learns the number and is closed before the listener takes it.
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        }
        _listener.Prefixes.Add(Address);
        _listener.Start();
        _ = Task.Run(Serve);
    }

    public LocalServer(int status, string body) : this(_ => (status, Encoding.UTF8.GetBytes(body))) { }

    public string Address { get; }
    /// <summary>
    /// Filled from the background task. A path is added before its answer is sent, so whoever has
    /// the answer finds the question here.
    /// </summary>
    public List<string> Asked { get; } = [];

    /// <summary>
    /// Close makes the waiting GetContextAsync throw; Serve catches that, sees that the listener no
    /// longer listens and ends.
    /// </summary>
    public void Dispose() => _listener.Close();

    private async Task Serve()
    {
        while (_listener.IsListening)
        {
            try
            {
                var context = await _listener.GetContextAsync();
                var path = context.Request.Url!.PathAndQuery;
                lock (Asked) Asked.Add(path);
                // Runs on the background task, so an answer may change between requests, but a
                // slow one holds up the next.
                var (status, body) = _answer(path);
                context.Response.StatusCode = status;
                // The body of a redirect is where it leads.
                if (status == 302) context.Response.RedirectLocation = Encoding.UTF8.GetString(body);
                await context.Response.OutputStream.WriteAsync(body);
                context.Response.Close();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException or InvalidOperationException)
            {
                // The asker has gone, or the test is over.
            }
        }
    }
}
