namespace Vantor.SDK;

internal sealed class HTTPParamsSignWithMD5Helper : HTTPParamsSignHelper
{
    protected override string Sign(string rawData) => MD5Helper.GetMd5String(rawData);
}
