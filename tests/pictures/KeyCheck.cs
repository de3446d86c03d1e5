using Glimmerix.App;
using Glimmerix.Engine;
using Glimmerix.Ui;

namespace Glimmerix.Tests;

/// <summary>Presses Escape or Enter on the popup in front, and finds where that doesn't do what a player expects.</summary>
static class KeyCheck
{
    /// <summary>In seconds. A popup may hold the keys until it has shown what it has to show.</summary>
    const double Patience = 12;

    public static bool Means(Popup? popup, Key key) =>
        popup is { IsOpened: true } && (key == Key.Escape || key == Key.Return && ButtonOfEnter(popup) != null);

    public static List<string> Look(GameRun game, Key key)
    {
        Popup popup = Popup.Focused!;
        string name = popup.Object.Name;
        bool wasBusy = LoadingIndicator.IsActive;
        if (!(key == Key.Escape ? Leaves(game, popup) : GoesOn(game, popup)))
            return [$"{name}: {key} does nothing"];

        for (double end = TestTime.Seconds + Patience; !wasBusy && IsBusy(); game.Step())
            if (TestTime.Seconds > end)
                return [$"{name}: the game stays busy after {key}"];

        return [];

        static bool IsBusy() => LoadingIndicator.IsActive && Popup.Focused is not { IsAwaitedByBusy: true };
    }

    /// <summary>Escape closes the popup or goes back a step. Only a choice without a way out may be deaf to it, and the title.</summary>
    static bool Leaves(GameRun game, Popup popup)
    {
        (Popup?, Popup.Params?, string) before = Seen();
        return Press(game, Key.Escape, () => Seen() != before)
            || SceneControl.SceneId == SceneControl.SCENE_TYPE.Title || popup is { BtnXVisible: false, GetParam.backBtnLock: true };

        // Clocks run by themselves.
        (Popup?, Popup.Params?, string) Seen() => (Popup.Focused, Popup.Focused?.GetParam,
            string.Concat(game.Texts.SelectMany(static text => text).Where(static letter => !char.IsDigit(letter))));
    }

    /// <summary>Whether Enter presses the popup's main button. In a form it passes the fields first.</summary>
    static bool GoesOn(GameRun game, Popup popup)
    {
        bool isPressed = false;
        if (ButtonOfEnter(popup) is not { } button)
            return true;

        button.Clicked += () => isPressed = true;
        return Press(game, Key.Return, () => isPressed);
    }

    /// <summary>The button that Enter must press: the yellow or the only one. Enter never leaves a popup, except a mere offer.</summary>
    static Button? ButtonOfEnter(Popup popup)
    {
        Button[] all = [.. popup.Object.GetAllInTree<Button>().Where(Pointer.Reaches)];
        if (popup.IsOffer)
            return Array.Find(all, static button => button.Object.Name == "BtnX");

        Button[] yellow = [.. all.Where(static button => button is TicketButton { Look.IsMain: true })];
        return (yellow is [] ? all : yellow) is [var only] && only.Object.Name is var name && name != "BtnX" && !name.EndsWith("Cancel")
            ? only
            : null;
    }

    static bool Press(GameRun game, Key key, Func<bool> hasAnswered)
    {
        for (double end = TestTime.Seconds + Patience; TestTime.Seconds < end;)
        {
            game.Press(key);
            game.Wait(0.5);
            if (hasAnswered())
                return true;
        }

        return false;
    }
}
