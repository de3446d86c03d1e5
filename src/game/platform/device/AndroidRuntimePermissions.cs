namespace Glimmerix.Platforms;

/// <summary>What a player can answer when the game asks for a right.</summary>
public static class AndroidRuntimePermissions
{
    public enum Permission { Denied, Granted, ShouldAsk }
}
