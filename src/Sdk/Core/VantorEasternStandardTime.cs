namespace Vantor.SDK;

/// <summary>A time in seconds since 1970, with its date in Eastern Standard Time. The constructor throws if the year isn't between 1 and 9999.</summary>
public sealed partial record VantorEasternStandardTime(long Timestamp)
{
    public DateTimeOffset Date { get; } = DateTimeHelper.ConvertToESTDateTime(DateTimeHelper.GetDateTimeFromTimeStamp(Timestamp));
}
