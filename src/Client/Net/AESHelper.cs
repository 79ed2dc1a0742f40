using System.Security.Cryptography;

namespace Vantor.Tools.AES;

/// <summary>
/// Deciphers payloads with the key that the login server gave for this login. Every payload begins anew from the initial
/// vector.
/// </summary>
public static class AESHelper
{
    private const int _blockSize = 16;

    private static readonly byte[] bKey = new byte[_blockSize];
    private static readonly byte[] bVector = new byte[_blockSize];
    private static Aes aesAlg = Create();

    /// <summary>Takes the first 16 bytes of each; a shorter one replaces only as many as it has.</summary>
    public static void SetKey(byte[] Key, byte[] Vector)
    {
        Key.AsSpan(0, Math.Min(Key.Length, _blockSize)).CopyTo(bKey);
        Vector.AsSpan(0, Math.Min(Vector.Length, _blockSize)).CopyTo(bVector);
        aesAlg.Dispose();
        aesAlg = Create();
    }

    /// <summary>Deciphers the whole 16-byte blocks; the padding stays, and the packet's head tells the plain length.</summary>
    public static int AESDecrypt(byte[] encryptedBytes, int offset, int count, byte[] original)
    {
        aesAlg.DecryptCbc(encryptedBytes.AsSpan(offset, WholeBlocks(count)), bVector, original, PaddingMode.None);
        return 0;
    }

    /// <summary>How many of so many bytes can be deciphered.</summary>
    public static int WholeBlocks(int count) => count / _blockSize * _blockSize;

    private static Aes Create()
    {
        var aes = Aes.Create();
        aes.Key = bKey;
        return aes;
    }
}
