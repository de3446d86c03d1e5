namespace Glimmerix.Accounts;

/// <summary>Lets the owner of one of the maker's accounts change its details.</summary>
[Unbuilt]
public static class QuorvaAccountInfoUpdateAssist
{
    public static void Open(Action callback) => callback();
}
