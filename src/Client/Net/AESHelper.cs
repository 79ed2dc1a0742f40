using System.Security.Cryptography;

namespace Vantor.Tools.AES;

/// <summary>Decrypts payloads with the key that the login server has sent for this login.</summary>
public static class AESHelper
{
    private const int _blockSize = 16;

    private static readonly byte[] bKey = new byte[_blockSize];
    private static readonly byte[] bVector = new byte[_blockSize];
    private static Aes aesAlg = Create();

    /// <summary>
    /// Sets the key and the initialisation vector. Only the first 16 bytes count; a shorter array replaces only as many bytes as it has.
    /// </summary>
    public static void SetKey(byte[] Key, byte[] Vector)
    {
        Key.AsSpan(0, Math.Min(Key.Length, _blockSize)).CopyTo(bKey);
        Vector.AsSpan(0, Math.Min(Vector.Length, _blockSize)).CopyTo(bVector);
        aesAlg.Dispose();
        aesAlg = Create();
    }

    /// <summary>
    /// Decrypts all complete blocks of 16 bytes. The padding isn't removed; the packet's head contains the length without it. Always returns 0.
    /// </summary>
    public static int AESDecrypt(byte[] encryptedBytes, int offset, int count, byte[] original)
    {
        aesAlg.DecryptCbc(encryptedBytes.AsSpan(offset, WholeBlocks(count)), bVector, original, PaddingMode.None);
        return 0;
    }

    /// <summary>Rounds a number of bytes down to complete blocks, because only these can be decrypted.</summary>
    public static int WholeBlocks(int count) => count / _blockSize * _blockSize;

    private static Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = bKey;
        return aes;
    }
}
