using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What proves an account elsewhere.</summary>
public record VantorThirdPartyAuthorizationProfile(VantorLoginType Platform, string Token)
{
    public virtual string ToJSON() => new JsonObject { ["token"] = Token }.ToJsonString();
}
