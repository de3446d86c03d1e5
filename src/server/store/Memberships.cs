using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// Packages that post their "~daily" goods for "~days" days. Days on which the player stayed away are posted when they are back.
/// </summary>
static class Memberships
{
    sealed record Membership(long Code, long FirstDay, long DaysPosted);

    public static void Start(Call call, JsonObject row)
    {
        // First posts what the last membership still owes.
        PostDue(call);
        call.Database.Execute(
            "INSERT OR REPLACE INTO memberships (player, code, firstDay, daysPosted) VALUES (@Player, @code, @Number, 0)",
            new { call.Player, code = row.Code(), Period.Day(call.Now).Number });
        PostDue(call);
    }

    public static bool Runs(Call call, JsonObject row) =>
        Of(call).Any(one => one.Row.Code() == row.Code() && one.Day <= row.Number("~days"));

    public static object Show(Call call)
    {
        PostDue(call);
        return Of(call).Where(static one => one.Day <= one.Row.Number("~days")).Select(one => new
        {
            code = $"{one.Day}", product = $"{one.Row.Number("product")}", totalCount = $"{one.Row.Number("~days")}",
            lastUpdate = Period.Day(call.Now).StartMs,
        });
    }

    static void PostDue(Call call)
    {
        // The machine's date was ahead when it was bought.
        call.Database.Execute(
            "UPDATE memberships SET firstDay = @Number WHERE player = @Player AND firstDay > @Number",
            new { call.Player, Period.Day(call.Now).Number });
        foreach ((JsonObject row, int day, int posted) in Of(call))
        {
            int due = Math.Min(day, row.Number("~days"));
            if (due <= posted)
                continue;

            call.Post(
                Letter.Of(row.Number("productName"), LetterTexts.MembershipBody, LetterKind.Gift),
                Enumerable.Repeat(row.Rewards("~daily"), due - posted).SelectMany(static rewards => rewards));
            call.Database.Execute(
                "UPDATE memberships SET daysPosted = @due WHERE player = @Player AND code = @code",
                new { due, call.Player, code = row.Code() });
        }
    }

    /// <summary>The player's memberships. `Day` is the present day, from 1, and `Posted` the number of days that were posted.</summary>
    static List<(JsonObject Row, int Day, int Posted)> Of(Call call) =>
    [
        .. from one in call.Database.Query<Membership>(
            "SELECT code, firstDay, daysPosted FROM memberships WHERE player = @Player", new { call.Player })
           let row = call.Catalogue.Row(Shelf.Packages.Table, (int)one.Code)
           where row is not null
           select (row, Period.Day(call.Now).Number - (int)one.FirstDay + 1, (int)one.DaysPosted),
    ];
}
