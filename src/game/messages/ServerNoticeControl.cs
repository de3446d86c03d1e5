using Glimmerix.Net;

namespace Glimmerix.Messages;

/// <summary>The notices that run along the top of the screen.</summary>
public static class ServerNoticeControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static int ServerNoticeVersion => 0;

    /// <summary>Takes the notices off the screen.</summary>
    [Unbuilt]
    public static void StopServerNotice() { }

    /// <summary>Takes the notices that a reply has brought, if it has.</summary>
    public static void Apply(List<SimpleNotice>? notices, int version)
    {
        if (notices == null)
            return;

        if (version != ServerNoticeVersion)
            SetData(notices);
        SetServerNoticeVersion(version);
    }

    [Unbuilt]
    public static void SetData(List<SimpleNotice> notices) { }

    [Unbuilt]
    public static void SetServerNoticeVersion(int version) { }

    [Unbuilt]
    public static void StartServerNotice() { }
}
