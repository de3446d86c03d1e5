using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>What the buttons of a mission's row do, in whichever popup it is listed.</summary>
static class MissionSteps
{
    /// <param name="source">What the analytics call the reward; none where they aren't told.</param>
    /// <param name="shown">The reward has been seen, and the popup is back.</param>
    /// <param name="gone">The player has been told that the mission's time is over, and the popup is back.</param>
    /// <param name="request">Asks for the reward, where that isn't a call of <see cref="MissionControl"/>.</param>
    /// <param name="failed">Hears any other failure.</param>
    public static void Claim(
        Popup popup, long progressId, string? source, Action shown, Action gone,
        Action<long, Action<int, List<RecentProvide>?>>? request = null, Action<int>? failed = null)
    {
        LoadingIndicator.Active();
        (request ?? MissionControl.GetMissionReward)(progressId, (code, granted) =>
        {
            LoadingIndicator.Complete();
            switch ((ResponseCode)code)
            {
                case ResponseCode.OK:
                    if (source != null)
                        TrackingBusinessControl.SendProvideList(ProvideControl.CreateList(granted), null, source);
                    ProvideControl.Grant(granted, ProvideControl.Param.Standard, StepAside(popup, shown));
                    break;
                case ResponseCode.NOT_EXISTS_MISSION:
                    ViewControl.OpenLocalePopup(PopupCodes.NOT_EXISTS_MISSION_POPUP, StepAside(popup, gone));
                    break;
                default:
                    failed?.Invoke(code);
                    break;
            }
        });
    }

    /// <summary>Hides a popup, and answers what brings it back.</summary>
    public static Action<bool> StepAside(Popup popup, Action? then = null)
    {
        popup.Hide();
        return _ =>
        {
            if (!popup.IsAlive())
                return;

            popup.Show();
            if (popup.IsOpened)
                then?.Invoke();
        };
    }

    /// <summary>Answers whether it was a link at all.</summary>
    public static bool Follow(Popup popup, string? link, Action<UriExecuteControl.URI_RESULT>? done)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out _))
            return false;

        UriExecuteControl.OpenUri(link, false, done, UriExecuteControl.MakeWay(popup));
        return true;
    }

    public static T Headed<T>(T p, int popupCode) where T : Popup.Params
    {
        (p.icon, p.title) =
            (LocaleControl.GetString(popupCode, LocaleType.Icon, 0), LocaleControl.GetString(popupCode, LocaleType.Title, 0));
        return p;
    }
}
