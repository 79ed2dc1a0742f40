using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>Thrown when one of the account services refuses a request.</summary>
/// <param name="details">Data that the client gets with the reason, such as an account's id; null for none.</param>
internal sealed class RefusedException(AccountRefusal reason, JsonNode? details = null) : Exception(reason.ToString())
{
    public AccountRefusal Reason => reason;

    public JsonNode? Details => details;
}
