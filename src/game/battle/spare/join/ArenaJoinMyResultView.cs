/*
 * Builds and fills the tile for last week's league result. Build lays out the title, trophy, place
 * and score once, with only sizes and colours decided. Refresh then writes the localized texts and
 * the trophy's class, so a tile shows no result until it has been called. ArenaJoinPopup makes
 * both calls, the first from its template and the second when it opens.
 */
using Glimmerix.App;
using Glimmerix.League;
using Glimmerix.Net;
using Glimmerix.Ui;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

/// <summary>The class, place and score with which the player has ended the last league week.</summary>
public sealed class ArenaJoinMyResultView : View
{
    /// <summary>
    /// Indexed by rank - 1, so the order must stay first, second, third.
    /// </summary>
    static readonly int[] honours = [ARENA_JOIN_MYLEAGUE_FIRST_CLASS, ARENA_JOIN_MYLEAGUE_SECOND_CLASS, ARENA_JOIN_MYLEAGUE_THIRD_CLASS];

    public required Label titleText, rankText, scoreText;
    public required LeagueClassView leagueTrophy;

    public static ArenaJoinMyResultView Build(float width, float height)
    {
        var view = new ArenaJoinMyResultView
        {
            titleText = Text.Row(align: TextAlign.Center).Sized(width - 32, 36).At(0.5f, 1, 0, -8),
            leagueTrophy = LeaguePieces.Trophy(128, Palette.Paper).At(0.5f, 1, 0, -46),
            rankText = Text.Header(color: Palette.Blue).Named("Rank").Sized(width - 32, 36).At(0.5f, 0, 0, 44),
            scoreText = Text.Row(color: Palette.InkQuiet, align: TextAlign.Center).Named("Score").Sized(width - 32, 28).At(0.5f, 0, 0, 16),
        };
        return Tickets.Tile("LastWeek", width, height, view.titleText, view.leagueTrophy, view.rankText, view.scoreText).Add(view);
    }

    /// <param name="rank">From 1.</param>
    public void Refresh(LeagueWeeklyClass myClass, int rank, long score)
    {
        titleText.Text = Say(ARENA_JOIN_MYLEAGUE_TITLE);
        leagueTrophy.ShowClass((int)myClass, useLight: false, ArenaControl.GetLeagueClassName(myClass));
        // The range test guards the array: rank 2 reads honours[1], while rank 4 or a rank of 0
        // takes the numbered text instead.
        rankText.Text = rank is >= 1 and <= 3 ? Say(honours[rank - 1]) : LocaleText.Fill(ARENA_JOIN_MYLEAGUE_CLASS, rank);
        scoreText.Text = LocaleText.Fill(ARENA_JOIN_MYLEAGUE_SCORE, score.ToCommaSeparatedStringL());
    }
}
