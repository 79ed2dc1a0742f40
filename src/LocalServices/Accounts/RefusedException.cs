using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>Thrown when the account service refuses a request.</summary>
internal sealed class RefusedException(AccountRefusal reason, JsonNode? data = null) : Exception(reason.ToString())
{
    public AccountRefusal Reason => reason;

    public JsonNode? Details => data;
}
