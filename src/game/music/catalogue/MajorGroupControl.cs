using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Music;

/// <summary>Major groups. Each contains several groups that share one name and emblem.</summary>
public static partial class MajorGroupControl
{
    /// <summary>Added to the code of a major group, so that its emblem isn't mixed up with that of a group.</summary>
    public const int MAJOR_EMBLEM_CODE = 2_100_000_000;

    public static bool IsOpened { get; private set; }
    public static Dictionary<short, Data> Map { get; private set; } = [];

    public static void Open()
    {
        Close();
        IsOpened = true;
        Map = Storage<short, MajorGroupData>.KeyValues.ToDictionary(static row => row.Key, static row => new Data(row.Value));
    }

    public static void Close() => (IsOpened, Map) = (false, []);

    public static Data? Find(int code) => code == (short)code ? Map.GetValueOrDefault((short)code) : null;

    public sealed partial class Data
    {
        public readonly MajorGroupData model;

        public Data(MajorGroupData row)
        {
            model = row;
            EmblemImagePath = AssetPathControl.ToImagePath(row.emblemImage, AssetPathControl.PATH_FOLDER_IMAGE_EMBLEM, $"{EmblemCode}");
            AssetControl.AddDownloadPath(EmblemImagePath);
        }

        public short Code => model.code;
        public int EmblemCode => Code + MAJOR_EMBLEM_CODE;
        public string Name => Say(model.localeName);
        public WWWFile.DownloadPath EmblemImagePath { get; }
    }
}
