using System.Security.Cryptography;

namespace Vantor.SDK;

/// <summary>Numbers that nobody can foretell.</summary>
internal static class RandomHelper
{
    public static uint RandomUint() => BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint)));

    /// <summary>In small hexadecimal digits.</summary>
    public static string GenerateRandom128bitNumber() => RandomNumberGenerator.GetHexString(32, lowercase: true);
}
