using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>Shows the background that songs have while this card is its group's background.</summary>
public sealed class LiveThemeBackgroundPopup : Popup<LiveThemeBackgroundPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public WWWFile.DownloadPath? backgroundPath;
    }

    const float Height = 468;

    readonly RawImage background = SceneObject.WithRect("Background").Add(new RawImage { Touchable = false });

    [ModuleInitializer]
    internal static void Register() => AddTemplate<LiveThemeBackgroundPopup>(
        "Custom/Popup_LiveTheme_MusicPlayBG", PopupWidth.Large, static (frame, popup) =>
    {
        frame.Buttons.Active = false;
        frame.Insert(Spotlight.Stage(frame.InnerWidth, Height, popup.background));
    });

    // The picture is as wide as its window, which hides its upper and lower parts.
    protected override void OnBuild()
    {
        base.OnBuild();
        background.ShowFitted(Shown.backgroundPath, new Vector2(((RectTransform)background.Transform.Parent!).Size.X));
    }
}
