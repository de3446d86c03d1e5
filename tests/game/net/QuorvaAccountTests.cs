using Glimmerix.Net;
using Glimmerix.Util;

namespace Glimmerix.Tests.Net;

public class QuorvaAccountTests : ServerStage
{
    readonly List<string> asked = [];
    readonly RawServer service;
    readonly List<OrvelExtension.ResponseData> answers = [];

    public QuorvaAccountTests()
    {
        service = new RawServer(request =>
        {
            string[] lines = request.Split("\r\n");
            bool isKnown = lines.Contains("Authorization: Basic TWFkZVVwQ2xpZW50OkZha2VTZWNyZXRWYWx1ZTAwMQ==");
            asked.Add($"{lines[0][..^9]} {(isKnown ? "known" : "unknown")} {lines[^1]}".TrimEnd());
            return Http("""{"code":-114,"message":"expired"}""");
        });
        Environment.SetEnvironmentVariable("GLIMMERIX_ACCOUNT_URL", service.Url.TrimEnd('/'));
    }

    public override void Dispose()
    {
        Environment.SetEnvironmentVariable("GLIMMERIX_ACCOUNT_URL", null);
        service.Dispose();
        base.Dispose();
    }

    [Fact]
    public void EachOperationAsksInTheFormOfTheService()
    {
        Action<Action<OrvelExtension.ResponseData>>[] operations =
        [
            answer => QuorvaAccount.CreateAccount("ari", "pw", "app", isDevUrl: false, answer),
            answer => QuorvaAccount.InsertInfo("ari", "pw", "a+b@c.d", "2000", 1, isReceiveMail: true, "KR", isDevUrl: false, answer),
            answer => QuorvaAccount.RefreshToken("r&t", isDevUrl: false, answer),
            answer => QuorvaAccount.UpdateInfo("t", "2000", 1, isMailing: false, isDevUrl: false, answer),
            answer => QuorvaAccount.GetInfo("a&b", isDevUrl: false, answer),
            answer => QuorvaAccount.FindID("a+b@c.d", "KR", isDevUrl: false, answer),
        ];
        foreach (Action<Action<OrvelExtension.ResponseData>> operation in operations)
        {
            int before = answers.Count;
            operation(answers.Add);
            RunUntil(() => answers.Count > before);
        }

        Assert.Equal(
        [
            """POST /v1/account unknown {"id":"ari","pass":"pw","referrer":"app"}""",
            """POST /v1/account/info known {"grant_type":"password","id":"ari","pass":"pw","email":"a+b@c.d","birthday":"2000","gender":"""
                + """1,"isMailing":true,"region":"KR"}""",
            """POST /v1/token known {"grant_type":"refresh_token","refresh_token":"r&t"}""",
            """POST /v1/account/info known {"grant_type":"access_token","access_token":"t","birthday":"2000","gender":"""
                + """1,"isMailing":false}""",
            "GET /v1/user?fields=id,user_id,email,birth_year,gender,mailing,is_linked,enable_reward&access_token=a%26b known",
            "GET /v1/find/id?email=a%2Bb%40c.d&region=KR known",
        ], asked);
        Assert.All(answers, answer => Assert.True(answer.isSuccess));
    }
}
