using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dapper;

namespace Glimmerix.Server;

/// <summary>
/// The account service of the game's maker. Its requests are plain JSON, apart from the game's calls, and each is one transaction. A client
/// whose answer was lost sends its request again, so every step of joining can be repeated.
/// </summary>
sealed class AccountService(Call call, JsonObject asked, Mailbox mailbox)
{
    static readonly TimeSpan codeLifetime = TimeSpan.FromMinutes(10);

    public static void Map(WebApplication app, CallDesk desk, Misbehaviour misbehaviour, Mailbox mailbox, string credential)
    {
        Add("POST", "account", static service => service.Create(), isOpen: true);
        Add("POST", "account/state", static service => service.State());
        Add("POST", "account/info", static service => service.Grant == "access_token" ? service.Update() : service.TakeAddress());
        Add("POST", "account/verify", static service => service.Verify());
        Add("POST", "account/verify/refresh", static service => service.SendAgain());
        Add("POST", "token", static service => service.Grant == "refresh_token" ? service.Refresh() : service.SignIn());
        Add("GET", "user", static service => service.Show());
        Add("GET", "find/id", static service => service.MailId());
        Add("GET", "find/pwd", static service => service.MailReset());

        static byte[] Pretend(int? code, object? data) => Reply((ServiceCode?)code ?? ServiceCode.Ok, data);

        void Add(string method, string path, Func<AccountService, byte[]> work, bool isOpen = false) =>
            app.MapMethods($"/accounts/v1/{path}", [method], async context =>
            {
                JsonObject asked = await Read(context.Request);
                await misbehaviour.Serve(context, $"accounts/{path}", Pretend, async () =>
                {
                    if (!isOpen && context.Request.Headers.Authorization != $"Basic {credential}")
                        return Reply(ServiceCode.UnknownClient);
                    try
                    {
                        return await desk.Ask(0, call => work(new AccountService(call, asked, mailbox)), Asker.Of(context));
                    }
                    catch (Denial denial)
                    {
                        return Reply(denial.Code);
                    }
                    catch (Refusal)
                    {
                        return Reply(ServiceCode.Busy);
                    }
                });
            });
    }

    /// <summary>A request's values. If it can't be read there are none, and the first one that is needed refuses it.</summary>
    static async Task<JsonObject> Read(HttpRequest request)
    {
        if (HttpMethods.IsGet(request.Method))
            return new JsonObject(request.Query.Select(static pair => KeyValuePair.Create(pair.Key, (JsonNode?)pair.Value.ToString())));
        try
        {
            return await JsonNode.ParseAsync(request.Body, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    static byte[] Reply(ServiceCode code = ServiceCode.Ok, object? data = null) =>
        JsonSerializer.SerializeToUtf8Bytes(new { code = (int)code, message = $"{code}", data });

    T Value<T>(string name)
    {
        try
        {
            if (asked[name] is JsonValue value && value.TryGetValue<T>(out T? read))
                return read;
        }
        catch (InvalidOperationException)
        {
            // The text ends in half a character.
        }
        throw new Denial(ServiceCode.BadRequest);
    }

    string Text(string name) => Value<string>(name);

    string Grant => Text("grant_type");

    // Joining.

    byte[] Create()
    {
        (string name, string password) = (Text("id"), Text("pass"));
        if (!ServiceAccount.IsGoodName(call, name))
            return Reply(ServiceCode.BadId);
        if (!ServiceAccount.IsGoodPassword(password))
            return Reply(ServiceCode.BadPassword);
        if (ServiceAccount.Named(call, name) is { } begun)
            return Reply(!begun.IsVerified && call.Passwords.Match(begun.PasswordHash, password) ? ServiceCode.Ok : ServiceCode.IdTaken);

        call.Database.Execute(
            "INSERT INTO serviceAccounts (name, passwordHash) VALUES (@name, @hash)",
            new { name, hash = call.Passwords.Hash(password, isNewcomer: true) });
        return Reply();
    }

    byte[] State()
    {
        ServiceAccount account = ByPassword(ServiceCode.NeverJoined);
        JsonObject state = account.Step == 1 ? Details(account) : [];
        state["step"] = account.Step;
        return Reply(data: state);
    }

    byte[] TakeAddress()
    {
        ServiceAccount account = ByPassword(ServiceCode.NeverJoined);
        string email = Text("email");
        if (account.IsVerified)
            return Reply(ServiceCode.AlreadyComplete);
        if (!Mailbox.IsAddress(email))
            return Reply(ServiceCode.BadAddress);
        if (ServiceAccount.VerifiedAt(call, email) is not null)
            return Reply(ServiceCode.AddressTaken);

        TakeDetails(account);
        return SendCode(account, email);
    }

    byte[] SendAgain() => ByPassword(ServiceCode.NeverJoined) switch
    {
        { IsVerified: true } => Reply(ServiceCode.AlreadyVerified),
        { Email: { } email } account => SendCode(account, email),
        _ => Reply(ServiceCode.NotSent),
    };

    byte[] SendCode(ServiceAccount account, string email)
    {
        string code = RandomNumberGenerator.GetString("0123456789", 6);
        call.Database.Execute(
            "UPDATE serviceAccounts SET email = @email, codeHash = @hash, codeExpiresAt = @end WHERE id = @Id",
            new { email, hash = Passwords.HashRandom(code), end = (call.Now + codeLifetime).ToUnixTimeMilliseconds(), account.Id });
        mailbox.Send(call, MailKind.Code, email, account.Name, code);
        return Reply();
    }

    /// <summary>
    /// Several accounts may have entered the same address. The one whose code is sent gets it; the others have to enter another address. A
    /// wrong code makes no code invalid: it only slows down further guesses.
    /// </summary>
    byte[] Verify()
    {
        (string email, string code) = (Text("email"), Text("code"));
        if (ServiceAccount.VerifiedAt(call, email) is not null)
            return Reply(ServiceCode.AlreadyVerified);

        var waiting = call.Database.Query<ServiceAccount>("SELECT * FROM serviceAccounts WHERE email = @email", new { email }).ToList();
        if (waiting.Count == 0)
            return Reply(ServiceCode.NoSuchAddress);
        waiting.RemoveAll(account => account.CodeExpiresAt <= call.NowMs);
        if (waiting.Count == 0)
            return Reply(ServiceCode.CodeExpired);

        string[] hashes = [.. waiting.Select(account => account.CodeHash!)];
        string? found = call.Passwords.Find(email, hashes, code);
        if (found == null || waiting.Find(account => account.CodeHash == found) is not { } owner)
            return Reply(ServiceCode.WrongCode);

        call.Database.Execute(
            "UPDATE serviceAccounts SET isVerified = id = @Id, email = IIF(id = @Id, email, NULL), codeHash = NULL WHERE email = @email",
            new { owner.Id, email });
        return Reply();
    }

    // Tokens.

    byte[] SignIn() => ByPassword(ServiceCode.NoSuchAccount) is { IsVerified: true } account
        ? Tokens(account, Secrets.Issue(call, SecretKind.Refresh, account.Id))
        : Reply(ServiceCode.NotVerified);

    /// <summary>Keeps the refresh token: a new one could get lost with the answer.</summary>
    byte[] Refresh()
    {
        string token = Text("refresh_token");
        ServiceAccount account = ByToken(SecretKind.Refresh, token, ServiceCode.RefreshExpired);
        Secrets.Prolong(call, token, Secrets.LifetimeOf(SecretKind.Refresh));
        return Tokens(account, token);
    }

    byte[] Tokens(ServiceAccount account, string refreshToken) => Reply(data: new
    {
        access_token = Secrets.Issue(call, SecretKind.Access, account.Id),
        token_type = "Bearer",
        expires_in = (long)Secrets.LifetimeOf(SecretKind.Access).TotalSeconds,
        refresh_token = refreshToken,
    });

    ServiceAccount ByPassword(ServiceCode unknown)
    {
        if (Grant != "password")
            throw new Denial(ServiceCode.UnknownGrant);
        ServiceAccount account = ServiceAccount.Named(call, Text("id")) ?? throw new Denial(unknown);
        return call.Passwords.Match(account.PasswordHash, Text("pass")) ? account : throw new Denial(ServiceCode.WrongPassword);
    }

    ServiceAccount ByAccessToken() => ByToken(SecretKind.Access, Text("access_token"), ServiceCode.AccessExpired);

    ServiceAccount ByToken(SecretKind kind, string token, ServiceCode expired)
    {
        (long owner, bool isExpired) = Secrets.Find(call, kind, token) ?? throw new Denial(ServiceCode.UnknownToken);
        return isExpired ? throw new Denial(expired) : ServiceAccount.Get(call, owner);
    }

    // Details.

    byte[] Show()
    {
        ServiceAccount account = ByAccessToken();
        JsonObject details = Details(account);
        long? player = account.Link.Find(call)?.Player;
        details["is_linked"] = player is not null;
        details["enable_reward"] = JoinGift.IsDue(call.For(player ?? 0), account) ? 1 : 0;
        return Reply(data: details);
    }

    byte[] Update()
    {
        TakeDetails(ByAccessToken());
        return Reply();
    }

    // Clients greet a player by the user id, so it is the name too.
    static JsonObject Details(ServiceAccount account) => new()
    {
        ["id"] = account.Name, ["user_id"] = account.Name, ["email"] = account.Email, ["birth_year"] = account.BirthYear,
        ["gender"] = account.Gender, ["mailing"] = account.WantsNews,
    };

    void TakeDetails(ServiceAccount account) => call.Database.Execute(
        "UPDATE serviceAccounts SET birthYear = @year, gender = @gender, wantsNews = @news WHERE id = @Id",
        new { year = Text("birthday"), gender = Value<int>("gender"), news = Value<bool>("isMailing"), account.Id });

    // Forgotten ids and passwords.

    byte[] MailId()
    {
        ServiceAccount account = ByAddress();
        mailbox.Send(call, MailKind.ForgottenId, account.Email!, account.Name);
        return Reply();
    }

    byte[] MailReset()
    {
        ServiceAccount account = ByAddress();
        mailbox.Send(call, MailKind.Reset, account.Email!, account.Name, Secrets.Issue(call, SecretKind.AccountReset, account.Id));
        return Reply();
    }

    ServiceAccount ByAddress() => ServiceAccount.VerifiedAt(call, Text("email")) ?? throw new Denial(ServiceCode.NoSuchAddress);
}
