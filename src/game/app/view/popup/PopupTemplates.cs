/*
 * Registers by name the popup layouts that features share, and builds them. Register runs when the
 * module loads and pairs template names with builders. A builder that takes a PopupFrame calls
 * WithMessage or WithButtons from PopupPieces, directly or through a simpler builder, then adjusts
 * labels, picture or inserted rows and hands the parts to the popup's fields. FullImage has no
 * frame and makes its whole tree itself. The builders keep no state of their own; what they make
 * is reached later through the popup's fields.
 */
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
    /// <summary>
    /// The runtime calls this by itself before other code of the module is used, so nobody has to
    /// call it. For that it must stay static, without parameters or a return value.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Popup.AddTemplate<Popup>("System/Popup_Notice_1Btn", PopupWidth.Medium, Pictured);
        Popup.AddTemplate<Popup>("System/Popup_Notice_2Btn", PopupWidth.Medium, Question);
        Popup.AddTemplate<Popup>("System/Popup_Notice_1Btn_Portrait", PopupWidth.Small, Notice);
        Popup.AddTemplate<Popup>("System/Popup_Notice_Blind_1Btn", PopupWidth.Medium, DimsOnDemand);
        // The lambda is needed to pass hasCancel, which a plain method reference cannot do. One
        // builder thus serves both variants.
        Popup.AddTemplate<Popup>(
            "System/Popup_Exception_1Btn", PopupWidth.Medium, static (frame, popup) => Failure(frame, popup, hasCancel: false));
        Popup.AddTemplate<Popup>(
            "System/Popup_Exception_2Btn", PopupWidth.Medium, static (frame, popup) => Failure(frame, popup, hasCancel: true));
        Popup.AddTemplate<Popup>("System/Popup_Confirm_2Btn", PopupWidth.Medium, Confirm);
        Popup.AddTemplate<Popup>("System/Popup_Gauge_Failed", PopupWidth.Medium, Question);
        // Notice takes a plain Popup, so it also fits templates of derived types. It makes 1 + 2 =
        // 3 message labels.
        Popup.AddTemplate<DebugPopup>("System/Popup_Debug_3Text", PopupWidth.Medium, Notice);
        Popup.AddTemplate<RemainTimePopup>("System/Popup_RemainTime_Notice_1Btn", PopupWidth.Medium, RemainTime);
        Popup.AddTemplate<InputPopup>(
            "System/Popup_Input_1Btn", PopupWidth.Medium, static (frame, popup) => Input(frame, popup, hasCancel: false));
        Popup.AddTemplate<InputPopup>(
            "System/Popup_Input_2Btn", PopupWidth.Medium, static (frame, popup) => Input(frame, popup, hasCancel: true));
        Popup.AddTemplate<ServerPopup>("System/Popup_Server", PopupWidth.Medium, Servers);
        Popup.AddTemplate<ThreeButtonConfirmPopup>("Custom/Popup_1Text_3Btn", PopupWidth.Medium, ThreeAnswers);
        Popup.AddTemplate<ExitPopup>("Custom/Popup_Exit", PopupWidth.Medium, Exit);
        // Takes no width, since this builder returns a finished root instead of filling a frame.
        Popup.AddTemplate<Popup>("System/Popup_Full_Image", FullImage);
    }

    /// <summary>
    /// The default of two remarks gives three labels, messageText[0] to messageText[2]. Without
    /// Cancel, btnCancel is left unset.
    /// </summary>
    static void Notice(PopupFrame frame, Popup popup) => popup.WithMessage(frame).WithButtons(frame, hasCancel: false);

    static void Question(PopupFrame frame, Popup popup) => popup.WithMessage(frame).WithButtons(frame, hasCancel: true);

    /// <summary>A notice that only darkens the screen if its opener asks for it.</summary>
    static void DimsOnDemand(PopupFrame frame, Popup popup)
    {
        Notice(frame, popup);
        // Serve keeps the same blind as the shade. The UICache makes it a part that can be
        // switched on and off.
        popup.blindBase = new UICache(frame.Blind.Object);
    }

    /// <summary>A notice about an error. Its second line has codes and paths for those who help the player.</summary>
    static void Failure(PopupFrame frame, Popup popup, bool hasCancel)
    {
        popup.WithMessage(frame).WithButtons(frame, hasCancel);
        // Index 1 is the first remark below the message. It exists only because WithMessage ran
        // before with its default of two remarks; with none, this would be out of range.
        Label detail = popup.messageText[1];
        // The with expression copies the style, so everything except size and colour stays as
        // WithMessage made it.
        detail.Style = detail.Style with { Size = 13, Color = Palette.InkQuiet };
    }

    /// <summary>A notice that can show a picture, such as a reward, in the usual spotlight.</summary>
    static void Pictured(PopupFrame frame, Popup popup)
    {
        Notice(frame, popup);
        // The box and the stage in it share the height of 224, so the two numbers have to change
        // together.
        frame.ImageBase.High(224).With(Spotlight.Stage(frame.InnerWidth, 224, Spotlight.Light(144)));
        // This comes after the stage is added, so that the index counts it too. Indexes start at
        // zero, so the picture becomes the second of its siblings.
        frame.Picture.Transform.SiblingIndex = 1;
    }

    /// <summary>A question about a name, which is the second line.</summary>
    static void Confirm(PopupFrame frame, Popup popup)
    {
        // Has to run first, because it fills messageText, from which the subject is taken.
        Question(frame, popup);
        Label subject = popup.messageText[1];
        subject.Style = subject.Style with { Size = 34, Weight = 800, Color = Palette.Blue };
    }

    static void RemainTime(PopupFrame frame, RemainTimePopup popup)
    {
        popup.WithMessage(frame, remarks: 1).WithButtons(frame, hasCancel: false);
        // Title and time share one row. Each stops 6 units short of the middle, and they are
        // aligned towards each other. With an inner width of 400, the title covers 0 to 194 and
        // the time 206 to 400, which leaves a gap of 12.
        popup.remainTimeTitle = Text.Small(color: Palette.InkQuiet, align: TextAlign.Right).Named("Title")
            .Filling(0, 0, frame.InnerWidth / 2 + 6);
        popup.remainTime = Text.Number(size: 20, align: TextAlign.Left).Named("Time").Filling(frame.InnerWidth / 2 + 6);
        popup.timeObj = Pieces.Box("RemainTime", popup.remainTimeTitle, popup.remainTime).High(32);
        frame.Insert(popup.timeObj.Sized(frame.InnerWidth, 32));
    }

    static void Input(PopupFrame frame, InputPopup popup, bool hasCancel)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel);
        InputBox field = Tickets.Field(frame.InnerWidth - 80);
        // The popup takes an array of fields; this layout gives it just one.
        popup.input = [field];
        popup.verify = Text.Small(color: Palette.Error, align: TextAlign.Center).Named("Verify").Filling();
        // The label for input errors sits in a box of its own, so that verifyBase can address the
        // whole line and verify its text.
        SceneObject verify = Pieces.Box("VerifyBase", popup.verify).Sized(frame.InnerWidth, 36).High(36);
        (popup.inputBase, popup.verifyBase) = (new UICache(field.Object), new UICache(verify));
        frame.Insert(field.Object.High(48), verify);
    }

    static void ThreeAnswers(PopupFrame frame, ThreeButtonConfirmPopup popup)
    {
        popup.WithMessage(frame, remarks: 0);
        // Three equal buttons, with 32 units left over for the space between them. An inner width
        // of 452 gives (452 - 32) / 3 = 140 for each.
        float width = (frame.InnerWidth - 32) / 3;
        // WithButtons makes two buttons at most, so the three are added by hand. The order of the
        // calls matters: Cancel is the left answer and OK the right one.
        popup.btnCancel = new ButtonCache(frame.AddButton("BtnCancel", ButtonLook.Quiet).Sized(width, 64).Object);
        popup.btnCenter = new ButtonCache(frame.AddButton("BtnCenter", ButtonLook.Secondary).Sized(width, 64).Object);
        popup.btnOk = new ButtonCache(frame.AddButton("BtnOk", ButtonLook.Primary).Sized(width, 64).Object);
        popup.btnHelp = frame.AddHelp();

        // The popup asks about a card, which stays visible. Longer texts make it grow upwards.
        frame.MessageBase.Get<LayoutElement>()!.MinHeight = 0;
        frame.Contents.At(0.5f, 0.04f);
    }

    /// <summary>Only a picture, which is one large button.</summary>
    static SceneObject FullImage()
    {
        // Negative insets push each edge 2000 units beyond the parent, so the blind still covers
        // the screen where the parent is smaller.
        Image blind = Pieces.Picture("Blind", null, Palette.Blind).Filling(-2000, -2000, -2000, -2000);
        blind.Touchable = true;
        // The picture takes no touches itself; the button that Over lays on it does.
        RawImage image = SceneObject.WithRect("Image").Add(new RawImage { Touchable = false });
        SceneObject picture = Pieces.Box("ImageBase", image.MiddleAt(0.5f, 0.5f)).Filling(),
            contents = Pieces.Box("Contents", picture).Filling();
        Button close = Buttons.Close().At(1, 1, -24, -24);
        contents.With(close);

        SceneObject root = Pieces.Box("Popup_Full_Image", blind, contents).Filling();
        root.Add<CanvasGroup>();
        // Serve is not used here, so the parts are assigned by hand. Pressing the picture counts
        // as OK and the corner button as X, because Popup.OnClick compares the pressed object with
        // these two.
        return root.Add(new Popup
        {
            shade = blind, contentsBase = new UICache(contents), imageBase = new UICache(picture), image = image,
            btnOk = new ButtonCache(Over(image)), btnX = new ButtonCache(close.Object),
        }).Object;
    }

    static void Exit(PopupFrame frame, ExitPopup popup)
    {
        popup.WithMessage(frame, remarks: 0).WithButtons(frame, hasCancel: true);
        frame.ImageBase.High(288);
        frame.MessageBase.Get<LayoutElement>()!.MinHeight = 0;
        // This button is kept apart from btnOk and btnCancel, so a press on the picture can be
        // told from both answers.
        popup.btnImage = Over(frame.Picture.Bitten()).Get<Button>();
    }

    /// <summary>Lets a picture be pressed.</summary>
    static SceneObject Over(RawImage picture)
    {
        // The button is a child that fills the picture, and so follows its size and place. It has
        // no target graphic, and its transition is None, so a press does not change its look.
        SceneObject button = SceneObject.WithRect("Button").Filling();
        button.Add<TouchArea>();
        button.Add(new Button { Transition = ControlTransition.None });
        picture.Object.With(button);
        return button;
    }

    /// <summary>The choice of a server. Only testers see it, so its texts are in English.</summary>
    static void Servers(PopupFrame frame, ServerPopup popup)
    {
        const int Columns = 4;
        const float Gap = 12, Height = 44;
        // There is no WithMessage call, so messageText is not filled, and the empty message area
        // is switched off below.
        popup.WithButtons(frame, hasCancel: false);
        frame.MessageBase.Active = false;

        // GetNames sorts by value, and ServerPopup uses the position in this list as the enum
        // value. That works while the values run from 0 without gaps.
        string[] names = Enum.GetNames<VersionControl.SERVER_TYPE>();
        // Four columns have three gaps between them: an inner width of 436 gives (436 - 3 * 12) /
        // 4 = 100.
        float width = (frame.InnerWidth - (Columns - 1) * Gap) / Columns;
        // The height is that of two rows, 2 * 44 + 12 = 100, which holds eight servers. More
        // servers need a larger factor here.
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
        popup.btnMusicRanking = ranking.Get<Button>();
        popup.musicRankingImageCheck = usesRanking.Object;
        popup.btnMaintenance = maintenance.Get<Button>();
        popup.maintenanceImageCheck = playsOn.Object;
        // The whole choice is kept, not only its tick, because ServerPopup shows it just for some
        // servers.
        popup.maintenanceGameobject = maintenance;
        float half = (frame.InnerWidth - Gap) / 2;
        SceneObject checks = Pieces.Row("Checks", Gap, ranking.Sized(half, Height), maintenance.Sized(half, Height))
            .Sized(frame.InnerWidth, Height);
        frame.Insert(grid, popup.serverUrlText.Object.High(Height), popup.rankingUrlText.Object.High(Height), checks);

        // Makes a button with a mark that shows its state: a tick in a small box for a check,
        // otherwise a blue plate over the whole ground.
        static (SceneObject Button, Image Mark) Choice(string text, bool isCheck = false)
        {
            Image ground = Pieces.Shape(text, Shapes.Ticket(Bite.Small), Palette.Sand);
            Image mark = isCheck ? Pieces.Icon("i-check", Palette.Good).At(0, 0.5f, 12)
                : Pieces.Shape("Mark", Shapes.Ticket(Bite.Small), Palette.Blue).Filling();
            // The box is added before the mark, so that the tick lies on top of it.
            if (isCheck)
                ground.Object.With(Pieces.Shape("Box", Shapes.Pill, Palette.Paper).Sized(24, 24).At(0, 0.5f, 12));
            // With a check, the text starts at 40: the box begins at 12, is 24 wide, and 4 units
            // stay free.
            Label label = Text.Small(text, align: TextAlign.Center).Named("Text").Filling(isCheck ? 40 : 8, 2, 8, 2);
            ground.Touchable = true;
            // Marks start hidden; ServerPopup switches them on when something is chosen.
            mark.Object.Active = false;
            ground.Object.With(mark, label).Add(new Button { TargetGraphic = ground });
            return (ground, mark);
        }
    }
}
