namespace Glimmerix.Ui.Kit;

/// <summary>Copies the local position of another object.</summary>
public sealed class UIFollower : Component, ILateFrame
{
    public SceneObject? target;

    public void LateFrame()
    {
        if (target.IsAlive())
            Transform.LocalPosition = target.Transform.LocalPosition;
    }
}
