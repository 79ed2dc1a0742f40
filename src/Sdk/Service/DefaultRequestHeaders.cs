namespace Vantor.SDK;

/// <summary>Which device and which installation asks, for services without a signature.</summary>
internal static class DefaultRequestHeaders
{
    public static Dictionary<string, string> GetHeaders() =>
        new(StringComparer.OrdinalIgnoreCase) { ["Vantor-UIID"] = UIIDFactory.GetUIID(), ["Vantor-UDID"] = UDIDManager.GetUDID() };
}
