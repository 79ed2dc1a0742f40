using System.Diagnostics;
using System.Xml.Linq;

namespace Vantor.DevTools.Behaviours;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class XMLSerializer
{
    /// <summary>Writes the document to a temporary file, and opens it in the default program for XML.</summary>
    public static void ShowXMLData(XDocument document, string name)
    {
        var path = Path.Combine(Path.GetTempPath(), $"{(name == "" ? Guid.NewGuid().ToString() : Path.GetFileName(name))}.xml");
        ExportXMLData(document, path);
        Process.Start(new ProcessStartInfo(path) { UseShellExecute = true })?.Dispose();
    }
}
