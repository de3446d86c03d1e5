namespace Glimmerix.Server;

/// Tables, media and rankings: plain files to the client.
static class Downloads
{
    public static void Map(WebApplication app, Catalogue catalogue, Media media, Uri address)
    {
        app.MapGet("/tables/{name}", (string name) => catalogue.Served.TryGetValue(name, out var table)
            ? Results.Bytes(table.Bytes)
            : Results.NotFound());
        app.MapGet("/media/{**name}", (string name) => media.Files.TryGetValue(name, out var file)
            ? Results.File(file.Path, Media.TypeOf(name), enableRangeProcessing: true)
            : Results.NotFound());
        app.MapGet("/rank/{season:int}/{song:int}/{file}", () => Results.Json(Array.Empty<object>()));
    }
}
