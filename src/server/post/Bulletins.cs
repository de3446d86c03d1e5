using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>
/// The tables News and UpdateNotices. Each row is sent in Korean and in another language, and clients choose between the two. For the news
/// the other one is the player's. The notices are fetched before the sign-in, so there it is English.
/// </summary>
static class Bulletins
{
    public static object News(Call call) =>
        Each(call, "News", Foreign(Tongue.Of(Players.Get(call.Database, call.Player))), (row, tongue) => new
        {
            ObjectID = Key(row, tongue),
            targetLanguage = tongue.Code,
            image = Address(call, $"@news/{row.Code()}_{tongue.Column}.png"),
            uri = row.Text("uri") is ['/', ..] page
                ? new Uri(call.Catalogue.Address, page.Replace("{language}", tongue.Column[..2])).ToString()
                : row.Text("uri").Replace("{pass}", $"{Passes.Featured(call)}"),
            orderIndex = row.Code(),
            externalUrl = row.Flag("external") ? 1 : 0,
            // Clients take a missing colour for one that is set.
            textColor = row.Text("colour"),
            bannerLocate = row.Text("place") == "lobby" ? 1 : 0,
            bannerPosition = row.Text("place") == "events" ? 1 : 0,
            startAtuse = Shows(row, "start"),
            endAtuse = Shows(row, "end"),
            newIconUse = Shows(row, "new"),
            popularIconUse = Shows(row, "popular"),
            deadlineIconUse = Shows(row, "deadline"),
            startAt = row.Time("timeStartAt")?.ToUnixTimeMilliseconds(),
            endAt = row.Time("timeEndAt")?.ToUnixTimeMilliseconds(),
        });

    public static object UpdateNotices(Call call) => Each(call, "UpdateNotices", Tongue.English, (row, tongue) => new
    {
        code = Key(row, tongue),
        targetLanguage = tongue.Code,
        index = row.Code(),
        image = Address(call, row.Text("image")),
        title = tongue.Say(call.Catalogue, row.Number("title")),
        description = tongue.Say(call.Catalogue, row.Number("description")),
        timeStartAt = row.Time("timeStartAt")?.ToUnixTimeMilliseconds(),
        timeEndAt = row.Time("timeEndAt")?.ToUnixTimeMilliseconds(),
    });

    static object[] Each(Call call, string table, Tongue foreign, Func<JsonObject, Tongue, object> show) =>
        [.. call.Catalogue.Rows(table).SelectMany(_ => new[] { Tongue.Korean, foreign }, show)];

    static Tongue Foreign(Tongue reader) => reader == Tongue.Korean ? Tongue.English : reader;

    static int Key(JsonObject row, Tongue tongue) => row.Code() * 100 + tongue.Code;

    static bool Shows(JsonObject row, string mark) => row.Text("shows").Split(' ').Contains(mark);

    static string Address(Call call, string file) => call.Catalogue.Served("News", new JsonObject { ["image"] = file }).Text("image");
}
