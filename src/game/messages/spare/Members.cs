namespace Glimmerix.Messages;

// Members that nothing needs yet, of classes that are in use.

public static partial class ExtraNewsControl
{
    public static void Open() => table.Open();
}

public static partial class NewsControl
{
    public static Data? Find(long objectID) => Map.GetValueOrDefault(objectID);
}
