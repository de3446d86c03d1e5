using Glimmerix.Tests;

[assembly: AssemblyFixture(typeof(UntouchedGame))]

namespace Glimmerix.Tests;

/// <summary>Has the game's static fields remembered before the first test, so that a stage can set them back. Tests run in any order.</summary>
public sealed class UntouchedGame : IDisposable
{
    public UntouchedGame() => Statics.SetBack();

    /// <summary>These tests leave thousands of files, and the runner fails a program that takes ten seconds to end.</summary>
    public void Dispose() => TestProcess.Remove();
}
