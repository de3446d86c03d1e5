/*
 * Turns each account operation into one web request and hands the answer to a callback. The public
 * methods gather the values, Post or Get builds the address and the body, and Send queues the
 * request as a coroutine task. So the methods return before the answer is there, and results
 * arrive only through the callback. No state is kept between calls: the caller holds the tokens
 * and passes them in, and chooses the development or the normal address each time.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using ResponseData = Glimmerix.Util.OrvelExtension.ResponseData;

namespace Glimmerix.Net;

/// <summary>
/// The maker's account service: accounts with an id and a password, separate from the game server. Each method sends one request and passes
/// on the answer. Its addresses may contain a token, so they must never be logged.
/// </summary>
public static partial class QuorvaAccount
{
    public enum URL_TYPE
    {
        /// <summary>
        /// Names an operation, not an address: two pairs of these share a path.
        /// </summary>
        CREATE_ACCOUNT, ACCOUNT_STATE_CHECK, INSERT_INFO, VERIFY_EMAIL, VERIFY_REFRESH_EMAIL, LOGIN, REFRESH_TOKEN, UPDATE_INFO, GET_INFO,
        FIND_EMAIL, FIND_PASSWORD,
    }

    /// <summary>What a request proves its account with. The names are those of the service.</summary>
    public enum GRANT_TYPE { password, refresh_token, access_token }

    const int TimeOutSeconds = 10;

    /// <summary>An operation's address. {0} and {1} stand for the values of its query.</summary>
    public static string GetQuorvaAccountUrl(URL_TYPE type, bool isDevUrl)
    {
        // Where two operations share a path, the body tells them apart. LOGIN sends the grant type
        // "password" and REFRESH_TOKEN sends "refresh_token", both to /v1/token.
        string? path = type switch
        {
            URL_TYPE.CREATE_ACCOUNT => "/v1/account",
            URL_TYPE.ACCOUNT_STATE_CHECK => "/v1/account/state",
            URL_TYPE.INSERT_INFO or URL_TYPE.UPDATE_INFO => "/v1/account/info",
            URL_TYPE.VERIFY_EMAIL => "/v1/account/verify",
            URL_TYPE.VERIFY_REFRESH_EMAIL => "/v1/account/verify/refresh",
            URL_TYPE.LOGIN or URL_TYPE.REFRESH_TOKEN => "/v1/token",
            URL_TYPE.GET_INFO => "/v1/user?fields=id,user_id,email,birth_year,gender,mailing,is_linked,enable_reward&access_token={0}",
            URL_TYPE.FIND_EMAIL => "/v1/find/id?email={0}&region={1}",
            URL_TYPE.FIND_PASSWORD => "/v1/find/pwd?email={0}&region={1}",
            _ => null,
        };
        // An unknown type gives an empty string instead of an exception. The base address is put
        // directly before a path that starts with a slash, so it must not end in one.
        return path == null ? "" : (isDevUrl ? ServiceSettings.AccountDevAddress : ServiceSettings.AccountAddress) + path;
    }

    /// <param name="packageName">The app that the account is made in.</param>
    public static void CreateAccount(string id, string pw, string packageName, bool isDevUrl, Action<ResponseData>? callback) =>
        Post(
            URL_TYPE.CREATE_ACCOUNT, new() { ["id"] = id, ["pass"] = pw, ["referrer"] = packageName }, isDevUrl, callback,
            OrvelExtension.HeaderType.Normal);

    /// <summary>
    /// The account is proved with its password, so this needs no token and can be asked before a
    /// login.
    /// </summary>
    public static void AccountStateCheck(string id, string pw, bool isDevUrl, Action<ResponseData>? callback) =>
        Post(URL_TYPE.ACCOUNT_STATE_CHECK, WithPassword(id, pw), isDevUrl, callback);

    /// <summary>
    /// Uses the same address as UpdateInfo, but proves the account with id and password instead of
    /// an access token. It also sets the email and region, which UpdateInfo doesn't send.
    /// </summary>
    public static void InsertInfo(
        string id, string pw, string email, string year, int gender, bool isReceiveMail, string region, bool isDevUrl,
        Action<ResponseData>? callback)
    {
        JsonObject body = WithPassword(id, pw);
        // The field names are part of the protocol and differ from those in GetInfo's answer:
        // "birthday" and "isMailing" here are "birth_year" and "mailing" there.
        body["email"] = email;
        body["birthday"] = year;
        body["gender"] = gender;
        body["isMailing"] = isReceiveMail;
        body["region"] = region;
        Post(URL_TYPE.INSERT_INFO, body, isDevUrl, callback);
    }

    /// <summary>
    /// The email and the code are all that is sent: no grant type, id or password.
    /// </summary>
    public static void CertificateEmailCode(string email, string code, bool isDevUrl, Action<ResponseData>? callback) =>
        Post(URL_TYPE.VERIFY_EMAIL, new() { ["email"] = email, ["code"] = code }, isDevUrl, callback);

    public static void RefreshCertificateEmailCode(string id, string pw, string region, bool isDevUrl, Action<ResponseData>? callback)
    {
        JsonObject body = WithPassword(id, pw);
        body["region"] = region;
        Post(URL_TYPE.VERIFY_REFRESH_EMAIL, body, isDevUrl, callback);
    }

    public static void Login(string id, string pw, bool isDevUrl, Action<ResponseData>? callback) =>
        Post(URL_TYPE.LOGIN, WithPassword(id, pw), isDevUrl, callback);

    /// <summary>
    /// Needs the refresh token of an earlier login, not the access token.
    /// </summary>
    public static void RefreshToken(string refreshToken, bool isDevUrl, Action<ResponseData>? callback) =>
        Post(URL_TYPE.REFRESH_TOKEN, With(GRANT_TYPE.refresh_token, refreshToken), isDevUrl, callback);

    public static void UpdateInfo(
        string accessToken, string birth, int gender, bool isMailing, bool isDevUrl, Action<ResponseData>? callback)
    {
        JsonObject body = With(GRANT_TYPE.access_token, accessToken);
        body["birthday"] = birth;
        body["gender"] = gender;
        body["isMailing"] = isMailing;
        Post(URL_TYPE.UPDATE_INFO, body, isDevUrl, callback);
    }

    /// <summary>
    /// The token goes into the query here, while UpdateInfo sends it in the body.
    /// </summary>
    public static void GetInfo(string accessToken, bool isDevUrl, Action<ResponseData>? callback) =>
        Get(URL_TYPE.GET_INFO, isDevUrl, callback, accessToken);

    public static void FindID(string email, string region, bool isDevUrl, Action<ResponseData>? callback) =>
        Get(URL_TYPE.FIND_EMAIL, isDevUrl, callback, email, region);

    public static void FindPassword(string email, string region, bool isDevUrl, Action<ResponseData>? callback) =>
        Get(URL_TYPE.FIND_PASSWORD, isDevUrl, callback, email, region);

    /// <summary>
    /// Returns a new object each time, so callers can add their own fields to it.
    /// </summary>
    static JsonObject WithPassword(string id, string pw) => new() { ["grant_type"] = $"{GRANT_TYPE.password}", ["id"] = id, ["pass"] = pw };

    /// <summary>A token is sent in a field named after its grant type.</summary>
    static JsonObject With(GRANT_TYPE type, string token) => new() { ["grant_type"] = $"{type}", [$"{type}"] = token };

    /// <summary>
    /// CreateAccount is the one caller that passes another header type; the rest use the default.
    /// </summary>
    static void Post(
        URL_TYPE type, JsonObject body, bool isDevUrl, Action<ResponseData>? callback,
        OrvelExtension.HeaderType header = OrvelExtension.HeaderType.QuorvaAccount) =>
        Send(GetQuorvaAccountUrl(type, isDevUrl), JsonSerializer.SerializeToUtf8Bytes(body, WireJson.Options), header, callback);

    static void Get(URL_TYPE type, bool isDevUrl, Action<ResponseData>? callback, params string[] query) =>
        Send(
            string.Format(GetQuorvaAccountUrl(type, isDevUrl), [.. query.Select(Uri.EscapeDataString)]), body: null,
            OrvelExtension.HeaderType.QuorvaAccount, callback);

    static void Send(string url, byte[]? body, OrvelExtension.HeaderType header, Action<ResponseData>? callback)
    {
        // The wrapper lets callers pass null when they don't need the answer.
        OrvelExtension.RequestData request = new(url, body, answer => callback?.Invoke(answer), TimeOutSeconds)
        {
            credential = ServiceSettings.AccountCredential,
        };
        // A missing body is what makes the request a GET, so a POST must always bring one, even if
        // it has no fields.
        CoroutineTaskManager.AddTask(OrvelExtension.OrvelWebRequestFromJson(request, header, isGet: body == null));
    }
}
