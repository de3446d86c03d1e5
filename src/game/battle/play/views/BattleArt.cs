using Glimmerix.Net;
using Glimmerix.Play;
using Glimmerix.Ui;
using Glimmerix.Ui.Kit;
using static System.FormattableString;
using static Glimmerix.Play.KitPopups;
using static Glimmerix.Play.Note;

namespace Glimmerix.Battle;

/// <summary>The atlas of what a battle lays over a play.</summary>
static class BattleArt
{
    public const int Ground = 1, Face = 2, Front = 3;
    public const float PanelWidth = 372, PanelHeight = 60, NameWidth = 128, DockWidth = 152, DockHeight = 100, GaugeWidth = 124;

    const string Night = "fill=\"#0C1034\" opacity=\".8\"";

    public static AtlasDrawing[] Drawings(PVPPlayerInfo? player, PVPPlayerInfo? enemy) =>
    [
        PlayArt.Glow("glow"),
        new("panel", $"""<path d="{Shapes.TicketPath((int)Bite.Small, PanelWidth, PanelHeight)}" fill="#FFFFFF"/>""",
            PanelWidth, PanelHeight),
        Name("Player", player), Name("Enemy", enemy),
        new("crown", """<path d="M2 20L0 4L8 10L14 0L20 10L28 4L26 20z" fill="#FFC53D"/>""", 28, 20),
        .. AtlasDrawing.Digits("score-", 30, Palette.Paper),
        Chip("miss", "MISS", 64, 24, 14, Palette.PaperQuiet, Palette.Ink),

        .. Items(), Chip("step2", "2", 28, 28, 20, Palette.Marigold, Palette.Ink),
        new("ring", """<circle r="41" fill="none" stroke="#FFFFFF" stroke-width="7"/>""", new Rect(-45, -45, 90, 90)),
        new("dock", Invariant($"""
            <path d="{Shapes.TicketPath((int)Bite.Medium, DockWidth, DockHeight)}" {Night}/>
            <g fill="#24308A"><circle cx="44" cy="40" r="27"/><circle cx="108" cy="40" r="27"/>
            <rect x="14" y="76" width="{GaugeWidth}" height="12" rx="6"/></g>
            """), DockWidth, DockHeight),
        new("gauge", Invariant($"""<rect width="{GaugeWidth}" height="12" rx="6" fill="#FFC53D"/>"""), GaugeWidth, 12),
        Chip("coming", Say("NEXT", "다음"), 52, 20, 12, Palette.Night, Palette.Paper),
        Chip("level-up", Say("LEVEL UP!", "레벨 업!"), 112, 28, 17, Palette.Marigold, Palette.Ink),

        new("shield-button", $"""
            <circle cy="5" r="44" fill="#1B8F80"/><circle r="44" fill="#5CE6D0"/>
            <path d="M-33 -14a36 36 0 0 1 14 -16M-10 -35L-8 -35.500" fill="none" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round"/>
            <use href="#note-Shield" color="#1A1B3F" transform="scale(1.8)"/>
            {Line($"{IngameMusicBattleShield.ShieldKey}", 0, -1, 20, Palette.Paper)}
            """, new Rect(-50, -50, 100, 100)),
        new("shield", """<use href="#note-Shield" color="#5CE6D0" transform="scale(.7)"/>""", new Rect(-12, -12, 24, 24)),
        new("shields", $"""<rect width="96" height="32" rx="16" {Night}/>""", 96, 32),

        Chip("attack", Say("ATTACK!", "공격!"), 112, 28, 17, Palette.Marigold, Palette.Ink),
        Chip("recieve", Say("WATCH OUT!", "조심!"), 128, 28, 17, Palette.Badge, Color.White),
        .. Enumerable.Range(0, 10).Select(static digit => Shout($"s{digit}", $"{digit}", 96, 84, "#FFF8EE")),
        .. IngameMusicBattleItemEffectCenterView.Kinds.Select(static kind =>
            Shout($"{kind}", Word(kind), 26, 200, kind == ITEM_TYPE.Shield ? "#5CE6D0" : "#FF8F8A")),

        new("sync", $"""<circle r="84" {Night}/><circle r="76" fill="none" stroke="#FFC53D" stroke-width="4"/>""",
            new Rect(-86, -86, 172, 172)),
        Chip("sync-caption", Say($"Get ready! {IngameMusicBattleShield.ShieldKey} raises your shield.",
            $"준비하세요! 방패는 {IngameMusicBattleShield.ShieldKey} 키예요."), 340, 36, 17, Palette.Paper, Palette.Ink),
        Shout("finish", Say("FINISH!", "배틀 종료!"), 64, 340, "#FFCB45"),
        new("network-failed", $"""
            <path d="{Shapes.TicketPath((int)Bite.Small, PanelWidth, PanelHeight)}" fill="#C4243B"/>
            <use href="#duel-unplugged" color="#FFFFFF" transform="translate(16 12) scale(1.5)"/>
            {Line(Say("The connection is lost", "연결이 끊겼어요"), 68, 20, 17, Color.White, anchor: "start")}
            {Line(Say("The song goes on without your rival.", "노래는 상대 없이 계속돼요."), 68, 42, 14, Color.White, 500, "start")}
            """, PanelWidth, PanelHeight),
    ];

    static string Word(ITEM_TYPE kind) => kind switch
    {
        ITEM_TYPE.SpeedUp => Say("SPEED UP", "스피드 업"),
        ITEM_TYPE.SpeedDown => Say("SLOW DOWN", "스피드 다운"),
        ITEM_TYPE.FadeOut => Say("FADE OUT", "페이드 아웃"),
        ITEM_TYPE.Bomb => Say("BOMBS", "폭탄"),
        _ => Say("SHIELD", "방패"),
    };

    /// <summary>As they look on their notes.</summary>
    static IEnumerable<AtlasDrawing> Items() => Enum.GetValues<ITEM_TYPE>().Where(static kind => kind != ITEM_TYPE.None)
        .SelectMany(static kind => Enumerable.Range(0, kind == ITEM_TYPE.Shield ? 1 : 2).Select(level => new AtlasDrawing(
            ItemIcon.GetItemTypeByItemType(kind, level), $"""<g transform="scale(1.25)">{NoteArt.Item(kind, level + 1)}</g>""",
            new Rect(-38, -38, 76, 76))));

    /// <summary>A long name is smaller, and then cut.</summary>
    static AtlasDrawing Name(string name, PVPPlayerInfo? player)
    {
        string text = string.Concat((player?.nickName ?? "").Where(System.Xml.XmlConvert.IsXmlChar));
        int width = text.Sum(static letter => char.IsAscii(letter) ? 2 : 3);
        return new(name, Line(text, 1, 12, width > 30 ? 12 : width > 20 ? 14 : 17, Palette.Paper, 700, "start"), NameWidth, 26);
    }

    static AtlasDrawing Chip(string name, string text, float width, float height, float size, Color ground, Color ink) => new(name,
        Invariant($"""<rect width="{width}" height="{height}" rx="{height / 2}" fill="{VectorArt.Hex(ground)}"/>""")
        + Line(text, width / 2, height / 2, size, ink), width, height);

    /// <summary>A word that stands on the road, with night around its letters.</summary>
    static AtlasDrawing Shout(string name, string text, float size, float width, string color)
    {
        string line =
            Invariant($"""x="{width / 2}" y="{size}" text-anchor="middle" font-family="Inter" font-size="{size}" font-weight="900" """);
        return new AtlasDrawing(name, $"""
            <text {line}fill="#0C1034" stroke="#0C1034" stroke-width="8" stroke-linejoin="round">{text}</text>
            <text {line}fill="{color}">{text}</text>
            """, width, MathF.Ceiling(size * 1.28f));
    }
}
