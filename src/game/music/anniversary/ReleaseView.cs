/*
 * Switches between the release's details and the "nothing" text; Refresh sets the title and that
 * text in both cases, but the details only if there is a bonus.
 */
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>The anniversary of a song's release, or a text that there is none today.</summary>
public sealed class ReleaseView : View
{
    public sealed record Params(
        string title, string nothingText, bool isRelease, WWWFile.DownloadPath albumPath,
        string releaseTitle, string releaseDate, string bonusText, string bonusPeriod);

    public required Label title, nothing, releaseTitle, releaseDate, bonusText, bonusPeriod;
    public required SceneObject releaseTexts;
    public required RawImage album;

    public void Refresh(Params p)
    {
        (title.Text, nothing.Text) = (p.title, p.nothingText);
        (releaseTexts.Active, nothing.Object.Active) = (p.isRelease, !p.isRelease);
        // The album and details keep their former values, which don't show because releaseTexts is
        // inactive. This also spares loading a picture nobody sees.
        if (!p.isRelease)
            return;

        URLsControl.SetCdnTexture(album, p.albumPath, autoEnabled: true);
        releaseTitle.Text = p.releaseTitle;
        releaseDate.Text = p.releaseDate;
        bonusText.Text = p.bonusText;
        bonusPeriod.Text = p.bonusPeriod;
    }
}
