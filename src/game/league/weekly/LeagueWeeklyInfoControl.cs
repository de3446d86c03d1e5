/*
 * Looks up the weekly league's classes in a content table and wraps each row in a Data, whose
 * texts pass through Say whenever they are read. LeagueControl.Open finds the player's class here.
 */
using Glimmerix.Content;
using Glimmerix.Net;

namespace Glimmerix.League;

/// <summary>The classes of the weekly league.</summary>
public static partial class LeagueWeeklyInfoControl
{
    public sealed partial class Data(LeagueWeeklyInfoData model)
    {
        public string ClassName => Say(model.className);
        /// <summary>
        /// A row without a colour gives default, so ToColor32 isn't called with an empty code.
        /// </summary>
        public Color32 ClassColor => string.IsNullOrEmpty(model.classColor) ? default : OrvelExtension.ToColor32(model.classColor);
        public string? TipImageUrl => model.tipImage;

        /// <summary>How many members of a group go down, and how many go up.</summary>
        public short Degrade => model.degrade;

        public short Promote => model.promote;
        public string BonusReward => Say(model.rateLocale);
        public string BonusText => Say(model.bonusLocale);
    }

    static readonly ContentTable<short, LeagueWeeklyInfoData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    /// <summary>
    /// The table's keys are short, hence the cast.
    /// </summary>
    public static Data? Find(int code) => table.Find((short)code);
}
