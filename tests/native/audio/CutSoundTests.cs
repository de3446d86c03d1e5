/*
 * Checks that a Vorbis file cut by stream copy gives the length, and seeks to the places, of the
 * sound it really holds. ffmpeg makes a sound and copies a part of it; the decoder reads that part
 * from end to end, and what it gives after each seek is compared with that reading.
 */
using System.Diagnostics;
using Glimmerix.Native;

namespace Glimmerix.Tests;

/// <summary>Sounds that were cut out of others without coding them anew: their time doesn't begin at 0.</summary>
public sealed class CutSoundTests
{
    [Theory]
    [InlineData("-ss 2.3")]
    [InlineData("-ss 0.01")]
    [InlineData("-output_ts_offset 1000")]
    public void LengthAndSeeksAreThoseOfWhatIsHeard(string cut)
    {
        string whole = Path.Combine(TestProcess.Folder, $"whole{cut}.ogg"), part = Path.Combine(TestProcess.Folder, $"part{cut}.ogg");
        // Pitch and loudness keep changing, so a seek to a wrong place gives other samples.
        Ffmpeg(["-f", "lavfi", "-i", "aevalsrc=sin(400*t*t)*mod(t*3\\,1):d=7", "-c:a", "libvorbis", whole]);
        Ffmpeg(["-i", whole, .. cut.Split(' '), "-c", "copy", part]);

        var decoder = new VorbisDecoder(File.ReadAllBytes(part));
        short[] all = new short[8 * decoder.Rate], piece = new short[200];
        int frames = decoder.Read(all, all);
        Assert.Equal(decoder.Frames, frames);
        // Of 7 seconds, a cut at 2.3 leaves 4.7.
        Assert.InRange(decoder.Seconds, cut == "-ss 2.3" ? 4.6 : 6.9, cut == "-ss 2.3" ? 4.8 : 7.1);

        for (int frame = 0; frame < frames - piece.Length; frame += frames / 37)
        {
            decoder.Seek(frame);
            decoder.Read(piece, piece);
            Assert.Equal(all[frame..(frame + piece.Length)], piece);
        }
    }

    static void Ffmpeg(string[] arguments)
    {
        using var ffmpeg = Process.Start("ffmpeg", ["-v", "error", "-y", .. arguments]);
        ffmpeg.WaitForExit();
    }
}
