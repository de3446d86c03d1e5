using System.Diagnostics.CodeAnalysis;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Play;

/// <summary>For developers of charts: plays a chart without a loading scene, a server or a player.</summary>
public sealed partial class IngameView
{
    /// <summary>A chart that plays itself, beginning at a tick.</summary>
    public sealed record ToolChart(string Path, int StartTick);

    /// <summary>The chart to play if no play was prepared. Null means the packaged test chart.</summary>
    public static ToolChart? Tool { get; set; }

    /// <summary>The layout of the test chart.</summary>
    public static DIFFICULT_MODE TestKey { get; set; }

    public bool IsTestMode { get; private set; }
    public bool IsAutoPlay { get; set; }

    /// <summary>The second at which the play begins.</summary>
    float testPlayTime;

    /// <summary>Loads the chart. If that fails, the error is logged and the track is empty.</summary>
    [MemberNotNull(nameof(loadingDatas))]
    void LoadTestChart()
    {
        const int FewestCards = 3, MostCards = 6, SpeedPerProperty = 10;
        IsTestMode = true;
        IsAutoPlay = Tool != null;
        Difficult = TestKey;
        IngameLoadingDatas datas = loadingDatas = new IngameLoadingDatas { LoadedIngameSfxs = PlaySounds.OpenEffects() };
        int cards = Random.Shared.Next(FewestCards, MostCards + 1);
        datas.DealCards(cards, Renderer.CardAtlas);
        try
        {
            string lanes = Difficult switch { DIFFICULT_MODE.Easy => "4", DIFFICULT_MODE.Normal => "7", _ => "13" };
            string path = Tool is null ? $"{PlaySounds.Packaged("test", "test")}music_ek_ove_{lanes}.seq" : Path.GetFullPath(Tool.Path);
            datas.OpenChart(MakeFileUrl.Rebuild(path, isRootSlash: true));
            datas.OpenClock();
            datas.ReserveNotes();
            _ = datas.BuildNotes().Concat(datas.LinkRuns()).Count();

            SeqContext chart = datas.LoadedContext!;
            if (chart.GetObject(MusicObjectId) is { } song)
                datas.LoadedAudio =
                    MiniAudioCS.OpenOneshot(
                        MakeFileUrl.Rebuild(Path.Combine(Path.GetDirectoryName(path)!, song.data), isRootSlash: true), streaming: false);
            if (Tool != null
                && datas.LoadedNotes!.FirstOrDefault(static note => note.ObjectId == MusicObjectId) is { Property: not 0 } start)
                datas.LoadedSpeed = (float)start.Property / SpeedPerProperty;

            testPlayTime = chart.TickToSec(Tool?.StartTick ?? 0);
            datas.LoadedScore = new ScoreData(datas.LoadedPlayNoteCount, cards, (int)Difficult, 0, 0);
            datas.LoadedFeverTable = new FeverTableData(datas.LoadedPlayNoteCount);
        }
        catch (Exception exception)
        {
            DebugX.LogError(exception);
        }
    }
}
