/*
 * Prepares the reward popup from the current tiers. Open turns each tier into a text and its
 * rewards, arranges them in rows and opens the popup once the icons are loaded.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Tier = Glimmerix.Battle.MusicBattleRewardControl.Data;

namespace Glimmerix.Battle;

/// <summary>Shows what the open season pays, in two columns from the best tier down.</summary>
public static class MusicBattleRewardAssist
{
    public static void Open(Action? callback)
    {
        List<Tier> tiers = MusicBattleRewardControl.GetCurrentRewardList();
        var p = new MusicBattleRewardPopup.Params
        {
            title = LocalePopupControl.Find(PopupCodes.MUSIC_BATTLE_REWARD_POPUP)?.Title,
            rankingRewardText = Say(LocaleCodes.MUSIC_BATTLE_RANKING_REWARD_TEXT),
            rows = InColumns(tiers.ConvertAll(static tier => new MusicBattleRewardItemView.Params(WinText(tier), tier.Rewards))),
        };
        // Tiers can share icons, so each is requested once. The popup is opened from the callback,
        // after the preload.
        AssetControl.PreloadBusy(tiers.SelectMany(static tier => tier.Rewards).Select(static reward => reward.Icon).Distinct(), () =>
            ViewControl.OpenPopup<MusicBattleRewardPopup>(p, (_, _) => callback?.Invoke(), static popup =>
                popup.OnPress(MusicBattleRewardPopup.EVENT.Help, () =>
                {
                    // The popup is hidden, not closed, while the explanation is open, and
                    // ShowIfOpen is handed over to bring it back.
                    popup.Hide();
                    ViewControl.OpenMusicBattleRewardInfoPopup(popup.ShowIfOpen);
                })));
    }

    /// <summary>Splits the tiers into two columns. If their number is odd, the right column has one more.</summary>
    internal static List<(T? Left, T Right)> InColumns<T>(List<T> tiers) where T : class
    {
        // Five tiers give left = 2 and the rows (0, 2), (1, 3), (null, 4). A single tier gives
        // (null, 0), and an empty list no rows.
        int left = tiers.Count / 2;
        return [.. tiers.Skip(left).Select((right, row) => (row < left ? tiers[row] : null, right))];
    }

    /// <summary>
    /// A negative bound counts as absent and is left out: 3 and 5 give "3 ~ 5", while 10 and -1
    /// give just "10", each followed by the localized text.
    /// </summary>
    internal static string WinText(Tier tier) =>
        string.Join(" ~ ", new[] { tier.WinMin, tier.WinMax }.Where(static bound => bound >= 0))
        + Say(LocaleCodes.MUSIC_BATTLE_REWARD_WIN_TEXT);
}
