/*
 * Draws, as SVG text, the pictures from which a battle's panels, dock, shield button,
 * announcements and countdown are made. Drawings returns them as one list, which
 * BattleHudTemplate.AddTo paints into an atlas; Chip, Shout, Name and Items build groups of
 * similar entries for it. The template asks for a picture by its name, so a name changed here has
 * to change there too. Player names and translated words are painted into the pictures, so they
 * stay as they were when the list was made.
 */
using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Play.KitPopups;
using static Glimmerix.Play.Note;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>The drawings that a battle adds to the play screen.</summary>
static class BattleArt
{
    /// <summary>
    /// Depths for the template's sprites: backgrounds, then what lies on them, then numbers and
    /// labels. The template also uses Ground - 1 for glows behind a background and Front + 1 for
    /// what must cover the labels.
    /// </summary>
    public const int Ground = 1, Face = 2, Front = 3;
    /// <summary>
    /// The template places its sprites by these same sizes, so picture and layout change together.
    /// GaugeWidth is DockWidth less a margin of 14 on both sides: 152 - 28 = 124.
    /// </summary>
    public const float PanelWidth = 372, PanelHeight = 60, NameWidth = 128, DockWidth = 152, DockHeight = 100, GaugeWidth = 124;

    /// <summary>
    /// This is a pair of attributes, not a colour. It has to stand inside a tag, and that tag may
    /// not set fill or opacity again, since XML forbids a repeated attribute.
    /// </summary>
    const string Night = "fill=\"#0C1034\" opacity=\".8\"";

    /// <summary>
    /// Some names are computed: s0 to s9 for the large digits, and the enum member's own name for
    /// the word of each of Kinds. Renaming a member of ITEM_TYPE thus renames its picture, and the
    /// template follows because it forms the name in the same way. Invariant keeps a decimal comma
    /// out of the SVG under any culture.
    /// </summary>
    public static AtlasDrawing[] Drawings(PVPPlayerInfo? player, PVPPlayerInfo? enemy) =>
    [
        PlayArt.Glow("glow"),
        new("panel", $"""<path d="{Shapes.TicketPath((int)Bite.Small, PanelWidth, PanelHeight)}" fill="#FFFFFF"/>""",
            PanelWidth, PanelHeight),
        Name("Player", player), Name("Enemy", enemy),
        new("crown", """<path d="M2 20L0 4L8 10L14 0L20 10L28 4L26 20z" fill="#FFC53D"/>""", 28, 20),
        .. AtlasDrawing.Digits("score-", 30, Palette.Paper),
        Chip("miss", "MISS", 64, 24, 14, Palette.PaperQuiet, Palette.Ink),
        Chip("gone", Say(DUEL_GONE), 112, 24, 14, Palette.Badge, Color.White),

        .. Items(), Chip("step2", "2", 28, 28, 20, Palette.Marigold, Palette.Ink),
        new("ring", """<circle r="41" fill="none" stroke="#FFFFFF" stroke-width="7"/>""", new Rect(-45, -45, 90, 90)),
        new("dock", Invariant($"""
            <path d="{Shapes.TicketPath((int)Bite.Medium, DockWidth, DockHeight)}" {Night}/>
            <g fill="#24308A"><circle cx="44" cy="40" r="27"/><circle cx="108" cy="40" r="27"/>
            <rect x="14" y="76" width="{GaugeWidth}" height="12" rx="6"/></g>
            """), DockWidth, DockHeight),
        new("gauge", Invariant($"""<rect width="{GaugeWidth}" height="12" rx="6" fill="#FFC53D"/>"""), GaugeWidth, 12),
        Chip("coming", Say(DUEL_COMING), 52, 20, 12, Palette.Night, Palette.Paper),
        Chip("level-up", Say(DUEL_LEVEL_UP), 112, 28, 17, Palette.Marigold, Palette.Ink),

        new("shield-button", $"""
            <circle cy="5" r="44" fill="#1B8F80"/><circle r="44" fill="#5CE6D0"/>
            <path d="M-33 -14a36 36 0 0 1 14 -16M-10 -35L-8 -35.500" fill="none" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round"/>
            <use href="#note-Shield" color="#1A1B3F" transform="scale(1.8)"/>
            {Line(Input.NameOf(IngameMusicBattleShield.ShieldKey), 0, -1, 20, Palette.Paper)}
            """, new Rect(-50, -50, 100, 100)),
        new("shield", """<use href="#note-Shield" color="#5CE6D0" transform="scale(.7)"/>""", new Rect(-12, -12, 24, 24)),
        new("shields", $"""<rect width="96" height="32" rx="16" {Night}/>""", 96, 32),

        Chip("attack", Say(DUEL_ATTACK), 112, 28, 17, Palette.Marigold, Palette.Ink),
        Chip("recieve", Say(DUEL_ATTACKED), 128, 28, 17, Palette.Badge, Color.White),
        .. Enumerable.Range(0, 10).Select(static digit => Shout($"s{digit}", $"{digit}", 96, 84, "#FFF8EE")),
        .. IngameMusicBattleItemEffectCenterView.Kinds.Select(static kind =>
            Shout($"{kind}", Word(kind), 26, 200, kind == ITEM_TYPE.Shield ? "#5CE6D0" : "#FF8F8A")),

        new("sync", $"""<circle r="84" {Night}/><circle r="76" fill="none" stroke="#FFC53D" stroke-width="4"/>""",
            new Rect(-86, -86, 172, 172)),
        Chip("sync-caption", Fill(DUEL_READY, Input.NameOf(IngameMusicBattleShield.ShieldKey)), 340, 36, 17, Palette.Paper, Palette.Ink),
        Shout("finish", Say(DUEL_FINISH), 64, 340, "#FFCB45"),
        new("network-failed", $"""
            <path d="{Shapes.TicketPath((int)Bite.Small, PanelWidth, PanelHeight)}" fill="#C4243B"/>
            <use href="#duel-unplugged" color="#FFFFFF" transform="translate(16 12) scale(1.5)"/>
            {Line(Say(DUEL_LOST_TITLE), 68, 20, 17, Color.White, align: TextAlign.Left, room: PanelWidth - 84)}
            {Line(Say(DUEL_LOST_TEXT), 68, 42, 14, Color.White, 500, TextAlign.Left, PanelWidth - 84)}
            """, PanelWidth, PanelHeight),
    ];

    /// <summary>
    /// A kind without a case of its own gets the shield's word, so a kind that is added to Kinds
    /// also needs a case here.
    /// </summary>
    static string Word(ITEM_TYPE kind) => kind switch
    {
        ITEM_TYPE.SpeedUp => Say(DUEL_SPEED_UP),
        ITEM_TYPE.SpeedDown => Say(DUEL_SPEED_DOWN),
        ITEM_TYPE.FadeOut => Say(DUEL_FADE_OUT),
        ITEM_TYPE.Bomb => Say(DUEL_BOMB),
        _ => Say(DUEL_SHIELD),
    };

    /// <summary>The items as they look on the road.</summary>
    static IEnumerable<AtlasDrawing> Items() => Enum.GetValues<ITEM_TYPE>().Where(static kind => kind != ITEM_TYPE.None)
        .SelectMany(static kind => Enumerable.Range(0, kind == ITEM_TYPE.Shield ? 1 : 2).Select(level => new AtlasDrawing(
            ItemIcon.GetItemTypeByItemType(kind, level), $"""<g transform="scale(1.25)">{NoteArt.Item(kind, level + 1)}</g>""",
            new Rect(-38, -38, 76, 76))));

    /// <summary>
    /// Without a player or a nickname the line is empty, but the picture still exists, so the
    /// template can ask for it either way.
    /// </summary>
    static AtlasDrawing Name(string name, PVPPlayerInfo? player) => new(name, NameLine(player?.nickName ?? "", NameWidth), NameWidth, 26);

    /// <summary>
    /// The corner radius is half the height, which makes the ends round; 28 by 28 gives a full
    /// circle. The text may take the width less one radius: for "miss", 64 - 12 = 52, which leaves
    /// 6 on each side. Half of an odd height is a fraction, so the numbers are written with
    /// Invariant.
    /// </summary>
    static AtlasDrawing Chip(string name, string text, float width, float height, float size, Color ground, Color ink) => new(name,
        Invariant($"""<rect width="{width}" height="{height}" rx="{height / 2}" fill="{VectorArt.Hex(ground)}"/>""")
        + Line(text, width / 2, height / 2, size, ink, room: width - height / 2), width, height);

    /// <summary>A large word with dark outlines, so that it can be read on the road.</summary>
    static AtlasDrawing Shout(string name, string text, float size, float width, string color) => new(name,
        Line(text, width / 2, size * 0.64f, size, Color.Parse(color), 900, room: width - 10, rim: "#0C1034"),
        width, MathF.Ceiling(size * 1.28f));
}
