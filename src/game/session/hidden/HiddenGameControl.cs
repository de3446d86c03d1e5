using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Music;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Session;

/// <summary>
/// Hidden songs. If the result of a play meets the conditions of one, it may be started by chance right after the result, unasked.
/// </summary>
public static partial class HiddenGameControl
{
    public sealed partial class Data(HiddenGameData model)
    {
        // The game's clock may differ from the server's by a few seconds.
        const int Margin = 5;

        public HiddenGameData model { get; } = model;
        public List<Condition> Conditions { get; } = ReadScript(model.conditionScript);
        public Term ValidDate { get; } = new(model.timeStartAt, model.timeEndAt, Margin, -Margin);

        public WWWFile.DownloadPath LoadingImagePath { get; } =
            AssetPathControl.ToImagePath(model.loadingImage, AssetPathControl.PATH_FOLDER_IMAGE_HIDDEN, $"{model.code}");

        public short MusicCode => model.musicCode;
        public Difficult? ForceDifficult => model.forceDifficult;
        public float Rate => model.rate;

        public override string ToString() => model.ToString();
    }

    static readonly ContentTable<short, HiddenGameData, Data> table = new(static row => new Data(row));

    public static bool IsEnabled { get; private set; }

    /// <summary>Returns a random number from 0 to 1.</summary>
    public static Func<double> Luck { get; set; } = Random.Shared.NextDouble;

    public static void Open()
    {
        table.Open();
        IsEnabled = true;
        HashSet<short> queued = [];
        foreach (Data row in table.All)
        {
            AssetControl.AddDownloadPath(row.LoadingImagePath);
            if (queued.Add(row.MusicCode) && MusicControl.GetData(row.MusicCode) is { } song)
                QueueFiles(song, row.ForceDifficult);
        }
    }

    public static void Close() => table.Close();

    /// <summary>Returns the first hidden song that the play which has just ended leads to. Usually there is none.</summary>
    public static Data? GetHiddenGame()
    {
        if (!IsEnabled || SceneControl.SceneId != SceneControl.SCENE_TYPE.Result)
            return null;

        return table.All.FirstOrDefault(static row =>
            row != GameControl.SelectedHiddenGame && MusicControl.GetData(row.MusicCode) != null
            && row.Rate != 0 && Luck() <= row.Rate && row.ValidDate.Contains(TimeControl.RealTime)
            && row.Conditions.TrueForAll(condition => condition.Test(row)));
    }

    // A hidden song starts without asking for a download, so its files are downloaded before.
    static void QueueFiles(MusicControl.Data song, Difficult? only)
    {
        AssetControl.AddDownloadPath(song.ImagePath);
        AssetControl.AddDownloadPath(song.SoundDownloadPath);
        foreach (Difficult difficult in only is { } forced ? [forced] : Enum.GetValues<Difficult>())
            AssetControl.AddDownloadPath(song.SeqDownloadPath(difficult));
    }
}
