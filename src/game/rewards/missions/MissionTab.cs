using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>A tab of a list of missions, with a mark for a reward that waits and a lock for steps that aren't reached.</summary>
public sealed class MissionTab : Component
{
    public required TicketTab toggle;
    public required Label text;
    public required SceneObject badge, locked;

    /// <param name="chosen">Called when the player selects the tab.</param>
    public static MissionTab Build(string name, string? icon, float width, float height, ToggleGroup group, Action chosen)
    {
        TicketTab tab = Tickets.Tab("", icon, width, height).Named(name);
        tab.Group = group;
        tab.Changed = isOn =>
        {
            if (isOn)
                chosen();
        };

        Image badge = Marks.Dot().Named("Badge").MiddleAt(1, 1, -16, -13);
        SceneObject locked = Pieces.Shape("Locked", Shapes.Pill, Palette.InkQuiet).Sized(22, 22).MiddleAt(1, 0.5f, -20).Object
            .With(Pieces.Icon("i-lock", Palette.Paper, 14));
        var text = (Label)tab.Inked[0];
        text.Filling(icon == null ? 16 : 50, 2, icon == null ? 32 : 20, 2);
        return tab.Object.With(badge, locked).Add(new MissionTab { toggle = tab, text = text, badge = badge.Object, locked = locked });
    }

    public void Show(string title, bool isOn, bool isNew, bool isLocked = false)
    {
        text.Text = title;
        badge.Active = isNew;
        locked.Active = isLocked;
        if (isOn)
            toggle.SetQuietly(true);
    }
}
