using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Tells what the answer of an account operation means: a failure, a refusal, a success, or nothing that can be read.</summary>
/// <param name="tag">Who the log says has asked.</param>
/// <param name="codeMap">The operation's codes for what becomes of a request.</param>
/// <param name="firstCode">The one for what isn't among them. They follow it, and then those for a refusal, an unreadable answer and a telling one.</param>
/// <param name="onSuccess">Takes out of the answer what the caller wants to know.</param>
internal sealed class ServiceBaseListener<T>(string tag, IReadOnlyDictionary<string, string> codeMap, int firstCode, Func<JsonObject, T> onSuccess)
{
    /// <summary>A refusal that says more than no: it is read as well.</summary>
    public int Telling { get; init; }

    public (VantorError Error, T? Result) OnFinished(VantorError error, string text)
    {
        if (error.IsOccurred || text == "")
        {
            return OnExceptionOccurred(error);
        }
        try
        {
            var answer = (JsonObject)JsonNode.Parse(text)!;
            var code = (int)answer["error"]!["code"]!;
            return code == 0 ? (VantorError.NoneError, onSuccess(answer)) : OnBusinessError(code, answer);
        }
        catch (Exception wrong) // an answer can be wrong in every way
        {
            return OnSysException(wrong);
        }
    }

    private (VantorError Error, T? Result) OnExceptionOccurred(VantorError error) => (VantorError.Instantiated(error, codeMap, $"{firstCode}"), default);

    private (VantorError Error, T? Result) OnBusinessError(int code, JsonObject answer) => code == Telling
        ? (VantorError.Instantiated($"{firstCode + 5}", "20", code), onSuccess(answer))
        : (VantorError.Instantiated($"{firstCode + 3}", "20", code), default);

    private (VantorError Error, T? Result) OnSysException(Exception wrong)
    {
        UniformLogger.Warn(tag, wrong.GetType().Name);
        return (VantorError.Instantiated($"{firstCode + 4}", "10", ServiceAnswer.Unreadable), default);
    }
}
