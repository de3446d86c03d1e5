namespace Glimmerix.Ui;

/// <summary>Lets touches through where the picture on this object has a lower alpha than this.</summary>
public sealed class ImageAlphaHit : Component
{
    public float alpha;

    protected override void FirstFrame() => Set();

    public void Set()
    {
        if (Get<Image>() is { } image)
            image.TouchAlpha = alpha;
    }
}
