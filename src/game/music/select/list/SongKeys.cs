using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>
/// Gives the keyboard to the list. Up and down choose a song, left and right the difficulty, and Enter starts. Tab leads to the other
/// controls, and a click returns the keys to the list.
/// </summary>
public sealed class SongKeys : Component, IKeys, IEachFrame
{
    public required SelectMusicView view;

    public void EachFrame()
    {
        Pointer pointer = Pointer.Main;

        // While rows slide in, keys do nothing. Otherwise they could choose another control.
        pointer.UsesKeys = !view.IsTouchLockActive || Popup.IsShown;
        bool isFree = !pointer.ShowsFocus || pointer.Selected is not { IsActiveInTree: true };
        if (pointer.Selected != Object && isFree && Input.Touches.IsEmpty && Pointer.Reaches(Object))
            pointer.Select(Object);
    }

    protected override void Disabling() => Pointer.Main.UsesKeys = true;

    public bool OnKeys(in InputEvent input)
    {
        if (input.Kind != InputKind.KeyDown)
            return false;

        switch (input.Key)
        {
            case Key.Up or Key.Down:
                view.DoEvent(SelectMusicView.EVENT.Step, input.Key == Key.Up ? -1 : 1);
                return true;
            case Key.Left or Key.Right:
                view.StepDifficult(input.Key == Key.Left ? -1 : 1);
                return true;
            case Key.Return when !input.IsRepeat:
                view.DoEvent(SelectMusicView.EVENT.Start, null);
                return true;
            default:
                return false;
        }
    }
}
