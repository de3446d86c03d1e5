namespace Glimmerix.Server;

/// One of the two languages in which the server writes what clients can't translate, with the number that travels.
sealed record Tongue(int Code, string Column)
{
    public static readonly Tongue Korean = new(0, "koKR"), English = new(1, "enUS");
    public static readonly Tongue[] Both = [Korean, English];

    public static Tongue Of(Player player) => player.Language == Korean.Code ? Korean : English;

    public string Say(Catalogue catalogue, int text) =>
        catalogue.Row("LocaleData", text)?.Text(Column) ?? throw new ContentException($"There is no text {text}.");
}
