using Glimmerix.App;
using Glimmerix.Events;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Pass;

/// <summary>Opens a pass, or the banners of all passes, and knows when their states or missions must be loaded again.</summary>
public static class StarPassAssist
{
    public enum OPEN_TYPE { TIER_REWARD_VIEW, MISSION_VIEW, BUY_PREMIUM_PASS, BANNER }

    /// <summary>EVENT_NULL means that there was nothing to show.</summary>
    public enum POPUP_EVENT_TYPE { EVENT_NULL, CLOSE, ON_BTN_X }

    public delegate void CompleteCallback(POPUP_EVENT_TYPE type);

    public static bool IsOpenStarPass => StarPassControl.IsStarPassOpen;

    /// <param name="opencallback">Gets whether a pass's popup was opened. Called before <paramref name="callback"/>.</param>
    /// <param name="starpassID">-1 for the pass that was opened last, or for the first one if that is over.</param>
    public static void Open(CompleteCallback? callback, OPEN_TYPE type, Action<bool>? opencallback, int starpassID)
    {
        if (type == OPEN_TYPE.BANNER)
        {
            StartBanner(callback, opencallback);
            return;
        }

        if (starpassID != -1)
            StarPassControl.StarPassID = starpassID;
        else if (StarPassControl.DisplayData == null)
            StarPassControl.StarPassID = StarPassControl.DisplayDatas.Keys.FirstOrDefault();
        if (StarPassControl.DisplayData is not { MissionData: { } weeks } pass || !weeks.ContainsKey(PassMissionControl.Daily))
        {
            opencallback?.Invoke(false);
            callback?.Invoke(POPUP_EVENT_TYPE.EVENT_NULL);
            return;
        }

        var p = new StarPassPopup.Params
        {
            title = EventOf(StarPassControl.StarPassID)?.EventName, seasonEndTime = TimeControl.PeriodText(pass.Row.Start, pass.Row.End),
            openTabType = type,
        };
        ViewControl.OpenPopup<StarPassPopup>(p, (_, result) =>
        {
            callback?.Invoke(EndOf(result));
            if (p.openUri)
                PopupRoot.Instance?.ClosePopupForce_Target<EventBannersPopup>();
        }, _ => opencallback?.Invoke(true));
    }

    static void StartBanner(CompleteCallback? callback, Action<bool>? opencallback)
    {
        if (!IsOpenStarPass)
        {
            OpenPopup_StarPassPeriod(() =>
            {
                opencallback?.Invoke(false);
                callback?.Invoke(POPUP_EVENT_TYPE.EVENT_NULL);
            });
            return;
        }

        EventManagementControl.UpdateDisplayList();
        var p = new StarPassBannerPopup.Params
        {
            title = Say(LocaleCodes.SEASON_PASS),
            clickedEventCallback = OnClickedBannerItem, clickedEventDetailCallback = OnClickedBannerItemDetail,
        };
        ViewControl.OpenPopup<StarPassBannerPopup>(p, (_, result) => callback?.Invoke(EndOf(result)));
    }

    static void OnClickedBannerItem(Popup popup, StarPassControl.AssetData pass) => UnlessOver(popup, pass, () => Open(how =>
    {
        if (how == POPUP_EVENT_TYPE.ON_BTN_X)
            ShowBanners(popup);
        else
            popup.Live()?.Close();
    }, OPEN_TYPE.TIER_REWARD_VIEW, opencallback: null, pass.StarPassID));

    static void OnClickedBannerItemDetail(Popup popup, StarPassControl.AssetData pass) => UnlessOver(popup, pass, () =>
    {
        var p = new NoticeTexts(0, LocaleCodes.MISSION_EVENT_TITLE, 0, LocaleCodes.COMMON_OK).ToParams();
        p.message = EventOf(pass.StarPassID)?.HelpDesc;
        ViewControl.OpenNoticePopup(p, _ => popup.ShowIfOpen());
    });

    /// <summary>A pass that is over keeps its banner until the player presses it. Then the banners of the next season come.</summary>
    static void UnlessOver(Popup banners, StarPassControl.AssetData pass, Action then)
    {
        banners.Hide();
        if (!pass.IsOver)
        {
            then();
            return;
        }

        GetStarPassState(_ =>
        {
            EventManagementControl.UpdateDisplayList();
            OpenPopup_StarPassPeriod(() => ShowBanners(banners));
        });
    }

    static void ShowBanners(Popup popup)
    {
        if (!popup.IsAlive() || !popup.IsOpened)
            return;

        if (!IsOpenStarPass)
        {
            popup.Close();
            return;
        }

        popup.Refresh();
        popup.Show();
    }

    static POPUP_EVENT_TYPE EndOf(Popup.Result result) => result.isX ? POPUP_EVENT_TYPE.ON_BTN_X : POPUP_EVENT_TYPE.CLOSE;

    internal static EventManagementControl.Data? EventOf(int starpassID) =>
        EventManagementControl.Find(EventManagementType.STARPASS, starpassID);

    /// <summary>Tells that the season is over.</summary>
    public static void OpenPopup_StarPassPeriod(Action? callback) =>
        ViewControl.OpenLocalePopup(PopupCodes.STAR_PASS_TIEM_OVER, _ => callback?.Invoke());

    public static bool IsRefreshStarPassInfo() => TimeControl.CurrentTime - StarPassControl.RefreshTime >= TimeControl.ResetMargin;
    public static bool IsMissionChanged(DateTime now) => IsOpenStarPass && now >= StarPassControl.MissionRefreshTime;

    public static void GetStarPassState(Action<int> callback) => StarPassControl.GetStarPassState(LoadingIndicator.Until(callback));

    /// <summary>Loads the missions after some were over, and then the points that these have brought.</summary>
    public static void TurnMissions(Action callback) =>
        GetMissionList(() => StarPassControl.RefreshPoints(LoadingIndicator.Until(callback)));

    /// <summary>Loads the missions. The callback comes even if that fails.</summary>
    public static void GetMissionList(Action? callback) => StarPassControl.GetMissionList(LoadingIndicator.Until(code =>
    {
        if ((ResponseCode)code is not (ResponseCode.OK or ResponseCode.NOT_STARPASS_PERIOD))
            ApiExceptControl.Except(code, null);
        callback?.Invoke();
    }));
}
