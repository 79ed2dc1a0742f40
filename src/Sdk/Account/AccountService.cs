using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Calls of the account service. All answer alike: a code, and what belongs to it.</summary>
internal static class AccountService
{
    /// <param name="codeMap">The operation's codes for what becomes of a request.</param>
    /// <param name="firstCode">The one for what isn't among them. It is followed by them, and by those for a refusal, an unreadable answer, and a telling one.</param>
    /// <param name="read">Takes out of the answer what the caller wants to know.</param>
    /// <param name="telling">A refusal that says more than no: it is read as well.</param>
    public static async Task<(VantorError Error, T? Result)> Call<T>(IReadOnlyDictionary<string, string> codeMap, int firstCode, HTTPRequest request, Func<JsonObject, T> read, int telling = 0)
    {
        var (error, text) = await ServiceCall.CreateAccountAPIServiceCall(VantorConfigurationManager.Configuration).Call(request);
        if (error.IsOccurred || text == "")
        {
            return (VantorError.Instantiated(error, codeMap, $"{firstCode}"), default);
        }
        try
        {
            var answer = (JsonObject)JsonNode.Parse(text)!;
            var code = (int)answer["error"]!["code"]!;
            if (code != 0 && code != telling)
            {
                return (VantorError.Instantiated($"{firstCode + 3}", "20", code), default);
            }
            return (code == 0 ? VantorError.NoneError : VantorError.Instantiated($"{firstCode + 5}", "20", code), read(answer));
        }
        catch (Exception wrong) // an answer can be wrong in every way
        {
            UniformLogger.Warn(nameof(AccountService), $"{request.Path}: {wrong.GetType().Name}");
            return (VantorError.Instantiated($"{firstCode + 4}", "10", ServiceAnswer.Unreadable), default);
        }
    }
}
