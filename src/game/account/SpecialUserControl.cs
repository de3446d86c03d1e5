using Glimmerix.Lobby;

namespace Glimmerix.Accounts;

/// <summary>Players with a mark of their own: staff, artists.</summary>
public static class SpecialUserControl
{
    [Unbuilt]
    public static void Open() { }

    [Unbuilt]
    public static NickName.Params GetNickNameParam() => new(UserControl.Nickname);
}
