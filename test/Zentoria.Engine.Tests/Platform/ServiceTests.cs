/*
 * Checks the platform services without an App: notifications against a clock moved by hand, seeded
 * and scripted chance, a device id kept in memory files, and the web client against a listener on
 * the loopback address. The web test pairs Listen, which finds a free port, with Answer, which
 * serves a single request. Its later requests meet a server that stays silent and then one that is
 * stopped.
 */
using System.Net;
using System.Text;
using Xunit;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using WebRequest = Zentoria.Engine.Platform.WebRequest;

namespace Zentoria.Engine.Tests.Platform;

public class ServiceTests
{
    [Fact]
    public void NotificationsAppearAtTheirTimeOnceAndCanBeReplaced()
    {
        var clock = new TestClock();
        var now = clock.Now.DateTime;
        var shown = new List<string>();
        var notifications = new Notifications(notification => shown.Add(notification.Title), clock);

        var first = notifications.Schedule(new LocalNotification("first", "", null, now.AddHours(1)), "reviews");
        notifications.Schedule(77, new LocalNotification("old", "", null, now.AddHours(1)), "reviews");
        // The second call with 77 takes the place of the first, so after one hour 77 is still
        // Scheduled, and "old" is not shown at all.
        notifications.Schedule(77, new LocalNotification("new", "", null, now.AddHours(2)), "reviews");
        var cancelled = notifications.Schedule(new LocalNotification("cancelled", "", null, now.AddHours(1)), "reviews");
        notifications.Cancel(cancelled);
        notifications.ShowDue();
        Assert.Empty(shown);

        clock.Now += TimeSpan.FromHours(1);
        notifications.ShowDue();
        // Called twice at the same moment, because a delivered notification must not be shown
        // again.
        notifications.ShowDue();
        Assert.Equal(["first"], shown);
        Assert.Equal([NotificationState.Delivered, NotificationState.Scheduled, NotificationState.Unknown],
            new[] { first, 77, cancelled }.Select(notifications.GetState));
        clock.Now += TimeSpan.FromDays(1);
        notifications.ShowDue();
        Assert.Equal(["first", "new"], shown);
    }

    [Fact]
    public void ChanceRepeatsWithASeedAndReachesBothBounds()
    {
        var (a, b) = (RandomSources.Seeded(3), RandomSources.Seeded(3));
        Assert.Equal((a.NewKey(), a.NewGenerator().Next(), a.Range(2, 5)), (b.NewKey(), b.NewGenerator().Next(), b.Range(2, 5)));
        // A share of 0 has to give the lower bound, 2 + 3 * 0 = 2, and a share of 1 the upper, 2 +
        // 3 * 1 = 5.
        foreach (var share in new[] { 0f, 1f })
            Assert.Equal(2 + 3 * share, new RandomSources { NextShare = () => share }.Range(2, 5));
    }

    [Fact]
    public void TheDeviceKeepsItsId()
    {
        var files = new MemoryFiles();
        var id = new DeviceInfo(files).DeviceId;
        Assert.Equal(32, id.Length);
        // A second DeviceInfo can know the id only through the files that both share.
        Assert.Equal(id, new DeviceInfo(files).DeviceId);
    }

    [Fact]
    public async Task TheWebClientAlwaysAnswers()
    {
        using var server = Listen(out var address);
        using var client = new HttpWebClient();
        var cancel = TestContext.Current.CancellationToken;

        // Not awaited yet: the task ends when the request below has come, so waiting here would
        // hang.
        var asked = Answer(server, 404, "なし");
        var reply = await client.Send(WebRequest.Form(address, [new("b", "1 & 2"), new("a", "日")]), cancel);
        // The fields keep the order given, b before a, and the space, the ampersand and the UTF-8
        // bytes of 日 arrive percent-encoded.
        Assert.Equal("POST application/x-www-form-urlencoded b=1%20%26%202&a=%E6%97%A5", await asked);
        Assert.Equal((404, "なし"), (reply.Status, reply.Text));
        Assert.Contains("404", reply.Error);

        // Nothing takes this request from the listener, so the 50 ms run out. The client reports
        // that as status 0 with an error text and does not throw.
        var late = await client.Send(WebRequest.Get(address) with { Timeout = TimeSpan.FromMilliseconds(50) }, cancel);
        Assert.Equal(0, late.Status);
        Assert.Contains("no answer", late.Error);

        server.Stop();
        var lost = await client.Send(WebRequest.Put(address, [1]), cancel);
        Assert.Equal(0, lost.Status);
        Assert.Contains("cannot be reached", lost.Error);
    }

    static HttpListener Listen(out string address)
    {
        // The first port tried depends on the process id, so test processes running side by side
        // tend to start apart: process 12345 begins at 32345.
        for (var port = 20000 + Environment.ProcessId % 20000; ; port++)
        {
            var server = new HttpListener { Prefixes = { $"http://127.0.0.1:{port}/" } };
            try
            {
                server.Start();
                address = server.Prefixes.Single();
                return server;
            }
            catch (HttpListenerException)
            {
                // Taken by somebody else: the next one.
            }
        }
    }

    static async Task<string> Answer(HttpListener server, int status, string text)
    {
        var context = await server.GetContextAsync();
        using var reader = new StreamReader(context.Request.InputStream);
        var asked = $"{context.Request.HttpMethod} {context.Request.ContentType} {await reader.ReadToEndAsync()}";
        context.Response.StatusCode = status;
        context.Response.OutputStream.Write(Encoding.UTF8.GetBytes(text));
        context.Response.Close();
        return asked;
    }
}
