using System.Numerics;

namespace Glimmerix.Ui.Kit;

/// <summary>Many named pictures on one texture. Whatever shows one of them is drawn with the atlas's material.</summary>
public sealed partial class UIAtlas : Component
{
    public enum Coordinates
    {
        /// <summary>Places are pixels, counted from the upper left corner.</summary>
        Pixels,

        /// <summary>Places are parts of the texture, from 0 to 1 and counted from the lower left corner.</summary>
        TexCoords,
    }

    /// <summary>One picture.</summary>
    public sealed partial class Sprite
    {
        public string name = "";

        /// <summary>Where it lies, and which part of it may be stretched.</summary>
        public Rect outer = Rect.Unit, inner = Rect.Unit;

        /// <summary>Clear margins that were cut off, as parts of its size.</summary>
        public float paddingLeft, paddingRight, paddingTop, paddingBottom;

        internal Vector2 FullSize(Vector2 size) => new(
            MathF.Round(size.X * (1 + paddingLeft + paddingRight)), MathF.Round(size.Y * (1 + paddingTop + paddingBottom)));
    }

    public Material? material;
    public List<Sprite> sprites = [];
    public Coordinates mCoordinates;

    /// <summary>How many units one pixel of it takes.</summary>
    public float mPixelSize = 1;

    /// <summary>Another atlas that answers in place of this one.</summary>
    public UIAtlas? mReplacement;

    /// <summary>Its own size in pixels, where the texture is painted larger or smaller than that.</summary>
    public Vector2 designSize;

    UIAtlas Last => mReplacement.Live() is { } other && other != this ? other.Last : this;

    public Material? spriteMaterial => Last.material;
    public List<Sprite> spriteList => Last.sprites;
    public Coordinates coordinates => Last.mCoordinates;
    public float pixelSize => Last.mPixelSize;
    public Texture? texture => Last.material?.MainTexture;

    Vector2 Size => Last is { designSize: { X: > 0, Y: > 0 } size }
        ? size : texture is { } shown ? new Vector2(shown.Width, shown.Height) : default;

    /// <summary>Whether it can be told yet where on the texture something lies.</summary>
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

    /// <summary>From a rectangle as the atlas counts to one on the texture, from 0 to 1.</summary>
    public Rect ToTexture(Rect area)
    {
        Vector2 size = Size;
        return coordinates == Coordinates.TexCoords || size.X == 0 || size.Y == 0
            ? area
            : Rect.FromEdges(area.Left / size.X, 1 - area.Top / size.Y, area.Right / size.X, 1 - area.Bottom / size.Y);
    }

    /// <summary>The way back, to whole pixels, whatever the atlas counts in.</summary>
    public Rect ToPixels(Rect uv)
    {
        Vector2 size = Size;
        return size.X == 0 || size.Y == 0
            ? uv
            : Rect.FromEdges(
                MathF.Round(uv.Left * size.X), MathF.Round((1 - uv.Top) * size.Y), MathF.Round(uv.Right * size.X),
                MathF.Round((1 - uv.Bottom) * size.Y));
    }

    /// <summary>Moves each edge by itself: a rectangle whose edges are added to those of another one.</summary>
    internal static Rect MoveEdges(Rect area, Rect by) =>
        Rect.FromEdges(area.Left + by.Left, area.Bottom + by.Bottom, area.Right + by.Right, area.Top + by.Top);
}
