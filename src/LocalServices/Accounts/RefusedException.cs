using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>The account service understands, but won't do it.</summary>
internal sealed class RefusedException(AccountRefusal reason, JsonNode? data = null) : Exception(reason.ToString())
{
    public AccountRefusal Reason => reason;

    public JsonNode? Details => data;
}
