using System.Numerics;
using Glimmerix.Ui;

namespace Glimmerix.Platforms;

/// <summary>Shows a web page in its object's picture. The page has the size of the picture, and gets mouse and keyboard events.</summary>
public sealed class WebViewObject : Component, IEachFrame, IPointerDown, IPointerUp, IDrag, IScroll, ISelect, IDeselect, IKeys
{
    const float WheelNotch = 100;

    IWebPage? webView;
    Action? broken;
    Vector2 size;

    /// <summary>Makes the pages for tests, instead of a browser. Its argument is the list of the bridge's protocols.</summary>
    public static Func<string[], IWebPage>? Instead { get; set; }

    public static bool IsAvailable => Instead != null || BrowserPipe.Find() != null;

    /// <param name="onBroken">Called when no browser can start to draw the page, or when it has ended.</param>
    public void Init(string[] protocolArray, Action<string> onJS, Action onBroken)
    {
        broken = onBroken;
        IWebPage page = webView = Instead?.Invoke(protocolArray) ?? new BrowserPage(protocolArray, ScreenEx.Ratio);
        page.Message += message =>
        {
            if (webView == page)
                onJS(message);
        };
        AppEvents.Paused += page.Pause;
        FollowSize();
        Pointer.Main.Select(Object);
    }

    public void LoadURL(string url) => webView?.Load(url);

    public void EtcAction(string message)
    {
        if (message == "back")
            webView?.GoBack();
    }

    public void Close()
    {
        Destroying();
        if (Pointer.Main.Selected == Object)
            Pointer.Main.Select(null);
        Typing.Window?.StopTextInput();
        Remove();
    }

    protected override void Destroying()
    {
        if (webView == null)
            return;

        AppEvents.Paused -= webView.Pause;
        webView.Dispose();
        webView = null;
        Show(null);
    }

    public void EachFrame()
    {
        FollowSize();
        if (webView?.TakePicture() is { } picture)
            Show(picture);

        // Ctrl+C in a terminal, or the end of the session, also ends the browser. Nobody wants the page then.
        if (webView is { IsBroken: true } && !AppEvents.IsQuitting)
            broken?.Invoke();
    }

    void FollowSize()
    {
        Vector2 now = Object.Rect!.Bounds.Size;
        if (now == size)
            return;

        size = now;
        webView?.Resize(size);
    }

    void Show(Texture? picture)
    {
        if (Get<RawImage>() is not { } image)
            return;

        image.Texture?.Unload();
        image.Texture = picture;
        if (picture == null)
            image.FadeAlpha(0, 0);
        else if (image.Tint.A == 0)
            image.FadeAlpha(1, Moves.ShadeTime);
    }

    Vector2 OnPage(PointerEvent pointer)
    {
        Vector2 place = pointer.PlaceIn(Transform);
        Rect bounds = Object.Rect!.Bounds;
        return new Vector2(place.X - bounds.Left, bounds.Top - place.Y);
    }

    public void OnPointerDown(PointerEvent eventData)
    {
        Pointer.Main.Select(Object);
        Typing.Window?.StartTextInput(new Rect(eventData.Position.X, eventData.Position.Y, 1, 20));
        webView?.Point(InputKind.TouchDown, OnPage(eventData), Math.Max(1, eventData.Clicks));
    }

    public void OnPointerUp(PointerEvent eventData) => webView?.Point(InputKind.TouchUp, OnPage(eventData), Math.Max(1, eventData.Clicks));

    /// <summary>With the mouse one selects text and moves the scroll bar; with a finger one moves the page.</summary>
    public void OnDrag(PointerEvent eventData)
    {
        if (eventData.Id == PointerEvent.Mouse)
            webView?.Point(InputKind.TouchMove, OnPage(eventData), 0);
        else
            webView?.Scroll(OnPage(eventData), eventData.Delta * new Vector2(-1, 1) / Canvas.ScaleFactor);
    }

    public void OnScroll(PointerEvent eventData) => webView?.Scroll(OnPage(eventData), eventData.Wheel * new Vector2(1, -1) * WheelNotch);
    public void OnSelect(PointerEvent? eventData) { }
    public void OnDeselect(PointerEvent? eventData) => Typing.Window?.StopTextInput();

    /// <summary>Sends the keys to the page. Nothing below the page gets them.</summary>
    public bool OnKeys(in InputEvent input)
    {
        if (input is { Kind: InputKind.Text, Text: { } text })
            webView?.Write(text);
        else if (input is { Kind: InputKind.KeyDown, Key: Key.V } && (input.Modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0)
            webView?.Write(Typing.Clipboard);
        else if (input.Kind == InputKind.KeyDown)
            webView?.Press(input.Key, input.Modifiers);
        return true;
    }
}
