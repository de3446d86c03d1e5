using System.Collections;
using System.Text;
using System.Text.Json;
using Glimmerix.Accounts;
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.League;

public static partial class MusicRankingControl
{
    /// <summary>The copy on the device: a folder for each player, a file for each song.</summary>
    public sealed partial class Data
    {
        public sealed class JsonCache
        {
            public short code { get; set; }
            public MusicRank? rankDataRaw { get; set; }
        }

        /// <summary>Writes the copy. The callback also comes after a failure, but not after a cancel.</summary>
        public void SaveCacheAsync(CancellableSignal? signal, Action? callback)
        {
            string path = PathOf(Code), text = "";
            CoroutineTaskManager.AddTask(Steps(signal, callback,
                () => Directory.CreateDirectory(Path.GetDirectoryName(path)!),
                () => text = JsonSerializer.Serialize(new JsonCache { code = Code, rankDataRaw = Raw }, WireJson.Options),
                () => AtomicFile.Write(path, Encoding.UTF8.GetBytes(text))));
        }

        static string PathOf(int musicCode) => $"{AssetControl.PATH_FOLDER_DATA}{UserControl.ObjectID}/{musicCode}.json";

        /// <summary>Runs one step in each frame. After a failure the others are left out, but the callback still comes.</summary>
        static IEnumerator Steps(CancellableSignal? signal, Action? done, params Action[] steps)
        {
            foreach (Action step in steps)
            {
                if (CancellableSignal.IsCanceled(signal) || !Try(step))
                    break;
                yield return null;
            }
            if (!CancellableSignal.IsCanceled(signal))
                done?.Invoke();
        }

        static bool Try(Action step)
        {
            try
            {
                step();
                return true;
            }
            catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or JsonException)
            {
                DebugX.LogWarning("MUSICRANK_CONTROL_SAVE_EXCEPT:{0}", problem.Message);
                return false;
            }
        }
    }
}
