using Api = Vantor.SDK.RealNameVerificationServiceAPIGatewayDecider; // request path, and the method that reads the answer

namespace Vantor.SDK;

/// <summary>Asks the web service whether the player's real name is verified.</summary>
internal sealed partial class RealNameVerificationService
{
    private readonly LegacyServiceClient _service = ServiceFactory.CreateService(VantorConfigurationManager.Configuration, useGateway: true);

    public RealNameVerificationService() => _service.AddHTTPInterceptor(new APIVersionInterceptor("1.0"));

    /// <param name="ssoToken">Token of the player's session.</param>
    /// <param name="account">Id of the player's account.</param>
    public async Task<(VantorError Error, VantorRealNameVerificationResult? Result)> RequestState(string ssoToken, string account, string gameId)
    {
        const int timeoutMilliseconds = 10_000;
        WarnIfEmpty(ssoToken, "ssoToken");
        WarnIfEmpty(account, "VantorID");
        WarnIfEmpty(gameId, "gameId");
        var parameters = new Dictionary<string, string> { ["sso_token"] = ssoToken, ["vantorid"] = account, ["game_id"] = gameId };
        // isPrivate keeps the answer out of the log, because the answer contains the player's name.
        var (error, _, text) = await _service.GetRequest(Api.RequestStatePath, parameters, timeoutMilliseconds, DefaultRequestHeaders.GetHeaders(), isPrivate: true);
        return Api.RequestStateFinished(error, text);
    }

    private static void WarnIfEmpty(string value, string name)
    {
        if (value == "")
        {
            UniformLogger.Warn(nameof(RealNameVerificationService), $"{name} is empty!");
        }
    }
}
