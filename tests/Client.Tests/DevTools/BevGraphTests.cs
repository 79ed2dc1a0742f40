using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.DevTools.Behaviours;

namespace Vantor.Tests.DevTools;

/// <summary>Tests behaviours as graphs, which developers change in the editor, and the files to which the editor writes them.</summary>
/// <remarks>
/// A behaviour shows an attack or a buff in battle. It begins with its head, which leads to other nodes, and ends with a node of the type SkillEnd. A
/// graph contains all behaviours of a category.
/// </remarks>
public sealed class BevGraphTests
{
    /// <summary>The file from which the table of all behaviours is made.</summary>
    private static string Source => BevFiles.Find(DungeonEditorTests.FindContent());

    /// <summary>Developers compare the source with its previous version, so only their own change may be different.</summary>
    [Fact]
    public void Saving_a_behaviour_leaves_the_rest_of_the_source_unchanged()
    {
        var file = Path.GetTempFileName();
        var before = File.ReadAllText(Source);
        File.WriteAllText(file, before);
        var table = TableJson.Read<BevFile>(file);
        BevFiles.WriteSource(table.BevActions.Values, file);
        Assert.Equal(before, File.ReadAllText(file));

        // Adds a behaviour that plays an animation when it is interrupted, and then ends.
        var graph = new BevFlowScript(table.BevActions["Rune"]);
        var head = graph.AddBehaviour();
        head.Set(nameof(Bev.BevID), "800301");
        head.Set(nameof(Bev.Name), "Wind");
        var animation = graph.Add(E_NodeType.DTAnimation);
        animation.Node.RefList.Add(new() { Name = "eventSet", Value = "0.2;0.5" }); // at these two times, other nodes can start
        Assert.Equal(["Next", "DT_1", "DT_2"], animation.Outputs); // the end of the animation, and the two times
        const int interrupt = 2; // the head's outputs are Begin, Tick and Interrupt
        BevFlowScript.ToggleLink(head, animation, interrupt);
        const int secondTime = 2; // the output DT_2
        var end = graph.GetAllTypeNodes(E_NodeType.SkillEnd)[0];
        BevFlowScript.ToggleLink(animation, end, secondTime);

        BevFiles.WriteSource(table.BevActions.Values, file);
        var written = TableJson.Read<BevFile>(file).BevActions["Rune"];
        Assert.Equal(("Wind", animation.Node.ID), (written.BevList[800301].Name, written.BevList[800301].InterruptIDs[0]));
        // The outputs Next and DT_1 lead to no node, which is written as -1.
        Assert.Equal([-1, -1, end.Node.ID], written.NodeList[animation.Node.ID].NextList.Select(static next => next.NextIDs[0]));
        File.Delete(file);
    }

    [Fact]
    public void Behaviours_use_only_known_parameters()
    {
        const string variable = "V"; // the type of nodes that only hold a value
        var categories = TableJson.Read<BevFile>(Source).BevActions.Values;
        foreach (var node in categories.SelectMany(static category => category.NodeList.Values).Where(static node => node.Type != variable))
        {
            var known = NodeKind.Find((E_NodeType)node.Action)?.Inputs.Select(static input => input.Id) ?? [];
            Assert.Empty(node.RefList.Select(static parameter => parameter.Name).Except(known));
        }
    }

    [Fact]
    public void Exported_behaviours_can_be_read_back()
    {
        foreach (var category in TableJson.Read<BevFile>(Source).BevActions.Values)
        {
            var written = XMLSerializer.Serialize(new(category));
            var read = XMLSerializer.Read(written);
            Assert.Equal(TableJson.ToSingleLine(category.BevList.Values.ToArray()), TableJson.ToSingleLine(read.BevList.Values.ToArray()));
            Assert.Equal(written.ToString(), XMLSerializer.Serialize(new(read)).ToString());
        }
    }

    [Fact]
    public void Nodes_that_cannot_be_reached_are_not_exported()
    {
        var graph = CreateGraph();
        var (firstEnd, delay, secondEnd) = (graph.GetAllTypeNodes(E_NodeType.SkillEnd)[0], graph.Add(E_NodeType.Delay), graph.Add(E_NodeType.SkillEnd));
        BevFlowScript.ToggleLink(graph.GetBevsStartNodes()[0], delay);
        BevFlowScript.ToggleLink(delay, secondEnd);
        graph.Add(E_NodeType.SetPosition); // no node leads to this one
        Assert.Equal([firstEnd.Node.ID, delay.Node.ID, secondEnd.Node.ID], ExportedIds());

        BevFlowScript.ToggleLink(delay, secondEnd); // removes the existing link
        Assert.Equal([firstEnd.Node.ID, delay.Node.ID], ExportedIds());

        IEnumerable<int> ExportedIds() => XMLSerializer.Read(XMLSerializer.Serialize(graph)).NodeList.Keys;
    }

    [Fact]
    public void Last_behaviour_and_last_end_cannot_be_removed()
    {
        var graph = CreateGraph();
        var end = Assert.Single(graph.GetAllTypeNodes(E_NodeType.SkillEnd));
        Assert.False(graph.Remove(end));
        Assert.False(graph.Remove(graph.GetBevsStartNodes()[0]));

        graph.Add(E_NodeType.SkillEnd);
        Assert.True(graph.Remove(end)); // there is another end now

        graph.Add(E_NodeType.Delay);
        graph.Clear();
        Assert.Equal((1, 1), (graph.Action.NodeList.Count, graph.Action.BevList.Count)); // the last end and the last behaviour
    }

    [Fact]
    public void Link_disappears_with_its_node_or_when_it_is_toggled_again()
    {
        var graph = CreateGraph();
        var (delay, firstEnd, secondEnd) = (graph.Add(E_NodeType.Delay), graph.GetAllTypeNodes(E_NodeType.SkillEnd)[0], graph.Add(E_NodeType.SkillEnd));
        BevFlowScript.ToggleLink(delay, firstEnd);
        BevFlowScript.ToggleLink(delay, secondEnd);
        Assert.Equal([firstEnd.Node.ID, secondEnd.Node.ID], delay.Node.NextList[0].NextIDs);

        graph.Remove(firstEnd);
        Assert.Equal([secondEnd.Node.ID], delay.Node.NextList[0].NextIDs);

        BevFlowScript.ToggleLink(delay, secondEnd);
        Assert.Equal([-1], delay.Node.NextList[0].NextIDs); // -1: no node follows
    }

    /// <summary>Many types of nodes have variants, called options, with different parameters.</summary>
    [Fact]
    public void Node_keeps_its_changed_parameters_when_its_option_changes()
    {
        var move = SkillFlowNode.New(1, E_NodeType.SetPosition); // by default, moves an object by an offset
        move.RefList.Find(static parameter => parameter.Name == "executorName")!.Value = "shot"; // the object that is moved

        SkillFlowNode.Change(move, (int)E_PositionType.ByEntity); // moves the object to another one, which "end", "endName" and "eHang" describe

        Assert.Equal(
            ["executor BeCreated", "executorName shot", "end BeCreated", "endName _EndName", "eHang Bottom", "eSpace Local"],
            move.RefList.Select(static parameter => $"{parameter.Name} {parameter.Value}"));
    }

    /// <summary>Creates a graph with a single behaviour, whose head leads directly to its end.</summary>
    private static BevFlowScript CreateGraph() => new(new() { Catagory = "new", BevList = [], NodeList = [] });
}
