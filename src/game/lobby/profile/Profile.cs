using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Lobby;

/// <summary>The face of a player or of a group, in a frame and with its marks. <see cref="Faces.Profile"/> builds one.</summary>
public sealed class Profile : View, IWaitable
{
    /// <summary>Frames, for <see cref="UpdateTier"/>.</summary>
    public const int NormalTier = 0, SelectedTier = 1;

    /// <summary>Shown if there is no picture, and for an entry that means all groups.</summary>
    public Texture? faceTexture, allTexture;
    public RawImage? face;
    public SpritesComponent? tierSprites;
    public Image? tier, tierMajor, locking, newItem;
    public Label? profileName;

    /// <summary>The size of the picture on the screen, whatever the size of its file.</summary>
    public float imageWidth, imageHeight;

    public bool IsDone => !this.IsAlive() || !Object.IsActiveInTree || !face.IsAlive() || face.Enabled;

    public void UpdateFace(WWWFile.DownloadPath? path, bool isAllTexture = false)
    {
        if (!face.IsAlive())
            return;

        Texture? placeholder = isAllTexture ? allTexture : faceTexture;
        if (path != null)
        {
            URLsControl.SetCdnTexture(face, path, placeholder, (_, _) => Resize(), autoSize: true, autoEnabled: true);
            return;
        }

        // A list's cell may still wait for the picture of the row that it showed before.
        WWWManaged.Cancel(face);
        (face.Texture, face.Enabled) = (placeholder, true);
        if (isAllTexture)
            face.TakeNativeSize();
        Resize();
    }

    void Resize()
    {
        if (imageWidth > 0 && imageHeight > 0)
            face.Live()?.Object.Rect!.Resize(imageWidth, imageHeight);
    }

    public void UpdateTier(int index)
    {
        if (!tier.IsAlive() || tierSprites?.GetSprite(index) is not { } frame)
            return;

        tier.Sprite = frame;
        tier.TakeNativeSize();
    }

    public void UpdateTierColor(Color color) => tier.Live()?.Color = color;
    public void UpdateFaceColor(Color color) => face.Live()?.Color = color;
    public void UpdateLocking(bool locking) => this.locking.Live()?.Object.Active = locking;
    public bool IsLocking() => locking.IsAlive() && locking.Object.Active;
    public void UpdateNew(bool isNew) => newItem.Live()?.Object.Active = isNew;
    public void UpdateMajor(bool isMajor) => tierMajor.Live()?.Object.Active = isMajor;
    public void UpdateProfileName(string? artist) => profileName.Live()?.Text = artist ?? "";

    public void SetEnalbe(bool enable)
    {
        Color color = Color.White.WithAlpha(enable ? 1 : 0.2f);
        UpdateFaceColor(color);
        UpdateTierColor(color);
        Object.FindObject("Press")?.Active = enable;
    }

    protected override void Destroying() => face.Live()?.Texture = null;
}
