using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>Calculates MD5 hashes.</summary>
internal static class MD5Helper
{
    /// <summary>Returns the hash as lowercase hexadecimal digits.</summary>
    public static string GetMd5String(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
