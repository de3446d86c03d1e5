using System.Data;
using Dapper;

namespace Glimmerix.Server;

/// The lobby backgrounds that a player has, and those that the lobby shows in turn. Some are everybody's.
static class Backgrounds
{
    public static IEnumerable<int> Of(Call call) => call.Database
        .Query<int>("SELECT code FROM backgrounds WHERE player = @Player", new { call.Player })
        .Union(Everybodys(call.Catalogue));

    /// False when the player has it already.
    public static bool Add(Call call, int code) => !Of(call).Contains(code)
        && call.Database.Execute("INSERT INTO backgrounds (player, code) VALUES (@Player, @code)", new { call.Player, code }) > 0;

    public static IReadOnlyList<int> Shown(IDbConnection database, long player) =>
        [.. database.Query<int>("SELECT code FROM backgrounds WHERE player = @player AND isShown", new { player })];

    public static object? ShowOnly(Call call, int code)
    {
        call.Database.Execute("UPDATE backgrounds SET isShown = 0 WHERE player = @Player", new { call.Player });
        return Show(call, code, true);
    }

    public static object? Show(Call call, int code, bool isShown)
    {
        // One that has left the game may still be taken down, but never put up.
        if (isShown && !Of(call).Contains(code)) throw new Refusal(ResponseCode.BackgroundNotOwned);
        var background = new { call.Player, code, isShown };
        if (isShown) call.Database.Execute("INSERT OR IGNORE INTO backgrounds (player, code) VALUES (@Player, @code)", background);
        call.Database.Execute("UPDATE backgrounds SET isShown = @isShown WHERE player = @Player AND code = @code", background);
        return null;
    }

    static int[] Everybodys(Catalogue catalogue) => catalogue.ConfigRow("DEFAULT_BG_LIST").Numbers("stringValue");
}
