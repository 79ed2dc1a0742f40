using Vantor.Battle.Components;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.DevTools.Behaviours;
using Vantor.Game;

namespace Vantor.Tests.DevTools;

/// <summary>Tests the developers' editor for behaviours, and its viewer. A behaviour shows an attack or a buff in battle.</summary>
/// <remarks>
/// A behaviour is a graph. It begins with its head, and each node that follows does something. The viewer can play a behaviour as battles do, or node by
/// node.
/// </remarks>
public sealed partial class BevEditorTests : IDisposable
{
    /// <summary>The behaviour of a shot arrow.</summary>
    private const int _arrow = 3002;

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The table of all behaviours, by category.</summary>
    private static BevFile Table => SchemeMgr.singleton.GetBevListMgr().m_bevFiles;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Behaviours_play_the_same_after_export_and_import()
    {
        OpenWithArrow();
        var viewer = Scene.FindAll<BevViewer>()[0];
        RecordFrames(Table, viewer.ShowSkillBevChain); // loads the models, so that the next runs can be compared
        var asInBattles = RecordFrames(Table, viewer.ShowSkillBevChain);
        var nodeByNode = RecordFrames(Table, viewer.ShowGraph);
        Assert.Contains(asInBattles, static frame => frame.Contains("shot")); // the arrow

        var categories = Table.BevActions.Values.Select(static category => XMLSerializer.Read(XMLSerializer.Serialize(new(category))));
        var imported = new BevFile { BevActions = categories.ToDictionary(static category => category.Catagory) };
        Assert.Equal(asInBattles, RecordFrames(imported, viewer.ShowSkillBevChain));
        Assert.Equal(nodeByNode, RecordFrames(imported, viewer.ShowGraph));

        // Plays three behaviours of a table, and records which objects exist in each frame, and where.
        List<string> RecordFrames(BevFile table, Action<Action<bool>?> play)
        {
            const int strike = 3001, rainOfArrows = 3016;
            const int frames = 60;
            SchemeMgr.singleton.SetBevFileList(table);
            var recorded = new List<string>();
            foreach (var head in new BevFlowScript(table.BevActions["common"]).GetBevsStartNodes().Where(static head => head.Bev.BevID is strike or _arrow or rainOfArrows))
            {
                _game.Press("btn_Reset");
                _game.Pass(0.5);
                viewer.ChangeCategorySkill(new(table.BevActions["common"]), head);
                play(null);
                for (var frame = 0; frame < frames; frame++)
                {
                    _game.Pass(1 / 30.0);
                    recorded.Add($"{head.Bev.BevID}, {frame}: {string.Join(", ", Sys_DataMgr.Get_AllEntity(E_Entity.Actor).Select(Describe))}");
                }
            }
            return recorded;
        }

        static string Describe(Entity entity) => $"{entity.Get<Comp_Entity>()!.Name} {entity.Get<Comp_ActorNode>()?.actorTrans.Pos}";
    }

    /// <summary>An arrow is shot, flies and hits.</summary>
    [Theory]
    [InlineData("btn_Play")] // as in battles
    [InlineData("btn_Graph")] // node by node
    public void Behaviour_plays_in_the_viewer(string button)
    {
        OpenWithArrow();
        _game.Press(button);
        _game.Pass(0.5);
        Assert.Contains(Sys_DataMgr.Get_AllEntity(E_Entity.Actor), static entity => entity.Get<Comp_Entity>()!.Name == "shot");
        _game.Until(() => _game.TextOf("txt_End") == "It has ended.");
    }

    /// <summary>Plays a behaviour for each type of node. The behaviour consists only of this node and the end.</summary>
    [Fact]
    public void Nodes_run_with_their_default_parameters()
    {
        OpenWithArrow();
        var viewer = Scene.FindAll<BevViewer>()[0];
        const int testedOptions = 4; // options are variants of a type; a few types have more
        var unfinished = new HashSet<E_NodeType>();
        var types = Enum.GetValues<E_NodeType>().Where(static type => NodeKind.Find(type) != null);
        foreach (var (type, option) in types.SelectMany(static type => Enumerable.Range(0, testedOptions).Select(option => (type, option))))
        {
            var graph = BehaviourWith(type, option);
            unfinished.Add(type);
            viewer.ChangeCategorySkill(graph, graph.GetBevsStartNodes()[0]);
            viewer.ShowGraph(isSuccess =>
            {
                unfinished.Remove(type);
                if (!isSuccess)
                {
                    _game.AcceptError(); // the error says that the behaviour hasn't destroyed the entities that it created
                }
            });
            _game.Pass(0.3);
            viewer.Stop();
        }
        Assert.Equal([E_NodeType.LineRender], unfinished); // only lines stay longer than the test waits

        static BevFlowScript BehaviourWith(E_NodeType type, int option)
        {
            var (node, end) = (SkillFlowNode.New(1, type), SkillFlowNode.New(2, E_NodeType.SkillEnd));
            SkillFlowNode.Change(node, option);
            node.NextList = [new() { NextIDs = [end.ID] }];
            if (node.RefList.Find(static parameter => parameter.Value == nameof(E_Executor.eNone)) is { } actor)
            {
                actor.Value = nameof(E_Executor.Caster); // this parameter has no default
            }
            return new(new()
            {
                Catagory = "new",
                BevList = new() { [1] = new() { BevID = 1, StartIDs = [node.ID], TickIDs = [], InterruptIDs = [] } },
                NodeList = new() { [node.ID] = node, [end.ID] = end },
            });
        }
    }

    /// <summary>The behaviour is set to repeat. Stopping it must end the repetition, too.</summary>
    [Theory]
    [InlineData("btn_Play")]
    [InlineData("btn_Graph")]
    public void Stopped_behaviour_does_not_restart(string button)
    {
        OpenWithArrow();
        Scene.FindAll<BevViewer>()[0].loop = true;
        _game.Press(button);
        _game.Pass(0.5);
        _game.Press("btn_Stop");
        _game.Pass(3); // longer than the behaviour
        for (var i = 0; i < 20; i++)
        {
            _game.Pass(0.2);
            Assert.Empty(Sys_DataMgr.Get_AllEntity(E_Entity.Actor));
        }
    }

    [Fact]
    public void Viewer_runs_at_normal_speed_after_a_pause()
    {
        OpenWithArrow();
        var viewer = Scene.FindAll<BevViewer>()[0];
        viewer.GameFrameFactor = (int)GameSpeed._2X;
        Assert.Equal(GameSpeed._2X, BattleScheduler.singleton.CurGameSpd);

        viewer.Pause(true);
        _game.Pass(0.2);
        var frame = viewer.NextFPS;
        _game.Pass(0.5);
        Assert.Equal(frame, viewer.NextFPS);

        viewer.Pause(false);
        _game.Pass(0.5);
        Assert.True(viewer.NextFPS > frame);
        Assert.Equal(GameSpeed.Normal, BattleScheduler.singleton.CurGameSpd);
    }

    [Fact]
    public void Behaviour_edited_on_the_canvas_plays_with_its_changes()
    {
        const string hitSpark = "3001"; // the model that the new node creates
        OpenWithArrow();
        var before = NodeTexts();
        _game.Press("btn_Graph"); // plays the behaviour, which can still be changed afterwards
        Choose("dp_Kind", "Delay");
        _game.Press("btn_Add"); // adds the node and links the head to it
        _game.Pass(0.1);
        Assert.Equal([.. before, "Delay(0)"], NodeTexts());
        Type("2");
        Choose("dp_Kind", "Create");
        _game.Press("btn_Add");
        Choose("dp_Input", "tblID");
        Type(hitSpark);
        Choose("dp_Input", "executorName");
        Type("late");
        Choose("dp_Input", "autoDestroyTimer");
        Type("9"); // seconds until the object disappears; otherwise, another node would have to remove it
        _game.Pass(0.1);
        Assert.Equal([.. before, "Delay(2)", "Create (Actor:late)"], NodeTexts());

        _game.Press("btn_Graph");
        _game.Pass(1.5); // less than the delay of 2 seconds
        Assert.DoesNotContain(Sys_DataMgr.Get_AllEntity(E_Entity.Actor), static entity => entity.Get<Comp_Entity>()!.Name == "late");
        _game.Pass(1);
        Assert.Contains(Sys_DataMgr.Get_AllEntity(E_Entity.Actor), static entity => entity.Get<Comp_Entity>()!.Name == "late");

        _game.Press("btn_Remove");
        _game.Press("btn_Reload");
        _game.Pass(0.1);
        Assert.Equal(before, NodeTexts());

        // This input takes the value of another node. It still does if its text field is only clicked.
        var spells = new BevFlowScript(Table.BevActions["Rune"]);
        Scene.FindAll<BevCanvas>()[0].Show(spells, spells.GetBevsStartNodes()[0]);
        _game.Pass(0.1);
        _game.Press("Node_2");
        Choose("dp_Input", "offset");
        Type("");
        Assert.Contains(spells.Find(2)!.Node.RefList, static input => input is { Name: "offset", ID: 1 });

        // Selects an entry in a dropdown.
        void Choose(string name, string entry)
        {
            var dropdown = Scene.FindAll<Dropdown>().Find(dropdown => dropdown.Owner.Name == name)!;
            dropdown.Value = dropdown.Options.ToList().IndexOf(entry);
        }

        // Sets the value of the selected parameter.
        static void Type(string value) => Scene.Find("input_Value")!.GetComponent<InputField>()!.Ended.Invoke(value);
    }

    /// <summary>Returns the texts of the nodes on the canvas, without the head.</summary>
    private static string[] NodeTexts() => [.. Scene.FindAll<Label>().Where(static label => label.Owner.Name == "txt_Node" && label.Owner.ActiveInHierarchy).Skip(1).Select(static label => label.Text)];

    /// <summary>Opens the editor with the behaviour of a shot arrow. Two heroes stand in its viewer.</summary>
    private void OpenWithArrow()
    {
        Scene.Load(static () =>
        {
            MainScene.BuildCameras();
            new SceneObject("Root").AddComponent<UIMgr>();
            BevPanel.Open(DungeonEditorTests.FindContent());
        });
        _game.Pass(1);
        Assert.Equal(2, Sys_DataMgr.Get_AllEntity(E_Entity.Hero).Count);
        var arrowIndex = new BevFlowScript(Table.BevActions["common"]).GetBevsStartNodes().ToList().FindIndex(static head => head.Bev.BevID == _arrow);
        Scene.FindAll<Dropdown>().Find(static dropdown => dropdown.Owner.Name == "dp_Behaviour")!.Value = arrowIndex;
        _game.Pass(0.1);
        Assert.Contains("Create (Actor:shot)", NodeTexts());
    }
}
