namespace Vantor.SDK;

internal static class IPHelper
{
    /// <summary>16909060 is "1.2.3.4".</summary>
    public static string LongToIp(long ip) => string.Join('.', BitConverter.GetBytes((uint)ip).Reverse());
}
