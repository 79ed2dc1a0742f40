using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <summary>Converts the protocol messages in JSON files.</summary>
/// <param name="allowsUnknownFields">Whether unknown fields are ignored. Otherwise they are errors.</param>
internal sealed class ProtobufJson(bool allowsUnknownFields) : JsonConverterFactory
{
    private static readonly JsonFormatter _formatter = new(JsonFormatter.Settings.Default.WithPreserveProtoFieldNames(true));

    private readonly JsonParser _parser = new(JsonParser.Settings.Default.WithIgnoreUnknownFields(allowsUnknownFields));

    public override bool CanConvert(Type typeToConvert) => typeToConvert.IsAssignableTo(typeof(IMessage));

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(MessageConverter<>).MakeGenericType(typeToConvert), _parser)!;

    /// <summary>Whether a value is null or contains null. The formatter never writes null, so such a message is damaged.</summary>
    private static bool HasNull(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Null => true,
        JsonValueKind.Array => value.EnumerateArray().Any(HasNull),
        JsonValueKind.Object => value.EnumerateObject().Any(static part => HasNull(part.Value)),
        _ => false,
    };

    private sealed class MessageConverter<T>(JsonParser parser) : JsonConverter<T> where T : IMessage, new()
    {
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            using var message = JsonDocument.ParseValue(ref reader);
            if (HasNull(message.RootElement))
            {
                throw new JsonException($"a {typeToConvert.Name} contains null");
            }
            try
            {
                return parser.Parse<T>(JsonSerializer.Serialize(message.RootElement)); // without comments, which the parser refuses
            }
            catch (IOException error) // thrown by the parser for invalid messages
            {
                throw new JsonException(error.Message, error);
            }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteRawValue(_formatter.Format(value));
    }
}
