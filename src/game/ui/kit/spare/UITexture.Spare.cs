namespace Glimmerix.Ui.Kit;

public sealed partial class UITexture
{
    /// <summary>The part that is seen, from 0 to 1.</summary>
    public Rect uvRect
    {
        get => ownRect;
        set
        {
            if (ownRect != value)
                (ownRect, isChanged) = (value, true);
        }
    }

    /// <summary>Whether it shares its material with others that show the same texture, so that they are drawn together.</summary>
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
