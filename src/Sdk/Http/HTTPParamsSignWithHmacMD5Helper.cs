using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

internal sealed class HTTPParamsSignWithHmacMD5Helper(string key) : HTTPParamsSignHelper
{
    protected override string Sign(string rawData) => Convert.ToHexStringLower(HMACMD5.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(rawData)));
}
