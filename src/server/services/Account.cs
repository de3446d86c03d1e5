/*
 * Makes accounts, signs players in, and serves the calls with which they read or change what
 * belongs to themselves. An account comes about in two steps: CreateAuthentication inserts a bare
 * player row with a guest identity, and CreateAccount later has Join give that row its name and
 * first goods. A null nickname marks a player between the two steps, so CreateAccount refuses a
 * player who has one and SignIn refuses a player who has none. The table in Calls ties the
 * clients' names for calls to handlers, which return the data of the answer or null, and throw a
 * Refusal to turn a call down.
 */
using Dapper;

namespace Glimmerix.Server;

/// <summary>Identities, sign-in and what a player shows of themselves.</summary>
static class Account
{
    const int MostFound = 20;

    /// <summary>
    /// Join hands these out, in the free part of each currency. QuorvaCoin is not among them.
    /// </summary>
    static readonly Reward[] welcome = [new(Goods.FreeDiamond, 100), new(Goods.FreeRhythmPoint, 10000), new(Goods.FreeHeadphone, 5)];

    /// <summary>
    /// Handlers under Open can't count on a signed-in player, so they create one or work from the
    /// call's arguments. Those under SignedIn may use call.Player. The numbers in call.Int(0) and
    /// the like are positions in the client's argument list, so they must follow the client's
    /// order.
    /// </summary>
    public static readonly CallTable Calls = new("Account")
    {
        OnDeed = Statistics.Count,
        Open =
        {
            ["createAuthentication"] = CreateAuthentication,
            ["createAccount"] = CreateAccount,
            ["login"] = static call => SignIn(call, Identities.Prove(call, call.Int(0), call.Text(1), call.Text(2))),
            ["applyAccessToken"] = ApplyAccessToken,
            // An advertising id, for which this server has no use.
            ["changeADID"] = static _ => null,
        },
        SignedIn =
        {
            ["refreshAccessToken"] = RefreshAccessToken,
            ["checkQRCodeCouponUseAndProvide"] = static call => Gifts.Redeem(call, call.Text(0)),
            ["changeLanguage"] = ChangeLanguage,
            ["getUserData"] = GetUserData,
            ["isValidNickname"] = static call => Players.CheckNickname(call, call.Text(0), call.Player),
            ["changeNickname"] = ChangeNickname,
            ["leave"] = Leave,
            ["savePlayTime"] = static call => PlayTimes.Report(call, call.Int(0), call.Int(1)),
            ["changeAuthentication"] = ChangeAuthentication,
            ["changeProfileImage"] = static call => Profiles.Wear(call, call.Int(0)),
            ["buyProfileImage"] = static call => Profiles.Buy(call, call.Int(0)),
            ["getUserDataWithNickname"] = static call => Players.Named(call, call.Text(0)) is { } id
                ? Players.Face(call, id, leaderCard: null) : null,
            ["searchUser"] = static call => Search(call, call.Text(0)),
            ["getBuyProfileImage"] = static call => Belongings.Of(call, Goods.Profile).Select(static profile => profile.Code),
            ["getMyLobbyBgList"] = static call => Backgrounds.Of(call).Select(static code => new { bgCode = code }),
            ["changeMyLobbyBg"] = static call => Backgrounds.ShowOnly(call, call.Int(0)),
            ["changeLobbyBgList"] = static call => Backgrounds.Show(call, call.Int(0), call.Flag(1)),
            ["getMyInfo"] = static call => InfoCards.Show(call.For(call.Long(0))),
            ["changeMyInfo"] = static call => InfoCards.Change(call, (InfoEntry)call.Int(0), call.Long(1), call.Text(2)),
            ["getStatistics"] = static call => Statistics.Show(call.For(call.Long(0))),
            ["setStatistics"] = static call => Statistics.Set(call, (Figure)call.Int(0), call.Text(1), call.Int(2)),
        },
    };

    static object? CreateAuthentication(Call call)
    {
        // RETURNING hands back the new id from the same statement. The row gets no nickname here,
        // which marks it as unfinished until Join runs.
        long player = call.Database.ExecuteScalar<long>("INSERT INTO players (createdAt) VALUES (@NowMs) RETURNING id", new { call.NowMs });
        (string userId, string password) = Identities.CreateGuest(call.Database, player);
        return new { userObjectID = player, provider = 0, userID = userId, localPassword = password };
    }

    /// <summary>
    /// Arguments 0 to 2 prove the identity, as they do for login. Argument 3 is the nickname, 4 the
    /// language and 5 the device.
    /// </summary>
    static object? CreateAccount(Call call)
    {
        Identity identity = Identities.Prove(call, call.Int(0), call.Text(1), call.Text(2));
        // A nickname shows that Join has already run for this player. Running it again would give
        // the welcome goods a second time and reset createdAt.
        if (Players.Get(call.Database, identity.Player).Nickname is not null)
            throw new Refusal(ResponseCode.AccountExists);

        // Join works on call.Player, and this call is open, so it is first turned into a call of
        // the player whose identity was proved.
        Join(call.For(identity.Player), call.Text(3), call.Int(4), call.Int(5));
        return null;
    }

    /// <summary>The call's player, who has only an identity so far, gets a name and what everybody begins with.</summary>
    public static void Join(Call call, string nickname, int language, int device)
    {
        // The name goes first: if Players.Name throws, the gifts and the OnJoin steps below are
        // not reached.
        Players.Name(call, call.Player, nickname);
        call.Database.Execute(
            """
            UPDATE players SET language = @language, channel = @device, createdAt = @NowMs, lastHeadphoneCharge = @NowMs
            WHERE id = @Player
            """,
            new { language, device, call.NowMs, call.Player });
        call.Give("", welcome);
        // A service adds its own start for new players through OnJoin, and one that leaves it null
        // is passed over. By now the player has a name and the welcome goods.
        foreach (CallTable service in Services.All)
            service.OnJoin?.Invoke(call);
    }

    /// <summary>Signs in the player of an identity that has been proved.</summary>
    public static object SignIn(Call call, Identity identity)
    {
        // This record is a snapshot from before all the changes below. The answer takes the name,
        // the id and createdAt from it.
        Player player = Players.Get(call.Database, identity.Player);
        if (player.Nickname is null)
            throw new Refusal(ResponseCode.NoSuchPlayer);

        Identities.EndReplaced(call, identity);
        // The call that signs in need not belong to a player yet, so the steps that act for the
        // player get this one instead.
        Call own = call.For(player.Id);
        call.Database.Execute("UPDATE players SET hasFetchedPost = 0 WHERE id = @Id", new { player.Id });
        (int Step, int Status) playTime = PlayTimes.Reached(own);
        Standing.NoteReturn(own);
        Sessions.Issue(call, player.Id);
        // These hooks run before lastLogin is updated at the end, and before Standing.Of and
        // Players.Show are asked for the answer. A hook that throws stops the sign-in, and the
        // later hooks don't run.
        foreach (CallTable service in Services.All)
            service.OnSignIn?.Invoke(own);
        var answer = new
        {
            specialUserCode = player.SpecialCode,
            nickname = player.Nickname,
            // Clients keep it while they link and unlink, so it stands for all identities of the player.
            authObjectID = player.Id,
            createdAt = player.CreatedAt,
            userType = Standing.Of(own).Kind,
            playTimeTakeable = playTime.Step,
            playTimeStatus = playTime.Status,
            user = Players.Show(own),
        };
        // This comes last: the answer has the time of the sign-in before this one.
        call.Database.Execute("UPDATE players SET lastLogin = @NowMs WHERE id = @Id", new { call.NowMs, player.Id });
        return answer;
    }

    static object? ApplyAccessToken(Call call)
    {
        // The call is open, so both values come from its arguments and not from call.Player.
        Sessions.Replace(call.Database, call.Long(0), call.Text(1));
        return null;
    }

    static object? RefreshAccessToken(Call call)
    {
        // The same step that SignIn uses for a session, but without its hooks and without a new
        // lastLogin.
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
        // The nickname stands beside the user data, under the same two names as in the answer of
        // SignIn.
        Player player = Players.Get(call.Database, call.Player);
        return new { nickname = player.Nickname, user = Players.Show(call) };
    }

    /// <summary>Finds players by a part of their name. No character is a wildcard. The shortest names come first.</summary>
    static object Search(Call call, string part) => call.Database.Query<long>(
            """
            SELECT id FROM players WHERE id <> @Player AND @part <> '' AND INSTR(LOWER(nickname), LOWER(@part)) > 0
            ORDER BY LENGTH(nickname), id LIMIT @MostFound
            """,
            new { call.Player, part, MostFound })
        .Select(id => Players.Get(call.Database, id))
        .Select(static player => new { objectID = player.Id, nickname = player.Nickname, profileImage = player.ProfileImage })
        .ToList();

    static object? ChangeNickname(Call call)
    {
        // Paying comes after this, so a name that Players.Name turns down by throwing costs
        // neither a changer nor diamonds.
        Players.Name(call, call.Player, call.Text(0));
        // TryTake takes one changer or nothing, so the price in diamonds is asked only of a player
        // without a changer. Take refuses the call if the diamonds are short too.
        if (!call.TryTake(Goods.NicknameChanger))
            call.Take(Currency.Diamond, call.Catalogue.Config("NICKNAME_CHANGE_DIAMOND_COST"));
        return null;
    }

    /// <summary>
    /// Two things must hold: argument 0 names the caller, and argument 2 is Identities.Member. Only
    /// then do arguments 1, 3 and 4 go to Members.Change.
    /// </summary>
    static object ChangeAuthentication(Call call) => call.Long(0) == call.Player && call.Int(2) == Identities.Member
        ? Members.Change(call, call.Text(1), call.Text(3), call.Text(4))
        : throw new Refusal(ResponseCode.UnknownIdentity);

    /// <summary>
    /// Being signed in is not enough here, as the caller has to prove who they are again. The links
    /// are tried first, and Identities.Prove runs only when none of them accepts the token. The
    /// identity it proves must then be the caller's own.
    /// </summary>
    static object? Leave(Call call)
    {
        // A linked account calls itself a guest here, with its address and its token.
        if (!Link.AllOf(call).Any(link => link.IsProvedBy(call, call.Text(2)))
            && Identities.Prove(call, call.Int(0), call.Text(1), call.Text(2)).Player != call.Player)
            throw new Refusal(ResponseCode.UnknownIdentity);

        // The id is the caller's, and none of the arguments can change which row goes.
        call.Database.Execute("DELETE FROM players WHERE id = @Player", new { call.Player });
        return null;
    }
}
