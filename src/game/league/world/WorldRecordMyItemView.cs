/*
 * Builds and fills a box with a caption, a place and a score. Make lays out the three labels and
 * adds the view to the box; Refresh has to follow, as it alone writes their texts.
 */
using Glimmerix.Storage;
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The player's place and best score of a season, for a dark background.</summary>
public sealed class WorldRecordMyItemView : View
{
    /// <param name="rank">From 0; -1 for none.</param>
    /// <param name="period">Whether there is a season.</param>
    public sealed record Params(long score, int rank, bool period);

    readonly Label header = Text.Caption(color: Palette.PaperQuiet, align: TextAlign.Center);
    readonly Label rank = Text.Number(size: 34, color: Palette.Marigold, align: TextAlign.Center).Named("Rank");
    readonly Label score = Text.Button(color: Palette.Paper).Named("Score");

    public static WorldRecordMyItemView Make(float width)
    {
        var view = new WorldRecordMyItemView();
        return Pieces.Box("MyRecord", view.header.Sized(width, 20).At(0, 1), view.rank.Sized(width, 44).At(0, 1, 0, -20),
            view.score.Sized(width, 30).At(0, 0)).Sized(width, 96).Add(view);
    }

    public void Refresh(Params p)
    {
        header.Text = Say(LocaleCodes.WEEKLY_LEAGUE_MY_RANK);
        // Places count from 0 but are shown from 1, so rank 0 gives 1 and rank 99 gives 100. A
        // rank of -1, or no season, gives a dash.
        rank.Text = p is { period: true, rank: >= 0 } ? (p.rank + 1).ToCommaSeparatedStringI() : "-";
        score.Text = !p.period ? "" : p.score < 1 ? Say(LocaleCodes.NO_RECORD) : p.score.ToCommaSeparatedStringL();
    }
}
