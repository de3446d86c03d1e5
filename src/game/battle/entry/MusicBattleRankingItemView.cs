/*
 * Draws one place of the season's ranking. Build lays out two complete looks on top of each other,
 * and Refresh activates the one for first place or for the others and fills only that one. The
 * selection ring and the promotion arrow belong to the row itself and serve both looks. Wins,
 * draws and losses keep one order throughout, from Params through Inks to the labels made in Lay.
 */
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Storage;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;
using static Glimmerix.Ui.Pieces;

namespace Glimmerix.Battle;

/// <summary>A row of the season's ranking, with the battles won, drawn and lost. First place has a dark row.</summary>
public sealed class MusicBattleRankingItemView : ListCell
{
    /// <summary>
    /// Rows are built with Height. The ranking view adds the difference of 28 for the first row,
    /// which the looks follow because they fill their row.
    /// </summary>
    public const float Height = 56, FirstHeight = 84;

    const float NameStart = 124;

    /// <summary>The colours of the counts of battles won, drawn and lost, on paper.</summary>
    internal static readonly Color[] Inks = [Palette.Good, Palette.InkQuiet, Palette.Error];

    /// <summary>What a row shows. The counts are numbers, or a dash if nobody has this place.</summary>
    public sealed class Params(long rank, string? nickname, object win, object draw, object lose)
    {
        public readonly long rank = rank;
        public readonly NickName.Params nickname = SpecialUserControl.GetNickNameParam(nickname, 0);

        /// <summary>
        /// The order has to match Inks and the labels in Look, as Refresh pairs texts and labels by
        /// position alone.
        /// </summary>
        public readonly string[] counts =
        [
            LocaleText.Fill(MUSIC_BATTLE_WIN_COUNT_TEXT, win), LocaleText.Fill(MUSIC_BATTLE_DRAW_COUNT_TEXT, draw),
            LocaleText.Fill(MUSIC_BATTLE_LOSE_COUNT_TEXT, lose),
        ];

        public WWWFile.DownloadPath? profilePath;
        public string time = "", none = "";
        public bool isPlayer, isFirst, isSelect, isPromote;
    }

    /// <summary>The parts of a row. Each row has two sets, for first place and for all others.</summary>
    public sealed record Look(
        SceneObject root, Image rankImage, Label rankText, Profile profile, NickName nickname, Label time, Label none, Label[] counts);

    public required Look normal, first;
    public required SceneObject select, promote;

    public static MusicBattleRankingItemView Build(float width)
    {
        var row = new MusicBattleRankingItemView
        {
            normal = Lay("Base", width, isFirst: false), first = Lay("First", width, isFirst: true),
            select = Shape("Select", Shapes.TicketRing(Bite.Small), Palette.MarigoldLip).Filling().Object,
            promote = LeaguePieces.Arrow(16, isUp: true).MiddleAt(0, 0.5f, 13).Object,
        };
        return Box("Place", row.normal.root, row.first.root, row.select, row.promote).Sized(width, Height).Add(row);
    }

    public void Refresh(Params p)
    {
        // Both flags are set at each refresh, so a row can turn from first place into another and
        // back.
        normal.root.Active = !p.isFirst;
        first.root.Active = p.isFirst;
        select.Active = p.isSelect;
        promote.Active = p.isPromote;
        // Selection tints only the normal look. First place keeps its dark ground, and there the
        // ring alone marks the selection.
        normal.root.Get<Image>()!.Color = p.isSelect ? LeaguePieces.Own : Palette.PaperInset;

        Look look = p.isFirst ? first : normal;
        // Ranks count from 1, while the place passed on counts from 0: rank 1 gives 0 and rank 5
        // gives 4. The maximum keeps a rank of 0 from becoming -1.
        LeaguePieces.ShowPlace(look.rankImage, look.rankText, (int)Math.Max(0, p.rank - 1));
        look.profile.UpdateFace(p.profilePath);
        // A face is faded to 0.4 unless isPlayer is set. The value is written either way, so a row
        // filled again does not keep the earlier fade.
        look.profile.UpdateFaceColor(Color.White.WithAlpha(p.isPlayer ? 1 : 0.4f));
        look.nickname.SetNickName(p.nickname);
        // With a time to show, the name moves up by 9 to make room for the line below it; without
        // one it returns to the middle.
        look.nickname.Object.Rect!.AnchoredPosition = look.nickname.Object.Rect.AnchoredPosition with { Y = p.time.Length > 0 ? 9 : 0 };
        (look.time.Text, look.none.Text) = (p.time, p.none);
        foreach ((Label count, string text) in look.counts.Zip(p.counts))
            count.Text = text;
    }

    static Look Lay(string name, float width, bool isFirst)
    {
        (Color ink, Color quiet) = isFirst ? (Palette.Paper, Palette.PaperQuiet) : (Palette.Ink, Palette.InkQuiet);
        // The three counts take an eighth of the width each, and the name gets the rest. At a
        // width of 400 the counts are 50 each, so the name has 400 - 124 - 150 - 8 = 118. In first
        // place it starts 16 further right, after the larger face, and has 102.
        float countWidth = width / 8, start = NameStart + (isFirst ? 16 : 0), room = width - start - 3 * countWidth - 8;
        Image ground = Shape(name, Shapes.Ticket(Bite.Small), isFirst ? Palette.SurfaceRaised : Palette.PaperInset).Filling();
        // Inks is meant for a light ground, so the dark first row has its own three colours, in
        // the same order of won, drawn and lost.
        Color[] inks = isFirst ? [Palette.Marigold, quiet, quiet] : Inks;
        // The counts are placed from the right edge: the losses at -14, the draws one count width
        // further left and the wins two, so they read won, drawn, lost from left to right.
        var look = new Look(ground.Object,
            Picture("Medal", LeagueArt.Medal(0)).MiddleAt(0, 0.5f, 40),
            Text.Number(size: 20, align: TextAlign.Center).Named("Number").Sized(48, 30).MiddleAt(0, 0.5f, 44),
            isFirst ? Faces.Profile(64, Palette.Marigold).MiddleAt(0, 0.5f, 102) : Faces.Profile(44).MiddleAt(0, 0.5f, 92),
            Faces.NickName(room, 26, () => Text.Row(color: ink)).At(0, 0.5f, start),
            Text.Number(size: 12, color: quiet, align: TextAlign.Left).Named("Time").Sized(room, 16).At(0, 0.5f, start, -13),
            Text.Row(color: quiet).Named("None").Sized(room, 26).At(0, 0.5f, start),
            [
                .. inks.Select((color, place) => Text.Small(color: color, align: TextAlign.Right).Named("Count")
                    .Sized(countWidth - 4, 40).At(1, 0.5f, -14 - (2 - place) * countWidth)),
            ]);
        if (isFirst)
            ground.Object.With(LeaguePieces.Light(84).MiddleAt(0, 0.5f, 42));
        // The record only refers to its parts; they join the row's scene here. A part added to
        // Look has to be added to this list as well.
        ground.Object.With([look.rankImage, look.rankText, look.profile, look.nickname, look.time, look.none, .. look.counts]);
        return look;
    }
}
