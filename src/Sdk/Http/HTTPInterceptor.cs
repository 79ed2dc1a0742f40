namespace Vantor.SDK;

/// <summary>Sees each attempt of a client's requests go out and come back, and may change it.</summary>
internal interface HTTPInterceptor
{
    void InterceptRequest(HTTPRequest request)
    {
    }

    void InterceptResponse(HTTPRequest request, HTTPResponse response)
    {
    }

    void InterceptException(HTTPRequest request, HTTPException exception)
    {
    }
}
