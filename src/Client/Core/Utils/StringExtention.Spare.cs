using System.Collections;
using System.Reflection;

namespace Vantor;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class StringExtention
{
    /// <summary>Whether the text is neither null nor empty.</summary>
    public static bool IsNotNullAndEmpty(this string? text) => !string.IsNullOrEmpty(text);

    public static short ToShort(this string? text, short otherwise) => Tools.ValueParse.short_Parse(text, otherwise);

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

    /// <summary>Converts a value with the method of its class that is marked with <see cref="ToStringAttribute"/>, or else with ToString.</summary>
    private static string ConvertByType(object value)
    {
        var type = value.GetType();
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(KeyValuePair<,>))
        {
            return $"{type.GetProperty("Key")!.GetValue(value).ConverToString()}:{type.GetProperty("Value")!.GetValue(value).ConverToString()}";
        }
        var marked = type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).FirstOrDefault(static method => method.IsDefined(typeof(ToStringAttribute)));
        return (marked == null ? value.ToString() : marked.Invoke(null, [value]) as string) ?? "";
    }
}
