using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What proves an account elsewhere.</summary>
public sealed record VantorThirdPartyAuthorizationProfile(VantorLoginType Platform, string Token)
{
    public string ToJSON() => new JsonObject { ["token"] = Token }.ToJsonString();
}
