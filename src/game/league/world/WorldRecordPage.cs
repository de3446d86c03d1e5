using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.CardBooks;
using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;
using Row = Glimmerix.League.WorldRecordItemCellView.Param;

namespace Glimmerix.League;

/// <summary>One season of one song: the best hundred players, and the rewards.</summary>
public sealed class WorldRecordPage
{
    public const int Places = 100;

    readonly MusicControl.Data song;

    /// <summary>Makes the page that is shown between seasons.</summary>
    public WorldRecordPage(MusicControl.Data song) => this.song = song;

    /// <param name="ranking">From the season's file, which may be older than the player's record.</param>
    public WorldRecordPage(
        MusicControl.Data song, short seasonCode, IEnumerable<MusicRankingControl.MusicRanking> ranking, MyRecord? myRecord, int rank,
        int achievementCount) : this(song)
    {
        List<WorldRecordControl.Data> rewards = WorldRecordControl.FindSaesonDataList(seasonCode);
        if (rewards is not [var season, ..])
            return;

        (IsPeriod, Period) = (true, season.PeriodText);
        if (season.Version)
            (PlaceRewards, IsOneData) = (rewards, rewards.Count == 1);
        else
            AchievementReward =
                new WorldRecordRewardView.Param(season.Icon1, season.Quantity1, achievementCount, season.MaxRewardAchieveCount);

        MyRecordItem = new(myRecord?.highscore ?? 0, FallsShort(myRecord) ? -1 : rank, period: true);
        Rows =
        [
            .. ranking.Where(entry => entry.Score > 0 && entry.UpdatedTime >= season.StartAt && entry.UpdatedTime <= season.EndAt)
                .DistinctBy(static entry => entry.User!.ObjectID).Select(entry => RowOf(entry, myRecord)),
        ];
        SetWorldRecordOrder(myRecord);
        while (Rows.Count < Places)
            Rows.Add(new Row());
    }

    public bool IsPeriod { get; }
    public string Period { get; } = Say(LocaleCodes.RECORD_NOT_PERIOD_TEXT);

    /// <summary>Whether only first place has a reward. Then only this place is listed.</summary>
    public bool IsOneData { get; }

    /// <summary>The rewards for each place. A season without them has an <see cref="AchievementReward"/>.</summary>
    public List<WorldRecordControl.Data>? PlaceRewards { get; }

    public WorldRecordRewardView.Param? AchievementReward { get; }
    public WorldRecordMyItemView.Params MyRecordItem { get; private set; } = new(0, rank: -1, period: false);

    /// <summary>At least <see cref="Places"/> of them in a season. The free ones come last.</summary>
    public List<Row> Rows { get; } = [];

    public IEnumerable<WWWFile.DownloadPath?> Pictures =>
    [
        .. Rows.Select(static row => row.profilePath).Distinct(), AchievementReward?.rewardPath,
        .. (PlaceRewards ?? []).SelectMany(static place => place.Rewards, static (_, reward) => reward.Icon).Distinct(),
    ];

    /// <summary>Shows the cards of one row, and hides those of the others.</summary>
    public void OpenCardList(int index)
    {
        foreach ((int place, Row row) in Rows.Index())
            row.onCardListBtn = place == index;
    }

    bool FallsShort(MyRecord? myRecord) =>
        TimeControl.CurrentTime < WorldRecordControl.QualifyingEnd && myRecord is { highscore: <= 0 }
        && GameControl.GetRecord(song.Code) is { } record
        && Math.Min(myRecord.highscore, record.highscore) < song.WorldrecordQualifyingScore;

    Row RowOf(MusicRankingControl.MusicRanking entry, MyRecord? myRecord)
    {
        // The song's own record has the time of the last play; the server knows when the score was made.
        bool isRetimed = entry.IsMe && myRecord is { highscore: > 0 } && GameControl.GetRecord(song.Code) is { } record
            && record.highscore == myRecord.highscore && record.updatedAt != myRecord.updatedAt;
        return new Row
        {
            objectID = entry.User!.ObjectID, profilePath = ViewControl.ToProfilePath(entry.ProfileCode), nickname = entry.Name,
            specialUserCode = entry.SpecialUserCode, score = entry.Score, updatedAt = isRetimed ? myRecord!.updatedAt : entry.UpdatedTimeMs,
            cardSmallViewParams = GetLeaderCardToSmallCardView(entry.cards),
        };
    }

    void SetWorldRecordOrder(MyRecord? myRecord)
    {
        Row? mine = Rows.Find(static row => row.objectID == UserControl.ObjectID);
        if (mine == null)
        {
            if (MyRecordItem.score <= (Rows.ElementAtOrDefault(Places - 1)?.score ?? 0))
                return;
            Rows.Add(mine = new Row { objectID = UserControl.ObjectID });
        }

        if (MyRecordItem.score > mine.score && (MyRecordItem.rank < Places || mine.score == 0))
        {
            mine.profilePath = ViewControl.ToProfilePath(UserControl.ProfileCode);
            mine.nickname = UserControl.Nickname;
            mine.specialUserCode = UserControl.MySpecialUserType;
            mine.score = MyRecordItem.score;
            mine.updatedAt = myRecord!.updatedAt;
        }

        Rows.Sort(static (l, r) => (r.score, l.updatedAt, l.objectID).CompareTo((l.score, r.updatedAt, r.objectID)));
        mine.isSelect = true;
        mine.cardSmallViewParams = GetLeaderCardToSmallCardView(myRecord?.cards);
        MyRecordItem = MyRecordItem with { rank = Rows.IndexOf(mine), score = mine.score };
    }

    /// <summary>A slot for each member of the song's group. It is empty if no card of that member was used.</summary>
    List<CardSmallView.Params> GetLeaderCardToSmallCardView(List<LeaderCard>? cards) =>
    [
        .. (song.Group?.ArtistList ?? []).OfType<ArtistControl.Data>().Select(member =>
            cards?.Find(card => CardControl.Find(card.cardID)?.ArtistCode == member.Code) is { } card
                ? ViewControl.SetCardSmall(CardControl.Find(card.cardID)!, card.grade, card.level, isStencil: true)
                : ViewControl.GetSmallCardViewData(cardItem: null, member, isStencil: true)),
    ];
}
