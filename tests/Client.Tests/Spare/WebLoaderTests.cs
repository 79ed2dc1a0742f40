/*
 * Loads files from a local web server that answers from a dictionary in memory. The two local
 * functions run a loader routine to its end and return what it passed to its callback, so that the
 * test can compare results directly.
 */
using System.Xml;
using SkiaSharp;
using Vantor.LocalServices;
using Vantor.Tests.Core;
using Vantor.Tools;

namespace Vantor.Tests.Spare;

/// <summary>Tests spare code that loads XML files and pictures from a web server.</summary>
public sealed class WebLoaderTests
{
    [Fact]
    public void Web_loader_returns_valid_files_and_null_for_all_others()
    {
        using var engine = new BareEngine();
        // The sides differ, so that swapped width and height would be noticed.
        using var picture = new SKBitmap(3, 2);
        using var encoded = picture.Encode(SKEncodedImageFormat.Png, 100);
        var files = new Dictionary<string, byte[]> { ["/notes"] = "<a><b>news</b></a>"u8.ToArray(), ["/broken"] = "<a>"u8.ToArray(), ["/picture"] = encoded.ToArray() };
        using var server = new WebServer(call => files.TryGetValue(call.Path, out var file) ? new WebAnswer(file) : WebAnswer.Missing, static _ => { });

        Assert.Equal("news", LoadXml("/notes")!.InnerText);
        Assert.Equal((3, 2), (LoadImage("/picture")!.Width, LoadImage("/picture")!.Height));
        Log.Enabled = false; // keeps the expected errors out of the console
        // The three failures differ: XML with an unclosed element, a path that the server doesn't
        // know, and a file that arrives but isn't a picture.
        Assert.Equal((null, null, null), (LoadXml("/broken"), LoadXml("/nowhere"), LoadImage("/notes")));
        Log.Enabled = true;

        XmlDocument? LoadXml(string path)
        {
            // Null is also the result if the callback is never called.
            XmlDocument? loaded = null;
            RoutineRunner.Run(WebLoader.LoadXML(server.Address + path, document => loaded = document));
            return loaded;
        }

        Texture? LoadImage(string path)
        {
            Texture? loaded = null;
            RoutineRunner.Run(WebLoader.LoadImage(server.Address + path, texture => loaded = texture));
            return loaded;
        }
    }
}
