/*
 * Goes through the permissions that suit the Android version, one at a time, and runs the given
 * action only after the last is granted. CheckServerStatus starts this once its time request has
 * been answered and no maintenance page is set, with JudgeServer as the action, so ServerState
 * stays undecided until then. A refusal that allows asking again loops through a popup. Any other
 * refusal ends in quitting or restarting, and the action doesn't run.
 */
using System.Collections;
using Glimmerix.App;
using Glimmerix.Platforms;
using Glimmerix.Storage;
using AndroidPermission = Glimmerix.Platforms.PermissionsManager.AndroidPermission;

namespace Glimmerix.Net;

/// <summary>Asks for a phone's permissions before the game goes on. A desktop has all of them, so nobody is asked there.</summary>
public static partial class NetworkControl
{
    static void CheckPermissions(Action granted)
    {
        // Android 13 (SDK 33) split shared storage into one permission for each kind of media, so
        // SDK 33 checks four permissions and SDK 32 two.
        AndroidPermission[] permissions = PermissionsManager.SDKInt > 32
            ?
            [
                AndroidPermission.READ_PHONE_STATE, AndroidPermission.READ_MEDIA_IMAGES, AndroidPermission.READ_MEDIA_VIDEO,
                AndroidPermission.READ_MEDIA_AUDIO,
            ]
            : [AndroidPermission.READ_PHONE_STATE, AndroidPermission.WRITE_EXTERNAL_STORAGE];
        Check(0);

        // Each grant calls Check with the next index, so requests don't overlap. With two
        // permissions, Check(2) finds none left and runs granted.
        void Check(int index)
        {
            if (index < permissions.Length)
                CheckPermission(permissions[index], () => Check(index + 1));
            else
                granted();
        }
    }

    static void CheckPermission(AndroidPermission permission, Action callback)
    {
        // MAX and values above it pass like a permission already held: the callback runs at once,
        // without a request.
        if (permission >= AndroidPermission.MAX || PermissionsManager.IsPermissionGranted(permission))
        {
            callback();
            return;
        }

        PermissionsManager.RequestPermission(permission, (_, answer) =>
        {
            switch (answer)
            {
                case AndroidRuntimePermissions.Permission.Granted:
                    callback();
                    break;
                case AndroidRuntimePermissions.Permission.ShouldAsk:
                    // Back is enabled just for the popup, and disabled before the same permission
                    // is checked again. The rounds have no limit.
                    SceneControl.IsEnableBackButton = true;
                    ViewControl.PermissionUpdatePopup(permission, _ =>
                    {
                        SceneControl.IsEnableBackButton = false;
                        CheckPermission(permission, callback);
                    });
                    break;
                default:
                    LeadToSettings();
                    break;
            }
        });
    }

    static void LeadToSettings()
    {
        LoadingIndicator.Complete();
        ViewControl.OpenPopup(
            "System/Popup_Exception_2Btn",
            new Popup.Params
            {
                icon = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_POPUP_ICON),
                title = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_POPUP_TITLE),
                message = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_DONTASKAGAIN_MSG),
                btnOkText = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_DONTASKAGAIN_OK),
                btnCancelText = LocaleControl.GetString_DeviceLanguage(LocaleCodes.PERMISSION_ACCEPT_DONTASKAGAIN_CANCEL),
                foremost = true,
                backBtnIsOk = true,
            },
            (_, result) =>
            {
                // With backBtnIsOk set, the back button counts as OK and quits too.
                if (result.isOk)
                {
                    SystemControl.Quit();
                    return;
                }

                AndroidMenuMover.GotoMenu(AndroidMenuMover.MENU.APPLICATION_DETAILS_SETTINGS);
                CoroutineTaskManager.AddTask(RestartSoon());
            });

        static IEnumerator RestartSoon()
        {
            // The reset comes half a second after the settings are requested, whatever the player
            // changes there.
            yield return After.RealSeconds(0.5);
            SystemControl.Reset();
        }
    }
}
