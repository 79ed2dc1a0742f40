using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <content>Changes the graph, and with it what it was made from. There is always a behaviour, and an end once there is one.</content>
public partial class BevFlowScript
{
    private const int _endOfWay = -1;

    public IReadOnlyList<SkillFlowNode> GetAllTypeNodes(E_NodeType type) => [.. _nodes.Values.Where(node => node.GetNodeType == type)];

    /// <summary>A new action, not led to yet.</summary>
    public virtual SkillFlowNode Add(E_NodeType type)
    {
        var node = SkillFlowNode.New(_nodes.Keys.DefaultIfEmpty().Max() + 1, type);
        Action.NodeList.Add(node.ID, node);
        return _nodes[node.ID] = new SkillFlowNode(this, node);
    }

    /// <summary>The second follows the first from now on, or no longer.</summary>
    /// <param name="output">0 for the first one's end, others for what happens before.</param>
    public static void Link(SkillFlowNode from, SkillFlowNode to, int output = 0)
    {
        if (!from.Outputs.Any())
        {
            return;
        }
        var ways = from.Node.NextList;
        while (ways.Count <= output)
        {
            ways.Add(new() { NextIDs = [_endOfWay] });
        }
        var next = ways[output].NextIDs;
        Link(next, to);
        next.Remove(_endOfWay);
        if (next.Count == 0)
        {
            next.Add(_endOfWay);
        }
    }

    /// <summary>The behaviour does it from now on, or no longer.</summary>
    /// <param name="output">0 when it begins, 1 in each frame, 2 when it is broken off.</param>
    public static void Link(SkillStartEvent from, SkillFlowNode to, int output = 0) =>
        Link(output switch { 0 => from.Bev.StartIDs, 1 => from.Bev.TickIDs, _ => from.Bev.InterruptIDs }, to);

    /// <summary>One that ends at once.</summary>
    public SkillStartEvent AddBehaviour()
    {
        var bev = new Bev { BevID = Action.BevList.Keys.DefaultIfEmpty().Max() + 1, Name = "", StartIDs = [], TickIDs = [], InterruptIDs = [], Interruptable = 1, ShowType = 0 };
        Action.BevList.Add(bev.BevID, bev);
        var head = _newHead(this, bev);
        _heads.Add(head);
        Link(head, GetAllTypeNodes(E_NodeType.SkillEnd).FirstOrDefault() ?? Add(E_NodeType.SkillEnd));
        return head;
    }

    /// <summary>False for a number that another behaviour has.</summary>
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

    /// <summary>False for the only end.</summary>
    public bool Remove(SkillFlowNode node)
    {
        if (node.GetNodeType == E_NodeType.SkillEnd && GetAllTypeNodes(E_NodeType.SkillEnd).Count < 2)
        {
            return false;
        }
        foreach (var from in _nodes.Values)
        {
            foreach (var way in (from.Node.NextList ?? []).Where(way => way.NextIDs.Remove(node.Node.ID) && way.NextIDs.Count == 0))
            {
                way.NextIDs.Add(_endOfWay);
            }
        }
        foreach (var bev in Action.BevList.Values)
        {
            _ = bev.StartIDs.Remove(node.Node.ID) | bev.TickIDs.Remove(node.Node.ID) | bev.InterruptIDs.Remove(node.Node.ID);
        }
        _nodes.Remove(node.Node.ID);
        return Action.NodeList.Remove(node.Node.ID);
    }

    /// <summary>False for the only behaviour.</summary>
    public bool Remove(SkillStartEvent head) => _heads.Count > 1 && _heads.Remove(head) && Action.BevList.Remove(head.Bev.BevID);

    /// <summary>Leaves one behaviour and, if there was any, one end.</summary>
    public void Clear()
    {
        foreach (var node in _nodes.Values.ToArray())
        {
            Remove(node);
        }
        foreach (var head in _heads.ToArray())
        {
            Remove(head);
        }
    }

    private static void Link(List<int> next, SkillFlowNode to)
    {
        if (!next.Remove(to.Node.ID))
        {
            next.Add(to.Node.ID);
        }
    }
}
