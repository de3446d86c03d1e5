using System.Collections.Concurrent;

namespace Glimmerix.Native;

/// <summary>
/// The sounds that are loaded and those that play. A <see cref="Mixer"/> makes them heard if there is a device. Everything here works the
/// same without one.
/// </summary>
sealed partial class AudioEngine(int bufferMax, int playMax, int outputRate, TimeProvider time)
{
    // Longer than any device's delay: a run that ended this long ago can no longer be heard.
    const double FadedAfter = 1;

    static int lastKey;

    readonly Lock gate = new();
    readonly Buffer?[] buffers = new Buffer?[bufferMax];
    readonly Play?[] plays = new Play?[playMax];
    readonly PlayLine?[] lines = new PlayLine?[playMax];
    readonly ConcurrentStack<Play> sparePlays = [];
    readonly ConcurrentStack<PlayLine> spareLines = [];
    int lastPlayId = -1;
    double slept, sleepStart = double.PositiveInfinity;

    /// <summary>A sound decoded whole. Keys never repeat, not even in a later engine.</summary>
    public sealed record Buffer(int Key, Sound Sound);

    public SoundFiles Files { get; } = new(outputRate);
    public int OutputRate => outputRate;

    /// <summary>Seconds on the monotonic clock, without the time that the engine slept: sounds keep their places then.</summary>
    public double Now => Math.Min(Volatile.Read(ref sleepStart), ClockTime - Volatile.Read(ref slept));

    public bool IsAsleep
    {
        get => double.IsFinite(Volatile.Read(ref sleepStart));
        set
        {
            if (value == IsAsleep)
                return;

            if (value)
            {
                Volatile.Write(ref sleepStart, Now);
                return;
            }

            // In this order: otherwise other threads would see the time leap for a moment.
            Volatile.Write(ref slept, ClockTime - sleepStart);
            Volatile.Write(ref sleepStart, double.PositiveInfinity);
        }
    }

    double ClockTime => time.GetElapsedTime(0).TotalSeconds;

    /// <summary>Makes the mixer for a device that asks for so many frames at a time.</summary>
    /// <param name="detour">For how many seconds longer than usual its sounds are on their way.</param>
    public Mixer CreateMixer(int requestFrames, double detour = 0)
    {
        // A sound is mixed once in advance, so that all code is compiled before the device's thread needs it.
        var sound = new LoadedSound(outputRate, channels: 1, bitrate: 0, requestFrames, outputRate);
        PlayLine line = new PlayLine().Set(sound, new PlayLevel(), start: 0, offset: 0, loops: true);
        new Mixer([line], outputRate, requestFrames).Render(new float[requestFrames * 2], now: 1);

        // What plays already fades in.
        foreach (PlayLine? playing in lines)
            playing?.HeardFrom = Now;
        return new Mixer(lines, outputRate, requestFrames, detour);
    }

    public Buffer? FindBuffer(int id) => (uint)id < buffers.Length ? buffers[id] : null;
    public Play? FindPlay(int id) => (uint)id < plays.Length ? plays[id] : null;

    /// <summary>Keeps a sound under a new buffer id. Null when all ids are taken.</summary>
    public int? AddBuffer(Sound sound)
    {
        lock (gate)
        {
            int id = Array.IndexOf(buffers, null);
            if (id < 0)
                return null;

            buffers[id] = new Buffer(Interlocked.Increment(ref lastKey), sound);
            return id;
        }
    }

    /// <summary>Allocates what the next plays need, so that starting them allocates nothing.</summary>
    public void Reserve(int count)
    {
        for (int i = sparePlays.Count; i < count; i++)
            sparePlays.Push(new Play(this));
        for (int i = spareLines.Count; i < count; i++)
            spareLines.Push(new PlayLine());
    }

    public PlayLine TakeLine() => spareLines.TryPop(out PlayLine? spare) ? spare : new PlayLine();

    /// <summary>Gives a sound a play id, without starting it. Null when all ids are in use.</summary>
    public int? AddPlay(Sound sound, int? bufferId)
    {
        lock (gate)
        {
            if (FindFreePlay() is not { } id)
                return null;

            Play play = sparePlays.TryPop(out Play? spare) ? spare : new Play(this);
            plays[id] = play.Set(id, Interlocked.Increment(ref lastKey), sound, bufferId);
            return lastPlayId = id;
        }
    }

    /// <summary>
    /// Ids go round, so that an old one is not soon taken for a new one. A play that has ended keeps its id
    /// until no other is free; streams keep it longest, since they can be started again.
    /// </summary>
    int? FindFreePlay()
    {
        for (int i = 1; i <= plays.Length; i++)
            if (plays[(lastPlayId + i) % plays.Length] == null)
                return (lastPlayId + i) % plays.Length;

        int? oldest = null;
        for (int id = 0; id < plays.Length; id++)
            if (plays[id]!.State == PlayState.Ended && (oldest is not { } other || Age(id).CompareTo(Age(other)) < 0))
                oldest = id;
        return oldest;

        (bool, double) Age(int id) => (plays[id]!.IsStream, plays[id]!.EndTime);
    }

    public void ReleaseBuffer(int id)
    {
        lock (gate)
        {
            buffers[id] = null;
            Stop(play => play.BufferId == id);
        }
    }

    /// <summary>Ends every play and forgets every sound.</summary>
    public void ReleaseAll()
    {
        lock (gate)
        {
            Array.Clear(buffers);
            Stop(_ => true);
        }
    }

    /// <summary>Ends plays and gives their ids back.</summary>
    public void Stop(Func<Play, bool> which)
    {
        lock (gate)
        {
            for (int i = 0; i < plays.Length; i++)
            {
                if (plays[i] is { } play && which(play))
                    Stop(i);
            }
        }
    }

    public void Stop(int playId)
    {
        lock (gate)
        {
            plays[playId]?.Stop();
            plays[playId] = null;
        }
    }

    /// <summary>Replaces the run that is heard under a play id. The old one fades out.</summary>
    public void Replace(int playId, PlayLine line)
    {
        if (lines[playId] is { } old)
        {
            old.End = Math.Min(old.End, line.Start);
            line.Previous = old;
        }

        Volatile.Write(ref lines[playId], line);
    }

    /// <summary>Forgets runs that have faded out.</summary>
    public void Clean()
    {
        double time = Now - FadedAfter;
        for (int i = 0; i < lines.Length; i++)
        {
            PlayLine? last = lines[i];
            if (last?.IsOver(time) == true)
                Interlocked.CompareExchange(ref lines[i], null, last);
            for (PlayLine? line = last; line != null; line = line.Previous)
                if (line.Previous?.IsOver(time) == true)
                    line.Previous = null;
        }
    }

    /// <summary>Decodes ahead for every stream.</summary>
    public void FeedStreams()
    {
        for (bool isMissing = true; isMissing;)
        {
            isMissing = false;
            foreach (Play? play in plays)
                if (play is { Sound: StreamedSound stream, State: not PlayState.Ended })
                    isMissing |= stream.LoadNext(play.Position);
        }
    }
}
