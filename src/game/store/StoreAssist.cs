/*
 * Exposes a nullable instance, so callers must handle null before resetting audio.
 */
namespace Glimmerix.Stores;

/// <summary>Opens the store.</summary>
[Unbuilt]
public sealed class StoreAssist
{
    public static StoreAssist? Instance => null;
    public static bool IsViewingStore => false;

    public void ResetAudio() { }
}
