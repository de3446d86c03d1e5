namespace Glimmerix.Net;

/// <summary>The 15 classes of the weekly league, lowest first.</summary>
public enum LeagueWeeklyClass
{
    CLASS_B1, CLASS_B2, CLASS_B3, CLASS_S1, CLASS_S2, CLASS_S3, CLASS_G1, CLASS_G2, CLASS_G3, CLASS_P1, CLASS_P2, CLASS_P3, CLASS_M1,
    CLASS_M2, CLASS_M3,
}

public enum ArenaWeeklyClass { CLASS_M }

public enum MusicBattleResultState { Win, Draw, Lose }
