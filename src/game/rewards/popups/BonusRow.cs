/*
 * Fills a pill with an icon, a reason and an amount. Build sets the icon and the colours, and Show
 * writes the texts and puts a trophy in place of the icon if the bonus has a league class.
 */
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>The reason for a bonus, and its rhythm points.</summary>
public sealed class BonusRow : Component
{
    const float TrophySize = 36;

    public required Label reason, points;
    public required Image icon;

    public static BonusRow Build(string icon, Color color, float width)
    {
        Image mark = Pieces.Icon(icon, color).MiddleAt(0, 0.5f, 24);
        Label reason = Text.Small(color: Palette.Paper).Named("Reason");
        Label points = Text.Number(color: Palette.Marigold).Named("Points").Filling(width - 84, 2, 14, 2);
        return Pieces.Shape("Bonus", Shapes.Pill, Palette.Night.WithAlpha(0.6f)).Sized(width, 44).Object.High(44).With(mark, reason, points)
            .Add(new BonusRow { reason = reason, points = points, icon = mark });
    }

    /// <summary>The amount has a column of its own, unless the text has a place for it.</summary>
    public void Show(RewardPopup.Bonus bonus)
    {
        string text = bonus.text ?? "", amount = bonus.bonus.ToCommaSeparatedStringI();
        Object.Active = bonus.isValid;
        reason.Text = LocaleText.Fill(text, amount);
        // An unchanged text had no place for the amount. Then "+ 50" goes into the right column
        // and the reason leaves 84 free for it, otherwise only 14.
        bool hasColumn = reason.Text == text;
        reason.Filling(44, 2, hasColumn ? 84 : 14, 2);
        points.Text = hasColumn ? "+ " + amount : "";
        if (bonus.leagueClass is not { } leagueClass)
            return;

        icon.Sized(TrophySize, TrophySize).Sprite = LeagueArt.Trophy((int)leagueClass, TrophySize);
        // White replaces the tint from Build, so the trophy keeps its own colours.
        icon.Color = Color.White;
        reason.Color = bonus.classColor;
    }
}
