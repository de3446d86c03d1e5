/*
 * Tests the JSON request routine against RawServer, which hands back raw response text written by
 * the test. Ask starts the routine on a fresh host component, steps the stage until it is done and
 * returns the one response passed to the callback. Failures must reach that callback as data, so
 * Ask also asserts that the routine ended without an error.
 */
using System.Text;
using Glimmerix.Engine;
using static Glimmerix.Util.OrvelExtension;

namespace Glimmerix.Tests;

public sealed class JsonWebRequestTests : Stage
{
    readonly List<ResponseData> responses = [];

    sealed class Host : Component;

    ResponseData Ask(string? url, HeaderType header = HeaderType.Normal, bool isGet = false, int timeOut = 60)
    {
        var data = new RequestData(url, "{\"a\":1}"u8.ToArray(), responses.Add, timeOut);
        Routine routine = new SceneObject("host").Add<Host>().StartRoutine(OrvelWebRequestFromJson(data, header, isGet));
        StepUntil(() => routine.IsDone);
        Assert.Null(routine.Error);
        // Single also proves that the callback ran exactly once; as responses is shared within a
        // test, Ask can be called once per test.
        return Assert.Single(responses);
    }

    /// <summary>
    /// A status code, even 500, means the server was reached, so isNetworkError stays false. The
    /// 404 body has five characters but six bytes, as é takes two, and its length header is
    /// rewritten to match.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\n{}", 200, true, false, "{}")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", 200, true, false, "")]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 5\r\n\r\n<no é", 404, false, false, "<no é")]
    [InlineData("HTTP/1.1 500 Oh\r\nContent-Length: 0\r\n\r\n", 500, false, false, "")]
    [InlineData("HTTP/1.1 507 Full\r\nContent-Length: 0\r\n\r\n", 507, false, false, "")]
    public void TheAnswerComesAsItWasSent(string answer, int code, bool isSuccess, bool isNetworkError, string body)
    {
        // Lengths count bytes.
        using var server = new RawServer(_ => answer.Replace("Length: 5", "Length: " + Encoding.UTF8.GetByteCount("<no é")));
        ResponseData response = Ask(server.Url);
        Assert.Equal((server.Url, code, body), (response.url, response.responseCode, Encoding.UTF8.GetString(response.response_byte)));
        Assert.Equal((isSuccess, isNetworkError, false), (response.isSuccess, response.isNetworkError, response.isTimeOut));
    }

    [Fact]
    public void AServerThatKeepsSilentTimesOut()
    {
        using var server = new RawServer(_ => null);
        ResponseData response = Ask(server.Url, timeOut: 1);
        // A timeout counts as a network error too, with code 0.
        Assert.Equal((0, false, true, true), (response.responseCode, response.isSuccess, response.isNetworkError, response.isTimeOut));
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("no address")]
    [InlineData("")]
    [InlineData(null)]
    public void WhatCannotBeReachedStillCallsBack(string? url)
    {
        ResponseData response = Ask(url);
        Assert.Equal((0, false, true, false), (response.responseCode, response.isSuccess, response.isNetworkError, response.isTimeOut));
        // An empty or null address is also logged, while the refused port and the malformed
        // address are known only from the response.
        Assert.Equal(string.IsNullOrEmpty(url) ? ["QUORVA: RequestData data is null"] : [], Complaints);
    }

    [Theory]
    [InlineData(HeaderType.Normal, "POST", "application/json", null, null)]
    [InlineData(HeaderType.SequentialLogin, "POST", "application/json", "application/glimmerix.pernath.v1", null)]
    [InlineData(HeaderType.FCM, "POST", "application/json", "application/cloudmessaging.v1", null)]
    [InlineData(HeaderType.QuorvaAccount, "GET", "application/json", null, "Basic ")]
    [InlineData((HeaderType)9, "POST", null, null, null)]
    public void EachServiceHasItsHeaders(HeaderType header, string method, string? contentType, string? accept, string? authorization)
    {
        string seen = "";
        using var server = new RawServer(request =>
        {
            seen = request;
            return "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n";
        });
        Ask(server.Url, header, isGet: method == "GET");

        string? Header(string name) => seen.Split("\r\n").FirstOrDefault(line => line.StartsWith(name + ": "))?[(name.Length + 2)..];
        Assert.StartsWith(method, seen);
        Assert.Equal((contentType, accept), (Header("Content-Type"), Header("Accept")));
        // Only the scheme is compared, not the credentials after it.
        Assert.Equal(authorization, Header("Authorization")?[..6]);
        // A GET sends no body although RequestData carries one, so the text ends with the blank
        // line after the headers.
        Assert.EndsWith(method == "GET" ? "\r\n\r\n" : "{\"a\":1}", seen);
    }
}
