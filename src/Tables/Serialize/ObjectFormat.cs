using System.Text.Json;

namespace Vantor.Data.Serialize;

/// <summary>Converts objects to the content of JSON files, and back.</summary>
public static partial class ObjectFormat
{
    private static readonly JsonSerializerOptions _options = new() { IncludeFields = true };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, _options);
}
