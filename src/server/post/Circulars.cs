/*
 * Posts the due rows of the table to the calling player and notes each in circularsSent, so that
 * later calls pass over it. Send picks the rows and works out their lifetimes, and Write turns a
 * row into a letter in the player's language.
 */
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>The letters of the table Circulars: everybody gets each once, at their first sign-in from its day on.</summary>
static class Circulars
{
    const string Table = "Circulars";

    public static void Send(Call call)
    {
        Player player = Players.Get(call.Database, call.Player);
        // Days since the account was made, so 0 on its first day. Two days later rows with day 0,
        // 1 and 2 are due, and those missed in between are caught up.
        int days = call.Today.DayNumber - Call.DayOf(DateTimeOffset.FromUnixTimeMilliseconds(player.CreatedAt)).DayNumber;
        var sent = call.Database.Query<int>("SELECT code FROM circularsSent WHERE player = @Player", new { call.Player }).ToHashSet();
        foreach (JsonObject row in call.Catalogue.Rows(Table).Where(row => row.Number("day") <= days && !sent.Contains(row.Code())))
        {
            call.Database.Execute("INSERT INTO circularsSent VALUES (@Player, @code)", new { call.Player, code = row.Code() });
            // An empty "lasts" leaves the lifetime null; otherwise it counts from this call, not
            // from the row's day.
            TimeSpan? lifetime = row.Text("lasts") is { Length: > 0 } lasts ? Stretch.Parse(lasts).After(call.Now) - call.Now : null;
            call.Post(Write(call, row, Tongue.Of(player)) with { Lifetime = lifetime });
        }
    }

    static Letter Write(Call call, JsonObject row, Tongue language)
    {
        Reward? attachment = row.Rewards("goods").FirstOrDefault();
        if (row.Has("rival"))
        {
            IReadOnlyList<Rival> rivals = Rivals.All(call);
            // The remainder maps a number beyond the list back into it: with 10 rivals, 23 picks
            // the one at index 3.
            string sender = Players.Get(call.Database, rivals[row.Number("rival") % rivals.Count].Player).Nickname!;
            return Letter.Gift(sender, language.Say(call.Catalogue, row.Number("body")), attachment!);
        }

        var letter = Letter.Of(row.Number("subject"), row.Number("body"), Enum.Parse<LetterKind>(row.Text("kind")), attachment);
        if (!row.Has("image"))
            return letter;

        // With a picture, the body is a JSON object as a string, and the written text moves into
        // its "text".
        var body = new JsonObject
        {
            ["image"] = call.Catalogue.Served(Table, row).Text("image"), ["href"] = row.Text("href"), ["text"] = letter.Body,
        };
        return letter with { Body = body.ToJsonString() };
    }
}
