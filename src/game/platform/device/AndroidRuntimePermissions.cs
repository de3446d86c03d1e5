namespace Glimmerix.Platforms;

/// <summary>The possible answers when the game asks for a permission.</summary>
public static class AndroidRuntimePermissions
{
    public enum Permission { Denied, Granted, ShouldAsk }
}
