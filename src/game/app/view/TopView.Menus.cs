/*
 * Turns presses on the bar into events and keeps the two menus, their flags and the catcher in
 * step. Most presses close both menus first and then raise their event. OnMore differs: it flips
 * the flag and raises More, and the menu changes on screen when SwitchMore is called.
 * SetCancelArea(false) is the common way to close everything.
 */
namespace Glimmerix.App;

/// <summary>The bar's buttons and its two menus. A catcher behind an open menu closes it.</summary>
public sealed partial class TopView
{
    /// <summary>
    /// These hold what the menus should be. After OnMore the flag is ahead of the screen until
    /// SwitchMore applies it.
    /// </summary>
    bool isOpened, isPayOpened;

    public SceneObject? moreButton, helpButton, messageButton, shareButton, payMoreOpenBtn;
    public SceneObject? openedArea, payMoreOpenAreaObj, cancelArea;
    public Label? helpText, attendanceText, noticeText, settingText, messageText, shareBtnText;

    /// <summary>
    /// Works while the bar is hidden too, since writing a text doesn't ask whether the view is
    /// active. The last text goes beside the headphones, not into the menu.
    /// </summary>
    public void SetMoreButton(string help, string attendance, string notice, string setting, string message, string max)
    {
        Write(helpText, help);
        Write(attendanceText, attendance);
        Write(noticeText, notice);
        Write(settingText, setting);
        Write(messageText, message);
        Write(headphoneMax, max);
    }

    public void SetShareButtonText(string share) => Write(shareBtnText, share);

    public void RefreshMoreButton(bool isShow) => Show(moreButton, isShow);
    public void RefreshHelpButton(bool isShow) => Show(helpButton, isShow);
    public void RefreshMessageButton(bool isShow) => Show(messageButton, isShow);
    public void RefreshShareButton(bool isShow) => Show(shareButton, isShow);

    /// <summary>Hides the button for more ways to pay: there are none.</summary>
    public void RefreshPayMoreButton() => Show(payMoreOpenBtn, false);

    /// <summary>
    /// Doesn't go through CloseAndTell, so an open menu stays open.
    /// </summary>
    public void OnInfo(SceneObject? go) => DoEvent(EVENT.Info, go);
    public void OnDiamond(SceneObject? go) => CloseAndTell(EVENT.Diamond, go);
    public void OnRhythmPoint(SceneObject? go) => CloseAndTell(EVENT.RhythmPoint, go);
    public void OnHeadphone(SceneObject? go) => CloseAndTell(EVENT.Headphone, go);
    public void OnHelp(SceneObject? go) => CloseAndTell(EVENT.Help, go);
    public void OnAttendance(SceneObject? go) => CloseAndTell(EVENT.Attendance, go);
    public void OnUpdateNotice(SceneObject? go) => CloseAndTell(EVENT.UpdateNotice, go);
    public void OnEdit(SceneObject? go) => CloseAndTell(EVENT.Edit, go);
    public void OnMessage(SceneObject? go) => CloseAndTell(EVENT.Message, go);
    public void OnMoreCancel(SceneObject? go) => CloseAndTell(EVENT.Cancel, go);
    public void OnShare(SceneObject? go) => CloseAndTell(EVENT.Share, go);

    void CloseAndTell(EVENT key, SceneObject? go)
    {
        // Closes before the event is raised. The other way round, a menu or catcher that the
        // handler opens would be closed again at once.
        SetCancelArea(false);
        DoEvent(key, go);
    }

    public void OnMore(SceneObject? go)
    {
        // Closes the other menu directly. SetCancelArea(false) would also reset isOpened, and the
        // next line would then open the menu at every press instead of switching it.
        ClosePayMore();
        isOpened = !isOpened;
        DoEvent(EVENT.More, go);
    }

    public void SwitchMore()
    {
        Show(openedArea, isOpened);
        SetCancelArea(isOpened);
    }

    public void SwitchPayMore()
    {
        Show(payMoreOpenAreaObj, isPayOpened);
        SetCancelArea(isPayOpened);
    }

    /// <summary>
    /// Not symmetrical: true shows just the catcher, while false also closes both menus and clears
    /// their flags.
    /// </summary>
    public void SetCancelArea(bool isActive)
    {
        Show(cancelArea, isActive);
        if (isActive)
            return;

        CloseMore();
        ClosePayMore();
    }

    /// <summary>
    /// Object and flag change together. If the flag stayed true on a hidden menu, the next press of
    /// the button would flip it to false and open nothing.
    /// </summary>
    void CloseMore()
    {
        Show(openedArea, false);
        isOpened = false;
    }

    void ClosePayMore()
    {
        Show(payMoreOpenAreaObj, false);
        isPayOpened = false;
    }
}
