/*
 * Turns a failed request into JSON for the event log, with each value passed through
 * SensitiveHelper.
 */
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The report of a failed request, without secrets.</summary>
internal sealed class SDKEvent(HTTPRequest request, string code, string msg)
{
    public JsonObject ToJson()
    {
        // AbsolutePath leaves out the query. Without an absolute address that has a host, the path
        // stays empty.
        var (host, path) = Uri.TryCreate(request.URL, UriKind.Absolute, out var address) && address.Host != "" ? (address.Host, address.AbsolutePath) : (request.URL, "");
        return new()
        {
            ["code"] = SensitiveHelper.Process(code),
            ["host"] = SensitiveHelper.Process(host),
            ["path"] = SensitiveHelper.Process(path),
            ["msg"] = SensitiveHelper.Process(msg),
        };
    }
}
