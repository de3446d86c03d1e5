using System.Collections;
using Glimmerix.Accounts;
using Glimmerix.App;
using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;
using static Glimmerix.Storage.AssetPathControl;

namespace Glimmerix.Music;

/// <summary>The photos and videos that belong to songs. Each is available for a certain time, by the server's clock.</summary>
public static class MusicContentsDataControl
{
    static readonly TimedTable<short, MusicContentsData, Data> table = new(static row => new Data(row));
    static Routine? updateTask;

    /// <summary>The available photos and videos of each tab, in order.</summary>
    public static Dictionary<short, List<Data>> ContentsList { get; private set; } = [];

    public static void Open()
    {
        table.Open();
        UpdateDisplayList();
    }

    public static void Close()
    {
        table.Close();
        ContentsList = [];
        CoroutineTaskManager.RemoveTask(updateTask);
    }

    public static Data? Find(short code) => table.Find(code);

    /// <summary>Like <see cref="Find"/>, for an entry that has to exist: if it doesn't, that is reported.</summary>
    internal static Data? Require(short code)
    {
        Data? content = Find(code);
        if (content is null)
            DebugX.LogError("Code {0}에 대한 MusicContentsData가 없습니다.", code);
        return content;
    }

    public static IReadOnlyList<Data> FindList(short tabCode) => ContentsList.GetValueOrDefault(tabCode) ?? (IReadOnlyList<Data>)[];

    /// <summary>All photos and videos of a song that are available now, by tabs.</summary>
    public static IEnumerable<Data> OfMusic(short musicCode) =>
        MusicContentsTabDataControl.Find(musicCode).SelectMany(static tab => FindList(tab.Code));

    public static bool IsContentsOn(short musicCode) => MusicContentsTabDataControl.Find(musicCode).Count > 0 && OfMusic(musicCode).Any();

    /// <summary>Updates the lists, and sets a timer for the next change if that is less than a day away.</summary>
    public static void UpdateDisplayList()
    {
        CoroutineTaskManager.RemoveTask(updateTask);
        table.UpdateDisplayList();
        ContentsList =
            table.DisplayList.GroupBy(static content => content.TabCode).ToDictionary(static tab => tab.Key, static tab => tab.ToList());

        DateTime now = TimeControl.CurrentTime;
        DateTime next = table.DisplayList.Select(static shown => shown.DisplayTerm.EndAt)
            .Concat(table.HideList.Where(hidden => !hidden.DisplayTerm.IsOld(now)).Select(static coming => coming.DisplayTerm.StartAt))
            .Append(DateTime.MaxValue).Min();
        updateTask = next - now < TimeSpan.FromDays(1) ? CoroutineTaskManager.AddTask(UpdateTask(next)) : null;
    }

    static IEnumerator UpdateTask(DateTime updateTime)
    {
        do
            yield return After.RealSeconds(1);
        while (TimeControl.CurrentTime < updateTime);

        updateTask = null;
        UpdateDisplayList();
        UserControl.GetUserMusicContentsStatus(static _ => MusicContentsMissionControl.GetContentMissionList_AllTabCheck(static _ =>
            BroadcastTunnel<string, object[]?>.Notify(BroadcastKey.MusicContentRefresh)));
    }

    /// <summary>A text of the table. If it is missing, a substitute is shown, and no gap.</summary>
    internal static string TextOr(long? code, string what, int place) =>
        code is { } known && Say((int)known) is { Length: > 0 } text ? text : $"{what} {place}";

    public sealed class Data : TimedRow<MusicContentsData>
    {
        public Data(MusicContentsData row) : base(row)
        {
            if (!string.IsNullOrEmpty(row.previewImage))
                PreviewImage = ToImageReversePath(row.previewImage, PATH_FOLDER_IMAGE_MUSICCONTENT, $"{Code}", "_pi");
            AssetControl.AddDownloadPath(PreviewImage);
        }

        public override int Index => model.contentsOrderIndex ?? 0;
        public short TabCode => model.tabCode;
        public MusicContentInfo.Type Type => (MusicContentInfo.Type)model.type;
        public bool CanBeShown => Type != MusicContentInfo.Type.Video || Ffmpeg.IsInstalled;
        public string ContentName => TextOr(model.contentsName, "#Content Name", Index);
        public string MissionDesc => TextOr(model.descLocale, "#Mission Desc", Index);

        /// <summary>The number that the mission's progress has to reach. Only the server knows what counts.</summary>
        public int MissionValue => model.value ?? -1;

        /// <summary>The command that leads the player to the mission's place.</summary>
        public string URI => model.uri ?? "";

        // Both lie on the device with their bytes reversed.
        public WWWFile.DownloadPath? PreviewImage { get; }

        public WWWFile.DownloadPath? ContentResource => field ??= string.IsNullOrEmpty(model.contentsResource) ? null : Type switch
        {
            MusicContentInfo.Type.Picture => ToImageReversePath(model.contentsResource, PATH_FOLDER_IMAGE_MUSICCONTENT, $"{Code}", "_cr"),
            MusicContentInfo.Type.Video => ToVideoReversePath(model.contentsResource, PATH_FOLDER_VIDEO_MUSICCONTENT, $"{Code}", "_cr"),
            _ => null,
        };

        public bool ContentIsInstalled => WWWFile.DownloadPathExists(ContentResource);
    }
}
