namespace Glimmerix.Ui.Kit;

public partial class UINumber
{
    public FixedArray<UICache> NumberSprites => digits;

    /// <summary>How many digits a number is written with. Zero takes one.</summary>
    public static int CalcDigitCount(uint value) => DigitRow.CountOf(value);

    /// <summary>Shows the value from the start.</summary>
    public void Refresh() => ForceSetValue((uint)InitValue);

    /// <summary>Moves all digits back to their places in the row.</summary>
    public void CleanPivotPosition()
    {
        InitOnce();
        if (!IsFixed)
            PlaceRow(digits.Count, 0);
    }
}
