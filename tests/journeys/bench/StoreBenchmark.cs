using Glimmerix.App;
using Glimmerix.Stores;

namespace Glimmerix.Tests.Benchmarks;

/// <summary>The store with the sample world's goods. Opening includes the server's answers. Nothing is drawn.</summary>
public static class StoreBenchmark
{
    const int Rounds = 7;

    public static List<Measured> Run()
    {
        using var game = GameRun.Seasoned();
        double opening = Timing.Median([.. Enumerable.Range(0, Rounds).Select(_ =>
        {
            Popup.CloseAll(isAbort: true);
            game.Wait(0.5);
            return Timing.Time(() =>
            {
                bool isLoaded = false;
                StoreAssist.Open(StorePopup.TYPE.CardPack, callback: null, _ => isLoaded = true);
                while (!isLoaded)
                    game.Step();
            });
        })]);

        // Each time in a store that has just opened, and has made none of that menu's tiles yet.
        double slowest = StoreMenuControl.DisplayListAll.Max(menu => Timing.Median([.. Enumerable.Range(0, Rounds).Select(_ =>
        {
            Popup.CloseAll(isAbort: true);
            StoreAssist.Open(StorePopup.TYPE.NewBanner);
            StorePopup store = game.WaitForStore();
            return Timing.Time(() =>
            {
                store.SetState(StoreMenuControl.Find(menu.Code)!);
                game.Step();
            });
        })]));
        return [Measured.OfLimit("store opens", opening, 100), Measured.OfLimit("slowest change of the store's menu", slowest, 16)];
    }
}
