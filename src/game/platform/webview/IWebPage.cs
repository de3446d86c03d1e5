using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>What draws a web page for the game. Places are in the page's own pixels, from its upper left corner.</summary>
public interface IWebPage : IDisposable
{
    /// <summary>
    /// On the main thread: "ls" when a page begins to load, "le" or "lecb" (it can go back) when it has, "lf" when it cannot; or an
    /// address with one of the bridge's protocols in its query.
    /// </summary>
    event Action<string>? Message;

    /// <summary>Whether the browser has ended before its first page: it can't start on this machine.</summary>
    bool IsBroken { get; }

    /// <summary>The newest picture, once; null when nothing has changed. It is the taker's to unload.</summary>
    Texture? TakePicture();

    void Resize(Vector2 size);
    void Load(string url);
    void GoBack();

    /// <summary>No pictures are made while nobody can see them.</summary>
    void Pause(bool paused);

    /// <param name="kind">A press, a move or a release.</param>
    void Point(InputKind kind, Vector2 place, int clicks);
    void Scroll(Vector2 place, Vector2 distance);
    void Write(string text);

    void Press(Key key, KeyModifiers modifiers);
}
