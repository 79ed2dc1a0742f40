namespace Vantor.SDK;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial record VantorEasternStandardTime
{
    public string StringValue => DateTimeHelper.ToDefaultString(Date, "yyyy-MM-dd HH:mm:ss");
}
