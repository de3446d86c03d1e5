namespace Glimmerix.Ui;

/// <summary>One of several things to choose from: clicking it moves the check mark here.</summary>
public sealed class ToggleSwitch : View
{
    public SceneObject? checkMarkSelf;

    /// <summary>The check marks of the other choices.</summary>
    public SceneObject[] checkMark = [];

    public void OnClickToggle(SceneObject clicked)
    {
        if (clicked != Object)
            return;

        if (checkMarkSelf.IsAlive())
            checkMarkSelf.Active = true;

        foreach (SceneObject mark in checkMark)
            mark.Active = false;
    }
}
