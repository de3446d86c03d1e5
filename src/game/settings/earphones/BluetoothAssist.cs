using Glimmerix.App;
using Glimmerix.Session;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>Lets the player set the delay of wireless earphones.</summary>
public static class BluetoothAssist
{
    /// <param name="isOk">Whether the delay was saved.</param>
    public delegate void CompleteCallback(bool isOk);

    static readonly NoticeTexts texts =
        new(BLUETOOTH_SETTING__ICON, BLUETOOTH_SETTING_TITLE, 0, BLUETOOTH_SETTING_OK, BLUETOOTH_SETTING_CANCEL);

    public static void Open(CompleteCallback? callback)
    {
        BluetoothPopup.Params p = texts.Into(new BluetoothPopup.Params
        {
            contentsText = Say(BLUETOOTH_SETTING_MESSAGE),
            bluetoothTime = GameControl.BluetoothEarphonesDelayTime,

            // The lane is only placed when the popup is made, by the delay that is stored then.
            recycle = false,
        });
        ViewControl.OpenPopup<BluetoothPopup>(p, (popup, result) =>
        {
            if (result.isOk)
            {
                popup!.DoEvent(BluetoothPopup.EventType.Save, null);
                Toast.Tell(BLUETOOTH_SETTING_SUCCESS);
            }

            callback?.Invoke(result.isOk);
        });
    }
}
