using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>Explains a popup.</summary>
public static class PopupHelpAssist
{
    public static void Open(short helpCode, Action? callback)
    {
        if (!PopupHelpControl.FindCode(helpCode))
        {
            DebugX.LogWarning("NOT Found PopupHelpData CODE : " + helpCode);
            callback?.Invoke();
            return;
        }

        PopupHelpControl.PreloadLoadPath(helpCode, out List<WWWFile.DownloadPath?> paths);
        AssetControl.PreloadBusy(paths, () => ViewControl.OpenPopup<HelpPopup>(
            new HelpPopup.Params { popupCode = helpCode, useBlind = true }, (_, _) => callback?.Invoke()));
    }
}
