namespace Glimmerix.Ui;

/// <summary>
/// A whole number for a row with a fixed number of digits. If it is too long, it becomes nines; if too short, it gets leading zeros.
/// </summary>
readonly record struct DigitRow(uint Value, int ValueCount, int ZeroCount)
{
    /// <param name="least">The least number of digits.</param>
    public static DigitRow Fit(uint value, int places, int least)
    {
        int count = CountOf(value);
        return count > places
            ? new DigitRow((uint)(Math.Pow(10, places) - 1), places, 0)
            : new DigitRow(value, count, Math.Clamp(least - count, 0, places - count));
    }

    /// <summary>How many digits a number is written with. Zero takes one.</summary>
    public static int CountOf(uint value)
    {
        int count = 1;
        for (; value >= 10; value /= 10)
            count++;

        return count;
    }
}
