using Glimmerix.Ui.Kit;

namespace Glimmerix.Play;

[Unbuilt]
public sealed class IngameRenderer : Component
{
    public UICache RehearsalBase = new();
}
