namespace Glimmerix.Play;

public sealed partial class IngameView
{
    /// <summary>The channel of the event that starts the song, and the id of the object that it refers to.</summary>
    public const int MUSIC_START_ID = 31, MusicObjectId = 1;

    public const int TRACK_MAX_NUM = 13;

    public enum STATE { Waiting, Idle, ReadyToStart, Intro, DelayTime, Running, Stopped, EndingRaveFinal, Ending }

    /// <summary>The events that the scene gets.</summary>
    public enum EVENT
    {
        Clear, Gameover, Lobby, SelectMusic, Retry, Restart, Error, DeprecatedInterface_SendLeague, DeprecatedInterface_ClearAutoSync,
        DeprecatedInterface_ClearTutorial, ForceClear,
    }

    public enum INGAME_SFX { RAVE1, RAVE2, RAVE3, RAVE4, RAVEFAIL, PAUSE, RESUMEBEEP, SELECT, CANCEL, GAMEOVER, MaxNum }

    public enum DIFFICULT_MODE { Easy, Normal, Hard }

    /// <summary>The layouts of the lanes. The numbers are the types of charts.</summary>
    public enum MODE { Unknown = -1, _4K = 104, _7K = 107, _13K = 113 }

    /// <summary>The levels of the fever. <see cref="Begin"/> is reached when the life is full. The levels above it give a bonus.</summary>
    public enum FEVER { LifeGauge, Begin, Fever, FeverEx, FeverEx2, FeverFinal, FeverMaxNum }

    /// <summary>The effects of an opponent's items on the track.</summary>
    public enum LANE_EFFECT { SPEED_UP, SPEED_DOWN, FADE_IN, FADE_OUT, NONE }

    public enum CardType { None, Card, LiveTheme }

    /// <summary>One member's card in a play.</summary>
    public sealed record IngameCard
    {
        public int Grade { get; init; }
        public int Level { get; init; }

        /// <summary>While the card is in front, its score makes notes worth more, and its energy makes misses cost less.</summary>
        public int Score { get; init; }

        public int Energy { get; init; }

        /// <summary>Whether the card lights up for the theme bonus.</summary>
        public bool IsRaveBonusEffect { get; init; }

        public CardType cardType { get; init; }
        public bool isSignature { get; init; }
    }
}
