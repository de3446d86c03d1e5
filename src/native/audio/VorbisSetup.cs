/*
 * Walks through a stream's first and third packet bit by bit and throws an InvalidDataException at
 * the first impossible value. Check tests channels and block sizes, then calls PassCodeBook once
 * for each book. A book doesn't tell its length, so all its fields must be read, in order, to find
 * where the next begins. Read moves the shared bit position and stops at the packet's end.
 */
using System.Numerics;

namespace Glimmerix.Native;

/// <summary>
/// Checks the headers of a Vorbis stream before the decoder reads them. A few bytes there can claim a code book of any size, for which the
/// decoder would reserve gigabytes.
/// </summary>
ref struct VorbisSetup
{
    const int MaxValuesPerBook = 1 << 18;

    readonly ReadOnlySpan<byte> packet;
    int bit;

    VorbisSetup(ReadOnlySpan<byte> packet, int start)
    {
        this.packet = packet;
        bit = start * 8;
    }

    /// <param name="identification">The stream's first packet.</param>
    /// <param name="setup">Its third packet.</param>
    public static void Check(ReadOnlySpan<byte> identification, ReadOnlySpan<byte> setup)
    {
        const int Channels = 11, BlockSizes = 28, Length = 30;
        // The length is tested first, so that the bytes at 11 and 28 exist.
        if (identification.Length != Length || identification[Channels] is not (1 or 2))
            throw new InvalidDataException("The Ogg file holds no Vorbis sound in mono or stereo.");

        // Both are powers of two: 0xB8 means blocks of 1 << 8 = 256 and 1 << 11 = 2048.
        int shortBlock = identification[BlockSizes] & 15, longBlock = identification[BlockSizes] >> 4;
        if (shortBlock < 6 || shortBlock > longBlock || longBlock > 13)
            throw new InvalidDataException("The Vorbis stream has impossible block sizes.");

        const int BookCount = 7;
        var reader = new VorbisSetup(setup, BookCount);
        for (int books = reader.Read(8) + 1; books > 0; books--)
            reader.PassCodeBook();
    }

    void PassCodeBook()
    {
        const int Start = 0x564342;
        bool isBook = Read(24) == Start;
        int dimensions = Read(16), entries = Read(24);
        // The product is formed as a long, since 16 and 24 bits together can exceed an int.
        if (!isBook || dimensions == 0 || (long)dimensions * entries > MaxValuesPerBook)
            throw new InvalidDataException("A code book of the Vorbis stream is damaged or too large.");

        bool isOrdered = Read(1) == 1;
        if (isOrdered)
        {
            Read(5);
            // Each number says how many entries the run covers, and its width shrinks with what is
            // left: 10 entries take 4 bits, and after a run of 6 the other 4 take 3 bits. A run of
            // 0 still uses up bits, so the loop ends at the latest when Read throws.
            for (int left = entries; left > 0;)
                left -= Read(BitLength(left));
        }
        else
        {
            bool isSparse = Read(1) == 1;
            for (int i = 0; i < entries; i++)
                if (!isSparse || Read(1) == 1)
                    Read(5);
        }

        int lookup = Read(4);
        if (lookup == 0)
            return;

        Read(32);
        Read(32);
        int valueBits = Read(4) + 1;
        Read(1);
        // The limit checked above keeps this product within an int.
        int values = lookup == 1 ? Root(entries, dimensions) : entries * dimensions;
        for (int i = 0; i < values; i++)
            Read(valueBits);
    }

    /// <summary>The largest number that stays within <paramref name="value"/> when raised to the power.</summary>
    static int Root(int value, int power)
    {
        // Rounding can land one too high: for 80 and power 4, 2.99 becomes 3, but 3^4 is 81, so
        // the answer is 2.
        int root = (int)Math.Round(Math.Pow(value, 1.0 / power));
        return Math.Pow(root, power) <= value ? root : root - 1;
    }

    static int BitLength(int value) => 32 - BitOperations.LeadingZeroCount((uint)value);

    int Read(int bits)
    {
        if (bit + bits > packet.Length * 8)
            throw new InvalidDataException("The Vorbis stream's set-up breaks off.");

        int value = 0;
        for (int i = 0; i < bits; i++, bit++)
            value |= ((packet[bit >> 3] >> (bit & 7)) & 1) << i;
        return value;
    }
}
