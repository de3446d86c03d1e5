/*
 * Compares what the running game holds for its player with what the server has stored for the same
 * player. The comparison runs as one piece of work under the player's ID, reading the game's side
 * from its static controls and the server's through the call. Balances are compared as numbers,
 * and tickets, cards and songs as lines of text. Whatever disagrees is gathered in one list, which
 * the assertion prints after letting the game settle.
 */
using System.Text.Json;
using Glimmerix.Accounts;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>The signed-in player as the server knows them.</summary>
sealed partial class GameRun
{
    /// <summary>Works on the server as a call of this player would. The game isn't told.</summary>
    public T OnServer<T>(Func<Call, T> work) => Server.Do(UserControl.ObjectID, work);
    public void OnServer(Action<Call> work) => Server.Do(UserControl.ObjectID, work);

    /// <summary>Once the game is at rest, it holds the same balances, tickets, cards, pass points and song records as the server.</summary>
    public void AssertInStepWithServer()
    {
        Settle(0.2);
        if (DifferencesFromServer() is { Count: > 0 } differences)
            Fail($"The game and the server differ:\n{string.Join('\n', differences)}");
    }

    /// <summary>
    /// Empty if both sides agree. It doesn't wait for the game to settle, so that is up to the
    /// caller.
    /// </summary>
    public List<string> DifferencesFromServer() => OnServer(static call =>
    {
        var differences = new List<string>();
        // This comes before the wallet is opened, so that the counts read there already include
        // the headphones that have come back.
        Headphones.Recharge(call);
        Dictionary<Goods, int> wallet = Wallet.Open(call.Database, call.Player);
        Compare("paid diamonds", UserControl.PaidDiamond, Goods.Diamond);
        Compare("free diamonds", UserControl.FreeDiamond, Goods.FreeDiamond);
        Compare("paid rhythm points", UserControl.PaidRhythmPoint, Goods.RhythmPoint);
        Compare("free rhythm points", UserControl.FreeRhythmPoint, Goods.FreeRhythmPoint);
        Compare("paid coins", UserControl.PaidQuorvaCoin, Goods.QuorvaCoin);
        Compare("free coins", UserControl.FreeQuorvaCoin, Goods.FreeQuorvaCoin);
        Compare("paid headphones", UserControl.PaidHeadphone, Goods.Headphone);

        // While a headphone is due, 4 against 5 passes, but 4 against 6 is still a difference.
        Compare("free headphones", UserControl.FreeHeadphone, Goods.FreeHeadphone, leeway: IsHeadphoneDue(call) ? 1 : 0);

        Goods[] tickets = [Goods.CardTicket, Goods.MemberTicket, Goods.GroupTicket, Goods.JumpUpTicket];
        Net.PlayerItem held = UserControl.Item!;
        // A ticket that the game counts at zero is left out, or its "x0" line would need a partner
        // on the server.
        CompareAll(
            new[] { held.selectCard, held.selectArtistCard, held.selectGroupCard }.SelectMany(static kind => kind!.Values)
                .Append(held.jumpUpTicket!).Where(static ticket => ticket.count > 0)
                .Select(static ticket => $"{(Goods)ticket.paymentCategory} {ticket.code} x{ticket.count}"),
            tickets.SelectMany(goods => Belongings.Of(call, goods).Select(ticket => $"{goods} {ticket.Code} x{ticket.Quantity}")));

        // The passes that the game displays decide which ones are compared.
        foreach ((int pass, Pass.StarPassControl.DataInfo standing) in Pass.StarPassControl.DisplayDatas)
            Count($"points of pass {pass}", standing.info.experience, Belongings.Count(call, Goods.PassPoints, pass));

        CompareAll(
            Cards.InventoryControl.CardMap.Values.Select(static card =>
                Describe(card.ObjectID, card.CardID, (int)card.Grade, card.Level, card.Score, card.Energy, card.IsEquip, card.IsLock)),
            Glimmerix.Server.Cards.Of(call.Database, call.Player).Select(static card =>
                Describe(card.Id, card.Card, card.Grade, card.Level, card.Score, card.Energy, card.IsEquipped, card.IsLocked)));

        // The game begins a new month when the songs are next opened.
        bool isSameMonth = (Lobby.RecordControl.MyRecordReceiveTime.Year, Lobby.RecordControl.MyRecordReceiveTime.Month)
            == (call.Today.Year, call.Today.Month);
        // The server's records go through JSON into the game's own type, so that one method
        // describes both sides.
        CompareAll(
            Storage.Storage<short, Net.Record>.Values.Select(DescribeSong),
            JsonSerializer.SerializeToNode(SongRecords.Show(call)).Deserialize<Net.Record[]>()!.Select(DescribeSong));
        return differences;

        // In different months both high scores read 0, and only the grades are compared.
        string DescribeSong(Net.Record song) => $"song {song.musicID} ({(isSameMonth ? song.highscore : 0)}, "
            + $"{song.easyScoreGrade}/{song.normalScoreGrade}/{song.hardScoreGrade})";

        // Order and repeated lines don't matter. A card at level 3 here and 4 there gives two
        // lines, one for each side.
        void CompareAll(IEnumerable<string> held, IEnumerable<string> owned)
        {
            (held, owned) = (held.ToArray(), owned.ToArray());
            differences.AddRange(held.Except(owned).Take(5).Select(static one => $"{one} in the game only"));
            differences.AddRange(owned.Except(held).Take(5).Select(static one => $"{one} on the server only"));
        }

        // Goods missing from the wallet count as zero.
        void Compare(string name, int counted, Goods goods, int leeway = 0) =>
            Count(name, counted, wallet.GetValueOrDefault(goods), leeway);

        void Count(string name, long counted, long real, int leeway = 0)
        {
            if (Math.Abs(counted - real) > leeway)
                differences.Add($"{name}: {counted} in the game, {real} on the server");
        }
    });

    /// <summary>Whether one of the two is about to count a headphone that comes back, which the other may have counted already.</summary>
    static bool IsHeadphoneDue(Call call)
    {
        // The server's headphones are recharged before the time of their last charge is read,
        // since arguments are evaluated from left to right.
        return IsDue(UserControl.Headphone, UserControl.LastHeadphoneChargeMs)
            || IsDue(Headphones.Recharge(call), Players.Get(call.Database, call.Player).LastHeadphoneCharge);

        // True from five seconds before the term ends, and beyond it, unless the headphones are
        // full. A term of 600,000 ms would count as due after 595,000.
        bool IsDue(int held, long last) =>
            held < UserControl.MaxRechagableHeadphone && call.NowMs - last > UserControl.HeadphoneChargeTermMs - 5000;
    }

    static string Describe(long id, int card, int grade, int level, int score, int energy, bool isEquipped, bool isLocked) =>
        $"card {id} ({card}, {(CardGrade)grade}{level}, {score}/{energy}{(isEquipped ? ", in a deck" : "")}{(isLocked ? ", locked" : "")})";
}
