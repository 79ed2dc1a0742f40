using System.Globalization;

namespace Vantor;

/// <summary>Reads numbers, and vectors such as "(1.5,0,2)", from text. The file StringExtention.Spare.cs converts values to text.</summary>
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
