using Glimmerix.App;

namespace Glimmerix.Battle;

/// <summary>Shows the end of a battle, and tells when that is closed.</summary>
public static class MusicBattleEndAssist
{
    public static void Open(Action? callback) =>
        ViewControl.OpenPopup("Custom/Popup_MusicBattle_End", new Popup.Params(), (_, _) => callback?.Invoke());
}
