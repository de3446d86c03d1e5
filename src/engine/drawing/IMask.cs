using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>A component through which everything below its object is seen. What lies outside isn't drawn.</summary>
public interface IMask
{
    /// <summary>Whether the picture of the object's graphic cuts, not just its rectangle. Rectangles cost next to nothing.</summary>
    bool CutsByPicture { get; }

    /// <summary>Whether that graphic is seen itself.</summary>
    bool ShowsPicture { get; }

    /// <summary>How far inside its rectangle things begin to fade, in units. 0 cuts them off sharply.</summary>
    Vector2 Softness => default;
}
