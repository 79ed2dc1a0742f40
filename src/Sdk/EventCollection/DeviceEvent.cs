namespace Vantor.SDK;

/// <summary>The statistics event that describes the device to the publisher. It is due once a day, and when the device's data have changed.</summary>
internal sealed class DeviceEvent : AbstractDeviceEvent
{
    private const string _hasCheckedBeforeKey = "vantor.sdk.payment.is.not.first.send.device.info";
    private const string _recordTimeKey = "vantor.sdk.ec.device.event.last.send.timestamp";
    private const string _recordedHashKey = "vantor.sdk.ec.device.event.info.md5";

    /// <summary>Stores when the event was recorded and what it contained. Called after each recording.</summary>
    public override void Update()
    {
        LocalStorage.WriteString(_recordedHashKey, GetDeviceInfoMD5());
        LocalStorage.WriteLong(_recordTimeKey, DateTimeHelper.GetNowTimeStamp());
    }

    protected override bool ShouldGenerate()
    {
        if (!LocalStorage.ReadBoolean(_hasCheckedBeforeKey))
        {
            LocalStorage.WriteBoolean(_hasCheckedBeforeKey, true);
            return true;
        }
        return IsADayAgo(_recordTimeKey) || GetDeviceInfoMD5() != LocalStorage.ReadString(_recordedHashKey);
    }

    /// <summary>Returns a hash of the device's data, and of the ids of the installation (UIID) and the device (UDID).</summary>
    private static string GetDeviceInfoMD5() => MD5Helper.GetMd5String(GetValue().ToJsonString() + UIIDFactory.GetUIID() + DeviceInfoHelper.GetAdId + UDIDManager.GetUDID());
}
