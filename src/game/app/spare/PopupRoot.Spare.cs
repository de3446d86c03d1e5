using Glimmerix.Ui;

namespace Glimmerix.App;

public sealed partial class PopupRoot
{
    public SpritesComponent? iconSprites;

    public Canvas? ForemostCanvas => foremostCanvas;
    public SpritesComponent? IconSprites => iconSprites;

    /// <summary>Moves all popups in front of their neighbours, if a popup of this type is open.</summary>
    public void ChangeDepthPopup(Popup p)
    {
        if (popupList.Exists(popup => popup.GetType() == p.GetType()))
            Transform.ToFront();
    }

    public void OnKeyDown(Key keyCode)
    {
        foreach (Popup popup in popupList.ToArray())
            if (popup.IsActivate)
                popup.OnKeyDown(keyCode);
    }
}
