using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Messages;

/// <summary>Pages with a picture beside their text, between two arrows.</summary>
static class UpdateNoticeTemplate
{
    const float PageWidth = 860, PageHeight = 320, PictureWidth = 480, FootHeight = 44, Gap = 14;

    [ModuleInitializer]
    internal static void Register() => Templates.Add("Prefabs/Popup/" + UpdateNoticePopup.Template, Build);

    static SceneObject Build()
    {
        const float Height = PageHeight + Gap + FootHeight;
        var frame = new PopupFrame("Popup_Update_Notice", PopupWidth.Large);
        frame.Buttons.Active = false;

        SceneObject window = Pieces.Box("Pages").Sized(PageWidth, PageHeight).At(0.5f, 1);
        window.Add<RectMask>();
        window.Add<TouchArea>();
        Button left = Buttons.Round("ChevronLeft", face: Palette.Sand).Named("BtnLeft").At(0, 0.5f, -6);
        Button right = Buttons.Round("ChevronRight", face: Palette.Sand).Named("BtnRight").At(1, 0.5f, 6);
        SceneObject arrows = Pieces.Box("Arrows", left, right).Sized(frame.InnerWidth, PageHeight).At(0.5f, 1);

        PageDots dots = PageDots.Make(240).MiddleAt(0.5f, 0, 0, FootHeight / 2);
        Label words = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Filling(0, 0, 76);
        SlideSwitch today = Bars.Switch().Named("TodayCheck").At(1, 0.5f);
        SceneObject todayCheck = Pieces.Box("Today", words, today).Sized(290, FootHeight).At(1, 0, -(frame.InnerWidth - PageWidth) / 2);

        SceneObject sheet = Pieces.Box("Sheet", window, arrows, dots, todayCheck).Sized(frame.InnerWidth, Height).High(Height);
        SceneObject page = Templates.Make(Page, sheet.Transform);
        page.Active = false;
        frame.Insert(sheet);
        return frame.Serve(new UpdateNoticePopup
        {
            pages = window.Add(new RecyclingList { Horizontal = true, Vertical = false, Snaps = true, Spacing = 24 }),
            cellViewPrefab = page.Get<UpdateNoticeCellView>()!, pageIndicator = dots, arrows = arrows, btnLeft = left, btnRight = right,
            todayCheck = todayCheck, todayCheckBox = today, todayCheckBoxText = words,
        }).Object;
    }

    static SceneObject Page()
    {
        const float TextStart = PictureWidth + 28;
        RawImage image = SceneObject.WithRect("Picture").Sized(PictureWidth, PageHeight).At(0, 0.5f)
            .Add(new RawImage { Touchable = false });
        Label header = Text.Header(align: TextAlign.Left).Filling(TextStart, PageHeight - 96, 24, 20);
        Label description = Text.Body(lines: 8, align: TextAlign.Left).Filling(TextStart, 16, 24, 112);
        description.Style = description.Style with { VerticalAlign = VerticalAlign.Top };
        return Tickets.Tile("Page", PageWidth, PageHeight, image, header,
                Marks.FoldAcross(PageWidth - TextStart - 24, Palette.Ink).At(0, 1, TextStart, -98), description)
            .Add(new UpdateNoticeCellView { image = image, header = header, description = description }).Object;
    }
}
