using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Messages;

/// <summary>The pages that show what is new in the game. They are loaded with the content.</summary>
public static class UpdateNoticeControl
{
    const string DAYCHECK_KEY = "Close_AutoPopupNotice", ShowCountKey = "update_notice_show_count";

    public sealed class Data : TimedRow<UpdateNoticeInfo>
    {
        public Data(UpdateNoticeInfo notice) : base(notice, marginSeconds: 5)
        {
            ImagePath = AssetPathControl.ToImagePath(notice.image, AssetPathControl.PATH_FOLDER_IMAGE_UPDATE_NOTICE, $"{notice.code}");
            AssetControl.AddDownloadPath(ImagePath);
        }

        public WWWFile.DownloadPath ImagePath { get; }
        public string Subject => model.title ?? "";
        public string Description => model.description ?? "";
        public Language TargetLanguage => model.targetLanguage;
    }

    static List<Data> all = [];

    /// <summary>Seconds for which the popup shows a page.</summary>
    public static int RefreshTime { get; set; } = 300;

    public static List<Data> DisplayList { get; private set; } = [];
    public static bool IsValid => DisplayList.Count > 0;

    /// <summary>How often the pages have opened by themselves for this player.</summary>
    public static int ShowCount
    {
        get => UserControl.Prefs.GetInt(ShowCountKey, 0);
        set => UserControl.Prefs.SetInt(ShowCountKey, value);
    }

    /// <summary>Loads the notices. If that fails, the game goes on without them.</summary>
    public static void Open(Action callback)
    {
        Close();
        Promotion.getUpdateNoticeData((_, reply) =>
        {
            all = [.. (reply?.noticeInfo ?? []).OfType<UpdateNoticeInfo>().DistinctBy(static notice => notice.code)
                .Select(static notice => new Data(notice))];
            UpdateDisplayList();
            callback();
        }).setTimer(15, disposeSec: -1).setExternalOption(ApiExceptControl.FLAG_IGNORE);
    }

    public static void Close() => (all, DisplayList) = ([], []);

    /// <summary>Korean players get the Korean pages, and everybody else the English ones.</summary>
    public static void UpdateDisplayList()
    {
        Language language = LocaleControl.LanguageBuiltInType == Language.koKR ? Language.koKR : Language.enUS;
        DisplayList = [.. all.Where(notice => notice.TargetLanguage == language && notice.DisplayTerm.Contains(TimeControl.CurrentTime))
            .OrderBy(static notice => notice.Index)];
    }

    /// <summary>Whether the player has chosen not to see the pages again today.</summary>
    public static bool SameTodayCheck() => UserControl.SameDayCheck(DAYCHECK_KEY);

    public static void TodayCheckSave() => UserControl.SaveDayCheck(DAYCHECK_KEY);
}
