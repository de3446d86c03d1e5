using Glimmerix.Accounts;
using Glimmerix.Cards;
using Glimmerix.Content;
using Glimmerix.Lobby;
using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>
/// Fills the empty places of a league group with made-up characters, which the server doesn't know. They stay the same for a week, but
/// their scores are drawn again each time, each a little below the previous one.
/// </summary>
public static partial class NpcControl
{
    /// <summary>The id of all characters.</summary>
    public const long ObjectID = -1;

    public enum TYPE { Weekly }

    public sealed class Data(NpcData model)
    {
        public string Nickname => Say(model.nickname);
        public ProfileControl.Data? Profile => ProfileControl.Find(model.profileCode);
    }

    /// <summary>How the first to fifth song share a score.</summary>
    static readonly float[] ratioList = [1.2f, 1.1f, 1.0f, 0.9f, 0.8f];

    static readonly ContentTable<short, NpcData, Data> table = new(static row => new Data(row));

    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    public static Data? Find(int code) => table.Find((short)code);

    /// <summary>Whether the next fill draws new characters.</summary>
    public static bool GetBuilding(TYPE type) => UserControl.Prefs.GetBool($"npc_create_{NameOf(type)}", true);

    public static void SetBuilding(TYPE type, bool isBuilding) => UserControl.Prefs.SetBool($"npc_create_{NameOf(type)}", isBuilding);

    /// <summary>The character for an empty place, with the places counted from 0.</summary>
    public static short GetNpc(TYPE type, int index) => (short)UserControl.Prefs.GetInt($"npc_code_{NameOf(type)}_{index}", 0);

    public static void SetNpc(TYPE type, int index, int value) =>
        UserControl.Prefs.SetInt($"npc_code_{NameOf(type)}_{index}", (short)value);

    /// <summary>Fills the empty places. The scores and cards are similar to those of the weakest member.</summary>
    public static void SetupNpc(IReadOnlyList<Ranking> ranking, int maxCount, TYPE type)
    {
        InitNpc(maxCount, type);
        Ranking? weakest = ranking.LastOrDefault(static entry => entry.User != null);
        InventoryControl.CardItem? template = ranking.LastOrDefault(static entry => entry.CardItem != null)?.CardItem;
        int score = weakest?.Score ?? 0;
        foreach ((int index, Ranking entry) in ranking.Where(static entry => entry.User == null).ToList().Index())
        {
            int least = Math.Max(0, (int)(score * 0.95f));
            score = Random.Shared.Next(least, Math.Max(least, score));
            List<RecordInfo>? records = DrawRecords(score, weakest?.RecordList ?? []);
            Data? who = Find(GetNpc(type, index));
            entry.UpdateUser(new User
            {
                objectID = ObjectID, nickname = who?.Nickname, profileCode = who?.Profile?.Code, leaderCard = DrawCard(template, records),
            });
            (entry.Record, entry.Score) = (new RankingRecord(records), score);
        }
    }

    static string NameOf(TYPE type) => type.ToString().ToLowerInvariant();

    /// <summary>Draws new characters if that is due, or if the table no longer has one of them. A short table is used repeatedly.</summary>
    static void InitNpc(int maxCount, TYPE type)
    {
        if (Map.Count == 0 || (!GetBuilding(type) && Enumerable.Range(0, maxCount).All(index => Map.ContainsKey(GetNpc(type, index)))))
            return;

        short[] codes = [.. Map.Keys.Shuffle()];
        for (int index = 0; index < maxCount; index++)
            SetNpc(type, index, codes[index % codes.Length]);
        SetBuilding(type, false);
    }

    /// <summary>Draws about as many songs as <paramref name="like"/> has, each of another group.</summary>
    static List<RecordInfo>? DrawRecords(int total, List<RecordInfo> like)
    {
        int played = like.Count(static record => record.MusicID != RecordInfo.NoSong);
        if (played == 0 || total <= 0)
            return null;

        MusicControl.Data[] songs =
        [
            .. MusicControl.Map.Values.Where(static song => !song.IsHidden && song.GroupCode != InventoryControl.NotAvailableGroupCode)
                .Shuffle()
                .DistinctBy(static song => song.GroupCode)
                .Take(Math.Clamp(Random.Shared.Next(played - 1, played + 2), 1, Math.Min(like.Count, ratioList.Length))),
        ];
        if (songs.Length == 0)
            return null;

        float whole = ratioList.Take(songs.Length).Sum();
        List<RecordInfo> records =
        [
            .. songs.Select((song, place) => new RecordInfo(song.Code, (int)(MathF.Round(ratioList[place] / whole, 2) * total))),
            .. Enumerable.Repeat(new RecordInfo(RecordInfo.NoSong, 0), like.Count - songs.Length),
        ];
        records[0] = records[0] with { Score = records[0].Score + Math.Max(0, total - records.Sum(static record => record.Score)) };
        return records;
    }

    static LeaderCard? DrawCard(InventoryControl.CardItem? template, List<RecordInfo>? records)
    {
        if (template == null || records == null || MusicControl.GetData(records[0].MusicID) is not { } song
            || CardControl.FindToCardList(song.GroupCode) is not { Count: > 0 } cards)
            return null;

        int highest = Math.Max(1, template.IsRCard ? template.Level : InventoryControl.MaxCardLevel - 1);
        return new LeaderCard
        {
            cardID = cards[Random.Shared.Next(cards.Count)].Code, grade = template.Grade, level = (short)Random.Shared.Next(1, highest + 1),
        };
    }
}
