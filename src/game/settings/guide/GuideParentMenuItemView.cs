/*
 * Builds and runs one group of the guide's menu: a head in two looks, with its entries in a column
 * below. SetItem makes the entries from a Param and passes their clicks to a callback; Take then
 * stores the Param and starts the time display. GuidePopup calls ChangeSelect when the selection
 * changes, and Refresh to switch on the first entry. While the Param asks for it, EachFrame keeps
 * the remaining time current.
 */
using Glimmerix.App;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Settings;

/// <summary>A group of a <see cref="FoldingMenu"/>: its title, its marks, how long it lasts, and its entries.</summary>
public sealed partial class GuideParentMenuItemView : View, IEachFrame
{
    public sealed class Param
    {
        /// <summary>
        /// Runs parallel to childTitle: the same index belongs to the same entry, and both need at
        /// least count items.
        /// </summary>
        public List<short> codes = [];
        public List<string> childTitle = [];
        public short selectCode;
        public string title = "";
        public int count;

        /// <summary>The name of the drawing before the title, if there is one.</summary>
        public string? icon;

        /// <summary>Whether it counts down to <see cref="endTime"/>.</summary>
        public bool remain;
        public DateTime endTime;
        public bool objActive = true;
    }

    public const float GuideChildMenuItemHeight = 52;

    const float Closed = 52, CLOCK_REPEATRATE_TIME = 0.5f, pressedRotation = 180;

    Param? paramBuffer;
    /// <summary>
    /// The value of Clock.Unscaled from which the time text is due again; 0 makes it due at once.
    /// </summary>
    double nextTick;

    public required UIAccordionElement element;
    public required ToggleGroup childItemGroup;
    public required CanvasGroup canvasGroup;
    public required MenuLook normal, select;
    public required MenuMarks marks;
    public required Transform arrow;

    /// <summary>
    /// Keeps the order in which SetItem adds the entries, on which Refresh relies to find the first
    /// one.
    /// </summary>
    public OrderedDictionary<short, GuideChildMenuItemView> itemViewdict { get; } = [];

    public static GuideParentMenuItemView Make(float width)
    {
        var normal = MenuLook.Make("Normal", Palette.Sand, Palette.Ink, isGroup: true);
        var select = MenuLook.Make("Select", Palette.Ink, Palette.Paper, isGroup: true);
        var marks = MenuMarks.Make();
        Image light = MenuLook.Light(), arrow = Pieces.Icon("ChevronDown", Palette.Sky).MiddleAt(1, 0.5f, -16, -2);
        SceneObject head = Pieces.Box("Head", normal.Root, select.Root, light, arrow, marks.Root).Sized(width, Closed);
        SceneObject entries = Pieces.Column("Entries", 0).Sized(width, 0);
        SceneObject item = Pieces.Column("Group", 0, head, entries).Sized(width, Closed);
        // Cuts off what lies outside the group's height, which starts at that of the head alone,
        // so the entries begin hidden.
        item.Add<RectMask>();
        item.Add(new LayoutElement { Height = Closed });
        return item.Add(new GuideParentMenuItemView
        {
            normal = normal, select = select, marks = marks, arrow = arrow.Transform,
            childItemGroup = entries.Add<ToggleGroup>(), canvasGroup = entries.Add<CanvasGroup>(),
            element = item.Add(new UIAccordionElement
            {
                m_MinHeight = Closed, pressImage = light, normalColor = MenuLook.Lights.Normal,
                highlightColor = MenuLook.Lights.Selected, pressedColor = MenuLook.Lights.Pressed, disabledColor = MenuLook.Lights.Disabled,
            }),
        });
    }

    /// <param name="callback">Gets the code of an entry that is switched on.</param>
    public void SetItem(Param p, Action<short> callback)
    {
        normal.Title.Text = select.Title.Text = p.title;
        // AddIcon puts another icon into the look at each call, so it is skipped if the previous
        // Param had one. This needs the old paramBuffer, which Take replaces at the end.
        if (p.icon != null && paramBuffer?.icon == null)
        {
            normal.AddIcon(p.icon);
            select.AddIcon(p.icon);
        }

        float width = childItemGroup.Object.Rect!.Size.X;
        // IndexOf gives -1 in a group without the selected code, and Max turns that into 0. With
        // code 12 selected, a group of 3 and 4 thus starts with entry 3 switched on.
        int chosen = Math.Max(0, p.codes.IndexOf(p.selectCode));
        for (int i = 0; i < p.count; i++)
        {
            short code = p.codes[i];
            GuideChildMenuItemView entry = Templates.Make(() => GuideChildMenuItemView.Make(width).Object, childItemGroup.Transform)
                .Get<GuideChildMenuItemView>()!;
            entry.Object.Name = $"{code}";
            entry.Refresh(new(p.childTitle[i], code));
            entry.ChangeSelect(p.codes[chosen]);
            // Done before the handler is attached, so building the menu doesn't count as a click.
            entry.itemToggle.SetQuietly(i == chosen);
            entry.itemToggle.Group = childItemGroup;
            entry.itemToggle.Changed = isOn =>
            {
                // When the choice moves to another entry, the one switched off is not reported.
                if (isOn)
                    callback(code);
            };
            itemViewdict.TryAdd(code, entry);
        }

        // The column was made with height 0. Three entries make it 3 * 52 = 156 high.
        childItemGroup.Object.High(GuideChildMenuItemHeight * p.count);
        Take(p);
    }

    void Take(Param p)
    {
        (paramBuffer, nextTick) = (p, 0);
        // Must come after AddIcon, since ShowTime looks for an icon to decide where the title
        // starts.
        normal.ShowTime(p.remain);
        select.ShowTime(p.remain);
        SetObj(p.objActive);
        EachFrame();
    }

    /// <summary>Selects its first entry.</summary>
    public override void Refresh()
    {
        // This is not quiet: the entry's handler may pass its code to the callback, as if it had
        // been clicked.
        if (itemViewdict.Count > 0)
            itemViewdict.GetAt(0).Value.itemToggle.IsOn = true;
    }

    /// <summary>
    /// The entries of an unselected group are made transparent and also let touches through, so
    /// they can't be clicked unseen.
    /// </summary>
    public void ChangeSelect(bool selected)
    {
        (normal.Root.Active, select.Root.Active) = (!selected, selected);
        (canvasGroup.Alpha, canvasGroup.BlocksTouches) = (selected ? 1 : 0, selected);
    }

    public void SetObj(bool active) => Object.Active = active;
    public void RefreshArrow(bool on) => arrow.LocalAngle = on ? pressedRotation : 0;

    public void EachFrame()
    {
        // Does nothing before SetItem, without a countdown, or until half a second has passed
        // since the last update.
        if (paramBuffer is not { remain: true } p || Clock.Unscaled < nextTick)
            return;

        nextTick = Clock.Unscaled + CLOCK_REPEATRATE_TIME;
        normal.Time.Text = select.Time.Text = RemainText(p.endTime - TimeControl.CurrentTime);
    }

    /// <summary>
    /// Exactly zero time left still goes through the countdown text; the end text needs a negative
    /// value.
    /// </summary>
    static string RemainText(TimeSpan left) => left < TimeSpan.Zero
        ? Say(MYSTORE_TIME_END_TEXT)
        : TimeControl.GetTimeLeftString(MYSTORE_REMAIN, left);
}
