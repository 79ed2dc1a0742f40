/*
 * Opens a base64 text sealed with AES-GCM; AppConfInternal keeps the result as MetaData and reads
 * the game flags from it, or takes 0 if it is empty.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Decrypts the SDK's own part of the app configuration.</summary>
internal static class AppConfHelper
{
    /// <summary>Decrypts the document's member "_" with the game's key. Returns an empty text if that fails.</summary>
    public static string ParseMetaDataFromJson(JsonNode document)
    {
        const int nonceLength = 12;
        const int tagLength = 16;
        try
        {
            var sealedText = Convert.FromBase64String((string?)document["_"] ?? "").AsSpan();
            // A missing member gives zero bytes and ends here; 29 bytes, one of them ciphertext,
            // is the least that passes.
            if (sealedText.Length <= nonceLength + tagLength)
            {
                return "";
            }
            // Hashing gives the 32 bytes of an AES-256 key, whatever the secret's length.
            using var cipher = new AesGcm(SHA256.HashData(Encoding.UTF8.GetBytes(VantorConfigurationManager.Configuration.SecretKey)), tagLength);
            var plain = new byte[sealedText.Length - nonceLength - tagLength];
            // The input is nonce, ciphertext, then tag. A wrong key or a changed byte throws here,
            // so unverified text is never returned.
            cipher.Decrypt(sealedText[..nonceLength], sealedText[nonceLength..^tagLength], sealedText[^tagLength..], plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or InvalidOperationException)
        {
            UniformLogger.Warn("VantorAppConfHelper", error.Message);
            return "";
        }
    }
}
