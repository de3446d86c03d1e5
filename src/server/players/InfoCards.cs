/*
 * Stores what a player displays to others, one row of infoCards per player, and builds the
 * response that shows it. Change checks a new value against what the player holds or what the
 * catalogue allows, then writes that single column. Show reads the row back through Of and looks
 * up the chosen card and theme among the player's present cards, so the answer follows the
 * collection and not only the stored choice.
 */
using Dapper;

namespace Glimmerix.Server;

/// <summary>The entries of an info card. The numbers are those of the protocol.</summary>
enum InfoEntry { TopColour, BottomColour, LeaderCard, LeaderTheme, LeaderBackground, Status }

/// <summary>What a player shows of themselves to others.</summary>
static class InfoCards
{
    /// <summary>
    /// Clears the card, theme or background by storing NULL. The colours and the status are cleared
    /// by an empty text instead.
    /// </summary>
    const int None = -1;
    /// <summary>
    /// In UTF-16 units, so an emoji takes at least two of the 40.
    /// </summary>
    const int LongestStatus = 40;

    /// <summary>
    /// Dapper fills the properties by column name. It skips NULL columns, so a text that was never
    /// set stays "" instead of becoming null.
    /// </summary>
    sealed record InfoCard
    {
        public string TopColour { get; init; } = "";
        public string BottomColour { get; init; } = "";
        public long? Card { get; init; }
        public int? Theme { get; init; }
        public int? Background { get; init; }
        public string Status { get; init; } = "";
    }

    /// <summary>The id of the card that the player has chosen to show.</summary>
    public static long? LeaderCard(Call call) => Of(call).Card;

    /// <summary>
    /// A chosen card that the player no longer holds gives a null repCardInfo. Without a chosen
    /// theme the comparison with null matches nothing, so the theme list is empty.
    /// </summary>
    public static object Show(Call call)
    {
        _ = Players.Get(call.Database, call.Player);
        InfoCard info = Of(call);
        OwnedCard[] cards = Cards.Of(call.Database, call.Player).ToArray();
        IReadOnlyDictionary<int, MasterCard> masters = MasterCard.All(call.Catalogue);
        return new
        {
            uiColorTop = info.TopColour,
            uiColorBottom = info.BottomColour,
            repCardInfo = cards.Where(card => card.Id == info.Card).Select(Show).FirstOrDefault(),
            repThemeCode = info.Theme,
            repThemeCardList = cards.Where(card => masters.TryGetValue(card.Card, out MasterCard? master) && master.Theme == info.Theme)
                .Select(Show),
            repLobbyBgCode = info.Background,
            stateMsg = info.Status,
        };
    }

    /// <summary>Sets an entry to the number or the text. -1 or an empty text clears it.</summary>
    public static object? Change(Call call, InfoEntry entry, long number, string text = "")
    {
        (string Column, object? Value) change = entry switch
        {
            InfoEntry.TopColour => ("topColour", Colour(text)),
            InfoEntry.BottomColour => ("bottomColour", Colour(text)),
            InfoEntry.LeaderCard => ("card", Owned(number, Cards.Of(call.Database, call.Player).Select(static card => card.Id))),
            InfoEntry.LeaderTheme => ("theme", Owned(number, call.Catalogue.Rows("ThemeData").Select(static theme => (long)theme.Code()))),
            InfoEntry.LeaderBackground => ("background", Owned(number, Backgrounds.Of(call).Select(static code => (long)code))),
            InfoEntry.Status => ("status", IsFit(call.Catalogue, text) ? text : throw new Refusal(ResponseCode.BadStatus)),
            _ => throw new Refusal(ResponseCode.NoSuchInfoEntry),
        };
        // Column names can't be SQL parameters. This one comes only from the literals above, never
        // from the caller. Refusals are thrown before this point, so a refused change writes
        // nothing, and the other columns keep their values.
        call.Database.Execute(
            $"INSERT INTO infoCards (player, {change.Column}) VALUES (@Player, @Value) ON CONFLICT DO UPDATE SET {change.Column} = @Value",
            new { call.Player, change.Value });
        return null;
    }

    /// <summary>
    /// A player without a row gets a blank card, so callers needn't handle null.
    /// </summary>
    static InfoCard Of(Call call) =>
        call.Database.QuerySingleOrDefault<InfoCard>("SELECT * FROM infoCards WHERE player = @Player", new { call.Player }) ?? new();

    static object Show(OwnedCard card) =>
        new { cardObejctID = card.Id, cardID = card.Card, cardGrade = card.Grade, cardLevel = card.Level };

    // Other players' clients parse the colour, so it has to be valid.
    static string Colour(string text) =>
        text.Length is 0 or 6 && text.All(char.IsAsciiHexDigit) ? text : throw new Refusal(ResponseCode.BadInfoValue);

    /// <summary>
    /// Tests for -1 before searching, so clearing works even for a player who owns nothing.
    /// </summary>
    static long? Owned(long number, IEnumerable<long> owned) =>
        number == None ? null : owned.Contains(number) ? number : throw new Refusal(ResponseCode.InfoNotOwned);

    static bool IsFit(Catalogue catalogue, string status) =>
        status.Length <= LongestStatus && Words.AreDecent(catalogue, status);
}
