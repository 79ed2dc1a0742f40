using System.Text.Json;
using Api = Vantor.SDK.RealNameVerificationServiceAPIGatewayDecider; // error codes

namespace Vantor.SDK;

/// <summary>Checks whether the player's real name is verified, as some countries require. Without an answer, the last result is used.</summary>
public sealed class VantorRealNameVerification : AbstractBaseModule
{
    private const string _tag = "RealNameVerification";
    private const string _tokenPurpose = "VantorSDK_REALNAME_VERIFICATION";
    private const string _cacheKey = "vantor.sdk.real.name.verification.cache.";
    private const string _timestampKey = "vantor.sdk.real.name.verification.timestamp.";

    private readonly RealNameVerificationService _service = new();

    /// <summary>Requests the state of the verification. With an error, the result is the last saved one, or null.</summary>
    public async Task<(VantorError Error, VantorRealNameVerificationResult? Result)> RequestState()
    {
        if (VantorSession.currentSession is not { } session)
        {
            return (VantorError.Instantiated(Api.STATE_ERROR_FOR_REQUEST_SERVER_NETWORK, ErrorSituation.FailedRequest), null); // no player is signed in; there is no separate code for this
        }
        UniformLogger.Info(_tag, "RequestState");
        var key = $"{Configuration.GameId}_{session.VantorID}";
        var (error, token) = await session.RequestSSOTokenForWeb(_tokenPurpose);
        var (failure, result) = error.IsNone ? await _service.RequestState(token, session.VantorID, Configuration.GameId) : (error, null);
        return HandleVerificationResult(key, failure, result);
    }

    /// <summary>Opens the phone's panel for verifying the real name. The task ends when the player has closed it. Does nothing on desktops.</summary>
    public Task ShowPanel() => Configuration.Game.Phone.ShowRealNamePanel(static async () =>
        VantorSession.currentSession is { } session ? (await session.RequestSSOTokenForWeb(_tokenPurpose)).Token : "");

    public override void Destroy() => Configuration.Game.Phone.CloseRealNamePanel();

    /// <summary>Saves a new result; if there is none, loads the last one.</summary>
    private static (VantorError Error, VantorRealNameVerificationResult? Result) HandleVerificationResult(string key, VantorError error, VantorRealNameVerificationResult? result)
    {
        if (result == null)
        {
            var savedResult = CreateFromCache(key);
            UniformLogger.Info(_tag, savedResult == null ? "error return" : "backup return");
            return (error, savedResult);
        }
        UniformLogger.Info(_tag, "normal return");
        LocalStorage.WriteString(_cacheKey + key, JsonSerializer.Serialize(result));
        LocalStorage.WriteLong(_timestampKey + key, DateTimeHelper.GetNowTimeStamp());
        return (VantorError.NoneError, result);
    }

    /// <summary>Returns the saved result; null if there is none, or if it is damaged.</summary>
    private static VantorRealNameVerificationResult? CreateFromCache(string key)
    {
        UniformLogger.Info(nameof(VantorAppConf), "getLocalRealNameVerificationResult"); // the SDK logs the reading of saved copies under this tag
        try
        {
            return LocalStorage.ReadString(_cacheKey + key) is { Length: > 0 } saved && JsonSerializer.Deserialize<VantorRealNameVerificationResult>(saved) is { } result
                ? result with { BackupsTimeStamp = LocalStorage.ReadLong(_timestampKey + key) }
                : null;
        }
        catch (JsonException error)
        {
            UniformLogger.Warn(nameof(VantorRealNameVerification), $"the saved result is damaged: {error.Message}");
            return null;
        }
    }
}
