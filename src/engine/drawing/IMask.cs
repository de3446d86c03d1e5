using System.Numerics;

namespace Glimmerix.Engine;

/// <summary>A component that limits what lies below its object: everything outside the mask isn't drawn.</summary>
public interface IMask
{
    /// <summary>Whether the mask has the shape of the object's graphic. A mere rectangle costs almost nothing.</summary>
    bool CutsByPicture { get; }

    /// <summary>Whether that graphic is drawn, too.</summary>
    bool ShowsPicture { get; }

    /// <summary>How far inside its rectangle things begin to fade, in units. 0 cuts them off sharply.</summary>
    Vector2 Softness => default;
}
