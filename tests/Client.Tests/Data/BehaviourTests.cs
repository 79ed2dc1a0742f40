using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.Tests.Data;

/// <summary>Tests chains: the nodes of a behaviour, collected from the table. A behaviour shows an attack or a buff in a battle.</summary>
public sealed class BehaviourTests
{
    /// <param name="graph">The nodes, see <see cref="MakeBehaviour"/>.</param>
    /// <param name="starts">The nodes with which the behaviour begins.</param>
    /// <param name="expected">The nodes of the chain; each stands after its successors.</param>
    [Theory]
    [InlineData("1>2,3 3>>4 2 4", "1", "2 4 3 1")]
    [InlineData("5>6 6>5", "5", "6 5")] // the nodes lead to each other
    [InlineData("1>9", "-1 1", "1")] // ids without a node are skipped
    public void Chain_contains_all_reachable_nodes(string graph, string starts, string expected)
    {
        var manager = new BevListMgr { m_bevFiles = new() { BevActions = new() { ["Rune"] = MakeBehaviour(900, graph, starts) } } };
        Assert.Equal(expected, string.Join(' ', manager.GetBevChainInfo("Rune", 900)!.nodes.Keys));
    }

    [Fact]
    public void New_behaviours_replace_the_old_chains()
    {
        var manager = new BevListMgr { m_bevFiles = new() { BevActions = new() { ["common"] = MakeBehaviour(900, "1", "1") } } };
        Assert.Same(BevListMgr.BevChains[900], manager.GetBevChainInfo("Rune", 900)); // known chains are found by id, whatever the category
        manager.m_bevFiles = new() { BevActions = new() { ["common"] = MakeBehaviour(900, "2", "2") } };

        Assert.Equal([2], BevListMgr.CommonBevChains[900].nodes.Keys); // CommonBevChains contains only the category "common"
        Assert.Equal([2], manager.GetBevChainInfo("common", 900)!.nodes.Keys);
        Assert.Null(manager.GetBevChainInfo("Null", 900)); // "Null" stands for no category
    }

    /// <param name="graph">Nodes of the behaviour. In "1>2,3", node 1 is followed by the nodes 2 and 3. In "3>>4", node 3 reads a value from node 4.</param>
    private static BevAction MakeBehaviour(int id, string graph, string starts) => new()
    {
        // A chain contains what follows from any of the three lists, so it is enough to fill one of them.
        BevList = new() { [id] = new() { BevID = id, StartIDs = [], TickIDs = Numbers(starts, ' '), InterruptIDs = [] } },
        NodeList = graph.Split(' ').Select(node => node.Split('>')).Select(node => new ActionNode
        {
            ID = int.Parse(node[0]),
            NextList = node.Length == 2 ? [new() { NextIDs = Numbers(node[1], ',') }] : [],
            RefList = node.Length == 3 ? [new() { ID = int.Parse(node[2]) }] : [],
        }).ToDictionary(node => node.ID),
    };

    private static List<int> Numbers(string text, char separator) => [.. text.Split(separator).Select(int.Parse)];
}
