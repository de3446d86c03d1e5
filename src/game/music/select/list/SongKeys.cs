using System.Numerics;
using Glimmerix.App;

namespace Glimmerix.Music;

/// <summary>
/// Gives the list the keyboard: up and down go from song to song, left and right through the difficulties, Enter starts. Tab leads to the
/// screen's other controls, and a click brings the keys back.
/// </summary>
public sealed class SongKeys : Component, IKeys, IEachFrame
{
    public required SelectMusicView view;

    public void EachFrame()
    {
        Pointer pointer = Pointer.Main;
        bool isFree = !pointer.ShowsFocus || pointer.Selected is not { IsActiveInTree: true };
        if (pointer.Selected != Object && isFree && Input.Touches.IsEmpty && (IsWaiting || IsInFront))
            pointer.Select(Object);
    }

    public bool OnKeys(in InputEvent input)
    {
        if (input.Kind != InputKind.KeyDown)
            return false;
        if (!IsInFront)
            return IsWaiting;

        switch (input.Key)
        {
            case Key.Up or Key.Down:
                view.DoEvent(SelectMusicView.EVENT.Step, input.Key == Key.Up ? -1 : 1);
                return true;
            case Key.Left or Key.Right:
                view.StepDifficult(input.Key == Key.Left ? -1 : 1);
                return true;
            case Key.Return or Key.Enter when !input.IsRepeat:
                view.DoEvent(SelectMusicView.EVENT.Start, null);
                return true;
            default:
                return false;
        }
    }

    /// <summary>While the rows arrive, keys do nothing: they must not wander off to another control.</summary>
    bool IsWaiting => view.IsTouchLockActive && !Popup.IsShown;

    /// <summary>Whether a finger would reach the list: no popup, menu or lock lies over it.</summary>
    bool IsInFront => Object.GetInParents<Canvas>()?.Camera is { } camera
        && TouchTest.Find((Vector2)camera.WorldToScreen(Transform.Placement.Point((Vec3)Object.Rect!.Bounds.Center)), out _) is { } front
        && front.Transform.IsBelow(Transform);
}
