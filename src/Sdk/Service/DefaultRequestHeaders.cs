namespace Vantor.SDK;

/// <summary>The headers with the ids of the device and the installation.</summary>
internal static class DefaultRequestHeaders
{
    public static HTTPRequestHeaders GetHeaders() => new([
        new("Vantor-UIID", UIIDFactory.GetUIID()), // the installation
        new("Vantor-UDID", UDIDManager.GetUDID()), // the device
    ]);
}
