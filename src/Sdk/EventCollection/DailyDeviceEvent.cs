namespace Vantor.SDK;

/// <summary>Once a day, whatever has changed.</summary>
internal sealed class DailyDeviceEvent : AbstractDeviceEvent
{
    private const string _sentAt = "vantor.sdk.ec.daily.device.event.last.send.timestamp";

    public override void Update() => LocalStorage.WriteLong(_sentAt, DateTimeHelper.GetNowTimeStamp());

    protected override bool ShouldGenerate() => IsADayAgo(_sentAt);
}
