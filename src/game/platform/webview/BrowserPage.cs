using System.Numerics;
using System.Text.Json.Nodes;

namespace Glimmerix.Platforms;

/// <summary>A web page that a browser draws without a window. It sends a picture whenever the page has changed.</summary>
public sealed class BrowserPage : IWebPage
{
    /// <summary>Styles all lists of choices. Without a style, an open list is a separate window, and isn't in the pictures.</summary>
    const string ShowLists = """
        addEventListener('DOMContentLoaded', () => {
            const sheet = new CSSStyleSheet();
            sheet.replaceSync('select,::picker(select){appearance:base-select}');
            document.adoptedStyleSheets.push(sheet);
        })
        """;

    const string EmptyPage = "about:blank";
    const int MostAttempts = 300, PauseMs = 100;

    static readonly TimeSpan longestStart = TimeSpan.FromSeconds(15), shortestStart = TimeSpan.FromSeconds(2);

    /// <summary>After so long without a new picture, a page stands still. The caret of a text field blinks twice a second.</summary>
    static readonly TimeSpan stillness = TimeSpan.FromSeconds(0.8);

    static readonly Dictionary<Key, (string Name, int Code)> keys = new()
    {
        [Key.Backspace] = ("Backspace", 8), [Key.Tab] = ("Tab", 9), [Key.Return] = ("Enter", 13),
        [Key.PageUp] = ("PageUp", 33), [Key.PageDown] = ("PageDown", 34), [Key.End] = ("End", 35), [Key.Home] = ("Home", 36),
        [Key.Left] = ("ArrowLeft", 37), [Key.Up] = ("ArrowUp", 38), [Key.Right] = ("ArrowRight", 39), [Key.Down] = ("ArrowDown", 40),
        [Key.Delete] = ("Delete", 46), [Key.A] = ("a", 65),
    };

    /// <summary>
    /// How long the next browser may take to start. After one that couldn't, players don't wait as long again, but the one after that has
    /// its full time: a slow machine may need it.
    /// </summary>
    static TimeSpan patience = longestStart;

    readonly BrowserPipe pipe;
    readonly string[] protocols;
    readonly Lock order = new();
    readonly Task<string?> session;
    readonly ITimer standingStill;
    Task sent = Task.CompletedTask;
    Texture? newest;
    volatile bool isDisposed, isPaused, hasPainted, isFirstPicture;

    /// <param name="scale">How many pixels of the window make one of the page.</param>
    public BrowserPage(string[] protocols, float scale)
    {
        this.protocols = protocols;
        pipe = new BrowserPipe(Math.Clamp(scale, 1, 2), Hear);
        session = Attach();
        standingStill = Workers.Clock.CreateTimer(_ => RenewPictures(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        // The first address waits for these commands: a page that is left before it has answered them may crash.
        sent = Task.WhenAll(
            Send("Page.enable", new { }),
            Send("Page.setLifecycleEventsEnabled", new { enabled = true }),
            Send("Page.addScriptToEvaluateOnNewDocument", new { source = ShowLists }),
            Send("Fetch.enable", new { patterns = protocols.Select(static name => new { urlPattern = $"*{name}=*" }).ToArray() }),
            Send("Emulation.setFocusEmulationEnabled", new { enabled = true }));
    }

    public event Action<string>? Message;

    public bool IsBroken => session.IsCompleted && (session.Result == null || pipe.HasEnded);

    async Task<string?> Attach()
    {
        string language = WebviewRoot.PageLanguage;

        // Closing the pipe ends a browser that doesn't answer.
        using ITimer end = Workers.Clock.CreateTimer(_ => pipe.Dispose(), null, patience, Timeout.InfiniteTimeSpan);
        _ = pipe.Send("Browser.setDownloadBehavior", new { behavior = "deny" });
        JsonNode? version = await pipe.Send("Browser.getVersion", new { }).ConfigureAwait(false);
        JsonNode? made = await pipe.Send("Target.createTarget", new { url = EmptyPage }).ConfigureAwait(false);
        JsonNode? attached = await pipe.Send("Target.attachToTarget", new { targetId = (string?)made?["targetId"], flatten = true })
            .ConfigureAwait(false);
        if (attached != null)
        {
            patience = longestStart;

            // The server's pages have buttons that only work in the game. They show them if the browser names it.
            _ = pipe.Send("Emulation.setUserAgentOverride",
                new { userAgent = $"{version?["userAgent"]} Glimmerix", acceptLanguage = language }, (string?)attached["sessionId"]);
        }
        else if (!isDisposed)
        {
            patience = patience == longestStart ? shortestStart : longestStart;
            MainThread.Post(() => Log.Warning($"The browser can't start, so pages open in the player's own. It says: {pipe.Said}"));
        }

        return (string?)attached?["sessionId"];
    }

    /// <summary>Sends a command. All commands are sent in the order of the calls, even if the page doesn't exist yet.</summary>
    Task<JsonNode?> Send(string method, object parameters)
    {
        lock (order)
        {
            Task<Task<JsonNode?>> sending = Task.WhenAll(sent, session)
                .ContinueWith(_ => pipe.Send(method, parameters, session.Result), TaskScheduler.Default);
            sent = sending;
            return sending.Unwrap();
        }
    }

    /// <summary>Repeats a command until it works. The browser refuses some while it changes from one page to the next.</summary>
    async Task<JsonNode?> Insist(Func<Task<JsonNode?>> send)
    {
        for (int attempt = 0; attempt < MostAttempts && !isDisposed; attempt++)
        {
            if (await send().ConfigureAwait(false) is { } result)
                return result;
            await Task.Delay(PauseMs).ConfigureAwait(false);
        }

        return null;
    }

    void TellLoaded() => _ = WithPageBefore(before => Tell(before != null ? "lecb" : "le"));
    void Tell(string message) => MainThread.Post(() => Message?.Invoke(message));

    void Hear(string method, JsonNode facts)
    {
        switch (method)
        {
            case "Page.screencastFrame":
                // The next picture is requested only after this one is unpacked. A slow machine gets fewer pictures, but no old ones.
                Interlocked.Exchange(ref newest, Texture.Decode(Convert.FromBase64String((string)facts["data"]!), "Page"))?.Unload();
                if (isDisposed)
                    TakePicture()?.Unload();
                Send("Page.screencastFrameAck", new { sessionId = (int)facts["sessionId"]! });

                // The first picture after a start shows the page as it is. To renew that one too would never end.
                if (!isFirstPicture)
                    AwaitStillness();
                isFirstPicture = false;
                break;
            case "Page.frameRequestedNavigation":
                Tell(IsForGame((string)facts["url"]!) ? (string)facts["url"]! : "ls");
                break;
            case "Fetch.requestPaused":
                Send("Fetch.failRequest", new { requestId = (string)facts["requestId"]!, errorReason = "Aborted" });
                break;
            case "Page.lifecycleEvent" when (string?)facts["name"] == "firstPaint":
                BeginPictures();
                break;
            case "Page.loadEventFired":
            case "Page.frameNavigated" when (string?)facts["type"] == "BackForwardCacheRestore":
                BeginPictures();
                TellLoaded();
                break;
            case "Page.navigatedWithinDocument":
                TellLoaded();
                break;
            case "Inspector.targetCrashed":
                pipe.Dispose();
                break;
            case "Page.javascriptDialogOpening":
                // The player doesn't see the page's question, so the answer is no.
                Send("Page.handleJavaScriptDialog", new { accept = (string?)facts["type"] is "alert" or "beforeunload" });
                break;
            case "Page.windowOpen" when IsForGame((string)facts["url"]!):
                Tell((string)facts["url"]!);
                break;
            case "Page.windowOpen" when WebviewRoot.IsWebAddress((string?)facts["url"]):
                Load((string)facts["url"]!);
                break;
        }
    }

    bool IsForGame(string url) => protocols.Any(name => url.Contains(name + "=", StringComparison.Ordinal));

    /// <summary>
    /// Finds the page to go back to. It isn't the empty page at the start, nor the same address again, which happens after sending a form.
    /// </summary>
    async Task WithPageBefore(Action<int?> use)
    {
        if (await Insist(() => Send("Page.getNavigationHistory", new { })).ConfigureAwait(false) is not { } history)
            return;

        JsonArray entries = history["entries"]!.AsArray();
        int current = (int)history["currentIndex"]!;
        string? shown = (string?)entries[current]!["url"];
        JsonNode? before = entries.Take(current).LastOrDefault(entry => (string?)entry!["url"] != shown);
        use((string?)before?["url"] is null or EmptyPage ? null : (int)before!["id"]!);
    }

    public Texture? TakePicture() => Interlocked.Exchange(ref newest, null);

    public void Pause(bool paused)
    {
        isPaused = paused;
        RenewPictures();
    }

    /// <summary>
    /// Starts the pictures after the first page was painted, since they would be white before. If an address can't be loaded, the browser
    /// shows its own page, which only reports that it has loaded. Each later page starts them anew: the browser may have taken the last
    /// start for the page before, and then sends nothing more.
    /// </summary>
    void BeginPictures()
    {
        hasPainted = true;
        RenewPictures();
    }

    /// <summary>
    /// Stops the pictures, and starts them unless the game is paused. The browser refuses to start what it has not stopped, and begins with
    /// a picture of the page as it is.
    /// </summary>
    void RenewPictures()
    {
        if (hasPainted)
            _ = Insist(Renew);

        Task<JsonNode?> Renew()
        {
            lock (order)
            {
                isFirstPicture = true;
                Task<JsonNode?> stopping = Send("Page.stopScreencast", new { });
                return isPaused ? stopping : Send("Page.startScreencast", new { format = "jpeg", quality = 92 });
            }
        }
    }

    /// <summary>
    /// Renews the pictures once the page stands still. On a busy machine, the browser leaves out pictures or sends them in the wrong order,
    /// and an old one would stay.
    /// </summary>
    void AwaitStillness() => standingStill.Change(stillness, Timeout.InfiniteTimeSpan);

    public void Resize(Vector2 size)
    {
        Send(
            "Emulation.setDeviceMetricsOverride",
            new { width = (int)size.X, height = (int)size.Y, deviceScaleFactor = 0, mobile = false });
        AwaitStillness();
    }

    public void Load(string url)
    {
        Tell("ls");
        Send("Page.navigate", new { url }).ContinueWith(answer =>
        {
            if (answer.Result is not { } result || result["errorText"] != null)
                Tell("lf");
        }, TaskScheduler.Default);
    }

    public void GoBack() => _ = WithPageBefore(before =>
    {
        if (before is { } entryId)
            Send("Page.navigateToHistoryEntry", new { entryId });
    });

    public void Point(InputKind kind, Vector2 place, int clicks) => Send("Input.dispatchMouseEvent", new
    {
        type = kind switch { InputKind.TouchDown => "mousePressed", InputKind.TouchUp => "mouseReleased", _ => "mouseMoved" },
        x = place.X, y = place.Y, button = "left", clickCount = clicks,
    });

    public void Scroll(Vector2 place, Vector2 distance) =>
        Send("Input.dispatchMouseEvent", new { type = "mouseWheel", x = place.X, y = place.Y, deltaX = distance.X, deltaY = distance.Y });

    public void Write(string text) => Send("Input.insertText", new { text });

    public void Press(Key key, KeyModifiers modifiers)
    {
        bool isCommand = (modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
        if (!keys.TryGetValue(key, out (string Name, int Code) known) || (key == Key.A && !isCommand))
            return;

        int held = (isCommand ? 2 : 0) | (modifiers.HasFlag(KeyModifiers.Shift) ? 8 : 0);
        foreach ((string type, string text) in new[] { ("keyDown", known.Name == "Enter" ? "\r" : ""), ("keyUp", "") })
            Send("Input.dispatchKeyEvent", new { type, key = known.Name, windowsVirtualKeyCode = known.Code, text, modifiers = held });
    }

    public void Dispose()
    {
        isDisposed = true;
        standingStill.Dispose();
        pipe.Dispose();
        TakePicture()?.Unload();
    }
}
