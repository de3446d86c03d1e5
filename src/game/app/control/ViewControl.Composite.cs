/*
 * Gathers what a popup needs before it opens, and leads to the scenes of the card book and the
 * live theme book. A method takes its texts by number, loads pictures through
 * AssetControl.PreloadTexture where it shows downloaded ones, and then hands a filled parameter
 * object to OpenPopup. The caller's callback is wrapped by Plain, Whole or Answer, or by a lambda
 * that does more work at the close. Some methods find nothing to show; they then skip the popup,
 * and what happens to the callback differs between them.
 */
using System.Text;
using Glimmerix.Accounts;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.LiveThemes;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>Popups that first gather what they show: pictures, lists, the right text.</summary>
public static partial class ViewControl
{
    /// <summary>
    /// Kept as a delegate, not a method, so that it can be joined to a caller's callback with +
    /// when the choice between the books is built.
    /// </summary>
    static readonly Action openCardBook = static () =>
    {
        // The scene change comes last, so that the shared info is already the player's own and
        // sorted when the scene is asked for.
        CardBookControl.SharedInfo = CardBookControl.MyInfo;
        CardBookControl.Info.Sort(CardBookControl.SharedInfo);
        Leave(SceneControl.SCENE_TYPE.CardBook);
    };

    static readonly Action openLiveThemeBook = static () => Leave(SceneControl.SCENE_TYPE.LiveThemeBook);

    /// <summary>
    /// Opens nothing by itself: it hands out the stored action, and the caller has to invoke it.
    /// </summary>
    public static Action OpenCardBook() => openCardBook;
    public static Action OpenLiveThemeBook() => openLiveThemeBook;

    /// <summary>
    /// The loading indicator goes on before the scene change is requested. Nothing here turns it
    /// off again.
    /// </summary>
    static void Leave(SceneControl.SCENE_TYPE scene)
    {
        LoadingIndicator.Active();
        SceneControl.SceneInstance?.SetStateOpenScene(scene);
    }

    /// <summary>Tells what joining the maker's account service brings.</summary>
    public static void OpenQuorvaAccountEvent(Action<bool>? callBack)
    {
        const short Picture = ExtraResourceCodes.QUORVA_ACCOUNT_EVENT_POPUP;
        // With the flag off there is no popup, and the caller gets false at once, so that its flow
        // goes on.
        if (!QuorvaAccountControl._isQuorvaAccountJoinEventPopup)
        {
            callBack?.Invoke(false);
            return;
        }

        // Fails both when the resource has no entry and when the entry has no path. Past this
        // point the picture is known to be there.
        if (ExtraResourceControl.Find(Picture)?.DownloadPath is not { } picture)
        {
            // The message says that the extra resources lack this image code, and names the code.
            // The answer false is handed to that popup instead of being given here.
            OpenUnknownPopup($"엑스트라 리소스에 이미지 코드가 없음. > {Picture}", () => callBack?.Invoke(false));
            return;
        }

        // The popup is opened from the preload's callback, so its picture has been requested and
        // dealt with first.
        AssetControl.PreloadTexture([picture], () => OpenPopup(
            "Custom/Popup_QuorvaAccountEvent",
            new QuorvaAccountEventPopup.QuorvaAccountEventPopupParams
            {
                icon = Text(60702001), title = Text(114004362), btnOkText = Text(114004374), imagePath = picture,
            },
            Answer(callBack)));
    }

    /// <summary>Tells how to complete a new account.</summary>
    public static void OpenQuorvaAccountJoinComplete(Action? callback)
    {
        // Unlike in OpenQuorvaAccountEvent, a missing picture is no obstacle: the popup opens
        // straight away with a null imagePath, and its texts still explain the steps.
        WWWFile.DownloadPath? picture = ExtraResourceControl.Find(ExtraResourceCodes.QUORVA_ACCOUNT_JOIN_COMPLETE)?.DownloadPath;
        if (picture == null)
            Open();
        else
            AssetControl.PreloadTexture([picture], Open);

        void Open() => OpenPopup(
            "Custom/Popup_QuorvaAccountJoinComplete",
            new QuorvaAccountJonCompletePopup.PopupParams
            {
                icon = Text(60702001), title = Text(114004306), btnOkText = Text(21600000), backBtnIsOk = true,
                join = Text(114004307), verify = Text(114004308), joinComplete = Text(114004309),
                completeContent1 = Text(114004320), completeContent2 = Text(114004321),
                completeContent3 = Text(114004322), completeContent4 = Text(114004323),
                imagePath = picture,
            },
            Plain(callback));
    }

    /// <summary>Shows the groups of the card book that have reached another grade, and takes their marks off.</summary>
    public static void OpenCardBookGradeupPopup(Action? callback, bool showGradeUp)
    {
        // A group with subgroups is replaced by them, and its own mark isn't looked at; null
        // entries drop out. If A and B2 are marked, A and B with the subgroups B1 and B2 give A
        // and B2. The result is a finished list, so clearing the marks later doesn't change what
        // the popup shows.
        List<CardBookControl.GroupItem> groups = [.. (CardBookControl.MyInfo?.GroupList ?? [])
            .SelectMany(static item => item is { IsSubGroup: true } ? item.SubGroupList ?? [] : [item])
            .OfType<CardBookControl.GroupItem>().Where(static item => item.IsGradeup)];
        if (groups.Count == 0)
        {
            callback?.Invoke();
            return;
        }

        LoadingIndicator.Active();
        // The emblems are loaded even if showGradeUp is false; in that case the marks are then
        // cleared without a popup.
        AssetControl.PreloadTexture(groups.Select(static item => item.Group?.EmblemImagePath), () =>
        {
            LoadingIndicator.Complete();
            if (!showGradeUp)
            {
                Finish();
                return;
            }

            // The list asks for rows by index, from 0 up to itemCount - 1, so the count and the
            // list of groups must belong together.
            OpenPopup("Custom/Popup_CardBook_GradeUp", new GradeUpPopup.Params
            {
                icon = Text(180301001), title = Text(180302001), message = Text(180303001), btnOkText = Text(180304001),
                itemCount = groups.Count,
                createItemCallback = (_, index, row) =>
                    row.Get<GradeUpView>()?.Set(groups[index].Group?.EmblemImagePath, (int)groups[index].GetGrade(true)),
            }, (_, _) => Finish());
        });

        // Reached when the popup closes, or directly when none is wanted. The marks go before the
        // callback runs, so a caller that checks again from there doesn't meet the same groups.
        void Finish()
        {
            foreach (CardBookControl.GroupItem item in groups)
                item.IsGradeup = false;
            callback?.Invoke();
        }
    }

    /// <summary>Lets the player choose between the two books, or opens the only one there is.</summary>
    /// <param name="callback">Called when the player closes the choice, or at once without one.</param>
    /// <param name="openCallBack">Called when the player has chosen.</param>
    public static void OpenMyCollectionPopupOrCardBookScene(Action? callback, Action? openCallBack)
    {
        // Without live themes the card book opens directly. Only callback runs then; openCallBack
        // belongs to a choice in the popup.
        if (!LiveThemeControl.IsLiveThemeOpen)
        {
            openCardBook();
            callback?.Invoke();
            return;
        }

        // Each button runs the book's own action first and openCallBack after it. A null
        // openCallBack adds nothing to the joined delegate.
        OpenPopup("Custom/Popup_MyCollection_Index", new SelectMyCollectionPopup.Params
        {
            icon = Text(31015015), title = Text(31015012),
            liveThemeBookText = Text(31015013), liveThemeBookNewMark = LiveThemeControl.IsNew,
            liveThemeBookCallback = openLiveThemeBook + openCallBack,
            cardBookText = Text(31015005), cardBookNewMark = CardBookControl.IsCollectionNewMark || CardBookControl.IsGroupNewMark,
            cardBookCallback = openCardBook + openCallBack,
        }, (_, result) =>
        {
            // A close that didn't come from the player, as isUserAction tells, doesn't reach the
            // callback.
            if (result.isUserAction)
                callback?.Invoke();
        });
    }

    /// <summary>Lists what the player already has.</summary>
    public static Popup? OpenDuplicateItemInfoPopup(List<string> texts, Action<Popup.Result>? callback)
    {
        // If row 98 is missing, these parameters stay empty, but the popup still opens and the
        // callback can still be answered.
        var p = new Popup.Params();
        if (LocalePopupControl.Find(98) is { } row)
        {
            // Message 0 is the start, message 1 the pattern for one entry, and message 2 the end.
            // Two texts give the start, two filled lines each after a line break, and then the
            // end. No break is added before the end, so the row must bring its own if one is
            // wanted.
            var message = new StringBuilder(row.GetMessage(0));
            foreach (string text in texts)
                message.Append('\n').Append(LocaleText.Fill(row.GetMessage(1), text));

            (p.icon, p.title, p.message) = (row.Icon, row.Title, message.Append(row.GetMessage(2)).ToString());
            (p.btnCancelText, p.btnOkText) = (row.GetButton(0), row.GetButton(1));
        }

        return OpenPopup(N2, p, Whole(callback));
    }

    /// <summary>What came in place of rewards that the player already had.</summary>
    public static Popup? OpenDuplicateRewardSupPopup(Action? callback) => OpenPopup("Custom/Popup_Reward_Sub", new DuplicateRewardSubPopup.Params
    {
        title = Text(186001001), btnOkText = Text(186001002), message = Text(186001004),
        messageList = [.. ProvideControl.DuplicateRewardString], rewardCountText = ProvideControl.DuplicateRewardQuantity,
    }, Plain(callback));

    /// <summary>Warns of goods that the player already has.</summary>
    public static Popup? OpenDuplicateRewardNoticePopup(List<DuplicateItem> duplicateItems, Action<Popup.Result>? callback) =>
        OpenPopup("Custom/Popup_Reward_Notice", new DuplicateRewardNoticePopup.Params
        {
            title = Text(186001001), btnOkText = Text(186001002), btnCancelText = Text(186001003), itemsTitleText = Text(186001006),
            message = Text(186001005), messageList = [.. duplicateItems.Select(NameOf).OfType<string>()],
        }, Whole(callback));

    /// <summary>
    /// The background goes first: an item with both codes gets the background's name, and a
    /// background that isn't found gives null without trying the picture. The notice popup drops
    /// such nulls, so its list can be shorter than the list of items.
    /// </summary>
    static string? NameOf(DuplicateItem item) =>
        item.bgCode is { } background ? LobbyBgDataControl.Find(background)?.ItemName
        : item.profileCode is { } picture ? ProfileControl.Find(picture)?.Name
        : null;

    /// <summary>
    /// The present tier is shown as it is given, while the number of tiers gained is filled into a
    /// text. Both come as finished strings.
    /// </summary>
    public static void StarPassTierBuyReward(string current, string upCount, Action? callback) => OpenPopup("Custom/Popup_Reward", new RewardPopup.Params
    {
        icon = Text(181450021), title = Text(181450022), btnOkText = Text(181450024), type = RewardPopup.TYPE.StarPass_Tier,
        starPassCurrentTier = current, starPassUpCountTier = LocaleText.Fill(181450023, upCount),
    }, Plain(callback));

    public static void ConfirmEventSelectCardPopup(int selectcode, Action? callback)
    {
        // An unknown code leaves this null. The popup opens all the same, without a picture path
        // or a name.
        EventSelectCardControl.Data? choice = EventSelectCardControl.Find(selectcode);
        OpenPopup("Custom/Popup_Reward", new RewardPopup.Params
        {
            title = Text(181700001), btnOkText = Text(21600000), type = RewardPopup.TYPE.EventSelectCard,
            itemPath = choice?.ProductImagePath, eventSelectCardDesc = LocaleText.Fill(181700002, choice?.Name),
        }, Plain(callback));
    }

    /// <summary>Says what a right of the phone is for, before the phone itself asks. Speaks the device's language: the player hasn't chosen one yet.</summary>
    public static void PermissionUpdatePopup(PermissionsManager.AndroidPermission permissionType, Action<bool>? callback)
    {
        // Pictures and videos share one explanation. 0 marks a right that has none.
        int message = permissionType switch
        {
            PermissionsManager.AndroidPermission.READ_PHONE_STATE => 120803004,
            PermissionsManager.AndroidPermission.WRITE_EXTERNAL_STORAGE => 120803005,
            PermissionsManager.AndroidPermission.READ_MEDIA_IMAGES or PermissionsManager.AndroidPermission.READ_MEDIA_VIDEO => 120803014,
            PermissionsManager.AndroidPermission.READ_MEDIA_AUDIO => 120803015,
            _ => 0,
        };
        // For such a right nothing opens and the callback isn't called, so a caller can't count on
        // an answer for each value.
        if (message == 0)
            return;

        // The wait is ended first, as the player has to answer now. The popup is marked as
        // foremost, and the back key counts as OK.
        LoadingIndicator.Complete();
        OpenNoticePopup(new Popup.Params
        {
            icon = LocaleControl.GetString_DeviceLanguage(120803000),
            title = LocaleControl.GetString_DeviceLanguage(120803001),
            message = LocaleControl.GetString_DeviceLanguage(message),
            btnOkText = LocaleControl.GetString_DeviceLanguage(120803003),
            foremost = true,
            backBtnIsOk = true,
        }, callback);
    }
}
