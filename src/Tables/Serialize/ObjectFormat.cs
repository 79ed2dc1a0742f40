using System.Text.Json;

namespace Vantor.Data.Serialize;

/// <summary>
/// Reads and writes files that contain a single object. The caller specifies
/// its type. Files can't name a type, so they can't create any other object.
/// Only spare code reads such files, so Read is in the spare part of the class.
/// </summary>
public static partial class ObjectFormat
{
    private static readonly JsonSerializerOptions _options = new() { IncludeFields = true };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, _options);
}
