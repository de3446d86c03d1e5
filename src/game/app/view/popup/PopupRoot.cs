using Glimmerix.Events;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The parent of all popups. There is only one, which stays in all scenes.</summary>
public sealed partial class PopupRoot : View
{
    /// <summary>The popups in the order in which they were loaded.</summary>
    readonly List<Popup> popupList = [];

    /// <summary>Lies before all other popups and overlays.</summary>
    public Canvas? foremostCanvas;
    public SpritesComponent? cashSprites;

    public static PopupRoot? Instance { get; private set; }

    public RectTransform? ForemostCanvasTrans => foremostCanvas.Live()?.Object.Rect;
    public SpritesComponent? CashSprites => cashSprites;

    public bool IsPopup => popupList.Count > 0;
    public bool ExistStore => popupList.Exists(static popup => popup.GetType() == typeof(StorePopup));
    public bool IsShowEventBannerPopup => popupList.Count is 1 or 2 && popupList.Exists(static popup => popup is EventBannersPopup);

    public void AddPopup(Popup popup) => popupList.Add(popup);
    public void RemovePopup(Popup popup) => popupList.Remove(popup);

    /// <summary>Closes all popups, the newest first.</summary>
    public void ClosePopupForce() => Close(static _ => true);

    public void ClosePopupForce_Except<T>() where T : Popup => Close(static popup => popup is not T);

    /// <summary>Closes the oldest popup of a type.</summary>
    public void ClosePopupForce_Target<T>() where T : Popup => popupList.Find(static popup => popup is T)?.Close();

    // A callback may open another popup meanwhile, which stays.
    void Close(Predicate<Popup> isMeant)
    {
        for (int i = popupList.Count - 1; i >= 0; i--)
            if (i < popupList.Count && isMeant(popupList[i]))
                popupList[i].Close();
    }

    public void HideAllPopup()
    {
        foreach (Popup popup in popupList)
            popup.Hide();
    }

    public void ShowAllPopup()
    {
        foreach (Popup popup in popupList)
            popup.Show();
    }

    protected override void WakeUp()
    {
        Instance = this;
        Pointer.Main.Entered = SceneControl.PressMain;
    }

    protected override void Destroying()
    {
        if (Instance == this)
            Instance = null;
    }
}
