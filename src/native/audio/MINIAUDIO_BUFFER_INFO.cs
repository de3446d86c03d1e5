using System.Runtime.InteropServices;

namespace Glimmerix.Native;

/// <summary>What a sound is like, decoded to 16-bit samples.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MINIAUDIO_BUFFER_INFO
{
    public int pcmSize;
    public int frequency;
    public int channelCount;
    public int bitrate;
    public float secTimeLength;
    public int pcmSizePerSec;
}
