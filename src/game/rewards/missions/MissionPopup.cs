/*
 * Shows one Page at a time: the tabs, a countdown, and either missions, banners or a notice that
 * there are no events. Make builds the parts, and the owner passes a Page to Refresh whenever the
 * contents change. Pressing a tab only calls clickedMenuCallback, and the contents stay until the
 * owner answers with another Page. EachFrame moves the countdown on and calls frameCallback, where
 * the owner can replace a page that has ended.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Music;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Rewards;

/// <summary>
/// The missions of the day and of the week, and the banners of events. <see cref="MissionAssist"/> provides the contents of each tab.
/// </summary>
public sealed class MissionPopup : Popup<MissionPopup.Params>, IEachFrame
{
    /// <summary>
    /// The numbers are places in the tabs, in the icons of Make and in Page.menu. A new value needs
    /// an entry in each of them.
    /// </summary>
    public enum TAP { Daily, Weekly, Event, SpecialEvent }

    const float PageHeight = 448, SideWidth = 164, ListWidth = 780, BannerWidth = 384;

    /// <summary>What the popup shows at one moment.</summary>
    public sealed class Page
    {
        public TAP tab;

        /// <summary>Tabs without a title are hidden.</summary>
        public required (string Title, bool IsNew)[] menu;

        /// <summary>Null on a tab with banners.</summary>
        public List<MissionItem.Params>? missions;
        /// <summary>
        /// The count decides the layout: none shows the notice if missions is null, one fills the
        /// page, and more share a grid.
        /// </summary>
        public List<MissionEventItem.Param> events = [];

        /// <summary>When these missions are replaced by new ones.</summary>
        public DateTime? endTime;
    }

    public new sealed class Params : Popup.Params
    {
        public required Action<TAP> clickedMenuCallback;

        /// <summary>Without this, there is no help button.</summary>
        public Action? helpCallback;

        /// <summary>Called in every frame, to notice the end of the day.</summary>
        public required Action frameCallback;
    }

    public MissionTab[] tabs = [];
    public TileGrid missionList = null!, eventList = null!;

    /// <summary>A single banner fills the whole page.</summary>
    public TileGrid soleEvent = null!;
    public SceneObject emptyEvents = null!, remainTimeObj = null!;
    public Label emptyText = null!, remainTime = null!, currentDate = null!;
    public Button btnHelp = null!;

    Page? current;
    /// <summary>
    /// Lets ShowCountdown skip frames in which its texts wouldn't change.
    /// </summary>
    ShownSecond shownSecond;

    /// <summary>
    /// The runtime calls this before other code of the module runs, so the template is known before
    /// the popup can be opened.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => AddTemplate<MissionPopup>("Custom/Popup_Mission", PopupWidth.Large, Make);

    static void Make(PopupFrame frame, MissionPopup popup)
    {
        popup.btnHelp = frame.AddHelp();

        SceneObject tabs = Pieces.Column("Tabs", 8).Sized(SideWidth, 240).At(0, 1);
        ToggleGroup group = tabs.Add<ToggleGroup>();
        string[] icons = ["i-mission", "CalendarWeekOutline", "i-flame", "i-heart"];
        // The callback is read from Shown when a tab is pressed, not while the tabs are built.
        popup.tabs = [.. Enum.GetValues<TAP>().Select(tab =>
            MissionTab.Build(
                $"Tab{tab}", icons[(int)tab], SideWidth, 52, group, ViewPieces.Pressing(() => popup.Shown.clickedMenuCallback(tab))))];
        tabs.With([.. popup.tabs.Select(static tab => tab.Object)]);

        popup.remainTime = Text.Number(size: 20, color: Palette.Paper, align: TextAlign.Left).Named("RemainTime").Filling(42, 20, 4, 4);
        popup.currentDate = Text.Caption(color: Palette.PaperQuiet).Named("Date").Filling(42, 4, 4, 30);
        popup.remainTimeObj = Pieces.Picture("Countdown", null, Palette.Night).Sized(SideWidth, 52).At(0.5f, 0).Object
            .With(Pieces.Icon("i-clock", Palette.Marigold).MiddleAt(0, 0.5f, 24, 2), popup.remainTime, popup.currentDate);
        Image member = Pieces.Picture("Member", VectorArt.Paint("""<use href="#p-mirabi" width="168" height="224"/>""", 168, 224));
        SceneObject corner = Spotlight.Stage(SideWidth, 204,
            Scenery.SplitDisc(70, Palette.Coral, Color.Parse("FFC08A")).MiddleAt(0.5f, 1, 0, -84),
            member.At(0.5f, 0, 0, -14), popup.remainTimeObj);

        popup.missionList = TileGrid.Make(
            static () => MissionItem.Build(ListWidth).Object, new Vector2(ListWidth, MissionItem.Height), ListWidth, PageHeight + 16);
        (popup.eventList, popup.soleEvent) = (Banners(BannerWidth), Banners(ListWidth));
        popup.emptyText = Text.Body(color: Palette.InkQuiet).Sized(ListWidth - 80, 56).MiddleAt(0.5f, 0.5f, 0, -70);
        popup.emptyEvents = Tickets.Tile(
            "Empty", ListWidth, PageHeight, Pieces.Icon("i-flame", Palette.SandLip, 96).MiddleAt(0.5f, 0.5f, 0, 24), popup.emptyText);

        // The notice and the lists lie on top of each other. Refresh decides which of them is
        // active.
        frame.AddPage(PageHeight, tabs, corner.At(0, 0), popup.emptyEvents.At(1, 1),
            popup.missionList.At(1, 1, 8, 8), popup.eventList.At(1, 1, 8, 8), popup.soleEvent.At(1, 1, 8, 8));

        static TileGrid Banners(float width) =>
            TileGrid.Make(() => MissionEventItem.Build(width).Object, MissionEventItem.SizeAt(width), ListWidth, PageHeight + 16);
    }

    protected override void OnAwake() => btnHelp.Clicked += () => Shown.helpCallback?.Invoke();

    protected override void OnBuild()
    {
        base.OnBuild();
        btnHelp.Object.Active = Shown.helpCallback != null;
        emptyText.Text = Say(LocaleCodes.MISSION_ISNOT_EVENT);
        // Without a page, EachFrame does nothing, and the next Refresh doesn't keep a scroll
        // position, whatever its tab is.
        current = null;
    }

    /// <summary>Shows a page. If it is the same tab as before, it keeps its scroll position.</summary>
    public void Refresh(Page page)
    {
        // This has to be read before current is replaced. Resetting shownSecond makes the new end
        // time appear at once, even within the second that was shown last.
        bool keepsPlace = current?.tab == page.tab;
        (current, shownSecond) = (page, default);
        // An entry's place in the menu is the number of its tab. A tab without an entry would keep
        // its former title and mark.
        foreach ((int index, (string title, bool isNew)) in page.menu.Index())
        {
            tabs[index].Object.Active = title.Length > 0;
            tabs[index].Show(title, index == (int)page.tab, isNew);
        }

        // An empty list of missions isn't the same as null: it shows neither the notice nor any
        // rows.
        emptyEvents.Active = page is { missions: null, events.Count: 0 };
        remainTimeObj.Active = page.endTime != null;
        Fill(missionList, page.missions?.Count ?? 0, (index, row) => row.Get<MissionItem>()!.Refresh(page.missions![index]));
        // Two banners of 384 fit side by side into 780. The grid that isn't used gets a count of
        // 0, which also hides it.
        Fill(eventList, page.events.Count > 1 ? page.events.Count : 0, ShowBanner);
        Fill(soleEvent, page.events.Count == 1 ? 1 : 0, ShowBanner);
        ShowCountdown();

        void ShowBanner(int index, SceneObject row) => row.Get<MissionEventItem>()!.Refresh(page.events[index]);

        void Fill(TileGrid list, int count, Action<int, SceneObject> create)
        {
            // Remembered before the list is filled and put back afterwards, so that an update of
            // the same tab doesn't throw the player back while they scroll.
            Vector2 place = list.scroller.Content!.AnchoredPosition;
            list.Object.Active = count > 0;
            list.Fill(count, create);
            if (keepsPlace && list.scroller.Enabled)
                list.scroller.Content.AnchoredPosition = place;
        }
    }

    public void EachFrame()
    {
        if (!IsOpened || current == null)
            return;

        // The callback comes last because it may call Refresh and replace the page.
        ShowCountdown();
        Shown.frameCallback();
    }

    void ShowCountdown()
    {
        DateTime now = TimeControl.CurrentTime;
        // Refresh and every frame come through here. Most frames end at this check, before any
        // text is made.
        if (current?.endTime is not { } end || !shownSecond.MovesTo(now))
            return;

        remainTime.Text = TimeControl.GetHoursString(TimeControl.LeftUntil(end));
        // The invariant culture keeps the Gregorian calendar. With the Thai one, for example, the
        // year would be 543 higher.
        currentDate.Text = now.ToString("yyyy. MM. dd.", CultureInfo.InvariantCulture);
    }
}
