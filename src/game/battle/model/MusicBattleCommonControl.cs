using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>The table of a battle's numbers and sounds. A missing number is 0, and a missing sound is silent.</summary>
public static partial class MusicBattleCommonControl
{
    public sealed partial class Data
    {
        readonly MusicBattleCommonData model;

        public Data(MusicBattleCommonData model)
        {
            this.model = model;
            IntegerValueArr =
            [
                model.integerValue01 ?? 0, model.integerValue02 ?? 0, model.integerValue03 ?? 0, model.integerValue04 ?? 0,
                model.integerValue05 ?? 0,
            ];
            if (IsOutGameSound())
                AssetControl.AddDownloadPath(URL);
        }

        public short Code => model.code;
        public int[] IntegerValueArr { get; }
        public float FloatValue => (float)(model.floatValue ?? 0);

        public WWWFile.DownloadPath? URL => field ??= string.IsNullOrEmpty(model.url)
            ? null
            : AssetPathControl.ToSoundPath(model.url, AssetPathControl.PATH_FOLDER_MUSICBATTLE, $"{Code}", "");

        /// <summary>Whether this sound comes with the content. All others are downloaded while a battle loads.</summary>
        public bool IsOutGameSound() => Code == (short)MusicBattleCommonCodes.JUDGMENT_WIN_SOUND;
    }

    static readonly ContentTable<short, MusicBattleCommonData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    public static Data? Find(MusicBattleCommonCodes code) => table.Find((short)code);

    public static int GetValue(MusicBattleCommonCodes code, int index) => Find(code)?.IntegerValueArr[index] ?? 0;

    /// <param name="defaultValue">Only used if the row is missing. A row without a fraction returns 0.</param>
    public static float GetFloat(MusicBattleCommonCodes code, float defaultValue) => Find(code)?.FloatValue ?? defaultValue;

    public static WWWFile.DownloadPath? GetURL(MusicBattleCommonCodes code) => Find(code)?.URL;
}
