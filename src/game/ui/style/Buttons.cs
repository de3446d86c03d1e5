namespace Glimmerix.Ui;

/// <summary>
/// Builds the game's buttons. Code finds their parts by name: "Base/Box" (the ticket), "Base/Disabled" (the flat ticket of a disabled
/// button), "Base/Text", "Base/Price" with "Text", and "Base/Sweep", a light that moves over the button.
/// </summary>
public static class Buttons
{
    const float LipDepth = 5, RingDistance = 6;

    public static TicketButton Primary(string text = "", float width = 170, float height = 56) =>
        Make(ButtonLook.Primary, text, width, height);
    public static TicketButton Secondary(string text = "", float width = 170, float height = 56) =>
        Make(ButtonLook.Secondary, text, width, height);
    public static TicketButton Quiet(string text = "", float width = 170, float height = 56) => Make(ButtonLook.Quiet, text, width, height);

    /// <summary>Makes a button with any look. It can have an icon before its text, and a price in this currency.</summary>
    public static TicketButton Make(
        ButtonLook look, string text = "", float width = 170, float height = 56, string? icon = null, string? currency = null)
    {
        bool isSmall = height < 50;
        Bite bite = isSmall ? Bite.Small : Bite.Medium;
        float lip = isSmall ? LipDepth - 1 : LipDepth;

        Image face = Pieces.Shape("Face", Shapes.Ticket(bite), Color.White).Filling();
        Image? gleam = null;
        Image box = Pieces.Shape("Box", Shapes.Ticket(bite), look.Lip).Filling(0, -lip, 0, lip);
        box.Object.With(face.Filling(0, lip, 0, -lip));

        // On a small button the strokes would touch the text.
        if (!isSmall)
            face.Object.With(gleam = Pieces.Picture("Gleam", Shapes.Gleam).At(0, 1, 18, -7));

        Image flat = Pieces.Shape("Disabled", Shapes.Ticket(bite), look.DisabledFace).Filling();
        Image ring = Pieces.Shape("Ring", Shapes.TicketRing(bite), look.Ring)
            .Filling(-RingDistance, -RingDistance, -RingDistance, -RingDistance);

        Label label = isSmall ? Text.Small(text, look.Text, TextAlign.Center) : Text.Button(text, look.Text);
        float priceWidth = currency is null ? 0 : Math.Min(84, width * 0.45f), iconWidth = icon is null ? 0 : 32;
        label.Named("Text").Filling(12 + iconWidth, 2, 12 + priceWidth, 2);

        SceneObject parts = Pieces.Box("Base", box, flat, ring, label).Filling();
        List<(RectTransform, float)> moving =
            [(face.Object.Rect!, face.Object.Rect!.AnchoredPosition.Y), (label.Object.Rect!, label.Object.Rect!.AnchoredPosition.Y)];
        List<Graphic> inked = [label];
        if (icon != null)
        {
            Image picture = Pieces.Icon(icon, look.Text).MiddleAt(0, 0.5f, 28);
            parts.With(picture.Object.Add(new LeadingIcon { Text = label }));
            moving.Add((picture.Object.Rect!, 0));
            inked.Add(picture);
        }

        if (currency != null)
        {
            Label amount = Text.Number(size: 17, color: look.Text, align: TextAlign.Left).Named("Text").Filling(34);
            SceneObject price = Pieces.Picture("Price", null, Color.Clear)
                .Object.With(Pieces.Good(currency, 28).MiddleAt(0, 0.5f, 16), amount);
            price.Sized(priceWidth, 32).At(text.Length == 0 ? 0.5f : 1, 0.5f, text.Length == 0 ? 0 : -16);
            parts.With(price);
            moving.Add((price.Rect!, 0));
            inked.Add(amount);
        }

        parts.With(Sweep(bite));
        SceneObject button = SceneObject.WithRect("Button").Sized(width, height).With(parts);
        button.Add<TouchArea>().TouchMargin = Math.Max(0, (44 - height) / 2);
        return button.Add(new TicketButton
        {
            Look = look, Moving = [.. moving], Box = box, Face = face, Flat = flat, Ring = ring, Gleam = gleam, Inked = [.. inked],
        });
    }

    /// <summary>Makes a round button with an icon. A rim makes it stand out from what it covers.</summary>
    public static Button Round(string icon, float size = 44, Color? face = null, Color? ink = null, Color? rim = null, float iconSize = 24)
    {
        Image disc = Pieces.Shape("Face", Shapes.Pill, face ?? Palette.Paper).Filling();
        SceneObject button = SceneObject.WithRect("Button").Sized(size, size);
        button.Add<TouchArea>().TouchMargin = Math.Max(0, (44 - size) / 2);
        if (rim != null)
            button.With(Pieces.Shape("Rim", Shapes.Pill, rim.Value).Filling(-4, -4, -4, -4));

        button.With(disc, Pieces.Icon(icon, ink, iconSize).MiddleAt(0.5f, 0.5f));
        ControlTints tints = ControlTints.Default with
        {
            Highlighted = Color.Parse("FFEFD2"),
            Selected = Palette.FocusOnNight,
            Pressed = Color.Parse("E3D5C1"),
        };
        return button.Add(new Button { TargetGraphic = disc, Tints = tints });
    }

    /// <summary>Makes a button out of a graphic.</summary>
    public static Button Pressable(this Graphic face)
    {
        face.Touchable = true;
        return face.Object.Add(new Button { TargetGraphic = face });
    }

    /// <summary>Presses the main button, if it can be reached. If there are several, none is pressed.</summary>
    /// <param name="other">The button to press if there is no main button.</param>
    public static void PressMain(SceneObject whole, Button? other = null)
    {
        TicketButton[] reached =
            [.. whole.GetAllInTree<TicketButton>().Where(static button => button.Look.IsMain && Pointer.Reaches(button))];
        if (reached is [var only])
            only.OnSubmit();
        else if (reached.Length == 0 && other.Live() is { } stand && Pointer.Reaches(stand))
            stand.OnSubmit();
    }

    /// <summary>Makes the button that closes a popup.</summary>
    public static Button Close() => Round("i-close", 48, rim: Palette.Blue).Named("BtnX");

    /// <summary>Makes the button that leaves a screen, for its upper left corner.</summary>
    public static Button Back()
    {
        Image ground = Pieces.Shape("BtnBack", Shapes.Ticket(Bite.Small), Palette.Paper).Sized(52, Chips.Height);
        (ground.Touchable, ground.TouchMargin) = (true, 4);
        return ground.Object.With(Pieces.Icon("i-back")).Add<Button>();
    }

    static SceneObject Sweep(Bite bite)
    {
        Image light = Pieces.Picture("Light", Shapes.Glow, Color.White.WithAlpha(0.6f)).Sized(80, 120);
        SceneObject sweep = Pieces.Shape("Sweep", Shapes.Ticket(bite), Color.White).Filling().Object.With(light.MiddleAt(0, 0.5f, -60));
        sweep.Add<ShapeMask>().ShowsShape = false;
        ClipPlayer player = sweep.Add<ClipPlayer>();
        player.PlaysAutomatically = true;
        player.Clip = Moves.SweepOver;
        sweep.Active = false;
        return sweep;
    }
}
