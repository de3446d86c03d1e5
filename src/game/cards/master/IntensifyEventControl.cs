using Glimmerix.App;
using Glimmerix.Net;

namespace Glimmerix.Cards;

/// <summary>The day's upgrade event. It has no times: the server lists only what runs.</summary>
public static class IntensifyEventControl
{
    const short SuccessRateEvent = 1, PriceRateEvent = 2;

    /// <summary>The value of either rate while there is no event.</summary>
    public const double NoEvent = 1;

    /// <summary>How much likelier upgrades succeed. Above 1 it is in percent, otherwise a factor.</summary>
    public static double ProbabilityRate { get; private set; } = NoEvent;

    /// <summary>A discount in percent.</summary>
    public static double PriceRate { get; private set; } = NoEvent;

    /// <summary>When the rates were last asked for. A new day may have others.</summary>
    public static DateTime LastRequestTime { get; private set; }

    /// <summary>Loads the rates of a running event. After a failure, the old ones stay.</summary>
    public static void Load(Action? callback)
    {
        LastRequestTime = TimeControl.CurrentTime;
        Promotion.getGMEvent((handle, info) =>
        {
            if (handle.isSucceed)
                Open(Rate(SuccessRateEvent), Rate(PriceRateEvent));
            callback?.Invoke();

            double Rate(short type) => info?.gmEventList?.LastOrDefault(entry => entry.type == type)?.value ?? NoEvent;
        });
    }

    public static void Open(double probability, double priceRate) => (ProbabilityRate, PriceRate) = (probability, priceRate);
    public static void Close() => Open(NoEvent, NoEvent);

    /// <summary>The price after the discount. It is rounded exactly as on the server, so the steps must not change.</summary>
    public static int Discounted(int price, double priceRate) => priceRate == NoEvent ? price : (int)(price - priceRate * 0.01 * price);
}
