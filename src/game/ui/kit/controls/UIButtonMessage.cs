namespace Glimmerix.Ui.Kit;

/// <summary>Reports when its object is touched, by a callback and by a named message to another object.</summary>
public sealed class UIButtonMessage : Component, IKitPress, IKitClick
{
    public enum Trigger { OnClick, OnPress, OnRelease }

    public SceneObject? target;
    public string functionName = "";
    public Action<SceneObject>? onClick;
    public Trigger trigger;

    /// <summary>Whether all objects below the target get the message, too.</summary>
    public bool includeChildren;

    public void OnPress(bool isPressed) => On(isPressed ? Trigger.OnPress : Trigger.OnRelease);
    public void OnClick() => On(Trigger.OnClick);

    void On(Trigger happened)
    {
        if (Enabled && trigger == happened)
            Send();
    }

    public void Send()
    {
        onClick?.Invoke(Object);
        if (functionName.Length > 0 && target.IsAlive())
            Send(target);
    }

    void Send(SceneObject to)
    {
        to.Send(functionName, Object);
        if (!includeChildren)
            return;

        foreach (Transform child in to.Transform)
            Send(child.Object);
    }
}
