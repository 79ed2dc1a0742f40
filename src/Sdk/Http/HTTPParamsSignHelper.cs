using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>Signs parameters in the order of their names, as the services for reports want it.</summary>
internal static class HTTPParamsSignHelper
{
    public static string SignWithMD5(IEnumerable<KeyValuePair<string, string>> parameters) => MD5Helper.GetMd5String(InOrder(parameters));

    public static string SignWithHmacMD5(IEnumerable<KeyValuePair<string, string>> parameters, string key) =>
        Convert.ToHexStringLower(HMACMD5.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(InOrder(parameters))));

    /// <summary>
    /// "a=1&amp;b=2". Of two names of which one begins with the other, neither passes the other: the services sort in the same way,
    /// so it must be this one.
    /// </summary>
    public static string InOrder(IEnumerable<KeyValuePair<string, string>> parameters)
    {
        var sorted = parameters.ToArray();
        for (var left = sorted.Length - 1; left > 0; left--)
        {
            for (var i = 0; i < left; i++)
            {
                if (IsGreater(sorted[i].Key, sorted[i + 1].Key))
                {
                    (sorted[i], sorted[i + 1]) = (sorted[i + 1], sorted[i]);
                }
            }
        }
        return string.Join('&', sorted.Select(static pair => $"{pair.Key}={pair.Value}"));
    }

    private static bool IsGreater(string name, string next)
    {
        var length = Math.Min(name.Length, next.Length);
        return string.CompareOrdinal(name, 0, next, 0, length) > 0;
    }
}
