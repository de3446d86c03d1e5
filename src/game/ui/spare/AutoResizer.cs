using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Scales a rectangle along one axis so that it has the proportions of the screen.</summary>
public sealed class AutoResizer : ManagedComponent
{
    public enum TYPE { Expand }

    public TYPE Type { get; set; }
    public RectTransform? Target { get; set; }

    /// <summary>Not used here. Other code can resize it, too.</summary>
    public BoxCollider? Collider { get; set; }

    protected override void Enabling() => UpdateScreenSize();

    public void UpdateScreenSize()
    {
        if (Type == TYPE.Expand && Target.IsAlive())
            Target.LocalScale = new Vector3(OrvelExtension.CalcExpandAspectScale(Target.SizeDelta), Target.LocalScale.Z);
    }
}
