/*
 * Shows one cell of the birthday list, with texts that MusicAnniversaryAssist has already put into
 * words.
 */
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A member's birthday and its bonus.</summary>
public sealed class BirthdayItemView : ListCell
{
    public sealed record Params(WWWFile.DownloadPath artistPath, string birthday, string name, string bonus, string period);

    public required RawImage artistImage;
    public required Label birthday, artistName, bonus, period;

    /// <summary>
    /// Sets the picture and all texts each time, since a cell from the list may have shown another
    /// member before.
    /// </summary>
    public void Refresh(Params p)
    {
        URLsControl.SetCdnTexture(artistImage, p.artistPath, autoEnabled: true);
        birthday.Text = p.birthday;
        artistName.Text = p.name;
        bonus.Text = p.bonus;
        period.Text = p.period;
    }

    protected override void Destroying() => artistImage.Texture = null;
}
