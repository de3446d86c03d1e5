/*
 * Builds the view with the player on the stage and neither an opponent nor a running search, and
 * leaves the count empty until its owner calls SetUserWaitingText, which has to come after the
 * build.
 */
using Glimmerix.App;

namespace Glimmerix.Battle;

/// <summary>Shows how many players wait for a search.</summary>
public sealed class MusicBattleMatchingWaitPopup : Popup<MusicBattleMatchingWaitPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public string tipText = "";
    }

    public MatchingStage stage = null!;
    public Label userWaitingText = null!, tipText = null!;

    protected override void OnBuild()
    {
        base.OnBuild();
        (userWaitingText.Text, tipText.Text) = ("", Shown.tipText);
        stage.ShowPlayer();
        stage.Show(isFound: false, isSearching: false);
    }

    public void SetUserWaitingText(string text) => userWaitingText.Text = text;
}
