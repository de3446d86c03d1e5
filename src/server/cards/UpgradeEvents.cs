using System.Text.Json.Nodes;

namespace Glimmerix.Server;

/// <summary>The weekdays on which upgrades succeed more often or cost less.</summary>
static class UpgradeEvents
{
    const int Chance = 1, Discount = 2;

    /// <summary>What a client sends for either rate while it knows of no event.</summary>
    const double None = 1;

    /// <summary>Lists only the events that run now: clients ignore the times.</summary>
    public static object Show(Call call) => Running(call).Select(row => new
    {
        code = row.Code(), type = row.Number("type"), isEnable = true, value = row.Number("value"),
        timeStartAt = Period.Day(call.Now).StartMs, timeEndAt = Period.Day(call.Now).EndMs,
    });

    /// <summary>Raises a chance, in percent, as the event does. A client that sent another rate has shown wrong chances.</summary>
    public static Func<double, double> Chances(Call call, double sentRate)
    {
        if (sentRate != Rate(call, Chance))
            throw new Refusal(ResponseCode.EventChanged);
        double tries = sentRate > None ? sentRate * 0.01 : sentRate;
        return percent => (int)((1 - Math.Pow(1 - percent / 100, tries)) * 10000) / 100.0;
    }

    /// <summary>Lowers a price as the event does, computed exactly as in the client: no answer tells the client its balance.</summary>
    public static Func<int, int> Prices(Call call, double sentRate)
    {
        if (sentRate != Rate(call, Discount))
            throw new Refusal(ResponseCode.UpgradePriceChanged);
        return price => sentRate == None ? price : (int)(price - sentRate * 0.01 * price);
    }

    static double Rate(Call call, int type) => Running(call).LastOrDefault(row => row.Number("type") == type)?.Number("value") ?? None;

    static IEnumerable<JsonObject> Running(Call call) =>
        call.Catalogue.Rows("UpgradeEvents").Where(row => row.Text("days").Split(' ').Contains($"{call.Today.DayOfWeek}"));
}
