using System.Data;
using System.Text;
using Dapper;

namespace Glimmerix.Server;

/// A player as stored. One without a nickname has an identity but no account yet.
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
}

static class Players
{
    public const int CardSlots = 200;

    public static Player Get(IDbConnection database, long id) =>
        database.QuerySingleOrDefault<Player>("SELECT * FROM players WHERE id = @id", new { id })
        ?? throw new Refusal(ResponseCode.NoSuchPlayer);

    public static void Name(Call call, long id, string nickname)
    {
        CheckNickname(call, nickname, id);
        call.Database.Execute(
            "UPDATE players SET nickname = @nickname, nicknameKey = @key WHERE id = @id", new { nickname, key = Key(nickname), id });
    }

    public static object? CheckNickname(Call call, string nickname, long owner = 0)
    {
        if (!IsGood(call.Catalogue, nickname)) throw new Refusal(ResponseCode.BadNickname);
        var query = "SELECT EXISTS (SELECT 1 FROM players WHERE nicknameKey = @key AND id <> @owner)";
        if (call.Database.ExecuteScalar<bool>(query, new { key = Key(nickname), owner })) throw new Refusal(ResponseCode.NicknameTaken);
        return null;
    }

    /// Names that differ only in letter case or in how their characters are composed are the same name.
    static string Key(string nickname) => nickname.Normalize(NormalizationForm.FormKC).ToLowerInvariant();

    /// The player as their own client gets it.
    public static object Show(IDbConnection database, Player player)
    {
        var wallet = Wallet.Open(database, player.Id);
        var backgrounds = Backgrounds.Shown(database, player.Id);
        return new
        {
            objectID = player.Id,
            nickname = player.Nickname,
            specialUserCode = 0,
            userType = 0,
            profileImage = player.ProfileImage,
            device = player.Channel,
            language = player.Language,
            tutorialStep = player.TutorialStep,
            cardInvenExpandCount = 0,
            maxCardInvenCount = CardSlots,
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
        };
    }

    static bool IsGood(Catalogue catalogue, string nickname) =>
        nickname.Length is >= 2 and <= 12 && !nickname.Any(char.IsWhiteSpace) && nickname.All(catalogue.MayBeTyped);
}
