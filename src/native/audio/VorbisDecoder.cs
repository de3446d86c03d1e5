using NVorbis;
using NVorbis.Contracts;

namespace Glimmerix.Native;

/// <summary>Decodes one Ogg Vorbis file to 16-bit samples, from any frame on. One thread at a time.</summary>
sealed class VorbisDecoder
{
    const int HeaderPackets = OggPackets.HeaderPackets;
    const int MaxFramesPerPacket = 4096;
    const int MinRate = 8_000;
    public const int MaxRate = 192_000;

    readonly OggPackets packets;
    readonly PacketReader reader;
    readonly StreamDecoder decoder;
    readonly float[] samples;

    /// <summary>Frames at the start that are decoded and not heard.</summary>
    readonly long lead;
    long position;

    public int Rate => decoder.SampleRate;
    public int Channels => decoder.Channels;
    public int Bitrate => decoder.NominalBitrate;
    public long Frames => packets.Frames - lead;
    public double Seconds => (double)Frames / Rate;

    /// <summary>Throws if this isn't a whole sound file. The exception can be of any type.</summary>
    public VorbisDecoder(ReadOnlySpan<byte> file)
    {
        packets = new OggPackets(file);
        if (packets.Count <= HeaderPackets)
            throw new InvalidDataException("The Ogg file holds no sound.");

        VorbisSetup.Check(packets[0].Span, packets[2].Span);
        reader = new PacketReader(packets);
        decoder = new StreamDecoder(reader) { ClipSamples = false };
        if (Rate is < MinRate or > MaxRate)
            throw new InvalidDataException($"A sound of {Rate} samples a second cannot be played.");
        samples = new float[1024 * Channels];

        lead = CountFromFirstPacket();
        if (Frames <= 0 || packets.Frames > (long)packets.Count * MaxFramesPerPacket)
            throw new InvalidDataException("The Ogg file holds no sound, or claims more than its packets can hold.");
        Seek(0);
    }

    /// <summary>
    /// A sound that was cut out of a longer one doesn't begin at 0. The first page has the time of its end, and its packets tell how long
    /// it is. Returns how much of the sound lies before 0.
    /// </summary>
    long CountFromFirstPacket()
    {
        int first = 0;
        while (packets.Marks[first].Packets <= HeaderPackets)
            first++;

        // The decoder hands over the function that BlockSize needs only when it seeks.
        decoder.SeekTo(0, SeekOrigin.Begin);
        long start = packets.Marks[first].Frames;
        for (int packet = HeaderPackets + 1; packet < packets.Marks[first].Packets; packet++)
            start -= (reader.BlockSize(packet - 1) + reader.BlockSize(packet)) / 4;

        // A last page that is too short is cut at its end.
        if (start < 0 && first == packets.Marks.Length - 1)
            return 0;

        packets.MoveMarks(first, -start);
        return Math.Max(0, -start);
    }

    /// <summary>The next read begins at this frame.</summary>
    public void Seek(long frame)
    {
        // Decoding can only begin at the end of a page. The frames from there to the wanted one are skipped.
        frame += lead;
        long start = 0;
        foreach (OggPackets.Mark mark in packets.Marks)
            if (mark.Packets > HeaderPackets + 1 && mark.Frames + MaxFramesPerPacket <= frame)
                start = mark.Frames;

        decoder.SeekTo(start, SeekOrigin.Begin);
        position = start + reader.SkippedFrames;
        while (position < frame && ReadSamples(frame - position) > 0)
        {
        }
    }

    /// <summary>Fills both channels, which are the same for a mono file. Answers fewer frames only at the end.</summary>
    public int Read(Span<short> left, Span<short> right)
    {
        int done = 0;
        for (int read; done < left.Length && (read = ReadSamples(left.Length - done)) > 0;)
        {
            for (int i = 0; i < read; i++, done++)
            {
                left[done] = ToShort(samples[i * Channels]);
                right[done] = ToShort(samples[(i + 1) * Channels - 1]);
            }
        }

        return done;
    }

    /// <summary>Reads at most up to the end that the file names, since the decoder itself may go on.</summary>
    int ReadSamples(long wanted)
    {
        int frames = (int)Math.Min(Math.Min(wanted, packets.Frames - position), samples.Length / Channels);
        int read = decoder.Read(samples, 0, frames * Channels) / Channels;
        position += read;
        return read;
    }

    static short ToShort(float sample) => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue);

    sealed class PacketReader(OggPackets packets) : NVorbis.Contracts.IPacketProvider
    {
        // An empty comment packet replaces the file's own, whose texts nobody needs.
        static readonly byte[] noComments = [3, .. "vorbis"u8, 0, 0, 0, 0, 0, 0, 0, 0, 1];

        int next;
        GetPacketGranuleCount? framesOf;

        public bool CanSeek => true;
        public int StreamSerial => 0;

        /// <summary>How much later than asked for the decoder starts after a seek.</summary>
        public int SkippedFrames { get; private set; }

        public long GetGranuleCount() => packets.Frames;
        public IPacket? PeekNextPacket() => next < packets.Count ? Make(next) : null;
        public IPacket? GetNextPacket() => next < packets.Count ? Make(next++) : null;

        /// <summary>Goes to 0 or the end of a page. The decoder also needs the packet before that place.</summary>
        public long SeekTo(long granulePos, int preRoll, GetPacketGranuleCount getPacketGranuleCount)
        {
            next = HeaderPackets;
            (SkippedFrames, framesOf) = (0, getPacketGranuleCount);
            if (granulePos == 0)
                return 0;

            foreach (OggPackets.Mark mark in packets.Marks)
                if (mark.Frames == granulePos)
                    next = mark.Packets - preRoll;

            // A long block followed by a short one is complete beyond its middle, and the decoder drops that part.
            SkippedFrames = Math.Max(0, BlockSize(next) - BlockSize(next + 1)) / 4;
            return granulePos;
        }

        /// <summary>The size of a packet's block. It is known after the first seek.</summary>
        public int BlockSize(int packet)
        {
            int sizes = packets[0].Span[28], shortBlock = 1 << (sizes & 15);
            return packet < packets.Count && framesOf!(Make(packet)) > shortBlock / 2 ? 1 << (sizes >> 4) : shortBlock;
        }

        Packet Make(int index)
        {
            bool isLast = index == packets.Count - 1;
            return new Packet(index == 1 ? noComments : packets[index])
            {
                IsEndOfStream = isLast,
                GranulePosition = isLast ? packets.Frames : null,
            };
        }
    }

    sealed class Packet(ReadOnlyMemory<byte> data) : DataPacket
    {
        int read;

        protected override int TotalBits => data.Length * 8;
        protected override int ReadNextByte() => read < data.Length ? data.Span[read++] : -1;

        public override void Reset()
        {
            base.Reset();
            read = 0;
        }
    }
}
