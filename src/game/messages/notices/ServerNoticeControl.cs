using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>The one-line notices of the ticker. They come along with other replies, and each is shown again after its interval.</summary>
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

    /// <summary>From the sign-in on.</summary>
    public static bool IsOpened { get; private set; }

    /// <summary>Of the list that is held; 0 for none.</summary>
    public static int ServerNoticeVersion { get; private set; }

    public static void Open() => (IsOpened, ServerNoticeVersion, notices) = (true, 0, []);

    /// <summary>Takes the notices that a reply has brought, if it has. A new version makes all of them due.</summary>
    public static void Apply(List<SimpleNotice>? list, int version)
    {
        if (IsOpened && list != null && version != ServerNoticeVersion)
        {
            notices = [.. list.OfType<SimpleNotice>().DistinctBy(static notice => notice.code).Select(static notice => new Data(notice))];
            ServerNoticeVersion = version;
        }
    }

    /// <summary>The text of the first notice that is due, which then counts as shown. Empty when none is.</summary>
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

    /// <summary>For the scenes that have a ticker, once they stand.</summary>
    public static void StartServerNotice() => ServerNotice.SwitchNotice(true);

    /// <summary>A notice that is on the screen plays to its end.</summary>
    public static void StopServerNotice() => ServerNotice.SwitchNotice(false);
}
