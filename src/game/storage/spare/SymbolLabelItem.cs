/*
 * Fills whichever of its widgets are alive: a sprite goes straight to the image, a download path
 * goes through URLsControl to the raw image, and both ways set the label.
 */
namespace Glimmerix.Storage;

/// <summary>A symbol, from the game or from the net, with its name. Any part may be missing.</summary>
public sealed class SymbolLabelItem : ManagedComponent
{
    public Image? image;
    public RawImage? rawImage;
    public Label? label;

    public void SetLabel(string text)
    {
        if (label.IsAlive())
            label.Text = text;
    }

    public void SetData(Sprite? sprite, string text)
    {
        if (image.IsAlive())
            image.Sprite = sprite;

        SetLabel(text);
    }

    /// <summary>
    /// With a null path the raw image keeps what it shows, and only the text changes.
    /// </summary>
    public void SetData(WWWFile.DownloadPath? path, string text, bool autoSize)
    {
        SetLabel(text);
        if (path != null && rawImage.IsAlive())
            URLsControl.SetCdnTexture(rawImage, path, autoSize: autoSize, autoEnabled: true);
    }

    protected override void Destroying()
    {
        // The raw image may have been destroyed before this component, hence the check.
        if (rawImage.IsAlive())
            rawImage.Texture = null;

        rawImage = null;
    }
}
