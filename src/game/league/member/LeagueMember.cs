/*
 * Bundles the server's answers about one player and turns them into the parameters of the info
 * card's views. LeagueUserInfoAssist creates the record, loads what Pictures lists and then gives
 * the popup the methods that build the parameters. The arena ranking may be null, the weekly one
 * may not. Missing values are passed on as -1, empty text or null.
 */
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>Another player's data from the server, and its conversion for the info card.</summary>
public sealed record LeagueMember(
    int LeagueClass, Ranking WeeklyRanking, ArenaRanking? ArenaWeeklyRanking, PlayerInfo PlayerInfo,
    Dictionary<StatisticsInfoType, StatisticsInfo> Statistics)
{
    /// <summary>
    /// These are loaded before the card opens, so a picture added to the card belongs in this list,
    /// too.
    /// </summary>
    public List<WWWFile.DownloadPath> Pictures()
    {
        List<WWWFile.DownloadPath> paths = [];
        WeeklyRanking.ExtractPath(paths);
        foreach (LeagueRecordView.Record slot in LeagueRecordView.Params.Of(WeeklyRanking).slotParams)
            AssetControl.AddPathSafe(paths, slot.albumPath);
        AssetControl.AddPathSafe(paths, LobbyBgDataControl.Find(PlayerInfo.repLobbyBgCode ?? -1)?.BgImageLarge);
        return paths;
    }

    public InfoBasicView.Params GetInfoBasicParams()
    {
        var p = new InfoBasicView.Params
        {
            profilePath = ViewControl.ToProfilePath(WeeklyRanking.ProfileCode), nickname = WeeklyRanking.Name,
            specialUserCode = WeeklyRanking.SpecialUserCode, statusDesc = PlayerInfo.stateMsg ?? "",
            isLeagueVisible = true, trophyIndex = LeagueClass, useTrophyLight = LeagueClassView.HasLight(LeagueClass),
            className = LeagueWeeklyInfoControl.Find(LeagueClass)?.ClassName ?? "",
            topInfoColor = InfoCards.ToColor(PlayerInfo.uiColorTop), bottomInfoColor = InfoCards.ToColor(PlayerInfo.uiColorBottom),
        };
        p.SetMainCard(CardOf(PlayerInfo.repCardInfo));
        p.SetMainBackground(PlayerInfo.repLobbyBgCode ?? -1);
        // CardOf gives null for a card that the content does not know, and OfType drops those, so
        // the theme may get fewer cards than the server sent.
        p.SetMainTheme(
            PlayerInfo.repThemeCode ?? -1, (PlayerInfo.repThemeCardList ?? []).Select(CardOf).OfType<InventoryControl.CardItem>());
        return p;
    }

    public InfoStatisticsView.Params GetInfoStatisticsParams(CardBookControl.Info? book)
    {
        // The target holds the song's code as text: "123" becomes song 123. A missing entry or a
        // text that is no number becomes -1.
        StatisticsInfo? mostPlayed = Statistics.GetValueOrDefault(StatisticsInfoType.WeeklyMostPlayMusic);
        var p = new InfoStatisticsView.Params
        {
            mostPlay = InfoCards.SongFigure(int.TryParse(mostPlayed?.target, out int song) ? song : -1, mostPlayed?.value ?? -1),
            monthAllSPerpectCount = Count(StatisticsInfoType.MonthlyAllSuperPerpectMusicCount),
            monthPlayCount = Count(StatisticsInfoType.MonthlyPlayCount),
            monthMyRecordCount = Count(StatisticsInfoType.MonthlyMyRecordCount),
            monthAttendCount = Count(StatisticsInfoType.MonthlyAttendanceCount),
        };
        if (book != null)
            p.SetBestCardbook(book.BestCardBook);

        // The card names the week's best song only if none in the arena is better.
        if (WeeklyRanking.TopRecord is { } top && !(ArenaWeeklyRanking?.TopRecord?.Score > top.Score))
        {
            // A missing arena score makes the comparison false, and an equal one is not greater,
            // so the weekly song is shown in both cases. Without a weekly record neither the song
            // nor the card is set.
            p.highScore = InfoCards.SongFigure(top.MusicID, top.Score);
            p.SetBestCard(WeeklyRanking.CardItem);
        }
        return p;
    }

    /// <summary>
    /// Null if the server sent no card or the content has none with this ID.
    /// </summary>
    static InventoryControl.CardItem? CardOf(CardInfo? card) => card != null && CardControl.Find(card.cardID) is { } master
        ? new InventoryControl.CardItem(master, (CardGrade)card.cardGrade, (short)card.cardLevel)
        : null;

    /// <summary>
    /// A statistic that the server left out is passed on as -1, which keeps it apart from a real 0.
    /// </summary>
    string Count(StatisticsInfoType type) => InfoCards.ToCount(Statistics.GetValueOrDefault(type)?.value ?? -1);
}
