namespace Glimmerix.Server;

/// <summary>Tables, media and rankings: plain files to the client.</summary>
static class Downloads
{
    public static void Map(WebApplication app, Editions editions, Media media, CallDesk desk, Misbehaviour misbehaviour)
    {
        app.MapGet("/tables/{name}", (string name) => editions.Current.Find(name)?.Bytes.Value switch
        {
            null => Results.NotFound(),
            { IsCompletedSuccessfully: true } ready => Results.Bytes(ready.Result),
            var sizes => Results.Stream(answer => SendWhenKnown(sizes, answer)),
        });
        app.MapGet("/media/{**name}", async (string name, CancellationToken aborted) =>
        {
            if (misbehaviour.MediaSilence > TimeSpan.Zero)
                await misbehaviour.HoldBack(misbehaviour.MediaSilence, aborted);
            return misbehaviour.RefusesMedia ? Results.StatusCode(StatusCodes.Status503ServiceUnavailable)
                : media.Find(name) is { } file ? Results.File(await file.Path.Value, Media.TypeOf(name), enableRangeProcessing: true)
                : Results.NotFound();
        });
        foreach ((string file, bool isSummary) in new[] { ("latest.json", false), ("latest_first.json", true) })
            app.MapGet(
                $"/rank/{{season:int}}/{{song:int}}/{file}",
                (int season, int song) => misbehaviour.RefusesMedia ? Results.StatusCode(StatusCodes.Status503ServiceUnavailable)
                    : Results.Json(desk.Do(0, call => WorldRankings.Show(call, season, song, isSummary))));
    }

    /// <summary>
    /// On a first start the file sizes aren't known until the last picture is drawn. Until then, blank lines in the answer show the game
    /// that the server is still working.
    /// </summary>
    static async Task SendWhenKnown(Task<byte[]> sizes, Stream answer)
    {
        while (await Task.WhenAny(sizes, Task.Delay(TimeSpan.FromSeconds(5))) != sizes)
        {
            await answer.WriteAsync("\n"u8.ToArray());
            await answer.FlushAsync();
        }
        await answer.WriteAsync(await sizes);
    }
}
