using System.Globalization;

namespace Glimmerix.Ui.Kit;

/// <summary>
/// Shows a whole number with one sprite a digit. Its direct children that carry a sprite are the digits, named by their place: "0" is
/// the ones. They stand in a row from right to left, all equally large.
/// </summary>
public partial class UINumber : Component
{
    /// <summary>Where the digits in use stand within the row.</summary>
    public enum PivotType
    {
        /// <summary>At the right end: the ones never move.</summary>
        Left,
        Center,

        /// <summary>At the left end.</summary>
        Right,

        /// <summary>Where they were put.</summary>
        Fixed,

        /// <summary>Where they were put, with the whole row moved to the left by the room of the unused digits.</summary>
        Fixed_LeftAlign,
    }

    const float NotSet = float.MaxValue;

    /// <summary>Stands before the digit in the pictures' names.</summary>
    public string NumberSpriteNamePrefix = "";

    public PivotType Pivot;

    /// <summary>The value in the beginning.</summary>
    public int InitValue;

    /// <summary>Shorter numbers get leading zeros.</summary>
    public int FillZero;

    /// <summary>The edges of the row, where they aren't those of its outermost digits.</summary>
    public float ManualPosLeft = NotSet, ManualPosRight = NotSet;

    /// <summary>What separates groups of digits, from the right. Only fixed rows have them.</summary>
    public UICache[] Commas = [];
    public int CommaDigitDistance = 3;

    /// <summary>What can stand before the number, and how far before it.</summary>
    public UICache[] Signs = [];
    public float SignPadding;

    /// <summary>The sign that does; -1 for none.</summary>
    public int SelectedSign = -1;

    readonly string[] names = new string[10];
    FixedArray<UICache> digits = new(1);
    uint value;

    /// <summary>Digits of the value, and zeros before it.</summary>
    public int ValueLength { get; private set; }
    public int ZeroLength { get; private set; }
    public int Length => ValueLength + ZeroLength;
    public bool IsInit { get; private set; }

    /// <summary>More than there are digits for shows as nines.</summary>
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

    /// <summary>Makes a digit of a child; null if it is none.</summary>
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
