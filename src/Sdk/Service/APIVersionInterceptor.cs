namespace Vantor.SDK;

/// <summary>Tells a service which version of it is meant.</summary>
internal sealed class APIVersionInterceptor(string apiVersion) : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request) => request.Headers.AddHeader("Vantor-Ver", apiVersion);
}
