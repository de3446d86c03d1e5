/*
 * Answers lookups about the store's menus, where Find may give null; CurrentOpenMap is one
 * dictionary that all callers share and may change, but not replace.
 */
namespace Glimmerix.Stores;

/// <summary>The store's menu.</summary>
[Unbuilt]
public static class StoreMenuControl
{
    public static void Open(bool isFirstOpen) { }

    public sealed class Data;

    public static Data? Find(short code) => null;
    public enum STORECODE { MyStore = 6000, PopupStore = 10000 }
    public static Dictionary<int, int> CurrentOpenMap { get; } = [];
    public static int GetItemCount(int menu) => 0;
    public static bool CheckNewMark(int menu, bool isLobby) => false;
}
