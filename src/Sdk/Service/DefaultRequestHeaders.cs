namespace Vantor.SDK;

/// <summary>Which device and which installation asks, for services without a signature.</summary>
internal static class DefaultRequestHeaders
{
    public static HTTPRequestHeaders GetHeaders() =>
        new([new("Vantor-UIID", UIIDFactory.GetUIID()), new("Vantor-UDID", UDIDManager.GetUDID())]);
}
