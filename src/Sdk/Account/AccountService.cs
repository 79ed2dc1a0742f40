using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Calls of the account service. All answer alike: a code, and what belongs to it.</summary>
internal static class AccountService
{
    /// <param name="firstCode">The first of the operation's six codes: unclear, no connection, an unusual status, refused, unreadable, told.</param>
    /// <param name="read">Takes out of the answer what the caller wants to know.</param>
    /// <param name="telling">A refusal that says more than no: it is read as well.</param>
    public static async Task<(VantorError Error, T? Result)> Call<T>(int firstCode, HTTPRequest request, Func<JsonObject, T> read, int telling = 0)
    {
        var (error, text) = await ServiceCall.CreateAccountAPIServiceCall(VantorConfiguration.Current).Call(request);
        if (error.IsOccurred || text == "")
        {
            return (VantorError.Instantiated(firstCode, error), default);
        }
        try
        {
            var answer = (JsonObject)JsonNode.Parse(text)!;
            var code = (int)answer["error"]!["code"]!;
            if (code != 0 && code != telling)
            {
                return (new($"{firstCode + 3}", "20", new($"{code}")), default);
            }
            return (code == 0 ? VantorError.NoneError : new($"{firstCode + 5}", "20", new($"{code}")), read(answer));
        }
        catch (Exception wrong) // an answer can be wrong in every way
        {
            UniformLogger.Warn(nameof(AccountService), $"{request.Path}: {wrong.GetType().Name}");
            return (new($"{firstCode + 4}", "10", new(VantorError.Unreadable)), default);
        }
    }
}
