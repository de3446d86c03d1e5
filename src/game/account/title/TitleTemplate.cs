/*
 * Registers and builds the title scene: a canvas with the emblem strip, the start button, the
 * download button, the loading panel and the terms sheet. Build makes one TitleView first and
 * hands it to each section method, which creates its part, stores the pieces in the view's fields
 * and connects taps to the view's handlers. The view joins the scene last, when its fields are
 * filled. Which section is visible is not decided here; the view switches them.
 */
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Ui;

namespace Glimmerix.Accounts;

/// <summary>Builds the title screen. Its controls are below the wordmark, which is part of the picture behind them.</summary>
static class TitleTemplate
{
    /// <summary>
    /// Middle is 62 + 380 / 2 = 252, the centre of a column from 62 to 442. Pieces of another width
    /// keep the left edge by adding half their own width, as Left + 160 does for the buttons that
    /// are 320 wide.
    /// </summary>
    const float Left = 62, Width = 380, Middle = Left + Width / 2;

    /// <summary>
    /// Runs when the module is loaded, so nobody has to call it. The name is looked up by the
    /// enum's number, which ties the order of SCENE_TYPE to the order of SceneName.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.Title], Build);

    internal static SceneObject Build()
    {
        var scene = new SceneObject("TitleScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        var view = new TitleView { canvases = [sheet.Add<Canvas>()] };
        sheet.With(Intro(view), Main(view), Waiting(view), Loading(view), Terms(view));
        // The version hangs on the canvas itself, not in a section, so it stays visible while
        // sections are switched.
        view.version = Text.Caption(color: Palette.Paper.WithAlpha(0.8f)).Named("Version").Sized(240, 18).At(0, 0, 24, 6);
        sheet.With(view.version);
        scene.Add(view);
        return scene;
    }

    static SceneObject Intro(TitleView view)
    {
        SceneObject strip = SceneObject.WithRect("Emblems").Sized(Width, 48);
        // The softness is only horizontal: emblems fade out over 48 at the left and right ends of
        // the strip.
        strip.Add<RectMask>().Softness = new(48, 0);
        RecyclingList list = strip.Add(new RecyclingList { Horizontal = true, Vertical = false, IsEndless = true });
        TitleEmblemCellView cell = Templates.Make(Emblem, strip.Transform).Get<TitleEmblemCellView>()!;
        // The space equals the width that Emblem gives a cell; the two numbers belong together.
        view.introEmblem = strip.Add(new TitleEmblemView { scroller = list, cellViewPrefab = cell, space = 96 });

        view.introBase = Pieces.Box("Intro", strip.InFrame(Middle, 530)).Filling();
        view.introBase.Add<CanvasGroup>();
        // The player starts by itself. It is kept in the view because IsIntroAnimCompleted asks it
        // whether the clip still runs.
        view.introAnim = view.introBase.Add<ClipPlayer>();
        (view.introAnim.Clip, view.introAnim.PlaysAutomatically) = (Moves.ScreenOpens, true);
        return view.introBase;
    }

    /// <summary>
    /// Makes the cell that Intro hands to the strip as its prefab. The cell view has to sit on the
    /// root, since Intro fetches it from there.
    /// </summary>
    static SceneObject Emblem()
    {
        SceneObject cell = SceneObject.WithRect("Emblem").Sized(96, 48);
        // At 64 high in a cell of 48, the image reaches 8 past the top and the bottom, where the
        // strip's mask cuts it.
        RawImage image = SceneObject.WithRect("Image").Sized(64, 64).Add(new RawImage { Touchable = false, Enabled = false });
        cell.With(image.MiddleAt(0.5f, 0.5f).Object).Add(new TitleEmblemCellView { image = image });
        return cell;
    }

    static SceneObject Main(TitleView view)
    {
        view.mainLine = Text.Row(color: Palette.Paper).Sized(520, 48).InFrame(Left + 264, 350);
        TicketButton start = Buttons.Make(ButtonLook.Primary.OnNight, width: 320, height: 72).Named("BtnStart").InFrame(Left + 160, 428);
        start.Clicked += view.OnNewGame;
        view.btnStart = new ButtonCache(start.Object);
        return view.mainBase = Pieces.Box("Main", view.mainLine, start).Filling();
    }

    /// <summary>
    /// This button has the size and place of the start button, so the two sections are alternatives
    /// and would cover each other if both were active.
    /// </summary>
    static SceneObject Waiting(TitleView view)
    {
        TicketButton download = Buttons.Make(ButtonLook.Primary.OnNight, width: 320, height: 72, icon: "Download")
            .Named("BtnDownload").InFrame(Left + 160, 428);
        download.Clicked += view.OnDownloadConfirm;
        view.btnDownload = new ButtonCache(download.Object);
        return view.waitingBase = Pieces.Box("Waiting", download).Filling();
    }

    /// <summary>
    /// Stacks four captions in one place, of which the view's ShowLoading(type) leaves one active.
    /// The gauge and the tip are shared by them.
    /// </summary>
    static SceneObject Loading(TitleView view)
    {
        view.downloadWaitText = Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Center)
            .Named("Wait").Sized(Width, 18).MiddleAt(0.5f, 0.5f, 0, 24);
        view.downloadTypeBase = Part("Download", out view.downloadText, out view.downloadPercent).With(view.downloadWaitText);
        view.updatingTypeBase = Part("Updating", out view.updatingText, out view.updatingPercent);
        view.loadingText = Text.Row(color: Palette.Paper, align: TextAlign.Center).Filling();
        view.loadingTypeBase = Pieces.Box("Loading", view.loadingText).Sized(Width, 28);
        // The caption leaves 80 free and the number starts at 380 - 80 = 300, so they divide the
        // row and never need to be moved, unlike the pairs from Part.
        view.loadingAssetText = Text.Row(color: Palette.Paper).Filling(0, 0, 80);
        view.loadingAssetPercent = Text.Number(color: Palette.Marigold).Filling(Width - 80);
        view.loadingAssetTypeBase = Pieces.Box("LoadingAsset", view.loadingAssetText, view.loadingAssetPercent).Sized(Width, 28);
        SceneObject[] captions = [view.downloadTypeBase, view.updatingTypeBase, view.loadingTypeBase, view.loadingAssetTypeBase];
        foreach (SceneObject caption in captions)
            caption.InFrame(Middle, 398);

        view.loadingGauge = Bars.Progress(Width, 16, Palette.Marigold, onNight: true, gleams: true).InFrame(Middle, 428);
        Label message = Text.Small(color: Palette.PaperQuiet, align: TextAlign.Center).Filling();
        view.tip = Pieces.Box("Tip", message).Sized(Width, 44).InFrame(Middle, 470).Add(new TipView { message = message });

        // The picture behind has too much detail to read text on it.
        Image ground = Pieces.Shape("Ground", Shapes.Ticket(Bite.Large), Palette.Night.WithAlpha(0.88f))
            .Sized(Width + 48, 136).InFrame(Middle, 430);
        // The ground goes in first, so the rest is drawn over it. It is 136 high around 430 and
        // covers 362 to 498, enough for the tip, which ends at 470 + 22 = 492.
        return view.loadingBase = Pieces.Box("Loading", ground).With(captions).With(view.loadingGauge, view.tip).Filling();
    }

    /// <summary>Makes a caption and a number, which the view places side by side.</summary>
    static SceneObject Part(string name, out Label caption, out Label number)
    {
        caption = Text.Row(color: Palette.Paper).Named("Text").Sized(Width, 28).MiddleAt(0.5f, 0.5f);
        number = Text.Number(color: Palette.Marigold, align: TextAlign.Left).Named("Percent").Sized(80, 28).MiddleAt(0.5f, 0.5f);
        // With the pivot on the left edge, a label's X is where its text begins.
        // TitleView.ShowPair computes its positions on that basis.
        caption.Object.Rect!.Pivot = number.Object.Rect!.Pivot = new(0, 0.5f);
        return Pieces.Box(name, caption, number).Sized(Width, 28);
    }

    /// <summary>
    /// Builds the sheet with two consent rows and the agree button. No check state is set here;
    /// ShowTerms does that before the sheet is used.
    /// </summary>
    static SceneObject Terms(TitleView view)
    {
        SceneObject paper = Pieces.Shape("Paper", Shapes.Ticket(Bite.Large), Palette.Paper).Sized(440, 236).Object;
        (view.btnTerms, view.terms, view.termsCheck) = AddBox(paper, "Terms", 44, view.OnCheck, view.OnLink);
        (view.btnPolicy, view.policy, view.policyCheck) = AddBox(paper, "Policy", 96, view.OnCheckPolicy, view.OnLinkPolicy);

        TicketButton agree = Buttons.Primary(width: 392, height: 64).Named("BtnAgree").MiddleAt(0.5f, 0, 0, 56);
        agree.Clicked += view.OnAgree;
        view.btnAgree = new ButtonCache(agree.Object);
        view.fontHint = Text.Small(color: Palette.Paper).Named("FontHint").Sized(440, 28).InFrame(Left + 220, 606);
        return view.termsBase = Pieces.Box("Terms", paper.With(agree).InFrame(Left + 220, 444), view.fontHint).Filling();
    }

    /// <summary>
    /// Makes one consent row and, beside it, a round button that opens the page. They are siblings,
    /// so a tap on one does not count for the other. The row's middle is y below the paper's top.
    /// </summary>
    static (Button Row, Label Text, SceneObject Check) AddBox(SceneObject paper, string name, float y, Action check, Action link)
    {
        SceneObject mark = Pieces.Icon("i-check", Color.White, 20).MiddleAt(0.5f, 0.5f).Object;
        SceneObject on = Pieces.Shape("Check", Shapes.Rounded, Palette.Good).Filling().Object.With(mark);
        Image box = Pieces.Shape("Box", Shapes.Rounded, Palette.PaperEmpty).Sized(28, 28).MiddleAt(0, 0.5f, 18);
        box.Object.With(on);
        Label text = Text.Small().Filling(44);
        SceneObject row = Pieces.Box(name, box, text).Sized(340, 44).MiddleAt(0, 1, 24 + 170, -y);
        row.Add<TouchArea>();
        // The button covers the whole row, so a tap on the text also toggles the check, while only
        // the box is its graphic.
        Button button = row.Add(new Button { TargetGraphic = box });
        button.Clicked += check;

        Button page = Buttons.Round("OpenInNew", 40, Palette.PaperInset, iconSize: 20).Named(name + "Page").MiddleAt(1, 1, -44, -y);
        page.Clicked += link;
        paper.With(row, page.Object);
        return (button, text, on);
    }
}
