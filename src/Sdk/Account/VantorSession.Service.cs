using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <content>The part for the requests to the account service.</content>
public partial class VantorSession
{
    private const string _invalidSessionCode = "910";

    private string _ssoToken = "";
    private long _ssoTokenExpirationTime;

    /// <summary>
    /// Checks whether the session has expired. Once a day, this asks the service, which also extends the access key's lifetime. A returned error alone
    /// doesn't mean that the session has expired: the service may be unreachable.
    /// </summary>
    public async Task<(VantorError Error, bool IsExpired)> VerifyIfNeed()
    {
        if (IsSessionError)
        {
            const string expiredCode = "111906";
            const int foundLocally = 7000; // replaces the service's error code, because the service wasn't asked
            UniformLogger.Info(nameof(VantorSession), $"the session has ended: now:{DateTimeHelper.GetNowTimeStamp()} timeToVerify:{AccessKeyExpirationTime}");
            return (VantorError.Instantiated(expiredCode, ErrorSituation.RefusedOrOther, foundLocally), true);
        }
        return VantorSessionProfile.ShouldNeedRenewSession() ? await RenewalAccessKey() : (VantorError.NoneError, false);
    }

    /// <summary>
    /// Asks the service whether the session's access key is valid, which also extends the key's lifetime. Returns information about the key as JSON text.
    /// </summary>
    public Task<(VantorError Error, string? Info)> RequestVerifyAccessKey() => SessionService.RequestVerifyAccessKey(AccessKey);

    /// <summary>
    /// Asks the service whether the session has expired, which also extends the access key's lifetime. A returned error alone doesn't mean that the
    /// session has expired.
    /// </summary>
    public async Task<(VantorError Error, bool IsExpired)> RenewalAccessKey()
    {
        var (error, info) = await RequestVerifyAccessKey();
        if (error.IsOccurred)
        {
            UniformLogger.Warn(nameof(VantorSession), $"the access key can't be verified: {error.GetReadableUniqueCode()}");
        }
        else if (IsCurrent)
        {
            RenewalAccessKeyFinished(info!);
        }
        return (error, error.GetBaseErrorCode() == _invalidSessionCode);
    }

    /// <summary>
    /// Returns a token that identifies the player to the publisher's web pages and real-name check. If no new token can be loaded, the last one is returned.
    /// </summary>
    /// <param name="tag">Name of the caller, for the event that records a failure.</param>
    public Task<(VantorError Error, string Token)> RequestSSOTokenForWeb(string tag) => RequestSSOTokenForWeb(tag, AccessKey);

    /// <inheritdoc cref="RequestSSOTokenForWeb(string)"/>
    /// <param name="accessKey">Access key to use instead of the session's own.</param>
    public async Task<(VantorError Error, string Token)> RequestSSOTokenForWeb(string tag, string accessKey)
    {
        if (_ssoToken != "" && IsFresh(_ssoTokenExpirationTime))
        {
            return (VantorError.NoneError, _ssoToken);
        }
        var (error, (token, expires)) = await SessionService.RequestSSOToken(accessKey);
        if (string.IsNullOrEmpty(token))
        {
            if (_ssoToken == "")
            {
                return (error, "");
            }
            SDKEventHelper.LogSSOTokenFailedEvent(error, tag);
            return (VantorError.NoneError, _ssoToken);
        }
        if (IsFresh(expires))
        {
            (_ssoToken, _ssoTokenExpirationTime) = (token, expires);
            if (IsCurrent)
            {
                WriteSession(_currentSuffix); // saves the session as the current one of this device
            }
        }
        return (VantorError.NoneError, token);
    }

    /// <summary>Returns a JSON text for each login that is linked to the account.</summary>
    /// <param name="platform">Names of login types, separated by commas; empty for all.</param>
    public async Task<(VantorError Error, List<string>? Bindings)> RequestBindingProfile(string platform)
    {
        var answer = await SessionService.RequestBindingProfile(AccessKey, platform);
        NotifySessionExpiredIfNeed(answer.Error);
        return answer;
    }

    /// <summary>
    /// Links a third-party account to the player's account. The returned VantorID is "0" on success. If the third-party account already belongs to
    /// another player, VantorID is the id of that player's account. After other errors, VantorID is empty.
    /// </summary>
    public async Task<(VantorError Error, string VantorID, VantorUserBindingProfile? Binding)> BindToThirdPartyAccount(VantorThirdPartyAuthorizationProfile profile)
    {
        var answer = await SessionService.BindToThirdPartyAccount(AccessKey, profile);
        NotifySessionExpiredIfNeed(answer.Error);
        return answer;
    }

    /// <summary>Marks the session as expired if it is the current one, so that the player must sign in again.</summary>
    public void InvalidateCurrentSession()
    {
        if (IsCurrent)
        {
            AccessKeyExpirationTime = DateTimeHelper.GetNowTimeStamp() - (2 * DateTimeHelper.SecondsADay); // any past time ends the session
            WriteSession(_currentSuffix);
        }
    }

    /// <summary>Whether an SSO token can still be used.</summary>
    /// <param name="expires">When the token expires, in seconds since 1970.</param>
    private static bool IsFresh(long expires)
    {
        const int graceSeconds = 300; // for which an expired token is still used
        return DateTimeHelper.GetNowTimeStamp() < expires + graceSeconds;
    }

    /// <summary>Stores when the access key expires. If the service's information can't be read, the earlier time stays.</summary>
    private void RenewalAccessKeyFinished(string info)
    {
        try
        {
            AccessKeyExpirationTime = DateTimeHelper.GetNowTimeStamp() + (long)JsonNode.Parse(info)!["lifecycle"]!;
            WriteSession(_currentSuffix);
            DumpToLogCat();
        }
        catch (Exception error) // a malformed answer can cause any kind of exception
        {
            UniformLogger.Warn(nameof(VantorSession), $"the access key's lifetime can't be read: {error.GetType().Name}");
        }
    }

    /// <summary>If the error says that the current session has ended, marks the session as expired and posts a notification.</summary>
    private void NotifySessionExpiredIfNeed(VantorError error)
    {
        if (error.GetBaseErrorCode() == _invalidSessionCode && IsCurrent)
        {
            InvalidateCurrentSession();
            VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.SessionInvalidated, this);
        }
    }
}
