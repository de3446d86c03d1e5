using Glimmerix.Ui;

namespace Glimmerix.Music;

/// <summary>Pieces with which all screens show songs.</summary>
public static class Albums
{
    public const float TileHeight = 80;

    const float StarSize = 24, CoverSize = 60, TextLeft = 92;

    // Mint, sky and gold for the difficulties, and foil for a song without a mistake.
    static readonly string[] starFills = ["#4EC9B4", "#6DB4F5", "#FFB81F", "url(#foil)"];
    static readonly Sprite[] stars = [.. starFills.Select(static fill => VectorArt.Paint($"""
        <linearGradient id="foil" x2="1" y2="1"><stop offset=".15" stop-color="#FF7FA6"/><stop offset=".4" stop-color="#FFD36B"/>
        <stop offset=".6" stop-color="#7FF0DC"/><stop offset=".85" stop-color="#8FA8FF"/></linearGradient>
        <path d="M12 2.5l2.9 6 6.6.9-4.8 4.6 1.2 6.5-5.9-3.1-5.9 3.1 1.2-6.5-4.8-4.6 6.6-.9z" fill="{fill}" stroke="{fill}" stroke-width="2"
        stroke-linejoin="round"/>
        """, StarSize, StarSize))];

    /// <param name="difficult">A <see cref="Net.Difficult"/>, or 3 for a song without a mistake.</param>
    public static Sprite Star(int difficult) => stars[Math.Clamp(difficult, 0, stars.Length - 1)];

    /// <summary>A square picture with round corners. Until it is loaded, the ground behind it is visible.</summary>
    public static (Image Ground, RawImage Picture) Cover(float size)
    {
        RawImage picture = SceneObject.WithRect("Album").Filling().Add(new RawImage { Touchable = false, Enabled = false });
        Image ground = Pieces.Shape("Cover", Shapes.Rounded, Palette.BlueLip).Sized(size, size);
        ground.Object.With(picture).Add<ShapeMask>();
        return (ground, picture);
    }

    /// <summary>A cover with its record half out of it.</summary>
    public static (SceneObject Sleeve, RawImage Picture) Sleeve(float size)
    {
        const string Record = """
            <circle cx="92" cy="92" r="92" fill="#1A1B3F"/><circle cx="92" cy="92" r="32" fill="#FFC53D"/>
            <g fill="none" stroke="#3A3C70" stroke-width="2"><circle cx="92" cy="92" r="74"/><circle cx="92" cy="92" r="54"/></g>
            <path d="M166 60a81 81 0 0 1 6 24M173 96v3" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".5"/>
            """;
        (Image cover, RawImage picture) = Cover(size);
        Image record = Pieces.Picture("Record", VectorArt.Paint(Record, 184, 184)).Sized(size * 0.92f, size * 0.92f);
        return (Pieces.Box("Sleeve", record.At(1, 0.5f), cover.At(0, 0.5f)).Sized(size * 1.36f, size), picture);
    }

    /// <summary>Three stars on their empty places.</summary>
    public static (SceneObject Row, Image[] Stars) Stars(Color socket)
    {
        SceneObject row = Pieces.Box("Stars").Sized(3 * StarSize, StarSize);
        return (row, [Add(0), Add(1), Add(2)]);

        Image Add(int place)
        {
            Image star = Pieces.Picture("Star", Star(0)).At(0, 0.5f, place * StarSize);
            row.With(Pieces.Icon("Star", socket, StarSize + 2).Named("Socket").MiddleAt(0, 0.5f, (place + 0.5f) * StarSize), star);
            return star;
        }
    }

    /// <summary>A ticket in the album's colours, with room at its end for the player's stars or a difficulty.</summary>
    public static AlbumItemView Tile(float width)
    {
        (Image fill, RawImage album, FlowTitle name, Label group) = Ticket(width, room: 136);
        (SceneObject row, Image[] earned) = Stars(Palette.Night.WithAlpha(0.35f));
        return fill.Object.With(row.At(1, 0.5f, -24))
            .Add(new AlbumItemView { fill = fill, album = album, musicName = name, groupName = group, starBase = row, stars = earned });
    }

    /// <summary>A tile for a day of the star league, with its score and bonus.</summary>
    /// <param name="room">How much space stays free between title and score.</param>
    public static AlbumStarItemView StarTile(float width, float room = 0)
    {
        (Image fill, RawImage album, FlowTitle name, Label group) = Ticket(width, room + 136);
        Label score = Text.Number(color: Palette.Paper, align: TextAlign.Center).Named("Score").Filling(6, 0, 6);
        SceneObject plate = Pieces.Shape("Plate", Shapes.Pill, Palette.Night.WithAlpha(0.7f)).Sized(108, 26).Object.With(score);
        var tag = BonusTag.Make();
        return fill.Object.With(plate.MiddleAt(1, 0.5f, -72, -16), tag.MiddleAt(1, 0.5f, -72, 15))
            .Add(new AlbumStarItemView { fill = fill, album = album, musicName = name, groupName = group, score = score, tag = tag });
    }

    static (Image Fill, RawImage Album, FlowTitle Name, Label Group) Ticket(float width, float room)
    {
        Image fill = Pieces.Shape("Album", Shapes.Ticket(Bite.Medium), Palette.SurfaceRaised).Sized(width, TileHeight);
        (_, RawImage album, FlowTitle name, Label group) = Heading(fill.Object, width - room);
        return (fill, album, name, group);
    }

    /// <summary>Puts cover, title and group at the start of a row, up to <paramref name="end"/>.</summary>
    internal static (Image Ground, RawImage Album, FlowTitle Name, Label Group) Heading(SceneObject row, float end)
    {
        (Image ground, RawImage album) = Cover(CoverSize);
        FlowTitle name = Widgets.Title(end - TextLeft, 28, Text.Button(align: TextAlign.Left)).At(0, 0.5f, TextLeft, 11);
        Label group = Text.Small().Named("Group").AsName().Sized(end - TextLeft, 20).At(0, 0.5f, TextLeft, -14);
        row.With(ground.At(0, 0.5f, 16), name, group);
        return (ground, album, name, group);
    }
}
