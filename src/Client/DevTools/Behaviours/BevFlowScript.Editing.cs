using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <content>
/// Adds, links and removes nodes and behaviours. Each change also changes <c>Action</c>, the part of the design table with these behaviours. A
/// behaviour consists of its head and the nodes that follow.
/// </content>
public partial class BevFlowScript
{
    /// <summary>Stands in a list of next nodes if no node follows.</summary>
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
    /// <param name="output">When the next node begins: 0 for the end of <paramref name="from"/>, other values for the events during its animation.</param>
    public static void ToggleLink(SkillFlowNode from, SkillFlowNode to, int output = 0)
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
        var nextIds = outputs[output].NextIDs;
        Toggle(nextIds, to);
        nextIds.Remove(_noNext);
        if (nextIds.Count == 0)
        {
            nextIds.Add(_noNext);
        }
    }

    /// <summary>Links the head of a behaviour to a node, or removes the link if there is one.</summary>
    /// <param name="output">Index in <see cref="SkillStartEvent.Outputs"/>.</param>
    public static void ToggleLink(SkillStartEvent from, SkillFlowNode to, int output = 0) =>
        Toggle(from.Outputs.ElementAt(output) switch { "Tick" => from.Bev.TickIDs, "Interrupt" => from.Bev.InterruptIDs, _ => from.Bev.StartIDs }, to);

    /// <summary>Adds a behaviour that ends at once.</summary>
    public SkillStartEvent AddBehaviour()
    {
        var bev = new Bev { BevID = Action.BevList.Keys.DefaultIfEmpty().Max() + 1, Name = "", StartIDs = [], TickIDs = [], InterruptIDs = [], Interruptable = 1, ShowType = 0 };
        Action.BevList.Add(bev.BevID, bev);
        var head = _createHead(this, bev);
        _heads.Add(head);
        ToggleLink(head, GetAllTypeNodes(E_NodeType.SkillEnd).FirstOrDefault() ?? Add(E_NodeType.SkillEnd));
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

    /// <summary>Removes a node and all links to it. Returns false for the only end node if <see cref="KeepsHeadAndEnd"/> is set.</summary>
    public bool Remove(SkillFlowNode node)
    {
        if (KeepsHeadAndEnd && node.GetNodeType == E_NodeType.SkillEnd && GetAllTypeNodes(E_NodeType.SkillEnd).Count < 2)
        {
            return false;
        }
        var id = node.Node.ID;
        foreach (var output in _nodes.Values.SelectMany(static other => other.Node.NextList ?? []))
        {
            var wasOnlyLink = output.NextIDs.Remove(id) && output.NextIDs.Count == 0;
            if (wasOnlyLink)
            {
                output.NextIDs.Add(_noNext);
            }
        }
        foreach (var bev in Action.BevList.Values)
        {
            bev.StartIDs.Remove(id);
            bev.TickIDs.Remove(id);
            bev.InterruptIDs.Remove(id);
        }
        _nodes.Remove(id);
        return Action.NodeList.Remove(id);
    }

    /// <summary>Removes the behaviour with this head, but not its nodes. Returns false for the only behaviour if <see cref="KeepsHeadAndEnd"/> is set.</summary>
    public bool Remove(SkillStartEvent head) => (_heads.Count > 1 || !KeepsHeadAndEnd) && _heads.Remove(head) && Action.BevList.Remove(head.Bev.BevID);

    /// <summary>Adds a node to a list of next nodes, or removes it if it is already there.</summary>
    private static void Toggle(List<int> nextIds, SkillFlowNode node)
    {
        if (!nextIds.Remove(node.Node.ID))
        {
            nextIds.Add(node.Node.ID);
        }
    }
}
