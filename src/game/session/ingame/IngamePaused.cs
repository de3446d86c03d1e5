/*
 * Switches a paused play between its menu, the question before leaving and the notice, showing at
 * most one at a time. SetActive stores the state, toggles the layer and its popups, and for the
 * menu alone decides whether a restart is allowed. While the menu is open, EachFrame passes the
 * current headphones to RefreshHeadphoneCount, which relies on the allowRetry that the last
 * opening of the menu left behind.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;
using Glimmerix.Ui.Kit;
using UICache = Glimmerix.Ui.Kit.UICache;

namespace Glimmerix.Session;

/// <summary>The popups over a paused play: the menu, the question before leaving, and the notice that a restart can't be paid.</summary>
public sealed partial class IngamePaused : NView, IEachFrame
{
    public enum ACTIVE { ACTIVATES, DEACTIVATES, LOBBYPOPUP, ERRORPOPUP }

    public const string LANGUAGE_koKR = "Ingametext_kr", LANGUAGE_default = "Ingametext_en", HEADPHONE_ICON = "icon_hp";
    public const string UNABLE_RETRY_LANGUAGE_koKR = "error_text_kr", UNABLE_RETRY_LANGUAGE_default = "error_text_en";

    public required UICache pauseObj, pausePopupObj, lobbyPopupObj, errorPopupObj, pauseRetryLockBtnObj;

    /// <summary>Shows how many headphones the player has. Hidden in the star league.</summary>
    public required UICache headphoneNumObj;
    public required UISprite textObj, errorPopupTextObj, mypayImg, useRetryPayImg;
    public required BoxCollider btnActive;
    public required UINumber payCount;

    /// <summary>Whether this play can be restarted with a headphone.</summary>
    bool allowRetry = true;
    ACTIVE activeType = ACTIVE.DEACTIVATES;

    public ACTIVE GetActiveType() => activeType;

    public void Rebuild()
    {
        bool isKorean = LocaleControl.LanguageBuiltInType == Language.koKR;
        textObj.spriteName = isKorean ? LANGUAGE_koKR : LANGUAGE_default;
        errorPopupTextObj.spriteName = isKorean ? UNABLE_RETRY_LANGUAGE_koKR : UNABLE_RETRY_LANGUAGE_default;
        mypayImg.spriteName = useRetryPayImg.spriteName = HEADPHONE_ICON;
    }

    /// <summary>
    /// The league and the headphone count are read only for ACTIVATES, so callers can leave them
    /// out for the other states.
    /// </summary>
    public void SetActive(ACTIVE type, GameControl.LEAGUE_TYPE lType = GameControl.LEAGUE_TYPE.Weekly, int myCashCount = 0)
    {
        if (activeType != type)
            Afterimage.Leave();
        activeType = type;
        // An undefined value is stored, but the popups stay as they were.
        if (!Enum.IsDefined(type))
            return;

        pauseObj.SetActive(type != ACTIVE.DEACTIVATES);
        pausePopupObj.SetActive(type == ACTIVE.ACTIVATES);
        lobbyPopupObj.SetActive(type == ACTIVE.LOBBYPOPUP);
        errorPopupObj.SetActive(type == ACTIVE.ERRORPOPUP);
        if (type != ACTIVE.ACTIVATES)
            return;

        // Kept apart from the count, because in the star league or a hidden song no number of
        // headphones may unlock the button.
        allowRetry = lType != GameControl.LEAGUE_TYPE.Glimmerix && GameControl.SelectedHiddenGame == null;
        headphoneNumObj.SetActive(lType != GameControl.LEAGUE_TYPE.Glimmerix);
        payCount.Value = (uint)myCashCount;
        LockRetry(myCashCount == 0 || !allowRetry);
    }

    public void RefreshHeadphoneCount(int headphoneCount)
    {
        if (activeType != ACTIVE.ACTIVATES || payCount.Value == headphoneCount)
            return;

        payCount.Value = (uint)headphoneCount;
        // A count going from 0 to 1 opens the button. Where allowRetry is false, only the number
        // changes.
        if (allowRetry && headphoneCount > 0)
            LockRetry(false);
    }

    /// <summary>Counts the headphones that come back while the menu is open. The first allows a restart.</summary>
    public void EachFrame()
    {
        if (activeType != ACTIVE.ACTIVATES || !UserControl.IsOpened)
            return;

        UserControl.UpdateHeadphone(forced: true);
        RefreshHeadphoneCount(UserControl.Headphone);
    }

    void LockRetry(bool isLocked)
    {
        pauseRetryLockBtnObj.SetActive(isLocked);
        // The collider goes off too, since the lock picture alone wouldn't keep the button from
        // being pressed.
        btnActive.Enabled = !isLocked;
    }
}
