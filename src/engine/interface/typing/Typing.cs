namespace Glimmerix.Engine;

/// <summary>What text fields need of the window.</summary>
public interface ITypingWindow
{
    string Clipboard { get; set; }

    /// <summary>Offers a picture, and a text unless that is empty, to whoever pastes. Answers whether the system took them.</summary>
    bool CopyPicture(byte[] png, string text);

    /// <summary>Lets the player type. Lists of an input method open beside the given place, in pixels from the lower left corner.</summary>
    void StartTextInput(Rect place);
    void StopTextInput();
}

/// <summary>The clipboard and the input method. Without a window the clipboard is the program's own.</summary>
public static class Typing
{
    static string own = "";

    public static ITypingWindow? Window { get; set; }

    public static string Clipboard
    {
        get => Window is { } window ? window.Clipboard : own;
        set
        {
            own = value;
            if (Window is { } window)
                window.Clipboard = value;
        }
    }

    /// <summary>The picture last put on the clipboard, as a PNG file.</summary>
    public static byte[]? CopiedPicture { get; private set; }

    /// <inheritdoc cref="ITypingWindow.CopyPicture"/>
    public static bool CopyPicture(byte[] png, string text)
    {
        (CopiedPicture, own) = (png, text);
        return Window?.CopyPicture(png, text) ?? true;
    }
}
