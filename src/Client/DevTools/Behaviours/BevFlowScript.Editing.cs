using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <content>
/// The part that changes the graph of nodes, and with it <c>Action</c>, the table's row with the same nodes. A behaviour consists of its head and the
/// nodes that follow. The last behaviour and the last end node can't be removed.
/// </content>
public partial class BevFlowScript
{
    /// <summary>Id in the list of next nodes if nothing follows.</summary>
    private const int _noNext = -1;

    /// <summary>Returns all nodes of one type.</summary>
    public IReadOnlyList<SkillFlowNode> GetAllTypeNodes(E_NodeType type) => [.. _nodes.Values.Where(node => node.GetNodeType == type)];

    /// <summary>Adds a node. No other node leads to it yet.</summary>
    public virtual SkillFlowNode Add(E_NodeType type)
    {
        var node = SkillFlowNode.New(_nodes.Keys.DefaultIfEmpty().Max() + 1, type);
        Action.NodeList.Add(node.ID, node);
        return _nodes[node.ID] = new SkillFlowNode(this, node);
    }

    /// <summary>Links a node to its next node. If they are already linked, removes the link.</summary>
    /// <param name="output">When the next node begins: 0 for the end of <paramref name="from"/>, other values for the events before its end.</param>
    public static void Link(SkillFlowNode from, SkillFlowNode to, int output = 0)
    {
        if (!from.Outputs.Any())
        {
            return; // nothing can follow this node, such as the end of a behaviour
        }
        var outputs = from.Node.NextList;
        while (outputs.Count <= output)
        {
            outputs.Add(new() { NextIDs = [_noNext] });
        }
        var next = outputs[output].NextIDs;
        Toggle(next, to);
        next.Remove(_noNext);
        if (next.Count == 0)
        {
            next.Add(_noNext);
        }
    }

    /// <summary>Links the head of a behaviour to a node, or removes the link if there is one.</summary>
    /// <param name="output">0 for the start of the behaviour, 1 for each frame, 2 for its interruption.</param>
    public static void Link(SkillStartEvent from, SkillFlowNode to, int output = 0) =>
        Toggle(output switch { 0 => from.Bev.StartIDs, 1 => from.Bev.TickIDs, _ => from.Bev.InterruptIDs }, to);

    /// <summary>Adds a behaviour that ends at once. Its ShowType 0 shows it once for all targets of a skill together.</summary>
    public SkillStartEvent AddBehaviour()
    {
        var bev = new Bev { BevID = Action.BevList.Keys.DefaultIfEmpty().Max() + 1, Name = "", StartIDs = [], TickIDs = [], InterruptIDs = [], Interruptable = 1, ShowType = 0 };
        Action.BevList.Add(bev.BevID, bev);
        var head = _createHead(this, bev);
        _heads.Add(head);
        Link(head, GetAllTypeNodes(E_NodeType.SkillEnd).FirstOrDefault() ?? Add(E_NodeType.SkillEnd));
        return head;
    }

    /// <summary>Changes the id of a behaviour. Returns false if the id is below 1 or in use.</summary>
    public bool Renumber(Bev bev, int id)
    {
        if (id < 1 || !Action.BevList.TryAdd(id, bev))
        {
            return false;
        }
        Action.BevList.Remove(bev.BevID);
        bev.BevID = id;
        return true;
    }

    /// <summary>Removes a node and all links to it. Returns false for the only end node.</summary>
    public bool Remove(SkillFlowNode node)
    {
        if (node.GetNodeType == E_NodeType.SkillEnd && GetAllTypeNodes(E_NodeType.SkillEnd).Count < 2)
        {
            return false;
        }
        foreach (var from in _nodes.Values)
        {
            foreach (var output in (from.Node.NextList ?? []).Where(output => output.NextIDs.Remove(node.Node.ID) && output.NextIDs.Count == 0))
            {
                output.NextIDs.Add(_noNext);
            }
        }
        foreach (var bev in Action.BevList.Values)
        {
            _ = bev.StartIDs.Remove(node.Node.ID) | bev.TickIDs.Remove(node.Node.ID) | bev.InterruptIDs.Remove(node.Node.ID);
        }
        _nodes.Remove(node.Node.ID);
        return Action.NodeList.Remove(node.Node.ID);
    }

    /// <summary>Removes the behaviour with this head. Returns false for the only behaviour.</summary>
    public bool Remove(SkillStartEvent head) => _heads.Count > 1 && _heads.Remove(head) && Action.BevList.Remove(head.Bev.BevID);

    /// <summary>Adds a node to a list of next nodes, or removes it if it is already there.</summary>
    private static void Toggle(List<int> next, SkillFlowNode to)
    {
        if (!next.Remove(to.Node.ID))
        {
            next.Add(to.Node.ID);
        }
    }
}
