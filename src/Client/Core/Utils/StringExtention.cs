using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Vantor;

/// <summary>Converts values to text and text to values: "(1.5,0,2)", "1,2,3", "1:a,2:b".</summary>
public static partial class StringExtention
{
    public static bool IsNullOrEmpty(this string? text) => string.IsNullOrEmpty(text);

    public static int ToInt(this string? text, int otherwise) => Tools.ValueParse.int_Parse(text, otherwise);

    /// <summary>Reads three numbers, with or without parentheses. Returns false for anything else; numbers before the first error are kept.</summary>
    public static bool ParseVector3(this string text, out Vector3 vector, char separator)
    {
        var isRead = Parse<float>(text, separator, 3, out var parts);
        vector = new Vector3(parts[0], parts[1], parts[2]);
        return isRead;
    }

    public static bool ParseVector2Int(this string text, out (int x, int y) vector, char separator)
    {
        var isRead = Parse<int>(text, separator, 2, out var parts);
        vector = (parts[0], parts[1]);
        return isRead;
    }

    public static bool ParseVector2Long(this string text, out Vector2Long vector, char separator)
    {
        var isRead = Parse<long>(text, separator, 2, out var parts);
        vector = new Vector2Long(parts[0], parts[1]);
        return isRead;
    }

    /// <summary>
    /// Converts a value to text. Lists are joined by commas, dictionary entries are written as "key:value", vectors and colours in parentheses.
    /// </summary>
    public static string ConverToString(this object? value)
    {
        switch (value)
        {
            case null:
                return "";
            case string text:
                return text;
            case Vector2 v:
                return $"({v.X},{v.Y})";
            case Vector3 v:
                return $"({v.X},{v.Y},{v.Z})";
            case Vector4 v:
                return $"({v.X},{v.Y},{v.Z},{v.W})";
            case Quaternion q:
                return $"({q.X},{q.Y},{q.Z},{q.W})";
            case Color c:
                return $"({c.R},{c.G},{c.B})";
            case Enum name:
                return Enum.GetName(name.GetType(), name) ?? "";
            case IDictionary entries:
                return entries.Keys.Cast<object>().Select(key => $"{key.ConverToString()}:{entries[key].ConverToString()}").Join(",");
            case IList items:
                return items.Cast<object?>().Join(",");
            default:
                return ConvertByType(value);
        }
    }

    public static string Join<T>(this IEnumerable<T> items, string separator) => string.Join(separator, items.Select(static item => item.ConverToString()));

    /// <summary>Removes every occurrence of each target, one target after the other.</summary>
    public static string RemoveString(this string text, params string[] targets) =>
        targets.Aggregate(text, static (rest, target) => rest.Replace(target, ""));

    private static string ConvertByType(object value)
    {
        var type = value.GetType();
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(KeyValuePair<,>))
        {
            return $"{type.GetProperty("Key")!.GetValue(value).ConverToString()}:{type.GetProperty("Value")!.GetValue(value).ConverToString()}";
        }
        var own = type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).FirstOrDefault(static method => method.IsDefined(typeof(ToStringAttribute)));
        return (own == null ? value.ToString() : own.Invoke(null, [value]) as string) ?? "";
    }

    private static bool Parse<T>(string text, char separator, int count, out T[] parts) where T : struct, IParsable<T>
    {
        parts = new T[count];
        var texts = text.Trim().Replace("(", "").Replace(")", "").Split(separator);
        if (texts.Length != count)
        {
            return false;
        }
        for (var i = 0; i < count; i++)
        {
            if (!T.TryParse(texts[i], CultureInfo.CurrentCulture, out parts[i]))
            {
                Log.Error($"not a number: {texts[i]}");
                return false;
            }
        }
        return true;
    }
}
