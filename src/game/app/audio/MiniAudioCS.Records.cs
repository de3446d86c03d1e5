/*
 * Holds what the engine reports about an opened sound, and a list of failed opens and plays.
 * BufferInfo copies the native struct once when a sound is opened, and MiniAudioCS takes the
 * sound's length from it. AppendErrLog adds to the shared static list, and its callers do so only
 * while UseErrLogDataList is set.
 */
using Glimmerix.Native;

namespace Glimmerix.App;

public sealed partial class MiniAudioCS
{
    /// <summary>The properties of an opened sound.</summary>
    public sealed class BufferInfo
    {
        /// <summary>Bytes of the decoded sound.</summary>
        public int pcmSize;

        public int frequency;
        public int channelCount;
        public int bitrate;
        public float secTimeLength;
        public int pcmSizePerSec;

        /// <summary>
        /// Null stays null, and SetTimeTotal then answers 0.
        /// </summary>
        public static BufferInfo? From(MINIAUDIO_BUFFER_INFO? info)
        {
            if (info is not { } known)
                return null;

            var copy = new BufferInfo();
            copy.Setup(known);
            return copy;
        }

        public void Setup(MINIAUDIO_BUFFER_INFO info)
        {
            pcmSize = info.pcmSize;
            frequency = info.frequency;
            channelCount = info.channelCount;
            bitrate = info.bitrate;
            secTimeLength = info.secTimeLength;
            pcmSizePerSec = info.pcmSizePerSec;
        }

        public override string ToString() =>
            string.Format("{{pcmSize:{0}, frequency:{1}, chCnt:{2}, br:{3}, sec:{4}, pps:{5}}}",
                pcmSize, frequency, channelCount, bitrate, secTimeLength, pcmSizePerSec);
    }

    /// <summary>A sound that could not be opened or played.</summary>
    public sealed class ErrLogData
    {
        public enum State { Open, Play }

        public State state;
        public int ret;
        public PLAYTYPE playType;
        public int handle;
        public string? uri;
        public DateTime time;
        public string? msg;
    }

    /// <summary>
    /// 64 is only the starting capacity: the list grows beyond it.
    /// </summary>
    public static List<ErrLogData> ErrLogBuffer { get; } = new(capacity: 64);

    /// <summary>
    /// Reads the object's fields at the moment of the call, so OpenError has to call it before
    /// Forget clears Uri and PlayType.
    /// </summary>
    void AppendErrLog(ErrLogData.State state, int ret) => ErrLogBuffer.Add(new ErrLogData
    {
        state = state, ret = ret, playType = PlayType, handle = Handle, uri = Uri, time = DateTime.Now,
    });
}
