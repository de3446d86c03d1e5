using System.Text.Json.Nodes;
using Glimmerix.App;
using Glimmerix.Battle;
using Glimmerix.CardBooks;
using Glimmerix.Messages;
using Glimmerix.Music;
using Glimmerix.Pass;
using Glimmerix.Rewards;
using Glimmerix.Stores;

namespace Glimmerix.Net;

/// <summary>What the game does with the messages that ride on the server's replies, by the names they come under.</summary>
static class Pushes
{
    public static void Listen(Client client)
    {
        client.registInvokeListener("refreshAccessToken", RefreshAccessToken);
        client.registInvokeListener("sendCardPackInPostBox", _ => AnnounceMessage());
        client.registInvokeListener("exceedMaxCardInventory", _ => Client.exceedMaxCardInventory = true);
        client.registInvokeListener("comebackAttendanceAvailable", _ => Client.isComebackAttendance = true);
        client.registInvokeListener("diamondStatus", balances =>
            (Client.diamondPaid, Client.diamondFree) = (Int(balances[0]), Int(balances[1])));
        client.registInvokeListener("selectCardAvailable", items => Client.selectCardCode = Record<SelectCardItem>(items[0]).code);
        client.registInvokeListener("limitedSelectCard", choices => OfferThemes(Record<PointRewardSelectContext>(choices[0])));
        client.registInvokeListener("eventSelectCard", choices => OfferEventCards(Record<EventCardSelectContext>(choices[0])));
        client.registInvokeListener("limitedRecommendStore", CountLimitedProducts);
        client.registInvokeListener("updateMissionProgress", MissionPushes.Update);
        client.registInvokeListener("waitingSearch", counts => MusicBattleControl.MusicBattleWaitCount = Int(counts[0]));
        client.registInvokeListener("duplidateBg", codes => ProvideControl.DuplicateBgCodes.AddRange(codes.Select(Int)));
        client.registInvokeListener("duplidateProfile", codes => ProvideControl.DuplicateProfileCodes.AddRange(codes.Select(Int)));
    }

    /// <summary>The first token counts at once. A later one only after the server has confirmed it.</summary>
    static void RefreshAccessToken(JsonNode?[] tokens)
    {
        Client.accessTokenNext = WireJson.Read<string>(tokens[0]);
        if (string.IsNullOrEmpty(Client.accessToken))
            Client.accessToken = Client.accessTokenNext;
        Client.isRefreshAccessToken = true;
    }

    static void AnnounceMessage()
    {
        Client.isNewMessage = true;
        MessageControl.IsOpenMessagePopup = false;
        BroadcastTunnel<string, object[]>.Notify(BroadcastKey.UserMessage);
    }

    static void OfferThemes(PointRewardSelectContext choice)
    {
        PointRewardControl.SetPointRewardInfo([], [choice.themeList ?? []], [choice.grade]);
        PointRewardControl.SetPointRewardState(true, 0, 0, PaymentCategory.LIMITED_CARD_SELECT, false);
        PointRewardControl.SetPointRewardMessage(true, -1, choice.isLimited);
    }

    static void OfferEventCards(EventCardSelectContext choice)
    {
        EventSelectCardControl.SetEventCardInfo(
            [choice.themeList ?? []], [choice.grade], [choice.groupList ?? []], [choice.cardList ?? []], [choice.artist ?? []],
            choice.itemCode, choice.groupLimited);
        EventSelectCardControl.SetMessage(true, -1, false);
    }

    static void CountLimitedProducts(JsonNode?[] products)
    {
        if (StoreControl.LimitedCountMap is not { } counts)
            return;

        StoreControl.LastCallTime = TimeControl.CurrentTime;
        counts.Clear();
        foreach (LimitedBuyCount product in products.Select(Record<LimitedBuyCount>))
            counts[product.code] = product.remainCount;
    }

    static int Int(JsonNode? value) => WireJson.Read<int>(value);

    /// <summary>A record comes as an object, or as its text.</summary>
    static T Record<T>(JsonNode? value) where T : new() =>
        (value is JsonValue text ? WireJson.Read<T>(text.GetValue<string>()) : WireJson.Read<T>(value)) ?? new T();
}
