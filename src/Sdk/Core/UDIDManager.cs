using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

public static class UDIDManager
{
    /// <summary>This device, in 32 hexadecimal digits. A guest has no other password: it goes to the maker's servers only, and into no log.</summary>
    public static string GetUDID() => Device.Id;

    /// <summary>Tells devices apart for those who read events and reports. Nobody can sign in with it.</summary>
    public static string GetAlias() => Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(Device.Id)))[..32];
}
