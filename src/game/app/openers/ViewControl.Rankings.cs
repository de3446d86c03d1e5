using Glimmerix.Accounts;
using Glimmerix.Battle;
using Glimmerix.League;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.App;

/// <summary>Makes the records with which lists show songs and ranking places. A list can pass an old record to use it again.</summary>
public static partial class ViewControl
{
    /// <summary>The colour of the rows in the star league.</summary>
    public static readonly Color GLIMMERIX_LEAGUE_COLOR = new Color32(114, 3, 218);

    public static WWWFile.DownloadPath? ToProfilePath(int code) => code < 0 ? null : ProfileControl.Find(code)?.ProfileImagePath;
    public static WWWFile.DownloadPath? ToEmblemPath(int code) => code < 0 ? null : GroupControl.Find(code)?.EmblemImagePath;

    public static AlbumItemView.Params GetAlbumItemViewData(MusicControl.Data musicData, AlbumItemView.Params? shared)
    {
        AlbumItemView.Params p = shared ?? new();
        Difficult difficult = GameControl.SelectedDifficult;
        p.albumPath = musicData.AlbumImagePath;
        (p.bgColor, p.fontColor) = (musicData.AlbumColorBg, musicData.AlbumColorFont);
        (p.musicName, p.groupName) = (musicData.MusicName, musicData.DisplayGroupName);
        p.starCount = GameControl.GetMusicStarCount(musicData.Code, difficult);
        p.difficult = GameControl.IsAllSuperPerfectCleared(musicData, difficult) ? (int)Difficult.HARD + 1 : (int)difficult;
        p.isCleared = GameControl.IsCleared(musicData, difficult);
        return p;
    }

    /// <param name="index">The song's day of the league week, from 0.</param>
    public static AlbumStarItemView.Params GetAlbumStarItemViewData(
        int index, MusicControl.Data? musicData, long score, int changeCount, AlbumStarItemView.Params? shared)
    {
        AlbumStarItemView.Params p = shared ?? new();
        p.addScore = CommonControl.GetValue(CommonCodes.STARLEAGUE_ADD_SCORE_DAY1 + index, 0);
        p.difficult = (int)GameControl.SelectedDifficult;
        if (musicData == null)
            return p;

        p.albumPath = musicData.AlbumImagePath;
        (p.bgColor, p.fontColor) = (musicData.AlbumColorBg, musicData.AlbumColorFont);
        (p.musicName, p.groupName) = (musicData.MusicName, musicData.DisplayGroupName);
        p.score = score;
        p.index = index;
        p.changeCount = changeCount;
        return p;
    }

    public static RankingItem.Params GetRankingItemViewData(
        Ranking? ranking, RankingItem.PLACE place, LeagueWeeklyClass? leagueClass, RankingItem.TYPE type, RankingItem.Params? shared,
        bool is1stEffect, bool sizeRefresh)
    {
        RankingItem.Params p = FillRanking(ranking, place, type, shared, is1stEffect, sizeRefresh);
        if (ranking != null)
        {
            p.leagueType = LeaguePopup.TYPE.WeeklyLeague;
            p.rewardInfo = leagueClass is { } reached ? LeagueWeeklyRewardControl.FindDetailInfo(reached, ranking.Rank) : null;
        }

        return p;
    }

    public static RankingItem.Params GetArenaRankingItemViewData(
        ArenaRanking? ranking, RankingItem.PLACE place, RankingItem.TYPE type, RankingItem.Params? shared,
        bool is1stEffect, bool sizeRefresh)
    {
        RankingItem.Params p = FillRanking(ranking, place, type, shared, is1stEffect, sizeRefresh);
        if (ranking != null)
        {
            p.leagueType = LeaguePopup.TYPE.Arena;
            p.rewardArenaInfo = ArenaRewardControl.FindDetailInfo(ranking.Rank);
        }

        return p;
    }

    // The player's own row shows the current picture and name, since those in the ranking may be older.
    static RankingItem.Params FillRanking(
        Ranked? ranking, RankingItem.PLACE place, RankingItem.TYPE type, RankingItem.Params? shared, bool is1stEffect, bool sizeRefresh)
    {
        RankingItem.Params p = shared ?? new();
        p.type = type;
        if (ranking == null)
            return p;

        bool isMine = type == RankingItem.TYPE.My;
        p.place = place;
        p.rank = ranking.Rank;
        p.score = ranking.Score;
        p.isTransformRefresh = sizeRefresh;
        p.is1stEffect = is1stEffect;
        p.emblemPath = ToEmblemPath(ranking.GetEmblemGroupCode());
        p.profilePath = ToProfilePath(isMine ? UserControl.ProfileCode : ranking.ProfileCode);
        p.nickname = isMine ? UserControl.Nickname : ranking.Name;
        p.specialUserCode = ranking.SpecialUserCode;
        p.cardParams = GetSmallCardViewData(ranking.CardItem, artistData: null, isStencil: true);
        if (GameControl.IsGlimmerixLeague)
            p.color = GLIMMERIX_LEAGUE_COLOR;

        return p;
    }

    /// <summary>How the star league ended for the player.</summary>
    public static RankingItem.Params GetStarRankingItemData(GlimmerixLeagueControl.RewardData reward)
    {
        var ranking = new Ranking(new GlimmerixLeagueRank.RankInfo
        {
            profileCode = UserControl.ProfileCode, objectID = UserControl.ObjectID, nickname = UserControl.Nickname,
            leaderCard = reward.LeaderCard,
        });
        return new RankingItem.Params
        {
            type = RankingItem.TYPE.My,
            place = RankingItem.PLACE.LOBBY_RANK_GLIM,
            emblemPath = ToEmblemPath(ranking.GetEmblemGroupCode()),
            profilePath = ToProfilePath(ranking.ProfileCode),
            nickname = ranking.Name,
            specialUserCode = ranking.SpecialUserCode,
            cardParams = GetSmallCardViewData(ranking.CardItem, artistData: null, isStencil: true),
            rank = (int)reward.Rank,
            rate = reward.Rate,
            score = reward.Score,
        };
    }
}
