using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>A small help. Its pages only go forwards, and it closes after the last one.</summary>
public sealed class HelpPopup : Popup<HelpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        public short popupCode;
    }

    PopupHelpControl.Data? data;

    /// <summary>The index of the next page.</summary>
    int page;

    /// <summary>The layouts for a page with no, one and two pictures.</summary>
    public HelpPageView[] item = [];
    public Label pageLabel = null!;
    public ButtonCache btnNext = null!;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<HelpPopup>("Custom/Popup_Help", PopupWidth.Medium, static (frame, popup) =>
    {
        const float Height = 316;
        TicketButton next = frame.AddButton("BtnNext", ButtonLook.Primary);
        popup.item = [.. Enumerable.Range(0, 3).Select(pictures => HelpPageView.Make(pictures, frame.InnerWidth))];
        popup.pageLabel = Text.Small(color: Palette.InkQuiet).Named("Page").Sized(80, 24).At(0, 0.5f, 8).Unlined();
        popup.btnNext = new ButtonCache(next.Object);
        next.Clicked = popup.OnNextPage;
        frame.Buttons.With(popup.pageLabel);
        frame.Insert(Pieces.Box("Pages", [.. popup.item.Select(static layout => layout.Object)])
            .Sized(frame.InnerWidth, Height).High(Height));
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        (page, data) = (0, PopupHelpControl.Find(Shown.popupCode));
        TitleString = data?.Title ?? "";
        SetPage();
    }

    void OnNextPage()
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        SetPage();
    }

    void SetPage()
    {
        if (data == null || page >= data.MaxCount())
        {
            Close();
            return;
        }

        WWWFile.DownloadPath[] pictures =
            [.. new[] { data.GetImagePathLeft(page), data.GetImagePathRight(page) }.OfType<WWWFile.DownloadPath>()];
        for (int i = 0; i < item.Length; i++)
            item[i].Object.Active = i == pictures.Length;

        item[pictures.Length].Refresh(data.GetDescription(page), pictures);
        pageLabel.Text = $"{++page} / {data.MaxCount()}";
        btnNext.Text = Say(page < data.MaxCount() ? LocaleCodes.HELP_NEXT_PAGE : LocaleCodes.COMMON_OK);
    }

    protected override void OnClose() => data = null;
}

/// <summary>A page's text, below no, one or two pictures.</summary>
public sealed class HelpPageView : View
{
    const float PictureHeight = 220, Gap = 12;

    public required RawImage[] image;
    public required Label description;

    /// <summary>The largest size of each picture.</summary>
    public required Vector2 room;

    public static HelpPageView Make(int pictures, float width)
    {
        var room = new Vector2((width - Gap * (pictures - 1)) / Math.Max(1, pictures), PictureHeight);
        RawImage[] slots =
            [.. Enumerable.Range(0, pictures)
                .Select(static i => SceneObject.WithRect($"Image{i}").Add(new RawImage { Touchable = false }).Bitten())];
        SceneObject row = Pieces.Row("Pictures", Gap, [.. slots.Select(static slot => slot.Object)])
            .Sized(width, PictureHeight).At(0.5f, 1);
        Label text = Text.Body(lines: pictures == 0 ? 10 : 4).Named("Description")
            .Filling(0, 0, 0, pictures == 0 ? 0 : PictureHeight + Gap);
        return Pieces.Box($"Layout{pictures}", row, text).Filling()
            .Add(new HelpPageView { image = slots, description = text, room = room });
    }

    public void Refresh(string text, WWWFile.DownloadPath[] pictures)
    {
        description.Text = text;
        foreach ((RawImage slot, WWWFile.DownloadPath path) in image.Zip(pictures))
            slot.ShowFitted(path, room);
    }
}
