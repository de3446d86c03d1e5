using Glimmerix.Content;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Events;

public static partial class EventManagementControl
{
    /// <summary>A live event of any kind.</summary>
    public sealed partial class Data : TimedRow<EventManagementData>
    {
        readonly LanguageImage main, head, tail, tailBg;

        internal Data(EventManagementData row, DateTime now) : base(row)
        {
            DisplayPeriodTerm = IsSpecialEventType ? new Term((long?)null, endAt: null, 0, 0) : DisplayTerm;
            PassAddPath = EndAt != 0 && now > ClosesAt;
            (main, head) = (Image(row.eventImageMain, ""), Image(row.eventImageHead, "_h"));
            (tail, tailBg) = (Image(row.eventImageTail, "_t"), Image(row.eventImageTailbg, "_t_bg"));
        }

        public EventManagementType EventType => model.eventType;

        /// <summary>The event's code in its own feature, such as the number of a pass.</summary>
        public short EventCode => model.eventCode;
        public string EventName => Say((int)model.eventNameLocale);
        public string HelpDesc => Say((int)model.helpDescLocale);

        /// <summary>Until when items can be collected, in epoch milliseconds; 0 if the row doesn't say.</summary>
        public long EventItemEndAt => model.eventItemEndAt ?? 0;

        /// <summary>Whether the event is for newcomers or for returning players. Each player has their own period then.</summary>
        public bool IsSpecialEventType => EventType is EventManagementType.NEWBIE or EventManagementType.COMEBACK;

        /// <summary>When it runs for this player.</summary>
        public Term DisplayPeriodTerm { get; private set; }
        public bool IsUnlimited { get; private set; }

        /// <summary>Whether the event was over when the table was opened, so that its pictures aren't needed.</summary>
        public bool PassAddPath { get; }

        public WWWFile.DownloadPath? EventMainPath => main.Path;
        public WWWFile.DownloadPath? EventHeadPath => head.Path;
        public WWWFile.DownloadPath? EventTailPath => tail.Path;
        public WWWFile.DownloadPath? EventTailBgPath => tailBg.Path;

        /// <summary>Sets the player's own period of a special event, in epoch milliseconds. An end of 0 means that it never ends.</summary>
        public void InfoDisplayEndTime(long startedAt, long endedAt)
        {
            IsUnlimited = endedAt == 0;
            DisplayPeriodTerm = new Term(startedAt, IsUnlimited ? null : endedAt, 0, 0);
        }

        /// <summary>
        /// Whether the event is open for this player, including the time after its end in which items can still be collected. Events
        /// for all must have an end.
        /// </summary>
        internal bool IsOpen(DateTime now) =>
            (IsSpecialEventType ? DisplayPeriodTerm.StartAt : TimeExtension.MsToDateTime(StartAt)) < now && now < ClosesAt;

        internal DateTime ClosesAt =>
            IsSpecialEventType ? DisplayPeriodTerm.EndAt : TimeExtension.MsToDateTime(Math.Max(EndAt, EventItemEndAt));

        LanguageImage Image(string? url, string part)
        {
            var image = new LanguageImage(url, AssetPathControl.PATH_FOLDER_IMAGE_EVENT_MISSION, Code, part);
            return PassAddPath ? image : image.Queued();
        }
    }

    /// <summary>A special event that the player has.</summary>
    public sealed class SpData(Term timeTerm)
    {
        public Term timeTerm { get; } = timeTerm;

        /// <summary>Whether all missions are done, or the time is over.</summary>
        public bool allClear { get; set; } = true;
    }
}
