namespace Glimmerix.Accounts;

/// <summary>Favourite songs and groups.</summary>
[Unbuilt]
public static class FavoriteControl
{
    public static void CheckToSendFavoriteDatas() { }
}
