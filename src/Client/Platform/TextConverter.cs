using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>Reads texts of the app configuration. It is written by hand, so numbers can lack their quotes, and empty texts can be null.</summary>
internal sealed class TextConverter : JsonConverter<string>
{
    public override bool HandleNull => true;

    public override string Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
    {
        JsonTokenType.String => reader.GetString()!,
        JsonTokenType.Number => Encoding.UTF8.GetString(reader.ValueSpan),
        JsonTokenType.Null => "",
        _ => throw new JsonException(), // without a message of its own, it says where the wrong value is
    };

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
