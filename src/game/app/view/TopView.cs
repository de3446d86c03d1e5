/*
 * Shows the player's data in the top bar and passes presses on as events. Show activates the view,
 * fades it in and raises RefreshAll, whose handler can answer with the Refresh methods. Those for
 * numbers, profile, nickname and league do nothing while the view is inactive, so values sent to a
 * hidden bar are dropped, not stored. Parts that a template leaves null are passed over by the
 * Write and Show helpers.
 */
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>
/// The bar along the top of a scene: the player, what the player owns, and a menu. Numbers change only while it is shown.
/// </summary>
public sealed partial class TopView : View
{
    public enum EVENT
    {
        Info, Diamond, RhythmPoint, Headphone, Special, RefreshAll, Membership, RecieveFreeArenaCoin, More, Help, Attendance, UpdateNotice,
        Edit,
        Message, Cancel, PayMore, ArenaCoin, Mic, Share,
    }

    /// <summary>
    /// The last picture and the last second shown, kept so that repeated calls do no work.
    /// </summary>
    WWWFile.DownloadPath? pathProfile;
    ShownSecond shownSecond;

    public CanvasGroup group = null!;
    public Profile? profile;
    public NickName? nickNameInfo;
    public LeagueClassView? leagueClass;
    public Label? diamond, rhythmPoint, quorvaCoin, headphone, moreHeadphoneText;

    /// <summary>Shown while no headphones are refilled. Otherwise, the time until the next one is shown there.</summary>
    public Label? headphoneMax, moreHeadphoneMax;
    public UICache? remainingTimeBase, moreRemainingTimeBase;
    public Label? remainingTime, moreRemainingTime;

    /// <summary>Other currencies, which this edition doesn't show.</summary>
    public SceneObject? quorvaCoinObj, arenaCoinObj, micObj, moreMic;
    public SceneObject? headphoneObj, moreHeadphone;

    /// <summary>Keeps touches from the bar.</summary>
    public UICache? touchLock;

    /// <summary>
    /// Without a lock object this reads as false, and setting it does nothing.
    /// </summary>
    public bool TouchLockEnable { get => touchLock is { IsActive: true }; set => touchLock?.SetActive(value); }

    public override void Show()
    {
        // Has to come before Refresh: the Refresh methods ignore values while the view is
        // inactive.
        Active();
        Night.Switch(group, true);
        Refresh();
    }

    /// <summary>
    /// Inactive is handed over as a callback instead of being called here, so the fade isn't cut
    /// off.
    /// </summary>
    public override void Hide() => Night.Switch(group, false, Inactive);
    public override void Refresh() => DoEvent(EVENT.RefreshAll, Object);

    protected override void WakeUp()
    {
        AddView("Profile", profile);
        // Also closes both menus, which the template leaves active.
        SetCancelArea(false);
        effectBase?.SetActive(false);
        minusBase?.SetActive(false);
    }

    /// <summary>
    /// Larger values are cut to maxValue: 120000 with a maximum of 99999 is shown as 99999.
    /// </summary>
    public void RefreshDiamond(int value, int maxValue) => Write(diamond, value, maxValue);
    public void RefreshRhythmPoint(int value, int maxValue) => Write(rhythmPoint, value, maxValue);
    public void RefreshQuorvaCoin(int value, int maxValue) => Write(quorvaCoin, value, maxValue);

    /// <param name="isRemaining">Whether headphones are still being refilled.</param>
    public void RefreshHeadphone(int value, int maxValue, bool isRemaining)
    {
        // Write checks this for the numbers, but the switches between time and text below need it
        // as well.
        if (!IsActivate)
            return;

        Write(headphone, value, maxValue);
        Write(moreHeadphoneText, value, maxValue);
        remainingTimeBase?.SetActive(isRemaining);
        moreRemainingTimeBase?.SetActive(isRemaining);
        Show(headphoneMax?.Object, !isRemaining);
        Show(moreHeadphoneMax?.Object, !isRemaining);
    }

    /// <summary>
    /// The view's state is asked first, so no second is marked as shown while the bar is hidden.
    /// The text is made anew when the second changes, not in every frame.
    /// </summary>
    public void RefreshRemainingTime(DateTime dateTime)
    {
        // This is called in every frame.
        if (!IsActivate || !shownSecond.MovesTo(dateTime))
            return;

        string text = TimeControl.GetRefillString(dateTime);
        Write(remainingTime, text);
        Write(moreRemainingTime, text);
    }

    public void RefreshProfile(WWWFile.DownloadPath? path)
    {
        if (!IsActivate || path == pathProfile)
            return;

        // Stored after the check for an active view. A path that comes while the bar is hidden
        // isn't remembered, so it still counts as new when it is sent again.
        pathProfile = path;
        profile.Live()?.UpdateFace(path, isAllTexture: false);
    }

    public void RefreshNickname(NickName.Params param)
    {
        if (IsActivate)
            nickNameInfo.Live()?.SetNickName(param);
    }

    public void RefreshLeague(int index, string name)
    {
        if (!IsActivate || !leagueClass.IsAlive())
            return;

        (leagueClass.Index, leagueClass.UseLight) = (index, false);
        // The name is written to the label that the league view holds; the template sets it.
        Write(leagueClass.className, name);
    }

    /// <summary>Hides what this edition doesn't use.</summary>
    public void SetLeagueActive()
    {
        RefreshPayMoreButton();
        Show(quorvaCoinObj, false);
        SetArenaActive(false);
    }

    public void SetArenaActive(bool active)
    {
        Show(moreMic, active);
        Show(arenaCoinObj, active);
    }

    /// <summary>
    /// Leaves the headphones as the one visible chip among these four parts.
    /// </summary>
    public void SetSwitchLeaguePay()
    {
        Show(headphoneObj, true);
        Show(micObj, false);
        Show(moreMic, false);
        Show(moreHeadphone, false);
    }

    /// <summary>
    /// The overload for numbers needs an active view; the one for texts below doesn't, so captions
    /// can be set beforehand.
    /// </summary>
    void Write(Label? label, int value, int maxValue)
    {
        if (IsActivate)
            Write(label, StringExtension.ToCommaSeparatedStringI(Math.Min(value, maxValue), 3));
    }

    /// <summary>
    /// A label that is null or already destroyed is skipped, so callers needn't check.
    /// </summary>
    static void Write(Label? label, string text)
    {
        if (label.IsAlive())
            label.Text = text;
    }

    static void Show(SceneObject? part, bool visible)
    {
        if (part.IsAlive())
            part.Active = visible;
    }
}
