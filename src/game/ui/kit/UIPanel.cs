namespace Glimmerix.Ui.Kit;

/// <summary>Draws the widgets below it.</summary>
[Unbuilt]
public class UIPanel : Component
{
    public void ResetRoot() { }
}
