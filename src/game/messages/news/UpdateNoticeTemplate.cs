/*
 * Builds the window of UpdateNoticePopup and assigns the parts that the popup works with. Register
 * hands Build to the popup system when the module loads; Build lays out a masked list with arrows
 * over it and a foot with the page dots and the switch for today. Page makes the one cell that
 * serves the list as a pattern, with the picture on the left and the text on the right.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>Pages with a picture beside their text, between two arrows.</summary>
static class UpdateNoticeTemplate
{
    const float PageWidth = 860, PageHeight = 320, PictureWidth = 480, FootHeight = 44, Gap = 14;

    [ModuleInitializer]
    internal static void Register() => Popup.AddTemplate<UpdateNoticePopup>("Custom/Popup_Update_Notice", PopupWidth.Large, Build);

    static void Build(PopupFrame frame, UpdateNoticePopup popup)
    {
        const float Height = PageHeight + Gap + FootHeight;
        frame.Buttons.Active = false;

        SceneObject window = Pieces.Box("Pages").Sized(PageWidth, PageHeight).At(0.5f, 1);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        popup.btnLeft = Buttons.Round("ChevronLeft", face: Palette.Sand).Named("BtnLeft").At(0, 0.5f, -6);
        popup.btnRight = Buttons.Round("ChevronRight", face: Palette.Sand).Named("BtnRight").At(1, 0.5f, 6);
        popup.arrows = Pieces.Box("Arrows", popup.btnLeft, popup.btnRight).Sized(frame.InnerWidth, PageHeight).At(0.5f, 1);

        popup.pageIndicator = PageDots.Make(240).MiddleAt(0.5f, 0, 0, FootHeight / 2);
        popup.todayCheckBoxText = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Filling(0, 0, 76);
        popup.todayCheckBox = Bars.Switch().Named("TodayCheck").At(1, 0.5f);
        // The offset takes off the margin beside the centred pages, so that the switch ends at
        // their right edge. With an inner width of 900, it is -(900 - 860) / 2 = -20.
        popup.todayCheck = Pieces.Box("Today", popup.todayCheckBoxText, popup.todayCheckBox)
            .Sized(290, FootHeight).At(1, 0, -(frame.InnerWidth - PageWidth) / 2);

        SceneObject sheet = Pieces.Box("Sheet", window, popup.arrows, popup.pageIndicator, popup.todayCheck)
            .Sized(frame.InnerWidth, Height).High(Height);
        SceneObject page = Templates.Make(Page, sheet.Transform);
        page.Active = false;
        frame.Insert(sheet);
        popup.pages = window.Add(new RecyclingList { Horizontal = true, Vertical = false, Snaps = true, Spacing = 24 });
        popup.cellViewPrefab = page.Get<UpdateNoticeCellView>()!;
    }

    static SceneObject Page()
    {
        // 480 + 28 = 508, which leaves 860 - 508 - 24 = 328 for the width of the texts and the
        // fold.
        const float TextStart = PictureWidth + 28;
        RawImage image = SceneObject.WithRect("Picture").Sized(PictureWidth, PageHeight).At(0, 0.5f)
            .Add(new RawImage { Touchable = false });
        // The header is 320 - 224 - 20 = 76 high and ends 96 below the top; the fold follows at 98
        // and the description at 112.
        Label header = Text.Header(align: TextAlign.Left).Filling(TextStart, PageHeight - 96, 24, 20);
        Label description = Text.Body(lines: 8, align: TextAlign.Left).Filling(TextStart, 16, 24, 112);
        description.Style = description.Style with { VerticalAlign = VerticalAlign.Top };
        return Tickets.Tile("Page", PageWidth, PageHeight, image, header,
                Marks.FoldAcross(PageWidth - TextStart - 24, Palette.Ink).At(0, 1, TextStart, -98), description)
            .Add(new UpdateNoticeCellView { image = image, header = header, description = description }).Object;
    }
}
