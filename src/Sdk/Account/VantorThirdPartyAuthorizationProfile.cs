using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What proves an account elsewhere.</summary>
public record VantorThirdPartyAuthorizationProfile(VantorLoginType Platform, string Token)
{
    public virtual string ToJSON() => new JsonObject { ["token"] = Token }.ToJsonString();

    /// <summary>As the account services are told it.</summary>
    internal Dictionary<string, string> ToParameters() => new() { ["type"] = VantorLoginTypeHelper.GetLoginTypeName(Platform), ["platform_token"] = ToJSON() };
}
