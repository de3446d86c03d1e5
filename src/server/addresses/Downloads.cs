namespace Glimmerix.Server;

/// Tables, media and rankings: plain files to the client.
static class Downloads
{
    public static void Map(WebApplication app, Catalogue catalogue, Media media)
    {
        app.MapGet("/tables/{name}", (string name) => catalogue.Find(name) is { } table
            ? Results.Bytes(table.Bytes.Value)
            : Results.NotFound());
        app.MapGet("/media/{**name}", (string name) => media.Find(name) is { } file
            ? Results.File(file.Path.Value, Media.TypeOf(name), enableRangeProcessing: true)
            : Results.NotFound());
        app.MapGet("/rank/{season:int}/{song:int}/{file}", () => Results.Json(Array.Empty<object>()));
    }
}
