using Glimmerix.Ui;

namespace Glimmerix.Session;

/// <summary>A count on a result screen.</summary>
public sealed class NoteCount : View
{
    const int Minus = 0, NoSign = -1;

    public required NumberBox number;

    public void Refresh(int number) => this.number.Value = (uint)number;

    /// <summary>Shows a number that may be negative. That works only if the digits have a sign.</summary>
    public void RefreshNegative(int number)
    {
        if (this.number.Signs.Length == 0)
            return;

        this.number.SelectedSign = number < 0 ? Minus : NoSign;
        this.number.SetValue((uint)Math.Abs((long)number));
    }
}
