namespace Vantor.SDK;

/// <summary>The statistics event that describes the device and its system. It is due once a day.</summary>
internal sealed class DailyDeviceEvent : AbstractDeviceEvent
{
    private const string _recordTimeKey = "vantor.sdk.ec.daily.device.event.last.send.timestamp";

    /// <summary>Saves the time at which the event was recorded.</summary>
    public override void Update() => LocalStorage.WriteLong(_recordTimeKey, DateTimeHelper.GetNowTimeStamp());

    protected override bool ShouldGenerate() => IsADayAgo(_recordTimeKey);
}
