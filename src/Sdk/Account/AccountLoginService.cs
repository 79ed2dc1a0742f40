using Api = Vantor.SDK.AccountLoginServiceAPIGatewayDecider; // request paths, and listeners that read the answers

namespace Vantor.SDK;

/// <summary>Signs players in at the account service. A successful login creates a new current session.</summary>
internal static class AccountLoginService
{
    /// <summary>Signs in to the account that this device already has.</summary>
    public static Task<(VantorError Error, VantorSession? Session)> LoginAsGuest() =>
        Post(Api.LoginAsGuestPath, [], Api.LoginAsGuestResultProcessor());

    public static Task<(VantorError Error, VantorSession? Session)> LoginWithThirdPartyAccount(VantorThirdPartyAuthorizationProfile profile) =>
        Post(Api.LoginWithThirdPartyAccountPath, profile.ToParameters(), Api.LoginWithThirdPartyAccountResultProcessor());

    /// <summary>Creates an account for this device, and signs in to it.</summary>
    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithDevice() =>
        Post(Api.CreateAndLoginWithDevicePath, [], Api.CreateAndLoginWithDeviceResultProcessor());

    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithThirdPartyAuthorization(VantorThirdPartyAuthorizationProfile profile) =>
        Post(Api.CreateAndLoginWithThirdPartyAuthorizationPath, profile.ToParameters(), Api.CreateAndLoginWithThirdPartyAuthorizationResultProcessor());

    private static Task<(VantorError Error, VantorSession? Session)> Post(string path, Dictionary<string, string> parameters, ServiceBaseListener<VantorSession> listener) =>
        ServiceCall.CallAccountAPI(RequestMethod.POST, path, parameters, listener);
}
