using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>Finds the id of the device.</summary>
public sealed class UDIDManager
{
    private string? _udid;

    /// <summary>Returns the device's id, 32 hexadecimal digits. The id works like a password: send it only to the publisher, and never log it.</summary>
    public static string GetUDID() => Shared.Of<UDIDManager>()._udid ?? Device.Id;

    /// <summary>Replaces the device's id until the program ends.</summary>
    public static void SetUDID(string udid) => Shared.Of<UDIDManager>()._udid = udid;

    /// <summary>Returns an id that identifies the device in events and reports, but can't be used to sign in.</summary>
    public static string GetAlias() => Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(GetUDID())))[..32];
}
