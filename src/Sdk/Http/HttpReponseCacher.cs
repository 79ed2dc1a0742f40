using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Caches the last answer of each address with its ETag.</summary>
internal sealed class HttpReponseCacher
{
    private readonly string _cachePath;

    public HttpReponseCacher(string cachePath)
    {
        _cachePath = cachePath;
        UniformLogger.Info(nameof(HttpReponseCacher), $"HttpReponseCacher cachePath:{cachePath}");
    }

    /// <param name="tag">ETag of the answer; null if the server has sent none.</param>
    public void CacheHttpResponse(string url, string? tag, string response)
    {
        var id = MD5Helper.GetMd5String(url);
        try
        {
            SafeFile.Write(Path.Combine(_cachePath, id), Encoding.UTF8.GetBytes(FormatCache(id, tag, response)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            UniformLogger.Warn(nameof(HttpReponseCacher), $"cacheHttpResponse Exception {error.Message}");
        }
    }

    /// <summary>Returns the ETag of the cached answer; empty if there is none, or if the answer is damaged.</summary>
    public string ReadETagFromCache(string url)
    {
        var (tag, hash, response) = ReadEntry(url);
        return hash == MD5Helper.GetMd5String(response) ? tag : "";
    }

    /// <summary>Returns the cached answer; empty if there is none.</summary>
    public string ReadResponseFromCache(string url) => ReadEntry(url).Response;

    private static string FormatCache(string id, string? tag, string response) =>
        new JsonObject { ["etag_" + id] = tag, ["md5_" + id] = MD5Helper.GetMd5String(response), ["response_" + id] = response }.ToJsonString();

    private (string Tag, string Hash, string Response) ReadEntry(string url)
    {
        var id = MD5Helper.GetMd5String(url);
        var file = Path.Combine(_cachePath, id);
        try
        {
            if (!File.Exists(file))
            {
                UniformLogger.Info(nameof(HttpReponseCacher), "readETagFromCache Exception: nothing is cached yet");
                return ("", "", "");
            }
            var entry = JsonNode.Parse(File.ReadAllBytes(file));
            return ((string?)entry?["etag_" + id] ?? "", (string?)entry?["md5_" + id] ?? "", (string?)entry?["response_" + id] ?? "");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException)
        {
            UniformLogger.Warn(nameof(HttpReponseCacher), $"readETagFromCache Exception {error.Message}");
            return ("", "", "");
        }
    }
}
