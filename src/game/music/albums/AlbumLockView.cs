using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A future day of the star league. The last two days shine, since their songs give the highest bonus.</summary>
public sealed class AlbumLockView : View
{
    public const string LightOfDay6 = "add_score1", LightOfDay7 = "add_score2";

    /// <param name="day">From 1 to 7.</param>
    /// <param name="addScore">In percent.</param>
    public readonly record struct Params(int day, int addScore);

    public required Image circleImage;
    public required Label dayText, weekday;
    public required BonusTag tag;
    public required ClipPlayer lightAnimation;

    public void Refresh(Params p)
    {
        if (p.day is < 1 or > 7)
            return;

        bool shines = p.addScore > 0 && p.day >= 6;
        dayText.Text = $"{p.day}DAY";
        circleImage.Color = BonusTag.ColorOfDay(p.day - 1);
        weekday.Text = Say(LocaleCodes.GLIMMERIX_LEAGUE_MON + p.day - 1);
        tag.Show(p.day - 1, p.addScore, shines);
        lightAnimation.Object.Active = shines;
        if (shines)
            lightAnimation.Play(p.day == 7 ? LightOfDay7 : LightOfDay6);
    }
}
