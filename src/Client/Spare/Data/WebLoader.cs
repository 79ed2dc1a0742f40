using System.Collections;
using System.Xml;

namespace Vantor.Tools;

/// <summary>Fetches XML files and pictures from web servers. The callback gets null if that fails.</summary>
public static class WebLoader
{
    public static IEnumerator LoadXML(string url, Action<XmlDocument?>? Callback)
    {
        using var request = WebRequest.Get(url);
        yield return request;
        Callback?.Invoke(request.IsSuccess ? ReadXml(request) : Fail<XmlDocument>(request.Error));
    }

    public static IEnumerator LoadImage(string url, Action<Texture?>? Callback)
    {
        using var request = WebRequest.Get(url);
        yield return request;
        var picture = new Texture(0, 0);
        Callback?.Invoke(request.IsSuccess && picture.Load(request.Bytes) ? picture : Fail<Texture>(request.Error));
    }

    private static XmlDocument? ReadXml(WebRequest request)
    {
        try
        {
            var document = new XmlDocument { XmlResolver = null };
            document.LoadXml(request.Text);
            return document;
        }
        catch (XmlException error)
        {
            return Fail<XmlDocument>(error.Message);
        }
    }

    /// <summary>Logs an error, and returns null as the result.</summary>
    private static T? Fail<T>(string error) where T : class
    {
        Log.Error(error);
        return null;
    }
}
