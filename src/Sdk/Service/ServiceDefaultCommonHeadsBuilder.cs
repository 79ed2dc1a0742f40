using System.Globalization;

namespace Vantor.SDK;

/// <summary>The older signature, for services that aren't behind the gateway: an MD5 of all that the request says, and the game's key.</summary>
internal sealed class ServiceDefaultCommonHeadsBuilder(VantorConfiguration configuration, string apiVersion) : APIBaseClientHeadersBuilder
{
    public IEnumerable<KeyValuePair<string, string>> Build(HTTPRequest request)
    {
        var headers = new Dictionary<string, string>
        {
            ["Vantor-GameId"] = configuration.GameId,
            ["Vantor-NonceStr"] = DateTimeHelper.GetNowTimeStamp().ToString(CultureInfo.InvariantCulture),
            ["Vantor-UDID"] = UDIDManager.GetUDID(),
            ["Vantor-UIID"] = UIIDFactory.GetUIID(),
        };
        var signed = new Dictionary<string, string>(headers);
        if (new Uri(request.URL).AbsolutePath.Replace("/api/", "") is { Length: > 0 } resource)
        {
            signed["Resource"] = resource;
        }
        foreach (var (name, value) in request.RawParameters)
        {
            signed[name] = value;
        }
        headers["Vantor-Sign"] = MD5Helper.GetMd5String(HTTPParamsSignHelper.InOrder(signed) + configuration.SecretKey);
        headers["Vantor-Ver"] = apiVersion;
        return headers;
    }
}
