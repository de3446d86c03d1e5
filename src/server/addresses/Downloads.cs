namespace Glimmerix.Server;

/// <summary>Tables, media and rankings: plain files to the client.</summary>
static class Downloads
{
    public static void Map(WebApplication app, Editions editions, Media media, CallDesk desk, Misbehaviour misbehaviour)
    {
        app.MapGet("/tables/{name}", async (string name) => editions.Current.Find(name) is { } table
            ? Results.Bytes(await table.Bytes.Value)
            : Results.NotFound());
        app.MapGet("/media/{**name}", async (string name) =>
            misbehaviour.RefusesMedia ? Results.StatusCode(StatusCodes.Status503ServiceUnavailable)
            : media.Find(name) is { } file ? Results.File(await file.Path.Value, Media.TypeOf(name), enableRangeProcessing: true)
            : Results.NotFound());
        foreach ((string file, bool isSummary) in new[] { ("latest.json", false), ("latest_first.json", true) })
            app.MapGet(
                $"/rank/{{season:int}}/{{song:int}}/{file}",
                (int season, int song) => Results.Json(desk.Do(0, call => WorldRankings.Show(call, season, song, isSummary))));
    }
}
