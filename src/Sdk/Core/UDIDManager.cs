using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

public sealed class UDIDManager
{
    private string? _udid;

    /// <summary>This device, in 32 hexadecimal digits. A guest has no other password: it goes to the maker's servers only, and into no log.</summary>
    public static string GetUDID() => Shared.Of<UDIDManager>()._udid ?? Device.Id;

    /// <summary>It counts as another one until the program ends.</summary>
    public static void SetUDID(string udid) => Shared.Of<UDIDManager>()._udid = udid;

    /// <summary>Tells devices apart for those who read events and reports. Nobody can sign in with it.</summary>
    public static string GetAlias() => Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(GetUDID())))[..32];
}
