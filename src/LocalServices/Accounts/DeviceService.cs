using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>Accepts requests about push messages, which are never sent, and answers whether the player's real name is verified.</summary>
internal sealed class DeviceService
{
    /// <summary>The version that requests to these services must name.</summary>
    private const string _version = "1.0";

    public DeviceService(Gateway gateway, AccountBook accounts)
    {
        gateway.Add("POST /common/push/register_device", _version, static call => RequireFields(call, "d_regid"));
        gateway.Add("POST /common/push/set_msg_opened", _version, static call => RequireFields(call, "qid", "q_status"));
        gateway.Add("GET /ums/verify/get_verify_state", _version, call =>
            accounts.OfWebToken(call.Field("sso_token")) is { } account && call.Field("vantorid") == $"{account.Id}" && call.Field("game_id") == call.Header("Vantor-GameID")
                ? RealName.DeepClone()
                : throw new RefusedException(AccountRefusal.KeyInvalid));
    }

    /// <summary>The answer to requests for a player's real name. By default, it says that the name isn't verified.</summary>
    public JsonNode RealName { get; set; } = new JsonObject { ["state"] = -1, ["name"] = "", ["idcard"] = "", ["extra"] = new JsonObject { ["today_is_legal_holiday"] = 0 } };

    /// <summary>Accepts a request if it has all these fields, and refuses it otherwise. The answer contains no data.</summary>
    private static JsonNode? RequireFields(WebCall call, params string[] fields) =>
        Array.TrueForAll(fields, field => call.Field(field) != "") ? null : throw new RefusedException(AccountRefusal.InvalidRequest);
}
