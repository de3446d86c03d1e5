/*
 * Sends JSON payloads to the handlers that PVPGameServer keeps by message name, and checks what
 * stays or is reported when a message can't be read. Each payload goes through Hear, which puts in
 * the player's own ID, parses the text and calls the handler. The handlers leave their outcome in
 * static members of PVPGameServer, so ClearValue runs before and after each case to keep one from
 * seeing another's result.
 */
using Glimmerix.Accounts;
using Glimmerix.Battle;
using Glimmerix.Play;

namespace Glimmerix.Tests;

public sealed class BattleMessageTests : IDisposable
{
    const string Counts = """ "miss":0,"good":0,"perfect":0,"sperfect":0,"bonusScore":0,"time":0 """;
    /// <summary>
    /// In a $$ raw string single braces are plain JSON and double ones insert Counts. ME isn't
    /// valid JSON until Hear replaces it. Owner 7 is thus the enemy with score 1, and the player
    /// has score 2.
    /// </summary>
    const string Results = $$""" "result":[{"owner":7,"score":1,{{Counts}}},{"owner":ME,"score":2,{{Counts}}}] """;

    public BattleMessageTests() => PVPGameServer.ClearValue();

    public void Dispose() => PVPGameServer.ClearValue();

    [Theory]
    [InlineData("players", """{"players":[{}]}""", "[players] player list count : 1\n\n{\"players\":[{}]}")]
    [InlineData("players", """{"players":null}""", "[players] players is null\n\n")]
    [InlineData("players", """{"players":[{"owner":"x"},{}]}""", "[players] player info is invalid : \n[player] owner is invalid\n")]
    [InlineData("start", """{"startTime":9e18}""", "[start] startTime is invalid\n\n")]
    [InlineData("play", "{}", "[play] owner is invalid key")]
    [InlineData("itemStatus", """{"owner":7,"status":3,"code":[]}""", "[itemStatus] code is invalid")]
    [InlineData("result", """{"result":[]}""", "[result] result list count : 0\n\n")]
    [InlineData("leavePlayer", """{"owner":null}""", "[leavePlayer] owner is invalid\n\n")]
    public void WhatCannotBeReadSaysWhy(string name, string payload, string text) =>
        Assert.StartsWith(text, Assert.Throws<BattleMessage.Unreadable>(() => Hear(name, payload)).Message);

    [Theory]
    [InlineData("ME", "7", PVPGameServer.WIN_STATE.Win)]
    [InlineData("7", "ME", PVPGameServer.WIN_STATE.Lose)]
    [InlineData("null", "null", PVPGameServer.WIN_STATE.Draw)]
    [InlineData("null", "ME", PVPGameServer.WIN_STATE.Lose)]
    public void WhatAResultHasSaidBeforeAFaultStaysAndASecondOneIsIgnored(string winner, string loser, PVPGameServer.WIN_STATE verdict)
    {
        // There is no rewards key, so the handler throws after it has stored the scores and the
        // verdict. The empty second result must then neither throw nor change them.
        string result = $$"""{{{Results}},"winner":{{winner}},"loser":{{loser}},"changeRankUsers":null}""";
        Assert.StartsWith("[result] rewards is invalid key", Assert.Throws<BattleMessage.Unreadable>(() => Hear("result", result)).Message);
        Hear("result", "{}");
        Assert.Equal((verdict, 2, 1), (PVPGameServer.WinState, PVPGameServer.MyResult!.score, PVPGameServer.EnemyResult!.score));
    }

    /// <summary>
    /// Code -1 has a type of its own, so being negative doesn't make a code unknown; 999 is the
    /// case that shows the fallback.
    /// </summary>
    [Theory]
    [InlineData(102, Note.ITEM_TYPE.FadeOut)]
    [InlineData(-1, Note.ITEM_TYPE.FadeIn)]
    [InlineData(999, Note.ITEM_TYPE.SpeedUp)]
    public void AnUnknownItemIsASpeedUp(int code, Note.ITEM_TYPE type) => Assert.Equal(type, BattleItems.ToItemTypeFromServer(code));

    static void Hear(string name, string payload) => PVPGameServer.Handlers()[name](
        new BattleMessage(name, SocketLink.Read(payload.Replace("ME", $"{UserControl.ObjectID}", StringComparison.Ordinal))!));
}
