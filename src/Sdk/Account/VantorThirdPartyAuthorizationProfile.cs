using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Credentials of a third-party account.</summary>
public record VantorThirdPartyAuthorizationProfile(VantorLoginType Platform, string Token)
{
    public virtual string ToJSON() => new JsonObject { ["token"] = Token }.ToJsonString();

    /// <summary>Returns the credentials as parameters for the account services.</summary>
    internal Dictionary<string, string> ToParameters() => new() { ["type"] = VantorLoginTypeHelper.GetLoginTypeName(Platform), ["platform_token"] = ToJSON() };
}
