namespace Glimmerix.Stores;

public sealed partial class StorePopup
{
    /// <summary>Puts the gauge at the start of <see cref="shelf"/>, while the template is built.</summary>
    [Unbuilt]
    void AddPointReward() { }

    [Unbuilt]
    void HidePointReward() { }

    /// <summary>Shows the gauge of the current menu, and answers the width that the products must leave to it.</summary>
    [Unbuilt]
    float ShowPointReward() => 0;
}
