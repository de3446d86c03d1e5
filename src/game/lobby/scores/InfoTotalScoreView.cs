/*
 * Builds a card with a glowing icon, a title, a score and a button, and fills in its texts. Make
 * creates the labels and the button first, because the stage takes them as its children, and then
 * attaches the view to the outer box. Refresh takes a score that is already formatted, and a press
 * raises RewardInfo.
 */
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>On an info card: the week's total in a spotlight, above the button that shows its rewards.</summary>
public sealed class InfoTotalScoreView : View
{
    public enum EVENT { RewardInfo }

    public sealed record Params(string titleText, string scoreText, string btnRewardInfoText);

    public Label titleText = null!, scoreText = null!;
    public ButtonCache btnRewardInfo = null!;

    public static InfoTotalScoreView Make(float width, float height)
    {
        // Offsets and heights stack up: the button takes 22 to 66, the score 76 to 120 and the
        // title 120 to 140. Changing one height means moving what follows.
        var view = new InfoTotalScoreView
        {
            titleText = Text.Small(color: Palette.PaperQuiet, align: TextAlign.Center).Named("Title").Sized(width - 40, 20)
                .At(0.5f, 0, 0, 120),
            scoreText = Text.Number(size: 34, color: Palette.Marigold, align: TextAlign.Center).Named("Score")
                .Sized(width - 40, 44).At(0.5f, 0, 0, 76),
        };
        view.btnRewardInfo = new ButtonCache(Buttons.Make(ButtonLook.Secondary, width: 200, height: 44, icon: "i-gift")
            .Named("BtnRewardInfo").At(0.5f, 0, 0, 22).Raising(view, EVENT.RewardInfo));
        // The glow and the icon share one centre, so their offsets must change together.
        SceneObject stage = Spotlight.Stage(width, height, Pieces.Picture("Glow", Shapes.Glow).Sized(240, 240).MiddleAt(0.5f, 1, 0, -76),
            Pieces.Icon("i-rank", Palette.Paper, 88).MiddleAt(0.5f, 1, 0, -76), view.titleText, view.scoreText,
            view.btnRewardInfo.gameObject!);
        return Pieces.Box("InfoTotalScore", stage).Sized(width, height).Add(view);
    }

    public void Refresh(Params? p)
    {
        if (p == null)
            return;

        titleText.Text = p.titleText;
        scoreText.Text = p.scoreText;
        btnRewardInfo.Text = p.btnRewardInfoText;
    }
}
