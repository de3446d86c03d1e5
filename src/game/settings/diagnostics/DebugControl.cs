using System.Text;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Native;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Settings;

/// <summary>Copies warnings and errors into a file, one for each run of the program, with what the game was doing then.</summary>
public static partial class DebugControl
{
    const double Megabyte = 1 << 20;

    // Only held while the file is written. Collecting an entry's data may need locks that another logging thread holds.
    static readonly Lock writing = new();

    /// <summary>The entry that this thread is writing. Messages that it logs meanwhile are ignored, or they would never end.</summary>
    [ThreadStatic]
    static StringBuilder? entry;

    static ulong logPlayTime;
    static int errorLogLimit = 200;

    public static string ErrorLogFilePath { get; private set; } = "";

    /// <summary>Begins the file. After a restart within the program, the same file and the same limit of entries continue.</summary>
    public static void Open()
    {
        Close();
        if (ErrorLogFilePath.Length == 0)
        {
            DateTime now = DateTime.UtcNow;
            logPlayTime = seq.seq_platform_time_ms();
            ErrorLogFilePath = $"{OrvelPath.TempPath}/gx_error.{now.Year}.{now.Month}.{now.Day}.{now.Hour}.{now.Minute}.{now.Second}.txt";
        }

        Log.Written += LogCallback;
    }

    public static void Close() => Log.Written -= LogCallback;

    static void LogCallback(LogLevel type, string condition, string? stackTrace)
    {
        if (type == LogLevel.Info || entry != null || Interlocked.Decrement(ref errorLogLimit) < 0)
            return;

        entry = new StringBuilder();
        Quietly(() =>
        {
            string comment = GetErrorComment(condition, stackTrace ?? Environment.StackTrace, type);
            lock (writing)
                File.AppendAllText(ErrorLogFilePath, comment);
        });
        entry = null;
    }

    static string GetErrorComment(string log, string stackTrace, LogLevel type)
    {
        Line(static () => "----------");
        Line(() => $"* state:{type}");
        Line(() => $"* log:{log}");
        Line(static () => "* callstack:");
        foreach ((int i, string frame) in stackTrace.Split('\n').Select(static frame => frame.TrimEnd('\r')).Index())
        {
            if (frame.Length > 0)
                Line(() => $"    [{i}] {frame}");
        }

        Line(static () => $"* date(utc):{DateTime.UtcNow}");
        Line(static () => $"* version:{VersionControl.VersionStringDevelopment}, os:{Device.OperatingSystem}, device:{Device.Model}, "
            + $"type:{Device.Kind}, name:{Device.Name}");
        Line(static () => $"* asset:{Client.apiVersion}, i:{AssetControl.InstalledAssetVersion}");
        Line(static () => $"* scene:{SceneControl.SceneId}");
        Line(static () => $"* user:{(Preferences.GetString("User_Id") is { Length: > 0 } user ? user : "null")}");
        Line(static () => $"* playtime:{(seq.seq_platform_time_ms() - logPlayTime) / 1000.0} sec");
        Line(static () => $"* restart:{Restart.Generation}");
        Quietly(DescribeFiles);
        return entry!.Append("\r\n").ToString();
    }

    static void DescribeFiles()
    {
        PoolDictionary<string, WWWFile.Data>? cache = WWWFile.RamCacheMap;
        Line(() => $"* wwwfile.ramcache size:{(cache?.WeightCurrent ?? 0) / Megabyte} MB, count:{cache?.Count ?? 0}, "
            + $"commited:{cache?.CommitCount ?? 0}");
        if (cache == null)
            return;

        foreach ((int i, WWWFile.LoadWorker worker) in WWWFile.LoadWorkers.Index())
            Line(() => $"* wwwfile.worker[{i}]:{worker.state}");
        Line(static () => $"* wwwfile.worker(solo):{WWWFile.SoloList.Count}");
    }

    static void Line(Func<string> text) => Quietly(() => entry!.Append("\r\n" + text()));

    static void Quietly(Action work)
    {
        try
        {
            work();
        }
        catch (Exception)
        {
            // An error here can't be logged, since this is the log.
        }
    }
}
