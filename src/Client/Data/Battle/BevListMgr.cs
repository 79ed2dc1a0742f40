using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The behaviours: graphs of nodes that show skills, buffs and deaths in a battle. A chain is a behaviour together with all of its nodes.</summary>
public sealed class BevListMgr
{
    private const string _common = "common";

    private BevFile _bevfiles = SchemeTable.CreateEmpty<BevFile>();

    /// <summary>Creates the manager without a table. Removes all chains, because they are static and can belong to an earlier table.</summary>
    public BevListMgr()
    {
        BevChains = [];
        CommonBevChains = [];
    }

    /// <summary>The chains that have been created so far, by behaviour id, for all categories.</summary>
    public static Dictionary<int, BevChain> BevChains { get; set; } = [];

    /// <summary>The chains of the category "common", by behaviour id.</summary>
    public static Dictionary<int, BevChain> CommonBevChains { get; set; } = [];

    /// <summary>The design table of the behaviours. A new table replaces all chains.</summary>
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

    /// <param name="catagory">Category of the behaviour, such as "common". Without a category, or with "Null", the result is null.</param>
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
        return _bevfiles.BevActions.TryGetValue(catagory, out var content) && content.BevList.TryGetValue(bevId, out var bev)
            ? BevChains[bevId] = MakeChain(content, bev)
            : null;
    }

    /// <summary>Creates the chains of all behaviours in a category. Also adds them to <see cref="BevChains"/>, except those that are already there.</summary>
    public Dictionary<int, BevChain> GetCategoryList(string catagory)
    {
        var chains = new Dictionary<int, BevChain>();
        if (_bevfiles.BevActions.TryGetValue(catagory, out var content))
        {
            foreach (var bev in content.BevList.Values)
            {
                var chain = chains[bev.BevID] = MakeChain(content, bev);
                BevChains.TryAdd(bev.BevID, chain);
            }
        }
        return chains;
    }

    /// <param name="content">The content of the behaviour's category, with the nodes.</param>
    private static BevChain MakeChain(BevAction content, Bev bev)
    {
        var chain = new BevChain { bev = bev, nodes = [] };
        var visited = new HashSet<int>();
        foreach (var start in bev.StartIDs.Concat(bev.TickIDs).Concat(bev.InterruptIDs))
        {
            GetAllNode(content, chain.nodes, visited, start);
        }
        return chain;
    }

    /// <summary>Adds all nodes that can be reached from a node, and then the node itself.</summary>
    private static void GetAllNode(BevAction content, Dictionary<int, ActionNode> nodes, HashSet<int> visited, int nodeID)
    {
        if (nodeID < 0 || !content.NodeList.TryGetValue(nodeID, out var node) || !visited.Add(nodeID))
        {
            return;
        }
        foreach (var next in (node.NextList ?? []).SelectMany(next => next.NextIDs).Concat((node.RefList ?? []).Select(other => other.ID)))
        {
            GetAllNode(content, nodes, visited, next);
        }
        nodes.TryAdd(node.ID, node);
    }
}
