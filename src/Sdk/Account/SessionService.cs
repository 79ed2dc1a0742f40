using Api = Vantor.SDK.SessionServiceAPIGatewayDecider; // request paths, and listeners that read the answers

namespace Vantor.SDK;

/// <summary>Sends requests about a session, which is identified by its access key, to the account service.</summary>
internal static class SessionService
{
    /// <summary>
    /// Asks the service whether the access key is valid, which also extends the key's lifetime. Returns information about the key as JSON text.
    /// </summary>
    public static Task<(VantorError Error, string? Info)> RequestVerifyAccessKey(string accessKey) =>
        ServiceCall.CallAccountAPI(RequestMethod.GET, Api.RequestVerifyAccessKeyPath, WithKey(accessKey), Api.RequestVerifyAccessKeyResultProcessor);

    /// <summary>Requests a token that signs the player in to the publisher's web pages, and its expiry time in seconds since 1970.</summary>
    public static Task<(VantorError Error, (string? Text, long Expires) Token)> RequestSSOToken(string accessKey) =>
        ServiceCall.CallAccountAPI(RequestMethod.POST, Api.RequestSSOTokenPath, WithKey(accessKey), Api.RequestSSOTokenResultProcessor);

    /// <summary>Returns a JSON text for each way to sign in to the account, such as a third-party account or a device.</summary>
    /// <param name="platform">Names of login types, separated by commas; empty for all.</param>
    public static Task<(VantorError Error, List<string>? Bindings)> RequestBindingProfile(string accessKey, string platform)
    {
        var parameters = WithKey(accessKey);
        if (platform != "")
        {
            parameters["type"] = platform;
        }
        return ServiceCall.CallAccountAPI(RequestMethod.GET, Api.RequestBindingProfilePath, parameters, Api.RequestBindingProfileResultProcessor);
    }

    /// <summary>
    /// Links a third-party account to the player's account. The returned VantorID is "0" on success. If the third-party account already belongs to
    /// another player, VantorID is the id of that player's account. After other errors, VantorID is empty.
    /// </summary>
    public static async Task<(VantorError Error, string VantorID, VantorUserBindingProfile? Binding)> BindToThirdPartyAccount(string accessKey, VantorThirdPartyAuthorizationProfile profile)
    {
        var parameters = profile.ToParameters();
        parameters["access_token"] = accessKey;
        var (error, (account, binding)) = await ServiceCall.CallAccountAPI(
            RequestMethod.POST, Api.BindToThirdPartyAccountPath, parameters, Api.BindToThirdPartyAccountResultProcessor);
        return (error, account ?? "", binding);
    }

    private static Dictionary<string, string> WithKey(string accessKey) => new() { ["access_token"] = accessKey };
}
