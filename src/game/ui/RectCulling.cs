namespace Glimmerix.Ui;

/// <summary>Switches off what lies outside a rectangle.</summary>
[Unbuilt]
public sealed class RectCulling : Component
{
    public void UpdateEnables() { }
}
