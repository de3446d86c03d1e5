using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.League;

/// <summary>The classes of the weekly league.</summary>
public static class LeagueWeeklyInfoControl
{
    public sealed class Data(LeagueWeeklyInfoData model)
    {
        public short Code => model.code;
        public string ClassName => LocaleControl.GetString(model.className);
        public Color32 ClassColor => string.IsNullOrEmpty(model.classColor) ? default : OrvelExtension.ToColor32(model.classColor);
        public string? TipImageUrl => model.tipImage;

        /// <summary>So many of a group go down, and so many go up.</summary>
        public short Degrade => model.degrade;

        public short Promote => model.promote;
        public double ScoreRate => model.scoreRate;
        public string BonusReward => LocaleControl.GetString(model.rateLocale);
        public string BonusText => LocaleControl.GetString(model.bonusLocale);
    }

    static readonly ContentTable<short, LeagueWeeklyInfoData, Data> table = new(static row => new Data(row));

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    public static Data? Find(int code) => table.Find((short)code);
}
