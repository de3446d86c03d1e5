namespace Glimmerix.Ui.Kit;

/// <summary>What the batched kit draws.</summary>
[Unbuilt]
public class UIWidget : Component
{
    public Color color { get; set; } = Color.White;
}
