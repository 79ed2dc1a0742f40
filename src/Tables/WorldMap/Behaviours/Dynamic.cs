using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>
/// A value of a behaviour's node: a constant, or the name of a parameter that is read when the node runs. JSON contains the constant itself, or the name
/// as a string.
/// </summary>
[JsonConverter(typeof(DynamicJson))]
public record struct Dynamic<T> where T : struct
{
    /// <summary>Name of the parameter; null if the value is a constant.</summary>
    public string? Name;
    public T Value;
}

internal sealed class DynamicJson : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => true;

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(ConverterOf<>).MakeGenericType(typeToConvert.GetGenericArguments()))!;

    private sealed class ConverterOf<T> : JsonConverter<Dynamic<T>> where T : struct
    {
        public override Dynamic<T> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? new() { Name = reader.GetString() } : new() { Value = JsonSerializer.Deserialize<T>(ref reader, options) };

        public override void Write(Utf8JsonWriter writer, Dynamic<T> value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize<object>(writer, value.Name ?? (object)value.Value, options);
    }
}
