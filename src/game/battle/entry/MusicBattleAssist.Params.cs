/*
 * Turns the current record into the parameters of the season's screen and its four parts.
 * GetMusicBattleParams hands over the part builders as methods, and each reads Record when it is
 * called, so a later call shows what was fetched since. The texts beside them are read once.
 */
using System.Globalization;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Settings;
using static Glimmerix.Storage.LocaleCodes;

namespace Glimmerix.Battle;

// What the season's screen shows, from the record that was fetched last.
public sealed partial class MusicBattleAssist
{
    const string Nothing = "-";

    /// <summary>The texts for a place in the ranking, and for the percentage that belongs to it. Place 0 is none.</summary>
    internal static (string Rank, string Rate) Standing(long rank, double rate) => (
        LocaleText.Fill(MUSIC_BATTLE_RESULT_POPUP_RANK, rank == 0 ? Nothing : rank.ToCommaSeparatedStringL()),
        LocaleText.Fill(MUSIC_BATTLE_RATE_TEXT, rank == 0 ? Nothing : (rate * 100).ToString("F1", CultureInfo.InvariantCulture)));

    MusicBattlePopup.Params GetMusicBattleParams() => new()
    {
        title = Say(MUSIC_BATTLE_TEXT), startText = Say(MUSIC_BATTLE_MUSIC_START_TEXT),
        rewardText = Say(MUSIC_BATTLE_MUSIC_REWARD_INFO_TEXT), myInfoText = Say(MUSIC_BATTLE_MYINFO_TEXT),
        musicListText = Say(MUSIC_BATTLE_MUSIC_LIST_TEXT), maxText = Say(MIC_MAX_TEXT), isHelpButton = HelpControl.IsEnableHelp,
        infoParam = GetInfoParams, rankingParam = GetRankingParams, musicListParam = GetMusicListParams, myParam = GetMyParams,
        lobbyOpenCallback = isAutoOpenLobby ? CheckMusicBattleResultScene : null,
    };

    MusicBattleInfoView.Params GetInfoParams()
    {
        // SeasonData can't be null at this point if the screen was reached through
        // ReqeustMusicBattleInfo, which goes on only when there is a season.
        MusicBattleSeasonControl.Data season = Record.SeasonData!;
        // The first window gets the everyday text in front and the later ones SPLIT_1. Windows of
        // 10 to 12 and 18 to 20 o'clock give everyday, 10:00:00, SPLIT_2, 12:00:00, SPLIT_1,
        // 18:00:00, SPLIT_2, 20:00:00. At timeEnd the record is fetched anew.
        return new()
        {
            subTitle = season.EventNameLocale,
            isAvaliable = season.IsAvaliablePlay,
            remainingCount = $"{Record.PlayableCount}/{season.Playable}",
            period = $"{Date(season.StartAt)} ~ {Date(season.EndAt)}",
            playtimeTitle = Say(MUSIC_BATTLE_PLAY_ABLE_TEXT),
            playtime = string.Concat(season.PlayableTerms(TimeControl.CurrentTime).Select(static (window, index) =>
                Say(index == 0 ? MUSIC_BATTLE_EVERYDAY_TEXT : MUSIC_BATTLE_SPLIT_1)
                + Written(window.StartAt, "HH:mm:ss") + Say(MUSIC_BATTLE_SPLIT_2) + Written(window.EndAt, "HH:mm:ss"))),
            nextOpenDateTime = season.GetNextOpenTime(),
            seasonEndTime = TimeExtension.MsToDateTime(season.EndAt),
            timeEnd = Refresh,
        };

        // A time of 0 counts as not set and leaves its side of the period blank.
        static string Date(long ms) => ms == 0 ? "" : Written(TimeExtension.MsToDateTime(ms), "yyyy.MM.dd");
    }

    static MusicBattleRankingView.Params GetRankingParams() =>
        new(Say(MUSIC_BATTLE_GLOBAL_TEXT), [.. Record.Ranking.Select(static (row, place) => RankingRow(row.info, place))]);

    /// <summary>
    /// An empty place has no rank of its own, so it is numbered from its index: index 0 becomes
    /// rank 1. A filled row shows the rank in its data instead. The player's own row is found by
    /// nickname.
    /// </summary>
    static MusicBattleRankingItemView.Params RankingRow(MusicBattleUserInfo? player, int place) => player == null
        ? new(place + 1, "", Nothing, Nothing, Nothing) { none = Nothing, isFirst = place == 0 }
        : new(player.rank, player.nickname, player.win, player.draw, player.lose)
        {
            profilePath = ViewControl.ToProfilePath((int)player.profileImage),
            time = Written(TimeExtension.MsToDateTime(player.createdAt), "yyyy.MM.dd HH:mm:ss"),
            isPlayer = true, isFirst = player.rank == 1, isSelect = player.nickname == UserControl.Nickname,
        };

    static MusicBattleMyView.Params GetMyParams()
    {
        (string rank, string rate) = Standing(Record.MyRank, Record.MyRate);
        return new(ViewControl.ToProfilePath(UserControl.ProfileCode), UserControl.Nickname, rank, rate,
        [
            (Say(MUSIC_BATTLE_WIN_TEXT), Record.MyWin), (Say(MUSIC_BATTLE_DRAW_TEXT), Record.MyDraw),
            (Say(MUSIC_BATTLE_LOSE_TEXT), Record.MyLose),
        ]);
    }

    static List<MusicBattleMusicItemView.Params> GetMusicListParams() => Record.Songs.ConvertAll(MusicBattleMusicItemView.Params.Of);

    /// <summary>
    /// The invariant culture keeps digits, calendar and separators the same whatever the device's
    /// language is.
    /// </summary>
    static string Written(DateTime time, string format) => time.ToString(format, CultureInfo.InvariantCulture);
}
