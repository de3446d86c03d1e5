/*
 * Pairs a ticket's category and code with the number held.
 */
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>How many tickets of one kind the player holds.</summary>
public sealed class ConsumableItemCount
{
    [JsonPropertyName("category")] public PaymentCategory paymentCategory { get; set; }
    public int code { get; set; }
    public long count { get; set; }

    /// <summary>
    /// System.Text.Json needs this constructor: the other one's category parameter matches no
    /// property name.
    /// </summary>
    public ConsumableItemCount() { }

    public ConsumableItemCount(PaymentCategory category, int code, long count)
    {
        paymentCategory = category;
        this.code = code;
        this.count = count;
    }
}
