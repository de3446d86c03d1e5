/*
 * Converts positions between four coordinate systems of the design area. Pixel positions start at
 * the upper left with y downwards, game positions at the lower left with y upwards. Local
 * positions start in the centre with y upwards, and world positions are local ones divided by half
 * the height. Local is the hub: conversions from world to pixel or game go through it.
 */
using System.Numerics;

namespace Glimmerix.Ui.Kit;

public static partial class PavoPosition
{
    public static float AspectRatio => ManualW / ManualH;
    public static float ManualHalfW => ManualW / 2;
    public static float ManualHalfH => ManualH / 2;
    /// <summary>
    /// In a design of 800 by 600, pixel (0, 0) becomes (-400, 300).
    /// </summary>
    public static Vector2 PixelPosToPavoLocalPos(Vector2 p) => new(p.X - ManualHalfW, ManualHalfH - p.Y);
    public static Vector2 GamePosToPavoLocalPos(Vector2 p) => new(p.X - ManualHalfW, p.Y - ManualHalfH);
    public static Vector2 PavoLocalPosToPixelPos(Vector2 p) => new(ManualHalfW + p.X, ManualHalfH - p.Y);
    public static Vector2 PavoLocalPosToGamePos(Vector2 p) => new(ManualHalfW + p.X, ManualHalfH + p.Y);
    public static Vector2 ConvertPavoWorldPosToLocalPos(Vector2 p) => p * ManualHalfH;
    /// <summary>
    /// Both axes are divided by half the height, which keeps proportions: at 800 by 600, local
    /// (400, 300) becomes about (1.33, 1).
    /// </summary>
    public static Vector2 ConvertPavoLocalPosToWorldPos(Vector2 p) => p / ManualHalfH;
    public static Vector2 PavoWorldPosToPixelPos(Vector2 p) => PavoLocalPosToPixelPos(ConvertPavoWorldPosToLocalPos(p));
    public static Vector2 PavoWorldPosToGamePos(Vector2 p) => PavoLocalPosToGamePos(ConvertPavoWorldPosToLocalPos(p));

    /// <summary>
    /// The overloads with two numbers only pack them into a vector, so each formula stays in one
    /// place.
    /// </summary>
    public static Vector2 TouchPosToPavoLocalPos(float x, float y) => TouchPosToPavoLocalPos(new Vector2(x, y));
    public static Vector2 PixelPosToPavoLocalPos(float x, float y) => PixelPosToPavoLocalPos(new Vector2(x, y));
    public static Vector2 GamePosToPavoLocalPos(float x, float y) => GamePosToPavoLocalPos(new Vector2(x, y));
    public static Vector2 PavoLocalPosToPixelPos(float x, float y) => PavoLocalPosToPixelPos(new Vector2(x, y));
    public static Vector2 PavoLocalPosToGamePos(float x, float y) => PavoLocalPosToGamePos(new Vector2(x, y));
    public static Vector2 ConvertPavoWorldPosToLocalPos(float x, float y) => ConvertPavoWorldPosToLocalPos(new Vector2(x, y));
    public static Vector2 ConvertPavoLocalPosToWorldPos(float x, float y) => ConvertPavoLocalPosToWorldPos(new Vector2(x, y));
    public static Vector2 PavoWorldPosToPixelPos(float x, float y) => PavoWorldPosToPixelPos(new Vector2(x, y));
    public static Vector2 PavoWorldPosToGamePos(float x, float y) => PavoWorldPosToGamePos(new Vector2(x, y));
}
