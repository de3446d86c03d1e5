namespace Glimmerix.Native;

/// <summary>
/// A sound that is decoded while it plays. It is divided into equal pieces, of which only a few are in memory: those that come next, those
/// played last, and always the first one, so that a loop or a new start never has to wait.
/// </summary>
sealed class StreamedSound : Sound
{
    readonly VorbisDecoder decoder;
    readonly Lock decoding = new();
    readonly Piece first;
    readonly Piece[] others;
    readonly int pieceFrames, pieceCount;
    readonly int piecesBeforeStart, piecesAhead;
    long decodedTo;
    long round;
    bool isBroken;

    sealed class Piece(int frames)
    {
        public readonly short[] Left = new short[frames], Right = new short[frames];

        /// <summary>The number of the piece in here. It may change while the mixing thread reads, which checks it again.</summary>
        public int Number = Nothing;
        public long LastUse;
    }

    const int Nothing = -1;

    /// <param name="pieces">How many pieces are kept around the position that plays.</param>
    /// <param name="piecesBeforeStart">How many are decoded before the sound starts.</param>
    public StreamedSound(VorbisDecoder decoder, int outputRate, int pieces, int piecesBeforeStart, double pieceSeconds)
        : base(decoder.Rate, decoder.Channels, decoder.Bitrate, decoder.Frames, outputRate)
    {
        this.decoder = decoder;
        pieceFrames = (int)Math.Min(pieceSeconds * Rate, Frames);
        pieceCount = (int)((Frames + pieceFrames - 1) / pieceFrames);
        this.piecesBeforeStart = Math.Min(piecesBeforeStart, pieceCount);
        piecesAhead = Math.Min(pieces - 1, pieceCount);

        first = new Piece(pieceFrames);

        // Twice as many, since after a jump the old position still fades out, and needs its pieces.
        others = new Piece[Math.Min(2 * pieces, pieceCount - 1)];
        for (int i = 0; i < others.Length; i++)
            others[i] = new Piece(pieceFrames);
        Load(0, first);
    }

    /// <summary>Decodes the pieces that have to be there before the sound starts at a position.</summary>
    public void Prepare(double seconds)
    {
        while (LoadNext(seconds, piecesBeforeStart))
        {
        }
    }

    /// <summary>Decodes the most urgent missing piece for a sound that plays from here. False when none is missing.</summary>
    public bool LoadNext(double seconds) => LoadNext(seconds, piecesAhead);

    bool LoadNext(double seconds, int count)
    {
        lock (decoding)
        {
            round += count;
            int start = (int)((long)(seconds * Rate) / pieceFrames);
            for (int i = 0; i < count && !isBroken; i++)
            {
                int number = (start + i) % pieceCount;
                Piece? piece = Find(number);
                bool isMissing = piece == null;
                if (piece == null)
                {
                    piece = others.MinBy(other => other.LastUse)!;
                    TryLoad(number, piece);
                }

                // The nearer a piece is to the position that plays, the later it is given up.
                piece.LastUse = round - i;
                if (isMissing)
                    return true;
            }

            return false;
        }
    }

    /// <summary>Decodes a piece. If the file is damaged there, the sound is silent from then on.</summary>
    void TryLoad(int number, Piece piece)
    {
        try
        {
            Load(number, piece);
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            isBroken = true;
        }
    }

    void Load(int number, Piece piece)
    {
        // All threads have to see this before the first new sample is written.
        Interlocked.Exchange(ref piece.Number, Nothing);
        long start = (long)number * pieceFrames;
        if (start != decodedTo)
            decoder.Seek(start);

        int frames = (int)Math.Min(pieceFrames, Frames - start);
        int read = decoder.Read(piece.Left.AsSpan(0, frames), piece.Right.AsSpan(0, frames));
        piece.Left.AsSpan(read).Clear();
        piece.Right.AsSpan(read).Clear();
        decodedTo = start + frames;
        Volatile.Write(ref piece.Number, number);
    }

    /// <summary>Whether the sound can be heard at a position, or must wait for the decoder.</summary>
    public bool IsReady(double seconds) => Find((int)((long)(seconds * Rate) / pieceFrames) % pieceCount) != null;

    Piece? Find(int number)
    {
        if (number == 0)
            return Volatile.Read(ref first.Number) == 0 ? first : null;

        foreach (Piece piece in others)
            if (Volatile.Read(ref piece.Number) == number)
                return piece;
        return null;
    }

    public override bool Read(long first, Span<float> left, Span<float> right)
    {
        while (left.Length > 0)
        {
            int number = (int)(first / pieceFrames);
            if (Find(number) is not { } piece)
                return false;

            int start = (int)(first % pieceFrames);
            int count = Math.Min(left.Length, pieceFrames - start);
            Convert(piece.Left.AsSpan(start, count), left);
            Convert(piece.Right.AsSpan(start, count), right);
            Thread.MemoryBarrier();
            if (Volatile.Read(ref piece.Number) != number)
                return false;

            first += count;
            left = left[count..];
            right = right[count..];
        }

        return true;
    }
}
