using System.Text.Json;

namespace Vantor.Data.Serialize;

/// <summary>
/// Reads and writes files that contain a single object. The caller specifies
/// its type. Files can't name a type, so they can't create any other object.
/// </summary>
public static class ObjectFormat
{
    private static readonly JsonSerializerOptions _options = new() { IncludeFields = true };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, _options);

    /// <summary>Reads the object from the content of a file. Throws a <see cref="JsonException"/> if it isn't a <typeparamref name="T"/>.</summary>
    public static T Read<T>(byte[] file) where T : class => JsonSerializer.Deserialize<T>(file, _options) ?? throw new JsonException("The file contains null instead of an object");
}
