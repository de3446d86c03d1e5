namespace Glimmerix.Cards;

/// <summary>
/// The upgrade event that the server named when the lobby was last entered. It has no times: the server lists only what runs.
/// </summary>
public static class IntensifyEventControl
{
    /// <summary>The value of either rate while there is no event.</summary>
    public const double NoEvent = 1;

    /// <summary>Above 1 in percent, else a plain factor.</summary>
    public static double ProbabilityRate { get; private set; } = NoEvent;

    /// <summary>A discount in percent.</summary>
    public static double PriceRate { get; private set; } = NoEvent;

    public static void Open(double probability, double priceRate) => (ProbabilityRate, PriceRate) = (probability, priceRate);
    public static void Close() => Open(NoEvent, NoEvent);

    /// <summary>What is left of a price. The server counts in the same steps, so neither may round otherwise.</summary>
    public static int Discounted(int price, double priceRate) => priceRate == NoEvent ? price : (int)(price - priceRate * 0.01 * price);
}
