using System.Numerics;
using Glimmerix.Engine;
using Glimmerix.Util;

namespace Glimmerix.Tests;

/// <summary>A size that a player may give the window at any moment.</summary>
sealed record WindowShape(string Name, Vector2 Size)
{
    public static readonly WindowShape Designed = new("", Canvas.DesignSize), Dense = new("2x", 2 * Canvas.DesignSize);
    public static readonly WindowShape[] Others = [new("4x3", new(1136, 852)), new("21x9", new(1494, 640)), Dense];

    /// <summary>The pictures that are always taken in the other shapes too: one of every scene, and a large popup.</summary>
    public static readonly string[] Sample =
    [
        "entry", "title", "lobby", "songs", "cards", "book", "card-3d", "live-book", "help-scene", "track-loading",
        "track-7-lanes", "result-cards", "duel-loading", "duel-item", "verdict-hits", "store",
    ];

    /// <summary>Sets the size at once. The game would hear of it within a second, but a road in the middle of a song can't wait.</summary>
    public void Take()
    {
        Screen.Set(Size);
        BroadcastTunnel<string, Vector2>.Notify(BroadcastKey.ScreenResolutionChecker, Size);
    }
}
