/*
 * Feeds tap times to the notes of the automatic sync screen and checks the one offset that the
 * screen makes of them, or that it gives up.
 */
using Glimmerix.App;
using Glimmerix.Engine;

namespace Glimmerix.Tests.App;

public sealed class CalibrationTests : GameStage
{
    readonly IngameAutoSync screen;

    public CalibrationTests()
    {
        screen = Templates.Make(Scenes.Folder + nameof(IngameLoadingAsyncAutoSyncObj))!.Get<IngameLoadingAsyncAutoSyncObj>()!.Obj;
        Step(2);
    }

    /// <summary>
    /// A null means that the sync must fail with a total of 0. In the first row, dropping -0.05 and
    /// 0.16 leaves six taps whose mean is 0.21 / 6 = 0.035.
    /// </summary>
    [Theory]
    [InlineData(0.035, -0.05, 0.0, 0.01, 0.03, 0.04, 0.06, 0.07, 0.16)]
    [InlineData(null, -0.10, -0.09, -0.08, -0.07, 0.10, 0.11, 0.12, 0.13)]
    [InlineData(0.07, 0.08, 0.095, 0.105, 0.12, 0.14, 0.165)]
    [InlineData(null, 0.08, 0.095, 0.105, 0.12, 0.14)]
    [InlineData(-0.15, -0.15, -0.15, -0.15, -0.15, -0.15, -0.15, -0.15, -0.15)]
    [InlineData(null, 0.0, 0.0, 0.0, 0.0, 0.2, 0.2, 0.2, 0.2)]
    public void TheResultIsTheMiddleWithoutTheOutliers(double? expected, params double[] taps)
    {
        for (int i = 0; i < taps.Length; i++)
            screen.SyncNotes[i].PlayTimingAppear((float)taps[i]);

        screen.CalculateTotalSyncSec();
        Assert.Equal((expected != null, (float)(expected ?? 0)), (screen.IsAutoSyncSucceed, MathF.Round(screen.TotalSyncSec, 4)));
    }
}
