using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>Behaviours of skills and buffs. Each is a graph of actions; its chain holds all that can be reached from it.</summary>
public sealed class BevListMgr
{
    private const string _common = "common";

    private BevFile _bevfiles = SchemeTable.Empty<BevFile>();

    public BevListMgr()
    {
        BevChains = [];
        CommonBevChains = [];
    }

    /// <summary>The chains made so far, by behaviour, whatever its category.</summary>
    public static Dictionary<int, BevChain> BevChains { get; set; } = [];

    /// <summary>The chains that buffs share.</summary>
    public static Dictionary<int, BevChain> CommonBevChains { get; set; } = [];

    /// <summary>New behaviours replace all chains of the old ones.</summary>
    public BevFile m_bevFiles
    {
        get => _bevfiles;
        set
        {
            _bevfiles = value;
            BevChains = [];
            CommonBevChains = GetCategoryList(_common);
        }
    }

    /// <param name="catagory">"Null" and nothing are no category.</param>
    public BevChain? GetBevChainInfo(string? catagory, int bevId)
    {
        if (string.IsNullOrEmpty(catagory) || catagory == "Null")
        {
            return null;
        }
        if (BevChains.TryGetValue(bevId, out var known))
        {
            return known;
        }
        return _bevfiles.BevActions.TryGetValue(catagory, out var action) && action.BevList.TryGetValue(bevId, out var bev)
            ? BevChains[bevId] = MakeChain(action, bev)
            : null;
    }

    /// <summary>New chains of all behaviours of a category. Those that are known already stay known.</summary>
    public Dictionary<int, BevChain> GetCategoryList(string catagory)
    {
        var chains = new Dictionary<int, BevChain>();
        if (_bevfiles.BevActions.TryGetValue(catagory, out var action))
        {
            foreach (var bev in action.BevList.Values)
            {
                var chain = chains[bev.BevID] = MakeChain(action, bev);
                BevChains.TryAdd(bev.BevID, chain);
            }
        }
        return chains;
    }

    private static BevChain MakeChain(BevAction action, Bev bev)
    {
        var chain = new BevChain { bev = bev, nodes = [] };
        var met = new HashSet<int>();
        foreach (var start in bev.StartIDs.Concat(bev.TickIDs).Concat(bev.InterruptIDs))
        {
            GetAllNode(action, chain.nodes, met, start);
        }
        return chain;
    }

    /// <summary>A node follows those to which it leads. Graphs may have loops.</summary>
    private static void GetAllNode(BevAction action, Dictionary<int, ActionNode> nodes, HashSet<int> met, int nodeID)
    {
        if (nodeID < 0 || !action.NodeList.TryGetValue(nodeID, out var node) || !met.Add(nodeID))
        {
            return;
        }
        foreach (var next in (node.NextList ?? []).SelectMany(next => next.NextIDs).Concat((node.RefList ?? []).Select(other => other.ID)))
        {
            GetAllNode(action, nodes, met, next);
        }
        nodes.TryAdd(node.ID, node);
    }
}
