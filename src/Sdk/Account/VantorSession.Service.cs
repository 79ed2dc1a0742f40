using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What a session asks the account service, and what it keeps of the answers.</summary>
public partial class VantorSession
{
    private const string _isInvalid = "910";

    private string _ssoToken = "";
    private long _ssoTokenExpirationTime;

    /// <summary>Whether the player is still signed in. Once a day the service is asked, which makes the key last longer.</summary>
    /// <returns>An error may also mean that the service wasn't reached; then the session hasn't expired.</returns>
    public async Task<(VantorError Error, bool IsExpired)> VerifyIfNeed()
    {
        if (IsSessionError)
        {
            UniformLogger.Info(nameof(VantorSession), $"the session has ended: now:{DateTimeHelper.GetNowTimeStamp()} timeToVerify:{TimeToVerify}");
            return (VantorError.Instantiated("111906", "10", 7000), true);
        }
        return VantorSessionProfile.ShouldNeedRenewSession() ? await RenewalAccessKey() : (VantorError.NoneError, false);
    }

    /// <inheritdoc cref="SessionService.RequestVerifyAccessKey"/>
    public Task<(VantorError Error, string? Info)> RequestVerifyAccessKey() => SessionService.RequestVerifyAccessKey(AccessKey);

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
        return (error, error.GetBaseErrorCode() == _isInvalid);
    }

    /// <summary>A token by which the maker's web pages know the player. One that was good lately still serves.</summary>
    /// <param name="tag">Who asks.</param>
    public Task<(VantorError Error, string Token)> RequestSSOTokenForWeb(string tag) => RequestSSOTokenForWeb(tag, AccessKey);

    /// <inheritdoc cref="RequestSSOTokenForWeb(string)"/>
    /// <param name="accessKey">Shown to the service in place of the session's own.</param>
    public async Task<(VantorError Error, string Token)> RequestSSOTokenForWeb(string tag, string accessKey)
    {
        if (_ssoToken != "" && IsFresh(_ssoTokenExpirationTime))
        {
            return (VantorError.NoneError, _ssoToken);
        }
        var (error, (text, expires)) = await SessionService.RequestSSOToken(accessKey);
        if (string.IsNullOrEmpty(text))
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
            (_ssoToken, _ssoTokenExpirationTime) = (text, expires);
            if (IsCurrent)
            {
                Write(_current);
            }
        }
        return (VantorError.NoneError, text);
    }

    /// <param name="platform">The kinds of login that the game has, by their names and with commas in between.</param>
    /// <returns>A JSON text for each binding.</returns>
    public async Task<(VantorError Error, List<string>? Bindings)> RequestBindingProfile(string platform)
    {
        var answer = await SessionService.RequestBindingProfile(AccessKey, platform);
        NotifySessionExpiredIfNeed(answer.Error);
        return answer;
    }

    /// <returns>"0", or if another account has it already, that one's id. Empty after any other error.</returns>
    public async Task<(VantorError Error, string VantorID, VantorUserBindingProfile? Binding)> BindToThirdPartyAccount(VantorThirdPartyAuthorizationProfile profile)
    {
        var answer = await SessionService.BindToThirdPartyAccount(AccessKey, profile);
        NotifySessionExpiredIfNeed(answer.Error);
        return answer;
    }

    /// <summary>The player has to sign in anew.</summary>
    public void InvalidateCurrentSession()
    {
        if (IsCurrent)
        {
            TimeToVerify = DateTimeHelper.GetNowTimeStamp() - (2 * DateTimeHelper.SecondsADay);
            Write(_current);
        }
    }

    private static bool IsFresh(long expires)
    {
        const int grace = 300;
        return DateTimeHelper.GetNowTimeStamp() < expires + grace;
    }

    /// <summary>The key is good, whether or not the service says for how long.</summary>
    private void RenewalAccessKeyFinished(string info)
    {
        try
        {
            TimeToVerify = DateTimeHelper.GetNowTimeStamp() + (long)JsonNode.Parse(info)!["lifecycle"]!;
            Write(_current);
            DumpToLogCat();
        }
        catch (Exception error) // an answer can be wrong in every way
        {
            UniformLogger.Warn(nameof(VantorSession), $"how long the key lasts can't be read: {error.GetType().Name}");
        }
    }

    /// <summary>A session that has been replaced may end without anybody noticing.</summary>
    private void NotifySessionExpiredIfNeed(VantorError error)
    {
        if (error.GetBaseErrorCode() == _isInvalid && IsCurrent)
        {
            InvalidateCurrentSession();
            VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.SessionInvalidated, this);
        }
    }
}
