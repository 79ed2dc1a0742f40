using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What a session asks the account service, always with its access key.</summary>
public partial class VantorSession
{
    private const string _isInvalid = "910";

    private string _ssoToken = "";
    private long _ssoTokenExpirationTime;

    /// <summary>Whether the player is still signed in. Once a day the service is asked, which makes the key last longer.</summary>
    /// <returns>An error may also mean that the service wasn't reached; then the session hasn't expired.</returns>
    public async Task<(VantorError Error, bool IsExpired)> VerifyIfNeed()
    {
        const string lastRefresh = _prefix + "last.refresh.session.timestamp";
        if (!IsValid || IsSessionExpired)
        {
            return (VantorError.Instantiated("111906", "10", 7000), true);
        }
        var now = DateTimeHelper.GetNowTimeStamp();
        if (now - LocalStorage.ReadLong(lastRefresh) < DateTimeHelper.SecondsADay)
        {
            return (VantorError.NoneError, false);
        }
        LocalStorage.WriteLong(lastRefresh, now);
        return await RenewalAccessKey();
    }

    public async Task<(VantorError Error, bool IsExpired)> RenewalAccessKey()
    {
        var listener = new ServiceBaseListener<long?>(ErrorCodeMaps.REQUEST_VERIFY_ACCESSTOKEN_CODE_MAP, 111901, static answer => (long?)(answer["data"] as JsonObject)?["lifecycle"]);
        var (error, lifecycle) = await ServiceCall.CallAccountAPI(RequestMethod.GET, "/ums/member/access_token/get", WithKey(), listener);
        if (error.IsNone && lifecycle != null && IsCurrent)
        {
            TimeToVerify = DateTimeHelper.GetNowTimeStamp() + lifecycle.Value;
            Write(_current);
        }
        return (error, error.GetBaseErrorCode() == _isInvalid);
    }

    /// <summary>A token by which the maker's web pages know the player. One that was good lately still serves.</summary>
    /// <param name="tag">Who asks.</param>
    public async Task<(VantorError Error, string Token)> RequestSSOTokenForWeb(string tag)
    {
        if (_ssoToken != "" && IsFresh(_ssoTokenExpirationTime))
        {
            return (VantorError.NoneError, _ssoToken);
        }
        var listener = new ServiceBaseListener<(string Text, long Expires)>(
            ErrorCodeMaps.REQUEST_SSOTOKEN_CODE_MAP, 115101, static answer => ((string?)answer["data"]!["sso_token"] ?? "", (long)answer["data"]!["expires_at"]!));
        var (error, token) = await ServiceCall.CallAccountAPI(RequestMethod.POST, "/ums/member/sso_token", WithKey(), listener);
        if (error.IsOccurred || token.Text == "")
        {
            if (_ssoToken == "")
            {
                return (error, "");
            }
            SDKEventHelper.LogSSOTokenFailedEvent(error, tag);
            return (VantorError.NoneError, _ssoToken);
        }
        if (IsFresh(token.Expires))
        {
            (_ssoToken, _ssoTokenExpirationTime) = token;
            if (IsCurrent)
            {
                Write(_current);
            }
        }
        return (VantorError.NoneError, token.Text);
    }

    /// <param name="types">The kinds of login that the game has.</param>
    public async Task<(VantorError Error, List<VantorUserBindingProfile>? Bindings)> RequestBindingProfile(IEnumerable<VantorLoginType> types)
    {
        var kinds = string.Join(',', types.Select(VantorLoginTypeHelper.GetLoginTypeName));
        var listener = new ServiceBaseListener<List<VantorUserBindingProfile>>(
            ErrorCodeMaps.REQUEST_BINDING_PROFILE_CODE_MAP, 111501, static answer => [.. ((JsonArray?)answer["data"] ?? []).Select(static entry => VantorUserBindingProfile.Create(Entry(entry)))]);
        var (error, bindings) = await ServiceCall.CallAccountAPI(RequestMethod.GET, "/ums/member/binding", kinds == "" ? WithKey() : WithKey(("type", kinds)), listener);
        NotifySessionExpiredIfNeed(error);
        return (error, bindings);

        // Each may be an object, or the text of one.
        static JsonNode Entry(JsonNode? entry) => entry is JsonObject ? entry : JsonNode.Parse((string)entry!)!;
    }

    /// <returns>If another account has it already, that one's id; otherwise it is empty.</returns>
    public async Task<(VantorError Error, string VantorID, VantorUserBindingProfile? Binding)> BindToThirdPartyAccount(VantorThirdPartyAuthorizationProfile profile)
    {
        const int hasAnother = 12204;
        var parameters = WithKey(("platform_token", profile.ToJSON()), ("type", VantorLoginTypeHelper.GetLoginTypeName(profile.Platform)));
        var listener = new ServiceBaseListener<JsonNode>(ErrorCodeMaps.BIND_THIRDPARTY_ACCOUNT_CODE_MAP, 111406, static answer => answer["data"]!) { Telling = hasAnother };
        var (error, data) = await ServiceCall.CallAccountAPI(RequestMethod.POST, "/ums/member/binding/with_platform", parameters, listener);
        NotifySessionExpiredIfNeed(error);
        return error.IsNone ? (error, "", VantorUserBindingProfile.Create(data!)) : (error, data?["bound_vantorid"]?.ToString() ?? "", null);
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

    private Dictionary<string, string> WithKey(params ReadOnlySpan<(string Name, string Value)> others)
    {
        var parameters = new Dictionary<string, string> { ["access_token"] = AccessKey };
        foreach (var (name, value) in others)
        {
            parameters[name] = value;
        }
        return parameters;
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
