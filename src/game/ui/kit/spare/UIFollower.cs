namespace Glimmerix.Ui.Kit;

/// <summary>Stands where another object stands, each within its own parent.</summary>
public sealed class UIFollower : Component, ILateFrame
{
    public SceneObject? target;

    public void LateFrame()
    {
        if (target.IsAlive())
            Transform.LocalPosition = target.Transform.LocalPosition;
    }
}
