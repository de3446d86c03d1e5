using Dapper;

namespace Glimmerix.Server;

/// <summary>The gift for joining the account service. Each account and each player gets it only once, also after linking others.</summary>
static class JoinGift
{
    const string Kind = "JoinGift";

    public const int Diamonds = 100;

    public static bool IsDue(Call call, ServiceAccount account) => !account.HasGift && !Gifts.IsTaken(call, Kind);

    public static object? Take(Call call)
    {
        ServiceAccount account =
            Link.AllOf(call).Where(static link => link.Channel == SignInChannel.Service)
                .Select(link => ServiceAccount.Get(call, link.Subject))
            .FirstOrDefault() ?? throw new Refusal(ResponseCode.NoServiceAccount);
        return Give(call, account) ? null : throw new Refusal(ResponseCode.JoinGiftTaken);
    }

    /// <summary>Returns false if the gift isn't due.</summary>
    public static bool Give(Call call, ServiceAccount account)
    {
        if (account.HasGift || !Gifts.Take(call, Kind))
            return false;

        call.Database.Execute("UPDATE serviceAccounts SET hasGift = 1 WHERE id = @Id", new { account.Id });
        call.Post(Letter.Of(LetterTexts.JoinSubject, LetterTexts.JoinBody, LetterKind.Event, new Reward(Goods.FreeDiamond, Diamonds)));
        return true;
    }
}
