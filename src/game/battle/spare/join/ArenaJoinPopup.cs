/*
 * Asks the player to confirm entering the arena. Register adds a template that builds the two
 * side-by-side tiles and the question, and stores them in the popup's fields. OnBuild later fills
 * those pieces from Params, so the template has to run first. The result tile reads last week's
 * class, while the terms and the question both read the current one.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Battle;

/// <summary>Shows the player's result in last week's league beside the arena's terms, and asks whether to enter.</summary>
public sealed class ArenaJoinPopup : Popup<ArenaJoinPopup.Params>
{
    const float Height = 300, ResultWidth = 280;

    public new sealed class Params : Popup.Params
    {
        public LeagueWeeklyClass myClass, lastClass;
        public int myRankNum;
        public long myScore;
    }

    /// <summary>
    /// These three are null until the template's callback assigns them; OnBuild uses them without a
    /// check.
    /// </summary>
    public ArenaJoinMyResultView myResultView = null!;
    public ArenaJoinConditionView arenaJoinConditionView = null!;
    public Label explanationMessage = null!;

    [ModuleInitializer]
    internal static void Register() =>
        AddTemplate<ArenaJoinPopup>("Custom/Popup_Arena_Join", PopupWidth.Large, static (frame, popup) =>
        {
            frame.AddHelp().Clicked = () => LeagueAssist.Visit(popup, ArenaRewardInfoAssist.Open);
            popup.myResultView = ArenaJoinMyResultView.Build(ResultWidth, Height).At(0, 0);
            // Takes the width that the result tile leaves, less a gap of 16.
            popup.arenaJoinConditionView = ArenaJoinConditionView.Build(frame.InnerWidth - ResultWidth - 16, Height).At(1, 0);
            popup.explanationMessage = Text.Button().Named("Question").Sized(frame.InnerWidth, 32);
            popup.WithButtons(frame.Insert(
                Pieces.Box("Page", popup.myResultView, popup.arenaJoinConditionView).Sized(frame.InnerWidth, Height).High(Height),
                popup.explanationMessage.Object.High(32)), hasCancel: true);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        // The rank and score belong to lastClass, so they go together; passing myClass here would
        // pair them with the wrong week.
        myResultView.Refresh(Shown.lastClass, Shown.myRankNum, Shown.myScore);
        arenaJoinConditionView.Refresh(Shown.myClass);
        explanationMessage.Text = LocaleText.Fill(LocaleCodes.ARENA_JOIN_MESSAGE, ArenaControl.GetArenaName(Shown.myClass));
    }
}
