namespace Glimmerix.Engine;

/// <summary>Something that a routine can wait for by yielding it.</summary>
public interface IAwaited
{
    bool IsDone { get; }
}
