using Api = Vantor.SDK.AccountBindServiceAPIGatewayDecider; // request paths, and listeners that read the answers

namespace Vantor.SDK;

/// <summary>Asks the account service whether this device or a third-party account is linked to a player's account.</summary>
internal static class AccountBindService
{
    public static Task<(VantorError Error, bool HasBound, string VantorID)> CheckDeviceHasBind() =>
        RequestAccount(Api.CheckDeviceHasBindPath, [], Api.CheckDeviceHasBindResultProcessor);

    public static Task<(VantorError Error, bool HasBound, string VantorID)> CheckThirdPartyAccountHasBind(VantorThirdPartyAuthorizationProfile profile) =>
        RequestAccount(Api.CheckThirdPartyAccountHasBindPath, profile.ToParameters(), Api.CheckThirdPartyAccountHasBindProcessor);

    private static async Task<(VantorError Error, bool HasBound, string VantorID)> RequestAccount(string path, Dictionary<string, string> parameters, ServiceBaseListener<string> listener)
    {
        const string noAccount = "0";
        var (error, account) = await ServiceCall.CallAccountAPI(RequestMethod.GET, path, parameters, listener);
        return (error, error.IsNone && account != noAccount, account ?? "");
    }
}
