/*
 * Drives the popup that sets the delay of wireless earphones. One test presses its buttons and
 * checks which ways of closing it answer the callback and change the stored delay; the other
 * counts the ticks of its note lane frame by frame.
 */
using Glimmerix.App;
using Glimmerix.Session;
using Glimmerix.Settings;

namespace Glimmerix.Tests;

public sealed class Earphones
{
    [Fact]
    public void TheDelayStaysInItsRangeAndIsKeptOnlyByOk()
    {
        using var game = GameRun.Seasoned();
        List<bool> answers = [];
        BluetoothAssist.Open(answers.Add);
        Press("BtnMinus", 1, "0.00");
        // One step is 0.05, as 13 presses from 1.00 to 0.35 show. Twenty presses cross the range
        // from 0.00, and the 21st must change nothing.
        Press("BtnPlus", 21, "1.00");
        game.Back();
        game.Touch("Cancel");
        Press("BtnMinus", 13, "0.35");
        game.Touch("BtnOk");
        game.WaitFor("while “Wireless earphones” is on");
        game.Wait(Toast.ShowTime + 1);

        BluetoothAssist.Open(answers.Add);
        Press("BtnPlus", 1, "0.40");
        // 0.40 is eight steps, and each moves the note by 9.
        Assert.Equal(8 * 9, game.WaitForPopup<BluetoothPopup>().syncNoteView.Object.Rect!.AnchoredPosition.X);
        game.Back();
        game.Touch("Leave");

        // The question comes without a change, too.
        BluetoothAssist.Open(answers.Add);
        game.WaitForPopup<BluetoothPopup>();
        game.Back();
        game.Touch("Leave");

        // Nobody answers when the game starts anew meanwhile.
        BluetoothAssist.Open(answers.Add);
        game.WaitUntil(static () => BgmPlayer.IsBluetoothSync, "The ticking");
        Popup.Focused!.Abort();
        // Only the OK answers true. The two exits by Leave answer false, and the aborted popup
        // adds no answer.
        Assert.Equal([true, false, false], answers);
        Assert.Equal((0.35f, false), (GameControl.BluetoothEarphonesDelayTime, BgmPlayer.IsBluetoothSync));

        void Press(string button, int times, string shown)
        {
            for (int i = 0; i < times; i++)
                game.Touch(button);
            game.WaitFor(shown);
        }
    }

    [Fact]
    public void EveryNoteTicksOnceAlsoAcrossTheLanesJump()
    {
        using var game = GameRun.Seasoned();
        BluetoothAssist.Open(null);
        BluetoothSyncView lane = game.WaitForPopup<BluetoothPopup>().syncNoteView;
        List<int> frames = [];
        for (int frame = 0, heard = lane.Ticks; frame < 40 * 60; frame++, heard = lane.Ticks)
        {
            game.Step();
            if (lane.Ticks != heard)
                frames.Add(frame);
        }

        Assert.InRange(frames.Count, 38, 41);
        // A tick left out would show as a gap of about 120 frames.
        Assert.All(frames.Zip(frames.Skip(1), static (one, next) => next - one), static gap => Assert.InRange(gap, 59, 61));
    }
}
