namespace Glimmerix.Util;

/// <summary>Lets a graphic take the size of its picture, unless that is switched off.</summary>
public sealed class ChangeFileComponent : ManagedComponent
{
    public Graphic? graphic;
    public bool isNotSetNativeSize;

    public void SetNativeSize()
    {
        if (!isNotSetNativeSize)
            graphic.Live()?.TakeNativeSize();
    }
}
