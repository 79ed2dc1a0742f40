namespace Vantor;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class StringExtention
{
    public static bool IsNotNullAndEmpty(this string? text) => !string.IsNullOrEmpty(text);

    public static short ToShort(this string? text, short otherwise) => Tools.ValueParse.short_Parse(text, otherwise);
}
