/*
 * Shows the guide with its menu and pages, and holds which group and entry are selected. Register
 * lays out the parts, OnBuild fills the menu from GuideControl, and OnRefresh brings menu, title
 * and pages in line with the selection. Clicks leave through the ParentMenu event and
 * itemClickedCallback; GuideAssist answers them by calling Select. What the pages contain comes
 * from the listeners in Params.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>The guide: a folding menu on one side, and the pages of the selected entry on the other.</summary>
public sealed class GuidePopup : Popup<GuidePopup.Params>, IEachFrame
{
    /// <summary>Raised with a group's number when the player opens the group.</summary>
    public enum EVENT { ParentMenu }

    public new sealed class Params : Popup.Params
    {
        public short selectCode, selectGroup;
        public required Func<short, int, GuideListItemView.Param> guideListItemListener;
        public required Func<GuidePopup, short, int, float> guideTextHeightListener;
        public required Func<short, string> contentsTitleListener;
        public required Action<short, bool> itemClickedCallback;
    }

    const float Height = 474, MenuWidth = 240, Gap = 28, TitleHeight = 34;

    readonly Dictionary<short, GuideParentMenuItemView> parentItems = [];

    public FoldingMenu menu = null!;
    public GuideListView contentsScroll = null!;
    public Label contentsTitle = null!;

    /// <summary>An invisible label with which the height of a page's text is measured.</summary>
    public Label tempText = null!;

    public short selectedGroup { get; private set; }
    public short selectedCode { get; private set; }

    /// <summary>
    /// Runs when the module is loaded, so the template is known before anything opens the popup.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<GuidePopup>("Custom/Popup_Guide", PopupWidth.Large, static (frame, popup) =>
    {
        float width = frame.InnerWidth - MenuWidth - Gap;
        popup.menu = FoldingMenu.Make(MenuWidth, Height).At(0, 1);
        popup.contentsTitle = Text.Button(align: TextAlign.Left).Named("Title").Sized(width, TitleHeight).At(1, 1, 0, 6);
        popup.contentsScroll = GuideListView.Make(width, Height - TitleHeight + 16).At(1, 0, 0, -10);
        // Leaves out the scroll bar's room just as GuideListView does for its pages, so both texts
        // wrap at the same width.
        popup.tempText = GuideListItemView.Description(width - FilledList.BarRoom);
        popup.tempText.Object.Active = false;
        frame.AddPage(Height, popup.menu, popup.contentsTitle, popup.contentsScroll, popup.tempText);
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        (selectedGroup, selectedCode) = (Shown.selectGroup, Shown.selectCode);
        foreach (short group in GuideControl.MenuList)
        {
            // The selection has to be set by now, because GetMenuItemParam reads selectedCode for
            // the entry to switch on.
            parentItems[group] = menu.Add(group, GetMenuItemParam(group), group == selectedGroup,
                () => DoEvent(EVENT.ParentMenu, group), code => Shown.itemClickedCallback(code, true));
        }
    }

    /// <summary>
    /// Changes the shared DisplayList, which after OnBuild holds the last group of the menu. The
    /// group needs at least one entry, since the first one supplies the group's name; groups from
    /// MenuList come from the entries themselves.
    /// </summary>
    GuideParentMenuItemView.Param GetMenuItemParam(short group)
    {
        GuideControl.UpdateDisplayList(group);
        List<GuideControl.Data> entries = GuideControl.DisplayList;
        return new()
        {
            codes = entries.ConvertAll(static entry => entry.Code), childTitle = entries.ConvertAll(static entry => entry.TabTitle),
            selectCode = selectedCode, title = entries[0].GroupName, count = entries.Count,
        };
    }

    protected override void OnRefresh()
    {
        // Goes through all groups, not just the selected one, so the look of the former selection
        // is taken back as well.
        foreach ((short group, GuideParentMenuItemView item) in parentItems)
        {
            item.ChangeSelect(group == selectedGroup);
            foreach (GuideChildMenuItemView entry in item.itemViewdict.Values)
                entry.ChangeSelect(selectedCode);
        }

        Params p = Shown;
        // The page listeners below keep this copy, so they go on asking about the same entry even
        // if selectedCode changes.
        short code = selectedCode;
        contentsTitle.Text = p.contentsTitleListener(code);
        contentsScroll.SetSlot(GuideControl.Find(code)?.ContentsList.Count ?? 0,
            page => p.guideListItemListener(code, page), page => p.guideTextHeightListener(this, code, page));
    }

    /// <summary>Handles the page keys. They go to the start of a page, since a page is a little longer than the window.</summary>
    public void EachFrame()
    {
        // Page Down wins if both keys are pressed. With neither, the value is 0 and the pattern
        // fails.
        if (IsInFront && (Input.WasPressed(Key.PageDown) ? 1 : Input.WasPressed(Key.PageUp) ? -1 : 0) is not 0 and var step)
            contentsScroll.Turn(step);
    }

    protected override void OnClose() => SoundFx.Play(AssetControl.SOUND_CANCEL);

    public void Select(short group, short code)
    {
        // The new selection is stored before Refresh, because OnRefresh reads it.
        TurnPage();
        (selectedGroup, selectedCode) = (group, code);
        Refresh();
    }

    /// <summary>Selects the first entry of every group.</summary>
    public void ResetToggle()
    {
        // This can raise the click callback for each group, so the caller has to ignore those
        // clicks, as GuideAssist does with isOpeningGroup.
        foreach (GuideParentMenuItemView item in parentItems.Values)
            item.Refresh();
    }

    public void ScrollMenu(bool toTop)
    {
        // The layout is brought up to date first, so that the position applies to the content's
        // real height. 1 is the top and 0 the bottom.
        Layout.Now(menu.Scroller.Content!);
        menu.Scroller.VerticalPosition = toTop ? 1 : 0;
    }
}
