/*
 * Builds and updates one entry of a guide group: two looks lying on each other, a light that takes
 * the touches, and the marks. The parent item calls Refresh to set the code and title, then
 * ChangeSelect to show the fitting look.
 */
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>An entry of a <see cref="FoldingMenu"/>.</summary>
public sealed class GuideChildMenuItemView : View
{
    public sealed record Param(string title, short code);

    public required Toggle itemToggle;
    public required MenuLook normal, select;
    public required MenuMarks marks;

    /// <summary>
    /// Set by Refresh, which must therefore run before ChangeSelect compares with it.
    /// </summary>
    public short code { get; private set; }

    public static GuideChildMenuItemView Make(float width)
    {
        var normal = MenuLook.Make("Normal", Palette.PaperInset, Palette.Ink, isGroup: false);
        var select = MenuLook.Make("Select", Palette.Marigold, Palette.Ink, isGroup: false);
        var marks = MenuMarks.Make();
        Image light = MenuLook.Light();
        SceneObject entry = Pieces.Box("Entry", Pieces.Box("Ticket", normal.Root, select.Root, light, marks.Root).Filling(16, 0, 0, 6))
            .Sized(width, GuideParentMenuItemView.GuideChildMenuItemHeight);
        return entry.Add(new GuideChildMenuItemView
        {
            normal = normal, select = select, marks = marks,
            itemToggle = entry.Add(new Toggle { TargetGraphic = light, Tints = MenuLook.Lights }),
        });
    }

    public void Refresh(Param p)
    {
        code = p.code;
        normal.Title.Text = select.Title.Text = p.title;
    }

    /// <summary>
    /// Gets the code selected in the whole guide, so one call with the same value suits all
    /// entries: with 12 selected, entry 12 shows its select look and entry 11 its normal one.
    /// </summary>
    public void ChangeSelect(short selected) => (normal.Root.Active, select.Root.Active) = (selected != code, selected == code);
}
