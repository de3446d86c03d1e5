/*
 * Leads the player through choosing a profile picture and sends the choice to the server. Start
 * preloads the images and opens the popup, whose clicks come back to CallbackClickedProfile and
 * CallbackClickedBG. A locked picture leads to OfferLocked, a free one to Confirm, on a first run
 * by way of the background step. Confirm records the choice in the popup and closes it; OnClosed
 * then compares it with the previous picture and either sends it or just completes. The indexes
 * passed around refer to profileDataList.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using Glimmerix.Stores;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Lobby;

/// <summary>Lets the player choose one of a group's pictures. A new player also chooses a background for the lobby.</summary>
public sealed class ChangeProfileNewAssist
{
    const int NoGroup = -1;

    static readonly NoticeTexts confirmation = new(0, SELECT_PROFILE_POP_TITLE, SELECT_PROFILE_POP_EQUIP, INVENTORY_INFO_BTN_EQUIP);

    /// <param name="exit">Whether the group chooser is to close too.</param>
    /// <param name="groupCode">The group of the new picture; -1 when nothing has changed.</param>
    public delegate void CompleteCallback(bool exit, int groupCode);

    readonly List<ProfileControl.Data> profileDataList;
    /// <summary>
    /// Read once at the start, so that OnClosed compares with the picture that the player had when
    /// the popup was opened.
    /// </summary>
    readonly int prevProfileCode = UserControl.ProfileCode;
    readonly bool isCancelable, isFirstRun = TutorialControl.Step < (int)TutorialStep.PROFILE_SETTING;
    CompleteCallback? completeCallback;
    ChangeProfileNewPopup popup = null!;
    /// <summary>
    /// The picture clicked last, which may still be locked or unconfirmed. The popup's own
    /// selectedProfileIndex holds the accepted choice, and OnClosed reads that one.
    /// </summary>
    int selectedProfileIndex, selectedBGIndex = -1;

    ChangeProfileNewAssist(int groupCode, bool isCancelable, CompleteCallback callback)
    {
        (this.isCancelable, completeCallback) = (isCancelable, callback);
        // Takes the group's visible pictures that the player owns or that are within their period.
        // The list is made once, so its indexes stay valid for the popup's callbacks.
        profileDataList =
        [
            .. from picture in ProfileControl.Map.Values
               where picture.GroupCode == groupCode && !picture.IsHidden && (UserControl.IsOwnProfile(picture.Code) || picture.WithinPeriod)
               orderby picture.Index
               select picture,
        ];
    }

    /// <summary>
    /// Empty except on a first run, which is what makes CallbackClickedProfile skip the background
    /// step.
    /// </summary>
    List<LobbyBgDataControl.Data> Backgrounds => isFirstRun ? LobbyBgDataControl.DefaultBGData : [];

    public static void Open(int groupCode, bool isCancelable, CompleteCallback callback) =>
        new ChangeProfileNewAssist(groupCode, isCancelable, callback).Start();

    void Start()
    {
        var p = new ChangeProfileNewPopup.Params
        {
            title = Say(SELECT_PROFILE_POP_TITLE), bgTitle = Say(TITLE_BG_SELECT), bgSelectText = Say(NEW_PROFILE_BG_SELECT_TEXT),
            backBtnLock = !isCancelable, pictures = profileDataList, backgrounds = Backgrounds,
            selectedIndex = profileDataList.FindIndex(picture => picture.Code == prevProfileCode),
            profileClickedCallback = CallbackClickedProfile, bgClickedCallback = CallbackClickedBG,
        };
        // The popup field is set only when the images are ready. The click handlers can use it, as
        // their clicks come from that popup.
        AssetControl.PreloadBusy(
            [.. profileDataList.Select(static picture => picture.ProfileImagePath), .. Backgrounds.Select(static bg => bg.BgImageSmall)],
            () => popup = ViewControl.OpenPopup<ChangeProfileNewPopup>(p, OnClosed)!);
    }

    void CallbackClickedProfile(int index)
    {
        selectedProfileIndex = index;
        ProfileControl.Data picture = profileDataList[index];
        // The lock is asked of the popup and not worked out from the data, so a picture that was
        // bought a moment ago counts as free.
        if (popup.IsLocked(index))
            OfferLocked(index, picture);
        else if (Backgrounds.Count > 0)
            popup.SetState(ChangeProfileNewPopup.TYPE.BGSelect);
        else
            Confirm(Confirmation(picture));
    }

    void OfferLocked(int index, ProfileControl.Data picture)
    {
        // The cases are tried in order: a player who may not cancel is told that buying is
        // impossible, an event picture gets an explanation, and one with EventType 0 within its
        // period is offered for sale. Other locked pictures do nothing.
        if (!isCancelable)
        {
            popup.Hide();
            ViewControl.OpenCannotBuyProfilePopup(popup.Show);
        }
        else if (picture.EventType > 0)
        {
            TellHowToEarn(picture);
        }
        else if (picture.EventType == 0 && picture.WithinPeriod)
        {
            popup.Hide();
            ProfilePurchaseAssist.Open(picture.Code, (success, exit) =>
            {
                popup.Show();
                // A purchase also selects the picture, so OnClosed sends it even if the player
                // then simply goes back, unless another has been selected by then.
                if (success)
                {
                    popup.SetSelectedIndex(index, sound: false);
                    popup.LockProfile(index, false);
                }

                if (exit)
                    popup.OnX();
            });
        }
    }

    void TellHowToEarn(ProfileControl.Data picture)
    {
        // EventCode may hold the code of a text of its own. "12" uses text 12; "0" and "abc" fall
        // back to PROFILE_PURCHASE_NONE, filled with the name of the card pack year found by
        // EventType.
        bool hasOwnText = int.TryParse(picture.EventCode, out int code) && code > 0;
        string? source = hasOwnText ? "" : CardPackYearControl.Find(picture.EventType)?.Name;
        // A missing entry is logged but does not stop the popup; the name in the message is then
        // empty.
        if (source is null)
            DebugX.LogError("CardPackYear 데이터가 없습니다. profileData code > " + picture.Code);

        Popup.Params texts = ViewControl.MakeSimplePopupParam(hasOwnText ? code : PopupCodes.PROFILE_PURCHASE_NONE);
        popup.Hide();
        ViewControl.OpenPopup<ProfilePurchaseNonePopup>(new ProfilePurchaseNonePopup.Params
        {
            icon = texts.icon, title = texts.title, btnOkText = texts.btnOkText,
            message = LocaleText.Fill(texts.message ?? "", LocaleControl.TryParseString(source ?? "")),
            artistName = picture.artistData?.Name, profilePath = picture.ProfileImagePath,
        }, (_, _) => popup.Show());
    }

    void CallbackClickedBG(int index)
    {
        selectedBGIndex = index;
        // Relies on CallbackClickedProfile having run first, since that step stored the picture's
        // index.
        ProfileEquipmentPopup.Params p = Confirmation(profileDataList[selectedProfileIndex]);
        p.isTutorial = true;
        p.bgPath = Backgrounds[index].BgImageSmall;
        p.bgName = Backgrounds[index].BgName;
        p.title = Say(TITLE_PROFILE_BG_SELECT);
        p.message = Say(CHANGE_GROUP_BG_SELECT_TEXT);
        p.btnCancelText = Say(SELECT_PROFILE_POP_BTN2);
        Confirm(p);
    }

    static ProfileEquipmentPopup.Params Confirmation(ProfileControl.Data picture) =>
        confirmation.Into(new ProfileEquipmentPopup.Params
        {
            artistName = picture.artistData?.Name, profilePath = picture.ProfileImagePath,
        });

    void Confirm(ProfileEquipmentPopup.Params p)
    {
        popup.Hide();
        ViewControl.OpenPopup<ProfileEquipmentPopup>(p, (_, result) =>
        {
            popup.Show();
            // After a cancel the popup is back in the step where it was, with its selection
            // unchanged.
            if (!result.isOk)
                return;

            // Must come before OnX, because closing leads to OnClosed, which reads the selection
            // from the popup.
            popup.SetSelectedIndex(selectedProfileIndex, sound: false);
            popup.OnX();
        });
    }

    void OnClosed(ChangeProfileNewPopup? closed, Popup.Result result)
    {
        int chosen = closed?.selectedProfileIndex ?? -1;
        // Nothing is sent without a selection or when the picture is the one from before. A
        // selectedBGIndex of -1 yields null here, meaning no background.
        if (chosen >= 0 && profileDataList[chosen].Code != prevProfileCode)
            RequestChangeProfile(result.isX, profileDataList[chosen], Backgrounds.ElementAtOrDefault(selectedBGIndex));
        else
            Complete(result.isX, NoGroup);
    }

    void RequestChangeProfile(bool exit, ProfileControl.Data picture, LobbyBgDataControl.Data? background)
    {
        // The background is sent only after the picture has been accepted. If either request
        // fails, SystemControl.Reset runs and the CompleteCallback does not.
        UserControl.ChangeProfileImage(picture, OrRestart(() =>
        {
            if (background is null)
            {
                Complete(exit, picture.GroupCode);
                return;
            }

            MyLobbyControl.changeMyLobbyBg(OrRestart(() => Complete(exit, picture.GroupCode)), background.Code);
        }));

        static Action<int> OrRestart(Action next) => LoadingIndicator.Until(result =>
        {
            if (result.IsOk)
                next();
            else
                SystemControl.Reset();
        });
    }

    void Complete(bool exit, int groupCode)
    {
        // Cleared before the call, so the callback runs at most once, even if it leads back here.
        CompleteCallback? callback = completeCallback;
        completeCallback = null;
        callback?.Invoke(exit, groupCode);
    }
}
