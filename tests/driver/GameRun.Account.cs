using Glimmerix.Accounts;
using Glimmerix.Server;

namespace Glimmerix.Tests;

/// <summary>The signed-in player as the server knows them.</summary>
sealed partial class GameRun
{
    /// <summary>Works on the server as a call of this player would. The game isn't told.</summary>
    public T OnServer<T>(Func<Call, T> work) => Server.Do(UserControl.ObjectID, work);
    public void OnServer(Action<Call> work) => OnServerAs(UserControl.ObjectID, work);

    /// <summary>Once the game is at rest, it counts the same balances and cards as the server.</summary>
    public void AssertInStepWithServer()
    {
        Settle(0.2);
        if (DifferencesFromServer() is { Count: > 0 } differences)
            Fail($"The game and the server differ:\n{string.Join('\n', differences)}");
    }

    public List<string> DifferencesFromServer() => OnServer(static call =>
    {
        var differences = new List<string>();
        Dictionary<Goods, int> wallet = Wallet.Open(call.Database, call.Player);
        Compare("paid diamonds", UserControl.PaidDiamond, Goods.Diamond);
        Compare("free diamonds", UserControl.FreeDiamond, Goods.FreeDiamond);
        Compare("paid rhythm points", UserControl.PaidRhythmPoint, Goods.RhythmPoint);
        Compare("free rhythm points", UserControl.FreeRhythmPoint, Goods.FreeRhythmPoint);
        Compare("paid coins", UserControl.PaidQuorvaCoin, Goods.QuorvaCoin);
        Compare("free coins", UserControl.FreeQuorvaCoin, Goods.FreeQuorvaCoin);
        Compare("paid headphones", UserControl.PaidHeadphone, Goods.Headphone);

        // One may be coming back at this very moment.
        Compare("free headphones", UserControl.FreeHeadphone, Goods.FreeHeadphone, leeway: 1);
        return differences;

        void Compare(string name, int counted, Goods goods, int leeway = 0)
        {
            if (Math.Abs(counted - wallet.GetValueOrDefault(goods)) > leeway)
                differences.Add($"{name}: {counted} in the game, {wallet.GetValueOrDefault(goods)} on the server");
        }
    });

    static void OnServerAs(long player, Action<Call> work) => TestServer.Shared.Do(player, call =>
    {
        work(call);
        return true;
    });
}
