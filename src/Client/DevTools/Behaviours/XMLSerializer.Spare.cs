using System.Diagnostics;
using System.Globalization;
using System.Xml.Linq;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class XMLSerializer
{
    /// <summary>Writes the document to a temporary file, and opens it in the default program for XML.</summary>
    public static void ShowXMLData(XDocument document, string name)
    {
        var path = Path.Combine(Path.GetTempPath(), $"{(name == "" ? Guid.NewGuid().ToString() : Path.GetFileName(name))}.xml");
        ExportXMLData(document, path);
        Process.Start(new ProcessStartInfo(path) { UseShellExecute = true })?.Dispose();
    }

    /// <summary>Reads a category of behaviours from the XML that <see cref="Serialize"/> writes.</summary>
    public static BevAction Read(XDocument document)
    {
        var root = document.Root!;
        return new()
        {
            Catagory = Value(root, "ID"),
            BevList = root.Element("BevList")!.Elements().Select(static bev => new Bev
            {
                BevID = Number(bev, "BevID"),
                Name = Value(bev, "Name"),
                Interruptable = (byte)Number(bev, "Interruptable"),
                ShowType = Number(bev, "ShowType"),
                StartIDs = Ids(Value(bev, "StartIDs")),
                TickIDs = Ids(Value(bev, "TickIDs")),
                InterruptIDs = Ids(Value(bev, "InterruptIDs")),
            }).ToDictionary(static bev => bev.BevID),
            NodeList = root.Element("NodeList")!.Elements().Where(static node => !IsHead(node)).Select(static node => new ActionNode
            {
                ID = Number(node, "ID"),
                Type = Value(node, "Type"),
                Action = Number(node, "Action"), // an E_NodeType
                NodeType = Number(node, "NodeType"), // the option that was chosen for the node, not an E_NodeType
                NextList = [.. Value(node, "Nexts").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(static group => new Nexts { NextIDs = Ids(group) })],
                RefList = [.. node.Element("RefList")?.Elements().Select(ReadRef) ?? []],
                value = node.Element("Value") is { } stored ? new() { KeyName = Value(stored, "KeyName"), ValueType = Value(stored, "ValueType") } : new(),
            }).ToDictionary(static node => node.ID),
        };
    }

    /// <summary>Whether a node is the head of a behaviour: where it starts. Heads are nodes only in the XML, not in the design table.</summary>
    private static bool IsHead(XElement node) =>
        Value(node, "Type") == "F" && Number(node, "Action") == (int)E_NodeType.SkillStart; // "F" stands for all nodes except variables

    /// <summary>Reads an input of a node. Enum values are numbers in the XML, but names in the design table.</summary>
    private static Ref ReadRef(XElement reference)
    {
        var name = Value(reference, "Name");
        return new() { Name = name, ID = Number(reference, "ID"), Value = NodeKind.ToName(name, Value(reference, "Value")) };
    }

    private static string Value(XElement element, string name) => element.Attribute(name)?.Value ?? "";

    private static int Number(XElement element, string name) => int.TryParse(Value(element, name), CultureInfo.InvariantCulture, out var number) ? number : 0;

    private static List<int> Ids(string text) => [.. text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(static id => int.Parse(id, CultureInfo.InvariantCulture))];
}
