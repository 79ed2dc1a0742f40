using System.Security.Cryptography;

namespace Vantor.SDK;

/// <summary>Generates cryptographically secure random numbers.</summary>
internal static class RandomHelper
{
    public static uint RandomUint() => BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));

    /// <summary>Returns 32 lowercase hexadecimal digits.</summary>
    public static string GenerateRandom128bitNumber() => RandomNumberGenerator.GetHexString(32, lowercase: true);
}
