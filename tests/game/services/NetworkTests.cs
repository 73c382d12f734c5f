/*
 * Checks that only a page with the agreed marker counts as being online, using a local server
 * whose page changes during the test.
 */
using System.Text;
using Game.Services;

namespace Tests.Game.Services;

public class NetworkTests : GameTest
{
    [Fact]
    public void A_page_without_the_marker_counts_as_offline_and_each_change_is_told_once()
    {
        var page = "<html>log in to the hotel";
        // The function reads the variable anew for each request, so the new page below changes the
        // answers.
        using var server = new LocalServer(_ => (200, Encoding.UTF8.GetBytes(page)));
        var settings = NetworkSettings.Instance;
        (settings.ProbePage, settings.Marker) = (server.Address, "hello world");
        var told = new List<bool>();
        NetworkManager.OnNetworkStateChange += told.Add;
        try
        {
            // Connected is assumed until a probe has said otherwise.
            Assert.True(NetworkManager.IsInternetConnected);
            Await(() => !NetworkManager.IsInternetConnected);
            page = "<html>hello world";
            Await(() => NetworkManager.IsInternetConnected);
            Assert.Equal([false, true], told);
        }
        finally
        {
            NetworkManager.OnNetworkStateChange -= told.Add;
            // The settings are shared, and this server's address must not outlive it.
            settings.ProbePage = "";
        }
    }

    /// <summary>
    /// Frames drive the game while the sleep gives the server real time to answer: up to 1000
    /// rounds of 10 ms.
    /// </summary>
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
