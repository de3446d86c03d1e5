/*
 * Plays the game's side of the protocol for the tests. Seal encrypts a call, Send posts it and
 * wraps the JSON answer in a Reply; Call does both, and Ask puts player number and token in front
 * of the arguments. Join keeps the order a new player needs: Identify for the credentials,
 * createAccount, then SignIn, which sets Player and Token. Before SignIn, Ask would send 0 and an
 * empty token.
 */
using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>Speaks to the server as the game does, written from the protocol alone.</summary>
public sealed class PlayerClient(RunningServer server, string key = RunningServer.BodyKey)
{
    static readonly HttpClient http = new();

    public long Player { get; private set; }
    public string Token { get; private set; } = "";
    public string UserId { get; set; } = "";
    public string Password { get; set; } = "";
    public int ContentVersion { get; set; }
    public int ApiVersion { get; set; } = 8;

    /// <summary>A guest who is signed in.</summary>
    public static async Task<PlayerClient> Join(RunningServer server, string nickname)
    {
        var client = new PlayerClient(server);
        await client.Identify();
        (await client.Call("Account.createAccount", 0, client.UserId, client.Password, nickname, 1, 2)).Succeeded();
        await client.SignIn();
        return client;
    }

    public async Task Identify()
    {
        JsonNode identity = (await Call("Account.createAuthentication")).Result;
        UserId = (string)identity["userID"]!;
        Password = (string)identity["localPassword"]!;
    }

    /// <summary>
    /// The token arrives as a push beside the login's result and has to be applied. On a later
    /// sign-in that call is still made with the old token, and only when it has succeeded does the
    /// new one take its place.
    /// </summary>
    public async Task<Reply> SignIn()
    {
        Reply reply = (await Call("Account.login", 0, UserId, Password, 2, "1.0.0", false)).Succeeded();
        Player = (long)reply.Result["user"]!["objectID"]!;
        string token = (string)reply.Push("refreshAccessToken")[0]!;
        (await Call("Account.applyAccessToken", Player, Token.Length > 0 ? Token : token)).Succeeded();
        Token = token;
        return reply;
    }

    /// <summary>A call that begins with player number and token.</summary>
    public Task<Reply> Ask(string name, params object?[] arguments) => Call(name, [Player, Token, .. arguments]);

    public Task<Reply> Call(string name, params object?[] arguments) => Send(Seal(name, arguments));

    /// <summary>
    /// The name must have the form Class.method. The vector is 16 letters because AES in CBC mode
    /// needs 16 bytes, and each of these letters is one byte in UTF-8. Being apart from Send, it
    /// lets a test send the same sealed call twice.
    /// </summary>
    public SealedCall Seal(string name, params object?[] arguments)
    {
        string[] parts = name.Split('.');
        string vector = RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZ", 16);
        using var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        byte[] text = JsonSerializer.SerializeToUtf8Bytes(new { @class = parts[0], method = parts[1], @params = arguments });
        return new SealedCall(vector, Convert.ToBase64String(aes.EncryptCbc(text, Encoding.UTF8.GetBytes(vector))));
    }

    public async Task<Reply> Send(SealedCall call)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(server.Address, "api"));
        request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(call.Body));
        request.Headers.Add("X-Glimmerix-AES-IV", call.Vector);
        request.Headers.Add("X-Glimmerix-API-Version", ApiVersion.ToString());
        request.Headers.Add("X-Glimmerix-Asset-Version", ContentVersion.ToString());
        request.Headers.Add("X-Glimmerix-Asset-Ignore", "false");
        using HttpResponseMessage response = await http.SendAsync(request);
        // Concerns HTTP alone: a call that the game refuses still arrives as a success, with the
        // reason in the reply's code.
        response.EnsureSuccessStatusCode();
        return new Reply(JsonNode.Parse(await response.Content.ReadAsStringAsync())!);
    }

    public async Task Order(object mishap) =>
        (await http.PostAsJsonAsync(new Uri(server.Address, "control/mishap"), mishap)).EnsureSuccessStatusCode();

    public Task<byte[]> Download(string address) => http.GetByteArrayAsync(new Uri(server.Address, address));
}

public sealed record SealedCall(string Vector, string Body);

public sealed record Reply(JsonNode Json)
{
    public ResponseCode Code => (ResponseCode)(int)Json["code"]!;

    public JsonNode Result => Json["result"]!;

    /// <summary>
    /// Throws unless the reply holds exactly one push of this method.
    /// </summary>
    public JsonArray Push(string method) =>
        Json["invoke"]!.AsArray().Single(push => (string)push!["method"]! == method)!["params"]!.AsArray();

    /// <summary>
    /// Returns the reply itself, so the check can stand in the middle of an expression.
    /// </summary>
    public Reply Succeeded()
    {
        Assert.Equal(ResponseCode.Ok, Code);
        return this;
    }
}
