/*
 * Assembles the objects for a player's or group's picture, a player's name and a group's emblem,
 * and hands them to the Profile, NickName and Emblem views, which update them later. The pictures
 * are drawn as vector art at the size asked for, and the placeholder textures are cached and
 * shared by the views. The order of sprites and labels passed to the views matters, because the
 * views pick them by index.
 */
using Glimmerix.Accounts;
using Glimmerix.Ui;
using static System.FormattableString;

namespace Glimmerix.Lobby;

/// <summary>Builds the face, name and emblem with which all screens show players and groups.</summary>
public static class Faces
{
    const float Ring = 3, CaptionHeight = 20;
    const string Somebody = """<circle cx="64" cy="50" r="21"/><path d="M26 102a40 36 0 0 1 76 0a54 54 0 0 1 -76 0z"/>""";
    const string Everybody = """<use href="#i-group" transform="translate(25 25) scale(3.25)"/>""";

    /// <summary>
    /// Keyed by the drawing's markup, so each drawing has one texture however many views show it.
    /// </summary>
    static readonly Dictionary<string, Texture> placeholders = [];

    /// <summary>
    /// Begins and ends at 0.8, so the loop has no jump.
    /// </summary>
    static readonly Clip breathe = new Clip("Breathe", 2, ClipWrap.Loop)
        .Scale("", (0, 0.8f, Easing.InOut), (1, 1.2f, Easing.InOut), (2, 0.8f));

    /// <summary>
    /// The names must match those of the two sparks in NickName. The left one peaks at 0.3 and is
    /// gone at 0.8; the right one starts at 0.7 and peaks at 1, so they flash in turn.
    /// </summary>
    static readonly Clip twinkle = new Clip("Twinkle", 1.6f, ClipWrap.Loop)
        .Scale("Left", (0, 0, Easing.Out), (0.3f, 1, Easing.In), (0.8f, 0), (1.6f, 0))
        .Scale("Right", (0, 0), (0.7f, 0, Easing.Out), (1, 1, Easing.In), (1.6f, 0));

    /// <summary>A round picture in a ring, marigold while it is chosen. Lock, new mark and major-group mark start hidden.</summary>
    /// <param name="caption">The colour of the name below it, if there is to be one.</param>
    public static Profile Profile(float size, Color? ring = null, Color? caption = null)
    {
        // The picture ends in the middle of the ring's stroke, so no gap shows between them. With
        // a size of 56 the picture's radius is 26.5, and the ring covers 25 to 28.
        float inner = size - Ring;
        RawImage face =
            SceneObject.WithRect("Face").Sized(inner, inner).Add(new RawImage { Touchable = false, Texture = Placeholder(Somebody) });
        SceneObject window = Pieces.Picture("Window", Disc(inner), Palette.Blue).Object.With(face);
        window.Add<ShapeMask>();

        // The chosen ring grows outwards only. With a size of 56 it is drawn at 62 with a stroke
        // of 6, covering 25 to 31, so its inner edge stays where the normal ring has it.
        // Profile.UpdateTier takes the sprite's native size for this reason.
        Sprite normal = Circle(size, Ring, ring ?? Palette.Paper), chosen = Circle(size + 2 * Ring, 2 * Ring, Palette.Marigold);
        Image tier = Pieces.Picture("Tier", normal);
        Image locking = Pieces.Picture("Lock", Disc(inner), Palette.Shadow);
        locking.Object.With(Pieces.Icon("i-lock", Palette.Paper, MathF.Round(size * 0.4f)));
        Image major = Pieces.Shape("Major", Shapes.Pill, Palette.Ink).Sized(26, 26).At(1, 0, 2, -2);
        major.Object.With(Pieces.Icon("i-group", Palette.Paper, 18));
        Image isNew = Marks.New().MiddleAt(0.86f, 0.86f);
        locking.Object.Active = major.Object.Active = isNew.Object.Active = false;

        SceneObject made = Pieces.Box("Profile", window, locking, tier, major, isNew).Sized(size, size);
        Label? name = null;
        // The name hangs outside the box of the given size: it ends 6 below the picture and is 32
        // wider, so the surroundings must leave room for it.
        if (caption != null)
            made.With(name = Text.Small(color: caption, align: TextAlign.Center).Named("Name").AsName()
                .Sized(size + 32, CaptionHeight).At(0.5f, 0, 0, -CaptionHeight - 6));

        // Normal comes before chosen, to match Profile.NormalTier and Profile.SelectedTier. The
        // inner size is passed on so that a downloaded picture is brought back to it.
        return made.Add(new Profile
        {
            faceTexture = face.Texture, allTexture = Placeholder(Everybody), face = face, imageWidth = inner, imageHeight = inner,
            tierSprites = Widgets.Sprites(made, normal, chosen), tier = tier, tierMajor = major, locking = locking, newItem = isNew,
            profileName = name,
        });
    }

    /// <summary>A name in one line, cut where it is too long.</summary>
    /// <param name="look">Makes a label in the style of the name.</param>
    public static NickName NickName(float width, float height, Func<Label> look)
    {
        // The icon is at most 20 high, and the coloured name starts 4 after it: a height of 16
        // gives an icon of 16 and a start at 20, a height of 30 gives 20 and 24.
        float iconSize = Math.Min(20, height);
        // The function is called twice because both variants need a label of their own. The
        // coloured one must stay second in the array below, where NickName looks for it at index
        // 1.
        Label plain = look().Named("Normal").AsName().Filling(), colored = look().Named("Text").AsName().Filling(iconSize + 4);
        RawImage icon = SceneObject.WithRect("Icon").Sized(iconSize, iconSize).Add(new RawImage { Touchable = false });
        SceneObject glow = Moves.Plays(Pieces.Picture("Glow", Shapes.Glow).Sized(2.2f * iconSize, 2.2f * iconSize).Object, breathe);
        SceneObject sparks = Moves.Plays(Pieces.Box("Sparks", Spark("Left", 0.05f, 0.2f), Spark("Right", 0.95f, 0.9f)).Filling(), twinkle);
        SpecialUser mark = Pieces.Box("Mark", glow, icon, sparks).Sized(iconSize, iconSize).At(0, 0.5f)
            .Add(new SpecialUser { iconImage = icon, defaultIcon = Placeholder(Somebody), fxList = [glow, sparks] });
        SceneObject special = Pieces.Box("Special", mark, colored).Filling();
        special.Active = false;
        return Pieces.Box("NickName", plain, special).Sized(width, height)
            .Add(new NickName { nickNameInfo = new(plain.Object, special, [plain, colored], mark) });

        static Image Spark(string name, float x, float y) => Pieces.Icon("star", Palette.Marigold, 10).Named(name).MiddleAt(x, y);
    }

    /// <summary>An emblem that fits into a box of this size.</summary>
    public static Emblem Emblem(float width, float height)
    {
        RawImage picture = SceneObject.WithRect("Image").Sized(width, height).Add(new RawImage { Touchable = false });
        return Pieces.Box("Emblem", picture).Sized(width, height)
            .Add(new Emblem { emblem = picture, emblemTexture = Placeholder(Everybody) });
    }

    static Texture Placeholder(string drawing)
    {
        // The pattern fails both for a drawing that is not cached yet and for a texture that has
        // been unloaded, so either is painted and stored anew.
        if (placeholders.GetValueOrDefault(drawing) is not { IsUnloaded: false } texture)
            placeholders[drawing] = texture = VectorArt.PaintTexture(
                $"""<circle cx="64" cy="64" r="64" fill="#2E4BC6"/><g fill="#FFF8EE" color="#FFF8EE">{drawing}</g>""",
                128, 128, "Placeholder");
        return texture;
    }

    /// <summary>
    /// Invariant keeps the decimal point in every culture; a radius written as 26,5 would break the
    /// markup.
    /// </summary>
    static Sprite Disc(float size) =>
        VectorArt.Paint(Invariant($"""<circle cx="{size / 2}" cy="{size / 2}" r="{size / 2}" fill="#FFFFFF"/>"""), size, size);

    /// <summary>
    /// The stroke lies half on each side of the radius, so half its width is taken off to keep it
    /// within the sprite.
    /// </summary>
    static Sprite Circle(float size, float width, Color color) => VectorArt.Paint(Invariant(
        $"""
        <circle cx="{size / 2}" cy="{size / 2}" r="{(size - width) / 2}" fill="none"
            stroke="{VectorArt.Hex(color)}" stroke-width="{width}"/>
        """),
        size, size);
}
