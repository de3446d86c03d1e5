using System.Numerics;
using System.Runtime.CompilerServices;
using Glimmerix.App;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Rewards;
using Glimmerix.Session;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;
using EVENT = Glimmerix.Battle.MusicBattleResultView.EVENT;

namespace Glimmerix.Battle;

/// <summary>Builds the result screen of a battle: two receipts below the players' pictures. The winner has a light and a crown.</summary>
static class MusicBattleResultTemplate
{
    const float Middle = 568, SideX = 340, Width = 408, Margin = 24, Inner = Width - 2 * Margin;
    const float FaceY = 96, Top = 156, ScoreHeight = 108, PaperHeight = 276, HeadHeight = 36, RowHeight = 44, FootHeight = 56, ExitY = 590;

    static readonly Clip opens = new Clip("Open", 0.38f)
        .Move("Left", (0, new Vector2(-200, 0), Easing.Out), (0.32f, Vector2.Zero))
        .Move("Right", (0, new Vector2(200, 0), Easing.Out), (0.32f, Vector2.Zero))
        .Move("Exits", (0.06f, new Vector2(0, -96), Easing.Out), (0.38f, Vector2.Zero));

    // A light rises from the skill total to the score when the bonus is added.
    static readonly Clip highlight = new Clip("Highlight", 1.2f)
        .Fade("Spark", (0, 0, Easing.Out), (0.2f, 1), (1, 1, Easing.In), (1.2f, 0))
        .Move("Spark", (0.3f, new Vector2(130, -164), Easing.InOut), (0.9f, new Vector2(0, 120)))
        .Scale("Spark", (0, 0.6f, Easing.Out), (0.3f, 1), (0.9f, 1, Easing.Out), (1.2f, 2.4f))
        .Scale("Score/Total", (0.85f, 1, Easing.Out), (1, 1.1f, Easing.InOut), (1.2f, 1));

    [ModuleInitializer]
    internal static void Register() =>
        Templates.Add(Scenes.Folder + SceneControl.SceneName[(int)SceneControl.SCENE_TYPE.MusicBattleResult], Build);

    static SceneObject Build()
    {
        var scene = new SceneObject("MusicBattleResultScene");
        var sheet = SceneObject.WithRect("Canvas", scene.Transform);
        var view = new MusicBattleResultView
        {
            scenery = sheet.Add<Canvas>(), touchLock = SceneObject.WithRect("TouchLock").Filling(),
            leftInfoView = Side("Left", Middle - SideX, Palette.Coral, Palette.Marigold),
            rightInfoView = Side("Right", Middle + SideX, Palette.Sky, Palette.Mint),
        };
        view.touchLock.Add<TouchArea>();

        ButtonLook blue = ButtonLook.Secondary.OnNight;
        view.hitScoreButton = Button(view, "BtnHitScore", blue, MUSIC_BATTLE_RESULT_SCENE_HIT_SCORE_TEXT, EVENT.HitScore, 44, "MusicNote");
        view.skillScoreButton = Button(view, "BtnSkillScore", blue, MUSIC_BATTLE_RESULT_SKILL_SCORE_TEXT, EVENT.SkillScore, 44, "star");
        view.btnSkipSectionA = Button(view, "BtnSkipA", blue, RESULT_BTN_SKIP, EVENT.SkipA, 44, "SkipNext");
        view.btnSkipSectionB = Button(view, "BtnSkipB", blue, RESULT_BTN_SKIP, EVENT.SkipB, 44, "SkipNext");
        SceneObject exits = Box("Exits",
            Button(view, "BtnLobby", blue, MUSIC_BATTLE_RESULT_SCENE_LOBBY_TEXT, EVENT.Lobby, 56).InFrame(Middle - 108, ExitY),
            Button(view, "BtnBattle", ButtonLook.Primary.OnNight, MUSIC_BATTLE_TEXT, EVENT.MusicBattle, 56).InFrame(Middle + 108, ExitY));

        // The touch lock covers everything but the skip buttons.
        view.layout = Box("Layout",
            view.leftInfoView, view.rightInfoView, Song(view), view.hitScoreButton.InFrame(Middle, 514),
            view.skillScoreButton.InFrame(Middle, 514), exits.Filling(), view.touchLock,
            view.btnSkipSectionB.InFrame(Middle, 454), view.btnSkipSectionA.InFrame(Middle, 454)).Filling();
        view.layout.Plays(opens);
        sheet.With(Scenery.DuskSky(), Scenery.Crowd(), view.layout);
        return scene.Add(view).Object;
    }

    static SceneObject Song(MusicBattleResultView view)
    {
        const float Room = 232;
        (Image cover, view.album) = Albums.Cover(152);
        view.musicBattle = Text.Button(color: Palette.Paper).Named("Heading").Sized(Room, 32);
        view.music = Text.Button(color: Palette.Paper).Named("Music").Sized(Room, 52);
        view.group = Text.Small(color: Palette.Paper, align: TextAlign.Center).Named("Group").AsName().Sized(Room, 20);
        return Box("Song", SeasonArt.Emblem(88).InFrame(Middle, 72), view.musicBattle.InFrame(Middle, 136), cover.InFrame(Middle, 246),
            view.music.InFrame(Middle, 354), view.group.InFrame(Middle, 388)).Filling();
    }

    static MusicBattleResultInfoView Side(string name, float x, Color left, Color right)
    {
        const float Height = ScoreHeight + PaperHeight, Y = Top + Height / 2;
        var side = new MusicBattleResultInfoView
        {
            profile = Faces.Profile(116).InFrame(x, FaceY),
            nickname = Text.Button(color: Palette.Paper, align: TextAlign.Left).Named("Nickname").AsName().Sized(Inner - 96, 28)
                .At(0, 1, Margin, -14),
            totalText =
                Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Right).Named("Caption").Sized(92, 28).At(1, 1, -Margin, -14),
            topScore = Text.Number(size: 46, color: Palette.Paper, align: TextAlign.Center).Named("Total").Filling(Margin, 8, Margin, 42),
            totalSkillText = Text.Row().Named("SkillTotal").Sized(200, 44).At(0, 0, Margin, 6),
            totalSkillScore = Count(6, 26, Palette.Blue).At(1, 0, -Margin, 14),
            noteCounts = [.. ResultTemplate.Judgements.Select(static _ => Count(4, 20, Palette.Ink))],
            skillScore = [.. ResultTemplate.Judgements.Select(static _ => Count(6, 20, Palette.Ink))],
            noteBars = [.. ResultTemplate.Judgements.Select(static judgement => Bars.Progress(148, 12, judgement.Color).At(0, 0.5f, 144))],
        };
        side.hitScoreView = Page("Hits", side.noteCounts, side.noteBars, out side.hitText, out side.hitScoreText);
        side.skillScoreView = Page("Skill", side.skillScore, [], out side.skillText, out side.skillScoreText);

        Image rim = Shape("Rim", Shapes.Ticket(Bite.Large), Palette.Marigold).Filling(-5, -5, -5, -5);
        SceneObject receipt = Box("Receipt",
            Shape("Shadow", Shapes.Ticket(Bite.Large), Palette.Shadow).Filling(0, -8, 0, ScoreHeight + 8), rim,
            Shape("Score", Shapes.Ticket(Bite.Large), Palette.Surface).Filling(0, PaperHeight).Object
                .With(side.nickname, side.totalText, side.topScore),
            Shape("Paper", Shapes.Ticket(Bite.Large), Palette.Paper).Filling(0, 0, 0, ScoreHeight).Object.With(
                side.hitScoreView, side.skillScoreView, Marks.FoldAcross(Inner, Palette.Ink).At(0.5f, 0, 0, FootHeight),
                side.totalSkillText, side.totalSkillScore),
            Picture("Spark", Shapes.Glow, Color.White.WithAlpha(0)).Sized(160, 160)).Sized(Width, Height).InFrame(x, Y);
        side.topHighlightAnim = receipt.Plays(highlight, atOnce: false);

        Image crown = SeasonArt.Crown(64).InFrame(x - 46, FaceY - 62);
        crown.Transform.LocalAngle = 32;
        SceneObject lit = Spotlight.Light(150).InFrame(x, FaceY);
        (side.winFrame, side.crown) = ([lit, rim], crown);
        return Box(name, lit, Scenery.SplitDisc(76, left, right).InFrame(x, FaceY), receipt, side.profile, crown).Filling().Add(side);
    }

    static SceneObject Page(string name, NoteCount[] counts, FillBar[] bars, out Label heading, out Label column)
    {
        heading = Text.Caption().Named("Heading");
        column = Text.Caption(align: TextAlign.Right).Named("Column");
        SceneObject page = Column(name, 0,
            Box("Head", heading.Sized(Inner / 2, 20).At(0, 0), column.Sized(Inner / 2, 20).At(1, 0)).Sized(Inner, HeadHeight)).Filling();
        foreach ((int index, (int text, Color color)) in ResultTemplate.Judgements.Index())
        {
            page.With(Box("Line", Text.Small(Say(text)).Sized(136, 40).At(0, 0.5f),
                bars.ElementAtOrDefault(index) ?? (Component)Marks.FoldAcross(112, color).At(0, 0.5f, 144),
                counts[index].At(1, 0.5f)).Sized(Inner, RowHeight));
        }
        return page;
    }

    static NoteCount Count(int digits, float size, Color color)
    {
        NumberBox number = Widgets.Number(digits, size, color, hasMinus: true);
        return number.Object.Add(new NoteCount { number = number });
    }

    static SceneObject Button(
        MusicBattleResultView view, string name, ButtonLook look, int text, EVENT raised, float height, string? icon = null) =>
        Buttons.Make(look, Say(text), icon == null ? 200 : 168, height, icon).Named(name).Raising(view, raised);
}
