/*
 * Builds popups whose content must be put together first: localized texts, pictures found by
 * resource code, filtered lists and rows made on demand. Openers that need pictures give the paths
 * to AssetControl.PreloadBusy and open the popup from its callback, so they return no popup to the
 * caller. Most openers wrap the caller's callback in a lambda that drops the popup and passes on
 * only what the caller needs. Several skip the popup when there is nothing to show or choose, and
 * then call the callback at once so that the caller's sequence goes on. The two book actions at
 * the top are shared by the direct path and the choice popup of the collection.
 */
using System.Text;
using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Popups that first gather what they show: pictures, lists, the right text.</summary>
public static partial class ViewControl
{
    /// <summary>
    /// Sets the shared book to the player's own and sorts it before the scene change is requested,
    /// so the scene doesn't start from a book that was shared earlier. Without MyInfo, SharedInfo
    /// becomes null and the sort is skipped, but the scene is still requested.
    /// </summary>
    static readonly Action openCardBook = static () =>
    {
        CardBookControl.SharedInfo = CardBookControl.MyInfo;
        CardBookControl.SharedInfo?.Sort();
        Leave(SceneControl.SCENE_TYPE.CardBook);
    };

    static readonly Action openLiveThemeBook = static () => Leave(SceneControl.SCENE_TYPE.LiveThemeBook);

    /// <summary>
    /// Puts the loading indicator up before it requests the scene, and doesn't take it down itself.
    /// </summary>
    static void Leave(SceneControl.SCENE_TYPE scene)
    {
        LoadingIndicator.Active();
        SceneControl.SceneInstance?.SetStateOpenScene(scene);
    }

    /// <summary>Advertises the maker's account service.</summary>
    public static void OpenQuorvaAccountEvent(Action<bool>? callBack)
    {
        const short Picture = ExtraResourceCodes.QUORVA_ACCOUNT_EVENT_POPUP;
        // With the event off, the caller gets false, the same answer as when the player closes the
        // popup without OK.
        if (!QuorvaAccountControl._isQuorvaAccountJoinEventPopup)
        {
            callBack?.Invoke(false);
            return;
        }

        // The pattern fails both when the code has no entry and when the entry has no path. In
        // either case false goes out through the error popup's callback, not straight away.
        if (ExtraResourceControl.Find(Picture)?.DownloadPath is not { } picture)
        {
            OpenUnknownPopup($"엑스트라 리소스에 이미지 코드가 없음. > {Picture}", () => callBack?.Invoke(false));
            return;
        }

        AssetControl.PreloadBusy([picture], () => OpenPopup<QuorvaAccountEventPopup>(
            new QuorvaAccountEventPopup.QuorvaAccountEventPopupParams
            {
                icon = Say(LocaleCodes.NOTICE_POP_TITLE),
                title = Say(LocaleCodes.QUORVA_ACCOUNT_JOIN_EVENT),
                btnOkText = Say(LocaleCodes.QUORVA_ACCOUNT_JOIN_BUTTON),
                imagePath = picture,
            },
            (_, result) => callBack?.Invoke(result.isOk)));
    }

    /// <summary>Tells how to complete a new account.</summary>
    public static void OpenQuorvaAccountJoinComplete(Action? callback)
    {
        // Here a missing picture is no error: the texts carry the message, so the popup opens with
        // a null imagePath and only the preloading is left out.
        WWWFile.DownloadPath? picture = ExtraResourceControl.Find(ExtraResourceCodes.QUORVA_ACCOUNT_JOIN_COMPLETE)?.DownloadPath;
        if (picture == null)
            Open();
        else
            AssetControl.PreloadBusy([picture], Open);

        // A local function, so that the path with a picture and the path without one open the same
        // popup. The result is ignored: OK and any other way of closing both lead to the callback.
        void Open() => OpenPopup<QuorvaAccountJonCompletePopup>(
            new QuorvaAccountJonCompletePopup.PopupParams
            {
                icon = Say(LocaleCodes.NOTICE_POP_TITLE),
                title = Say(LocaleCodes.QUORVA_ACCOUNT_TITLE),
                btnOkText = Say(LocaleCodes.COMMON_OK),
                backBtnIsOk = true,
                join = Say(LocaleCodes.QUORVA_ACCOUNT_JOIN),
                verify = Say(LocaleCodes.QUORVA_ACCOUNT_VEFIRY),
                joinComplete = Say(LocaleCodes.QUORVA_ACCOUNT_JOIN_COMPLETE),
                completeContent1 = Say(LocaleCodes.QUORVA_ACCOUNT_COMPLETE_CONTENT1),
                completeContent2 = Say(LocaleCodes.QUORVA_ACCOUNT_COMPLETE_CONTENT2),
                completeContent3 = Say(LocaleCodes.QUORVA_ACCOUNT_COMPLETE_CONTENT3),
                completeContent4 = Say(LocaleCodes.QUORVA_ACCOUNT_COMPLETE_CONTENT4),
                imagePath = picture,
            },
            (_, _) => callback?.Invoke());
    }

    /// <summary>Shows the groups of the card book that have reached a new grade, and then removes their marks.</summary>
    public static void OpenCardBookGradeupPopup(Action? callback, bool showGradeUp)
    {
        // The list has to be a fixed copy. Finish clears the very flag that the filter tests, and
        // the popup asks for its rows by index: with three marked pages, itemCount is 3 and the
        // indexes 0 to 2 must keep meaning the same groups. Without MyInfo the list is empty.
        List<CardBookControl.GroupItem> groups = [.. CardBookControl.MyInfo?.Pages.Where(static page => page.IsGradeup) ?? []];
        if (groups.Count == 0)
        {
            callback?.Invoke();
            return;
        }

        AssetControl.PreloadBusy(groups.Select(static item => item.Group.EmblemImagePath), () =>
        {
            // Without the popup the marks are removed all the same, so a later call doesn't bring
            // these groups up unless they are marked again.
            if (!showGradeUp)
            {
                Finish();
                return;
            }

            OpenPopup<GradeUpPopup>(new GradeUpPopup.Params
            {
                icon = Say(LocaleCodes.CARD_BOOK_LEVEL_UP_POP_ICON),
                title = Say(LocaleCodes.CARD_BOOK_LEVEL_UP_POP_TITLE),
                message = Say(LocaleCodes.CARD_BOOK_LEVEL_UP_POP_MSG),
                btnOkText = Say(LocaleCodes.CARD_BOOK_LEVEL_UP_POP_BTN1),
                itemCount = groups.Count,
                createItemCallback = (_, index, row) =>
                    row.Get<GradeUpView>()?.Set(groups[index].Group.EmblemImagePath, (int)groups[index].GetGrade(isMe: true)),
            }, (_, _) => Finish());
        });

        // Ends both paths, with or without the popup. The marks go before the callback runs, so if
        // the callback leads back here, these groups aren't found a second time.
        void Finish()
        {
            foreach (CardBookControl.GroupItem item in groups)
                item.IsGradeup = false;
            callback?.Invoke();
        }
    }

    /// <summary>Lets the player choose the card book or the live-theme book. If there is only the card book, it opens at once.</summary>
    /// <param name="callback">Called when the player closes the choice with a button, or at once if there is no choice.</param>
    /// <param name="openCallBack">Called when the player has chosen.</param>
    public static void OpenMyCollectionPopupOrCardBookScene(Action? callback, Action? openCallBack)
    {
        // The scene is requested before the callback runs. openCallBack is left out on this path,
        // because the player has made no choice.
        if (!LiveThemeControl.IsLiveThemeOpen)
        {
            openCardBook();
            callback?.Invoke();
            return;
        }

        // Adding the delegates makes one callback that first requests the scene and then runs
        // openCallBack. If openCallBack is null, the sum is just the scene action, so no check is
        // needed.
        OpenPopup<SelectMyCollectionPopup>(new SelectMyCollectionPopup.Params
        {
            icon = Say(LocaleCodes.LOBBY_SETTING_BUTTON_TEXT), title = Say(LocaleCodes.LOBBY_MYCOLLECTION_BUTTON_TEXT),
            liveThemeBookText = Say(LocaleCodes.LOBBY_LIVETHEMEBOOK_BUTTON_TEXT),
            liveThemeBookCallback = openLiveThemeBook + openCallBack,
            cardBookText = Say(LocaleCodes.LOBBY_CARDBOOK_BUTTON_TEXT),
            cardBookCallback = openCardBook + openCallBack,
        }, (_, result) =>
        {
            // When isUserAction is false, the callback isn't called at all, so callers shouldn't
            // leave necessary clean-up to it.
            if (result.isUserAction)
                callback?.Invoke();
        });
    }

    /// <summary>Lists what the player already has.</summary>
    public static Popup? OpenDuplicateItemInfoPopup(List<string> texts, Action<Popup.Result>? callback)
    {
        var p = new Popup.Params();
        // If the row isn't found, the popup still opens, with empty Params.
        if (LocalePopupControl.Find(PopupCodes.LIVE_THEME_ITEM_DUPLICATE_POPUP) is { } row)
        {
            // Message 0 is the opening, message 1 the template for one entry and message 2 the
            // ending. For the texts A and B the result is message 0, a new line with A filled in,
            // a new line with B filled in, and then message 2. No line break is added before the
            // ending, so the text itself must bring one if it needs it.
            var message = new StringBuilder(row.GetMessage(0));
            foreach (string text in texts)
                message.Append('\n').Append(LocaleText.Fill(row.GetMessage(1), text));

            // Into runs before the assignment, so the composed text replaces a message that it may
            // have set.
            row.Texts.Into(p).message = message.Append(row.GetMessage(2)).ToString();
        }

        return OpenPopup(N2, p, Whole(callback));
    }

    /// <summary>Shows what the player has got instead of rewards that they already had.</summary>
    public static Popup? OpenDuplicateRewardSupPopup(Action? callback) =>
        OpenPopup<DuplicateRewardSubPopup>(new DuplicateRewardSubPopup.Params
        {
            title = Say(LocaleCodes.DUPLICATE_NOTICE_POPUP_TITLE),
            btnOkText = Say(LocaleCodes.DUPLICATE_POPUP_OK_BUTTON),
            message = Say(LocaleCodes.DUPLICATE_NOTICE_POPUP_ITEM_LIST),
            messageList = [.. ProvideControl.DuplicateRewardString], rewardCountText = ProvideControl.DuplicateRewardQuantity,
        }, (_, _) => callback?.Invoke());

    /// <summary>Warns of goods that the player already has.</summary>
    public static Popup? OpenDuplicateRewardNoticePopup(List<DuplicateItem> duplicateItems, Action<Popup.Result>? callback) =>
        OpenPopup<DuplicateRewardNoticePopup>(new DuplicateRewardNoticePopup.Params
        {
            title = Say(LocaleCodes.DUPLICATE_NOTICE_POPUP_TITLE),
            btnOkText = Say(LocaleCodes.DUPLICATE_POPUP_OK_BUTTON),
            btnCancelText = Say(LocaleCodes.DUPLICATE_POPUP_CANCEL_BUTTON),
            itemsTitleText = Say(LocaleCodes.DUPLICATE_HAVE_ITEM_LIST),
            message = Say(LocaleCodes.DUPLICATE_NOTICE_POPUP_DESCRITION),
            messageList = [.. duplicateItems.Select(NameOf).OfType<string>()],
        }, (_, result) => callback?.Invoke(result));

    /// <summary>
    /// The first code that is set decides: background, then profile picture, then artist pack. If
    /// an item has both a background and a profile code and the background isn't found, the result
    /// is null and the profile isn't tried. OpenDuplicateRewardNoticePopup drops the nulls with
    /// OfType, so an item without a name is missing from its list.
    /// </summary>
    static string? NameOf(DuplicateItem item) =>
        item.bgCode is { } background ? LobbyBgDataControl.Find(background)?.ItemName
        : item.profileCode is { } picture ? ProfileControl.Find(picture)?.Name
        : item.artistPackCode is { } pack && ArtistStoreDataControl.ArtistCodeFindData(pack) is { } product ? Say(product.ProductName)
        : null;

    /// <summary>
    /// The current tier is shown just as it is passed, while upCount is filled into a localized
    /// sentence and so should be the bare value. This only reports the purchase; it buys nothing.
    /// </summary>
    public static void StarPassTierBuyReward(string current, string upCount, Action? callback) =>
        OpenPopup<RewardPopup>(new RewardPopup.Params
        {
            icon = Say(LocaleCodes.STARPASS_TIER_BUY_ICON),
            title = Say(LocaleCodes.STARPASS_TIER_BUY_TITLE),
            btnOkText = Say(LocaleCodes.STARPASS_TIER_BUY_BTN),
            type = RewardPopup.TYPE.StarPass_Tier,
            starPassCurrentTier = current, starPassUpCountTier = LocaleText.Fill(LocaleCodes.STARPASS_TIER_BUY_MSG, upCount),
        }, (_, _) => callback?.Invoke());

    public static void ConfirmEventSelectCardPopup(int selectcode, Action? callback)
    {
        // An unknown code doesn't stop the popup: it opens without a picture and with a null name
        // for the text, and the callback still follows when it closes.
        EventSelectCardControl.Data? choice = EventSelectCardControl.Find(selectcode);
        OpenPopup<RewardPopup>(new RewardPopup.Params
        {
            title = Say(LocaleCodes.EVENTSELECTCARD_GUIDE),
            btnOkText = Say(LocaleCodes.COMMON_OK),
            type = RewardPopup.TYPE.EventSelectCard,
            itemPath = choice?.ProductImagePath, eventSelectCardDesc = LocaleText.Fill(LocaleCodes.EVENTSELECTCARD_DESC_1, choice?.Name),
        }, (_, _) => callback?.Invoke());
    }

    /// <summary>
    /// Explains a permission before the phone asks for it. The texts are in the device's language, since the player hasn't chosen one yet.
    /// </summary>
    public static void PermissionUpdatePopup(PermissionsManager.AndroidPermission permissionType, Action<bool>? callback)
    {
        // Pictures and videos share one explanation. Zero stands for a permission that has no text
        // here.
        int message = permissionType switch
        {
            PermissionsManager.AndroidPermission.READ_PHONE_STATE => LocaleCodes.PERMISSION_ACCEPT_READ_PHONE_STATE,
            PermissionsManager.AndroidPermission.WRITE_EXTERNAL_STORAGE => LocaleCodes.PERMISSION_ACCEPT_WRITE_EXTERNAL_STORAGE,
            PermissionsManager.AndroidPermission.READ_MEDIA_IMAGES or PermissionsManager.AndroidPermission.READ_MEDIA_VIDEO =>
                LocaleCodes.PERMISSION_ACCEPT_READ_MEDIA_IMAGES_AND_VIDEO,
            PermissionsManager.AndroidPermission.READ_MEDIA_AUDIO => LocaleCodes.PERMISSION_ACCEPT_READ_MEDIA_AUDIO,
            _ => 0,
        };
        // A permission needs its own arm above before it is passed in: for others the method
        // returns with neither a popup nor a call of the callback.
        if (message == 0)
            return;

        // The busy overlay is ended first and the popup is foremost, so that the player can answer
        // it. The back key counts as OK here, so it can't be used to refuse.
        LoadingIndicator.Complete();
        OpenNoticePopup(new Popup.Params
        {
            icon = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_POPUP_ICON),
            title = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_POPUP_TITLE),
            message = LocaleControl.GetString_DeviceLanguage(message),
            btnOkText = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_POPUP_OK),
            foremost = true,
            backBtnIsOk = true,
        }, callback);
    }
}
