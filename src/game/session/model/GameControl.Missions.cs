using Glimmerix.Cards;
using Glimmerix.Music;
using Glimmerix.Net;

namespace Glimmerix.Session;

public static partial class GameControl
{
    /// <summary>The challenge: a score to reach in one song, within a few tries. The server chooses it.</summary>
    public static class ChallengeMission
    {
        public const int TRYCOUNT_MAX = 3;

        public static short MusicCode { get; private set; } = -1;
        public static short MusicDifficult { get; private set; } = -1;
        public static int TargetScore { get; private set; } = -1;

        /// <summary>Tries left.</summary>
        public static int TryCount { get; private set; } = -1;

        /// <summary>Tries that were left before the last play.</summary>
        public static int BeforeCount { get; private set; }

        public static void Set(Challenge? challenge)
        {
            if (challenge == null)
                Clear();
            else
            {
                MusicCode = challenge.musicID;
                MusicDifficult = challenge.difficult;
                TargetScore = challenge.achieveReference;
                TryCount = challenge.remainingCount;
            }
        }

        /// <summary>Takes over the challenge from the server's reply to a completed play.</summary>
        public static void SetResult(Challenge? challenge)
        {
            BeforeCount = challenge == null ? -1 : Math.Min(challenge.remainingCount + 1, TRYCOUNT_MAX);
            Set(challenge);
        }

        public static void Clear() => (MusicCode, TargetScore, TryCount) = (-1, -1, -1);

        /// <summary>Whether there is a challenge that can be offered.</summary>
        public static bool IsMision() => !IsGlimmerixLeague && !RehearsalModeState && MusicCode >= 0 && MusicDifficult >= 0 && TryCount > 0;

        /// <summary>Whether playing this song counts as a try. If there is a song to unlock at this difficulty, it doesn't.</summary>
        public static bool IsMision(short musicCode, Difficult difficult) =>
            IsMision() && musicCode == MusicCode && (short)difficult == MusicDifficult && UnlockMission.GetMusicCode(difficult) < 0
            && !(MusicControl.GetData(musicCode) is { } song && CardControl.IsUnExposeGroup(song.GroupCode));

        /// <summary>Counts a failed try. The server isn't told, because it has counted the try at the start of the play.</summary>
        public static void CheckMissionNotServer()
        {
            if (IsMision(SelectedMusicCode, SelectedDifficult))
                BeforeCount = --TryCount;
        }

        public static void CheckMissionStateClear()
        {
            if (TryCount < 1)
                Clear();
        }

        /// <param name="callback">Gets whether the server has accepted it.</param>
        public static void GiveUp(Action<bool>? callback) => Game.giveUpChallenge(handle =>
        {
            if (handle.isSucceed)
                Clear();
            callback?.Invoke(handle.isSucceed);
        });
    }

    /// <summary>
    /// The song to unlock at each difficulty: the first locked song whose prior song is cleared. Clearing it unlocks it. Songs in the
    /// visible list come before those that a filter hides.
    /// </summary>
    public static class UnlockMission
    {
        static readonly Dictionary<Difficult, short> musicCode = [];

        public static void Update()
        {
            MusicControl.Data[] songs = [.. MusicControl.DisplayList, .. MusicControl.Listable];
            foreach (Difficult difficult in difficulties)
                musicCode[difficult] =
                    Array.Find(songs, song => IsLocked(song, difficult) && IsPriorCleared(song))?.Code ?? MusicControl.Data.None;
        }

        public static short GetMusicCode(Difficult difficult) => musicCode.GetValueOrDefault(difficult, (short)-1);

        public static bool IsMision(MusicControl.Data? song, Difficult difficult) =>
            GetMusicCode(difficult) is >= 0 and var code && (code == song?.Code || code == song?.Link?.Code);
    }
}
