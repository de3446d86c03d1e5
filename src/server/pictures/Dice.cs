namespace Glimmerix.Server;

/// <summary>Throws the same numbers for the same seed, on every machine and in every version.</summary>
sealed class Dice(ulong seed)
{
    public T Pick<T>(IReadOnlyList<T> choice) => choice[Next(choice.Count)];

    /// <summary>From 0 up to the count, without it.</summary>
    public int Next(int count)
    {
        ulong mixed = seed += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return (int)((mixed ^ mixed >> 31) % (ulong)count);
    }
}
