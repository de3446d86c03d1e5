using System.Collections;
using Glimmerix.App;
using Glimmerix.Storage;

namespace Glimmerix.Content;

/// <summary>Copies packaged files out of an expansion file, since sound and video players can't open them there.</summary>
public static partial class AssetControl
{
    /// <summary>What became of one file.</summary>
    public sealed record CopyResult(CopyResult.RESULT result, string fileName, string outputPath, string? error = null)
    {
        public enum RESULT
        {
            /// <summary>It failed.</summary>
            UNKNOWN,

            /// <summary>It was there already.</summary>
            EXIST,
            CREATE, REQUEST_ERROR, CHANGE,
        }
    }

    const string StreamingVersionKey = "STREAMING_ASSET_VERSION";

    /// <summary>The version of the game whose packaged files have been copied.</summary>
    public static string StreamingAssetVersion
    {
        get => Preferences.GetString(StreamingVersionKey);
        set => Preferences.SetString(StreamingVersionKey, value);
    }

    /// <summary>Whether the packaged files lie in an expansion file, out of which they must be copied.</summary>
    public static bool IsAndroidOBBPath() =>
        PATH_FOLDER_BUILTIN.Contains($"{ProjectInfo.ETCInfo.GetPackageName()}.obb", StringComparison.Ordinal);

    /// <summary>Copies packaged files to where they are read. The callback comes even if some copies failed.</summary>
    public static void CopyToPersistentDataPathFromStreamingAsset(string[] originPath, Action<CopyResult[]>? onComplete) =>
        CoroutineTaskManager.AddTask(ExtractObbDatasets(originPath, onComplete));

    static IEnumerator ExtractObbDatasets(string[] originPath, Action<CopyResult[]>? onComplete)
    {
        var names = new ChangeFolderName();
        if (names.CheckRootFolderName(OrvelPath.DocumentPath, forced: true))
            names.RecursiveChangeFolderName(OrvelPath.DocumentPath, isChangeChaos: true);

        string version = $"{VersionControl.VersionString}.{VersionControl.BuildNumber}";
        bool isNewAsset = StreamingAssetVersion != version;
        var results = new CopyResult[originPath.Length];
        for (int i = 0; i < results.Length; i++)
        {
            string name = originPath[i], target = OrvelPath.DocumentPath + names.Conversion(name, originToChaos: true);
            if (!isNewAsset && File.Exists(target))
            {
                results[i] = new CopyResult(CopyResult.RESULT.EXIST, name, target);
                continue;
            }

            using var request = WebRequest.Get(OrvelExtension.ToBuiltInUrl(PATH_FOLDER_BUILTIN + name));
            yield return request.Send();
            results[i] = request.IsSuccess
                ? Save(request, name, target, isNewAsset)
                : new CopyResult(CopyResult.RESULT.UNKNOWN, name, target, request.ErrorText);
        }

        if (Array.TrueForAll(results, static copy => copy.result != CopyResult.RESULT.UNKNOWN))
            StreamingAssetVersion = version;
        onComplete?.Invoke(results);
    }

    static CopyResult Save(WebRequest request, string fileName, string outputPath, bool isChange)
    {
        try
        {
            AtomicFile.Write(outputPath, request.Data);
            return new CopyResult(isChange ? CopyResult.RESULT.CHANGE : CopyResult.RESULT.CREATE, fileName, outputPath);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new CopyResult(CopyResult.RESULT.UNKNOWN, fileName, outputPath, e.Message);
        }
    }
}
