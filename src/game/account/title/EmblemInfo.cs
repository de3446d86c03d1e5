using System.Collections;
using System.Globalization;
using System.Text;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Storage;
using Microsoft.VisualBasic.FileIO;

namespace Glimmerix.Accounts;

/// <summary>
/// The emblems of the groups. The title and the busy overlay show them before any data table is loaded, so they have a table of their own,
/// which comes with the game. The content update replaces it.
/// </summary>
public sealed partial class EmblemInfo
{
    const int HeaderLines = 3;

    public EmblemInfo(string id, int code, short index, string emblemImageUrl)
    {
        this.id = id;
        this.code = code;
        this.index = index;
        this.emblemImageUrl = emblemImageUrl;
        if (isValid)
            imagePath = $"{PATH_INSTALL_FOLDER}{code}.i.bytes";
    }

    public string id { get; }

    /// <summary>The group's code. Groups that belong together share one emblem, whose code is above 2,100,000,000.</summary>
    public int code { get; }

    /// <summary>Its place in the order of emblems.</summary>
    public int index { get; private set; }
    public string emblemImageUrl { get; }
    public string imagePath { get; } = "";
    public bool isValid => id.Length > 0 && code != -1 && index != -1 && emblemImageUrl.Length > 0;

    public WWWFile.DownloadPath DownloadPath => field ??= new WWWFile.DownloadPath(
        WWWFile.TYPE.Texture, emblemImageUrl, imagePath, UriQuery.ExtractQueryText(emblemImageUrl), shared: true);

    /// <summary>Where the pictures and their table are installed.</summary>
    public static string PATH_INSTALL_FOLDER => AssetControl.PATH_FOLDER_IMAGE_EMBLEM;
    public static string PATH_INSTALL_CSV => AssetControl.PATH_FILE_EMBLEM_LOADING;

    /// <summary>The emblems in the order in which they are shown.</summary>
    public static List<EmblemInfo> OrderList { get; private set; } = [];

    /// <summary>The lines above the table's rows. They are copied to a new table.</summary>
    public static string[] CsvHeader { get; private set; } = ["", "", ""];

    /// <summary>Whether there is nothing more to wait for: the emblems are there, or there are none.</summary>
    public static bool IsLoaded { get; private set; }

    public static void BuildEmblemsRuntime(CancellableSignal? signal)
    {
        IsLoaded = false;
        CoroutineTaskManager.AddTask(OnBuildEmblemsRuntime(signal));
    }

    static IEnumerator OnBuildEmblemsRuntime(CancellableSignal? signal)
    {
        List<EmblemInfo> found = [];
        string installed = PATH_INSTALL_CSV;
        string?[] sources = [File.Exists(installed) ? MakeFileUri.Rebuild(installed) : null, OrvelExtension.ToBuiltInUrl(installed)];
        foreach (string? source in sources)
        {
            if (source is null || found.Count > 0)
                continue;

            WWWFile.Result load = URLsControl.LoadFrom_Location(
                WWWFile.TYPE.Bytes, WWWFile.Location.CreateBuiltIn(source), 0, WWWFile.ORDER.Default, null);
            while (load.Value is { IsDone: false })
                yield return null;
            if (CancellableSignal.IsCanceled(signal))
                yield break;

            if (load.Value is { IsSucceed: true, Bytes: { } table })
                found = Read(table);
            else
                DebugX.LogWarning($"BUILTIN_EMBLEM_LOAD_FAILED:{load.Value?.Error}, EXCEPT:{load.Value?.Except}");
        }

        Take(found);
        for (int i = 0; i < OrderList.Count; i++)
            OrderList[i].index = i;

        yield return LoadingIndicator.OnLoadEmblems(OrderList);
        IsLoaded = !CancellableSignal.IsCanceled(signal);
    }

    static void Take(IEnumerable<EmblemInfo> emblems) => OrderList = [.. emblems.OrderBy(static emblem => emblem.index)];

    /// <summary>Reads the table's rows. Those without a valid emblem are left out.</summary>
    static List<EmblemInfo> Read(byte[] table)
    {
        var found = new List<EmblemInfo>();
        string[] lines = Encoding.UTF8.GetString(table).ReplaceLineEndings("\n").Split('\n');
        CsvHeader = [.. lines.Take(HeaderLines)];
        using var csv = new TextFieldParser(new StringReader(string.Join('\n', lines.Skip(HeaderLines)))) { Delimiters = [","] };
        try
        {
            while (csv.ReadFields() is { } row)
            {
                if (row is [var id, var code, var index, var url, ..]
                    && int.TryParse(code, CultureInfo.InvariantCulture, out int number)
                    && short.TryParse(index, CultureInfo.InvariantCulture, out short place)
                    && new EmblemInfo(id, number, place, url) is { isValid: true } emblem)
                    found.Add(emblem);
            }
        }
        catch (MalformedLineException error)
        {
            DebugX.LogWarning($"The table of emblems is damaged: {error.Message}");
        }

        return found;
    }

    /// <summary>Replaces the emblems with those of new content.</summary>
    /// <param name="csvVer">The version of the groups' table that they come from.</param>
    /// <param name="callback">Not called if the new table could not be saved.</param>
    public static void UpdateNewEmblems(CancellableSignal? signal, string csvVer, List<EmblemInfo> newEmblems, Action? callback) =>
        CoroutineTaskManager.AddTask(OnUpdateNewEmblems(signal, csvVer, newEmblems, callback));

    static IEnumerator OnUpdateNewEmblems(CancellableSignal? signal, string csvVer, List<EmblemInfo> newEmblems, Action? callback)
    {
        if (CancellableSignal.IsCanceled(signal))
            yield break;

        EmblemInfo[] sorted = [.. newEmblems.OrderBy(static emblem => emblem.index)];
        if (!WWWFile.FileExists(PATH_INSTALL_CSV, csvVer) && !Write(sorted, csvVer))
            yield break;

        Take(sorted);
        yield return LoadingIndicator.OnLoadEmblems(OrderList);
        if (!CancellableSignal.IsCanceled(signal))
            callback?.Invoke();
    }

    static bool Write(EmblemInfo[] emblems, string version)
    {
        IEnumerable<string> rows = emblems.Select(static (emblem, place) =>
            string.Create(CultureInfo.InvariantCulture, $"{Cell(emblem.id)},{emblem.code},{place},{Cell(emblem.emblemImageUrl)}"));
        try
        {
            AtomicFile.Write(PATH_INSTALL_CSV, Encoding.UTF8.GetBytes(string.Join('\n', [.. CsvHeader, .. rows])));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DebugX.LogWarning($"The table of emblems can't be kept: {error.Message}");
            return false;
        }

        WWWFile.UpdateVersionInfo(WWWFile.MakeVersionPath(PATH_INSTALL_CSV), version);
        return true;
    }

    static string Cell(string text) => text.AsSpan().ContainsAny(',', '"', '\n') ? $"\"{text.Replace("\"", "\"\"")}\"" : text;
}
