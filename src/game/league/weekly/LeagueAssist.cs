using System.Globalization;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Settings;
using Glimmerix.Storage;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.League;

/// <summary>The league screen, and where it leads: to a member's card, the rewards, the guide or a song.</summary>
public static class LeagueAssist
{
    /// <summary>Calls back if the player closes the screen, but not if it has led to another scene.</summary>
    public static void Open(LeaguePopup.TYPE type, Action? callback)
    {
        if (type != LeaguePopup.TYPE.GlimmerixLeague || GlimmerixLeagueControl.Music?.IsExpired() == false)
        {
            OpenLeaguePopup(type, callback);
            return;
        }

        GlimmerixLeagueControl.GetMusic(LoadingIndicator.Until(_ => OpenLeaguePopup(type, callback)));
    }

    /// <summary>Hides a popup while something else is open, and then shows it again.</summary>
    internal static void Visit(Popup popup, Action<Action> flow)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        popup.Hide();
        flow(popup.ShowIfOpen);
    }

    /// <summary>Hides a popup and opens the guide. If the guide is closed with OK, the popup stays hidden.</summary>
    internal static void OpenGuide(Popup popup, GuideType type)
    {
        popup.Hide();
        GuideAssist.Open(type, isOk =>
        {
            if (!isOk)
                popup.ShowIfOpen();
        });
    }

    static void OpenLeaguePopup(LeaguePopup.TYPE type, Action? callback)
    {
        LeaguePopup.Params p = GetLeaguePopupParam(type);
        List<WWWFile.DownloadPath> pictures = [];
        Array.ForEach(LeagueControl.RankingList, entry => entry.ExtractProfilePath(pictures));
        AssetControl.PreloadBusy([.. pictures, .. p.weeklyLeagueParam.recordParam.slotParams.Select(static slot => slot.albumPath)], () =>
            ViewControl.OpenPopup<LeaguePopup>(p, (_, result) =>
            {
                if (result.isX)
                    callback?.Invoke();
            }, static popup => popup.OnPress(LeaguePopup.EVENT.Help, () => OpenGuide(popup, GuideType.WeeklyLeague))));
    }

    static LeaguePopup.Params GetLeaguePopupParam(LeaguePopup.TYPE type) => new()
    {
        title = Say(LEAGUE_INFO), type = type,
        leagueName = Say(type == LeaguePopup.TYPE.GlimmerixLeague ? LEAGUE_INFO_GLIMMERIX : LEAGUE_INFO_WEEKLY),
        today = TimeControl.CurrentTime.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
        isHelpActive = HelpControl.IsEnableHelp,
        onWeeklyLeagueReward = static popup => Visit(popup, static back => LeagueRewardInfoAssist.Open(_ => back())),
        onWeeklyLeagueItem = static (popup, place) => OpenMember(popup, LeagueControl.Find(place)),
        onWeeklyLeagueRecord = OpenSong,
        weeklyLeagueParam = GetWeeklyParam(),
        onGlimmerixLeagueReward = static popup => Visit(popup, static back => StarLeagueRewardAssist.Open(_ => back())),
        onGlimmerixLeagueItem = static (popup, row) => OpenMember(popup, GlimmerixLeagueControl.Rank?.GetRanking(row)),
        glimmerixLeagueParam = type == LeaguePopup.TYPE.GlimmerixLeague && GlimmerixLeagueControl.Rank is { } rank ? GetStarParam(rank)
            : null,
    };

    static WeeklyLeagueView.Params GetWeeklyParam() => new()
    {
        monthlyAchievementHeader = Say(WEEKLY_LEAGUE_MONTH_MUSIC),
        monthlyAchievement = RecordControl.AchievementMusicCount.ToCommaSeparatedStringI(),
        leagueViewClassIndex = (int)LeagueControl.LeagueClass,
        leagueViewUseLight = LeagueClassView.HasLight((int)LeagueControl.LeagueClass),
        leagueViewClassName = LeagueControl.ClassName, leagueViewClassNameHeader = Say(WEEKLY_LEAGUE_MY_TEAR),
        rankingHeader = Say(WEEKLY_LEAGUE_RANKING_TEXT), rewardText = Say(WEEKLY_LEAGUE_REWARD_INFO),
        totalScoreHeader = Say(INFO_POP_TEXT_TOTAL_SCORE_HEADER), totalScore = LeagueControl.MyRanking?.Score ?? 0,
        recordParam = LeagueRecordView.Params.Of(LeagueControl.MyRanking),
        leagueEndTime = LeagueControl.EndTime, count = LeagueControl.RankingList.Length, promote = LeagueControl.Promote,
        degrade = LeagueControl.Degrade,
        rankingListViewRefreshHandler = static (view, place) =>
            Row(LeagueControl.RankingList[place], RankingItem.PLACE.LOBBY_RANK, LeagueControl.LeagueClass, view.GetParam()),
    };

    static GlimmerixLeagueView.Params GetStarParam(GlimmerixLeagueControl.RankData rank)
    {
        GlimmerixLeagueControl.MusicData? week = GlimmerixLeagueControl.Music;
        IEnumerable<int> days = Enumerable.Range(0, GlimmerixLeagueRecordView.Days);
        return new()
        {
            rankingHeader = Say(WEEKLY_LEAGUE_MY_RANK), myRank = rank.Rank < 0 ? "-" : (rank.Rank + 1).ToCommaSeparatedStringL(),
            percentileHeader = Say(GLIMMERIX_LEAGUE_100),
            percentileIndex = rank.Rank < 0 ? "-" : FormattableString.Invariant($"{rank.Rate:F1}%"),
            totalScoreHeader = Say(GLIMMERIX_LEAGUE_TOTAL_SCORE), totalScore = (long)rank.TotalScore,
            glimmerixRankingHeader = Say(GLIMMERIX_LEAGUE_RANKING), rewardText = Say(GLIMMERIX_LEAGUE_REWARD_INFO),
            isGlimmerixLeague = GlimmerixLeagueControl.IsGlimmerixLeague, rankingIndex = rank.SlotMe, leagueEndTime = LeagueControl.EndTime,
            ranking1stParam = StarRow(rank.Rank1st, shared: null), count = rank.RankingList.Count,
            rankingListViewRefreshHandler = (view, row) => StarRow(rank.GetRanking(row), view.GetParam()),
            recordParam = new GlimmerixLeagueRecordView.GlimmerixParams
            {
                header = Say(GLIMMERIX_LEAGUE_TOP_7),
                day = [.. days.Select(static day => Say(GLIMMERIX_LEAGUE_MON + day))],
                slotParams = [.. days.Select(day => LeagueRecordView.Record.Of(
                    day < week?.Today ? week.MusicDataArray[day] : null, (int)(week?.MusicInfoArray.ElementAtOrDefault(day)?.score ?? 0)))],
            },
        };

        RankingItem.Params StarRow(Ranking? entry, RankingItem.Params? shared)
        {
            RankingItem.Params row = Row(entry, RankingItem.PLACE.LOBBY_RANK_GLIM, leagueClass: null, shared);
            row.rate = row.type == RankingItem.TYPE.My ? rank.Rate : 0;
            return row;
        }
    }

    static RankingItem.Params Row(Ranking? entry, RankingItem.PLACE place, LeagueWeeklyClass? leagueClass, RankingItem.Params? shared) =>
        ViewControl.GetRankingItemViewData(
            entry, place, leagueClass, entry?.IsMe == true ? RankingItem.TYPE.My : RankingItem.TYPE.None, shared,
            is1stEffect: true, sizeRefresh: true);

    static void OpenSong(Popup popup, int slot)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (LeagueControl.MyRanking?.GetRecordMusic(slot) is not (>= 0 and var song))
            return;

        popup.Close();
        LeagueRecordView.GoTo(song);
    }

    static void OpenMember(Popup popup, Ranking? entry)
    {
        SoundFx.Play(AssetControl.SOUND_SELECT);
        if (entry?.User is not { ObjectID: not NpcControl.ObjectID } member)
            return;

        popup.Hide();
        LeagueUserInfoAssist.Open(member.ObjectID, LeagueUserInfoAssist.TYPE.Weekly, isClose =>
        {
            if (isClose)
                popup.Live()?.Close();
            else
                popup.ShowIfOpen();
        });
    }
}
