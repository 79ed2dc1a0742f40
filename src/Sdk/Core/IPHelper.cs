namespace Vantor.SDK;

/// <summary>Converts IP addresses.</summary>
internal static class IPHelper
{
    /// <summary>Returns an IPv4 address as text, such as "1.2.3.4" for 16909060.</summary>
    public static string LongToIp(long ip) => string.Join('.', BitConverter.GetBytes((uint)ip).Reverse());
}
