using System.Xml.Linq;
using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>Writes behaviours as XML, to view and compare them, and reads them back. A behaviour is what a skill or buff looks like in battle.</summary>
public static partial class XMLSerializer
{
    /// <summary>Written for an output that leads to no other node.</summary>
    private const string _noNext = "-1";

    /// <summary>Writes a graph as XML. Throws an exception if a behaviour has no id of its own, or a Create node doesn't name its entity.</summary>
    /// <param name="document">The document to which the graph is added; null for a new one.</param>
    /// <param name="parent">The element to which the graph is added; null for the document itself.</param>
    public static XDocument Serialize(BevFlowScript graph, XDocument? document = null, XElement? parent = null)
    {
        var heads = graph.Heads;
        if (heads.FirstOrDefault(head => head.Bev.BevID <= 0 || heads.Count(other => other.Bev.BevID == head.Bev.BevID) > 1) is { } invalid)
        {
            // The message means: the id of a behaviour in this category is missing, or was used twice.
            throw new InvalidOperationException($"there is exist same or empty SkillID {invalid.Bev.BevID} on File: {graph.category}, pls check it");
        }
        document ??= new XDocument(new XDeclaration("1.0", "UTF-8", null));
        var root = new XElement("BevAction", new XAttribute("ID", graph.category), new XElement("BevList", heads.Select(static head => CreateBev(head.Bev))), CreateNodeList(graph));
        if (parent != null)
        {
            parent.Add(root);
        }
        else
        {
            document.Add(root);
        }
        return document;
    }

    /// <summary>Writes the document to the data folder.</summary>
    public static void ExportXMLDataAtDefault(XDocument document)
    {
        ExportXMLData(document, $"{Folders.Data}/ABResources/data/scheme/BevActionList.xml");
        Log.Info("导出表现链XML数据成功~"); // "The behaviours were exported."
    }

    public static void ExportXMLData(XDocument document, string path)
    {
        using var text = new MemoryStream();
        document.Save(text);
        SafeFile.Write(path, text.ToArray());
    }

    private static XElement CreateBev(Bev bev) => new("Bev",
        new XAttribute("BevID", bev.BevID), new XAttribute("Name", bev.Name), new XAttribute("Interruptable", bev.Interruptable), new XAttribute("ShowType", bev.ShowType),
        GetEventOutput("StartIDs", bev.StartIDs), GetEventOutput("TickIDs", bev.TickIDs), GetEventOutput("InterruptIDs", bev.InterruptIDs));

    private static XElement CreateNodeList(BevFlowScript graph)
    {
        var nodes = graph.Action.NodeList;
        var linkedIds = graph.Heads.SelectMany(static head => head.Bev.StartIDs.Concat(head.Bev.TickIDs).Concat(head.Bev.InterruptIDs))
            .Concat(nodes.Values.SelectMany(static node => node.NextList ?? []).SelectMany(static next => next.NextIDs)).ToHashSet();
        var referencedIds = nodes.Values.SelectMany(static node => node.RefList ?? []).Select(static reference => reference.ID).ToHashSet();
        var reviewedNodes = new HashSet<int>();
        var list = new XElement("NodeList");
        foreach (var node in nodes.Values)
        {
            AppendXMLData(node);
        }
        var firstHeadId = reviewedNodes.DefaultIfEmpty().Max() + 1;
        list.AddFirst(graph.Heads.Select((_, index) => CreateActionNode(firstHeadId + index, "F", (int)E_NodeType.SkillStart)));
        return list;

        // Adds a node, and directly after it the nodes whose values it uses.
        void AppendXMLData(ActionNode node)
        {
            var isNeeded = node.Type == "V" || linkedIds.Contains(node.ID) || node.RefList?.Exists(reference => nodes.ContainsKey(reference.ID)) == true;
            if (!isNeeded || !reviewedNodes.Add(node.ID))
            {
                return;
            }
            list.Add(GetNodeXML(node, graph.category, referencedIds.Contains(node.ID)));
            foreach (var reference in node.RefList ?? [])
            {
                if (nodes.TryGetValue(reference.ID, out var source))
                {
                    AppendXMLData(source);
                }
            }
        }
    }

    /// <param name="type">"V" for a variable, "F" for any other node.</param>
    /// <param name="kind">An <see cref="E_NodeType"/>.</param>
    private static XElement CreateActionNode(int id, string type, int kind) => new("Node", new XAttribute("ID", id), new XAttribute("Type", type), new XAttribute("Action", kind));

    /// <param name="isReferenced">Whether another node uses the value of this one.</param>
    private static XElement GetNodeXML(ActionNode node, string category, bool isReferenced)
    {
        const string unnamed = "__Name"; // what the editor enters until the developer chooses a name
        var element = CreateActionNode(node.ID, node.Type ?? "F", node.Action);
        if (node.Type == "V")
        {
            element.Add(isReferenced ? CreateValueList(node.value) : null);
            return element;
        }
        if (NodeKind.Find((E_NodeType)node.Action) is { HasOptions: true })
        {
            element.Add(new XAttribute("NodeType", node.NodeType)); // the option that was chosen for the node, not an E_NodeType
        }
        if ((E_NodeType)node.Action == E_NodeType.Create && node.RefList.Exists(static reference => reference is { Name: "executorName", ID: < 0, Value: unnamed or "" }))
        {
            throw new InvalidOperationException($"file: {category}中存在Create节点未给实体命名"); // "A Create node doesn't name its entity."
        }
        element.Add(CreateNextList(node), CreateRefList(node));
        return element;
    }

    private static XElement CreateValueList(Value value) => new("Value", new XAttribute("KeyName", value.KeyName), new XAttribute("ValueType", value.ValueType));

    private static XAttribute CreateNextList(ActionNode node) =>
        new("Nexts", string.Join(';', node.NextList.Select(static next => next.NextIDs.Count == 0 ? _noNext : string.Join('|', next.NextIDs)).DefaultIfEmpty(_noNext)));

    /// <summary>Writes the inputs of a node in the order of its kind, because the editor moves an edited input to the end.</summary>
    private static XElement? CreateRefList(ActionNode node)
    {
        var order = NodeKind.Find((E_NodeType)node.Action)?.InputsOf(node.NodeType).Select(static input => input.Id).ToList() ?? [];
        return node.RefList.Count == 0 ? null : new XElement("RefList", node.RefList.OrderBy(input => order.IndexOf(input.Name)).Select(CreateRef));
    }

    /// <summary>Writes an input of a node. The id is that of the other node whose value is used; negative for a fixed value.</summary>
    private static XElement CreateRef(Ref reference) =>
        new("Ref", new XAttribute("Name", reference.Name), new XAttribute("ID", reference.ID), new XAttribute("Value", reference.ID < 0 ? NodeKind.ToNumber(reference.Name, reference.Value) : "Value"));

    /// <summary>Creates an attribute with the ids of nodes; null if there are none.</summary>
    private static XAttribute? GetEventOutput(string name, List<int> ids) => ids.Count == 0 ? null : new XAttribute(name, string.Join('|', ids));
}
