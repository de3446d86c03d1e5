using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Platforms;
using Glimmerix.Storage;

namespace Glimmerix.Rewards;

/// <summary>What the buttons of missions do, in all popups that list them.</summary>
static class MissionSteps
{
    /// <param name="source">The reward's name for analytics. Null if it isn't reported.</param>
    /// <param name="shown">Called when the player has seen the reward and the popup is visible again.</param>
    /// <param name="gone">Called when the player was told that the mission is over, and the popup is visible again.</param>
    /// <param name="request">Asks for the reward, if that isn't done by <see cref="MissionControl"/>.</param>
    /// <param name="failed">Called after any other failure.</param>
    public static void Claim(
        Popup popup, long progressId, string? source, Action shown, Action gone,
        Action<long, Action<int, List<RecentProvide>?>>? request = null, Action<int>? failed = null)
    {
        (request ?? MissionControl.GetMissionReward)(progressId, LoadingIndicator.Until((int code, List<RecentProvide>? granted) =>
        {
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
        }));
    }

    /// <summary>Hides a popup, and returns the action that shows it again.</summary>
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

    /// <summary>Opens a link. Returns false if the text isn't one.</summary>
    public static bool Follow(Popup popup, string? link, Action<UriExecuteControl.URI_RESULT>? done)
    {
        if (!Uri.TryCreate(link, UriKind.Absolute, out _))
            return false;

        UriExecuteControl.OpenUri(link, external: false, done, UriExecuteControl.MakeWay(popup));
        return true;
    }
}
