using Glimmerix.App;

namespace Glimmerix.Battle;

/// <summary>Says that the battle is over, and calls back when the player has closed that.</summary>
public static class MusicBattleEndAssist
{
    public static void Open(Action? callback) =>
        ViewControl.OpenPopup<MusicBattleEndPopup>(new Popup.Params(), (_, _) => callback?.Invoke());
}
