/*
 * Fills two ranking rows and plays the clip of Overtaking in which they change places. Register
 * puts each row on the stage with its own arrow; OnBuild refreshes both from the Params before
 * Perform starts the clip.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>Shows how the player's row passes that of the member who is now next below.</summary>
public sealed class LeagueRankingReversalPopup : HeldPopup<LeagueRankingReversalPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params? highItemParams, lowItemParams;
    }

    public RankingItem highItem = null!, lowItem = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<LeagueRankingReversalPopup>(
            "Custom/Popup_League_Ranking_Reversal", PopupWidth.Medium, static (frame, popup) =>
        {
            (popup.highItem, popup.lowItem) =
                (LeaguePieces.Row(468).MiddleAt(0.5f, 0.5f, 14), LeaguePieces.Row(468).MiddleAt(0.5f, 0.5f, 14));
            // The order of the groups counts: the first moves from 36 below the middle to 36 above
            // it, the second the opposite way.
            popup.anim = Overtaking.Stage(frame.InnerWidth,
                [popup.highItem, Mark(isUp: true, Palette.FocusOnNight)], [popup.lowItem, Mark(isUp: false, Palette.Coral)]);
            popup.WithButtons(frame.Insert(popup.anim), hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        highItem.Refresh(Shown.highItemParams);
        lowItem.Refresh(Shown.lowItemParams);
        Perform();
    }

    /// <summary>
    /// The mark stands left of its row: the row's left edge is at 14 - 468 / 2 = -220, the mark's
    /// middle at -239.
    /// </summary>
    static Image Mark(bool isUp, Color color)
    {
        Image arrow = LeaguePieces.Arrow(24, isUp).MiddleAt(0.5f, 0.5f, -239);
        arrow.Color = color;
        return arrow;
    }
}
