using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>A member's birthday and what it brings.</summary>
public sealed class BirthdayItemView : ListCell
{
    public sealed record Params(WWWFile.DownloadPath artistPath, string birthday, string name, string bonus, string period);

    public required RawImage artistImage;
    public required Label birthday, artistName, bonus, period;

    public void Refresh(Params p)
    {
        URLsControl.SetCdnTexture(artistImage, p.artistPath, autoEnabled: true);
        (birthday.Text, artistName.Text, bonus.Text, period.Text) = (p.birthday, p.name, p.bonus, p.period);
    }

    protected override void Destroying() => artistImage.Texture = null;
}
