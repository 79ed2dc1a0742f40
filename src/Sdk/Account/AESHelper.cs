using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>Encrypts texts with AES in ECB mode, so equal texts have equal results. Only for obfuscation, not for protecting secrets.</summary>
public static class AESHelper
{
    /// <summary>Returns the encrypted text in Base64.</summary>
    /// <param name="key">Key of 16 characters.</param>
    public static string AESEncrypt(string text, string key)
    {
        using var aes = NewAes(key);
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(text), PaddingMode.PKCS7));
    }

    /// <exception cref="CryptographicException">The text was encrypted with another key.</exception>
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
