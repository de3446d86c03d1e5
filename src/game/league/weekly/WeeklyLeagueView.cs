/*
 * Lays out the weekly league's page on the frame of LeaguePage and fills it. Build makes the
 * trophy, record view and list, and hands them to Lay; Refresh then writes this page's own texts
 * and leaves the shared ones to the base class.
 */
using Glimmerix.Ui;

namespace Glimmerix.League;

/// <summary>The weekly league's page: class, total and five best songs, and the group in its three zones.</summary>
public sealed class WeeklyLeagueView : LeaguePage
{
    public new sealed class Params : LeaguePage.Params
    {
        public string monthlyAchievementHeader = "", monthlyAchievement = "", leagueViewClassName = "", leagueViewClassNameHeader = "";
        public int leagueViewClassIndex;
        public bool leagueViewUseLight;
    }

    public LeagueClassView leagueClass = null!;
    public Label monthlyAchievementHeader = null!, monthlyAchievement = null!;

    /// <summary>How much of the first row is out of sight when the list opens: 0 is nothing of it.</summary>
    public int rankingIndex;

    public static WeeklyLeagueView Build(float width)
    {
        LeagueClassView trophy = LeaguePieces.Trophy(132);
        // Record and scroller are set before Lay is called, because Lay places them and would meet
        // null otherwise.
        var view = new WeeklyLeagueView
        {
            leagueClass = trophy,
            record = LeagueRecordView.Build(
                new LeagueRecordView(), OwnWidth, Height - StageHeight - 12, LeagueRecordView.Params.WeeklySlots),
            scroller = WeeklyLeagueCellView.List(width - OwnWidth - Gap, Height - HeadHeight, hasReward: true),
        };
        (trophy.classNameHeader, trophy.className) = Figure("Class", 14, Text.Header(color: Palette.Paper, align: TextAlign.Left));
        (view.monthlyAchievementHeader, view.monthlyAchievement) =
            Figure("Cleared", 122, Text.Number(color: Palette.Paper, align: TextAlign.Left));
        // The figures start at 14, 68 and 122 from the top, 54 apart; Lay adds the middle one, the
        // total, itself.
        view.Lay("WeeklyLeague", width, trophy, trophy.classNameHeader, trophy.className, view.monthlyAchievementHeader,
            view.monthlyAchievement);
        return view;
    }

    public void Refresh(Params p)
    {
        leagueClass.ShowClass(p.leagueViewClassIndex, p.leagueViewUseLight, p.leagueViewClassName);
        leagueClass.classNameHeader!.Text = p.leagueViewClassNameHeader;
        // The base Refresh doesn't write rankingHeader, so it is done here.
        listHeader.Text = p.rankingHeader;
        monthlyAchievementHeader.Text = p.monthlyAchievementHeader;
        monthlyAchievement.Text = p.monthlyAchievement;
        base.Refresh(p);
        // Comes after the base Refresh has filled the list, and takes it back to the first row at
        // each refresh.
        scroller.Scroller.JumpTo(0, offset: 0, cellOffset: rankingIndex);
    }
}
