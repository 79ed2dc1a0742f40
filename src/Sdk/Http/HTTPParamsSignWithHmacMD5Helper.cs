namespace Vantor.SDK;

/// <summary>Signs the parameters of requests with a secret key.</summary>
internal sealed class HTTPParamsSignWithHmacMD5Helper(string key) : HTTPParamsSignHelper
{
    protected override string Sign(string rawData) => SignatureHelper.HamcMd5(rawData, key);
}
