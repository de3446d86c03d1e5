using System.Collections.Concurrent;

namespace Glimmerix.Server;

/// What a test may order for one named call.
enum Mishap
{
    /// The answer comes late.
    Delay,

    /// The call is carried out and the connection cut before its answer.
    Drop,

    /// The call is not carried out and the request fails.
    Refuse,

    /// The call is not carried out and answered with a code of the test's choice.
    Code,
}

/// An order for the next so many calls of one name.
sealed record MishapOrder(string Call, Mishap Mishap, int Milliseconds = 0, int Code = 0, int Times = 1);

sealed class Misbehaviour
{
    readonly ConcurrentDictionary<string, MishapOrder> orders = [];

    public void Order(MishapOrder order) => orders[order.Call] = order;

    public void Clear() => orders.Clear();

    public MishapOrder? Next(string call)
    {
        while (orders.TryGetValue(call, out var order))
        {
            var used = order.Times > 1
                ? orders.TryUpdate(call, order with { Times = order.Times - 1 }, order)
                : orders.TryRemove(KeyValuePair.Create(call, order));
            if (used) return order;
        }
        return null;
    }
}
