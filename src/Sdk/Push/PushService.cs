using System.Text.Json.Nodes;
using Api = Vantor.SDK.PushServiceAPIGatewayDecider; // request paths, and listeners that read the answers

namespace Vantor.SDK;

/// <summary>Registers devices for push messages to a player, and reports which messages the player has opened.</summary>
internal sealed class PushService : SimpleServiceClient
{
    private const string _version = "1.0";

    /// <summary>The names of the device's data, in the file that <see cref="VantorPushTask"/> reads and in the request to the service.</summary>
    private static readonly (string InFile, string InRequest)[] _fields =
    [
        ("push_messge_type", "d_type"), ("vantorid", "vantorid"), ("gameid", "g_id"), ("reg_id", "d_regid"), ("last_reg_id", "d_old_regid"), ("timezone", "tz_timezone"),
        ("country", "d_country"), ("language", "d_language"), ("nickname", "nickname"), ("adid", "d_adid"), ("serial_id", "d_serial_id"), ("model", "d_model"),
        ("manufacturer", "d_manufacturer"), ("os_version", "d_os_version"), ("operator_code", "d_operator_code"), ("operator_name", "d_operator_name"),
    ];

    public PushService()
        : base(VantorConfigurationManager.Configuration, _version, new PushServiceURLMatcher(ServiceURLMatcherContext.Current).URLWithURI("/"))
        => AddHTTPInterceptor(new APIVersionInterceptor(_version));

    /// <param name="device">The device's data, from the file that <see cref="VantorPushTask"/> reads.</param>
    public Task<VantorError> RegisterDevice(JsonNode device) =>
        Post(Api.RegisterDevicePath, Api.RegisterDeviceResultProcessor, _fields.Select(field => (field.InRequest, (string?)device[field.InFile] ?? "")));

    /// <summary>Reports that the player has opened a message.</summary>
    /// <param name="message">The id and the state of the message.</param>
    public Task<VantorError> MarkMessage(JsonNode message) =>
        Post(Api.MarkMessagePath, Api.MarkMessageResultProcessor, [("qid", (string)message["message_id"]!), ("q_status", (string)message["message_state"]!)]);

    private Task<VantorError> Post(string path, VantorServiceClientResponseListener listener, IEnumerable<(string Name, string Value)> fields)
    {
        var form = new HTTPFormDataRequestBody(fields.Select(static field => KeyValuePair.Create(field.Name, field.Value)));
        return Ask(new HTTPRequest(HTTPRequest.Post, path) { Body = form, Headers = DefaultRequestHeaders.GetHeaders() }, listener);
    }
}
