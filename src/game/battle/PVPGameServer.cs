namespace Glimmerix.Battle;

/// <summary>The server that two players battle on.</summary>
[Unbuilt]
public static class PVPGameServer
{
    public static float GetStartSyncSeconds() => 0;
}
