namespace Glimmerix.Engine;

/// <summary>A component through which everything below its object is seen. What lies outside isn't drawn.</summary>
public interface IMask
{
    /// <summary>Whether the picture of the object's graphic cuts, not just its rectangle. Rectangles cost next to nothing.</summary>
    bool CutsByPicture { get; }

    /// <summary>Whether that graphic is seen itself.</summary>
    bool ShowsPicture { get; }
}
