using Decider = Vantor.SDK.SessionServiceAPIGatewayDecider;

namespace Vantor.SDK;

/// <summary>Asks the account service about a session, by its access key.</summary>
internal static class SessionService
{
    /// <summary>Whether the key is good.</summary>
    /// <returns>What the service says about it, a JSON text.</returns>
    public static Task<(VantorError Error, string? Info)> RequestVerifyAccessKey(string accessKey) =>
        ServiceCall.CallAccountAPI(RequestMethod.GET, Decider.RequestVerifyAccessKeyPath, WithKey(accessKey), Decider.RequestVerifyAccessKeyResultProcessor);

    /// <summary>A token by which the maker's web pages know the player, and when it ends.</summary>
    public static Task<(VantorError Error, (string? Text, long Expires) Token)> RequestSSOToken(string accessKey) =>
        ServiceCall.CallAccountAPI(RequestMethod.POST, Decider.RequestSSOTokenPath, WithKey(accessKey), Decider.RequestSSOTokenResultProcessor);

    /// <param name="platform">Kinds of login, with commas in between. Empty for all.</param>
    /// <returns>A JSON text for each binding.</returns>
    public static Task<(VantorError Error, List<string>? Bindings)> RequestBindingProfile(string accessKey, string platform)
    {
        var parameters = WithKey(accessKey);
        if (platform != "")
        {
            parameters["type"] = platform;
        }
        return ServiceCall.CallAccountAPI(RequestMethod.GET, Decider.RequestBindingProfilePath, parameters, Decider.RequestBindingProfileResultProcessor);
    }

    /// <inheritdoc cref="VantorSession.BindToThirdPartyAccount"/>
    public static async Task<(VantorError Error, string VantorID, VantorUserBindingProfile? Binding)> BindToThirdPartyAccount(string accessKey, VantorThirdPartyAuthorizationProfile profile)
    {
        var parameters = profile.ToParameters();
        parameters["access_token"] = accessKey;
        var (error, (account, binding)) = await ServiceCall.CallAccountAPI(RequestMethod.POST, Decider.BindToThirdPartyAccountPath, parameters, Decider.BindToThirdPartyAccountResultProcessor);
        return (error, account ?? "", binding);
    }

    private static Dictionary<string, string> WithKey(string accessKey) => new() { ["access_token"] = accessKey };
}
