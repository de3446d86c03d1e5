/*
 * Shows a list of help pictures one at a time, with buttons to go back and forth. Register builds
 * the layout, OnBuild takes the pictures from Params and starts at the first, and Turn changes
 * pageIndex. Render then derives the picture, buttons and dots from pageIndex and lastIndex, so it
 * has to follow each change of them.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.Settings;

/// <summary>A screen's help, page by page. The OK button only appears on the last page.</summary>
public sealed class FullHelpPopup : Popup<FullHelpPopup.Params>
{
    public new sealed class Params : Popup.Params
    {
        /// <summary>The popup unloads them when it goes.</summary>
        public List<Texture> textures = [];
    }

    /// <summary>
    /// Empty until OnBuild, so that Destroying has a list to go through even if the popup was never
    /// built.
    /// </summary>
    List<Texture> textures = [];
    int pageIndex, lastIndex;

    public required Button prevBtn, nextBtn;
    public required PageDots dots;

    [ModuleInitializer]
    internal static void Register() => AddTemplate<FullHelpPopup>("Custom/Popup_Full_Help", static () =>
    {
        // Reaches 2000 beyond each edge and takes touches, so they don't get through to the screen
        // behind.
        Image blind = Pieces.Picture("Blind", null, Palette.Blind).Filling(-2000, -2000, -2000, -2000);
        blind.Touchable = true;
        RawImage page = SceneObject.WithRect("Image").Add(new RawImage { Touchable = false });
        // OK and Next lie in the same place. Render shows Next up to the page before the last, and
        // OK on the last.
        TicketButton ok = Buttons.Make(ButtonLook.Primary.OnNight, Say(LocaleCodes.COMMON_OK), 214, 64).Named("BtnOk");
        TicketButton next = Buttons.Make(ButtonLook.Primary.OnNight, Say(LocaleCodes.HELP_NEXT_PAGE), 214, 64).Named("BtnNext");
        Button close = Buttons.Close().InFrame(1066, 60);
        var popup = new FullHelpPopup
        {
            prevBtn = Buttons.Round("ChevronLeft", 52).Named("BtnPrev").InFrame(412, 572), nextBtn = next.InFrame(568, 572),
            dots = PageDots.Make(200, onNight: true).InFrame(568, 520),
            image = page, btnOk = new ButtonCache(ok.InFrame(568, 572).Object), btnX = new ButtonCache(close.Object), shade = blind,
            imageBase = new UICache(Pieces.Box("ImageBase", page).InFrame(568, 277)),
        };
        (popup.prevBtn.Clicked, next.Clicked) = (() => popup.Turn(-1), () => popup.Turn(1));
        popup.contentsBase = new UICache(
            Pieces.Box("Contents", popup.imageBase.gameObject!, popup.dots, popup.prevBtn, next, ok, close).Filling());
        SceneObject root = Pieces.Box("Popup_Full_Help", blind, popup.contentsBase.gameObject!).Filling();
        return root.Add(popup).Object;
    });

    protected override void OnBuild()
    {
        base.OnBuild();
        textures = Shown.textures;
        pageIndex = 0;
        // Three pictures give 2. The list must not be empty, since Render reads its first picture
        // at once; HelpAssist doesn't open the popup without pictures.
        lastIndex = Shown.textures.Count - 1;
        Render();
    }

    void Turn(int step)
    {
        // Steps past either end are ignored: on page 2 with lastIndex 2, a step of 1 would lead to
        // 3.
        if (!IsOpened || pageIndex + step < 0 || pageIndex + step > lastIndex)
            return;

        SoundFx.Play(AssetControl.SOUND_SELECT);
        pageIndex += step;
        Render();
    }

    void Render()
    {
        ImageTexture = textures[pageIndex];
        ImageScale = new Vector2(HelpPictures.Scale);
        ImageVisible = true;
        // Comes after the texture is set, since the native size is that of the texture.
        image!.TakeNativeSize();
        (prevBtn.Object.Active, nextBtn.Object.Active) = (pageIndex > 0, pageIndex < lastIndex);
        BtnXVisible = BtnOkVisible = pageIndex == lastIndex;
        // A single page gets no dots, while three pages get 3.
        dots.Show(lastIndex > 0 ? lastIndex + 1 : 0, pageIndex);
    }

    /// <summary>
    /// True on the last page alone, where Render also shows the OK and close buttons.
    /// </summary>
    protected override bool OnClickOverride(SceneObject? go) => pageIndex >= lastIndex;

    protected override void Destroying()
    {
        base.Destroying();
        // The popup owns the pictures it was given, so whoever opened it must not use them after
        // this.
        textures.ForEach(static picture => picture.Unload());
    }
}
