using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Credentials from the sign-in with Apple. Any of them may be empty.</summary>
public sealed record VantorAppleAccountAuthorizationProfile(string IdToken, string AuthCode, string Username, string Email, string ClientId)
    : VantorThirdPartyAuthorizationProfile(VantorLoginType.Apple, Token: "")
{
    /// <summary>Returns the credentials as JSON, in the form that the account services expect.</summary>
    public override string ToJSON() =>
        new JsonObject { ["id_token"] = IdToken, ["code"] = AuthCode, ["name"] = Username, ["email"] = Email, ["client_id"] = ClientId }.ToJsonString();
}
