using Glimmerix.App;

namespace Glimmerix.Stores;

/// <summary>A popup with goods, which stands aside while one of them is bought. The back key is not for it then.</summary>
public abstract class ShopPopup : Popup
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
