namespace Vantor.Tools;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class ValueParse
{
    public static short short_Parse(string? text, short Default = 0) => Parse(text, Default);
}
