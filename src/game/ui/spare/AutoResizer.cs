using System.Numerics;

namespace Glimmerix.Ui;

/// <summary>Stretches a rectangle along one axis until it has the screen's shape.</summary>
public sealed class AutoResizer : ManagedComponent
{
    public enum TYPE { Expand }

    public TYPE Type { get; set; }
    public RectTransform? Target { get; set; }

    /// <summary>For whoever wants to resize it too.</summary>
    public BoxCollider? Collider { get; set; }

    protected override void Enabling() => UpdateScreenSize();

    public void UpdateScreenSize()
    {
        if (Type == TYPE.Expand && Target.IsAlive())
            Target.LocalScale = new Vector3(OrvelExtension.CalcExpandAspectScale(Target.SizeDelta), Target.LocalScale.Z);
    }
}
