using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The path for asking whether the player's real name is verified, and the method that reads the answer.</summary>
internal static class RealNameVerificationServiceAPIGatewayDecider
{
    public const string RequestStatePath = "/ums/verify/get_verify_state";

    public const string STATE_ERROR_FOR_UNKNOW = "290101";
    public const string STATE_ERROR_FOR_REQUEST_SERVER_NETWORK = "290102";
    public const string STATE_ERROR_FOR_REMOTE_DATA = "290103";

    /// <summary>Reads the service's answer. The result is null after an error.</summary>
    public static (VantorError Error, VantorRealNameVerificationResult? Result) RequestStateFinished(VantorError error, string text)
    {
        if (error.IsOccurred)
        {
            return (error.Code switch
            {
                // An unexpected HTTP status counts as if the service hadn't answered.
                VantorError.NoConnection or VantorError.UnexpectedStatus => new(STATE_ERROR_FOR_REQUEST_SERVER_NETWORK, ErrorSituation.Unreachable, error),
                // These codes mean that the service has answered, but its answer can't be used.
                "5000" or "5001" => new(STATE_ERROR_FOR_REMOTE_DATA, ErrorSituation.FailedRequest, error),
                _ => new(STATE_ERROR_FOR_UNKNOW, ErrorSituation.RefusedOrOther, error),
            }, null);
        }
        try
        {
            var answer = JsonNode.Parse(text)!.AsObject();
            var code = (int)answer["error"]!["code"]!;
            return code == 0 ? (VantorError.NoneError, VantorRealNameVerificationResult.Create(answer)) : (VantorError.Instantiated(STATE_ERROR_FOR_UNKNOW, ErrorSituation.RefusedOrOther, code), null);
        }
        catch (Exception exception) // a malformed answer can cause any kind of exception
        {
            const int unreadableCode = 301; // the last part of the error code that the player can tell the help desk
            UniformLogger.Warn(nameof(RealNameVerificationService), $"the answer can't be read: {exception.GetType().Name}");
            return (VantorError.Instantiated(STATE_ERROR_FOR_REMOTE_DATA, ErrorSituation.FailedRequest, unreadableCode), null);
        }
    }
}
