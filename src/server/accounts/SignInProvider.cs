using System.Text.Json;
using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>Replaces other companies' sign-ins: the player picks a made-up account, and the game gets a token for it.</summary>
static class SignInProvider
{
    const string Table = "SignInAccounts";

    public static void Map(WebApplication app, CallDesk desk, Misbehaviour misbehaviour)
    {
        foreach (SecretKind kind in (SecretKind[])[SecretKind.Google, SecretKind.Facebook])
        {
            Add("accounts", (call, _) => AccountsOf(call).Select(Show).ToList());
            Add("token", (call, asked) => AccountsOf(call).FirstOrDefault(row => $"{row.Code()}" == asked.Id) is { } chosen
                ? new { token = Secrets.Issue(call, kind, chosen.Code()) }
                : null);
            Add("me", (call, asked) =>
            {
                if (asked.Token is not { } token || Secrets.OwnerOf(call, kind, token) is not { } owner)
                    return null;
                Secrets.Prolong(call, token, Secrets.LifetimeOf(kind));
                return Show(call.Catalogue.Row(Table, (int)owner)!);
            });

            IEnumerable<JsonObject> AccountsOf(Call call) => call.Catalogue.Rows(Table).Where(row => row.Text("provider") == $"{kind}");

            // A refused request gets null. As for the mailbox, RequireHost keeps a web page from elsewhere from getting a token.
            void Add(string name, Func<Call, Question, object?> work) =>
                app.MapPost($"/sign-in/{kind}/{name}", (HttpContext context, Question asked) => misbehaviour.Serve(
                    context, $"sign-in/{name}", static (_, result) => JsonSerializer.SerializeToUtf8Bytes(result),
                    async () => JsonSerializer.SerializeToUtf8Bytes(await desk.Ask(0, call => work(call, asked)))))
                    .RequireHost("127.0.0.1", "localhost");
        }
    }

    static object Show(JsonObject row) => new { id = $"{row.Code()}", name = row.Text("name"), email = row.Text("email") };

    sealed record Question(string? Id, string? Token);
}
