using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Glimmerix.Engine;

public enum WindowKind
{
    /// <summary>In a window on the screen. If there is no screen, it becomes <see cref="Offscreen"/>.</summary>
    Shown,

    /// <summary>Drawn without a window. Only captures can show the result.</summary>
    Offscreen,

    /// <summary>Nothing is drawn, and neither a display nor a graphics card is needed.</summary>
    NoGraphics,
}

/// <summary>The machine can't show the game. The message says in one line what is missing.</summary>
public sealed class NoWindowException(string message) : Exception(message);

/// <summary>The native window: its size, its input and its pace. It knows nothing of what is drawn in it.</summary>
public sealed unsafe class GameWindow : IDisposable, ITypingWindow
{
    const int TitleBar = 32;

    /// <summary>How long the mouse has to rest before its pointer is hidden, in nanoseconds.</summary>
    const long PointerRest = 2_000_000_000;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly Fingers fingers = new();
    readonly List<InputEvent> events = [];
    long nextFrame, pointerMoved;

    /// <param name="width">In the system's units, like all window sizes. On a sharp screen one unit is several pixels.</param>
    /// <exception cref="NoWindowException">The machine has no display or no OpenGL.</exception>
    public GameWindow(string title, int width = 1136, int height = 640, WindowKind kind = WindowKind.Shown)
    {
        (Width, Height, Kind) = (width, height, kind);
        if (kind == WindowKind.NoGraphics)
            return;

        string? driver = null;
        if (kind == WindowKind.Offscreen || (OperatingSystem.IsLinux() && !HasDisplay()))
        {
            // SDL's "dummy" driver has no OpenGL.
            driver = "offscreen";
            Kind = WindowKind.Offscreen;
        }
        else if (OperatingSystem.IsLinux())
        {
            // Wayland is preferred where there is a choice, since it would show an X11 window enlarged and blurred. It is only tried if its
            // display is set: otherwise it could take another desktop than the one that was chosen.
            driver = IsSet("WAYLAND_DISPLAY") ? "wayland,x11" : "x11";
        }

        // A driver that the player's environment names comes first, but may not fit this desktop.
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, driver);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)
            && !(SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE)
                && SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)))
            throw Missing("No window can be opened", "Check that the display answers, or unset DISPLAY to play unseen.");

        // The mouse is turned into a finger by our own code, since SDL's version repeats presses on X11.
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);

        // Without NumLock, the number pad's keys are arrows, Home and so on. The two other options are SDL's own choice.
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "hide_numpad,french_numbers,latin_letters"u8);

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        const SDL_WindowFlags Flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        float scale = ContentScale(width, height);
        window = SDL_CreateWindow(title, (int)(width * scale), (int)(height * scale), Flags);
        context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
            throw Missing("There is no OpenGL 3.3", "On Debian, libgl1-mesa-dri and libegl1 bring one that needs no graphics card.");

        // ReadInput sets the pace. Waiting for the screen here would delay input, and virtual screens don't wait at all.
        SDL_GL_SetSwapInterval(0);
        SDL_SetWindowMinimumSize(window, 568, 320);
        Renderer = new Renderer(GL.GetApi(name => SDL_GL_GetProcAddress(name)));
        ReadSize();
        Typing.Window = this;
        Input.NameOf = NameOf;
    }

    public WindowKind Kind { get; }

    /// <summary>The size in pixels. Places in input events are in pixels, too.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Null without graphics.</summary>
    public Renderer? Renderer { get; }

    public bool IsMinimized
    {
        get => Renderer is { IsHidden: true };
        private set => Renderer!.IsHidden = value;
    }

    public string Clipboard
    {
        get => window == null ? "" : SDL_GetClipboardText() ?? "";
        set
        {
            if (window != null)
                SDL_SetClipboardText(value);
        }
    }

    public bool CopyPicture(byte[] png, string text) => window == null || PictureClipboard.Offer(png, text);

    /// <summary>Shows a message in a window of the system, and waits until that is closed. Without a screen it does nothing.</summary>
    public static void Tell(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, Broken(text), null);

    /// <summary>Breaks long lines, since the message's window may become as wide as its longest line, even wider than the screen.</summary>
    internal static string Broken(string text) => Regex.Replace(text, "(?=.{81})(.{1,80}) ", "$1\n");

    /// <summary>Waits until the next frame is due, and returns what happened meanwhile, in order. The next call reuses the list.</summary>
    public ReadOnlySpan<InputEvent> ReadInput()
    {
        const long FrameTime = 1_000_000_000 / Frame.PerSecond;
        events.Clear();
        long now = Nanoseconds();
        nextFrame = Math.Max(nextFrame + FrameTime, now);
        if (window == null)
        {
            if (nextFrame > now)
                Thread.Sleep((int)((nextFrame - now) / 1_000_000));

            return default;
        }

        if (Screen.NeverSleeps == SDL_ScreenSaverEnabled())
            _ = Screen.NeverSleeps ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();

        // A Mac has no NumLock, and its number pad only digits. SDL takes the pad's Clear for NumLock, so this is set again and again.
        if (OperatingSystem.IsMacOS())
            SDL_SetModState(SDL_GetModState() | SDL_Keymod.SDL_KMOD_NUM);

        // The waiting has to be done here: X11 events get their time when they are read, and two keys would get the same one.
        SDL_Event input;
        while (SDL_WaitEventTimeout(&input, (int)Math.Max(0, (nextFrame - Nanoseconds()) / 1_000_000)))
            Read(input);

        // The screen never sleeps while a song runs. A player who uses the keys doesn't need the mouse then, so its pointer is hidden.
        bool isForgotten = Screen.NeverSleeps && Nanoseconds() - pointerMoved > PointerRest;
        if (isForgotten == SDL_CursorVisible())
            _ = isForgotten ? SDL_HideCursor() : SDL_ShowCursor();

        return CollectionsMarshal.AsSpan(events);
    }

    /// <summary>Sets the icon for title bar and task bar.</summary>
    public void SetIcon(Texture icon)
    {
        if (Kind != WindowKind.Shown)
            return;

        var pixels = new Color32[icon.Width * icon.Height];
        for (int i = 0; i < pixels.Length; i++)
            pixels[i] = icon.GetPixel(i % icon.Width, icon.Height - 1 - i / icon.Width);

        fixed (Color32* start = pixels)
        {
            SDL_Surface* surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, (nint)start, icon.Width * 4);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <summary>Brings the window to the front, as far as the system allows that.</summary>
    public void ComeForward()
    {
        if (IsMinimized)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    /// <summary>Shows what the renderer drew.</summary>
    public void Present()
    {
        if (window == null || IsMinimized)
            return;

        SDL_GL_SwapWindow(window);

        // Offscreen pictures pile up if drawing is slow, and closing would have to wait for all of them.
        if (Kind == WindowKind.Offscreen)
            Renderer!.Finish();
    }

    /// <summary>Lets the player type. Lists of an input method open beside the given place, in pixels from the lower left corner.</summary>
    public void StartTextInput(Rect place)
    {
        if (window == null)
            return;

        float density = SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect
        {
            x = (int)(place.X / density),
            y = (int)((Height - place.Top) / density),
            w = (int)(place.Width / density),
            h = (int)(place.Height / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
        if (!SDL_TextInputActive(window))
            SDL_StartTextInput(window);
    }

    public void StopTextInput()
    {
        if (window != null)
            SDL_StopTextInput(window);
    }

    /// <summary>Lets the calling thread draw. OpenGL works on one thread at a time, at first on the one that opened the window.</summary>
    public void Attach() => SDL_GL_MakeCurrent(window, context);

    /// <summary>Ends drawing on this thread, so that another one can call <see cref="Attach"/>.</summary>
    public void Detach() => SDL_GL_MakeCurrent(window, null);

    public void Dispose()
    {
        if (window == null)
            return;

        if (Typing.Window == this)
        {
            Typing.Window = null;
            Input.NameOf = Input.EnglishNameOf;
        }

        Renderer!.Dispose();
        SDL_GL_DestroyContext(context);

        // A window that leaves full screen as it goes still hears of its new size. SDL then asks X11 about the frame around it, and if the
        // window manager has just removed that, X11 ends the program. So such a window hears nothing more.
        SDL_SetX11EventHook(&Ignore, 0);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_SetX11EventHook(null, 0);
    }

    static long Nanoseconds() => (long)(Stopwatch.GetTimestamp() * (1e9 / Stopwatch.Frequency));

    static bool HasDisplay() => IsSet("DISPLAY") || IsSet("WAYLAND_DISPLAY");

    static bool IsSet(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };

    static NoWindowException Missing(string what, string help)
    {
        string? reason = SDL_GetError();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        return new(OperatingSystem.IsLinux() ? $"{what} ({reason}). {help}" : $"{what} ({reason}).");
    }

    /// <summary>How much larger the player has set everything on this screen to be, as far as the window still fits.</summary>
    float ContentScale(int width, int height)
    {
        if (Kind != WindowKind.Shown)
            return 1;

        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        SDL_Rect free;
        float scale = Math.Max(1, SDL_GetDisplayContentScale(display));
        return SDL_GetDisplayUsableBounds(display, &free) ? Fit(scale, width, height, free.w, free.h) : scale;
    }

    /// <summary>
    /// Limits the scale so that the window fits on the screen. Its content is centred in the free part of the screen, so the title bar
    /// above needs the same room below. The title bar grows with the scale, too. Some desktops report no free part at all, but the window
    /// is never less than half as large.
    /// </summary>
    internal static float Fit(float scale, int width, int height, int freeWidth, int freeHeight) =>
        Math.Max(0.5f, Math.Min(scale, Math.Min((float)freeWidth / width, (freeHeight - 2 * TitleBar * scale) / height)));

    bool IsFullScreen => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);

    bool Has(SDL_WindowFlags state) => (SDL_GetWindowFlags(window) & state) != 0;

    void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Width, Height) = (width, height);
        Screen.Set(new Vector2(width, height));
    }

    /// <summary>
    /// On X11, SDL may not have heard that the screen has grown, and gives a full window that comes back the screen's old size. It only
    /// learns the real one when the window fills the screen anew. The event of the old size waits behind that of the return.
    /// </summary>
    void MeasureAgain()
    {
        if (!SDL_HasEvent(SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED))
            return;

        SDL_SetWindowFullscreen(window, false);
        SDL_SetWindowFullscreen(window, true);
    }

    void Read(in SDL_Event input)
    {
        switch (input.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                events.Add(new InputEvent(InputKind.Quit));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                ReadSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                IsMinimized = true;
                events.Add(new InputEvent(InputKind.Minimized));
                break;
            // A hidden window that the window manager resizes is restored and minimised at once. It hasn't come back.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED
                when IsMinimized && !Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED):
                IsMinimized = false;
                events.Add(new InputEvent(InputKind.Restored));
                if (IsFullScreen)
                    MeasureAgain();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                events.Add(new InputEvent(InputKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                events.Add(new InputEvent(InputKind.FocusGained));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                pointerMoved = Nanoseconds();
                events.Add(new InputEvent(InputKind.Hover) { Position = Place(input.motion.x, input.motion.y) });
                AddMouse(SDL_EventType.SDL_EVENT_FINGER_MOTION, Place(input.motion.x, input.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP
                when input.button.Button == SDLButton.SDL_BUTTON_LEFT
                    && !fingers.IsEcho(input.button.down, Place(input.button.x, input.button.y), input.button.timestamp):
                AddMouse(
                    input.button.down ? SDL_EventType.SDL_EVENT_FINGER_DOWN : SDL_EventType.SDL_EVENT_FINGER_UP,
                    Place(input.button.x, input.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                events.Add(new InputEvent(InputKind.Wheel)
                {
                    Position = Place(input.wheel.mouse_x, input.wheel.mouse_y),
                    Wheel = new Vector2(input.wheel.x, input.wheel.y),
                });
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsForFullScreen(input.key):
                if (!input.key.repeat)
                    SDL_SetWindowFullscreen(window, !IsFullScreen);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                events.Add(new InputEvent(input.key.down ? InputKind.KeyDown : InputKind.KeyUp)
                {
                    Key = (Key)input.key.key,
                    KeyPosition = (KeyPosition)input.key.scancode,
                    Modifiers = Modifiers(input.key.mod),
                    IsRepeat = input.key.repeat,
                });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                events.Add(new InputEvent(InputKind.Text) { Text = input.text.GetText() });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                events.Add(new InputEvent(InputKind.Composition)
                {
                    Text = input.edit.GetText() ?? "",
                    CompositionCaret = Math.Max(0, input.edit.start),
                });
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                if (fingers.Read(input.Type, (input.tfinger.touchID, input.tfinger.fingerID)) is var (kind, touch))
                {
                    events.Add(new InputEvent(kind)
                    {
                        Touch = touch,
                        Position = new Vector2(input.tfinger.x * Width, (1 - input.tfinger.y) * Height),
                    });
                }

                break;
        }

        void AddMouse(SDL_EventType asFinger, Vector2 place)
        {
            if (fingers.Read(asFinger, Fingers.Mouse) is var (kind, touch))
                events.Add(new InputEvent(kind) { Touch = touch, FromMouse = true, Position = place });
        }
    }

    static string NameOf(KeyPosition key) =>
        SDL_GetKeyName(SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, true)) is { Length: > 0 } name
            ? name
            : Input.EnglishNameOf(key);

    /// <summary>Whether these keys switch between window and full screen: F11, or Alt and Enter.</summary>
    static bool IsForFullScreen(in SDL_KeyboardEvent key) =>
        (Key)key.key == Key.F11 || ((Key)key.key == Key.Return && Modifiers(key.mod) == KeyModifiers.Alt);

    static KeyModifiers Modifiers(SDL_Keymod keys) =>
        ((keys & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
        | ((keys & SDL_Keymod.SDL_KMOD_CTRL) != 0 ? KeyModifiers.Control : 0)
        | ((keys & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyModifiers.Alt : 0)
        | ((keys & SDL_Keymod.SDL_KMOD_GUI) != 0 ? KeyModifiers.Command : 0);

    Vector2 Place(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        return new Vector2(x * density, Height - y * density);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Ignore(nint data, nint news) => false;
}
