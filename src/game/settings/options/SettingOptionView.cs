/*
 * Builds the tile of one option and keeps its toggles in step with the stored value. Make puts the
 * toggles in one group, beside an optional button or between two end labels, and sends the toggle
 * switched on to SettingAssist.OnOption. Refresh works the other way, from the stored index to the
 * toggle.
 */
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>The tile of an option, with a toggle for each of its values. A toggle is named by its index.</summary>
public sealed class SettingOptionView : View
{
    public required SettingOption option;
    /// <summary>
    /// In the order of option.Values, so a toggle's position is the index that gets stored. Refresh
    /// needs at least one.
    /// </summary>
    public required TicketTab[] toggles;

    public static SettingOptionView Make(SettingOption option, SettingPopup popup)
    {
        const float Gap = 4, EndWidth = 84, ButtonWidth = 104;
        TicketTab[] toggles = [.. option.Values.Select(Toggle)];
        // There is one gap fewer than toggles: three of width 60 take 3 * 64 - 4 = 188.
        SceneObject row = Pieces.Row("Toggles", Gap, [.. toggles.Select(static toggle => toggle.Object)])
            .Sized(toggles.Length * (option.ToggleWidth + Gap) - Gap, SettingTiles.ControlHeight);
        ToggleGroup group = row.Add<ToggleGroup>();
        Array.ForEach(toggles, toggle => toggle.Group = group);

        List<SceneObject> controls = [row];
        if (option.Button is { } button)
            controls.Insert(0, SettingTiles.Button($"Btn{option.Name}", button.Text, () => button.Pressed(popup), ButtonWidth));
        // End labels replace the whole list, so they take precedence over a button.
        if (option.Ends is { } ends)
            controls = [End(ends.First, TextAlign.Right), row, End(ends.Last, TextAlign.Left)];

        SceneObject all = Pieces.Row("Controls", 12, [.. controls])
            .Sized(controls.Sum(static control => control.Rect!.Size.X + 12) - 12, SettingTiles.ControlHeight);
        return SettingTiles.Tile(option.Name, option.Header, all, option.Remark, option.IsWide)
            .Add(new SettingOptionView { option = option, toggles = toggles });

        TicketTab Toggle(int text, int index)
        {
            TicketTab toggle = Tickets.Choice(Say(text), option.ToggleWidth, SettingTiles.ControlHeight).Named($"{index}");
            toggle.Resting = Palette.Paper;
            toggle.Changed = isOn =>
            {
                // The toggle being switched off changes too; ignoring it leaves one report per
                // choice.
                if (isOn)
                    SettingAssist.OnOption(popup, option, index);
            };
            return toggle;
        }

        static SceneObject End(int text, TextAlign align) =>
            Text.Small(Say(text), Palette.InkQuiet, align).Sized(EndWidth, SettingTiles.ControlHeight).Object;
    }

    /// <summary>Shows the stored value, without reporting it as the player's choice.</summary>
    public override void Refresh()
    {
        Object.Active = option.IsOffered();
        // An index out of range selects the nearest toggle: 5 with three toggles selects the last,
        // 2.
        toggles[Math.Clamp(option.Index, 0, toggles.Length - 1)].SetQuietly(true);
    }
}
