using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>The three widths of popups.</summary>
public enum PopupWidth { Small = 344, Medium = 580, Large = 1020 }

/// <summary>
/// The frame of every popup. Its blue header has the title. The light body below has a picture, the message, the popup's own content, and
/// at the end the buttons. Its height depends on the content.
/// </summary>
public sealed class PopupFrame
{
    const float HeaderHeight = 66, SmallHeaderHeight = 50, Margin = 28, Gap = 20;

    public PopupFrame(string name, PopupWidth width)
    {
        float wide = (int)width, headerHeight = width == PopupWidth.Small ? SmallHeaderHeight : HeaderHeight;
        InnerWidth = wide - 2 * Margin;

        Title = width == PopupWidth.Small ? Text.Button(color: Palette.Paper) : Text.Header(color: Palette.Paper);
        Header = Pieces.Shape("Header", Shapes.Ticket(Bite.Large), Palette.Blue).Sized(wide, headerHeight).Object
            .With(Pieces.Picture("Gleam", Shapes.Gleam, Color.White.WithAlpha(0.65f)).At(0, 1, 28, -7), Title.Filling(60, 4, 60, 4))
            .High(headerHeight);

        Picture = SceneObject.WithRect("Image").Sized(200, 200).Add<RawImage>();
        Picture.Touchable = false;
        ImageBase = Pieces.Box("ImageBase", Picture).Sized(InnerWidth, 200).High(200);
        ImageBase.Active = false;

        MessageBase = Pieces.Column("MessageBase", 8).Sized(InnerWidth, 84);
        Column lines = MessageBase.Get<Column>()!;
        (lines.Sizes, lines.Align) = (Axes.Y, new Vector2(0.5f));
        MessageBase.Add<LayoutElement>().MinHeight = 84;
        Buttons = Pieces.Row("Buttons", 16).Sized(InnerWidth, 64).High(64);

        // On the paper, which is drawn after the header and would cover it.
        Image fold = Pieces.Picture("Fold", Shapes.Fold, Palette.Ink.WithAlpha(0.35f)).Sized(wide - 40, 3).MiddleAt(0.5f, 1).Unlined();
        fold.Kind = ImageKind.Tiled;
        Body = Pieces.Column("Body", Gap, fold, ImageBase, MessageBase, Buttons).Sized(wide, 240);
        Body.ShowsWhile(fold.Object, () => Header.Active);
        Image paper = Body.Add<Image>();
        paper.Sprite = Shapes.Ticket(Bite.Large);
        paper.Kind = ImageKind.Sliced;
        paper.Color = Palette.Paper;
        Column inBody = Body.Get<Column>()!;
        (inBody.Sizes, inBody.Padding) = (Axes.Y, new Margins(Margin, Margin, Margin, Margin));

        Close = Ui.Buttons.Close();
        Close.Object.Rect!.Place(Vector2.One, new Vector2(10, 18), new Vector2(48, 48));

        // The order is that of drawing. The column ignores the shadow and the close button.
        Contents = Pieces.Column("Contents", 0,
            Pieces.Shape("Shadow", Shapes.Ticket(Bite.Large), Palette.Shadow).Filling(0, -8, 0, headerHeight + 8).Unlined(),
            Header, Body, Close.Unlined()).Sized(wide, headerHeight + 240);
        Contents.Get<Column>()!.Sizes = Axes.Y;
        Contents.Add<FitContent>().Axes = Axes.Y;

        Blind = Pieces.Picture("Blind", null, Palette.Blind).Filling(-2000, -2000, -2000, -2000);
        Blind.Touchable = true;
        Root = Pieces.Box(name, Blind, Contents).Filling();
        Root.Add<CanvasGroup>();
        Player = Root.Add<ClipPlayer>().Add(Moves.PopupOpens).Add(Moves.PopupCloses);
    }

    /// <summary>The popup's object, which fills the screen.</summary>
    public SceneObject Root { get; }

    /// <summary>Darkens the screen behind the popup, and stops touches.</summary>
    public Image Blind { get; }

    /// <summary>The object with header and body.</summary>
    public SceneObject Contents { get; }

    /// <summary>The ticket with the title. It can be hidden, and the seam below it goes with it.</summary>
    public SceneObject Header { get; }

    /// <summary>A column. Use <see cref="Insert"/> to add the popup's own content between the message and the buttons.</summary>
    public SceneObject Body { get; }
    public SceneObject MessageBase { get; }
    public SceneObject ImageBase { get; }
    public SceneObject Buttons { get; }
    public Label Title { get; }
    public RawImage Picture { get; }
    public Button Close { get; }
    public ClipPlayer Player { get; }

    /// <summary>The width between the body's margins.</summary>
    public float InnerWidth { get; }

    /// <summary>Adds a text to the message. It can have any number of lines.</summary>
    public Label AddMessage(Color? color = null)
    {
        Label line = Text.Body(lines: int.MaxValue, color: color).Named($"Message{MessageBase.Transform.ChildCount}").Sized(InnerWidth, 24);
        MessageBase.With(line);
        return line;
    }

    /// <summary>Adds a button to the row of buttons. The main one should be the last.</summary>
    public TicketButton AddButton(string name, ButtonLook look, string? currency = null)
    {
        TicketButton button = Ui.Buttons.Make(look, width: 214, height: 64, currency: currency).Named(name);
        Buttons.With(button);
        return button;
    }

    /// <summary>The distance of the icon from the header's left end. It is larger if there is a button in the corner.</summary>
    public float IconPlace { get; private set; } = 44;

    /// <summary>Adds the button that opens the popup's help, in the upper left corner.</summary>
    public Button AddHelp() => OnStartCorner("BtnHelp", "Help");

    /// <summary>Adds the button that returns to the last popup, in the upper left corner.</summary>
    public Button AddBack() => OnStartCorner("BtnBack", "i-back");

    /// <summary>Adds a round button beside the one that closes the popup.</summary>
    public Button AddBesideClose(string name, string icon) => OnEdge(name, icon).At(1, 1, -54, 18);

    Button OnStartCorner(string name, string icon)
    {
        IconPlace = 64;
        Header.Transform.Find("Icon")?.Object.MiddleAt(0, 0.5f, IconPlace);
        return OnEdge(name, icon).At(0, 1, -10, 18);
    }

    Button OnEdge(string name, string icon)
    {
        Button button = Ui.Buttons.Round(icon, 48, rim: Palette.Blue).Named(name);
        Contents.With(button.Unlined());
        return button;
    }

    /// <summary>Adds content above the buttons. The message loses its least height, which it only needs if it is alone.</summary>
    public PopupFrame Insert(params ReadOnlySpan<SceneObject> pieces)
    {
        MessageBase.Get<LayoutElement>()!.MinHeight = 0;
        foreach (SceneObject piece in pieces)
        {
            Body.With(piece);
            piece.Transform.SiblingIndex = Buttons.Transform.SiblingIndex;
        }

        return this;
    }

    /// <summary>Fills the body with a single page, in place of the buttons.</summary>
    public void AddPage(float height, params ReadOnlySpan<SceneObject> parts)
    {
        Insert(Pieces.Box("Page", parts).Sized(InnerWidth, height).High(height));
        Buttons.Active = false;
    }

    /// <summary>Adds something above the message.</summary>
    public void InsertFirst(SceneObject piece)
    {
        Insert(piece);
        piece.Transform.SiblingIndex = MessageBase.Transform.SiblingIndex;
    }
}
