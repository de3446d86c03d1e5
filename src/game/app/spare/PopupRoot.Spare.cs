using Glimmerix.Ui;

namespace Glimmerix.App;

public sealed partial class PopupRoot
{
    public SpritesComponent? iconSprites;

    public Canvas? ForemostCanvas => foremostCanvas;
    public SpritesComponent? IconSprites => iconSprites;

    /// <summary>Brings the popups before what lies beside them, when there is one of the same type.</summary>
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
