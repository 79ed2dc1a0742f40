using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.DevTools.Behaviours;
using Vantor.Game;

namespace Vantor.Tests.DevTools;

/// <summary>Tests the developers' viewer for behaviours: graphs of nodes that show what a unit on the world map does, such as an attack.</summary>
public sealed class UnitBevViewerTests
{
    [Fact]
    public void Viewer_shows_the_ports_of_a_node_and_highlights_reached_nodes()
    {
        using var game = TestGame.Playing();
        Scene.Load(static () =>
        {
            MainScene.BuildCameras();
            new SceneObject("Root").AddComponent<UIMgr>();
            WMUnitBevCanvas.Open(DungeonEditorTests.FindContent());
        });
        game.Pass(0.1);
        Assert.Equal("♞1002:An island attacks", Assert.Single(HighlightedNodes()));
        game.Press("btn_Graph"); // runs the behaviour from its first node
        game.Pass(0.1);
        Assert.Equal(["♞1002:An island attacks", "Split", "CreateEffect", "CreateTweener", "Delay"], HighlightedNodes());

        game.Press("Node_3");
        // The type of the node, then its input and its output, then its values. "(Dynamic)" marks a value that is read from a parameter of the behaviour,
        // whose name follows. Here the parameter is called "effectId", too.
        Assert.StartsWith("CreateEffect\nCreate ➹ OnCreated\neffectId(Dynamic): effectId   attachParent: Parent", game.TextOf("txt_Ports"));

        // A node is highlighted if it is selected, or if the running behaviour has reached it.
        static IEnumerable<string> HighlightedNodes() => Scene.FindAll<Label>()
            .Where(static label => label.Owner.Name == "txt_Node" && label.Owner.ActiveInHierarchy && label.Color == Color.Parse("#FFC93C")).Select(static label => label.Text);
    }

    [Fact]
    public void Nodes_and_their_ports_have_labels()
    {
        Assert.Equal("♞1004:untiled", new WMUnitBevNode(new EntryNode { bevId = 1004 }).name); // a behaviour without a name
        // "in 1" is used if the random number is in the first range. "OnCheck" is always used.
        Assert.Equal(["OnCheck", "in 1", "in 2"], new WMUnitBevNode(new RandomNode { ranges = [new(), new()] }).FlowOutputs);
        // "(Output)" marks a name under which other nodes find what this node has created.
        Assert.Equal("set_tweenerName<color=#FFBF00>(Output)</color>", new WMUnitBevNode(new CreateTweenerNode()).ValueInputs.Last().Label);
    }

    [Fact]
    public void Delay_node_continues_unless_it_is_aborted()
    {
        using var game = TestGame.Playing();
        const int begin = 0, abort = 1; // inputs of the delay
        const int onEnd = 0, onAbort = 1; // its outputs
        var delay = new WMUnitBevNode(new DelayNode { delayTime = 0.5f });
        var (afterDelay, afterAbort) = (new WMUnitBevNode(new SplitNode()), new WMUnitBevNode(new ExitNode()));
        delay.Connections.AddRange([(onEnd, afterDelay, 0), (onAbort, afterAbort, 0)]); // (output, node that it starts, input of that node)

        delay.Enter(abort); // does nothing before the delay has begun
        delay.Enter(begin);
        game.Pass(0.3);
        Assert.Equal((false, false), (afterDelay.IsEntered, afterAbort.IsEntered));
        delay.Enter(abort);
        game.Pass(0.5);
        Assert.Equal((false, true), (afterDelay.IsEntered, afterAbort.IsEntered));

        delay.Enter(begin);
        game.Pass(0.6);
        Assert.True(afterDelay.IsEntered);
    }
}
