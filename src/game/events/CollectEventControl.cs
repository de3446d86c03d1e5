using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Events;

public static class CollectEventControl
{
    /// <summary>How many notes bring an item, from the easy charts to the hard ones.</summary>
    public static int[] NoteCount { get; } = new int[3];

    [Unbuilt]
    public static int TicketCount { set { } }

    /// <summary>Asks for the event that is on, if there is one.</summary>
    [Unbuilt]
    public static void GetCollectEventInfo(Action<int> callback) => callback((int)ResponseCode.OK);

    [Unbuilt]
    public static DateTime LastRequestTime => TimeControl.CurrentTime;

    [Unbuilt]
    public static bool CheckEventData() => false;

    [Unbuilt]
    public static bool GetPremiumBoxOpenAvailable() => false;
}
