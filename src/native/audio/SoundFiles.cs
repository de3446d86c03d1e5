/*
 * Turns a file's address into a Sound, or into an error code with a null sound. Load and Stream
 * differ only in the function they hand to Open, which finds the path, asks the store of short
 * sounds, reads the file and decodes it. Files of up to ShortSeconds are decoded whole either way
 * and stored under their path with their time of writing. The lock covers the dictionary alone, so
 * two threads may decode the same file at once, and the later result stays.
 */
using static Glimmerix.Native.MiniAudio;

namespace Glimmerix.Native;

/// <summary>Opens sound files. Short ones, which are mostly played again soon, stay in memory.</summary>
sealed class SoundFiles(int outputRate)
{
    const string FileScheme = "file://";
    const long MaxFileBytes = 256 << 20;
    const double MaxLoadedSeconds = 20 * 60;
    const double ShortSeconds = 3;
    const int MaxShortSounds = 64;

    readonly Dictionary<string, ShortSound> shortSounds = [];

    readonly record struct ShortSound(Sound Sound, DateTime Written);

    /// <summary>Decodes a whole file. The answer is <see cref="MINA_OK"/> or an error code.</summary>
    public int Load(string uri, out Sound? sound) => Open(uri, LoadWhole, out sound);

    /// <summary>Opens a file to be decoded while it plays.</summary>
    public int Stream(string uri, int pieces, int piecesBeforeStart, double pieceSeconds, out Sound? sound) =>
        Open(uri, decoder => new StreamedSound(decoder, outputRate, pieces, piecesBeforeStart, pieceSeconds), out sound);

    /// <summary>
    /// The exception doesn't reach the caller: Open runs this within its second try, which answers
    /// MINA_ERR_OV_FAIL.
    /// </summary>
    LoadedSound LoadWhole(VorbisDecoder decoder) => decoder.Seconds <= MaxLoadedSeconds
        ? LoadedSound.From(decoder, outputRate)
        : throw new InvalidDataException($"A sound of {decoder.Seconds:f0} seconds is too long to be decoded whole.");

    int Open(string uri, Func<VorbisDecoder, Sound> open, out Sound? sound)
    {
        sound = null;
        if (!TryGetPath(uri, out string path))
            return MINA_ERR_IO_BAD_LOCATION;

        byte[] file;
        DateTime written;
        try
        {
            // Taken before the bytes are read, so a file rewritten in between is stored with its
            // old time and decoded anew at the next call.
            written = File.GetLastWriteTimeUtc(path);
            lock (shortSounds)
                if (shortSounds.TryGetValue(path, out ShortSound known) && known.Written == written)
                    sound = known.Sound;
            if (sound != null)
                return MINA_OK;

            using FileStream stream = File.OpenRead(path);
            if (stream.Length > MaxFileBytes)
                return MINA_ERR_IO_NOT_SUPPORT;
            file = new byte[stream.Length];
            stream.ReadExactly(file);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            // Both types derive from IOException, so this catch has to stand before the next one.
            return MINA_ERR_IO_NOT_FOUND;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            return MINA_ERR_IO_INTERNAL_ERROR;
        }

        try
        {
            var decoder = new VorbisDecoder(file);
            bool isShort = decoder.Seconds <= ShortSeconds;
            sound = isShort ? LoadWhole(decoder) : open(decoder);
            if (isShort)
                Keep(path, new ShortSound(sound, written));
            return MINA_OK;
        }
        catch (Exception)
        {
            // Whatever exception the decoder throws, the file is damaged.
            return MINA_ERR_OV_FAIL;
        }
    }

    void Keep(string path, ShortSound sound)
    {
        lock (shortSounds)
        {
            // Once 64 are stored, the next one empties the store. Sounds still in use live on
            // through their users' references.
            if (shortSounds.Count == MaxShortSounds)
                shortSounds.Clear();
            shortSounds[path] = sound;
        }
    }

    /// <summary>The path in an address is not escaped.</summary>
    static bool TryGetPath(string uri, out string path)
    {
        path = uri;
        if (uri.StartsWith(FileScheme, StringComparison.OrdinalIgnoreCase))
        {
            path = uri[FileScheme.Length..];
            bool hasDrive = path.Length > 2 && path[0] == '/' && path[2] == ':';
            if (hasDrive && OperatingSystem.IsWindows())
                path = path[1..];
        }

        // An empty path or a NUL would make the File methods throw an ArgumentException, which
        // Open's first try doesn't catch.
        return path.Length > 0 && !path.Contains("://") && !path.Contains('\0');
    }
}
