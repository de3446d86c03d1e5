/*
 * Registers a popup template and fills it with the photo of the card in its Params. The factory
 * builds the frame, the buttons and the photo; OnBuild later loads the picture into it and ends
 * the busy overlay.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.LiveThemes;

/// <summary>Shows a live-theme card that the player has just got. So far that is its photo alone.</summary>
[Unbuilt]
public sealed class LiveThemeCardGetPopup : Popup
{
    public const string Template = "Custom/Popup_LiveThemeCard_Get";

    public new sealed class Params : Popup.Params
    {
        public required LiveThemeCardLargeView.Params cardParam;
    }

    public RawImage photo = null!;

    /// <summary>
    /// Runs when the module is initialized, so no other code has to register the template.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/" + Template, static () =>
    {
        var frame = new PopupFrame("Popup_LiveThemeCard_Get", PopupWidth.Medium);
        LiveThemeCardGetPopup popup = frame.Serve(new LiveThemeCardGetPopup()).WithButtons(frame, hasCancel: false);
        popup.photo = SceneObject.WithRect("Photo").Add(new RawImage { Touchable = false });
        frame.InsertFirst(Spotlight.Stage(frame.InnerWidth, 340, Spotlight.Light(190), popup.photo));
        return frame.Root;
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        // The popup has to be opened with this class's own Params, as any other kind makes the
        // cast throw.
        photo.ShowFitted(((Params)paramBuffer!).cardParam.photoPath, new Vector2(300));
        LoadingIndicator.Complete();
    }
}
