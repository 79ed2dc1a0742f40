/*
 * Ties requests to stored answers by URL: InterceptRequest sends the stored tag, and
 * InterceptResponse then either stores the new body with its tag or fills in the stored body. Both
 * use _cacher, which gets the same path in each instance. "Not modified" is recognised by the
 * X-Status header.
 */
namespace Vantor.SDK;

/// <summary>Caches the app configuration. The last answer of each address is used again if the server answers that nothing has changed.</summary>
internal sealed class AppConfRequestCacheInterceptor : HTTPInterceptor
{
    private readonly HttpReponseCacher _cacher;

    public AppConfRequestCacheInterceptor()
    {
        var cachePath = Path.Combine(Folders.Data, "appconf_response_cache");
        UniformLogger.Info(nameof(AppConfRequestCacheInterceptor), $"cachePath:{cachePath}");
        _cacher = new(cachePath);
    }

    public void InterceptRequest(HTTPRequest request)
    {
        if (_cacher.ReadETagFromCache(request.URL) is { Length: > 0 } tag)
        {
            request.Headers.AddHeader("X-If-None-Match", tag);
        }
    }

    public void InterceptResponse(HTTPRequest request, HTTPResponse response)
    {
        const string notModified = "304";
        if (response.Headers.Get("X-Status") == notModified)
        {
            InterceptHttpNotModified(request, response);
        }
        else if (response.Body != "")
        {
            // An empty answer without "304" passes through unstored.
            InterceptHttpOk(request, response);
        }
    }

    private void InterceptHttpNotModified(HTTPRequest request, HTTPResponse response)
    {
        // AppConfService rejects an empty body, so a "304" is of use only if this yields the
        // stored one.
        response.Body = _cacher.ReadResponseFromCache(request.URL);
        UniformLogger.Info(nameof(AppConfRequestCacheInterceptor), $"Get data from cache:{response.Body}");
    }

    private void InterceptHttpOk(HTTPRequest request, HTTPResponse response)
    {
        // Read before the task starts, so later changes to the response's Body can't reach the
        // cache.
        var (url, tag, body) = (request.URL, response.Headers.Get("X-ETag"), response.Body);
        Task.Run(() => _cacher.CacheHttpResponse(url, tag, body)).Forget(); // written in the background
    }
}
