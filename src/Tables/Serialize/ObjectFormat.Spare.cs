using System.Text.Json;

namespace Vantor.Data.Serialize;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class ObjectFormat
{
    /// <summary>Reads the object from the content of a file. Throws a <see cref="JsonException"/> if it isn't a <typeparamref name="T"/>.</summary>
    public static T Read<T>(byte[] file) where T : class => JsonSerializer.Deserialize<T>(file, _options) ?? throw new JsonException("The file contains null instead of an object");
}
