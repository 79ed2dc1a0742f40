using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Signs players in: by their last session, their device, or an account elsewhere.</summary>
public static class VantorLogin
{
    /// <summary>The code of an error: the player has to sign in anew.</summary>
    public const string Expired = "110101";

    /// <summary>The cause of an error: the account may not be used. <see cref="VantorNotification.AccountBanned"/> has told so.</summary>
    public const string Banned = "911";

    /// <summary>
    /// Without a question: the last session goes on; else it is the account of this device, which is made if there is none. Who makes one
    /// for a device that has one gets that. Who came with a passport isn't led to the device's account, even if his key is lost.
    /// </summary>
    /// <returns>A session with an error is one that couldn't be checked.</returns>
    public static async Task<(VantorError Error, VantorSession? Session)> Start()
    {
        var session = await VantorSession.RestoreCacheAsCurrent();
        if (!session.IsValid && session.LoginType is VantorLoginType.None or VantorLoginType.Guest)
        {
            return (await CheckDeviceHasBind()).IsBound ? await LoginAsGuest() : await CreateAndLoginWithDevice();
        }
        var (error, isExpired) = await session.VerifyIfNeed();
        if (isExpired)
        {
            Tell(VantorNotification.SessionExpired, session);
            return (new(Expired), session);
        }
        if (error.IsNone)
        {
            Tell(VantorNotification.LoggedIn, session);
        }
        return (error, session);
    }

    public static Task<(VantorError Error, VantorSession? Session)> LoginAsGuest() => Login(ErrorCodeMaps.GUEST_LOGIN_CODE_MAP, 110201, "/ums/member/access_token/guest");

    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithDevice() => Login(ErrorCodeMaps.CREATE_AND_LOGIN_WITH_DEVICE_CODE_MAP, 110901, "/ums/member/guest");

    public static Task<(VantorError Error, VantorSession? Session)> LoginWithThirdPartyAccount(VantorThirdPartyAuthorizationProfile profile) =>
        Login(ErrorCodeMaps.THIRD_PARTY_ACCOUNT_LOGIN_CODE_MAP, 110401, "/ums/member/access_token/platform", profile);

    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithThirdPartyAuthorization(VantorThirdPartyAuthorizationProfile profile) =>
        Login(ErrorCodeMaps.CREATE_AND_LOGIN_WITH_THIRDPARTY_CODE_MAP, 111201, "/ums/member/platform", profile);

    public static Task<(VantorError Error, bool IsBound, string VantorID)> CheckDeviceHasBind() => Check(ErrorCodeMaps.CHECK_DEVICE_BIND_STATE_CODE_MAP, 110601, "/ums/member/binding/guest");

    public static Task<(VantorError Error, bool IsBound, string VantorID)> CheckThirdPartyAccountHasBind(VantorThirdPartyAuthorizationProfile profile) =>
        Check(ErrorCodeMaps.CHECK_THIRDPARTY_ACCOUNT_BIND_STATE_CODE_MAP, 110501, "/ums/member/binding/platform", profile);

    private static async Task<(VantorError Error, bool IsBound, string VantorID)> Check(IReadOnlyDictionary<string, string> codeMap, int firstCode, string path, VantorThirdPartyAuthorizationProfile? profile = null)
    {
        var listener = new ServiceBaseListener<string>(codeMap, firstCode, static answer => answer["data"]!["vantorid"]!.ToString());
        var (error, account) = await ServiceCall.CallAccountAPI(RequestMethod.GET, path, Proof(profile), listener);
        return (error, account is not (null or "0"), account ?? "");
    }

    private static async Task<(VantorError Error, VantorSession? Session)> Login(IReadOnlyDictionary<string, string> codeMap, int firstCode, string path, VantorThirdPartyAuthorizationProfile? profile = null)
    {
        var before = VantorSession.currentSession;
        var listener = new ServiceBaseListener<VantorSession?>(codeMap, firstCode, answer => VantorSession.currentSession == before ? Read(answer["data"]!) : null);
        var (error, session) = await ServiceCall.CallAccountAPI(RequestMethod.POST, path, Proof(profile), listener);
        if (error.GetBaseErrorCode() == Banned)
        {
            Tell(VantorNotification.AccountBanned, VantorSession.currentSession);
        }
        if (error.IsNone && session == null)
        {
            return (new($"{firstCode}", "10"), null); // meanwhile the player has signed in otherwise: it is too late for this one
        }
        if (error.IsNone)
        {
            Tell(VantorNotification.LoggedIn, session);
        }
        return (error, session);
    }

    private static VantorSession Read(JsonNode data)
    {
        var token = data["token_info"]!;
        return VantorSession.QuickCreate(
            VantorLoginTypeHelper.GetLoginType((string)token["type"]!), data["vantorid"]!.ToString(), (string)data["access_token"]!, (long)token["lifecycle"]!, (string?)token["key"] ?? "");
    }

    private static Dictionary<string, string> Proof(VantorThirdPartyAuthorizationProfile? profile) =>
        profile == null ? [] : new() { ["type"] = VantorLoginTypeHelper.GetLoginTypeName(profile.Platform), ["platform_token"] = profile.ToJSON() };

    private static void Tell(string notification, VantorSession? session) => VantorNotificationCenter.SharedInstance.PostNotification(notification, session);
}
