namespace Glimmerix.Battle;

/// <summary>Shows an icon for each shield that is left.</summary>
public sealed class IngameMusicBattleShieldView : View
{
    public SceneObject[] objShieldIcon = [];

    public void Refresh(int usable)
    {
        for (int i = 0; i < objShieldIcon.Length; i++)
            objShieldIcon[i].Active = i < usable;
    }
}
