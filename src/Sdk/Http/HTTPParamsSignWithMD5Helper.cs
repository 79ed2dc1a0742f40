namespace Vantor.SDK;

/// <summary>Signs the parameters of requests with a hash, without a key.</summary>
internal sealed class HTTPParamsSignWithMD5Helper : HTTPParamsSignHelper
{
    protected override string Sign(string rawData) => MD5Helper.GetMd5String(rawData);
}
