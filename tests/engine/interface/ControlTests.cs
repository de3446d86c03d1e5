/*
 * Drives buttons, toggles and keyboard focus with simulated taps, key presses and frames, then
 * reads back states, tints, events and the selected object. Control puts an Image on the sheet and
 * adds the control to the same object; the Sheet base supplies Root, Put and the input calls.
 * Positions count from the middle of the sheet, so the geometry decides what a tap hits and where
 * an arrow key leads. The steps of a test build on each other: selection, hover and recorded
 * events carry over from one block to the next.
 */
using Glimmerix.Engine;

namespace Glimmerix.Tests;

public sealed class ControlTests : Sheet
{
    /// <summary>
    /// The Image goes onto the object first, so the control has a graphic that can be hit and
    /// tinted.
    /// </summary>
    T Control<T>(string name, float x = 0, float y = 0) where T : Selectable, new()
    {
        Image face = Put<Image>(Root, name, x, y);
        return face.Object.Add<T>();
    }

    [Fact]
    public void AButtonClicksWhileItReacts()
    {
        int clicks = 0;
        Button button = Control<Button>("b");
        button.Clicked += () => clicks++;
        Tap(0, 0);
        button.Interactable = false;
        // This tap falls while the button is not interactable, so of the first two taps one
        // counts.
        Tap(0, 0);
        Assert.Equal(1, clicks);
        Assert.Equal(ControlState.Disabled, button.State);

        button.Interactable = true;
        Tap(0, 0);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void AButtonShowsItsStateInTintsAndLeavesTheColourAlone()
    {
        Button button = Control<Button>("b");
        button.Tints = button.Tints with { Pressed = Color.Black, Highlighted = new Color(1, 0, 0) };
        Graphic face = button.TargetGraphic!;
        Hover(0, 0);
        // Ten frames are enough for a tint to reach its goal, while the two frames after the press
        // below catch it on the way from red to black.
        Step(10);
        Assert.Equal(new Color(1, 0, 0), face.Tint);

        Down(0, 0);
        Step(2);
        Assert.InRange(face.Tint.R, 0.1f, 0.9f);
        Step(10);
        Assert.Equal(Color.Black, face.Tint);
        // The tint is kept apart from the graphic's own colour, which has to stay white through
        // all of this.
        Assert.Equal(Color.White, face.Color);

        // Leaving the button with the finger down keeps it pressed; the release outside is what
        // returns it to Normal.
        Move(300, 0);
        Assert.Equal(ControlState.Pressed, button.State);
        Up(300, 0);
        Assert.Equal(ControlState.Normal, button.State);
    }

    sealed class Loud : Button
    {
        public readonly List<string> Seen = [];
        /// <summary>
        /// Records the transition instead of showing it, and marks those that are to happen without
        /// a fade.
        /// </summary>
        protected override void DoStateTransition(ControlState state, bool instant) => Seen.Add(state + (instant ? " at once" : ""));
    }

    [Fact]
    public void ATransitionCanBeReplaced()
    {
        Loud loud = Control<Loud>("b");
        Down(0, 0);
        Up(0, 0);
        loud.Interactable = false;
        // One touch passes through Highlighted both before and after Pressed. Of the six
        // transitions just the first is instant.
        Assert.Equal(["Normal at once", "Highlighted", "Pressed", "Highlighted", "Normal", "Disabled"], loud.Seen);
    }

    [Fact]
    public void OneToggleOfAGroupIsOnAndOnlyChangesAreTold()
    {
        var story = new List<string>();
        ToggleGroup group = Root.Object.Add<ToggleGroup>();
        var toggles = new Toggle[3];
        for (int i = 0; i < 3; i++)
        {
            // Declared inside the loop, so each handler below keeps its own letter.
            string name = "abc"[i].ToString();
            // The toggles lie at 0, 120 and 240, so a tap at one of these places meets a single
            // toggle.
            Toggle toggle = toggles[i] = Control<Toggle>(name, x: i * 120);
            toggle.Group = group;
            // Subscribed after the toggle has joined its group, so the story starts with what the
            // test itself does.
            toggle.Changed += on => story.Add(name + (on ? "+" : "-"));
        }

        // Sets the same value twice; the second assignment changes nothing and must not add
        // another "a+".
        toggles[0].IsOn = toggles[0].IsOn = true;
        Tap(120, 0);
        // The second tap hits a toggle that is already on. The group keeps it on, so nothing is
        // told.
        Tap(120, 0);
        Assert.Equal(["a+", "a-", "b+"], story);

        // Hidden toggles count as well: a tab may be chosen before its page is seen.
        toggles[2].Object.Active = false;
        // Switches "b" off through the group without an event for either toggle, which is why the
        // story still has three entries at the end.
        toggles[2].SetQuietly(true);
        toggles[2].Object.Active = true;
        Assert.False(toggles[1].IsOn);
        Tap(240, 0);
        Assert.True(toggles[2].IsOn);
        Assert.Equal(3, story.Count);
    }

    [Fact]
    public void KeysGoFromControlToControlAndPress()
    {
        var pressed = new List<string>();
        foreach ((string name, float x, float y) in new[] { ("a", -200f, 100f), ("b", 0f, 100f), ("c", 0f, -100f), ("hidden", 200f, 0f) })
        {
            Button button = Control<Button>(name, x, y);
            button.Clicked += () => pressed.Add(name);
        }

        // Lies over the button "hidden", which the keyboard must then pass over.
        Put<Image>(Root, "cover", x: 200);
        string Focused() => Pointer.Main.Selected?.Name ?? "";

        Press(Key.Tab);
        Assert.Equal("a", Focused());
        Assert.True(Pointer.Main.ShowsFocus);
        Press(Key.Right);
        // To the right of "b" there is just the covered button, so the second press leaves the
        // focus where it is.
        Press(Key.Right);
        Assert.Equal("b", Focused());
        Press(Key.Down);
        Assert.Equal("c", Focused());
        Assert.Equal(ControlState.Selected, Pointer.Main.Selected!.Get<Button>()!.State);
        Press(Key.Return);
        Press(Key.Tab);
        // Tab went from "c" past the covered button and round to "a", so Space presses "a".
        Press(Key.Space);
        Press(Key.Tab, KeyModifiers.Shift);
        Assert.Equal("c", Focused());
        Assert.Equal(["c", "a"], pressed);

        // When a popup closes, the keyboard goes back to the control that it was on before.
        SceneObject popup = Put<Image>(Root, "popup", y: -100).Object;
        // The popup has the same place as "c" and covers it, so "c" can't be reached until the
        // popup is gone.
        popup.Add<Button>();
        Press(Key.Tab);
        Press(Key.Down);
        Assert.Equal("popup", Focused());
        popup.Destroy();
        Step(2);
        Assert.Equal("c", Focused());

        // After a click with the mouse, Return doesn't press the same button again by accident.
        Tap(0, 100);
        Press(Key.Return);
        // A single "b" is added: the tap clicked it, and the Return after it did nothing.
        Assert.Equal(["c", "a", "b"], pressed);

        // This button's middle is farther left than that of "a", but it isn't in the same row.
        Control<Button>("above", -40, 220);
        Press(Key.Left);
        // From "b" at (0, 100), the new button is 40 to the left but 120 higher, while "a" is 200
        // to the left at the same height. The focus has to end on "a".
        Press(Key.Left);
        Assert.Equal("a", Focused());

        // A button that lies in a row, a little higher than its middle, is beside the row and not above it.
        Put<Image>(Root, "row", 400, -100, width: 200).Object.Add<Button>();
        Put<Image>(Root, "in the row", 460, -90, 40, 40).Object.Add<Button>();
        Put<Image>(Root, "next row", 400, -220, width: 200).Object.Add<Button>();
        Press(Key.Tab, KeyModifiers.Shift);
        // Going backwards from "a" wraps round to the newest button, "next row", and then to the
        // one before it.
        Press(Key.Tab, KeyModifiers.Shift);
        Assert.Equal("in the row", Focused());
        // The middle of "row" is at -100, just 10 below that of "in the row" at -90, yet Down has
        // to pass it and reach -220.
        Press(Key.Down);
        Assert.Equal("next row", Focused());

        // In a text field the arrow keys work at once: a player who types already uses the keyboard.
        Control<InputBox>("field", 400, 100);
        Tap(400, 100);
        Press(Key.Down);
        Assert.Equal("in the row", Focused());
    }

    /// <summary>An open section holds its entries, and is pressed at its head.</summary>
    sealed class Section : Button
    {
        /// <summary>
        /// Has to be set in the initialiser, as PressedPart returns it without a check for null.
        /// </summary>
        public SceneObject? Head { get; init; }
        public override SceneObject PressedPart => Head!;
    }

    /// <summary>
    /// The open section surrounds its entry, and arrows must not mistake it for a neighbour: Left
    /// from "entry" stays there, and Left from "goods" reaches the entry rather than the section.
    /// Down from "goods" skips "closed", which is nearer in height but spans -400 to -200, beside
    /// the -180 to -20 of "goods".
    /// </summary>
    [Theory]
    [InlineData("open", Key.Down, "entry")]
    [InlineData("open", Key.Right, "goods")]
    [InlineData("entry", Key.Up, "open")]
    [InlineData("entry", Key.Left, "entry")]
    [InlineData("goods", Key.Left, "entry")]
    [InlineData("goods", Key.Down, "more")]
    public void ArrowsLeadFromAMenuToItsPageAndBack(string from, Key key, string to)
    {
        Transform section = Put<Image>(Root, "open", -300, 60, 200, 160).Transform;
        section.Object.Add(new Section { Head = Put<Image>(section, "head", 0, 60, 200, 40).Object });
        // Places are relative to the parent's middle: inside the section at (-300, 60), the
        // entry's middle is at (-290, 40).
        Place(section, "entry", 10, -20, 180, 100);
        Place(Root, "closed", -300, -60, 200, 40);
        Place(Root, "goods", -100, 60, 160, 160);
        Place(Root, "more", -100, -200, 160, 80);

        // Tabs at least once, since nothing is selected at the start. The starting name must be
        // one that Tab reaches, or the loop doesn't end.
        do
            Press(Key.Tab);
        while (Pointer.Main.Selected!.Name != from);
        Press(key);
        Assert.Equal(to, Pointer.Main.Selected!.Name);

        static void Place(Transform parent, string name, float x, float y, float width, float height) =>
            Put<Image>(parent, name, x, y, width, height).Object.Add<Button>();
    }
}
