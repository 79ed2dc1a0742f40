using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>AES without an initialisation vector: equal texts look equal. For scrambling, not for secrets that others can get hold of.</summary>
public static class AESHelper
{
    /// <param name="key">16 characters.</param>
    /// <returns>In Base64.</returns>
    public static string AESEncrypt(string text, string key)
    {
        using var aes = NewAes(key);
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(text), PaddingMode.PKCS7));
    }

    /// <exception cref="CryptographicException">It was enciphered with another key.</exception>
    public static string AESDecrypt(string text, string key)
    {
        using var aes = NewAes(key);
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(text), PaddingMode.PKCS7));
    }

    private static Aes NewAes(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }
}
