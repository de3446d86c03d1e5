namespace Glimmerix.Server;

/// <summary>Terms and privacy.</summary>
static class Pages
{
    const string Address = "/pages/{language}/{game}/{page}";

    public static void Map(WebApplication app, string folder) => app.MapGet(Address, (string language, string page) =>
    {
        string? name = page switch
        {
            "tos" or "terms" => "terms",
            "privacy" or "privacy-policy" => "privacy",
            _ => null,
        };
        string written = language == "ko" ? "ko" : "en";
        return name == null ? Results.NotFound() : Results.File(Path.Combine(folder, $"{name}.{written}.html"), "text/html");
    });
}
