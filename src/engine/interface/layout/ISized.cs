namespace Glimmerix.Engine;

public enum Axis { X, Y }

[Flags]
public enum Axes { None = 0, X = 1, Y = 2, Both = 3 }

/// <summary>Says how large its object wants to be. A size below 0 means that it doesn't matter.</summary>
public interface ISized
{
    /// <summary>The least size. A layout never makes the object smaller.</summary>
    float MinSize(Axis axis);

    /// <summary>The size that it gets if there is enough room.</summary>
    float WantedSize(Axis axis);
}

/// <summary>Distances from the four edges.</summary>
public readonly record struct Margins(float Left, float Bottom, float Right, float Top)
{
    public Margins(float all) : this(all, all, all, all) { }

    internal float Before(Axis axis) => axis == Axis.X ? Left : Bottom;
    internal float Both(Axis axis) => axis == Axis.X ? Left + Right : Bottom + Top;
}
