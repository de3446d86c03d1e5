namespace Glimmerix.Ui.Kit;

public sealed partial class UITexture
{
    /// <summary>The visible part of the texture, from 0 to 1.</summary>
    public Rect uvRect
    {
        get => ownRect;
        set
        {
            if (ownRect != value)
                (ownRect, isChanged) = (value, true);
        }
    }

    /// <summary>Whether widgets with the same texture share a material, so that they are drawn in one call.</summary>
    public bool isBatchRendering
    {
        get => isBatched;
        set
        {
            if (isBatched == value)
                return;

            isBatched = value;
            ChooseMaterial();
        }
    }

    public bool hasDynamicMaterial => dynamicMaterial != null;

    protected override bool OnKeepMaterial => true;
}
