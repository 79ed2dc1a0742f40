using System.Text.Json;
using System.Text.Json.Serialization;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>
/// In the maker's file numbers stand as texts, and times as dates five hours behind UTC, which become seconds since 1970. What makes
/// no sense is 0, and nothing is later than the last day that there is.
/// </summary>
internal sealed class WrittenNumber : JsonConverter<long>
{
    private const string _zone = " -05";
    private static readonly long _end = DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    public override long Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Math.Clamp(Read(ref reader), 0, _end);

    public override void Write(Utf8JsonWriter writer, long value, JsonSerializerOptions options) => writer.WriteNumberValue(value);

    private static long Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Number)
        {
            return reader.GetInt64();
        }
        var text = reader.GetString() ?? "";
        return long.TryParse(text, out var number) ? number
            : Math.Max(ValueParse.StringToDateTime(text + _zone, "yyyy-MM-dd HH:mm zz"), ValueParse.StringToDateTime(text + _zone, "yyyy-MM-dd HH:mm:ss zz"));
    }
}
