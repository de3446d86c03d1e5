/*
 * Runs the link commands that open a popup, a store or an event over the current scene, or only
 * fetch data. OpenUri finds the method by the command's name and passes it a Link with the texts
 * of the address. Those texts come from outside, so a missing or invalid one either cancels the
 * command or is replaced by a default. The result goes back through the Link, often only when the
 * popup has closed, and some paths give none.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.Content;
using Glimmerix.Events;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Storage;
using Glimmerix.Stores;

namespace Glimmerix.Platforms;

// The commands that stay in the scene.
public static partial class UriExecuteControl
{
    /// <summary>The picture of the command "fullpopup1" while it is shown.</summary>
    public static WWWFile.Result? FullPopImageSaveResult { get; private set; }

    static void NothingToShow(Link link) => ViewControl.OpenLocalePopup(PopupCodes.NOT_EVENT, _ => link.Cancel());

    static void OpenPopup(Link link)
    {
        // A missing key reads as null and cancels the command. An empty text isn't null, so it
        // passes.
        if ((link["icon"], link["title"], link["msg"], link["btnok"]) is not ({ } icon, { } title, { } message, { } ok))
        {
            link.Cancel();
            return;
        }

        ViewControl.OpenNoticePopup(new Popup.Params
        {
            icon = icon, title = LocaleControl.TryParseString(title), message = LocaleControl.TryParseString(message),
            btnOkText = LocaleControl.TryParseString(ok),
        }, link.Answer);
    }

    static void OpenFullPopup(Link link)
    {
        // The name becomes part of a path, so it is restricted. The address must be on the web, not a file of this machine.
        string? file = link["file"];
        // The file name may be missing, but not empty. For example, "summer_01.png" passes, while
        // "a/b" cancels the command.
        if (link["imageurl"] is not { } url || !WebviewRoot.IsWebAddress(url)
            || (file != null && (file.Length == 0 || !file.All(static sign => char.IsLetterOrDigit(sign) || sign is '_' or '-' or '.'))))
        {
            link.Cancel();
            return;
        }

        // Without a file name the picture can only come from the network. IsOnline has already
        // shown the notice and arranged the Cancel, so nothing else is called here.
        if (file == null && !IsOnline(link))
            return;

        // The query of the address serves as the version of the picture, and null means that it
        // has none.
        string? version = UriQuery.ExtractQueryText(url);
        // Without a file name this path has a gap in it, but then the branch that loads from the
        // network runs, which doesn't use it.
        string path = $"{AssetControl.PATH_FOLDER_IMAGE}fullpop/{file}.i.bytes";
        LoadingIndicator.Active();
        FullPopImageSaveResult = file == null
            ? URLsControl.LoadFrom_Location(
                WWWFile.TYPE.Texture, WWWFile.Location.CreateNet(url, version == null), WWWFile.OPTION_AUTO_DELETE,
                WWWFile.ORDER.Foremost, Show)
            : URLsControl.LoadFrom_File_or_Location(
                WWWFile.TYPE.Texture, path, version, WWWFile.Location.CreateAuto(path, url, version), WWWFile.OPTION_AUTO_DELETE,
                WWWFile.ORDER.Foremost, Show);

        // If nothing was loaded, the popup still opens, just without a picture, so the indicator
        // is completed and the link gets its answer.
        void Show(WWWFile.Result loaded)
        {
            LoadingIndicator.Complete();
            var p = new Popup.Params { btnOkIsImage = true, imageTexture = loaded.Value?.Texture, imageTextureNativeSize = true };
            ViewControl.OpenPopup("System/Popup_Full_Image", p, (_, answer) =>
            {
                // This has to be cleared before the next link opens. That link may be another
                // "fullpopup1", whose own result would otherwise be erased.
                FullPopImageSaveResult = null;
                // The next link takes over both callbacks, so it gives the result in place of this
                // one, and the caller isn't answered twice.
                if (answer.isOk && link["link"] is { Length: > 0 } next)
                    OpenUri(next, external: false, link.Callback, link.NetworkError);
                else
                    link.Answer(answer.isOk);
            });
        }
    }

    static void OpenStorePopup(Link link)
    {
        // The list is updated first because the default tab depends on it: Recommend if it has
        // entries, otherwise Diamond.
        RecommendStoreControl.UpdateDisplayList();
        StorePopup.TYPE tab = RecommendStoreControl.DisplayList.Count > 0 ? StorePopup.TYPE.Recommend : StorePopup.TYPE.Diamond;
        short code = -1;
        if (link["menu"] is { } named)
        {
            if (!short.TryParse(named, out code) || StoreMenuControl.Find(code) is not { } menu)
            {
                link.Cancel();
                return;
            }

            // The tab comes from the first menu in the group of the named one, not from the named
            // menu itself. Its code is still passed on to the store below.
            tab = StoreMenuControl.MenusOf(menu.TapGroup).FirstOrDefault()?.StoreType ?? StorePopup.TYPE.NewBanner;
        }

        if (tab == StorePopup.TYPE.PopupStore)
        {
            PopupListStoreAssist.Open(_ =>
            {
                PopupListStoreControl.IsBuy = false;
                link.Ok();
            }, notice: false);
        }
        else
        {
            StoreAssist.Open(tab, link.Ok, loadedCallback: null, PaymentCategory.MAX, code);
        }
    }

    static void OpenEvent(Link link, MissionPopup.TAP eventTap)
    {
        // Stays 0 if the link has no group code or an empty one. A group code that isn't a short
        // cancels the command.
        short group = 0;
        // A bare command without values opens the mission popup on the given tab, and the caller
        // gets no result.
        if (link.Values.Count == 0)
            MissionAssist.Open(static _ => Popup.CloseAll(isAbort: false), eventTap);
        else if (!short.TryParse(link["eventType"], out short type) || !short.TryParse(link["eventCode"], out short code)
            || (link["groupCode"] is { Length: > 0 } named && !short.TryParse(named, out group)))
            link.Cancel();
        else if ((EventManagementType)type == EventManagementType.COLLECT)
            OpenCollectEvent(link);
        else if ((EventManagementType)type is EventManagementType.MISSION or EventManagementType.NEWBIE or EventManagementType.COMEBACK)
            OpenEventMissions(link, code, group);
        else
            link.Cancel();
    }

    static void OpenCollectEvent(Link link)
    {
        if (CollectEventControl.GetOpenCollectEventData() == null)
        {
            NothingToShow(link);
            return;
        }

        CollectEventAssist.Open(_ => link.Cancel());
    }

    static void OpenEventMissions(Link link, short code, short group)
    {
        // Both pictures are loaded before the popup opens. The callback is handed over as it is,
        // so nothing here reports Ok.
        if (EventManagementControl.FindMission(code) is { } row)
            AssetControl.PreloadBusy(
                [row.EventHeadPath, row.EventTailPath],
                () => EventMissionAssist.Open(row.EventCode, callback: null, link.Callback, loadedCallback: null, group));
        else
            NothingToShow(link);
    }

    static void OpenEventAttendancePopup(Link link)
    {
        // A missing or invalid code becomes 0, which is then looked up like any other. OpenIndex
        // is set even if no row is found.
        _ = short.TryParse(link["code"], out short code);
        AttendanceManagementControl.OpenIndex = code;
        if (AttendanceManagementControl.Find(code) is not { } row)
            link.Cancel();
        else if (row.AttendanceGroup != null)
            EventAttendanceAssist.Open(code, isEvent: true, _ => EventAttendanceControl.OpenPopupStore(link.Ok, AttendanceType.NONE));
        else
            PlaytimeAttendanceAssist.Open(link.Ok);
    }

    static void OpenStarPassPopup(Link link)
    {
        // A missing or invalid event code becomes -1, which is used both for the premium check and
        // for opening the pass.
        int pass = int.TryParse(link["eventCode"], out int code) ? code : -1;
        // The type is compared in lower case. "purchase" leads to the offer only while the premium
        // pass isn't owned; after that it shows the tier rewards, like an unknown or missing type.
        StarPassAssist.OPEN_TYPE view = link["type"]?.ToLowerInvariant() switch
        {
            "mission" => StarPassAssist.OPEN_TYPE.MISSION_VIEW,
            "purchase" when !StarPassControl.StarPassPremiumState(pass) => StarPassAssist.OPEN_TYPE.BUY_PREMIUM_PASS,
            _ => StarPassAssist.OPEN_TYPE.TIER_REWARD_VIEW,
        };
        // The result is given as soon as it is known whether the pass opens, not when it closes.
        StarPassAssist.Open(callback: null, view, isOpen =>
        {
            if (isOpen)
                link.Ok();
            else
                NothingToShow(link);
        }, pass);
    }

    static void OpenReward(Link link)
    {
        if (link["type"] == "sso")
            QuorvaAccountControl.RequestQuorvaAccountReward(link.Answer);
        else
            link.Cancel();
    }

    static void OpenOfferwall(Link link)
    {
        // The type can be a number or a name. "2" is used as 2 without a check against the enum, a
        // name must match in upper and lower case, and an unknown name gives the basic type. A
        // missing type counts as 0.
        string named = link["type"] ?? "0";
        if (!int.TryParse(named, out int kind))
            kind = (int)(Enum.IsDefined(typeof(ADAssist.OfferwallType), named) ? Enum.Parse<ADAssist.OfferwallType>(named)
                : ADAssist.BasicOfferwallType);
        ADAssist.Open(ADType.Offerwall, kind, _ => link.Ok(), popup: null);
    }

    /// <summary>
    /// The caller gets no result from this command.
    /// </summary>
    static void RefreshMessages(Link link) => MessageControl.GetMessageList(isForce: true, LoadingIndicator.Until(static _ => { }));

    /// <summary>
    /// The link gets Ok whatever the update returns, since the bool is ignored.
    /// </summary>
    static void UpdateUserData(Link link) => UserControl.UpdatePlayerInfo(LoadingIndicator.Until((bool _) => link.Ok()).Invoke);

    static void OpenLobbyBgStore(Link link) => MyLobbyAssist.EventBannerOpenBgStore(link.Ok);
    static void OpenPostBoxPopup(Link link) => MessageAssist.Open((_, answer) => link.Answer(answer.isOk), () => link.Answer(false));
    static void OpenEventBannerPopup(Link link) => EventBannersAssist.Open(link.Ok);
    static void OpenSignupPopup(Link link) => SignUpAssist.Open(link.Answer);
    static void OpenMusicBattlePopup(Link link) => MusicBattleAssist.Open(link.Ok, ClosePopups, isAutoOpenLobby: false);
}
