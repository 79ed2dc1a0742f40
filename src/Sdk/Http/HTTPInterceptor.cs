namespace Vantor.SDK;

/// <summary>Callbacks that run for each attempt of a client's requests. They can change the request and the answer.</summary>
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
