/*
 * Walks the server's web pages as a browser would, from a list of entry pages along their links
 * until no new one turns up. The queue holds the pages still to fetch, and the set those already
 * found, which is what ends the walk. Forms are sent as well, and links in the answers join the
 * queue.
 */
using System.Net;
using System.Text.RegularExpressions;
using Glimmerix.Server;

namespace Glimmerix.Tests;

public class PageTests
{
    static readonly HttpClient http = new();

    /// <summary>Follows all links and sends all forms, as players can in their own browser.</summary>
    [Theory]
    [InlineData("en", true)]
    [InlineData("ko", false)]
    public async Task OutsideTheGameEveryLinkAndFormLeadsSomewhere(string language, bool isSignedIn)
    {
        await using RunningServer server = await RunningServer.Start();
        PlayerClient player = await PlayerClient.Join(server, "Pico");
        // Splits at the first = only, so that any further one stays part of the login data.
        string loginData = new PageBridge(RunningServer.BodyKey).Link($"{player.Player}", player.Token).Split('=', 2)[1];
        string reader = $"?lang={language}&req={(isSignedIn ? loginData : "data")}";
        string[] pages =
        [
            "site/festival", "site/map", "site/coupons", "site/chances", "site/maintenance", "adverts/walls/shop_offerwall_local",
            "mailbox", "pages/forgot", "pages/reset", "pages/v1/page/games", $"pages/{language}/register", $"pages/{language}/kvt/terms",
            $"pages/{language}/kvt/privacy",
        ];
        var ways = new Queue<Uri>(pages.Select(page => new Uri(server.Address, page + reader)));
        var seen = new HashSet<Uri>(ways);
        while (ways.TryDequeue(out Uri? page))
        {
            // Throws unless the answer is a success, so a dead link fails the test here.
            string shown = await http.GetStringAsync(page);
            if (shown.Contains("<form"))
            {
                // A name can occur twice in a page, and ToDictionary would throw on the repeat.
                // Each field is sent with its own name as its value, to the page's address
                // whatever action the form gives.
                string[] fields = [.. Regex.Matches(shown, "name=\"(\\w+)\"").Select(static field => field.Groups[1].Value).Distinct()];
                using HttpResponseMessage answer =
                    await http.PostAsync(page, new FormUrlEncodedContent(fields.ToDictionary(static field => field)));
                shown += await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
            }

            // Relative links are resolved against the page. Schemes other than http are passed
            // over, and Uri equality ignores the fragment, so a link to another place in a known
            // page adds nothing.
            foreach (Match link in Regex.Matches(shown, "href=\"([^\"]+)\""))
                if (new Uri(page, WebUtility.HtmlDecode(link.Groups[1].Value)) is { Scheme: "http" } next && seen.Add(next))
                    ways.Enqueue(next);
        }

        // The coupon form is shown only to a reader with login data.
        Assert.Equal(isSignedIn, (await http.GetStringAsync(new Uri(server.Address, "site/coupons" + reader))).Contains("<form"));

        // The poster that leads to the festival promises one.
        Assert.Matches("quiz|퀴즈", await http.GetStringAsync(new Uri(server.Address, "site/festival" + reader)));
    }
}
