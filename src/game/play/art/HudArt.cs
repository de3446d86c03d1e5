/*
 * Builds lists of named vector drawings from which atlases are painted. Drawings gives the
 * pictures for hits, judgements, counters and chips, Labels those that depend on the song and its
 * difficulty, and Small a set of digits that the card atlas uses too. The private methods each put
 * together one kind of picture from markup. Many names end in a table index, such as judge-2 or
 * bonus-0, so the order of those tables is part of the names. Translated texts become part of a
 * picture when its list is made.
 */
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Play.KitPopups;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Play;

/// <summary>The atlases for everything that lies over the notes: hits, judgements, numbers, and the song's name.</summary>
static class HudArt
{
    public const float ChipWidth = 224, ChipHeight = 32, PracticeWidth = 176, PracticeRow = 24;

    /// <summary>The texts and colours of the judgements, in their order.</summary>
    static readonly (string Text, string Color)[] judgements =
        [("MISS", "#AEB8EC"), ("GOOD", "#5CE6D0"), ("PERFECT", "#FFCB45"), ("SUPER PERFECT", "url(#play-foil)")];

    /// <summary>The names of the fever levels with a bonus, from 1 to 4.</summary>
    public static string LevelName(int level) => level == 4 ? "MAX" : $"Lv. {level}";

    /// <summary>
    /// The titles are shifted by one against the fever levels: title-0 is a dash, title-1 reads
    /// "Lv. 0" and title-2 "Lv. 1". The first two have the quiet colour, since they stand for no
    /// bonus level. A bonus is a fraction, so 0.5 reads "+50%".
    /// </summary>
    public static AtlasDrawing[] Drawings() =>
    [
        PlayArt.Glow("glow"), StageArt.Light("light"),
        NoteArt.Gem(NoteArt.Tone.Mint), NoteArt.Gem(NoteArt.Tone.Coral), NoteArt.Gem(NoteArt.Tone.Gold),
        new("ring", """<ellipse rx="66" ry="30" fill="none" stroke="#FFF3D0" stroke-width="4"/>""", new Rect(-70, -34, 140, 68)),
        new("gleams", """
            <path d="M0 -44V-70M0 -80V-81M34 -36L48 -56M-34 -36L-48 -56M62 -20L86 -32M-62 -20L-86 -32"
                stroke="#FFF3D0" stroke-width="6" stroke-linecap="round"/>
            """, new Rect(-92, -88, 184, 76)),
        new("star", """<use href="#bigstar" transform="scale(2.6) translate(-12 -12.5)"/>""", new Rect(-34, -34, 68, 68)),
        new("disc", """
            <circle r="78" fill="#0C1034"/><circle r="72" fill="#FF6F69"/><path d="M0 -72a72 72 0 0 1 0 144" fill="#FFD36B"/>
            """, new Rect(-80, -80, 160, 160)),
        new("disc-gleam", """
            <path d="M-61 -20a64 64 0 0 1 30 -36M-19 -61L-16 -62"
                fill="none" stroke="#FFFFFF" stroke-width="6" stroke-linecap="round" opacity=".8"/>
            """, new Rect(-68, -68, 60, 56)),
        new("disc-star", NoteArt.Sparkle(0, 0, 38, "#FFF8EE"), new Rect(-40, -40, 80, 80)),
        new("combo", Line("C O M B O", 40, 8, 12, Palette.Ink), 80, 16),
        .. judgements.Select(static (_, judge) => Judgement(judge)),
        .. AtlasDrawing.Digits("combo-", 46, Palette.Ink, slanted: true), .. AtlasDrawing.Digits("score-", 46, Palette.Paper),
        .. Small("small-"), .. AtlasDrawing.Digits("paid-", 26, Palette.Marigold),
        AtlasDrawing.Word("paid-plus", "+", 26, 18, 26, Palette.Marigold),
        new("pause",
            """<circle cx="24" cy="24" r="23.5" fill="#0C1034" opacity=".7"/><use href="#i-pause" color="#FFF8EE" x="12" y="12"/>""",
            48, 48),
        new("badge", """<rect x="1" y="1" width="104" height="40" rx="20" fill="#0C1034" opacity=".8"/>""", 106, 42),
        Icon("heart", "i-heart"), Icon("flame", "i-flame"), new("percent", Line("%", 10, 10, 17, Palette.Paper), 20, 20),
        .. Enumerable.Range(0, (int)IngameView.FEVER.FeverMaxNum).Select(static level => new AtlasDrawing(
            $"title-{level}",
            Line(level == 0 ? "–" : LevelName(level - 1), 28, 12, 17, level > 1 ? Palette.Paper : Palette.PaperQuiet), 56, 24)),
        Chip("pot", """<use href="#i-flame" color="#FF8A5C" transform="translate(10 6) scale(.84)"/>"""),
        .. new IngameView.FeverTableData(1).FeverLevelBonus.Select(static (bonus, level) =>
            new AtlasDrawing(
                $"bonus-{level}", Line(Invariant($"+{bonus * 100:0}%"), 2, 10, 14, Palette.Marigold, align: TextAlign.Left), 64, 20)),
        Chip("goal", """<use href="#star" fill="#7FF0DC" transform="translate(10 6) scale(.84)"/>"""
            + Line(Say(HUD_GOAL), 36, ChipHeight / 2, 14, Palette.PaperQuiet, align: TextAlign.Left, room: 64)),
        Practice(),
    ];

    /// <summary>The song's name with its difficulty, and the marks that may stand beside that.</summary>
    public static AtlasDrawing[] Labels(MusicControl.Data? song, Difficult difficult)
    {
        // Goes both to NameLine and to the drawing, so that the text is fitted to the width of its
        // picture. Without a song the name is empty, but the sprite "song" still exists.
        const float Width = 400;
        return
        [
            new("song", NameLine(song?.MusicName ?? "", Width), Width, 26),
            Mark("difficulty", Marks.DifficultyName((int)difficult), Marks.DifficultyColor((int)difficult), Color.White),
            Mark("practice", Say(REHEARSAL_RESULT_MARK), Palette.Paper, Palette.Ink),
            new("earphones",
                """<circle cx="13" cy="13" r="13" fill="#FFF8EE"/><use href="#c-phones" transform="translate(3 3) scale(.625)"/>""",
                26, 26),
        ];

        // A pill with its text in the middle, at 40 and 10. The text gets a room of 70 out of 80,
        // which keeps it off the round ends.
        static AtlasDrawing Mark(string name, string text, Color ground, Color ink) =>
            new(name, $"""<rect width="80" height="20" rx="10" fill="{VectorArt.Hex(ground)}"/>""" + Line(text, 40, 10, 12, ink, room: 70),
                80, 20);
    }

    /// <summary>White digits with a height of 17, and a plus sign.</summary>
    public static AtlasDrawing[] Small(string prefix) =>
        [.. AtlasDrawing.Digits(prefix, 17, Color.White), AtlasDrawing.Word(prefix + "plus", "+", 17, 12, 17, Color.White)];

    static AtlasDrawing Icon(string name, string id) => AtlasDrawing.Symbol(name, id, new Rect(0, 0, 24, 24));

    /// <summary>
    /// The number is an index into the judgements, which stand in the order of Note.JUDGEMENT: 0 is
    /// MISS and 3 is SUPER PERFECT. Max has no row, so it must not be passed.
    /// </summary>
    static AtlasDrawing Judgement(int judge)
    {
        (string text, string color) = judgements[judge];
        // An estimate of 23 units for each character, spaces included, plus 28 for the outline and
        // the slant. GOOD gets 4 * 23 + 28 = 120, SUPER PERFECT 327.
        float width = text.Length * 23 + 28;
        // Shared by both text elements, so that they lie exactly on each other. It has to end with
        // a space, because the fill attribute follows directly. Half of 327 is 163.5, which needs
        // the invariant format: a decimal comma would break the attribute.
        string line = Invariant(
            $"""x="{width / 2}" y="38" text-anchor="middle" font-family="Inter" font-size="34" font-weight="900" font-style="italic" """);
        // The dark text with the wide stroke comes first. Painted in the other order, its stroke
        // would cover the coloured letters.
        return new AtlasDrawing($"judge-{judge}", $"""
            <text {line}fill="#0C1034" stroke="#0C1034" stroke-width="10" stroke-linejoin="round">{text}</text>
            <text {line}fill="{color}">{text}</text>
            """, width, 52);
    }

    /// <summary>
    /// The content is painted over the dark plate and counts from the plate's top left corner. The
    /// callers put an icon at 10 and, where there is one, a label at 36. A corner radius of half
    /// the height, 16, makes the ends round.
    /// </summary>
    static AtlasDrawing Chip(string name, string content) => new(name, Invariant($"""
        <rect width="{ChipWidth}" height="{ChipHeight}" rx="{ChipHeight / 2}" fill="#0C1034" opacity=".7"/>{content}
        """), ChipWidth, ChipHeight);

    /// <summary>The tempo, and the judgements from the best one down.</summary>
    static AtlasDrawing Practice()
    {
        // Five rows of 24 with a margin of 8 above and below, 136 in all. The centre of the first
        // row is at 8 + 0.5 * 24 = 20, that of the last at 116. Another row needs a higher factor
        // here.
        const float Height = 5 * PracticeRow + 16;
        // The first three judgements reversed give PERFECT, GOOD, MISS. The best one is written
        // out instead: its name is shortened for the narrow plate, and its colour in the table
        // refers to a gradient, whereas the rows below are parsed as plain colours.
        IEnumerable<(string Text, string Color)> rows = [("BPM", "#FFF8EE"), ("S. PERFECT", "#FFB59A"), .. judgements.Take(3).Reverse()];
        return new AtlasDrawing(
            "counts", $"""<path d="{Shapes.TicketPath((int)Bite.Small, PracticeWidth, Height)}" fill="#0C1034" opacity=".7"/>"""
            + string.Concat(rows.Select(
                static (row, i) => Line(row.Text, 16, 8 + (i + 0.5f) * PracticeRow, 12, Color.Parse(row.Color), align: TextAlign.Left))),
            PracticeWidth, Height);
    }
}
