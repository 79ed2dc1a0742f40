namespace Vantor.SDK;

/// <summary>Signs players in, by their last session, their device, or an account elsewhere, and tells those who have to know.</summary>
public static class VantorLogin
{
    /// <summary>The code of an error: the player has to sign in anew.</summary>
    public const string Expired = "110101";

    /// <summary>Likewise: the service has ended his session.</summary>
    public const string Invalidated = "110102";

    /// <summary>The cause of an error: the account may not be used. <see cref="VantorNotification.AccountBanned"/> has told so.</summary>
    public const string Banned = "911";

    /// <summary>
    /// Without a question: the last session goes on; else it is the account of this device, which is made if there is none. Who makes one
    /// for a device that has one gets that.
    /// </summary>
    /// <returns>A session with an error is one that couldn't be checked.</returns>
    public static async Task<(VantorError Error, VantorSession? Session)> Start()
    {
        var session = await VantorSession.RestoreCacheAsCurrent();
        if (!session.IsValid)
        {
            UniformLogger.Info(nameof(VantorLogin), "there is no valid session: the device's id is tried");
            return await StartWithDevice();
        }
        UniformLogger.Info(nameof(VantorLogin), "the stored session is valid");
        session.DumpToLogCat();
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
        else
        {
            EventHub.SharedInstance.OnVantorIdChange(session.VantorID); // he may well play on
        }
        return (error, session);
    }

    public static Task<(VantorError Error, VantorSession? Session)> LoginAsGuest() => TellResult(AccountLoginService.LoginAsGuest());

    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithDevice() => TellResult(AccountLoginService.CreateAndLoginWithDevice());

    public static Task<(VantorError Error, VantorSession? Session)> LoginWithThirdPartyAccount(VantorThirdPartyAuthorizationProfile profile) =>
        TellResult(AccountLoginService.LoginWithThirdPartyAccount(profile));

    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithThirdPartyAuthorization(VantorThirdPartyAuthorizationProfile profile) =>
        TellResult(AccountLoginService.CreateAndLoginWithThirdPartyAuthorization(profile));

    public static Task<(VantorError Error, bool HasBound, string VantorID)> CheckDeviceHasBind() => AccountBindService.CheckDeviceHasBind();

    public static Task<(VantorError Error, bool HasBound, string VantorID)> CheckThirdPartyAccountHasBind(VantorThirdPartyAuthorizationProfile profile) =>
        AccountBindService.CheckThirdPartyAccountHasBind(profile);

    /// <summary>A question without an answer counts as a no: what comes next tells what is wrong.</summary>
    private static async Task<(VantorError Error, VantorSession? Session)> StartWithDevice()
    {
        bool hasBound;
        try
        {
            (_, hasBound, _) = await CheckDeviceHasBind();
        }
        catch (Exception error) // it couldn't even be asked
        {
            UniformLogger.Exception(nameof(VantorLogin), "nobody can be asked whose this device is", error);
            return (VantorError.Instantiated("110104", "10", 1001), null);
        }
        return hasBound ? await LoginAsGuest() : await CreateAndLoginWithDevice();
    }

    private static async Task<(VantorError Error, VantorSession? Session)> TellResult(Task<(VantorError Error, VantorSession? Session)> login)
    {
        var (error, session) = await login;
        if (error.GetBaseErrorCode() == Banned)
        {
            Tell(VantorNotification.AccountBanned, VantorSession.currentSession);
        }
        if (error.IsNone)
        {
            Tell(VantorNotification.LoggedIn, session);
        }
        return (error, session);
    }

    private static void Tell(string notification, VantorSession? session) => VantorNotificationCenter.SharedInstance.PostNotification(notification, session);
}
