/*
 * Shows the rows it is given, filtered by tab, and passes each button press to a handler from its
 * parameters, together with itself. OnBuild writes the fixed texts and starts on the first tab;
 * SetData and a change of tab only refresh the rows. All three paths end in UpdateItem, which also
 * decides between the list and the empty text, and between "take all" and the notice. The ad
 * button is updated separately, through RefreshAdButton and ShowCoolTime.
 */
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>Lists all messages, or only those with a card to choose.</summary>
public sealed class MessageListPopup : Popup<MessageListPopup.Params>
{
    /// <summary>
    /// The values are indexes into boxButton, so a new tab needs a toggle at the same place.
    /// </summary>
    public enum CurrentTabType { ALL, SELECT }

    public new sealed class Params : Popup.Params
    {
        /// <summary>Whether "take all" would take anything.</summary>
        public bool isReceipt;
        public required string emptyText, noticeText, receiptText;
        public required MessageItem.Params[] itemParamsArray;
        public required Action<long, MessageListPopup> onClickedItemDeleteHandler, onClickedItemDetailHandler, onClickedItemReceiptHandler;
        public required Action<MessageListPopup> onClickedAllReceiptHandler, onClickedAdCallback, onClickedAdOfferwallCallback;

        /// <summary>Whether the server offers an ad here at all.</summary>
        public bool isEnabled;

        /// <summary>When the next ad is due, and the time now.</summary>
        public required Func<DateTime> remainingTimeFunc, currentTimeFunc;
    }

    public sealed record BoxButton(Toggle toggle, Label text);

    /// <summary>
    /// The rows of the current tab. The list's callback looks them up by index, so this must be
    /// assigned before the list is filled.
    /// </summary>
    MessageItem.Params[] dataList = [];
    CurrentTabType currentTab;

    public FilledList list = null!;
    public float itemHeight;
    public SceneObject objUpArrow = null!, objDownArrow = null!, objEmpty = null!, objAdAvailable = null!;
    public Label textEmpty = null!, textNotice = null!;
    public ButtonCache btnReceipt = null!, btnAdOfferwall = null!;

    /// <summary>The toggles of the tabs, in the order of <see cref="CurrentTabType"/>.</summary>
    public BoxButton[] boxButton = [];

    public ButtonCache BtnAd { get; set; } = null!;

    /// <summary>
    /// The handlers read Shown at the moment of the press, so parameters that SetData brings later
    /// are used without wiring again.
    /// </summary>
    protected override void OnAwake()
    {
        list.Scroller.Moved += _ => UpdateArrow();
        btnReceipt.button!.Clicked = () => Shown.onClickedAllReceiptHandler(this);
        BtnAd.button!.Clicked = () => Shown.onClickedAdCallback(this);
        btnAdOfferwall.button!.Clicked = () => Shown.onClickedAdOfferwallCallback(this);
        foreach (CurrentTabType tab in Enum.GetValues<CurrentTabType>())
            boxButton[(int)tab].toggle.Changed = isOn => OnTab(tab, isOn);
    }

    protected override void OnBuild()
    {
        base.OnBuild();
        textEmpty.Text = Shown.emptyText;
        textNotice.Text = Shown.noticeText;
        btnReceipt.Text = Shown.receiptText;
        btnAdOfferwall.SetActive(false);
        boxButton[0].text.Text = Say(LocaleCodes.EVENTSELECTCARD_ALL);
        boxButton[1].text.Text = Say(LocaleCodes.EVENTSELECTCARD_SELECT);
        // Set before the toggle and the rows: UpdateItem filters by it, and OnTab ignores a tab
        // that is already current.
        currentTab = CurrentTabType.ALL;
        boxButton[0].toggle.SetQuietly(true);
        UpdateItem(position: 0);
    }

    /// <summary>Shows other data on the same tab. The scroll position stays, as far as the list is long enough.</summary>
    public void SetData(Params p)
    {
        // OnBuild doesn't run here, so the empty text, the notice and the button's text stay as
        // they were.
        paramBuffer = p;
        UpdateItem(list.Scroller.ScrollPosition);
    }

    void OnTab(CurrentTabType tab, bool isOn)
    {
        // The toggle that goes off reports a change too; only the one that goes on switches the
        // tab.
        if (!isOn || tab == currentTab)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        currentTab = tab;
        SetData(Shown);
    }

    void UpdateItem(float position)
    {
        bool isAll = currentTab == CurrentTabType.ALL;
        // The second tab keeps rows whose goods are a card to choose; a row without goods drops
        // out.
        dataList = isAll ? Shown.itemParamsArray
            : Array.FindAll(Shown.itemParamsArray, static row => row.paymentcat is { } goods && PaymentCategoryControl.IsCardSelect(goods));

        // An empty tab may have switched the list off, so it is switched on before it is filled
        // and measured.
        list.Object.Active = true;
        list.Show<MessageItem>(dataList.Length, (row, index) => row.SetData(dataList[index], OnClickedItem));
        // Clamped only after filling, because the scroll size depends on the new rows. A position
        // of 500 with a scroll size of 300 becomes 300.
        list.Scroller.ScrollPosition = Math.Clamp(position, 0, list.Scroller.ScrollSize);
        // Called directly, since the number of rows can change while the position stays the same.
        UpdateArrow();
        list.Object.Active = dataList.Length > 0;
        objEmpty.Active = dataList.Length == 0;
        // "Take all" isn't limited to the rows of a tab, so it appears only where all are listed.
        // The notice takes its place otherwise.
        btnReceipt.SetActive(isAll && Shown.isReceipt);
        textNotice.Object.Active = !btnReceipt.IsActive;
    }

    /// <summary>Shows an arrow at each end where at least a whole row is hidden.</summary>
    void UpdateArrow()
    {
        RecyclingList scroller = list.Scroller;
        // With rows 100 high and a scroll size of 250, position 100 shows both arrows; at 200 only
        // 50 remain below, so the lower one goes.
        objUpArrow.Active = scroller.ScrollSize > 0 && scroller.ScrollPosition >= itemHeight;
        objDownArrow.Active = scroller.ScrollSize > 0 && scroller.ScrollSize - scroller.ScrollPosition >= itemHeight;
    }

    void OnClickedItem(long objectId, MessageItem.BUTTON_TYPE buttonType) => (buttonType switch
    {
        MessageItem.BUTTON_TYPE.Receipt => Shown.onClickedItemReceiptHandler,
        MessageItem.BUTTON_TYPE.Delete => Shown.onClickedItemDeleteHandler,
        _ => Shown.onClickedItemDetailHandler,
    })(objectId, this);

    /// <summary>
    /// The button shows the bonus text when an ad is ready, otherwise the time until the next one.
    /// If the server offers no ad, the button is hidden whatever its text.
    /// </summary>
    public void RefreshAdButton(bool isActive, string bonusText, string hourText, string minuteText)
    {
        BtnAd.SetActive(Shown.isEnabled);
        objAdAvailable.Active = isActive;
        if (isActive)
            BtnAd.Text = bonusText;
        else
            ShowCoolTime(Shown.remainingTimeFunc() - Shown.currentTimeFunc(), hourText, minuteText);
    }

    public void ShowCoolTime(TimeSpan left, string hourText, string minuteText)
    {
        // A time up to one minute past due is still written; from a full minute on, the button
        // keeps its last text.
        if (left.TotalMinutes > -1)
            BtnAd.Text = AdTimeAssist.WaitText(left, hourText, minuteText);
    }
}
