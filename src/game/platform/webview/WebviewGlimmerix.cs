using Glimmerix.Net;

namespace Glimmerix.Platforms;

/// <summary>Tells a page which player is signed in, and opens the links that it requests.</summary>
public sealed class WebviewGlimmerix : IWebviewCustom
{
    readonly Dictionary<string, Action> customAction = [];

    public string[] GetLoginData() => [$"{Client.userObjectID}", Client.accessToken ?? ""];

    public void SetCustomAction(string[] nameArray, Action action) => Array.ForEach(nameArray, name => customAction[name] = action);
    public void DelCustomAction(string[] nameArray) => Array.ForEach(nameArray, name => customAction.Remove(name));

    public void ProcessUriData(WebviewRoot root, string?[] uriArray)
    {
        foreach (string? entry in uriArray)
        {
            if (entry != null && customAction.TryGetValue(entry, out Action? action))
                action();
            else if (entry is "wv://hide" or "wv://close")
                root.Hide();
            else if (!Uri.TryCreate(entry, UriKind.Absolute, out Uri? uri))
                return;
            else if (uri.Scheme is "gx" or "http" or "https")
                UriExecuteControl.OpenUri_AllPopupClose(entry, external: false);
            else
                DebugX.LogWarning($"Un defined scheme : {uri.Scheme}\nuri : {uri.AbsoluteUri}");
        }
    }
}
