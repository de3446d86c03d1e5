using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The star league's page: place, total and the seven days, and the first place above the player's neighbours.</summary>
public sealed class GlimmerixLeagueView : LeaguePage
{
    public new sealed class Params : LeaguePage.Params
    {
        public string myRank = "", percentileHeader = "", percentileIndex = "", glimmerixRankingHeader = "";

        /// <summary>Whether the player takes part.</summary>
        public bool isGlimmerixLeague;

        /// <summary>The index of the player's row.</summary>
        public int rankingIndex;

        public RankingItem.Params? ranking1stParam;
    }

    public Label myRankHeader = null!, myRank = null!, percentileHeader = null!, percentile = null!;
    public RankingItem topItem = null!;

    public static GlimmerixLeagueView Build(float width)
    {
        const float Top = LeaguePieces.RowHeight + 12;
        float listWidth = width - OwnWidth - Gap;
        var view = new GlimmerixLeagueView
        {
            record = GlimmerixLeagueRecordView.Build(OwnWidth, Height - StageHeight - 12),
            scroller = WeeklyLeagueCellView.List(listWidth, Height - HeadHeight - Top),
            topItem = LeaguePieces.Row(listWidth - FilledList.BarRoom).Named("First").At(1, 1, -FilledList.BarRoom, -HeadHeight),
        };
        (view.myRankHeader, view.myRank) = Figure("Place", 14, Text.Number(size: 26, color: Palette.Paper, align: TextAlign.Left));
        (view.percentileHeader, view.percentile) = Figure("Percentile", 122, Text.Number(color: Palette.Paper, align: TextAlign.Left));
        view.Lay("GlimmerixLeague", width, LeaguePieces.Star(124), view.myRankHeader, view.myRank, view.percentileHeader, view.percentile)
            .With(view.topItem);
        return view;
    }

    public void Refresh(Params p)
    {
        myRankHeader.Text = p.rankingHeader;
        myRank.Text = p.myRank;
        listHeader.Text = p.glimmerixRankingHeader;
        (percentileHeader.Text, percentile.Text) = (p.percentileHeader, p.percentileIndex);
        topItem.Refresh(p.ranking1stParam);
        base.Refresh(p);
        if (p.isGlimmerixLeague)
            scroller.Scroller.JumpTo(p.rankingIndex, glides: false);
    }
}
