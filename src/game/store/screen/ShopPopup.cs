using Glimmerix.App;

namespace Glimmerix.Stores;

/// <summary>A popup that sells things. It is hidden during a purchase, and then ignores the back key.</summary>
public abstract class ShopPopup<TParams> : Popup<TParams> where TParams : Popup.Params
{
    public bool IsHidden { get; private set; }

    public override void Show()
    {
        base.Show();
        IsHidden = false;
    }

    public override void Hide()
    {
        base.Hide();
        IsHidden = true;
    }

    public override void OnBack()
    {
        if (!IsHidden)
            base.OnBack();
    }
}
