using Glimmerix.Storage;

namespace Glimmerix.Accounts;

/// <summary>The icon and the effect beside a special player's name.</summary>
public sealed class SpecialUser : View, IWaitable
{
    string curIconPath = "";

    public Texture? defaultIcon;
    public required RawImage iconImage;
    public SceneObject[] fxList = [];

    public bool IsDone => !this.IsAlive() || !Object.IsActiveInTree || iconImage.Enabled;

    /// <param name="effectCode">The first effect is 1.</param>
    public void UpdateIcon(WWWFile.DownloadPath? iconPath, int effectCode)
    {
        if (iconPath == null)
        {
            DebugX.LogError("Special User 데이터 시트의 ImageURL이 없습니다. 확인해주세요.");
            WWWManaged.Cancel(iconImage);
            curIconPath = "";
            iconImage.Texture = defaultIcon;
            iconImage.Enabled = true;
        }
        else if (iconPath.Url != curIconPath)
        {
            curIconPath = iconPath.Url;
            URLsControl.SetCdnTexture(iconImage, iconPath, defaultIcon, autoEnabled: true);
        }

        if (effectCode < 1 || effectCode > fxList.Length)
        {
            DebugX.LogError("Special User 데이터 시트의 이펙트코드와 작업된 이펙트의 숫자가 맞지 않습니다. 확인해주세요. > effectCode:{0}", effectCode);
            effectCode = 1;
        }

        for (int i = 0; i < fxList.Length; i++)
            fxList[i].Active = i == effectCode - 1;
    }

    protected override void Destroying() => iconImage.Live()?.Texture = null;
}
