using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Credentials of an account of the publisher or of a third party.</summary>
public record VantorThirdPartyAuthorizationProfile(VantorLoginType Platform, string Token)
{
    /// <summary>Returns the credentials as JSON, in the form that the account services expect.</summary>
    public virtual string ToJSON() => new JsonObject { ["token"] = Token }.ToJsonString();

    /// <summary>Returns the credentials as parameters for the account services.</summary>
    internal Dictionary<string, string> ToParameters() => new() { ["type"] = VantorLoginTypeHelper.GetLoginTypeName(Platform), ["platform_token"] = ToJSON() };
}
