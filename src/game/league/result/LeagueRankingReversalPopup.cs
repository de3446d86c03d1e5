using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Ui;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.League;

/// <summary>The player's row passes that of the member who is now just below.</summary>
public sealed class LeagueRankingReversalPopup : HeldPopup
{
    public new sealed class Params : Popup.Params
    {
        public RankingItem.Params? highItemParams, lowItemParams;
    }

    static readonly Vector2 upper = new(0, 36), lower = new(0, -36);

    static readonly Clip show = new Clip("Show", 1.3f)
        .Move("High", (0.45f, lower, Easing.InOut), (1.05f, upper))
        .Scale("High", (0.3f, 1, Easing.Out), (0.75f, 1.06f, Easing.InOut), (1.3f, 1))
        .Move("Low", (0.45f, upper, Easing.InOut), (1.05f, lower))
        .Scale("Low", (0.3f, 1, Easing.Out), (0.75f, 0.92f, Easing.InOut), (1.3f, 1));

    public RankingItem highItem = null!, lowItem = null!;

    [ModuleInitializer]
    internal static void Register() =>
        LeaguePieces.AddPopup<LeagueRankingReversalPopup>(
            "Custom/Popup_League_Ranking_Reversal", PopupWidth.Medium, static (frame, popup) =>
        {
            (popup.highItem, popup.lowItem) =
                (LeaguePieces.Row(468).MiddleAt(0.5f, 0.5f, 14), LeaguePieces.Row(468).MiddleAt(0.5f, 0.5f, 14));
            SceneObject stage = Spotlight.Stage(frame.InnerWidth, 208, Spotlight.Light(170).MiddleAt(0.5f, 0.5f, 0, 36),
                Box("Low", popup.lowItem, Mark(isUp: false, Palette.Coral)),
                Box("High", popup.highItem, Mark(isUp: true, Palette.FocusOnNight)));
            popup.anim = stage.Plays(show, atOnce: false);
            popup.WithButtons(frame.Insert(stage), hasCancel: false);
        });

    protected override void OnBuild()
    {
        base.OnBuild();
        var p = (Params)paramBuffer!;
        highItem.Refresh(p.highItemParams);
        lowItem.Refresh(p.lowItemParams);
        Perform();
    }

    static Image Mark(bool isUp, Color color)
    {
        Image arrow = LeaguePieces.Arrow(24, isUp).MiddleAt(0.5f, 0.5f, -239);
        arrow.Color = color;
        return arrow;
    }
}
