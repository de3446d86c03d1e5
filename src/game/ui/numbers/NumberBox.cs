namespace Glimmerix.Ui;

/// <summary>
/// Shows a whole number with an image for each digit. The images have fixed places in a row, with gaps for the commas. Only their sprites
/// and the position of the row change.
/// </summary>
public partial class NumberBox : AlignedBox
{
    /// <summary>The least number of digits. Shorter numbers get leading zeros.</summary>
    public int fillZero;

    /// <summary>The separators between groups of digits, from the right. Below is the space beside each of them.</summary>
    public UICache[] commas = [];
    public float commaSpacingBefore, commaSpacingAfter;
    public int commaVisibleTerm = 3;

    /// <summary>The signs that can be before the number. <see cref="signPadding"/> is their distance from it.</summary>
    public UICache[] signs = [];
    public float signPadding;

    /// <summary>The index of the visible sign, or -1 for none. A change applies from the next number on.</summary>
    public int selectedSign = -1;

    uint value;

    /// <summary>The number of digits of the value, and below that of leading zeros.</summary>
    public int ValueCount { get; private set; }
    public int ZeroCount { get; private set; }
    public override int Count => ValueCount + ZeroCount;

    /// <summary>The value. If it has more digits than there are images, all digits are nines.</summary>
    public uint Value
    {
        get => value;
        set
        {
            if (this.value != value)
                SetValue(value);
        }
    }

    public float NumberWidth => GetWidth(0);
    public bool UseComma => commas.Length > 0;
    public float CommaWidth => UseComma ? commas[0].rectTransform.GetWidth() : 0;
    public bool UseSign => SelectedSignObject != null;
    public float SignWidth => SelectedSignObject?.rectTransform.GetWidth() ?? 0;
    public UICache? SelectedSignObject => (uint)selectedSign < (uint)signs.Length ? signs[selectedSign] : null;
    public int SelectedSign { get => selectedSign; set => selectedSign = value; }

    public UICache[] Signs => signs;

    public override float ActualWidth
    {
        get
        {
            if (Count < 1)
                return 0;

            float width = NumberWidth * Count + spacing * (Count - 1);
            if (UseComma && commaVisibleTerm > 0)
                width += (Count - 1) / commaVisibleTerm * (CommaWidth + commaSpacingBefore + commaSpacingAfter);

            return UseSign ? width + SignWidth + signPadding : width;
        }
    }

    /// <summary>Shows a value, also when it is shown already.</summary>
    public void SetValue(uint value)
    {
        (this.value, ValueCount, ZeroCount) = DigitRow.Fit(value, elems.Count, fillZero);
        uint rest = this.value;
        for (int i = 0; i < elems.Count; i++, rest /= 10)
        {
            if (i < Count)
                Show(elems[i], (int)(rest % 10));
            else
                elems[i].SetActive(false);
        }

        if (elems.Count > 0)
            UpdateAlignment();

        ShowCommas();
        ShowSign();
    }

    void Show(UICache element, int number)
    {
        if (IsLive && element.graphic is { IsDestroyed: false, Enabled: true })
            element.SetActive(true);

        SetSprite(element, number);
    }

    /// <summary>Gives an element the sprite of a digit.</summary>
    public virtual void SetSprite(UICache element, int number) => element.graphic.TrySetSprite(Sprites?.GetSpriteCache(number));

    void ShowCommas()
    {
        for (int i = 0; i < commas.Length; i++)
            commas[i].SetActive((i + 1) * commaVisibleTerm < Count);
    }

    void ShowSign()
    {
        foreach (UICache sign in signs)
            sign.SetActive(sign == SelectedSignObject);

        if (SelectedSignObject?.rectTransform is { } shown && Count > 0 && elems[Count - 1].rectTransform is { } first)
            shown.SetAnchoredPositionX(first.AnchoredPosition.X - signPadding - NumberWidth);
    }
}
