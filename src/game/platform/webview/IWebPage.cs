using System.Numerics;

namespace Glimmerix.Platforms;

/// <summary>Draws a web page for the game. Positions are in pixels of the page, from its upper left corner.</summary>
public interface IWebPage : IDisposable
{
    /// <summary>
    /// Raised on the main thread. "ls" means that a page starts to load, "le" that it has loaded, "lecb" the same if one can go back, and
    /// "lf" that it has failed. Otherwise it is an address with one of the bridge's protocols in its query.
    /// </summary>
    event Action<string>? Message;

    /// <summary>Whether the browser couldn't start, or has ended since.</summary>
    bool IsBroken { get; }

    /// <summary>Returns each new picture once, or null if nothing has changed. The caller has to unload it.</summary>
    Texture? TakePicture();

    void Resize(Vector2 size);
    void Load(string url);
    void GoBack();

    /// <summary>Stops the pictures while the page isn't visible.</summary>
    void Pause(bool paused);

    /// <param name="kind">Whether the pointer is pressed, moved or released.</param>
    void Point(InputKind kind, Vector2 place, int clicks);
    void Scroll(Vector2 place, Vector2 distance);
    void Write(string text);

    void Press(Key key, KeyModifiers modifiers);
}
