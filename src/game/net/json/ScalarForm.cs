using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;

namespace Glimmerix.Net;

/// <summary>One kind of plain value and the forms it may come in.</summary>
abstract class ScalarForm<T>
{
    /// <summary>Reads the current value. An object or a list is skipped, since it isn't a plain value.</summary>
    public bool TryRead(ref Utf8JsonReader reader, out T? value)
    {
        value = default;
        if (reader.TokenType is not (JsonTokenType.StartObject or JsonTokenType.StartArray))
            return reader.TokenType != JsonTokenType.Null && TryParse(ref reader, out value);

        reader.Skip();
        return false;
    }

    protected abstract bool TryParse(ref Utf8JsonReader reader, out T? value);
}

sealed class NumberForm<T> : ScalarForm<T> where T : struct, INumber<T>
{
    protected override bool TryParse(ref Utf8JsonReader reader, out T value) =>
        T.TryParse(reader.ValueSpan, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
}

/// <summary>Enums are read by their number, which may be newer than the names in the game.</summary>
sealed class CodeForm<T> : ScalarForm<T> where T : struct, Enum
{
    protected override bool TryParse(ref Utf8JsonReader reader, out T value)
    {
        bool isNumber = int.TryParse(reader.ValueSpan, NumberStyles.Float, CultureInfo.InvariantCulture, out int number);
        value = Unsafe.BitCast<int, T>(number);
        return isNumber;
    }
}

sealed class FlagForm : ScalarForm<bool>
{
    protected override bool TryParse(ref Utf8JsonReader reader, out bool value)
    {
        value = reader.ValueSpan is [(byte)'1'] || Ascii.EqualsIgnoreCase(reader.ValueSpan, "true"u8);
        return value || reader.ValueSpan is [(byte)'0'] || Ascii.EqualsIgnoreCase(reader.ValueSpan, "false"u8);
    }
}

sealed class TextForm : ScalarForm<string>
{
    protected override bool TryParse(ref Utf8JsonReader reader, out string? value)
    {
        value = reader.TokenType == JsonTokenType.String ? reader.GetString() : Encoding.UTF8.GetString(reader.ValueSpan);
        return true;
    }
}
