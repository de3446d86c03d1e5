namespace Glimmerix.Cards;

/// <summary>
/// The upgrade event that the server named when the lobby was last entered. It has no times: the server lists only what runs.
/// </summary>
public static class IntensifyEventControl
{
    /// <summary>The value of either rate while there is no event.</summary>
    public const double NoEvent = 1;

    /// <summary>How much likelier upgrades succeed. Above 1 it is in percent, otherwise a factor.</summary>
    public static double ProbabilityRate { get; private set; } = NoEvent;

    /// <summary>A discount in percent.</summary>
    public static double PriceRate { get; private set; } = NoEvent;

    public static void Open(double probability, double priceRate) => (ProbabilityRate, PriceRate) = (probability, priceRate);
    public static void Close() => Open(NoEvent, NoEvent);

    /// <summary>The price after the discount. It is rounded exactly as on the server, so the steps must not change.</summary>
    public static int Discounted(int price, double priceRate) => priceRate == NoEvent ? price : (int)(price - priceRate * 0.01 * price);
}
