/*
 * Keeps a working copy of the delay, which the minus and plus buttons change together with the
 * lane's position. The stored delay changes only when the Save event reaches OnSave, so closing
 * the popup in any other way leaves it as it was. BgmPlayer's flag is up from the build until the
 * close.
 */
using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>Notes move past a mark and tick. The player changes the delay until the sound and the picture fit together.</summary>
public sealed class BluetoothPopup : Popup<BluetoothPopup.Params>
{
    public enum EventType { Save }

    public new sealed class Params : Popup.Params
    {
        /// <summary>The delay in seconds.</summary>
        public float bluetoothTime;
        public string contentsText = "";
    }

    const float INTERVAL_MIN = 0, INTERVAL_MAX = 1, INTERVAL_VALUE = 0.05f;

    public Label timeLabel = null!, contentsLabel = null!;
    public BluetoothSyncView syncNoteView = null!;

    float bluetoothTime;

    protected override void OnBuild()
    {
        base.OnBuild();
        contentsLabel.Text = Shown.contentsText;
        ShowTime(Shown.bluetoothTime);
        SetSyncNoteView(true);
        BgmPlayer.IsBluetoothSync = true;
        this.On(EventType.Save, OnSave);
    }

    protected override void OnClose() => BgmPlayer.IsBluetoothSync = false;

    public void OnMinus() => Step(-1, bluetoothTime > INTERVAL_MIN);
    public void OnPlus() => Step(1, bluetoothTime < INTERVAL_MAX);
    public void OnSave() => GameControl.BluetoothEarphonesDelayTime = bluetoothTime;
    public void SetSyncNoteView(bool play) => syncNoteView.IsBluetoothSettingSound = play;

    public override void OnBack() => OnExit();

    /// <summary>
    /// Hides the popup and silences the lane while the question is open. Declining brings both back
    /// with the unsaved delay intact.
    /// </summary>
    public void OnExit()
    {
        SoundFx.Play(AssetControl.SOUND_CANCEL);
        Hide();
        SetSyncNoteView(false);
        ViewControl.OpenLocalePopup(PopupCodes.BLUETOOTH_SETTING_CANCEL_POPUP, leaves =>
        {
            if (leaves)
            {
                Close();
                return;
            }

            Show();
            SetSyncNoteView(true);
        });
    }

    void Step(int direction, bool hasRoom)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (!hasRoom)
            return;

        // Rounding keeps float errors from piling up, so the limits are met exactly: 0.95 plus a
        // step gives 1, and OnPlus then finds no room. The lane shifts relative to where it is, so
        // it must move once for each step shown here.
        ShowTime(MathF.Round(bluetoothTime + direction * INTERVAL_VALUE, 2));
        syncNoteView.Shift(direction);
    }

    void ShowTime(float seconds)
    {
        bluetoothTime = seconds;
        timeLabel.Text = seconds.ToString("0.00", CultureInfo.InvariantCulture);
    }
}
