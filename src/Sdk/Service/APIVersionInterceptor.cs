namespace Vantor.SDK;

/// <summary>Adds the version of the service to each request.</summary>
internal sealed class APIVersionInterceptor(string apiVersion) : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request) => request.Headers.AddHeader("Vantor-Ver", apiVersion);
}
