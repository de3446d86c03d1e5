using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>The one-line notices of the ticker. They arrive with other replies, and each is shown again after its interval.</summary>
public static class ServerNoticeControl
{
    sealed class Data(SimpleNotice notice)
    {
        readonly Term displayTerm = notice.ToTerm(0, 0);

        public DateTime LastShowTime { get; set; }

        public string? Comment => LocaleControl.LanguageBuiltInType == Language.koKR ? notice.commentKR : notice.commentEN;

        public bool IsDue(DateTime now) => notice.isEnable && !string.IsNullOrEmpty(Comment) && displayTerm.Contains(now)
            && (now - LastShowTime).TotalMinutes > notice.intervalTime;
    }

    static List<Data> notices = [];

    /// <summary>Whether a player has signed in.</summary>
    public static bool IsOpened { get; private set; }

    /// <summary>The version of the present notices; 0 if there are none.</summary>
    public static int ServerNoticeVersion { get; private set; }

    public static void Open() => (IsOpened, ServerNoticeVersion, notices) = (true, 0, []);

    /// <summary>Takes over the notices of a reply, if it has any. With a new version, all of them are due at once.</summary>
    public static void Apply(List<SimpleNotice>? list, int version)
    {
        if (IsOpened && list != null && version != ServerNoticeVersion)
        {
            notices = [.. list.OfType<SimpleNotice>().DistinctBy(static notice => notice.code).Select(static notice => new Data(notice))];
            ServerNoticeVersion = version;
        }
    }

    /// <summary>Returns the first notice that is due, and counts it as shown. Empty if there is none.</summary>
    public static string GetServerNotice()
    {
        DateTime now = TimeControl.CurrentTime;
        foreach (Data notice in notices)
        {
            if (!notice.IsDue(now))
                continue;

            notice.LastShowTime = now;
            return notice.Comment!;
        }

        return "";
    }

    /// <summary>Called by scenes that show the ticker, once they are ready.</summary>
    public static void StartServerNotice() => ServerNotice.SwitchNotice(true);

    /// <summary>Lets no further notice begin. One that is visible is shown to its end.</summary>
    public static void StopServerNotice() => ServerNotice.SwitchNotice(false);
}
