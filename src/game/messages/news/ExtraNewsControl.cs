using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>
/// Pictures and links that are used again every year, for news with the link "gx://extranews". At present the content has no table for them
/// and nothing opens this control, so such news aren't shown.
/// </summary>
public static partial class ExtraNewsControl
{
    const int MarginSeconds = 5;

    static readonly ContentTable<short, ExtraNewsData, ExtraNewsData> table = new(static row => row);

    public static void Close() => table.Close();

    /// <summary>The first row for exactly the game's language whose period, moved to this year, includes today.</summary>
    public static ExtraNewsData? GetExtraNews()
    {
        DateTime now = TimeControl.CurrentTime;
        return table.All.FirstOrDefault(row =>
            row.targetLanguage == LocaleControl.LanguageBuiltInType && row.ToTerm(MarginSeconds, -MarginSeconds) is var term
            && (row.timeStartAt == null || ThisYear(term.StartAt) <= now) && (row.timeEndAt == null || now <= ThisYear(term.EndAt)));

        DateTime ThisYear(DateTime time) => time.AddYears(now.Year - time.Year);
    }
}
