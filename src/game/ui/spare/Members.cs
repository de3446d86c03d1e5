/*
 * Gives other code access to values that several partial interface classes hold, mostly for
 * reading, and sets a title's two texts to one alpha.
 */
namespace Glimmerix.Ui;

// Members that nothing needs yet, of classes that are in use.

public abstract partial class AlignedBox
{
    /// <summary>
    /// The setter only assigns the value and doesn't itself place the elements again.
    /// </summary>
    public ALIGN Align { get => align; set => align = value; }
    public IReadOnlyList<UICache> Elements => elems;
    public float Spacing => spacing;
}

public partial class ButtonCache
{
    public Image? PriceBox => priceBox.Live();
}

public sealed partial class FlowTitle
{
    public void SetAlpha(float alpha)
    {
        firstText.SetAlpha(alpha);
        secondText.SetAlpha(alpha);
    }
}

public partial class GraphicCache
{
    /// <summary>
    /// Null if the pool isn't set or is of another kind.
    /// </summary>
    public GraphicPool? GPool => Pool as GraphicPool;
    public RectTransform? CachedRectTransform => Object.Rect;
}

public partial class NumberBox
{
    public int FillZero => fillZero;
    public UICache[] Commas => commas;
    public float CommaSpacingBefore => commaSpacingBefore;
    public float CommaSpacingAfter => commaSpacingAfter;
    public int CommaVisibleTerm => commaVisibleTerm;
    public float SignPadding => signPadding;

    /// <summary>How many digits a number is written with. Zero takes one.</summary>
    public static int CalcDigitCount(uint value) => DigitRow.CountOf(value);
}

public partial class SpriteCache
{
    /// <summary>
    /// False for a missing cache as well as for one without a sprite.
    /// </summary>
    public static bool IsValid(SpriteCache? cache) => cache?.sprite != null;
}
