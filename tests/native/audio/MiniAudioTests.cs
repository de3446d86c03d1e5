/*
 * Drives the sound engine through its mina functions and checks the ids, codes and times they
 * answer. The constructor starts an engine with room for four sounds and writes a four-second file
 * for it; Dispose ends both. Engine and clock are static, so a test that needs another setup
 * terminates the engine and starts it anew. Tests of timing move a TestClock by hand, while those
 * that go through WithDevice run on real time, with an SDL driver that writes into a file or pipe.
 * The last test damages the file and expects the same code from both ways of loading.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using Glimmerix.Native;
using Glimmerix.Sounds;
using SDL;
using static Glimmerix.Native.MiniAudio;

namespace Glimmerix.Tests;

/// <summary>The numbers that the game relies on.</summary>
public sealed class MiniAudioTests : IDisposable
{
    const int PlayMax = 4;
    readonly TestClock clock = new();
    /// <summary>
    /// xUnit makes a new instance for each test, so each has a file of its own to overwrite, damage
    /// or delete.
    /// </summary>
    readonly string path = Path.Combine(TestProcess.Folder, Guid.NewGuid() + ".a.bytes");

    public MiniAudioTests()
    {
        MiniAudio.Clock = clock;
        float[] samples = new float[44_100 * 4];
        // Steady and not zero, so that the device tests can tell sound from silence by a byte that
        // isn't 0.
        Array.Fill(samples, 0.1f);
        File.WriteAllBytes(path, OggWriter.Encode(samples, samples, 44_100));
        Assert.Equal(MINA_OK, mina_init(bufferMax: 2, PlayMax, frameRate: 0.04f));
    }

    public void Dispose()
    {
        mina_terminate();
        MiniAudio.Clock = TimeProvider.System;
        File.Delete(path);
    }

    string Uri => "file://" + path;

    /// <summary>A stream may be waiting for its decoder after the clock was moved. The game takes that for playing too.</summary>
    static int State(int playId) =>
        mina_get_state(playId) is var state and not MINA_STATE_STREAMING_BUFFER_EMPTY ? state : MINA_STATE_PLAYING;

    int OpenStream() => mina_buffer_load_from_ov_streaming_from_uri(Uri, 4, 2, 0.25f);

    [Fact]
    public void StreamGoesThroughItsStates()
    {
        int stream = OpenStream();
        Assert.Equal(MINA_ERR_STREAMING_NOT_PLAYING, mina_get_state(stream));
        Assert.Equal(stream, mina_streaming_play(stream, loop: false, 0.5f, 1));
        Assert.Equal(MINA_ERR_STREAMING_ALREADY_PLAY, mina_streaming_play(stream, loop: false, 0.5f, 1));
        // Started at second 1, the stream stands at 1.5 half a second later.
        clock.Seconds += 0.5;
        Assert.Equal((MINA_STATE_PLAYING, 1.5f), (State(stream), mina_get_sec_time(stream)));

        Assert.Equal(MINA_OK, mina_pause(stream));
        clock.Seconds += 10;
        Assert.Equal((MINA_STATE_PAUSED, 1.5f), (State(stream), mina_get_sec_time(stream)));
        // The ten paused seconds don't count. Moved to 3 and resumed, the stream would be at 5 two
        // seconds later, which is beyond its 4, so it has stopped.
        Assert.Equal(MINA_OK, mina_set_sec_time(stream, 3));
        Assert.Equal(MINA_OK, mina_resume(stream));
        clock.Seconds += 2;
        Assert.Equal(MINA_STATE_STOPPED, mina_get_state(stream));
        Assert.Equal(MINA_ERR_PLAY_NOT_PLAYING, mina_set_sec_time(stream, 0));

        // A stream that ran out keeps its id and can be played again. In a loop, 9 seconds of a
        // 4-second sound come to 9 - 2 * 4 = 1.
        Assert.Equal(stream, mina_streaming_play(stream, loop: true, 0.5f, 0));
        clock.Seconds += 9;
        Assert.Equal((MINA_STATE_PLAYING, 1f), (State(stream), mina_get_sec_time(stream)));

        int key = mina_get_unique_key(stream);
        Assert.Equal(MINA_OK, mina_is_valid(stream, key));
        // Stopping gives up the id, unlike running out: the key that was just valid no longer is.
        Assert.Equal(MINA_OK, mina_stop(stream));
        Assert.Equal((MINA_INVALID_ID, MINA_ERR_PLAY_INVALID_PLAY), (mina_get_state(stream), mina_is_valid(stream, key)));
    }

    [Fact]
    public void WhatPlaysSleepsWithTheEngineAndWhatRepeatsMayBeginThen()
    {
        int playing = OpenStream(), late = OpenStream(), once = OpenStream();
        mina_streaming_play(playing, loop: false, 1, 1);
        mina_sleep(true);
        clock.Seconds += 100;
        // During sleep a repeating sound may be started and waits at its beginning, but one that
        // plays once is refused.
        Assert.Equal(
            (late, MINA_ERR_PLAY_BAD_CONTEXT), (mina_streaming_play(late, loop: true, 1, 0), mina_streaming_play(once, loop: false, 1, 0)));
        clock.Seconds += 100;
        mina_sleep(false);
        // None of the 200 seconds asleep count: the first stream goes from 1 to 1.5, the late one
        // from 0 to 0.5.
        clock.Seconds += 0.5;
        Assert.Equal((1.5f, 0.5f), (mina_get_sec_time(playing), mina_get_sec_time(late)));

        // A start in the background makes no sound either.
        mina_sleep(true);
        // Sleep outlasts a restart, so the new engine's stream still stands at 0 after a second.
        // For the same reason the test has to wake the engine at its end, or the next one would
        // begin asleep.
        mina_terminate();
        mina_init(bufferMax: 2, PlayMax, frameRate: 0.04f);
        mina_streaming_play(OpenStream(), loop: true, 1, 0);
        clock.Seconds += 1;
        Assert.Equal(0, mina_get_sec_time(0));
        mina_sleep(false);
    }

    [Fact]
    public void WholeFilePlaysManyTimesUntilItIsReleased()
    {
        int buffer = mina_buffer_load_from_ov_oneshot_from_uri(Uri);
        MINIAUDIO_BUFFER_INFO info = mina_buffer_info(buffer)!.Value;
        // Four seconds of 44,100 frames, each of two 16-bit samples, make 705,600 bytes, or
        // 176,400 a second.
        Assert.Equal(
            (44_100 * 4 * 4, 44_100, 2, 4f, 44_100 * 4),
            (info.pcmSize, info.frequency, info.channelCount, info.secTimeLength, info.pcmSizePerSec));

        int first = Play(), second = Play();
        Assert.NotEqual(first, second);
        Assert.Equal(buffer, mina_pcm_playid_to_bufferid(second));
        // Releasing the buffer ends both of its plays, and its id starts nothing more.
        Assert.Equal(MINA_OK, mina_buffer_release(buffer));
        Assert.Equal(0, mina_get_play_count());
        Assert.Equal(MINA_ERR_PLAY_INVALID_BUFFER, Play());

        int Play() => mina_play_advanced(buffer, loop: false, 1, 0, 0.5f);
    }

    [Fact]
    public void FilesLoadedOnManyThreadsGetBuffersOfTheirOwn()
    {
        const int Files = 2000;
        mina_terminate();
        mina_init(Files, PlayMax, frameRate: 0.04f);
        File.WriteAllBytes(path, OggWriter.Encode(new float[4410], new float[4410], 44_100));
        int[] buffers = new int[Files];
        Parallel.For(0, Files, i => buffers[i] = mina_buffer_load_from_ov_oneshot_from_uri(Uri));
        // Put in order, the ids must be 0 to 1999 without a gap; two threads that got the same
        // buffer would show here.
        Assert.Equal(Enumerable.Range(0, Files), buffers.Order());
    }

    [Fact]
    public void SoundsThatHaveEndedMakeRoom()
    {
        int buffer = mina_buffer_load_from_ov_oneshot_from_uri(Uri);
        int stream = OpenStream();
        mina_streaming_play(stream, loop: false, 1, 0);
        int key = mina_get_unique_key(stream);
        // The stream holds one of the four places, so three plays fill the rest, and then neither
        // a play nor a stream gets in.
        for (int i = 1; i < PlayMax; i++)
            Assert.InRange(Play(), 0, PlayMax);
        Assert.Equal(MINA_ERR_PLAY_FULL, Play());
        Assert.Equal(MINA_ERR_PLAY_FULL, OpenStream());

        // After 5 seconds the 4-second sounds have all ended. New plays take the places of the
        // three old ones first, so the stream keeps its key until a fourth play needs its place.
        clock.Seconds += 5;
        for (int i = 1; i < PlayMax; i++)
            Assert.InRange(Play(), 0, PlayMax);
        Assert.Equal(MINA_OK, mina_is_valid(stream, key));
        Assert.InRange(Play(), 0, PlayMax);
        Assert.NotEqual(MINA_OK, mina_is_valid(stream, key));

        int Play() => mina_play_advanced(buffer, loop: false, 1, 0, 0.5f);
    }

    [Fact]
    public void KeysStayUniqueAfterARestart()
    {
        int stream = OpenStream(), key = mina_get_unique_key(stream);
        mina_terminate();
        Assert.NotEqual(MINA_OK, mina_is_valid(stream, key));
        Assert.Equal(MINA_ERR_PLAY_BAD_CONTEXT, OpenStream());

        mina_init(bufferMax: 2, PlayMax, frameRate: 0.04f);
        // The same id is handed out again, so only the key tells the new stream from the old one.
        Assert.Equal(stream, OpenStream());
        Assert.NotEqual(MINA_OK, mina_is_valid(stream, key));
    }

    /// <summary>The device that turns up writes what it is given into a file.</summary>
    [Fact]
    public void SoundIsHeardAsSoonAsThereIsADeviceThatIsFreeWhileTheEngineSleeps()
    {
        string heard = path + ".raw";
        WithDevice("none", heard, () =>
        {
            // SDL has no driver of this name, so no device opens. The engine starts all the same
            // and reports the failure only when asked for it.
            Assert.Equal(MINA_OK, mina_init(bufferMax: 2, PlayMax, frameRate: 0.04f));
            Assert.Equal(MINA_ERR_INIT_FAILED_ALC_OPEN_DEVICE, mina_device_get_alc_error());
            mina_streaming_play(OpenStream(), loop: true, 1, 0);

            // Now a driver can be opened, and the engine has to notice without another call to it.
            SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
            Patiently.Until(IsHeard);

            mina_sleep(true);
            Patiently.Until(static () => mina_device_get_alc_error() != MINA_OK);
            // The sleeping engine has let go of its device. If mina_restore opened it before the
            // engine wakes, the deleted file would be there again.
            File.Delete(heard);
            mina_restore();
            Assert.False(File.Exists(heard));
            mina_sleep(false);
            Patiently.Until(IsHeard);
        });

        bool IsHeard()
        {
            if (!File.Exists(heard))
                return false;

            using FileStream file = File.Open(heard, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            // The device may still be writing, so only the length seen here is read.
            byte[] samples = new byte[file.Length];
            file.ReadExactly(samples);
            return samples.AsSpan().ContainsAnyExcept((byte)0);
        }
    }

    /// <summary>The device writes into a pipe. It hangs while that has no reader, and whenever it is full.</summary>
    [Fact]
    public void NobodyWaitsForADeviceThatHangsAndItIsHeardOnceItAnswers()
    {
        string pipe = path + ".pipe";
        Process.Start("mkfifo", pipe).WaitForExit();
        FileStream? reader = null;
        WithDevice("disk", pipe, () =>
        {
            try
            {
                // Opening a pipe for writing blocks until it has a reader, so the device hangs
                // here, yet each call in PlayAndSleep must return.
                Assert.True(Task.Run(PlayAndSleep).Wait(TimeSpan.FromSeconds(30)), "The game waits for its sound to open.");
                // Opened in both directions, because on Linux that doesn't wait for a writer.
                reader = File.Open(pipe, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
                byte[] samples = new byte[1 << 16];
                Patiently.Until(() => samples.AsSpan(0, reader.Read(samples)).ContainsAnyExcept((byte)0));

                // Nobody reads meanwhile, so the pipe fills up and the device hangs in a write
                // while PlayAndSleep closes it.
                Thread.Sleep(500);
                Assert.True(Task.Run(PlayAndSleep).Wait(TimeSpan.FromSeconds(30)), "The game waits for its sound to close.");
            }
            finally
            {
                // If the test failed before it had a reader, one is opened now to release a device
                // that still hangs, before WithDevice terminates the engine.
                reader ??= File.Open(pipe, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
                reader.Dispose();
            }
        });

        void PlayAndSleep()
        {
            mina_terminate();
            mina_init(bufferMax: 2, PlayMax, frameRate: 0.04f);
            int stream = OpenStream();
            mina_streaming_play(stream, loop: true, 1, 1);
            mina_sleep(true);
            mina_sleep(false);
            mina_restore();
            Patiently.Until(() => mina_get_sec_time(stream) > 1.1f);
        }
    }

    /// <summary>Plays through a driver of the system's that writes into a file.</summary>
    static void WithDevice(string driver, string file, Action test)
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, driver);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        // The constructor's engine runs on the TestClock, so it ends before the clock is switched.
        // The test has to call mina_init itself, which then finds the hints and UsesDevice set.
        mina_terminate();
        MiniAudio.Clock = TimeProvider.System;
        UsesDevice = true;
        try
        {
            test();
        }
        finally
        {
            mina_terminate();
            UsesDevice = false;
            File.Delete(file);
        }
    }

    /// <summary>
    /// Each name is a case of the switch in the test that follows.
    /// </summary>
    public static TheoryData<string, int> BadFiles => new()
    {
        { "missing", MINA_ERR_IO_NOT_FOUND },
        { "empty", MINA_ERR_OV_FAIL },
        { "text", MINA_ERR_OV_FAIL },
        { "cut within a page", MINA_ERR_OV_FAIL },
        { "cut between pages", MINA_ERR_OV_FAIL },
        { "one bit wrong", MINA_ERR_OV_FAIL },
        { "huge code book", MINA_ERR_OV_FAIL },
        { "endless by its own account", MINA_ERR_OV_FAIL },
    };

    [Theory]
    [MemberData(nameof(BadFiles))]
    public void BadFileGivesItsCodeAndNothingElse(string what, int code)
    {
        byte[] file = File.ReadAllBytes(path);
        switch (what)
        {
            case "missing": File.Delete(path); break;
            case "empty": file = []; break;
            case "text": file = [.. "<html>Not found</html>"u8]; break;
            case "cut within a page": file = file[..^100]; break;
            // The pages that are left are whole; only the last, which marks the end of the stream,
            // is missing.
            case "cut between pages": file = file[..PageStart(file, ^1)]; break;
            case "one bit wrong": file[file.Length / 2] ^= 1; break;
            // This case and the next mend the checksum, so the refusal has to come from what the
            // page says.
            case "huge code book": Rewrite(file, Find(file, "BCV"u8) + 5, 0xff); break;
            // Bytes 6 to 13 of an Ogg page hold its position in frames, lowest byte first. 0x7f in
            // byte 12 means 127 * 2^48 frames, more than 25,000 years of sound.
            case "endless by its own account": Rewrite(file, PageStart(file, ^1) + 12, 0x7f); break;
        }

        if (what != "missing")
            File.WriteAllBytes(path, file);
        Assert.Equal(code, mina_buffer_load_from_ov_oneshot_from_uri(Uri));
        Assert.Equal(code, OpenStream());
        Assert.Equal(0, mina_get_play_count());
    }

    static int Find(byte[] file, ReadOnlySpan<byte> text) => file.AsSpan().IndexOf(text);

    static int PageStart(byte[] file, Index page)
    {
        var starts = new List<int>();
        for (int at = 0; at >= 0 && at < file.Length;)
        {
            starts.Add(at);
            // Begins one byte on, or it would find the same mark again. From page 0, a mark at 58
            // is found at 57, and the + 1 below puts that right.
            int next = file.AsSpan(at + 1).IndexOf("OggS"u8);
            at = next < 0 ? -1 : at + 1 + next;
        }

        return starts[page];
    }

    /// <summary>Changes a byte and makes its page's checksum right again.</summary>
    static void Rewrite(byte[] file, int at, byte value)
    {
        file[at] = value;
        // Searches only in front of the changed byte, which therefore has to lie behind its page's
        // mark. If no mark follows, the page reaches to the end of the file.
        int start = file.AsSpan(0, at).LastIndexOf("OggS"u8);
        int end = file.AsSpan(start + 1).IndexOf("OggS"u8);
        Span<byte> page = file.AsSpan(start..(end < 0 ? file.Length : start + 1 + end));
        // Ogg takes the sum with its own four bytes at zero, so they are cleared first and filled
        // in after the loop.
        page[22..26].Clear();
        uint sum = 0;
        foreach (byte next in page)
        {
            sum ^= (uint)next << 24;
            // The bit that is shifted out is 0 or 1, so the product either brings the polynomial
            // in or leaves it out.
            for (int bit = 0; bit < 8; bit++)
                sum = (sum << 1) ^ ((sum >> 31) * 0x04c11db7);
        }

        BinaryPrimitives.WriteUInt32LittleEndian(page[22..], sum);
    }
}
