namespace Vantor.SDK;

internal sealed class HTTPParamsSignWithHmacMD5Helper(string key) : HTTPParamsSignHelper
{
    protected override string Sign(string rawData) => SignatureHelper.HamcMd5(rawData, key);
}
