using System.Text.Json;

namespace Glimmerix.Server;

/// <summary>A player's report that an item was used, or that their shield has blocked an attack.</summary>
sealed record ItemUse(int Index, BattleItem Code, int Level, int Status)
{
    public const int Used = 3, Blocked = 4;
}

/// <summary>One side of a battle, a person's or a rival's. It tells the room what it does, and hears what both do.</summary>
abstract class Seat
{
    /// <summary>For reading clients' events. Every member must be there.</summary>
    public static readonly JsonSerializerOptions Json =
        new(JsonSerializerDefaults.Web) { RespectRequiredConstructorParameters = true, RespectNullableAnnotations = true };

    protected Seat(Call call, BattleSeason season, BattleSong song, double mostScore = double.MaxValue)
    {
        (Player, Song) = (call.Player, song);
        Deck = [.. song.DeckOf(call).OrderBy(static card => card.Score).TakeWhile(card => (mostScore -= card.Score) >= 0)];

        // Each attack comes once before any comes again.
        Items = [.. BattleRules.Attacks.OrderBy(_ => call.Random.Next())];
        Player player = Players.Get(call.Database, Player);
        BattleRecord record = Standings.Of(call, season);
        Shown = new
        {
            owner = Player, nickName = player.Nickname ?? "", profileImage = player.ProfileImage ?? 0, special = player.SpecialCode,
            win = record.Win, draw = record.Draw, lose = record.Lose, disconnected = record.Disconnected,
            rank = record.Rank, rate = record.Rate,
            cards = Deck.Select(static card =>
                new { objectID = card.Id, cardID = card.Card, grade = card.Grade, level = card.Level, score = card.Score }),
            items = Items.Select(static (item, index) => new { index, code = item, level = 0, gauge = 0, status = 0 }),
        };
    }

    public long Player { get; }
    public OwnedCard[] Deck { get; }

    /// <summary>The side as the event "players" lists it.</summary>
    public object Shown { get; }

    public bool HasLoaded { get; set; }

    /// <summary>The result. Null until the song has been played to its end.</summary>
    public Tally? Final { get; protected set; }

    public bool HasLeft { get; set; }

    protected BattleSong Song { get; }

    /// <summary>The items in the order in which they are earned, over and over.</summary>
    protected BattleItem[] Items { get; }

    /// <summary>Called as time passes. Returns false when the player is gone.</summary>
    public abstract bool Move(BattleRoom room, DateTimeOffset now);

    public virtual void Tell(string name, object argument) { }

    /// <summary>The other side has used an attack.</summary>
    public virtual void Attacked(ItemUse attack, DateTimeOffset now) { }
}
