using System.Diagnostics.CodeAnalysis;

namespace Glimmerix.Engine;

/// <summary>Something that can be destroyed while references to it remain.</summary>
public interface ILiving
{
    bool IsDestroyed { get; }
}

public static class Living
{
    /// <summary>Whether the reference leads to something that still exists.</summary>
    public static bool IsAlive([NotNullWhen(true)] this ILiving? living) => living is { IsDestroyed: false };

    /// <summary>The object itself while it exists, else null: for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? Live<T>(this T? living) where T : class, ILiving => living is { IsDestroyed: false } ? living : null;
}
