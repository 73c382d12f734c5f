using System.Net;
using System.Net.Sockets;
using System.Text;
using Game.Services;

namespace Tests.Game.Services;

public class NetworkTests : GameTest
{
    [Fact]
    public void A_page_without_the_marker_counts_as_offline_and_each_change_is_told_once()
    {
        var page = "<html>log in to the hotel";
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        _ = Task.Run(async () =>
        {
            while (true)
            {
                using var client = await server.AcceptTcpClientAsync();
                var stream = client.GetStream();
                _ = await stream.ReadAsync(new byte[4096]);
                await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {page.Length}\r\n\r\n{page}"));
            }
        });
        var settings = NetworkSettings.Instance!;
        (settings.ProbePage, settings.Marker) = ($"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/", "hello world");
        var told = new List<bool>();
        NetworkManager.OnNetworkStateChange += told.Add;
        try
        {
            Assert.True(NetworkManager.IsInternetConnected);
            Await(() => !NetworkManager.IsInternetConnected);
            page = "<html>hello world";
            Await(() => NetworkManager.IsInternetConnected);
            Assert.Equal([false, true], told);
        }
        finally
        {
            NetworkManager.OnNetworkStateChange -= told.Add;
            settings.ProbePage = "";
        }
    }

    private static void Await(Func<bool> condition)
    {
        for (var i = 0; i < 1000 && !condition(); i++)
        {
            Frames(1);
            Thread.Sleep(10);
        }
        Assert.True(condition());
    }
}
