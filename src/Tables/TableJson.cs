using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Vantor.Data.Scheme;

/// <summary>
/// Reads and writes design tables as JSON. An omitted member is zero, empty, or has the value that the record's constructor sets. The id of a row is its
/// key. Unknown and duplicate members are errors.
/// </summary>
public static class TableJson
{
    private static readonly JsonSerializerOptions _options = new()
    {
        AllowDuplicateProperties = false,
        AllowTrailingCommas = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutDefaults } },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        WriteIndented = true,
    };

    /// <summary>Reads a table. Throws a <see cref="TableJsonException"/> if the file is invalid.</summary>
    public static T Read<T>(string file) where T : class => (T)Read(typeof(T), file);

    /// <summary>Reads a table. Throws a <see cref="TableJsonException"/> if the file is invalid.</summary>
    public static object Read(Type table, string file)
    {
        object? read;
        try
        {
            using var text = File.OpenRead(file);
            read = JsonSerializer.Deserialize(text, table, _options) ?? throw new JsonException("the file contains null instead of a table");
        }
        catch (JsonException e)
        {
            throw new TableJsonException(DescribeMistake(file, e), e);
        }
        TableWalk.Visit(read, (record, field, key, place) =>
        {
            if (CheckOrSetDefault(record, field, key) is { } mistake)
            {
                throw new TableJsonException(DescribeMistake(file, place, mistake));
            }
        });
        return read;
    }

    /// <summary>Returns a record as JSON on a single line.</summary>
    public static string ToSingleLine(object record) => ToSingleLine(JsonSerializer.SerializeToNode(record, record.GetType(), _options));

    /// <summary>Returns an error message that starts with the file, the line, and the place in the table.</summary>
    public static string DescribeMistake(string file, TablePlace place, string mistake) => $"{file}:{LineOf(File.ReadAllBytes(file), place)}: {place}: {mistake}";

    /// <summary>Returns an error message for a file that can't be read.</summary>
    public static string DescribeMistake(string file, JsonException mistake)
    {
        var place = mistake.Path?.TrimStart('$', '.') is { Length: > 0 } path ? $"{path}: " : "";
        return $"{file}:{mistake.LineNumber + 1}: {place}{JsonMistake.Describe(mistake)}";
    }

    private static string ToSingleLine(JsonNode? node)
    {
        switch (node)
        {
            case JsonObject record:
                var members = record.Where(static member => member.Value is not JsonObject { Count: 0 });
                return $"{{ {string.Join(", ", members.Select(static member => $"\"{member.Key}\": {ToSingleLine(member.Value)}"))} }}";
            case JsonArray list:
                return $"[{string.Join(", ", list.Select(ToSingleLine))}]";
            default:
                return node!.ToJsonString(_options);
        }
    }

    /// <summary>Sets the id of a row to its key, and an omitted member to its default. Returns an error message if the member is invalid, otherwise null.</summary>
    private static string? CheckOrSetDefault(object record, FieldInfo field, object? key)
    {
        var value = field.GetValue(record);
        if (key != null && field.IsDefined(typeof(RowIdAttribute)))
        {
            var id = Convert.ToString(value, CultureInfo.InvariantCulture);
            if (id is not (null or "" or "0") && id != Convert.ToString(key, CultureInfo.InvariantCulture))
            {
                return $"the id is {id}, but the key is {key}";
            }
            field.SetValue(record, Convert.ChangeType(key, field.FieldType, CultureInfo.InvariantCulture));
        }
        else if (value == null)
        {
            field.SetValue(record, CreateEmpty(field.FieldType));
        }
        else if (value is ICollection items && (items is IDictionary map ? map.Values : items).Cast<object?>().Contains(null))
        {
            return "it contains null";
        }
        return null;
    }

    private static object? CreateEmpty(Type type)
    {
        if (type == typeof(string))
        {
            return "";
        }
        return type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type);
    }

    /// <summary>Makes the serializer omit members that have their default values.</summary>
    private static void LeaveOutDefaults(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object || type.CreateObject?.Invoke() is not { } defaultRecord)
        {
            return;
        }
        foreach (var member in type.Properties)
        {
            var initial = member.Get?.Invoke(defaultRecord);
            member.Order = (member.AttributeProvider as FieldInfo)?.DeclaringType == type.Type ? 1 : 0; // inherited members first
            member.ShouldSerialize = (_, value) => value switch
            {
                ICollection items => items.Count > 0,
                null => initial is string { Length: > 0 }, // null means an empty text, which is only written if the default is another text
                _ => !Equals(value, initial ?? ""),
            };
        }
    }

    /// <summary>Returns the line of a value, or of its nearest parent that the text contains.</summary>
    private static int LineOf(ReadOnlySpan<byte> text, TablePlace place)
    {
        var path = new Stack<object>();
        for (var at = place; at != null; at = at.Parent)
        {
            path.Push(at.Step);
        }
        var start = text.StartsWith("\uFEFF"u8) ? "\uFEFF"u8.Length : 0;
        var reader = new Utf8JsonReader(text[start..], new JsonReaderOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        reader.Read();
        var found = 0L;
        while (path.TryPop(out var step) && MoveToChild(ref reader, step))
        {
            found = reader.TokenStartIndex;
        }
        return text[..(start + (int)found)].Count((byte)'\n') + 1;
    }

    /// <summary>Moves the reader to a child of the current value. Returns false if the value has no such child.</summary>
    /// <param name="step">The name of the child, or its index in a list.</param>
    private static bool MoveToChild(ref Utf8JsonReader reader, object step)
    {
        for (var i = 0; reader.Read() && reader.TokenType is not (JsonTokenType.EndObject or JsonTokenType.EndArray); i++)
        {
            var isInList = reader.TokenType != JsonTokenType.PropertyName;
            if (isInList ? step.Equals(i) : reader.ValueTextEquals(step.ToString()))
            {
                return isInList || reader.Read(); // Read moves from the name to the value
            }
            reader.Skip();
        }
        return false;
    }
}
