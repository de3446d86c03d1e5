using System.Runtime.CompilerServices;

namespace Glimmerix.Tests;

/// <summary>
/// Stands in for <see cref="Random.Shared"/>, so that a run draws the same cards and tips every time. The game's thread has a sequence of
/// its own: the server draws beside it.
/// </summary>
sealed class TestDice : Random
{
    static readonly Lock turn = new();
    static Random ofTheGame = new(0), ofOthers = new(0);
    static int gameThread;

    /// <summary>To be called on the game's thread.</summary>
    public static void Seed(int seed)
    {
        Util.ArrayExtension.rng = new Random(seed);
        lock (turn)
        {
            ofTheGame = new Random(seed);
            ofOthers = new Random(~seed);
            gameThread = Environment.CurrentManagedThreadId;
        }
    }

    public override int Next() => Draw(static dice => dice.Next());
    public override int Next(int maxValue) => Draw(maxValue, static (dice, below) => dice.Next(below));
    public override int Next(int minValue, int maxValue) => Draw(dice => dice.Next(minValue, maxValue));
    public override long NextInt64() => Draw(static dice => dice.NextInt64());
    public override long NextInt64(long maxValue) => Draw(dice => dice.NextInt64(maxValue));
    public override long NextInt64(long minValue, long maxValue) => Draw(dice => dice.NextInt64(minValue, maxValue));
    public override double NextDouble() => Sample();
    public override void NextBytes(byte[] buffer) => NextBytes(buffer.AsSpan());
    protected override double Sample() => Draw(static dice => dice.NextDouble());

    // This has to run before any code that reads Random.Shared is compiled.
    [ModuleInitializer]
    internal static void Install()
    {
        _ = Shared;
        SharedField(null) = new TestDice();
    }

    [UnsafeAccessor(UnsafeAccessorKind.StaticField, Name = "<Shared>k__BackingField")]
    static extern ref Random SharedField(Random? owner);

    static T Draw<T>(Func<Random, T> draw) => Draw(draw, static (dice, draw) => draw(dice));

    // A play is tested to allocate nothing, so there is no closure, and the game never waits for the lock: that would allocate too.
    static T Draw<TArgument, T>(TArgument argument, Func<Random, TArgument, T> draw)
    {
        if (Environment.CurrentManagedThreadId == gameThread)
            return draw(ofTheGame, argument);

        lock (turn)
            return draw(ofOthers, argument);
    }
}
