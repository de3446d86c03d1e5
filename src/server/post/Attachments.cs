using Dapper;

namespace Glimmerix.Server;

/// <summary>How messages leave the post box: once, at their owner's word, and before they expire.</summary>
static class Attachments
{
    /// <summary>Clients ignore grants from the post box that have another tag.</summary>
    const string Tag = "takeAttachment";

    /// <summary>Gives a message's attachment. A choice of cards is only offered, and its message stays.</summary>
    public static List<Grant> Take(Call call, long id)
    {
        Message message = Find(call, id);
        Reward reward = message.Attachment ?? throw new Refusal(ResponseCode.RewardNotDue);
        if (!Choice.IsOne(reward.Goods))
            return Give(call, message);

        new Choice(call, reward).Offer();
        return [];
    }

    /// <summary>
    /// Gives everything that there is room for, with goods of the same kind as one grant. Choices stay, and so do chosen cards, since
    /// clients count them among the choices.
    /// </summary>
    public static List<Grant> TakeAll(Call call)
    {
        List<Grant> grants = [];
        List<Reward> left = [];
        foreach (IGrouping<Reward, Message> kind in Messages.Fetch(call)
            .Where(static message => message.Attachment?.Goods is { } goods && !Choice.IsOne(goods) && goods != Goods.ChosenCard)
            .GroupBy(static message => message.Attachment! with { Quantity = 0 }))
        {
            int taken = 0, room = call.RoomFor(kind.Key);
            foreach (Message message in kind)
                if (message.Quantity > room - taken)
                {
                    left.Add(message.Attachment!);
                }
                else
                {
                    Remove(call, message.Id);
                    taken += message.Quantity;
                }
            grants.AddRange(call.Give(Tag, kind.Key with { Quantity = taken }));
        }

        // If nothing fits, this refuses the call with the reason.
        if (grants is [])
            call.Give(Tag, WhenFull.Refuse, left);
        else if (left.Exists(static reward => reward.Goods.IsCards()))
            call.PushOnce("exceedMaxCardInventory");
        return grants;
    }

    /// <summary>Gives the card that the player has chosen. A message with several choices stays until the last one is used.</summary>
    public static List<Grant> TakeCard(Call call, long id, int card)
    {
        Message message = Find(call, id);
        if (message.Attachment is not { } reward || !Choice.IsOne(reward.Goods))
            throw new Refusal(ResponseCode.RewardNotDue);

        Grant grant = new Choice(call, reward).Give(Tag, card);
        if (reward.Quantity > 1)
            call.Database.Execute("UPDATE messages SET quantity = quantity - 1 WHERE id = @id", new { id });
        else
            Remove(call, id);
        return [grant];
    }

    public static object? Delete(Call call, long id)
    {
        if (Find(call, id).Attachment is not null)
            throw new Refusal(ResponseCode.RewardNotDue);
        Remove(call, id);
        return null;
    }

    static List<Grant> Give(Call call, Message message)
    {
        Remove(call, message.Id);
        return call.Give(Tag, WhenFull.Refuse, message.Attachment!);
    }

    /// <summary>Another player's message is refused like one that was taken.</summary>
    static Message Find(Call call, long id)
    {
        Message message = call.Database.QuerySingleOrDefault<Message>(
            "SELECT * FROM messages WHERE id = @id AND player = @Player", new { id, call.Player })
                ?? throw new Refusal(ResponseCode.RewardTaken);
        return message.ExpiresAt <= call.NowMs ? throw new Refusal(ResponseCode.RewardExpired) : message;
    }

    static void Remove(Call call, long id) => call.Database.Execute("DELETE FROM messages WHERE id = @id", new { id });
}
