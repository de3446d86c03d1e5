namespace Glimmerix.Events;

public static partial class CollectEventControl
{
    /// <summary>Despite its name: whether the price of a box (0 general, 1 premium) is at least the tickets held.</summary>
    public static bool CheckEnoughItemCount(int type) =>
        (type switch { 0 => wrapperData?.GeneralBoxOpenItemValue, 1 => wrapperData?.PremiumBoxOpenItemValue, _ => 0 } ?? 0) >= TicketCount;
}
