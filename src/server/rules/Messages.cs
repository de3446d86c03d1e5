using Dapper;

namespace Glimmerix.Server;

/// <summary>A letter in a player's post box.</summary>
sealed record Message
{
    public long Id { get; init; }
    public LetterKind Kind { get; init; }
    public required string Subject { get; init; }
    public required string Body { get; init; }
    public string? Sender { get; init; }
    public long? ExpiresAt { get; init; }
    public int? Goods { get; init; }
    public int Quantity { get; init; }
    public int Code { get; init; }
    public int? Grade { get; init; }
    public int Level { get; init; }

    public Reward? Attachment => Goods is { } goods ? new((Goods)goods, Quantity, Code) { Grade = (CardGrade?)Grade, Level = Level } : null;

    /// <summary>The message with the names that clients expect.</summary>
    public object Show() => new
    {
        objectID = Id,
        type = Kind,
        subject = Subject,
        description = Body,
        sender = Sender,
        status = 0,
        provideItem = Goods,
        quantity = Attachment?.Quantity,
        provideItemSub = Attachment?.Grade?.ToString(),
        isLimited = ExpiresAt is not null,
        expiredAt = ExpiresAt ?? 0,
    };
}

static class Messages
{
    /// <summary>The most cards in one letter: it can be opened only if there is room for all of them.</summary>
    const int MostCards = 10;

    /// <summary>To the call's player; `call.For(other)` writes to another. Answers the message's id: these only grow.</summary>
    public static long Post(this Call call, Letter letter) => Write(call, letter, oldId: null);

    static long Write(Call call, Letter letter, long? oldId)
    {
        Reward? attachment = letter.Attachment;
        long id = call.Database.ExecuteScalar<long>(
            """
            INSERT INTO messages (id, player, kind, subject, body, sender, expiresAt, goods, quantity, code, grade, level)
            VALUES (@oldId, @Player, @Kind, @Subject, @Body, @Sender, @expiresAt, @goods, @quantity, @code, @grade, @level)
            ON CONFLICT (id) DO UPDATE SET quantity = excluded.quantity RETURNING id
            """,
            new
            {
                oldId, call.Player, letter.Kind, letter.Subject, letter.Body, letter.Sender,
                expiresAt = (call.Now + letter.Lifetime)?.ToUnixTimeMilliseconds(),
                goods = (int?)attachment?.Goods,
                quantity = attachment?.Quantity ?? 0,
                code = attachment?.Code ?? 0,
                grade = (int?)attachment?.Grade,
                level = attachment?.Level ?? 1,
            });
        // A client that has not fetched its post yet would take this push for "cards did not fit".
        if (Players.Get(call.Database, call.Player).HasFetchedPost)
            call.PushOnce("sendCardPackInPostBox");
        return id;
    }

    /// <summary>
    /// Posts a letter for each kind of goods. The last such letter is filled up first. It keeps its id: the player may be taking it.
    /// </summary>
    public static void Post(this Call call, Letter letter, params IEnumerable<Reward> rewards)
    {
        IEnumerable<IGrouping<Reward, Reward>> kinds =
            rewards.Where(static reward => reward.Quantity > 0).GroupBy(static reward => reward with { Quantity = 0 });
        foreach (IGrouping<Reward, Reward> kind in kinds)
        {
            int most = kind.Key.Goods.IsCards() ? MostCards : int.MaxValue;
            Message? last = LastLike(call, letter with { Attachment = kind.Key with { Quantity = most } });
            int left = kind.Sum(static reward => reward.Quantity) + (last?.Quantity ?? 0);
            for (long? id = last?.Id; left > 0; left -= most, id = null)
                Write(call, letter with { Attachment = kind.Key with { Quantity = Math.Min(left, most) } }, id);
        }
    }

    /// <summary>The last letter that differs only in its quantity, and holds less.</summary>
    static Message? LastLike(Call call, Letter letter) => call.Database.QuerySingleOrDefault<Message>(
        """
        SELECT * FROM messages
        WHERE player = @Player AND subject = @Subject AND body = @Body AND sender IS NULL AND expiresAt IS NULL
        AND goods = @Goods AND code = @Code AND grade IS @grade AND level = @Level AND quantity < @Quantity
        ORDER BY id DESC LIMIT 1
        """,
        new
        {
            call.Player, letter.Subject, letter.Body, letter.Attachment!.Goods, letter.Attachment.Quantity,
            letter.Attachment.Code, grade = (int?)letter.Attachment.Grade, letter.Attachment.Level,
        });

    /// <summary>The messages for the client's list: those that have not expired, oldest first.</summary>
    public static IEnumerable<Message> Fetch(Call call)
    {
        call.Database.Execute("UPDATE players SET hasFetchedPost = 1 WHERE id = @Player AND NOT hasFetchedPost", new { call.Player });
        return call.Database.Query<Message>(
            "SELECT * FROM messages WHERE player = @Player AND (expiresAt IS NULL OR expiresAt > @NowMs) ORDER BY id",
            new { call.Player, call.NowMs });
    }
}
