using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.Rewards;
using Glimmerix.Settings;
using Glimmerix.Stores;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The popups that every part of the game uses.</summary>
static class PopupTemplates
{
    [ModuleInitializer]
    internal static void Register()
    {
        Add("Notice_1Btn", Pictured);
        Add("Notice_2Btn", static name => Notice(name, new Popup(), hasCancel: true));
        Add("Notice_1Btn_Portrait", Narrow);
        Add("Notice_Blind_1Btn", static name => Notice(name, new Popup(), dimsOnDemand: true));
        Add("Exception_1Btn", static name => Failure(name, hasCancel: false));
        Add("Exception_2Btn", static name => Failure(name, hasCancel: true));
        Add("Confirm_2Btn", Confirm);
        Add("Gauge_Failed", static name => Notice(name, new Popup(), hasCancel: true));
        Add("Debug_3Text", static name => Notice(name, new DebugPopup()));
        Add("RemainTime_Notice_1Btn", RemainTime);
        Add("Input_1Btn", static name => Input(name, hasCancel: false));
        Add("Input_2Btn", static name => Input(name, hasCancel: true));
        Add("Full_Image", FullImage);
        Add("Server", Servers);
        Templates.Add("Prefabs/Popup/Custom/Popup_1Text_3Btn", ThreeAnswers);
        Templates.Add("Prefabs/Popup/Custom/Popup_Exit", Exit);
    }

    static void Add(string name, Func<string, SceneObject> build) => Templates.Add("Prefabs/Popup/System/Popup_" + name, () => build(name));

    static SceneObject Notice<T>(string name, T popup, bool hasCancel = false, bool dimsOnDemand = false) where T : Popup
    {
        var frame = new PopupFrame(name, PopupWidth.Medium);
        return frame.Serve(popup, dimsOnDemand).WithMessage(frame).WithButtons(frame, hasCancel).Object;
    }

    /// <summary>A notice about an error. Its second line has codes and paths for those who help the player.</summary>
    static SceneObject Failure(string name, bool hasCancel)
    {
        SceneObject popup = Notice(name, new Popup(), hasCancel);
        Label detail = popup.Get<Popup>()!.messageText[1];
        detail.Style = detail.Style with { Size = 13, Color = Palette.InkQuiet };
        return popup;
    }

    /// <summary>A notice that can show a picture, such as a reward, in the usual spotlight.</summary>
    static SceneObject Pictured(string name)
    {
        var frame = new PopupFrame(name, PopupWidth.Medium);
        frame.ImageBase.High(224).With(Spotlight.Stage(frame.InnerWidth, 224, Spotlight.Light(144)));
        frame.Picture.Transform.SiblingIndex = 1;
        return frame.Serve(new Popup()).WithMessage(frame).WithButtons(frame, hasCancel: false).Object;
    }

    /// <summary>A question about a name, which is the second line.</summary>
    static SceneObject Confirm(string name)
    {
        SceneObject popup = Notice(name, new Popup(), hasCancel: true);
        Label subject = popup.Get<Popup>()!.messageText[1];
        subject.Style = subject.Style with { Size = 34, Weight = 800, Color = Palette.Blue };
        return popup;
    }

    static SceneObject Narrow(string name)
    {
        var frame = new PopupFrame(name, PopupWidth.Small);
        return frame.Serve(new Popup()).WithMessage(frame).WithButtons(frame, hasCancel: false).Object;
    }

    static SceneObject RemainTime(string name)
    {
        var frame = new PopupFrame(name, PopupWidth.Medium);
        RemainTimePopup popup = frame.Serve(new RemainTimePopup()).WithMessage(frame, remarks: 1).WithButtons(frame, hasCancel: false);
        popup.remainTimeTitle = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Named("Title")
            .Filling(0, 0, frame.InnerWidth / 2 + 6);
        popup.remainTime = Text.Number(size: 20, align: TextAlign.Left).Named("Time").Filling(frame.InnerWidth / 2 + 6);
        popup.timeObj = Pieces.Box("RemainTime", popup.remainTimeTitle, popup.remainTime).High(32);
        frame.Insert(popup.timeObj.Sized(frame.InnerWidth, 32));
        return frame.Root;
    }

    static SceneObject Input(string name, bool hasCancel)
    {
        var frame = new PopupFrame(name, PopupWidth.Medium);
        InputPopup popup = frame.Serve(new InputPopup()).WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel);
        InputBox field = Tickets.Field(frame.InnerWidth - 80);
        popup.input = [field];
        popup.verify = Text.Small(color: Palette.Error, align: TextAlign.Center).Named("Verify").Filling();
        SceneObject verify = Pieces.Box("VerifyBase", popup.verify).Sized(frame.InnerWidth, 36).High(36);
        (popup.inputBase, popup.verifyBase) = (new UICache(field.Object), new UICache(verify));
        frame.Insert(field.Object.High(48), verify);
        return frame.Root;
    }

    static SceneObject ThreeAnswers()
    {
        var frame = new PopupFrame("Popup_1Text_3Btn", PopupWidth.Medium);
        ThreeButtonConfirmPopup popup = frame.Serve(new ThreeButtonConfirmPopup()).WithMessage(frame, remarks: 0);
        float width = (frame.InnerWidth - 32) / 3;
        popup.btnCancel = new ButtonCache(frame.AddButton("BtnCancel", ButtonLook.Quiet).Sized(width, 64).Object);
        popup.btnCenter = new ButtonCache(frame.AddButton("BtnCenter", ButtonLook.Secondary).Sized(width, 64).Object);
        popup.btnOk = new ButtonCache(frame.AddButton("BtnOk", ButtonLook.Primary).Sized(width, 64).Object);
        popup.btnHelp = frame.AddHelp();

        // The popup asks about a card, which stays visible. Longer texts make it grow upwards.
        frame.MessageBase.Get<LayoutElement>()!.MinHeight = 0;
        frame.Contents.At(0.5f, 0.04f);
        return frame.Root;
    }

    /// <summary>Only a picture, which is one large button.</summary>
    static SceneObject FullImage(string name)
    {
        Image blind = Pieces.Picture("Blind", null, Palette.Blind).Filling(-2000, -2000, -2000, -2000);
        blind.Touchable = true;
        RawImage image = SceneObject.WithRect("Image").Add(new RawImage { Touchable = false });
        SceneObject picture = Pieces.Box("ImageBase", image.MiddleAt(0.5f, 0.5f)).Filling(),
            contents = Pieces.Box("Contents", picture).Filling();
        Button close = Buttons.Close().At(1, 1, -24, -24);
        contents.With(close);

        SceneObject root = Pieces.Box(name, blind, contents).Filling();
        root.Add<CanvasGroup>();
        return root.Add(new Popup
        {
            shade = blind, contentsBase = new UICache(contents), imageBase = new UICache(picture), image = image,
            btnOk = new ButtonCache(Over(image)), btnX = new ButtonCache(close.Object),
        }).Object;
    }

    static SceneObject Exit()
    {
        var frame = new PopupFrame("Popup_Exit", PopupWidth.Medium);
        ExitPopup popup = frame.Serve(new ExitPopup()).WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        frame.ImageBase.High(288);
        frame.MessageBase.Get<LayoutElement>()!.MinHeight = 0;
        popup.btnImage = Over(frame.Picture.Bitten()).Get<Button>();
        return frame.Root;
    }

    /// <summary>Lets a picture be pressed.</summary>
    static SceneObject Over(RawImage picture)
    {
        SceneObject button = SceneObject.WithRect("Button").Filling();
        button.Add<TouchArea>();
        button.Add(new Button { Transition = ControlTransition.None });
        picture.Object.With(button);
        return button;
    }

    /// <summary>The choice of a server. Only testers see it, so its texts are in English.</summary>
    static SceneObject Servers(string name)
    {
        const int Columns = 4;
        const float Gap = 12, Height = 44;
        var frame = new PopupFrame(name, PopupWidth.Medium);
        ServerPopup popup = frame.Serve(new ServerPopup()).WithButtons(frame, hasCancel: false);
        frame.MessageBase.Active = false;

        string[] names = Enum.GetNames<VersionControl.SERVER_TYPE>();
        float width = (frame.InnerWidth - (Columns - 1) * Gap) / Columns;
        SceneObject grid = SceneObject.WithRect("Servers").Sized(frame.InnerWidth, 2 * Height + Gap);
        grid.Add(new Grid { Columns = Columns, CellSize = new Vector2(width, Height), Spacing = new Vector2(Gap, Gap) });
        popup.servers = Array.ConvertAll(names, server =>
        {
            (SceneObject button, Image mark) = Choice(server);
            grid.With(button);
            return new ServerPopup.Server(new ButtonCache(button), mark);
        });

        popup.serverUrlText = Tickets.Field(frame.InnerWidth, "Address of the game server").Named("ServerUrl");
        popup.rankingUrlText = Tickets.Field(frame.InnerWidth, "Address of the ranking server").Named("RankingUrl");
        (SceneObject ranking, Image usesRanking) = Choice("Use the ranking address", isCheck: true);
        (SceneObject maintenance, Image playsOn) = Choice("Play during maintenance", isCheck: true);
        (popup.btnMusicRanking, popup.musicRankingImageCheck) = (ranking.Get<Button>(), usesRanking.Object);
        (popup.btnMaintenance, popup.maintenanceImageCheck, popup.maintenanceGameobject) =
            (maintenance.Get<Button>(), playsOn.Object, maintenance);
        float half = (frame.InnerWidth - Gap) / 2;
        SceneObject checks = Pieces.Row("Checks", Gap, ranking.Sized(half, Height), maintenance.Sized(half, Height))
            .Sized(frame.InnerWidth, Height);
        frame.Insert(grid, popup.serverUrlText.Object.High(Height), popup.rankingUrlText.Object.High(Height), checks);
        return frame.Root;

        static (SceneObject Button, Image Mark) Choice(string text, bool isCheck = false)
        {
            Image ground = Pieces.Shape(text, Shapes.Ticket(Bite.Small), Palette.Sand);
            Image mark = isCheck ? Pieces.Icon("i-check", Palette.Good).At(0, 0.5f, 12)
                : Pieces.Shape("Mark", Shapes.Ticket(Bite.Small), Palette.Blue).Filling();
            if (isCheck)
                ground.Object.With(Pieces.Shape("Box", Shapes.Pill, Palette.Paper).Sized(24, 24).At(0, 0.5f, 12));
            Label label = Text.Small(text, align: TextAlign.Center).Named("Text").Filling(isCheck ? 40 : 8, 2, 8, 2);
            ground.Touchable = true;
            mark.Object.Active = false;
            ground.Object.With(mark, label).Add(new Button { TargetGraphic = ground });
            return (ground, mark);
        }
    }
}
