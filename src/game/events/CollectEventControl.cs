using Glimmerix.App;
using Glimmerix.Net;
using Glimmerix.Storage;

namespace Glimmerix.Events;

public static class CollectEventControl
{
    /// <summary>How many notes bring an item, from the easy charts to the hard ones.</summary>
    public static int[] NoteCount { get; } = new int[3];

    [Unbuilt]
    public static int TicketCount { get => 0; set { } }

    /// <summary>Asks for the event that is on, if there is one.</summary>
    [Unbuilt]
    public static void GetCollectEventInfo(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static DateTime LastRequestTime => TimeControl.CurrentTime;

    [Unbuilt]
    public static bool GetPremiumBoxOpenAvailable() => false;

    [Unbuilt]
    public static bool IsItemCollectTime => false;

    [Unbuilt]
    public static WWWFile.DownloadPath? IconPath => null;

    [Unbuilt]
    public static DateTime GetItemEndTime() => DateTime.MinValue;

    /// <summary>Answers whether what was known of the event is out of date, and had to be cleared.</summary>
    [Unbuilt]
    public static bool CheckEventData() => false;

    [Unbuilt]
    public static bool IsEvent() => false;
}
