using System.Globalization;
using System.Text.RegularExpressions;

namespace Glimmerix.Sounds;

/// <summary>The lines of the artist packs: short sung phrases, a tune for each moment of the game and a voice for each member.</summary>
static partial class Voices
{
    /// <summary>By the member's code. Their pitches are notes of F major, the key of the effects.</summary>
    static readonly Dictionary<int, Singer> singers = new()
    {
        [1001] = new(Pitch: 65, Mouth: 1.12, Breath: 0.02, Beat: 0.15),
        [2001] = new(Pitch: 53, Mouth: 0.92, Breath: 0.015, Beat: 0.18),
        [3001] = new(Pitch: 70, Mouth: 1.25, Breath: 0.01, Beat: 0.12),
        [4001] = new(Pitch: 60, Mouth: 1.05, Breath: 0.07, Beat: 0.2),
        [5001] = new(Pitch: 48, Mouth: 0.86, Breath: 0.03, Beat: 0.14),
        [6001] = new(Pitch: 65, Mouth: 1.02, Breath: 0.1, Beat: 0.21),
        [8001] = new(Pitch: 55, Mouth: 0.95, Breath: 0.05, Beat: 0.17),
        [9001] = new(Pitch: 58, Mouth: 0.98, Breath: 0.04, Beat: 0.16),
        [11001] = new(Pitch: 67, Mouth: 1.18, Breath: 0.03, Beat: 0.13),
    };

    /// <summary>Each syllable with its pitch in semitones and its beats. A "|" separates versions for one moment.</summary>
    static readonly Dictionary<string, string> phrases = new()
    {
        ["preview"] = "la 0 1 la 4 1 li 7 2 la 9 1 lu 7 1 la 4 2 na 2 1 na 4 1 ya 0 4",
        ["ready"] = "le 0 1 di 7 3 | he 4 1 lo 0 1 ya 7 2 | na 0 1 na 2 1 ne 4 3",
        ["start"] = "o 0 1 ye 12 3 | hi 4 1 wi 7 1 do 12 2",
        ["ingame"] = "ha 0 1 na 0 1 du 4 1 le 7 2",
        ["miss"] = "o 4 1 o 0 2 | a 2 1 ya -3 2",
        ["fever"] = "wu 7 1 hu 12 3 | ye 4 1 ye 7 1 ya 12 2",
        ["clear"] = "da 0 1 da 4 1 da 7 1 ya 12 4 | la 7 1 li 9 1 la 7 1 lu 12 3",
        ["gameover"] = "a 7 2 a 3 2 u 0 4",
        ["exit"] = "da 7 2 i 4 1 da 7 2 i 4 2",
        ["upgrade"] = "wa 0 1 a 7 1 u 12 3",
        ["shop"] = "m 0 2 m 4 1 ho 9 2 | u 2 1 la 4 1 la 9 2",
        ["challenge-clear"] = "ya 7 1 ya 7 1 ho 12 2 ho 16 3",
        ["challenge-failed"] = "m 5 2 a 4 1 a 2 3",
        ["challenge-over"] = "no 7 1 no 5 1 no 3 1 u -2 4",
        ["retry"] = "mo 0 1 wa 5 1 mo 7 2",
        ["challenge-retry"] = "da 0 1 di 0 1 da 5 1 he 9 2",
        ["attendance"] = "a 4 1 ni 7 1 yo 4 3",
        ["power-up"] = "du 0 1 du 2 1 du 4 1 da 9 3",
        ["tier-up"] = "hi 4 1 ya 7 1 hi 9 1 ya 12 3",
        ["mission"] = "da 7 1 da 12 4",
        ["songs"] = "m 0 1 m 4 1 m 2 1 m 7 3 | lu 7 1 lu 4 1 lu 5 1 la 2 3",
    };

    /// <summary>Writes every line that the table of packs names.</summary>
    public static void Make(string root)
    {
        string content = Path.Combine(root, "src", "server", "content");
        foreach (Match line in LineName().Matches(File.ReadAllText(Path.Combine(content, "tables", "ArtistPackData.tsv"))))
        {
            string path = Path.Combine(content, line.Value);
            string take = phrases[line.Groups["moment"].Value].Split('|')[Number(line.Groups["take"].Value) - 1];
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, Record(singers[Number(line.Groups["member"].Value)], take));
        }
    }

    static byte[] Record(Singer singer, string phrase)
    {
        const double RoomSeconds = 0.5;
        const float Room = 0.12f;
        Singer.Syllable[] syllables = [.. phrase.Split(' ', StringSplitOptions.RemoveEmptyEntries).Chunk(3)
            .Select(static words => new Singer.Syllable(words[0], Number(words[1]), Number(words[2])))];
        float[] left = [.. singer.Sing(syllables, new Random(0)), .. new float[(int)(RoomSeconds * Studio.Rate)]], right = [.. left];
        var reverb = new Reverb(RoomSeconds);
        for (int i = 0; i < left.Length; i++)
        {
            (float echoLeft, float echoRight) = reverb.Next(left[i] * Room, right[i] * Room);
            (left[i], right[i]) = (left[i] + echoLeft, right[i] + echoRight);
        }

        Master.Clean(left, right);
        Master.SetPeak(-9, left, right);
        return OggWriter.Encode(left, right, Studio.Rate, quality: 0.1f);
    }

    static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"voices/(?<member>\d+)/(?<moment>[a-z-]+)-(?<take>\d)\.ogg")]
    private static partial Regex LineName();
}
