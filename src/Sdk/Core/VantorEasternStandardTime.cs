namespace Vantor.SDK;

/// <summary>A moment, in seconds since 1970, and as the maker's people read it. One that no calendar knows can't be made.</summary>
public sealed record VantorEasternStandardTime(long Timestamp)
{
    public DateTimeOffset Date { get; } = DateTimeHelper.ConvertToESTDateTime(DateTimeHelper.GetDateTimeFromTimeStamp(Timestamp));

    public string StringValue => DateTimeHelper.ToDefaultString(Date, "yyyy-MM-dd HH:mm:ss");
}
