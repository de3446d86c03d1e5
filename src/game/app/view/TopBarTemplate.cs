/*
 * Builds the top bar as a tree of objects and returns it inactive, with a TopView attached. Build
 * creates the TopView first, so that the helpers can store labels and objects in its fields and
 * bind presses to its On methods. The helpers make the player plate, the currency chips, the
 * refill notes and the menu. The view is attached to the tree last, when the fields that its
 * WakeUp reads are filled. Most texts are left empty here and are written later through TopView.
 */
using System.Numerics;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Messages;
using Glimmerix.Rewards;
using Glimmerix.Ui;

namespace Glimmerix.App;

/// <summary>The bar along the top: the player at its start, what they own, and the way to everything else at its end.</summary>
static class TopBarTemplate
{
    const float Height = 72, ChipTop = -18, MenuWidth = 240, RowHeight = 52;
    static readonly Color ground = Palette.Night.WithAlpha(0.55f);

    /// <summary>
    /// The icon swells to 1.35 times its size in 0.15 seconds and is back at 1 after 0.4, so the
    /// chip ends as it began.
    /// </summary>
    static readonly Clip pointOut = new Clip("Count", 0.4f).Scale("Icon", (0, 1, Easing.Out), (0.15f, 1.35f, Easing.InOut), (0.4f, 1));

    /// <summary>The number of spent headphones falls off the display.</summary>
    static readonly Clip spend = new Clip("Minus", 0.8f)
        .Show("Minus", (0, true), (0.8f, false))
        .Move("Minus", (0, new Vector2(96, 0), Easing.Out), (0.8f, new Vector2(96, -40)))
        .FadeAll("Minus", (0, 1), (0.4f, 1, Easing.In), (0.8f, 0));

    public static SceneObject Build()
    {
        var bar = new TopView();
        var frame = SceneObject.WithRect("Frame");
        frame.Rect!.Place(new Vector2(0.5f, 1), default, new Vector2(Canvas.DesignSize.X, Height));
        frame.With(Player(bar));

        (bar.diamond, _) = AddCurrency(frame, "c-diamond", 472, 148, bar.OnDiamond);
        (bar.rhythmPoint, _) = AddCurrency(frame, "c-point", 632, 168, bar.OnRhythmPoint);
        (bar.headphone, bar.headphoneObj) = AddCurrency(frame, "c-phones", 812, 168, bar.OnHeadphone);
        // Needs headphoneObj, which the AddCurrency call above sets.
        AddRefill(bar, bar.headphoneObj);

        bar.messageButton = RoundButton("BtnMessage", "i-mail", 1012, bar.OnMessage);
        bar.messageButton.Marked(Marks.Dot().MiddleAt(1, 1, -9, -9), static () => MessageControl.Sign);
        bar.moreButton = RoundButton("BtnMore", "Menu", 1068, bar.OnMore);
        bar.moreButton.Marked(Marks.Dot().MiddleAt(1, 1, -9, -9), static () => Claimable.JoiningGift);
        TicketButton share = Buttons.Make(ButtonLook.Secondary.OnNight, width: 124, height: 44, icon: "ShareVariant").Named("BtnShare")
            .At(0, 1, 988, -14);
        share.Clicked += () => bar.OnShare(share.Object);
        bar.shareButton = share.Object;
        // The caption is found by its path inside the finished button, and SetShareButtonText
        // writes to it. If the names inside the button change, this path has to follow.
        bar.shareBtnText = share.Object.FindComponent<Label>("Base/Text");

        SceneObject touchLock = SceneObject.WithRect("TouchLock").Filling();
        touchLock.Add<TouchArea>();
        touchLock.Active = false;
        bar.touchLock = new UICache(touchLock);

        // Later children lie in front, so the touch lock comes after the buttons it has to cover.
        frame.With(bar.messageButton, bar.moreButton, bar.shareButton, touchLock);
        // The field is still empty when this lambda is made. It is read at the press, so
        // OnMoreCancel gets the finished backdrop.
        bar.cancelArea = Backdrop.Make(() => bar.OnMoreCancel(bar.cancelArea));

        // The backdrop comes before the frame, so the bar and its menu stay in front of it and can
        // be pressed while it is shown.
        SceneObject view = Pieces.Box("TopView", bar.cancelArea, frame.With(Menu(bar))).Filling();
        // TopView hands this group to Night.Switch in Show and Hide, without a check for null.
        bar.group = view.Add<CanvasGroup>();
        view.Active = false;
        return view.Add(bar).Object;
    }

    static SceneObject Player(TopView bar)
    {
        SceneObject plate = Pieces.Shape("Player", Shapes.Pill, ground).Sized(252, 48).At(0, 1, 40, -18);
        bar.profile = Faces.Profile(60, Palette.Marigold).MiddleAt(0, 0.5f, 14);
        bar.nickNameInfo = Faces.NickName(184, 24, static () => Text.Row(color: Palette.Paper)).At(0, 1, 52, -4);
        Label league = Text.Caption(color: Palette.PaperQuiet).Named("League").Filling(52, 4, 16, 28);
        // The league view sits on the label's own object and keeps the label, so RefreshLeague can
        // set the class and write the name through one field.
        bar.leagueClass = league.Object.Add(new LeagueClassView { className = league });

        plate.With(bar.profile, bar.nickNameInfo, league);
        return Pressed(plate, bar.OnInfo);
    }

    /// <summary>
    /// Chips are placed by their left edge: the first starts at 472 and is 148 wide, so it ends at
    /// 620, 12 before the next at 632. A new width means moving the chips after it.
    /// </summary>
    static (Label Amount, SceneObject Chip) AddCurrency(SceneObject frame, string good, float x, float width, Action<SceneObject?> click)
    {
        (SceneObject chip, Label amount, Button more) = Marks.Currency(good);
        // The small button is pressed, but the whole chip is sent as the event's sender.
        more.Clicked += () => click(chip);
        frame.With(chip.Sized(width, 36).At(0, 1, x, ChipTop));
        return (amount, chip);
    }

    /// <summary>Shows beside the headphones when the next one comes, or that there are enough.</summary>
    static void AddRefill(TopView bar, SceneObject chip)
    {
        bar.remainingTime = Text.Number(size: 12, color: Palette.PaperQuiet, align: TextAlign.Left).Named("Text").Filling();
        SceneObject time = Note("RemainingTime", bar.remainingTime);
        bar.headphoneMax = Text.Caption(color: Palette.PaperQuiet).Named("Text").Filling();
        bar.remainingTimeBase = new UICache(time);
        bar.minusText = Text.Number(size: 20, color: Palette.Paper, align: TextAlign.Center).Named("Text").Filling();
        SceneObject minus = Note("Minus", bar.minusText);
        // The spend clip fades the note through this group.
        minus.Add<CanvasGroup>();
        minus.Active = false;
        bar.minusBase = new UICache(minus);
        chip.With(time, Note("Max", bar.headphoneMax), minus);
        // The order matters: TopView plays clips by index, pointOut as ANIM_COUNT (0) and spend as
        // ANIM_MINUS (1). The player sits on the chip because the clips name parts inside it,
        // "Icon" and "Minus".
        bar.headphoneAnim = chip.Add<ClipPlayer>().Add(pointOut).Add(spend);

        // The three notes share one spot. RefreshHeadphone shows either the time or the text for
        // enough headphones, and the spend clip moves its number aside to 96.
        static SceneObject Note(string name, Label text) => Pieces.Box(name, text).Sized(40, 24).At(0, 0.5f, 40);
    }

    static SceneObject Menu(TopView bar)
    {
        (bar.helpButton, bar.helpText) = MenuRow("Help", "Help", bar.OnHelp);
        (SceneObject attendance, bar.attendanceText) = MenuRow("Attendance", "CalendarCheck", bar.OnAttendance);
        (SceneObject notice, bar.noticeText) = MenuRow("Notice", "Bullhorn", bar.OnUpdateNotice);
        (SceneObject setting, bar.settingText) = MenuRow("Setting", "i-gear", bar.OnEdit);
        // The same condition marks the button that opens the menu, so the dots lead the player on
        // to this row.
        setting.Marked(Marks.Dot().MiddleAt(1, 0.5f, -20), static () => Claimable.JoiningGift);
        // The height is four rows of 52, three gaps of 4 and a padding of 12 above and below: 208
        // + 12 + 24 = 244. A fifth row would change the factor and add a gap.
        SceneObject menu = Pieces.Column("Menu", 4, bar.helpButton, attendance, notice, setting).Sized(MenuWidth + 24, 4 * RowHeight + 36);
        menu.Add(new Image { Sprite = Shapes.Ticket(Bite.Large), Kind = ImageKind.Sliced, Color = Palette.Night });
        menu.Get<Column>()!.Padding = new Margins(12, 12, 12, 12);
        menu.Add<FitContent>().Axes = Axes.Y;
        menu.Rect!.Place(Vector2.One, new Vector2(-24, -68), menu.Rect.Size);
        // The menu is still active here. TopView's WakeUp hides it through SetCancelArea(false).
        return bar.openedArea = menu;
    }

    static (SceneObject Row, Label Caption) MenuRow(string name, string icon, Action<SceneObject?> click)
    {
        // The left inset of 56 keeps the caption clear of the icon, which is centred at 32. The
        // text comes from SetMoreButton.
        Label caption = Text.Row().Named("Text").Filling(56, 2, 16, 2);
        SceneObject row = Pieces.Shape(name, Shapes.Ticket(Bite.Medium), Palette.Paper).Sized(MenuWidth, RowHeight).Object
            .With(Pieces.Icon(icon).MiddleAt(0, 0.5f, 32), caption);
        return (Pressed(row, click), caption);
    }

    static SceneObject RoundButton(string name, string icon, float x, Action<SceneObject?> click)
    {
        Button button = Buttons.Round(icon, face: ground, ink: Palette.Paper).Named(name).At(0, 1, x, -14);
        button.Clicked += () => click(button.Object);
        return button.Object;
    }

    /// <summary>Lets a graphic be pressed as a whole.</summary>
    static SceneObject Pressed(SceneObject piece, Action<SceneObject?> click)
    {
        // The piece must already have a graphic, as those made by Pieces.Shape do here; the button
        // uses it as its target.
        Graphic graphic = piece.Get<Graphic>()!;
        graphic.Touchable = true;
        piece.Add(new Button { TargetGraphic = graphic, Clicked = () => click(piece) });
        return piece;
    }
}
