namespace Vantor.SDK;

/// <summary>A time in seconds since 1970, with its date in Eastern Standard Time. The constructor throws for times outside the calendar.</summary>
public sealed partial record VantorEasternStandardTime(long Timestamp)
{
    public DateTimeOffset Date { get; } = DateTimeHelper.ConvertToESTDateTime(DateTimeHelper.GetDateTimeFromTimeStamp(Timestamp));
}
