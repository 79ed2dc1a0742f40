using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Sys;

/// <summary>
/// Reads numbers that the app configuration stores as texts. Dates become seconds since 1970; without a time zone, they are at UTC-5. Invalid and
/// negative values become 0.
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
        if (long.TryParse(text, out var number))
        {
            return number;
        }
        var isDate = DateTimeOffset.TryParse(text + _zone, CultureInfo.InvariantCulture, out var time)
            || DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, out time); // with a time zone of its own
        return isDate ? time.ToUnixTimeSeconds() : 0;
    }
}
