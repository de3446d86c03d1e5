using Glimmerix.App;

namespace Glimmerix.Rewards;

/// <summary>The missions, tab by tab.</summary>
[Unbuilt]
public sealed class MissionPopup : Popup
{
    public enum TAP { Daily }
}
