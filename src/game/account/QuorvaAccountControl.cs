namespace Glimmerix.Accounts;

/// <summary>The maker's own accounts.</summary>
[Unbuilt]
public static class QuorvaAccountControl
{
    /// <summary>Whether the player is to be told what joining brings.</summary>
    public static bool _isQuorvaAccountJoinEventPopup { get; set; }

    public static bool _isEnableQuorvaAccountJoin { get; set; } = true;
}
