using Glimmerix.Net;

namespace Glimmerix.Battle;

// Members that nothing needs yet, of classes that are in use.

public sealed partial class IngameMusicBattleItemCycle
{
    public IReadOnlyList<Item> ItemSlotState => slots;
}

public static partial class MusicBattleCommonControl
{
    public sealed partial class Data
    {
        public string StringValue => model.stringValue ?? "";
        public bool BooleanValue => model.booleanValue ?? false;
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;

    public static string GetString(MusicBattleCommonCodes code) => Find(code)?.StringValue ?? "";
}

public static partial class MusicBattleControl
{
    public static bool IsSeasonResult => SeasonResult != null;
    public static bool IsRankUp => NextRankInfo != null;

    public sealed partial class CurrentMusicBattle
    {
        public MusicBattleInfo Raw => raw;

        public short Code => mine.seasonCode;
    }
}

public static partial class MusicBattleRewardControl
{
    public sealed partial class Data
    {
        public short Code => model.code;
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;
}

public static partial class MusicBattleSeasonControl
{
    public sealed partial class Data
    {
        public string HelpDescLocale => Say(model.helpDescLocale);
    }

    public static bool IsOpened => table.IsOpened;
    public static Dictionary<short, Data> Map => table.Map;
}
