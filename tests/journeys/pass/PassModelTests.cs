/*
 * Checks two rules of the artist pack data without touching the screen: how voice lines take
 * turns, and which store rows count as bought. Both tests add rows to the static Storage tables
 * first and then call Open on the control that serves them.
 */
using Glimmerix.Net;
using Glimmerix.Pass;
using Glimmerix.Storage;
using static Glimmerix.App.VoiceControl.VoiceType;

namespace Glimmerix.Tests;

public sealed class PassModelTests
{
    /// <summary>
    /// Each moment keeps its own count and wraps at its own number of lines. Ready runs 0, 1, 2, 0
    /// over three, Start runs 0, 1 over two, and Game_Over, which has none, gives 0.
    /// </summary>
    [Fact]
    public void LinesThatTakeTurnsAreCountedForEachMomentApart()
    {
        using var game = GameRun.Seasoned();
        Storage<short, ArtistPackData>.Add(900, new() { code = 900, playType = 1, voiceReady = ["a", "b", "c"], voiceStart = ["d", "e"] });
        ArtistPackDataControl.Open();

        Assert.Equal(
            [0, 1, 0, 2, 0, 1, 0],
            new[] { Lobby_Ready, Lobby_Ready, SelectMusic_Start, Lobby_Ready, Lobby_Ready, SelectMusic_Start, Game_Over }
                .Select(ArtistPackDataControl.Find(900)!.GetCurrentPlayVoiceResourceCode));
    }

    [Fact]
    public void OnlyThisDevicesRowsSellAPackAndTheServerSaysAnewWhichAreOwned()
    {
        using var game = GameRun.NewPlayer();
        foreach ((short code, Channel device) in ((short, Channel)[])[(900, Channel.IOS), (901, Channel.ANDROID), (902, Channel.COMMON)])
            Storage<short, ArtistStoreData>.Add(code, new() { code = code, artistPackID = 2, targetDevice = device });
        ArtistStoreDataControl.Open();
        // Pack 1 is marked as owned only in the game. The server's answer must take that mark away
        // again.
        ArtistPackDataControl.ChangePurchased(1, true);
        game.Fetch("ArtistPack #2");

        bool isKnown = false;
        ArtistPackDataControl.GetMyArtistPack(_ => isKnown = true);
        game.WaitUntil(() => isKnown, "The packs");

        IEnumerable<ArtistStoreDataControl.Data> bought = ArtistStoreDataControl.Map.Values.Where(static row => row.Purchased);
        // Row 900 is missing because it is for iOS, though it sells the same pack as 901 and 902.
        Assert.Equal([2, 901, 902], bought.Select(static row => (int)row.Code));
    }
}
