using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Glimmerix.Native;

/// <summary>
/// Splits an Ogg file into its packets, and notes after which packet how much of the sound is complete. It only accepts a whole, undamaged
/// file with a single stream.
/// </summary>
sealed class OggPackets
{
    public const int HeaderPackets = 3;
    const int HeaderLength = 27;
    static readonly uint[][] checksums = MakeChecksums();

    readonly byte[] data;
    readonly List<int> ends = [];
    readonly List<Mark> marks = [];

    /// <summary>The first <paramref name="Frames"/> frames are complete once <paramref name="Packets"/> packets are decoded.</summary>
    public readonly record struct Mark(long Frames, int Packets);

    public int Count => ends.Count;
    public long Frames => marks[^1].Frames;
    public ReadOnlySpan<Mark> Marks => CollectionsMarshal.AsSpan(marks);
    public ReadOnlyMemory<byte> this[int packet] => data.AsMemory(Start(packet)..ends[packet]);

    public OggPackets(ReadOnlySpan<byte> file)
    {
        data = new byte[file.Length];
        int used = 0, pages = 0;
        uint serial = 0;
        for (bool isLast = false; !isLast; pages++)
        {
            if (file.Length < HeaderLength || !file.StartsWith("OggS\0"u8))
                throw new InvalidDataException(pages == 0 ? "This is no Ogg file." : $"The Ogg file breaks off after {pages} pages.");

            ReadOnlySpan<byte> lengths = Take(file, HeaderLength, file[26]);
            int bodyLength = 0;
            foreach (byte length in lengths)
                bodyLength += length;
            ReadOnlySpan<byte> body = Take(file, HeaderLength + lengths.Length, bodyLength);

            const int IsContinued = 1, IsFirstPage = 2, IsLastPage = 4;
            int flags = file[5];
            uint pageSerial = BinaryPrimitives.ReadUInt32LittleEndian(file[14..]);
            if (pages == 0)
                serial = pageSerial;
            bool isInOrder = pageSerial == serial
                && BinaryPrimitives.ReadInt32LittleEndian(file[18..]) == pages
                && (flags & IsFirstPage) != 0 == (pages == 0)
                && (flags & IsContinued) != 0 == (used != (ends.Count == 0 ? 0 : ends[^1]));
            int pageLength = HeaderLength + lengths.Length + bodyLength;
            if (!isInOrder || Checksum(file[..pageLength]) != BinaryPrimitives.ReadUInt32LittleEndian(file[22..]))
                throw new InvalidDataException($"Page {pages} of the Ogg file is damaged, or belongs to a second stream.");

            body.CopyTo(data.AsSpan(used));
            int complete = ends.Count;
            foreach (byte length in lengths)
            {
                used += length;
                if (length < 255)
                    ends.Add(used);
            }

            if (ends.Count > complete)
                AddMark(BinaryPrimitives.ReadInt64LittleEndian(file[6..]));
            isLast = (flags & IsLastPage) != 0;
            file = file[pageLength..];
        }
    }

    /// <summary>Shifts the marks from this one on by some frames. Earlier ones get the time 0.</summary>
    public void MoveMarks(int fromMark, long frames)
    {
        for (int i = 0; i < marks.Count; i++)
            marks[i] = marks[i] with { Frames = i < fromMark ? 0 : marks[i].Frames + frames };
    }

    int Start(int packet) => packet == 0 ? 0 : ends[packet - 1];

    void AddMark(long frames)
    {
        // The header packets have the time 0. A sound that was cut out of a longer one may begin at a lower time.
        if (marks.Count > 0 && frames < Frames && marks[^1].Packets > HeaderPackets)
            throw new InvalidDataException("The time in the Ogg file runs backwards.");
        marks.Add(new Mark(frames, ends.Count));
    }

    static ReadOnlySpan<byte> Take(ReadOnlySpan<byte> file, int start, int length) =>
        file.Length >= start + length
            ? file.Slice(start, length)
            : throw new InvalidDataException("The Ogg file breaks off within a page.");

    /// <summary>The checksum of a page. Its own field counts as zero.</summary>
    static uint Checksum(ReadOnlySpan<byte> page)
    {
        Span<byte> header = stackalloc byte[HeaderLength];
        page[..HeaderLength].CopyTo(header);
        header[22..26].Clear();
        return Checksum(Checksum(0, header), page[HeaderLength..]);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static uint Checksum(uint sum, ReadOnlySpan<byte> bytes)
    {
        for (; bytes.Length >= 4; bytes = bytes[4..])
        {
            sum ^= BinaryPrimitives.ReadUInt32BigEndian(bytes);
            sum = checksums[3][sum >> 24] ^ checksums[2][(byte)(sum >> 16)] ^ checksums[1][(byte)(sum >> 8)] ^ checksums[0][(byte)sum];
        }

        foreach (byte value in bytes)
            sum = (sum << 8) ^ checksums[0][(sum >> 24) ^ value];
        return sum;
    }

    /// <summary>Table n holds how a byte changes the checksum if n more bytes follow.</summary>
    static uint[][] MakeChecksums()
    {
        uint[][] tables = [new uint[256], new uint[256], new uint[256], new uint[256]];
        for (uint i = 0; i < 256; i++)
        {
            uint sum = i << 24;
            for (int bit = 0; bit < 8; bit++)
                sum = (sum << 1) ^ ((sum >> 31) * 0x04c11db7);
            tables[0][i] = sum;
        }

        for (int n = 1; n < tables.Length; n++)
            for (int i = 0; i < 256; i++)
                tables[n][i] = (tables[n - 1][i] << 8) ^ tables[0][tables[n - 1][i] >> 24];
        return tables;
    }
}
