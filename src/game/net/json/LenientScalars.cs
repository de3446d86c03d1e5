/*
 * Picks a ScalarForm by type to parse the token, and wraps it in a converter that decides what an
 * unreadable value becomes. WireJson registers the factory in its options, and its GuardMembers
 * calls Create for members whose initial value differs from the empty one. Writing bypasses the
 * forms and uses plain options.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Glimmerix.Net;

/// <summary>Reads numbers, flags, codes and texts in whatever form the server wrote them: 5, "5", true, "1".</summary>
sealed class LenientScalars : JsonConverterFactory
{
    /// <summary>
    /// Types such as decimal or DateTime aren't primitive and give false, even when nullable;
    /// GuardMembers then puts a MemberGuard on the member.
    /// </summary>
    public static bool Reads(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsPrimitive || type.IsEnum || type == typeof(string);
    }

    public override bool CanConvert(Type type) => Reads(type);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        Nullable.GetUnderlyingType(type) is { } value
            ? Make(typeof(OptionalConverter<>), value, FormOf(value))
            : Make(typeof(ScalarConverter<>), type, FormOf(type), EmptyOf(type));

    /// <summary>Makes a converter that returns <paramref name="fallback"/> for values that it can't read.</summary>
    public static JsonConverter Create(Type type, object fallback) => Make(typeof(ScalarConverter<>), type, FormOf(type), fallback);

    /// <summary>
    /// The boxed default of a value type, but null for a class or nullable: int gives 0, int? gives
    /// null.
    /// </summary>
    public static object? EmptyOf(Type type) =>
        type.IsValueType && Nullable.GetUnderlyingType(type) == null ? Activator.CreateInstance(type) : null;

    static JsonConverter Make(Type converter, Type type, params object?[] arguments) =>
        (JsonConverter)Activator.CreateInstance(converter.MakeGenericType(type), arguments)!;

    /// <summary>
    /// Text and flags are tested first, because neither type meets the INumber constraint of
    /// NumberForm.
    /// </summary>
    static object FormOf(Type type) =>
        type == typeof(string) ? new TextForm()
        : type == typeof(bool) ? new FlagForm()
        : Activator.CreateInstance((type.IsEnum ? typeof(CodeForm<>) : typeof(NumberForm<>)).MakeGenericType(type))!;

    sealed class ScalarConverter<T>(ScalarForm<T> form, T fallback) : JsonConverter<T>
    {
        /// <summary>
        /// Without this, the serializer would set a null string itself, and the fallback would be
        /// lost.
        /// </summary>
        public override bool HandleNull => true;

        /// <summary>
        /// With a fallback of -1, each of null, "abc" and [1] gives -1.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            form.TryRead(ref reader, out T? value) ? value! : fallback;

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value, plainOptions);
    }

    sealed class OptionalConverter<T>(ScalarForm<T> form) : JsonConverter<T?> where T : struct
    {
        /// <summary>
        /// An unreadable value such as "abc" becomes null here, so it can't be mistaken for a real
        /// 0.
        /// </summary>
        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            form.TryRead(ref reader, out T value) ? value : null;

        public override void Write(Utf8JsonWriter writer, T? value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value, plainOptions);
    }

    /// <summary>
    /// Must not contain LenientScalars, or Write would select the same converter again and recurse
    /// without end.
    /// </summary>
    static readonly JsonSerializerOptions plainOptions = new() { Encoder = WireJson.Encoder, Converters = { new FractionConverter() } };

    /// <summary>Writes 1 as 1.0, since the server distinguishes rates from counts in this way.</summary>
    sealed class FractionConverter : JsonConverter<double>
    {
        public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetDouble();

        /// <summary>
        /// 3 becomes 3.0 and 0.25 stays 0.25; the invariant culture keeps the dot on every device.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) =>
            writer.WriteRawValue(value.ToString(double.IsInteger(value) ? "F1" : "R", CultureInfo.InvariantCulture));
    }
}
