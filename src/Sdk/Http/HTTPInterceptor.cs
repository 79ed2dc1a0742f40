namespace Vantor.SDK;

/// <summary>Callbacks that an <see cref="HTTPClient"/> calls whenever it sends a request or repeats it. They can change the request and the answer.</summary>
internal interface HTTPInterceptor
{
    void InterceptRequest(HTTPRequest request)
    {
    }

    /// <summary>Called for an answer with a status below 400, or with 401.</summary>
    void InterceptResponse(HTTPRequest request, HTTPResponse response)
    {
    }

    /// <summary>Called if there was no answer, or a status of 400 or more, except 401.</summary>
    void InterceptException(HTTPRequest request, HTTPException exception)
    {
    }
}
