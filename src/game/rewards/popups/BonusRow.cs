using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>Why there are more rhythm points, and how many.</summary>
public sealed class BonusRow : Component
{
    public required Label reason, points;
    public required Image icon;

    public static BonusRow Build(string icon, Color color, float width)
    {
        Image mark = Pieces.Icon(icon, color).MiddleAt(0, 0.5f, 24);
        Label reason = Text.Small(color: Palette.Paper).Named("Reason").Filling(44, 2, 84, 2);
        Label points = Text.Number(color: Palette.Marigold).Named("Points").Filling(width - 84, 2, 14, 2);
        return Pieces.Shape("Bonus", Shapes.Pill, Palette.Night.WithAlpha(0.6f)).Sized(width, 44).Object.High(44).With(mark, reason, points)
            .Add(new BonusRow { reason = reason, points = points, icon = mark });
    }

    /// <summary>A text may have a place for the amount; here that has a column of its own.</summary>
    public void Show(RewardPopup.Bonus bonus)
    {
        Object.Active = bonus.isValid;
        (reason.Text, points.Text) = (LocaleText.Fill(bonus.text ?? "", "").Trim(), "+ " + bonus.bonus.ToCommaSeparatedStringI());
        if (bonus.classColor is { } color)
            icon.Color = color;
    }
}
