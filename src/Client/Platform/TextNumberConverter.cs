using System.Text.Json;
using System.Text.Json.Serialization;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>
/// Reads numbers that the app configuration stores as texts. Dates at UTC-5 become seconds since 1970. Invalid and negative values become 0.
/// </summary>
internal sealed class TextNumberConverter : JsonConverter<long>
{
    private const string _zone = " -05";
    private static readonly long _maxTime = DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    public override long Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Math.Clamp(ReadNumber(ref reader), 0, _maxTime);

    public override void Write(Utf8JsonWriter writer, long value, JsonSerializerOptions options) => writer.WriteNumberValue(value);

    private static long ReadNumber(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Number)
        {
            return reader.GetInt64();
        }
        var text = reader.GetString() ?? "";
        // A date has one of two formats; reading it in the other one gives 0.
        return long.TryParse(text, out var number)
            ? number
            : Math.Max(ValueParse.StringToDateTime(text + _zone, "yyyy-MM-dd HH:mm zz"), ValueParse.StringToDateTime(text + _zone, "yyyy-MM-dd HH:mm:ss zz"));
    }
}
