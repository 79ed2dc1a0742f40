using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>A value that the graph has itself, or the name of the parameter that holds it when the node is played. In text a string is a name.</summary>
[JsonConverter(typeof(DynamicJson))]
public record struct Dynamic<T> where T : struct
{
    /// <summary>Null for a value of the graph's own.</summary>
    public string? Name;
    public T Value;
}

internal sealed class DynamicJson : JsonConverterFactory
{
    public override bool CanConvert(Type typeToConvert) => true;

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Of<>).MakeGenericType(typeToConvert.GetGenericArguments()))!;

    private sealed class Of<T> : JsonConverter<Dynamic<T>> where T : struct
    {
        public override Dynamic<T> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String ? new() { Name = reader.GetString() } : new() { Value = JsonSerializer.Deserialize<T>(ref reader, options) };

        public override void Write(Utf8JsonWriter writer, Dynamic<T> value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize<object>(writer, value.Name ?? (object)value.Value, options);
    }
}
