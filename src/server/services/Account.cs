using Dapper;

namespace Glimmerix.Server;

/// Identities, sign-in and what a player shows of themselves.
static class Account
{
    const int NicknamePrice = 50;

    public static readonly CallTable Calls = new("Account")
    {
        Open =
        {
            ["createAuthentication"] = CreateAuthentication,
            ["createAccount"] = CreateAccount,
            ["login"] = Login,
            ["applyAccessToken"] = ApplyAccessToken,
            // An advertising id: there is nobody here who would want it.
            ["changeADID"] = _ => null,
        },
        SignedIn =
        {
            ["refreshAccessToken"] = RefreshAccessToken,
            ["changeLanguage"] = ChangeLanguage,
            ["getUserData"] = GetUserData,
            ["isValidNickname"] = call => Players.CheckNickname(call, call.Text(0)),
            ["changeNickname"] = ChangeNickname,
            ["leave"] = Leave,
            ["changeProfileImage"] = ChangeProfileImage,
            ["getBuyProfileImage"] = _ => Array.Empty<int>(),
            ["getMyLobbyBgList"] = call => Backgrounds.Of(call).Select(code => new { bgCode = code }),
            ["changeMyLobbyBg"] = call => Backgrounds.ShowOnly(call, call.Int(0)),
            ["changeLobbyBgList"] = call => Backgrounds.Show(call, call.Int(0), call.Flag(1)),
            ["getMyInfo"] = _ => new { uiColorTop = "", uiColorBottom = "", stateMsg = "" },
            ["getStatistics"] = _ => Array.Empty<object>(),
            ["getUserMusicContentsStatus"] = _ => Array.Empty<object>(),
        },
    };

    static object? CreateAuthentication(Call call)
    {
        var player = call.Database.ExecuteScalar<long>("INSERT INTO players (createdAt) VALUES (@NowMs) RETURNING id", new { call.NowMs });
        var (userId, password) = Identities.CreateGuest(call.Database, player);
        return new { userObjectID = player, provider = 0, userID = userId, localPassword = password };
    }

    static object? CreateAccount(Call call)
    {
        var identity = Identities.Prove(call.Database, call.Int(0), call.Text(1), call.Text(2));
        if (Players.Get(call.Database, identity.Player).Nickname is not null) throw new Refusal(ResponseCode.AccountExists);

        Players.Name(call, identity.Player, call.Text(3));
        call.Database.Execute(
            """
            UPDATE players SET language = @language, channel = @channel, createdAt = @NowMs, lastHeadphoneCharge = @NowMs
            WHERE id = @Player
            """,
            new { language = call.Int(4), channel = call.Int(5), call.NowMs, identity.Player });
        Wallet.Add(call.Database, identity.Player, Goods.FreeDiamond, 100);
        Wallet.Add(call.Database, identity.Player, Goods.FreeRhythmPoint, 10000);
        Wallet.Add(call.Database, identity.Player, Goods.FreeHeadphone, 5);
        return null;
    }

    static object? Login(Call call)
    {
        var identity = Identities.Prove(call.Database, call.Int(0), call.Text(1), call.Text(2));
        var player = Players.Get(call.Database, identity.Player);
        if (player.Nickname is null) throw new Refusal(ResponseCode.NoSuchPlayer);

        call.Database.Execute("UPDATE players SET lastLogin = @NowMs WHERE id = @Id", new { call.NowMs, player.Id });
        Sessions.Issue(call, player.Id);
        return new
        {
            specialUserCode = 0,
            nickname = player.Nickname,
            authObjectID = identity.Id,
            createdAt = player.CreatedAt,
            userType = 0,
            playTimeTakeable = 0,
            playTimeStatus = 0,
            user = Players.Show(call.Database, player),
        };
    }

    static object? ApplyAccessToken(Call call)
    {
        Sessions.Replace(call.Database, call.Long(0), call.Text(1));
        return null;
    }

    static object? RefreshAccessToken(Call call)
    {
        Sessions.Issue(call, call.Player);
        return null;
    }

    static object? ChangeLanguage(Call call)
    {
        call.Database.Execute("UPDATE players SET language = @language WHERE id = @Player", new { language = call.Int(0), call.Player });
        return null;
    }

    static object? GetUserData(Call call)
    {
        var player = Players.Get(call.Database, call.Player);
        return new { nickname = player.Nickname, user = Players.Show(call.Database, player) };
    }

    static object? ChangeNickname(Call call)
    {
        Players.Name(call, call.Player, call.Text(0));
        if (!Wallet.Take(call.Database, call.Player, 1, Goods.NicknameChanger)
            && !Wallet.Take(call.Database, call.Player, NicknamePrice, Goods.Diamond, Goods.FreeDiamond))
            throw new Refusal(ResponseCode.NotEnoughDiamonds);
        return null;
    }

    static object? Leave(Call call)
    {
        var identity = Identities.Prove(call.Database, call.Int(0), call.Text(1), call.Text(2));
        if (identity.Player != call.Player) throw new Refusal(ResponseCode.UnknownIdentity);
        call.Database.Execute("DELETE FROM players WHERE id = @Player", new { call.Player });
        return null;
    }

    static object? ChangeProfileImage(Call call)
    {
        var code = call.Int(0);
        if (!call.Catalogue.Rows("ProfileData").Any(row => row.Number("code32") == code && row.Number("saleItem") == 0))
            throw new Refusal(ResponseCode.PictureNotOwned);
        call.Database.Execute("UPDATE players SET profileImage = @code WHERE id = @Player", new { code, call.Player });
        return null;
    }
}
