namespace Vantor.SDK;

/// <summary>Signs players in with their last session, their device or a third-party account, and posts notifications about it.</summary>
public static class VantorLogin
{
    /// <summary>Error code: the session has expired, and the player must sign in again.</summary>
    public const string Expired = "110101";

    /// <summary>Error code: the service has ended the session, and the player must sign in again.</summary>
    public const string Invalidated = "110102";

    /// <summary>
    /// Value of <see cref="VantorError.GetBaseErrorCode"/>: the account is banned. If a new login fails for this reason,
    /// <see cref="VantorNotification.AccountBanned"/> is posted. If a saved session can't be continued for this reason, nothing is posted.
    /// </summary>
    public const string Banned = "911";

    /// <summary>
    /// Signs the player in without asking: continues the saved session or, if there is none, uses the account of this device. The account is created
    /// if it doesn't exist. A session that is returned together with an error has expired, or couldn't be verified.
    /// </summary>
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
            PostNotification(VantorNotification.SessionExpired, session);
            return (new(Expired), session);
        }
        if (error.IsNone)
        {
            PostNotification(VantorNotification.LoggedIn, session);
        }
        else
        {
            EventHub.SharedInstance.OnVantorIdChange(session.VantorID); // the session may still be valid, so statistics are counted for its player
        }
        return (error, session);
    }

    /// <summary>Signs in to the existing account of this device.</summary>
    public static Task<(VantorError Error, VantorSession? Session)> LoginAsGuest() => NotifyWhenDone(AccountLoginService.LoginAsGuest());

    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithDevice() =>
        NotifyWhenDone(AccountLoginService.CreateAndLoginWithDevice());

    public static Task<(VantorError Error, VantorSession? Session)> LoginWithThirdPartyAccount(VantorThirdPartyAuthorizationProfile profile) =>
        NotifyWhenDone(AccountLoginService.LoginWithThirdPartyAccount(profile));

    public static Task<(VantorError Error, VantorSession? Session)> CreateAndLoginWithThirdPartyAuthorization(VantorThirdPartyAuthorizationProfile profile) =>
        NotifyWhenDone(AccountLoginService.CreateAndLoginWithThirdPartyAuthorization(profile));

    /// <summary>Asks the service whether there is an account for this device, and returns the account's id.</summary>
    public static Task<(VantorError Error, bool HasBound, string VantorID)> CheckDeviceHasBind() => AccountBindService.CheckDeviceHasBind();

    /// <summary>Asks the service whether there is an account for these credentials, and returns the account's id.</summary>
    public static Task<(VantorError Error, bool HasBound, string VantorID)> CheckThirdPartyAccountHasBind(VantorThirdPartyAuthorizationProfile profile) =>
        AccountBindService.CheckThirdPartyAccountHasBind(profile);

    /// <summary>
    /// Signs in to the device's account if the service finds it. Otherwise, asks the service to create it. If the account exists after all,
    /// that request signs in to it.
    /// </summary>
    private static async Task<(VantorError Error, VantorSession? Session)> StartWithDevice()
    {
        bool hasBound;
        try
        {
            (_, hasBound, _) = await CheckDeviceHasBind();
        }
        catch (Exception error) // the request couldn't even be sent
        {
            const string notSent = "110104";
            UniformLogger.Exception(nameof(VantorLogin), "the request for the device's account can't be sent", error);
            return (VantorError.Instantiated(notSent, ErrorSituation.RefusedOrOther, ServiceAnswer.NoConnection), null);
        }
        return hasBound ? await LoginAsGuest() : await CreateAndLoginWithDevice();
    }

    private static async Task<(VantorError Error, VantorSession? Session)> NotifyWhenDone(Task<(VantorError Error, VantorSession? Session)> login)
    {
        var (error, session) = await login;
        if (error.GetBaseErrorCode() == Banned)
        {
            PostNotification(VantorNotification.AccountBanned, VantorSession.currentSession);
        }
        if (error.IsNone)
        {
            PostNotification(VantorNotification.LoggedIn, session);
        }
        return (error, session);
    }

    private static void PostNotification(string notification, VantorSession? session) => VantorNotificationCenter.SharedInstance.PostNotification(notification, session);
}
