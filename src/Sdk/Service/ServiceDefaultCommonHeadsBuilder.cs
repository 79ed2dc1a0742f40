using System.Globalization;

namespace Vantor.SDK;

/// <summary>
/// Creates the headers that identify the sender of a request, and the signature. Only for services that are called directly;
/// <see cref="APIGatewayDefaultHeadersBuilder"/> signs requests to the gateway.
/// </summary>
internal sealed class ServiceDefaultCommonHeadsBuilder(VantorConfiguration configuration, string apiVersion)
{
    /// <summary>Returns the headers of a request, with its signature.</summary>
    /// <param name="resource">Path of the service, which is signed too; empty to leave it out.</param>
    public IEnumerable<KeyValuePair<string, string>> Build(string resource, IReadOnlyDictionary<string, string> parameters)
    {
        var headers = new Dictionary<string, string>
        {
            ["Vantor-GameId"] = configuration.GameId,
            ["Vantor-NonceStr"] = DateTimeHelper.GetNowTimeStamp().ToString(CultureInfo.InvariantCulture),
            ["Vantor-UDID"] = UDIDManager.GetUDID(), // the device
            ["Vantor-UIID"] = UIIDFactory.GetUIID(), // the installation
        };
        AddSign(resource, headers, parameters);
        headers["Vantor-Ver"] = apiVersion; // isn't signed
        return headers;
    }

    private void AddSign(string resource, Dictionary<string, string> headers, IReadOnlyDictionary<string, string> parameters)
    {
        var signed = new Dictionary<string, string>(headers);
        if (resource != "")
        {
            signed["Resource"] = resource;
        }
        signed.AddAll(parameters);
        headers["Vantor-Sign"] = MD5Helper.GetMd5String(HTTPParamsSignHelper.BuildOrderSignDatas(signed) + configuration.SecretKey);
    }
}
