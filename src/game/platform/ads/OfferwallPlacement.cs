using System.Collections;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Platforms;

/// <summary>The desktop's offerwall service. It shows the page with this name from the advert server.</summary>
public sealed class OfferwallPlacement(string name)
{
    const int TimeoutSeconds = 10;

    public string Name => name;

    string Address => $"{ServiceSettings.AdvertAddress}walls/{Uri.EscapeDataString(name)}";

    /// <summary>The callback gets whether the server has this page. If it has no offers now, it says so itself.</summary>
    public void RequestContent(Action<bool> callback) => CoroutineTaskManager.AddTask(Ask(callback));

    IEnumerator Ask(Action<bool> callback)
    {
        using var request = WebRequest.Get(Address);
        request.TimeoutSeconds = TimeoutSeconds;
        yield return request.Send();
        callback(request.IsSuccess);
    }

    /// <summary>Opens the page. Returns false if there is no advert server.</summary>
    public bool ShowContent(Action? dismissed)
    {
        if (ServiceSettings.AdvertAddress.Length == 0)
            return false;

        string title = Uri.EscapeDataString(Say(LocaleCodes.OFFERWALL_TITLE));
        WebviewManager.Show($"{Address}?req=data&tit={title}", dismissed);
        return true;
    }
}
