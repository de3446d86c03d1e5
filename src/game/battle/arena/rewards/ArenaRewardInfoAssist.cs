/*
 * Gathers the texts and reward bands for ArenaHelpPopup and opens it. GetParams reads the arena's
 * row, the average score and the reward table, and puts an empty text or a notice where data is
 * missing, so the popup opens either way.
 */
using Glimmerix.App;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>Shows the arena's rules and rewards. While its tables are closed there are only the headings.</summary>
public static class ArenaRewardInfoAssist
{
    /// <summary>
    /// The popup's result is dropped; the callback only learns that it has ended, and may be null.
    /// </summary>
    public static void Open(Action? callback) =>
        ViewControl.OpenPopup<ArenaHelpPopup>(GetParams(), (_, _) => callback?.Invoke());

    static ArenaHelpPopup.Params GetParams()
    {
        ArenaInfoControl.Data? arena = ArenaInfoControl.FindArenaData(ArenaControl.EntryLeague);
        // Only logged: the help texts below fall back to empty ones.
        if (arena == null)
            Log.Error("ArenaHelpPopup.Params GetParams >> DATA IS NULL!!");

        string name = ArenaControl.GetArenaName(ArenaControl.EntryLeague);
        // Asks for the data first because GetArenaAverageScore returns 0 when there is none, which
        // would read as a real score.
        string average = ArenaControl.HasArenaAverageScoreData(ArenaControl.EntryLeague)
            ? ArenaControl.GetArenaAverageScore(ArenaControl.EntryLeague).ToCommaSeparatedStringL()
            : Say(ARENA_PREPARING);
        return new()
        {
            title = name, icon = Say(ARENA_POPUP_HELP_ICON),
            tabNames = [.. Enum.GetValues<ArenaHelpPopup.TabType>().Select(static tab => Say(ARENA_POPUP_HELP_TAB1 + (int)tab))],
            sections =
            [
                (LocaleText.Fill(ARENA_POPUP_HELP_TAB1_TITLE1, name), average),
                (LocaleText.Fill(ARENA_POPUP_HELP_TAB1_TITLE2, name), arena?.HelpLocale1 ?? ""),
                (LocaleText.Fill(ARENA_POPUP_HELP_TAB1_TITLE3, name), arena?.HelpLocale2 ?? ""),
            ],
            rewardTitle = LocaleText.Fill(ARENA_POPUP_HELP_TAB1_TITLE4, name), rewardIcon = Say(ARENA_COIN),
            bands = [.. Enumerable.Range(0, ArenaRewardControl.TotalCount()).Select(Band).OfType<ArenaRewardInfoItem.Params>()],
            contents = [arena?.HelpLocale3 ?? "", arena?.HelpLocale4 ?? "", arena?.HelpLocale5 ?? "", arena?.HelpLocale6 ?? ""],
        };
    }

    /// <summary>
    /// Codes are taken to run from 0 without gaps, as the caller counts up to the number of rows.
    /// With three rows it asks for 0, 1 and 2; a code that isn't found is logged, and the caller's
    /// OfType drops the null.
    /// </summary>
    static ArenaRewardInfoItem.Params? Band(int code)
    {
        if (ArenaRewardControl.Find((short)code) is { } band)
            return new(band.GradeMin, band.GradeMax, band.RankingLocale, band.ItemCategory, band.RewardValue);

        Log.Error($"data 없음. 확인해주세요. > {code}");
        return null;
    }
}
