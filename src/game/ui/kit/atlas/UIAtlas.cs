using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Many named pictures on one texture. Whatever shows one of them is drawn with the atlas's material.</summary>
public sealed partial class UIAtlas : Component
{
    public enum Coordinates
    {
        /// <summary>Positions in pixels, from the upper left corner.</summary>
        Pixels,

        /// <summary>Positions as parts of the texture, from 0 to 1 and from the lower left corner.</summary>
        TexCoords,
    }

    /// <summary>One picture.</summary>
    public sealed partial class Sprite
    {
        public string name = "";

        /// <summary>The picture's place, and the part of it that may be stretched.</summary>
        public Rect outer = Rect.Unit, inner = Rect.Unit;

        /// <summary>The transparent margins that were cut off, as parts of the picture's size.</summary>
        public float paddingLeft, paddingRight, paddingTop, paddingBottom;

        internal Vector2 FullSize(Vector2 size) => new(
            MathF.Round(size.X * (1 + paddingLeft + paddingRight)), MathF.Round(size.Y * (1 + paddingTop + paddingBottom)));
    }

    public Material? material;
    public List<Sprite> sprites = [];
    public Coordinates mCoordinates;

    /// <summary>The size of a pixel of the atlas, in units.</summary>
    public float mPixelSize = 1;

    /// <summary>Another atlas that is used instead of this one.</summary>
    public UIAtlas? mReplacement;

    /// <summary>The size of the atlas in its own pixels, if its texture is painted larger or smaller.</summary>
    public Vector2 designSize;

    UIAtlas Last => mReplacement.Live() is { } other && other != this ? other.Last : this;

    public Material? spriteMaterial => Last.material;
    public List<Sprite> spriteList => Last.sprites;
    public Coordinates coordinates => Last.mCoordinates;
    public float pixelSize => Last.mPixelSize;
    public Texture? texture => Last.material?.MainTexture;

    Vector2 Size => Last is { designSize: { X: > 0, Y: > 0 } size }
        ? size : texture is { } shown ? new Vector2(shown.Width, shown.Height) : default;

    /// <summary>Whether the size is known, so that places on the texture can be calculated.</summary>
    internal bool IsMeasured => Size.X > 0;

    public Sprite? GetSprite(string? name)
    {
        if (string.IsNullOrEmpty(name))
            Log.Warning("Expected a valid name, found nothing");
        else if (FindSpriteIndex(name) is >= 0 and var index)
            return spriteList[index];
        else
            Missing.Note("sprite", name);

        return null;
    }

    public int FindSpriteIndex(string name)
    {
        List<Sprite> all = spriteList;
        for (int i = 0; i < all.Count && name.Length > 0; i++)
            if (all[i].name == name)
                return i;

        return -1;
    }

    /// <summary>Converts a rectangle from the atlas's coordinates to the texture's, which are from 0 to 1.</summary>
    public Rect ToTexture(Rect area)
    {
        Vector2 size = Size;
        return coordinates == Coordinates.TexCoords || size.X == 0 || size.Y == 0
            ? area
            : Rect.FromEdges(area.Left / size.X, 1 - area.Top / size.Y, area.Right / size.X, 1 - area.Bottom / size.Y);
    }

    /// <summary>Converts a rectangle on the texture to whole pixels of the atlas.</summary>
    public Rect ToPixels(Rect uv)
    {
        Vector2 size = Size;
        return size.X == 0 || size.Y == 0
            ? uv
            : Rect.FromEdges(
                MathF.Round(uv.Left * size.X), MathF.Round((1 - uv.Top) * size.Y), MathF.Round(uv.Right * size.X),
                MathF.Round((1 - uv.Bottom) * size.Y));
    }

    /// <summary>Adds the edges of <paramref name="by"/> to those of <paramref name="area"/>.</summary>
    internal static Rect MoveEdges(Rect area, Rect by) =>
        Rect.FromEdges(area.Left + by.Left, area.Bottom + by.Bottom, area.Right + by.Right, area.Top + by.Top);
}
