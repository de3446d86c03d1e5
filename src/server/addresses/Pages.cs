namespace Glimmerix.Server;

/// <summary>Terms and privacy.</summary>
static class Pages
{
    public static void Map(WebApplication app, string folder) => app.MapGet("/pages/{language}/{game}/{page}", (string language, string page) =>
    {
        string? name = page switch
        {
            "tos" or "terms" => "terms",
            "privacy" or "privacy-policy" => "privacy",
            _ => null,
        };
        return name == null ? Results.NotFound() : Results.File(Path.Combine(folder, $"{name}.{(language == "ko" ? "ko" : "en")}.html"), "text/html");
    });
}
