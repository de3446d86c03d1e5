using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Battle;

/// <summary>The rewards of the seasons, in tiers by the number of wins.</summary>
public static partial class MusicBattleRewardControl
{
    public sealed partial class Data(MusicBattleRewardData model)
    {
        public short SeasonCode => model.seasonCode;

        /// <summary>The lowest number of wins. Like <see cref="WinMax"/>, it is -1 if the tier has no such limit.</summary>
        public int WinMin => model.winMin ?? -1;

        public int WinMax => model.winMax ?? -1;

        /// <summary>Always three; one that the tier lacks has no icon.</summary>
        public (WWWFile.DownloadPath? Icon, int Quantity)[] Rewards =>
            [Reward(model.icon1, model.quantity1), Reward(model.icon2, model.quantity2), Reward(model.icon3, model.quantity3)];

        static (WWWFile.DownloadPath?, int) Reward(short? icon, int? quantity) =>
            (icon is { } code ? ExtraResourceControl.FindPath(code) : null, quantity ?? 0);
    }

    static readonly ContentTable<short, MusicBattleRewardData, Data> table = new(static row => new Data(row));

    public static void Open() => table.Open();

    public static void Close() => table.Close();

    /// <summary>The open season's tiers, the best first.</summary>
    public static List<Data> GetCurrentRewardList() =>
    [
        .. table.All.Where(static tier => tier.SeasonCode == MusicBattleControl.CurrentSeasonCode)
            .OrderByDescending(static tier => tier.WinMin),
    ];
}
