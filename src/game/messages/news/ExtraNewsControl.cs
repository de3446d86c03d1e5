using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>
/// Pictures and links that come back every year, for news that lead to "gx://extranews". The content doesn't bring their table at
/// present and nobody opens this, so such news are left out.
/// </summary>
public static partial class ExtraNewsControl
{
    const int MarginSeconds = 5;

    static readonly ContentTable<short, ExtraNewsData, ExtraNewsData> table = new(static row => row);

    public static void Close() => table.Close();

    /// <summary>The first row in exactly the game's language whose days of the year are now.</summary>
    public static ExtraNewsData? GetExtraNews()
    {
        DateTime now = TimeControl.CurrentTime;
        return table.All.FirstOrDefault(row =>
            row.targetLanguage == LocaleControl.LanguageBuiltInType && row.ToTerm(MarginSeconds, -MarginSeconds) is var term
            && (row.timeStartAt == null || ThisYear(term.StartAt) <= now) && (row.timeEndAt == null || now <= ThisYear(term.EndAt)));

        DateTime ThisYear(DateTime time) => time.AddYears(now.Year - time.Year);
    }
}
