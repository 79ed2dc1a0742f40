using System.Text.Json;

namespace Vantor.Data.Serialize;

/// <summary>Objects in files of their own. Whoever reads one says what it is; a file can't name a type, so nothing else comes out of it.</summary>
public static class ObjectFormat
{
    private static readonly JsonSerializerOptions _options = new() { IncludeFields = true };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, _options);

    /// <summary>Anything but a <typeparamref name="T"/> is a <see cref="JsonException"/>.</summary>
    public static T Read<T>(byte[] file) where T : class => JsonSerializer.Deserialize<T>(file, _options) ?? throw new JsonException("The file holds nothing");
}
