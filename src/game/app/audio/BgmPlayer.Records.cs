namespace Glimmerix.App;

public static partial class BgmPlayer
{
    /// <summary>One channel.</summary>
    public sealed class BgmData
    {
        public string name = "";
        public MiniAudioCS? audio;
        public bool isLoop;
        public bool isStreaming;

        /// <summary>The play id of a sound that is decoded whole. It gets one when it starts; a stream uses its handle instead.</summary>
        public int pcmPlayId = -1;
        public int pcmUniqueKey = -1;

        /// <summary>Opened in advance and not started yet.</summary>
        public bool isWait;

        internal int PlayId => isStreaming ? audio?.Handle ?? -1 : pcmPlayId;

        internal bool IsOver => !isWait && !IsSounding;

        bool IsSounding => MiniAudioCS.mina_is_valid(PlayId, isStreaming ? audio?.UniqueKey ?? -1 : pcmUniqueKey) == MiniAudioCS.MINA_OK
            && MiniAudioCS.GetState(PlayId) != MiniAudioCS.MINA_STATE_STOPPED;

        internal bool Start(float volume, bool loop)
        {
            isWait = false;
            isLoop = loop;
            int playId = audio?.Play(volume, Middle, 0, loop) ?? -1;
            if (playId >= 0 && !isStreaming)
                (pcmPlayId, pcmUniqueKey) = (playId, MiniAudioCS.GetUniqueKey(playId));
            return playId >= 0;
        }

        public void Close()
        {
            audio?.Close();
            audio = null;
        }
    }

    /// <summary>A sound that was played.</summary>
    public sealed class PlayData
    {
        public string LastPlayBgmName = "";
        public bool isPreview;
    }
}
