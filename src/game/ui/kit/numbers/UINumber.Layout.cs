/*
 * Lays out a row of digits in which index 0 is the rightmost. RecordLayout measures the row,
 * PlaceDigits moves the digits according to the pivot, and UpdateEtc shows commas and puts the
 * sign beside the highest digit. RecordLayout has to come first, and UpdateEtc after PlaceDigits,
 * because the sign reads that digit's position.
 */
namespace Glimmerix.Ui.Kit;

/// <summary>Where digits, commas and the sign stand.</summary>
public partial class UINumber
{
    // The positions that the parts had at first. Each new layout starts from them, not from the last one.
    Vec3[]? digitPlaces, commaPlaces;

    float left, right, digitWidth, gap;

    bool IsFixed => Pivot is PivotType.Fixed or PivotType.Fixed_LeftAlign;

    void RecordLayout()
    {
        digitPlaces ??= PlacesOf(digits);
        if (Commas.Length > 0)
            commaPlaces ??= PlacesOf(Commas);

        int count = digits.Count;
        if (count == 0)
            return;

        digitWidth = digits[0].transform!.LocalScale.X;
        // The edges are stored once, so later calls don't measure digits that PlaceDigits has
        // already moved.
        if (ManualPosLeft == NotSet)
            ManualPosLeft = (float)digits[count - 1].transform!.LocalPosition.X - digitWidth / 2;
        if (ManualPosRight == NotSet)
            ManualPosRight = (float)digits[0].transform!.LocalPosition.X + digitWidth / 2;

        (left, right) = (ManualPosLeft, ManualPosRight);
        // With edges at 0 and 100, three digits of 20 leave gaps of (100 - 60) / 2 = 20. A single
        // digit would divide by zero.
        gap = count < 2 ? 0 : (right - left - digitWidth * count) / (count - 1);

        static Vec3[] PlacesOf(IEnumerable<UICache> parts) =>
            [.. parts.Select(static part => part.transform.Live()?.LocalPosition ?? default)];
    }

    void PlaceDigits()
    {
        int unused = digits.Count - Length;
        switch (Pivot)
        {
            case PivotType.Left:
                PlaceRow(Length, 0);
                break;
            case PivotType.Center:
                PlaceRow(Length, unused / 2f);
                break;
            case PivotType.Right:
                PlaceRow(Length, unused);
                break;
            case PivotType.Fixed_LeftAlign:
                // The first unused place moves to X 0: with places at 0, -20 and -40 and one digit
                // in use, the shift is -20 and digit 0 goes to 20. If all digits are used, Length
                // is past the end of the array.
                double shift = unused > 0 ? digitPlaces![Length].X : 0;
                for (int i = 0; i < digits.Count; i++)
                    digits[i].transform!.LocalPosition = digitPlaces![i] - new Vec3(shift, 0);
                for (int i = 0; i < Math.Min(Commas.Length, commaPlaces?.Length ?? 0); i++)
                    if (Commas[i].transform.IsAlive())
                        Commas[i].transform!.LocalPosition = commaPlaces![i] - new Vec3(shift, 0);
                break;
        }
    }

    /// <param name="shift">By how many digits the row is moved to the left.</param>
    void PlaceRow(int count, float shift)
    {
        for (int i = 0; i < count; i++)
            digits[i].transform!.SetLocalPositionX(right - digitWidth / 2 - (digitWidth + gap) * (i + shift));
    }

    /// <summary>Shows the commas and the sign that belong to the value.</summary>
    public void UpdateEtc()
    {
        // With a distance of 3, the first comma needs four digits and the second seven.
        for (int i = 0; IsFixed && i < Commas.Length; i++)
            Commas[i].SetActive((i + 1) * CommaDigitDistance < Length);

        for (int i = 0; i < Signs.Length; i++)
        {
            Signs[i].SetActive(i == SelectedSign);
            if (i == SelectedSign && Length > 0)
                PlaceSign(Signs[i].transform, digits[Length - 1]);
        }
    }

    /// <summary>Places the sign to the left of the first digit.</summary>
    void PlaceSign(Transform? sign, UICache first)
    {
        if (!sign.IsAlive())
            return;

        Vec3 before = sign.LocalPosition;
        // Going through the world position allows the sign and the digit to have different
        // parents. Only X is kept from it.
        sign.Position = first.transform!.Position;
        float width = first.transform.LocalScale.X * UIWidget.OffsetOf(first.widget?.pivot ?? UIWidget.Pivot.Center).X;
        sign.LocalPosition = before with { X = sign.LocalPosition.X + width - SignPadding };
    }
}
