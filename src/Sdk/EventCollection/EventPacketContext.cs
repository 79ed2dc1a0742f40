namespace Vantor.SDK;

/// <summary>Who plays, and where. Nobody can sign in with what it says.</summary>
internal sealed record EventPacketContext(string VantorID, string GameId, string UIID, string UDID, string ADID)
{
    public static EventPacketContext Create() =>
        new(AccountDefaultCompactProxy.GetVantorId, VantorConfigurationManager.Configuration.GameId, UIIDFactory.GetUIID(), UDIDManager.GetAlias(), DeviceInfoHelper.GetAdId);
}
