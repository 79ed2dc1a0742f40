namespace Vantor.SDK;

/// <summary>The device event that is due once a day, and when the device's data has changed.</summary>
internal sealed class DeviceEvent : AbstractDeviceEvent
{
    private const string _isKnown = "vantor.sdk.payment.is.not.first.send.device.info";
    private const string _sentAt = "vantor.sdk.ec.device.event.last.send.timestamp";
    private const string _sent = "vantor.sdk.ec.device.event.info.md5";

    public override void Update()
    {
        LocalStorage.WriteString(_sent, GetDeviceInfoMD5());
        LocalStorage.WriteLong(_sentAt, DateTimeHelper.GetNowTimeStamp());
    }

    protected override bool ShouldGenerate()
    {
        if (!LocalStorage.ReadBoolean(_isKnown))
        {
            LocalStorage.WriteBoolean(_isKnown, true);
            return true;
        }
        return IsADayAgo(_sentAt) || GetDeviceInfoMD5() != LocalStorage.ReadString(_sent);
    }

    private static string GetDeviceInfoMD5() => MD5Helper.GetMd5String(GetValue().ToJsonString() + UIIDFactory.GetUIID() + DeviceInfoHelper.GetAdId + UDIDManager.GetUDID());
}
