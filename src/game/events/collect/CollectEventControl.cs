using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Session;
using Glimmerix.Storage;

namespace Glimmerix.Events;

/// <summary>The player's tickets and boxes in the collect event that is on.</summary>
public static partial class CollectEventControl
{
    static CollectEventInfo? eventData;

    /// <summary>The event that the tickets belong to.</summary>
    static CollectEventDataControl.Data? wrapperData;

    /// <summary>How many notes bring an item, from the easy charts to the hard ones.</summary>
    public static int[] NoteCount { get; } = new int[3];

    /// <summary>The time of the last request that the server has answered.</summary>
    public static DateTime LastRequestTime { get; private set; }

    public static int TicketCount { get => eventData?.ticketCount ?? 0; set => eventData?.ticketCount = value; }
    public static int PremiumBoxOpenCount => eventData?.premiumBoxOpenCount ?? 0;
    public static WWWFile.DownloadPath? IconPath => wrapperData?.EventItemImagePath;
    public static bool IsItemCollectTime => EventManagementControl.GetOpenCollect() != null && !GameControl.RehearsalModeState;

    public static bool IsEvent() => GetOpenCollectEventData() != null;

    public static CollectEventDataControl.Data? GetOpenCollectEventData() =>
        EventManagementControl.GetOpenCollect() is { } running ? CollectEventDataControl.GetData(running.EventCode) : null;

    public static DateTime GetEndTime() => TimeOf(EventManagementControl.GetOpenCollect()?.EndAt);
    public static DateTime GetItemEndTime() => TimeOf(EventManagementControl.GetOpenCollect()?.EventItemEndAt);

    /// <summary>Asks for the event that is on, if there is one.</summary>
    public static void GetCollectEventInfo(Action<int> callback)
    {
        if (GetOpenCollectEventData() is not { } running)
        {
            callback((int)ResponseCode.OK);
            return;
        }

        DateTime asked = TimeControl.CurrentTime;
        Promotion.getCollectEventInfo((handle, info) =>
        {
            if (handle.isSucceed && info != null)
            {
                eventData = info;
                wrapperData = running;
                LastRequestTime = asked;
            }
            callback(handle.outcome);
        }, (short)running.Code);
    }

    public static void PlayGotcha(long code, CollectEventBoxOpenType type, Action<int, List<RecentProvide>?> callback)
    {
        Promotion.playGotcha(LoadingIndicator.Until((Client.NetworkHandler handle, PlayGotcha? reply) =>
        {
            if (handle.isSucceed && reply != null && eventData != null)
            {
                if (type != CollectEventBoxOpenType.GeneralBox)
                {
                    eventData.premiumBoxOpenCount = Math.Min(PremiumBoxOpenCount + 1, wrapperData?.PremiunBoxOpenMaxCount ?? 0);
                    eventData.premiumBoxLastOpenTime = TimeControl.CurrentTime.DateTimeToUnixTimeMs();
                }

                TicketCount = reply.ticketCount;
            }

            callback(handle.outcome, reply?.receiveItem);
        }), (int)code, type);
    }

    /// <summary>If a new event has begun since the last request, starts it without tickets. Returns whether one has begun.</summary>
    public static bool CheckEventData()
    {
        if (!IsItemCollectTime || eventData != null && wrapperData == GetOpenCollectEventData())
            return false;

        (eventData, wrapperData) = (new CollectEventInfo(), GetOpenCollectEventData());
        return true;
    }

    public static bool CheckExceedBoxOpenCount() => PremiumBoxOpenCount >= wrapperData?.PremiunBoxOpenMaxCount;

    public static DateTime GetPremiumBoxNextOpenTime() =>
        TimeOf(eventData?.premiumBoxLastOpenTime).AddHours(wrapperData?.PremiumBoxOpenCooltime ?? 0);

    /// <summary>Whether the premium box is free now: on a new day, or after its wait while the day's limit lasts.</summary>
    public static bool GetPremiumBoxOpenAvailable() => eventData != null
        && (TimeOf(eventData.premiumBoxLastOpenTime).Day != TimeControl.CurrentTime.Day
            || TimeControl.CurrentTime >= GetPremiumBoxNextOpenTime() && !CheckExceedBoxOpenCount());

    static DateTime TimeOf(long? ms) => ms is { } time ? TimeExtension.MsToDateTime(time) : DateTime.MinValue;
}
