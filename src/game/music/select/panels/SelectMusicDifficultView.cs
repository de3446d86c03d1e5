using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The button of a difficulty. It is pale until it is chosen, and has a flame if there is a challenge.</summary>
public sealed class SelectMusicDifficultView : Button
{
    public required Image face, lip;

    /// <summary>The parts that are only visible while the button is chosen, and while its song is the challenge.</summary>
    public required SceneObject select, onChallenge;
    public required SceneObject challengeIcon;
    public required Label text, lanes;
    public required Image[] dots;
    public required Net.Difficult level;
    public required Color color;

    public void Refresh(bool isOn, bool isMission)
    {
        select.Active = isOn;
        lip.Object.Active = isOn;
        onChallenge.Active = isOn && isMission;
        face.Color = isOn ? color : Color.Lerp(Palette.Paper, color, 0.12f);
        (text.Color, lanes.Color) = isOn ? (Color.White, Color.White) : (color, Palette.InkQuiet);
        for (int i = 0; i < dots.Length; i++)
            dots[i].Color = text.Color.WithAlpha(i <= (int)level ? 1 : 0.25f);
    }
}
