using System.Data;
using System.Text;
using Dapper;

namespace Glimmerix.Server;

/// <summary>A player as stored. One without a nickname has an identity but no account yet.</summary>
sealed record Player
{
    public long Id { get; init; }
    public string? Nickname { get; init; }
    public int Language { get; init; }
    public int Channel { get; init; }
    public int TutorialStep { get; init; }
    public int? ProfileImage { get; init; }
    public long LastHeadphoneCharge { get; init; }
    public long CreatedAt { get; init; }
    public long LastLogin { get; init; }
    public int SpecialCode { get; init; }
    public int? ArtistPack { get; init; }

    public bool HasFetchedPost { get; init; }

    /// <summary>How many of the wallet's card slots were bought. The others were won.</summary>
    public int SlotsBought { get; init; }
}

static class Players
{
    /// <summary>Whoever has just got a name is about to sign in.</summary>
    static readonly TimeSpan mostBeforeSignIn = TimeSpan.FromSeconds(10);

    public static Player Get(IDbConnection database, long id) =>
        database.QuerySingleOrDefault<Player>("SELECT * FROM players WHERE id = @id", new { id })
        ?? throw new Refusal(ResponseCode.NoSuchPlayer);

    public static int CardSlots(Call call) =>
        call.Catalogue.Config("INIT_MAX_CARD_INVENTORY") + Wallet.Open(call.Database, call.Player).GetValueOrDefault(Goods.CardSlots);

    /// <summary>Deletes players who never chose a name. A device that still comes with such an identity gets another.</summary>
    public static void ForgetNameless(Call call) => call.Database.Execute(
        "DELETE FROM players WHERE nickname IS NULL AND createdAt < @dayAgo",
        new { dayAgo = call.Now.AddDays(-1).ToUnixTimeMilliseconds() });

    public static void Name(Call call, long id, string nickname)
    {
        CheckNickname(call, nickname, id);
        Rename(call, id, nickname);
    }

    /// <summary>
    /// Gives the player a name that nobody has. Whoever got it, but never signed in, is deleted: a device that still comes with such an
    /// identity or account gets another player.
    /// </summary>
    public static void Rename(Call call, long id, string nickname) => call.Database.Execute(
        """
        DELETE FROM players WHERE nicknameKey = @key AND id <> @id AND lastLogin = 0;
        UPDATE players SET nickname = @nickname, nicknameKey = @key WHERE id = @id
        """,
        new { nickname, key = Key(nickname), id });

    public static object? CheckNickname(Call call, string nickname, long owner = 0)
    {
        if (!IsGood(call.Catalogue, nickname))
            throw new Refusal(ResponseCode.BadNickname);
        return IsTaken(call, nickname, owner) ? throw new Refusal(ResponseCode.NicknameTaken) : null;
    }

    public static bool IsTaken(Call call, string nickname, long owner) => call.Database.ExecuteScalar<bool>(
        """
        SELECT EXISTS (SELECT 1 FROM players
            WHERE nicknameKey = @key AND id <> @owner AND (lastLogin > 0 OR createdAt BETWEEN @since AND @NowMs))
        """,
        new { key = Key(nickname), owner, since = (call.Now - mostBeforeSignIn).ToUnixTimeMilliseconds(), call.NowMs });

    /// <summary>Finds a player who has signed in. Until then a device may still go back to another player.</summary>
    public static long? Named(Call call, string nickname) => call.Database.ExecuteScalar<long?>(
        "SELECT id FROM players WHERE nicknameKey = @key AND lastLogin > 0", new { key = Key(nickname) });

    /// <summary>Names that differ only in letter case or in how their characters are composed are the same name.</summary>
    static string Key(string nickname) => nickname.Normalize(NormalizationForm.FormKC).ToLowerInvariant();

    /// <summary>What every row of a ranking begins with.</summary>
    public static Dictionary<string, object?> Face(Call call, long id, object? leaderCard)
    {
        Player player = Get(call.Database, id);
        return new()
        {
            ["objectID"] = id, ["nickname"] = player.Nickname, ["specialUserCode"] = player.SpecialCode,
            ["profileImage"] = player.ProfileImage, ["leaderCard"] = leaderCard,
        };
    }

    /// <summary>The player as their own client gets it.</summary>
    public static object Show(Call call)
    {
        Headphones.Recharge(call);
        Player player = Get(call.Database, call.Player);
        Dictionary<Goods, int> wallet = Wallet.Open(call.Database, player.Id);
        IReadOnlyList<int> backgrounds = Backgrounds.Shown(call.Database, player.Id);
        return new
        {
            objectID = player.Id,
            nickname = player.Nickname,
            specialUserCode = player.SpecialCode,
            userType = Standing.Of(call).Kind,
            profileImage = player.ProfileImage,
            device = player.Channel,
            language = player.Language,
            tutorialStep = FirstSteps.Shown(player),
            cardInvenExpandCount = player.SlotsBought,
            maxCardInvenCount = CardSlots(call),
            diamond = wallet.GetValueOrDefault(Goods.Diamond),
            freeDiamond = wallet.GetValueOrDefault(Goods.FreeDiamond),
            rhythmPoint = wallet.GetValueOrDefault(Goods.RhythmPoint),
            freeRhythmPoint = wallet.GetValueOrDefault(Goods.FreeRhythmPoint),
            headphone = wallet.GetValueOrDefault(Goods.Headphone),
            freeHeadphone = wallet.GetValueOrDefault(Goods.FreeHeadphone),
            nicknameChanger = wallet.GetValueOrDefault(Goods.NicknameChanger),
            lastHeadphoneCharge = player.LastHeadphoneCharge,
            quorvaCoin = wallet.GetValueOrDefault(Goods.QuorvaCoin),
            freeQuorvaCoin = wallet.GetValueOrDefault(Goods.FreeQuorvaCoin),
            themeChanger = wallet.GetValueOrDefault(Goods.ThemeChanger),
            myLobbyBg = backgrounds.Count > 0 ? backgrounds[0] : (int?)null,
            lastLogin = player.LastLogin,
            equipedLobbyBgList = backgrounds,
            musicBattleCode = BattleSeasonResults.Awaited(call),
            artistPack = player.ArtistPack,
            links = Link.AllOf(call).Select(static link => link.Channel),
        };
    }

    static bool IsGood(Catalogue catalogue, string nickname) =>
        nickname.Length is >= 2 and <= 12 && !nickname.Any(char.IsWhiteSpace)
        && nickname.All(character => Words.FitsAName(catalogue, character)) && Words.AreDecent(catalogue, nickname);
}
