using System.Net;
using System.Numerics;
using System.Text.RegularExpressions;
using Glimmerix.Engine;
using Glimmerix.Platforms;

namespace Glimmerix.Tests;

/// <summary>Stands in for the browser of the game's web view. It draws and reads a page only when a test asks.</summary>
sealed class FakePage(List<Uri> opened) : IWebPage
{
    Texture? picture;

    public event Action<string>? Message;

    public Uri Address { get; private set; } = null!;
    public List<string> Input { get; } = [];

    /// <summary>Whether this is the player's own browser.</summary>
    public bool IsOutside { get; init; }

    /// <summary>Reads the page, or its answer to a form. Only the test's own server may be asked.</summary>
    public string Read(string? form = null)
    {
        Assert.True(Address.IsLoopback);
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        using var request = new HttpRequestMessage(form == null ? HttpMethod.Get : HttpMethod.Post, Address);
        if (!IsOutside)
            request.Headers.UserAgent.ParseAdd("Glimmerix");
        if (form != null)
            request.Content = new StringContent(form, null, "application/x-www-form-urlencoded");
        using var reader = new StreamReader(client.Send(request).EnsureSuccessStatusCode().Content.ReadAsStream());
        return reader.ReadToEnd();
    }

    /// <summary>Follows the link with this text.</summary>
    public void Follow(string text)
    {
        Match anchor = Regex.Match(Read(), $"href=\"([^\"]*)\">{text}<");
        Assert.True(anchor.Success, $"The page has no link \"{text}\".");
        var link = new Uri(Address, WebUtility.HtmlDecode(anchor.Groups[1].Value));
        if (link.Query.Contains(WebviewProtocol.Standard))
        {
            Say(link.AbsoluteUri);
            return;
        }

        Address = link;
        Say("lecb");
    }

    /// <summary>Fills the page with a colour.</summary>
    public void Paint(Color colour)
    {
        picture = new Texture(1, 1);
        picture.SetPixel(0, 0, colour);
    }

    public void Say(string message) => Message?.Invoke(message);

    public bool IsBroken => false;
    public void Load(string url) => opened.Add(Address = new Uri(url));
    public void GoBack() => Input.Add("back");
    public void Point(InputKind kind, Vector2 place, int clicks) => Input.Add($"{kind} {place.X:0} {place.Y:0}");
    public void Write(string text) => Input.Add(text);

    public Texture? TakePicture()
    {
        Texture? taken = picture;
        picture = null;
        return taken;
    }

    public void Pause(bool paused) { }
    public void Resize(Vector2 size) { }
    public void Scroll(Vector2 place, Vector2 distance) { }
    public void Press(Key key, KeyModifiers modifiers) { }
    public void Dispose() { }
}

sealed partial class GameRun
{
    FakePage? page;

    /// <summary>Waits until a web page is shown inside the game.</summary>
    public FakePage WaitForPage()
    {
        WaitUntil(static () => WebviewRoot.Instance is { IsShow: true }, "A web page");
        Step(2);
        return page!;
    }

    /// <summary>From now on the game has no browser of its own, so the player's one opens the next page.</summary>
    public FakePage OpenOutside(Action opensPage)
    {
        (WebViewObject.Instead, int before) = (null, Pages.Count);
        opensPage();
        WaitUntil(() => Pages.Count > before, "A page in the player's browser");
        var outside = new FakePage([]) { IsOutside = true };
        outside.Load(Pages[^1].AbsoluteUri);
        return outside;
    }
}
