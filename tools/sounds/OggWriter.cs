using OggVorbisEncoder;

namespace Glimmerix.Sounds;

/// <summary>Encodes stereo sound to an Ogg Vorbis file that decodes to exactly as many frames as went in.</summary>
public static class OggWriter
{
    // The encoder swallows this many frames at the start.
    const int LeadIn = 1024;
    const int Block = 1024;

    /// <param name="loops">The sound is played in a loop: its end is encoded as running into its start.</param>
    public static byte[] Encode(float[] left, float[] right, int rate, float quality = 0.4f, bool loops = false)
    {
        int frames = left.Length;
        var info = VorbisInfo.InitVariableBitRate(2, rate, quality);
        var ogg = new OggStream(serialNumber: 1);
        var file = new MemoryStream();

        ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        WritePages(isComplete: true);

        var state = ProcessingState.Create(info);
        float[][] block = [new float[Block], new float[Block]];
        for (int start = -LeadIn; !ogg.Finished; start += Block)
        {
            for (int i = 0; i < Block; i++)
            {
                int frame = loops ? ((start + i) % frames + frames) % frames : start + i;
                bool isInside = frame >= 0 && frame < frames;
                block[0][i] = isInside ? left[frame] : 0;
                block[1][i] = isInside ? right[frame] : 0;
            }

            state.WriteData(block, Block);
            while (!ogg.Finished && state.PacketOut(out OggPacket packet))
            {
                bool isLast = packet.GranulePosition >= frames;
                ogg.PacketIn(isLast ? new OggPacket(packet.PacketData, true, frames, packet.PacketNumber) : packet);
                WritePages(isComplete: isLast);
            }
        }

        return file.ToArray();

        void WritePages(bool isComplete)
        {
            while (ogg.PageOut(out OggPage page, isComplete))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
