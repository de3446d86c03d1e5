/*
 * Registers the builders of three popups about songs and puts their parts together in code.
 * Register runs as a module initializer, before other code of the module is used, so the templates
 * are known when the first popup opens. Each builder assigns the popup's public fields, which
 * OnBuild and the opener use later, so a new field has to be assigned here too. Row and Slot make
 * the cells of the photo list, and Locked draws the lock for both slots and missions.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>The popups about a song: its facts, its photos and videos, and their missions.</summary>
static class MusicInfoTemplates
{
    const int SlotsInRow = 5;
    const float Height = 380, TabWidth = 176, Photo = 140, SlotGap = 16, RowHeight = 190;

    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<MusicInfoOldPopup>("Custom/Popup_MusicInfo_Old", PopupWidth.Medium, Facts);
        Popup.AddTemplate<MusicInfoPopup>("Custom/Popup_MusicInfo", PopupWidth.Large, Contents);
        Popup.AddTemplate<MusicInfoMissionDescPopup>("Custom/Popup_MusicInfo_MissionDesc", PopupWidth.Medium, Mission);
    }

    static void Facts(PopupFrame frame, MusicInfoOldPopup popup)
    {
        popup.facts = MusicFactsView.Make(frame.InnerWidth, 280);
        frame.Insert(popup.facts.Object.High(280));
        popup.WithButtons(frame, hasCancel: false);
    }

    static void Contents(PopupFrame frame, MusicInfoPopup popup)
    {
        // Five photos with four gaps between them: 5 * 156 - 16 = 764.
        const float PageWidth = SlotsInRow * (Photo + SlotGap) - SlotGap;
        // The column stops 56 above the bottom, which leaves room for the counter of 44 and a
        // space of 12.
        popup.tabArea = Pieces.Column("Tabs", 8).Sized(TabWidth, Height - 56).At(0, 1);
        popup.collectCount = Text.Number(size: 20, align: TextAlign.Left).Named("Count").Filling(56, 0, 8);
        SceneObject collected = Pieces.Shape("Collected", Shapes.Pill, Palette.PaperInset).Sized(TabWidth, 44).At(0, 0).Object
            .With(Pieces.Icon("ImageMultipleOutline", Palette.Good).At(0, 0.5f, 20), popup.collectCount);

        popup.contentsPart = SceneObject.WithRect("Scroller").Sized(PageWidth, Height).At(1, 1);
        // The mask cuts off rows that are scrolled past the edge.
        popup.contentsPart.Add<RectMask>();
        popup.contentsPart.Add<TouchArea>();
        // The facts lie in the same corner as the list, and ChangeState shows one of the two at a
        // time.
        popup.facts = MusicFactsView.Make(PageWidth - 24, Height).At(1, 1);
        SceneObject pages = Pieces.Box("Pages", popup.tabArea, collected, popup.contentsPart, popup.facts)
            .Sized(frame.InnerWidth, Height).High(Height);
        // This row is only the model that the list's rows are taken from, so it is hidden. The
        // number of its items also sets how many slots RefreshScroller puts in a row.
        popup.cellViewPrefab = Templates.Make(Row, pages.Transform).Get<MusicInfoContentsCellView>()!;
        popup.cellViewPrefab.Object.Active = false;
        frame.Insert(pages);
        // A function and not a tab, because the number of tabs is known only when OnBuild gets its
        // parameters.
        popup.makeTab = static () => Tickets.Tab("", width: TabWidth);
        popup.grid = popup.contentsPart.Add<RecyclingList>();
        // A slot is 140 + 42 = 182 high, so a row height of 190 leaves 8 between the rows.
        popup.cellSpace = RowHeight;
        popup.WithButtons(frame, hasCancel: false);
    }

    static SceneObject Row()
    {
        // The slots start at 0, 156, 312, 468 and 624, and the last ends at 764, the width of the
        // page.
        MusicInfoContentsItemView[] slots = [.. Enumerable.Range(0, SlotsInRow)
            .Select(static i => Slot().Named($"{i}").At(0, 1, i * (Photo + SlotGap)))];
        return Pieces.Box("Row", [.. slots]).Add(new MusicInfoContentsCellView { items = slots }).Object;
    }

    static MusicInfoContentsItemView Slot()
    {
        (Image cover, RawImage photo) = Albums.Cover(Photo);
        SceneObject locked = Locked(), video = Pieces.Shape("Video", Shapes.Pill, Palette.Paper).Sized(32, 32).At(0, 0, 8, 8).Object;
        SceneObject isNew = Pieces.Box(
            "New", Pieces.Shape("Ring", Shapes.RoundedRing, Palette.Marigold).Filling(), Pieces.Good("c-gift", 44).At(1, 0, -6, 6),
            Marks.Dot().At(1, 1, -8, -8)).Filling();
        Label name = Text.Small(align: TextAlign.Center).Named("Name").Sized(Photo, 38).At(0.5f, 0);
        SceneObject slot = Pieces.Box(
            "Slot", cover.At(0.5f, 1).Object.With(locked, isNew, video.With(Pieces.Icon("i-play", size: 18))), name);
        // The 42 under the photo hold the name of 38 and a space of 4.
        slot.Sized(Photo, Photo + 42).Add<TouchArea>();
        return slot.Add(new MusicInfoContentsItemView
        {
            button = slot.Add(new Button { TargetGraphic = photo }), photo = photo, nameText = name, lockMark = locked,
            newMark = isNew, videoMark = video,
        });
    }

    static SceneObject Locked() =>
        Pieces.Picture("Lock", null, Palette.Blind).Filling().Object.With(Pieces.Icon("i-lock", Palette.Paper, 36));

    static void Mission(PopupFrame frame, MusicInfoMissionDescPopup popup)
    {
        float width = frame.InnerWidth - Photo - 24;
        (Image cover, popup.preview) = Albums.Cover(Photo);
        Label goal = Text.Button(align: TextAlign.Left).Named("Goal").Sized(width, 56).At(1, 1, 0, -4);
        // The gauge ends 96 before the right edge, where the progress text of 88 fits with a space
        // of 8.
        popup.gauge = Bars.Progress(width - 96, 16).At(1, 0, -96, 48);
        Label progress = Text.Number().Named("Progress").Sized(88, 24).At(1, 0, 0, 44);
        Label remark = Text.Small(color: Palette.InkQuiet).Named("Remark").Sized(width, 36).At(1, 0);
        SceneObject mission = Pieces.Box("Mission", cover.At(0, 0.5f).Object.With(Locked()), goal, popup.gauge, progress, remark);
        // The frame's own message is switched off, because the three labels of this box take its
        // place.
        frame.Insert(mission.Sized(frame.InnerWidth, Photo).High(Photo)).MessageBase.Active = false;

        TicketButton ok = frame.AddButton("BtnOk", ButtonLook.Quiet);
        // MusicInfoMissionDescPopup hides this button if the mission has no place to go to.
        popup.btnGo = frame.AddButton("BtnGo", ButtonLook.Primary);
        popup.btnGo.Object.FindComponent<Label>("Base/Text")!.Text = Say(LocaleCodes.MUSIC_CONTENT_POPUP_GO);
        // The order has to match messageList in MusicInfoMissionDescAssist: the mission, the
        // progress such as 3/10, and the remark about unlocking.
        popup.messageText = [goal, progress, remark];
        popup.messageBase = new UICache(mission);
        popup.btnOk = new ButtonCache(ok.Object);
    }
}
