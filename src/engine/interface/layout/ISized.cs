namespace Glimmerix.Engine;

public enum Axis { X, Y }

[Flags]
public enum Axes { None = 0, X = 1, Y = 2, Both = 3 }

/// <summary>Says how large its object wants to be. Below 0 it has no opinion.</summary>
public interface ISized
{
    /// <summary>It should never get less.</summary>
    float MinSize(Axis axis);

    /// <summary>What it takes where there is enough room.</summary>
    float WantedSize(Axis axis);

    /// <summary>Its part of the room that nobody wants, compared with its neighbours'.</summary>
    float Share(Axis axis);
}

/// <summary>Distances from the four edges.</summary>
public readonly record struct Margins(float Left, float Bottom, float Right, float Top)
{
    public Margins(float all) : this(all, all, all, all) { }

    internal float Before(Axis axis) => axis == Axis.X ? Left : Bottom;
    internal float Both(Axis axis) => axis == Axis.X ? Left + Right : Bottom + Top;
}
