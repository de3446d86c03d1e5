namespace Glimmerix.Play;

public sealed partial class IngameView
{
    /// <summary>The channel of the event that starts the song, and the object that it refers to.</summary>
    public const int MUSIC_START_ID = 31, MusicObjectId = 1;

    public const int TRACK_MAX_NUM = 13;

    public enum STATE { Waiting, Idle, ReadyToStart, Intro, DelayTime, Running, Stopped, EndingRaveFinal, Ending }

    /// <summary>What the scene is told.</summary>
    public enum EVENT
    {
        Clear, Gameover, Lobby, SelectMusic, Retry, Restart, Error, DeprecatedInterface_SendLeague, DeprecatedInterface_ClearAutoSync,
        DeprecatedInterface_ClearTutorial, ForceClear,
    }

    public enum INGAME_SFX { RAVE1, RAVE2, RAVE3, RAVE4, RAVEFAIL, PAUSE, RESUMEBEEP, SELECT, CANCEL, GAMEOVER, MaxNum }

    public enum DIFFICULT_MODE { Easy, Normal, Hard }

    /// <summary>The lanes, by the chart's type.</summary>
    public enum MODE { Unknown = -1, _4K = 104, _7K = 107, _13K = 113 }

    /// <summary>Life has to be full for <see cref="Begin"/>; the levels above it bring a bonus.</summary>
    public enum FEVER { LifeGauge, Begin, Fever, FeverEx, FeverEx2, FeverFinal, FeverMaxNum }

    /// <summary>What an opponent's item does to the track.</summary>
    public enum LANE_EFFECT { SPEED_UP, SPEED_DOWN, FADE_IN, FADE_OUT, NONE }

    public enum CardType { None, Card, LiveTheme }

    /// <summary>One member's card in a play.</summary>
    public sealed record IngameCard
    {
        public int Grade { get; init; }
        public int Level { get; init; }

        /// <summary>While it is in front, notes are worth more by its score, and misses cost less by its energy.</summary>
        public int Score { get; init; }

        public int Energy { get; init; }

        /// <summary>Whether it lights up for the theme bonus.</summary>
        public bool IsRaveBonusEffect { get; init; }

        public CardType cardType { get; init; }
        public bool isSignature { get; init; }
    }
}
