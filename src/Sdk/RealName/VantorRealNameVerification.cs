using System.Text.Json;
using Decider = Vantor.SDK.RealNameVerificationServiceAPIGatewayDecider;

namespace Vantor.SDK;

/// <summary>Asks whether the player has shown who he is, as games in some countries must. The last answer serves while the service can't be reached.</summary>
public sealed class VantorRealNameVerification : AbstractBaseModule
{
    private const string _tag = "RealNameVerification";
    private const string _purpose = "VantorSDK_REALNAME_VERIFICATION";
    private const string _cache = "vantor.sdk.real.name.verification.cache.";
    private const string _timestamp = "vantor.sdk.real.name.verification.timestamp.";

    private readonly RealNameVerificationService _service = new();

    /// <summary>With an error, what is known comes from an earlier time.</summary>
    public async Task<(VantorError Error, VantorRealNameVerificationResult? Result)> RequestState()
    {
        if (VantorSession.currentSession is not { } session)
        {
            return (VantorError.Instantiated(Decider.STATE_ERROR_FOR_REQUEST_SERVER_NETWORK, "20"), null); // nobody could be asked
        }
        UniformLogger.Info(_tag, "RequestState");
        var key = $"{Configuration.GameId}_{session.VantorID}";
        var (error, token) = await session.RequestSSOTokenForWeb(_purpose);
        var (failure, result) = error.IsNone ? await _service.RequestState(token, session.VantorID, Configuration.GameId) : (error, null);
        return HandleVerificationResult(key, failure, result);
    }

    /// <summary>The player shows who he is. Ends when he has closed the panel.</summary>
    public Task ShowPanel() => Configuration.Game.Phone.ShowRealNamePanel(static async () =>
        VantorSession.currentSession is { } session ? (await session.RequestSSOTokenForWeb(_purpose)).Token : "");

    public override void Destroy() => Configuration.Game.Phone.CloseRealNamePanel();

    /// <summary>Keeps an answer, or finds an earlier one.</summary>
    private static (VantorError Error, VantorRealNameVerificationResult? Result) HandleVerificationResult(string key, VantorError error, VantorRealNameVerificationResult? result)
    {
        if (result == null)
        {
            var backup = CreateFromCache(key);
            UniformLogger.Info(_tag, backup == null ? "error return" : "backup return");
            return (error, backup);
        }
        UniformLogger.Info(_tag, "normal return");
        LocalStorage.WriteString(_cache + key, JsonSerializer.Serialize(result));
        LocalStorage.WriteLong(_timestamp + key, DateTimeHelper.GetNowTimeStamp());
        return (VantorError.NoneError, result);
    }

    /// <returns>Null without an earlier answer, or for a damaged one.</returns>
    private static VantorRealNameVerificationResult? CreateFromCache(string key)
    {
        UniformLogger.Info(nameof(VantorAppConf), "getLocalRealNameVerificationResult");
        try
        {
            return LocalStorage.ReadString(_cache + key) is { Length: > 0 } kept && JsonSerializer.Deserialize<VantorRealNameVerificationResult>(kept) is { } result
                ? result with { BackupsTimeStamp = LocalStorage.ReadLong(_timestamp + key) }
                : null;
        }
        catch (JsonException error)
        {
            UniformLogger.Warn(nameof(VantorRealNameVerification), $"the last answer is damaged: {error.Message}");
            return null;
        }
    }
}
