using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>Calculates signatures.</summary>
internal static class SignatureHelper
{
    /// <summary>Returns the HMAC-MD5 signature as lowercase hexadecimal digits.</summary>
    public static string HamcMd5(string data, string key) => Convert.ToHexStringLower(HMACMD5.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(data)));
}
