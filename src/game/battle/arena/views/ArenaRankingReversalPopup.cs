/*
 * Shows two ranking rows of which one passes the other, and then an arrow with a text. The
 * template makes both rows and hands them to Overtaking.Stage as the animation to be held. OnBuild
 * fills rows and text from Shown, hides the arrow and starts the performance, and OnPerformed
 * brings the arrow back.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Shows how the player's row passes another one in the arena's ranking, and then how many places that was.</summary>
public sealed class ArenaRankingReversalPopup : HeldPopup<ArenaRankingReversalPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params? highItemParams, lowItemParams;
        public string detail = "";
    }

    public RankingItem highItem = null!, lowItem = null!;
    public SceneObject upArrowObj = null!;
    public Label detail = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<ArenaRankingReversalPopup>("Custom/Popup_Arena_Ranking_Reversal", PopupWidth.Medium, static (frame, popup) =>
        {
            (popup.highItem, popup.lowItem) = (LeaguePieces.Row(484), LeaguePieces.Row(484));
            popup.anim = Overtaking.Stage(frame.InnerWidth, [popup.highItem], [popup.lowItem]);
            popup.upArrowObj = LeaguePieces.Arrow(28, isUp: true).MiddleAt(0, 0.5f, 36);
            popup.detail = Text.Row(align: TextAlign.Center).Named("Detail").Filling(64, 4, 64, 4);
            popup.WithButtons(
                frame.Insert(popup.anim, Tickets.Tile("Gain", frame.InnerWidth, 56, popup.upArrowObj, popup.detail).High(56)),
                hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        highItem.Refresh(Shown.highItemParams);
        lowItem.Refresh(Shown.lowItemParams);
        detail.Text = Shown.detail;
        // Hidden before Perform is called, because OnPerformed switches the arrow on again. In the
        // other order this line could undo that, and the arrow would stay away.
        upArrowObj.Active = false;
        Perform();
    }

    protected override void OnPerformed() => upArrowObj.Active = true;
}
