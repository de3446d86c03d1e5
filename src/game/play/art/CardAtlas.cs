/*
 * Paints an atlas with named slots for card faces, frames and signatures, and copies pictures into
 * them at run time. Make builds the atlas and adds this component to the same object, where WakeUp
 * finds the painter. Stamp cuts a picture, remembers its pixels and has Write scale them into the
 * texture; one call of Apply then serves a whole batch. After a repaint, the same Write runs over
 * the remembered pictures.
 */
using System.Numerics;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;

namespace Glimmerix.Play;

/// <summary>
/// The atlas into which the pictures of the deck's cards are copied, so that all cards take one draw call. It keeps the pictures, since it
/// is painted again when the window changes its size.
/// </summary>
public sealed class CardAtlas : Component
{
    public const int Slots = 15;
    public const string CollectIcon = "collect_icon";

    public static readonly Vector2 CardSize = new(85, 120), FrameSize = new(116, 156),
        SignatureSize = new(80, 80), IconSize = new(140, 140);

    /// <summary>
    /// By slot name, in the picture's own resolution, so that a repaint at another scale starts
    /// from the full detail. The height isn't stored, as it follows from the pixel count and the
    /// width.
    /// </summary>
    readonly Dictionary<string, (Color32[] Pixels, int Width)> pictures = [];

    public required UIAtlas Atlas { get; init; }

    public static string CardSlot(int number) => Invariant($"c{number:D2}");
    public static string FrameSlot(int number) => Invariant($"g{number:D2}");
    public static string SignatureSlot(int number) => Invariant($"s{number:D2}");

    public static CardAtlas Make()
    {
        // Four units smaller than the card and moved by 2 in the markup, which leaves a margin of
        // 2 on each side: 81 by 116 within 85 by 120.
        string ticket = Shapes.TicketPath((int)Bite.Small, CardSize.X - 4, CardSize.Y - 4);
        UIAtlas atlas = PaintedAtlas.Make("Cards",
        [
            .. Enumerable.Range(0, Slots).SelectMany(slot => (AtlasDrawing[])
            [
                new(CardSlot(slot),
                    $"""<path d="{ticket}" fill="#24308A" transform="translate(2 2)"/>{NoteArt.Sparkle(42.5f, 60, 22, "#4A59B8")}""",
                    CardSize.X, CardSize.Y),
                new(FrameSlot(slot), "", FrameSize.X, FrameSize.Y),
                new(SignatureSlot(slot), "", SignatureSize.X, SignatureSize.Y),
            ]),
            new(CollectIcon, """<use href="#c-gift" transform="scale(4.375)"/>""", IconSize.X, IconSize.Y),
            new("empty", $"""<path d="{ticket}" fill="none" stroke="#566088" stroke-width="4" transform="translate(2 2)"/>""",
                new Rect(-2, -2, CardSize.X + 4, CardSize.Y + 4)),
            new("live", """<use href="#live-frame-small" transform="scale(.924)"/>""", new Rect(-6, -6, CardSize.X + 12, CardSize.Y + 12)),
            .. GradeColors.CardStarSprites.Select(static (name, grade) => new AtlasDrawing(
                name, $"""<use href="#star" fill="{VectorArt.Hex(GradeColors.CardTierColors[grade + 1])}" transform="scale(.58)"/>""",
                14, 14)),
            PlayArt.Pill("pill", 76, 18), PlayArt.Pill("chip", 96, 28),
            PlayArt.Glow("glow"), StageArt.Light("light"), .. HudArt.Small("small-"),
        ]);

        // The theme bonus shows the cards this much larger.
        atlas.Get<PaintedAtlas>()!.LeastScale = 1.7f;
        return atlas.Object.Add(new CardAtlas { Atlas = atlas });
    }

    protected override void WakeUp() => Get<PaintedAtlas>()!.Painted += () =>
    {
        foreach (string slot in pictures.Keys)
            Write(slot);
        Apply();
    };

    /// <summary>
    /// Copies a picture, or a part of it, into a slot, scaled to fit. <see cref="Apply"/> makes it visible. The picture isn't needed
    /// afterwards.
    /// </summary>
    public void Stamp(string slot, Texture picture, Rect? part = null)
    {
        // An unknown name is dropped without an error and isn't remembered, so Write can rely on
        // finding the sprite.
        if (Atlas.FindSpriteIndex(slot) < 0)
            return;

        Rect seen = part ?? Rect.Unit;
        // Only columns are selected, and all rows are taken. With X 0.25 and Width 0.5, a picture
        // 200 pixels wide gives the 100 columns from 50 on.
        int x = Round(seen.X * picture.Width), width = Round(seen.Width * picture.Width);
        var pixels = new Color32[width * picture.Height];
        ImageMerger.SetPixels32_src32(pixels, width, 0, 0, width, picture.Height, picture.Pixels, x, 0, picture.Width);
        pictures[slot] = (pixels, width);
        Write(slot);
    }

    public void Apply() => Atlas.texture!.Apply();

    void Write(string slot)
    {
        Texture texture = Atlas.texture!;
        Rect place = Atlas.ToTexture(Atlas.GetSprite(slot)!.outer);
        int x = Round(place.Left * texture.Width), y = Round(place.Bottom * texture.Height);
        // The size comes from the rounded edges and isn't rounded itself. Edges at 10.4 and 95.6
        // become 10 and 96, so 86 columns are filled, where the rounded size of 85 would miss the
        // last one.
        int width = Round(place.Right * texture.Width) - x, height = Round(place.Top * texture.Height) - y;
        Color32[] scaled = ImageMerger.Scale(pictures[slot].Pixels, pictures[slot].Width, width, height);
        ImageMerger.SetPixels32_src32(texture.Pixels, texture.Width, x, y, width, height, scaled, 0, 0, width);
    }

    static int Round(float edge) => (int)MathF.Round(edge);
}
