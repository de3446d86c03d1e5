using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>Groups below each other, of which one is open and shows its entries. It scrolls where it is too long.</summary>
public sealed class FoldingMenu : Component
{
    public required ScrollBox Scroller { get; init; }
    public required UIAccordion Accordion { get; init; }
    public required ToggleGroup Groups { get; init; }

    public static FoldingMenu Make(float width, float height)
    {
        UIAccordion column = Widgets.Accordion(width - FilledList.BarRoom);
        column.Object.Rect!.Place(new Vector2(0.5f, 1), default, column.Object.Rect.Size);
        ScrollBox box = Scrolling.Upright("Menu", width, height, column.Object, out SceneObject whole);
        return whole.Add(new FoldingMenu { Scroller = box, Accordion = column, Groups = column.Object.Add<ToggleGroup>() });
    }

    /// <summary>Adds a group at the end. The callbacks aren't called for its first state.</summary>
    /// <param name="opened">Called when the player opens the group.</param>
    /// <param name="chosen">Called when one of its entries is switched on.</param>
    public GuideParentMenuItemView Add(short group, GuideParentMenuItemView.Param p, bool isOpen, Action opened, Action<short> chosen)
    {
        float width = Accordion.Object.Rect!.Size.X;
        GuideParentMenuItemView item = Templates.Make(() => GuideParentMenuItemView.Make(width).Object, Accordion.Transform)
            .Get<GuideParentMenuItemView>()!;
        item.Object.Name = $"{group}";
        item.SetItem(p, chosen);
        item.ChangeSelect(isOpen);
        item.RefreshArrow(isOpen);
        item.element.SetAccordion();

        Accordion.transition = UIAccordion.Transition.Instant;
        item.element.IsOn = isOpen;
        Accordion.transition = UIAccordion.Transition.Tween;
        item.element.Group = Groups;
        item.element.Changed += isOn =>
        {
            item.RefreshArrow(isOn);
            if (isOn)
                opened();
        };
        return item;
    }
}
