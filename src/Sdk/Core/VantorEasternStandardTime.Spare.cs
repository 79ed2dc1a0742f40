namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial record VantorEasternStandardTime
{
    public string StringValue => DateTimeHelper.ToDefaultString(Date, "yyyy-MM-dd HH:mm:ss");
}
