using System.Globalization;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Shows a whole number with a sprite for each digit. Its direct children with a sprite are the digits. Their names are their places, from
/// "0" for the ones. They stand in a row from right to left and have the same size.
/// </summary>
public partial class UINumber : Component
{
    /// <summary>Where the visible digits are within the row.</summary>
    public enum PivotType
    {
        /// <summary>At the right end: the ones never move.</summary>
        Left,
        Center,

        /// <summary>At the left end.</summary>
        Right,

        /// <summary>Where the digits are in the scene.</summary>
        Fixed,

        /// <summary>Where the digits are in the scene, but the row is moved to the left by the width of the unused digits.</summary>
        Fixed_LeftAlign,
    }

    const float NotSet = float.MaxValue;

    /// <summary>The part of the sprites' names before the digit.</summary>
    public string NumberSpriteNamePrefix = "";

    public PivotType Pivot;

    /// <summary>The value in the beginning.</summary>
    public int InitValue;

    /// <summary>The least number of digits. Shorter numbers get leading zeros.</summary>
    public int FillZero;

    /// <summary>The left and right end of the row, if they aren't the edges of its outermost digits.</summary>
    public float ManualPosLeft = NotSet, ManualPosRight = NotSet;

    /// <summary>The separators between groups of digits, from the right. Only rows with fixed digits have them.</summary>
    public UICache[] Commas = [];
    public int CommaDigitDistance = 3;

    /// <summary>The signs that can be before the number. <see cref="SignPadding"/> is their distance from it.</summary>
    public UICache[] Signs = [];
    public float SignPadding;

    /// <summary>The index of the visible sign, or -1 for none.</summary>
    public int SelectedSign = -1;

    readonly string[] names = new string[10];
    FixedArray<UICache> digits = new(1);
    uint value;

    /// <summary>The number of digits of the value, and below that of leading zeros.</summary>
    public int ValueLength { get; private set; }
    public int ZeroLength { get; private set; }
    public int Length => ValueLength + ZeroLength;
    public bool IsInit { get; private set; }

    /// <summary>The value. If it has more digits than there are sprites, all digits are nines.</summary>
    public uint Value
    {
        get
        {
            InitOnce();
            return value;
        }
        set
        {
            InitOnce();
            if (this.value != value)
                ForceSetValue(value);
        }
    }

    public void Init()
    {
        IsInit = true;
        for (int digit = 0; digit < names.Length; digit++)
            names[digit] = NumberSpriteNamePrefix + digit.ToString(CultureInfo.InvariantCulture);

        digits = new FixedArray<UICache>(Math.Max(1, Transform.ChildCount));
        for (int i = 0; i < Transform.ChildCount; i++)
            if (CreateNumberObject(Transform[i], i) is { } digit)
                digits.Add(digit);

        digits.Sort(static (a, b) => PlaceOf(a).CompareTo(PlaceOf(b)));
        foreach (UICache part in (UICache[])[.. Commas, .. Signs])
            if (part.gameObject.IsAlive())
                part.Rebuild();

        RecordLayout();
        ForceSetValue((uint)InitValue);

        static int PlaceOf(UICache digit) => int.Parse(digit.gameObject!.Name, CultureInfo.InvariantCulture);
    }

    /// <summary>Shows a value, also when it is shown already.</summary>
    public void ForceSetValue(uint value)
    {
        InitOnce();
        (this.value, ValueLength, ZeroLength) = DigitRow.Fit(value, digits.Count, FillZero);
        uint rest = this.value;
        for (int i = 0; i < digits.Count; i++, rest /= 10)
        {
            if (i < Length)
                Show(digits[i], (int)(rest % 10));
            else
                digits[i].SetActive(false);
        }

        PlaceDigits();
        UpdateEtc();
    }

    void Show(UICache digit, int number)
    {
        if (IsLive && digit.widget is { Enabled: true })
            digit.SetActive(true);

        SetSprite(digit, number);
    }

    /// <summary>Returns the digit for a child, or null if the child isn't one.</summary>
    protected virtual UICache? CreateNumberObject(Transform tc, int digit) => tc.Get<UISprite>() is null ? null : new UICache(tc);

    protected virtual void SetSprite(UICache co, int number) => co.sprite!.spriteName = names[number];

    void InitOnce()
    {
        if (!IsInit)
            Init();
    }

    protected override void FirstFrame() => InitOnce();
    protected override void Enabling() => ShowUsed(true);
    protected override void Disabling() => ShowUsed(false);

    void ShowUsed(bool isShown)
    {
        for (int i = 0; i < Length; i++)
            digits[i].SetActive(isShown);
    }
}
