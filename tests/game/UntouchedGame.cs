using Glimmerix.Tests;

[assembly: AssemblyFixture(typeof(UntouchedGame))]

namespace Glimmerix.Tests;

/// <summary>
/// Has the game's static fields remembered before the first test, so that a stage can set them back. Tests run in any order.
/// </summary>
public sealed class UntouchedGame
{
    public UntouchedGame() => Statics.SetBack();
}
