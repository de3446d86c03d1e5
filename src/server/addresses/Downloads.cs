namespace Glimmerix.Server;

/// Tables, media and rankings: plain files to the client.
static class Downloads
{
    public static void Map(WebApplication app, Editions editions, Media media)
    {
        app.MapGet("/tables/{name}", async (string name) => editions.Current.Find(name) is { } table
            ? Results.Bytes(await table.Bytes.Value)
            : Results.NotFound());
        app.MapGet("/media/{**name}", async (string name) => media.Find(name) is { } file
            ? Results.File(await file.Path.Value, Media.TypeOf(name), enableRangeProcessing: true)
            : Results.NotFound());
        app.MapGet("/rank/{season:int}/{song:int}/{file}", () => Results.Json(Array.Empty<object>()));
    }
}
