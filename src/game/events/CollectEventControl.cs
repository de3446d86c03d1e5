namespace Glimmerix.Events;

public static class CollectEventControl
{
    [Unbuilt]
    public static int TicketCount { set { } }
}
