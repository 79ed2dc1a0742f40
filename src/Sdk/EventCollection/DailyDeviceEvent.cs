namespace Vantor.SDK;

/// <summary>The device event that is due once a day.</summary>
internal sealed class DailyDeviceEvent : AbstractDeviceEvent
{
    private const string _sendTimeKey = "vantor.sdk.ec.daily.device.event.last.send.timestamp";

    public override void Update() => LocalStorage.WriteLong(_sendTimeKey, DateTimeHelper.GetNowTimeStamp());

    protected override bool ShouldGenerate() => IsADayAgo(_sendTimeKey);
}
