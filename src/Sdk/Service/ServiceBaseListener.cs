using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Reads the result or the error from the answer to an account operation, such as a login. A refusal is reported as
/// <see cref="ErrorSituation.FailedRequest"/>, and an unreadable answer as <see cref="ErrorSituation.RefusedOrOther"/>. Other services do the opposite.
/// Don't change this: the values are public, so games may rely on them.
/// </summary>
/// <param name="tag">Tag for the log.</param>
/// <param name="codeMap">
/// The operation's error codes for an unreachable service and for an unexpected HTTP status. The keys are those of <see cref="VantorError"/>, such as
/// <see cref="VantorError.NoConnection"/>.
/// </param>
/// <param name="firstErrorCode">
/// The operation has six consecutive error codes, from this one on: unknown failure, unreachable service, unexpected HTTP status, refusal,
/// unreadable answer, refusal with <see cref="RefusalCodeWithResult"/>.
/// </param>
/// <param name="readResult">Reads the result from an answer.</param>
internal sealed class ServiceBaseListener<T>(string tag, IReadOnlyDictionary<string, string> codeMap, int firstErrorCode, Func<JsonObject, T> readResult)
{
    /// <summary>The service's code for a refusal whose answer also contains a result; 0 if there is no such refusal.</summary>
    public int RefusalCodeWithResult { get; init; }

    /// <summary>Returns the error of the operation, and the result that is read from the answer.</summary>
    public (VantorError Error, T? Result) OnFinished(VantorError error, string text)
    {
        if (error.IsOccurred || text == "") // without an error, an empty answer counts as an unknown failure
        {
            return OnExceptionOccurred(error);
        }
        try
        {
            var answer = (JsonObject)JsonNode.Parse(text)!;
            var code = (int)answer["error"]!["code"]!;
            return code == 0 ? (VantorError.NoneError, readResult(answer)) : OnBusinessError(code, answer);
        }
        catch (Exception exception) // a malformed answer can cause any kind of exception
        {
            return OnSysException(exception);
        }
    }

    /// <summary>Returns the error for a request that got no usable answer.</summary>
    private (VantorError Error, T? Result) OnExceptionOccurred(VantorError error) => (VantorError.Instantiated(error, codeMap, $"{firstErrorCode}"), default);

    /// <summary>Returns the error for a refusal by the service.</summary>
    private (VantorError Error, T? Result) OnBusinessError(int code, JsonObject answer) => code == RefusalCodeWithResult
        ? (VantorError.Instantiated($"{firstErrorCode + 5}", ErrorSituation.FailedRequest, code), readResult(answer))
        : (VantorError.Instantiated($"{firstErrorCode + 3}", ErrorSituation.FailedRequest, code), default);

    /// <summary>Returns the error for an answer that can't be read.</summary>
    private (VantorError Error, T? Result) OnSysException(Exception exception)
    {
        UniformLogger.Warn(tag, exception.GetType().Name);
        return (VantorError.Instantiated($"{firstErrorCode + 4}", ErrorSituation.RefusedOrOther, ServiceAnswer.Unreadable), default);
    }
}
