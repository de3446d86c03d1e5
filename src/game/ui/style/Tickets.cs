namespace Glimmerix.Ui;

/// <summary>Builds rows, tiles, tabs and text fields. Their backgrounds are tickets.</summary>
public static class Tickets
{
    /// <summary>A row of a list. It is 72 units high.</summary>
    public static SceneObject Row(string name, float width, params ReadOnlySpan<SceneObject> content)
    {
        Image ground = Pieces.Shape(name, Shapes.Ticket(Bite.Medium), Palette.Paper).Sized(width, 72);
        return ground.Object.With(content);
    }

    /// <summary>A title and a smaller remark below it, for a row.</summary>
    public static SceneObject TwoLines(string title, string remark, float width)
    {
        Label first = Text.Row(title).Named("Title").Sized(width, 26), second = Text.Caption(remark).Named("Remark").Sized(width, 18);
        return Pieces.Column("Lines", 0, first, second).Sized(width, 44);
    }

    /// <summary>A tile for the store or a collection, on a light background.</summary>
    public static SceneObject Tile(string name, float width, float height, params ReadOnlySpan<SceneObject> content) =>
        Pieces.Shape(name, Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(width, height).Object.With(content);

    /// <summary>Adds notches to the corners of a picture, so that it looks like a ticket. It has to be on a light background.</summary>
    public static RawImage Bitten(this RawImage picture)
    {
        const float Size = 2 * (int)Bite.Medium;
        for (int corner = 0; corner < 4; corner++)
            picture.Object.With(Pieces.Shape("Bite", Shapes.Pill, Palette.Paper).Sized(Size, Size).MiddleAt(corner % 2, corner >> 1));
        return picture;
    }

    /// <summary>Makes a tab for a page. It is dark while it is chosen.</summary>
    public static TicketTab Tab(string text, string? icon = null, float width = 164, float height = 56)
    {
        Image ground = Pieces.Shape("Tab", Shapes.Ticket(Bite.Medium), Palette.PaperInset).Sized(width, height);
        ground.Touchable = true;
        Label label = Text.Small(text).Named("Text").Filling(icon is null ? 16 : 50, 2, 12, 2);
        SceneObject tab = ground.Object.With(label);
        Image? picture = null;
        if (icon != null)
            tab.With(picture = Pieces.Icon(icon).MiddleAt(0, 0.5f, 28));

        return tab.Add(new TicketTab { TargetGraphic = ground, Ground = ground, Inked = picture is null ? [label] : [label, picture] });
    }

    /// <summary>A small tab with its text in the middle, for the values of an option.</summary>
    public static TicketTab Choice(string text, float width, float height)
    {
        TicketTab tab = Tab(text, icon: null, width, height);
        Label label = ((Label)tab.Inked[0]).Filling(6, 2, 6, 2);
        tab.Ground.Sprite = Shapes.Ticket(Bite.Small);
        label.Style = label.Style with { Align = TextAlign.Center };
        return tab;
    }

    /// <summary>Makes a text field. The hint is visible while the field is empty.</summary>
    public static InputBox Field(float width, string hint = "", float height = 48)
    {
        Image ground = Pieces.Shape("Field", Shapes.Rounded, Color.White).Sized(width, height);
        ground.Touchable = true;
        Image rim = Pieces.Shape("Rim", Shapes.RoundedRing, Palette.FocusOnPaper).Filling();
        Label label = Text.Row().Named("Text").Filling(16, 4, 16, 4),
            placeholder = Text.Row(hint, Palette.InkQuiet).Named("Hint").Filling(16, 4, 16, 4);
        label.Style = label.Style with { Wrap = false, MaxLines = 1, Tags = false, MinSize = 0 };
        placeholder.Style = placeholder.Style with { Weight = 500 };
        InputBox box = ground.Object.With(placeholder, label, rim).Add<InputBox>();
        box.Label = label;
        box.Placeholder = placeholder;
        box.TargetGraphic = ground;
        (box.CaretColor, box.SelectionColor) = (Palette.FocusOnPaper, Palette.Sky.WithAlpha(0.4f));
        return box;
    }
}

/// <summary>A tab that turns dark when it is chosen.</summary>
public sealed class TicketTab : Toggle
{
    public required Image Ground { get; init; }
    public required Graphic[] Inked { get; init; }

    /// <summary>The colour of the tab while it isn't chosen.</summary>
    public Color Resting { get; set; } = Palette.PaperInset;

    /// <summary>Whether the tab is on a dark background. Then it is light while it is chosen.</summary>
    public bool OnNight { get; set; }

    /// <summary>Called before a press opens another tab's page. The game uses it to fade in the new page.</summary>
    public static Action? TurningPage { get; set; }

    /// <summary>Called after each press, even if the tab was already chosen.</summary>
    public Action? Pressed { get; set; }

    public override void OnSubmit()
    {
        if (!IsLive || !Interactable)
            return;

        if (!IsOn)
            TurningPage?.Invoke();
        base.OnSubmit();
        Pressed?.Invoke();
    }

    protected override void ShowMark(bool instant)
    {
        Ground.Color = OnNight ? IsOn ? Palette.Paper : Palette.SurfaceRaised : IsOn ? Palette.Ink : Resting;
        foreach (Graphic inked in Inked)
            inked.Color = IsOn != OnNight ? Palette.Paper : Palette.Ink;
    }
}
