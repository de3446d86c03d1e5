namespace Glimmerix.Events;

/// <summary>The events in which items are collected.</summary>
[Unbuilt]
public static class CollectEventDataControl
{
    public static void Open() { }
}
