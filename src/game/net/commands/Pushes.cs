/*
 * Turns the server's push messages into changes of the client's shared state. ICommand's static
 * constructor calls Listen before the first call of any area, and each push name is bound there to
 * a listener that gets the message's values as an array. Int and Record convert these values and
 * throw a JsonException for a missing one, which the wrapper in Listen turns into a warning.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Messages;
using Glimmerix.Rewards;
using Glimmerix.Stores;

namespace Glimmerix.Net;

/// <summary>Handles the push messages that come with the server's replies.</summary>
static class Pushes
{
    public static void Listen(Client client)
    {
        On("refreshAccessToken", RefreshAccessToken);
        On("sendCardPackInPostBox", _ => AnnounceMessage());
        On("exceedMaxCardInventory", _ => Client.exceedMaxCardInventory = true);
        On("comebackAttendanceAvailable", _ => Client.isComebackAttendance = true);
        // Both numbers are read before either field is assigned. A message with just one value
        // therefore fails at balances[1] and leaves the paid balance as it was.
        On("diamondStatus", balances =>
            (Client.diamondPaid, Client.diamondFree) = (Int(balances[0]), Int(balances[1])));
        On("selectCardAvailable", items => Client.selectCardCode = Record<SelectCardItem>(items[0]).code);
        On("limitedSelectCard", choices => OfferThemes(Record<PointRewardSelectContext>(choices[0])));
        On("eventSelectCard", choices => EventSelectCardControl.Current = new(Record<EventCardSelectContext>(choices[0])));
        On("limitedRecommendStore", CountLimitedProducts);
        On("updateMissionProgress", MissionPushes.Update);
        On("waitingSearch", counts => MusicBattleControl.MusicBattleWaitCount = Int(counts[0]));
        // ToList converts all codes before AddRange starts. A lazy sequence could add the first
        // codes and then fail at a bad one.
        On("duplidateBg", codes => ProvideControl.DuplicateBgCodes.AddRange(codes.Select(Int).ToList()));
        On("duplidateProfile", codes => ProvideControl.DuplicateProfileCodes.AddRange(codes.Select(Int).ToList()));

        // Each listener first reads all values and then changes something, so an unreadable message changes nothing.
        void On(string name, Action<JsonNode?[]> listener) => client.registInvokeListener(name, values =>
        {
            try
            {
                // Too few values or a wrong format end in the catch below. Other exceptions pass
                // through, so errors in the game's own code are not hidden.
                listener(values);
            }
            catch (Exception e) when (e is JsonException or IndexOutOfRangeException)
            {
                // The values are not logged, since they may contain a token.
                DebugX.LogWarning($"The push \"{name}\" cannot be read, and changes nothing.");
            }
        });
    }

    /// <summary>The first token of a session is used at once. Later ones are used when the server has confirmed them.</summary>
    static void RefreshAccessToken(JsonNode?[] tokens)
    {
        // Accepts a non-empty JSON string only. The throw happens before the assignment, so the
        // previous next token survives a bad message.
        Client.accessTokenNext = tokens[0] is JsonValue value && value.TryGetValue(out string? token) && token.Length > 0
            ? token
            : throw new JsonException();
        // With no token yet there is nothing to keep using, so the new one takes effect now.
        // Otherwise the current token stays in use.
        if (string.IsNullOrEmpty(Client.accessToken))
            Client.accessToken = Client.accessTokenNext;
        Client.isRefreshAccessToken = true;
    }

    static void AnnounceMessage()
    {
        Client.isNewMessage = true;
        MessageControl.IsOpenMessagePopup = false;
        // Comes last, so that receivers already see both flags changed.
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserMessage);
    }

    static void OfferThemes(PointRewardSelectContext choice)
    {
        // The single choice is wrapped in one-element lists, with themes and grade at the same
        // index. A missing theme list becomes an empty one.
        PointRewardControl.SetPointRewardInfo([], [choice.themeList ?? []], [choice.grade]);
        PointRewardControl.SetPointRewardState(true, 0, 0, PaymentCategory.LIMITED_CARD_SELECT);
        PointRewardControl.SetPointRewardMessage(true, messageID: -1, choice.isLimited);
    }

    static void CountLimitedProducts(JsonNode?[] products)
    {
        // Without a map there is nothing to update, and the call time stays unchanged too.
        if (StoreControl.LimitedCountMap is not { } counts)
            return;

        // The list is built completely before the map is cleared, so a bad record leaves the old
        // counts in place.
        List<LimitedBuyCount> stock = [.. products.Select(Record<LimitedBuyCount>)];
        StoreControl.LastCallTime = TimeControl.CurrentTime;
        // The message replaces the whole map: a product that it doesn't name loses its count. If a
        // code comes twice, the last count wins.
        counts.Clear();
        foreach (LimitedBuyCount product in stock)
            counts[product.code] = product.remainCount;
    }

    /// <summary>
    /// Reads int? rather than int, so that a missing value is told from a real 0 and rejected.
    /// </summary>
    static int Int(JsonNode? value) => WireJson.Read<int?>(value) ?? throw new JsonException();

    /// <summary>Reads a record. The server sends it as an object or as a JSON text.</summary>
    static T Record<T>(JsonNode? value) where T : class =>
        (value is JsonValue text && text.TryGetValue(out string? json) ? WireJson.Parse<T>(json) : WireJson.Read<T>(value))
        ?? throw new JsonException();
}
