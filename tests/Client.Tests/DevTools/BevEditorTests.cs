using Vantor.Battle.Components;
using Vantor.Data.Scheme;
using Vantor.Data.Scheme.Info.Bev;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.DevTools.Behaviours;
using Vantor.Game;

namespace Vantor.Tests.DevTools;

/// <summary>Tests the developers' editors for behaviours, which show what entities do in battles and what units do on the world map.</summary>
/// <remarks>A behaviour is a graph of nodes. It begins with its head, which is the behaviour itself, and ends with a node "SkillEnd".</remarks>
public sealed partial class BevEditorTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The table of all behaviours.</summary>
    private static BevFile Table => SchemeMgr.singleton.GetBevListMgr().m_bevFiles;

    public void Dispose() => _game.Dispose();

    /// <summary>Only the change itself may be different in the source, so that it can be seen in a comparison.</summary>
    [Fact]
    public void Saving_a_behaviour_leaves_the_rest_of_the_source_unchanged()
    {
        var file = Path.GetTempFileName();
        var before = File.ReadAllText(BevFiles.Find(DungeonEditorTests.FindContent()));
        File.WriteAllText(file, before);
        var table = TableJson.Read<BevFile>(file);
        BevFiles.WriteSource(table.BevActions.Values, file);
        Assert.Equal(before, File.ReadAllText(file));

        var graph = new BevFlowScript(table.BevActions["Rune"]);
        var head = graph.AddBehaviour();
        head.Set(nameof(Bev.BevID), "800301");
        head.Set(nameof(Bev.Name), "Wind");
        var animation = graph.Add(E_NodeType.DTAnimation); // plays an animation, and continues at certain times of it
        animation.Node.RefList.Add(new() { Name = "eventSet", Value = "0.2;0.5" });
        Assert.Equal(["Next", "DT_1", "DT_2"], animation.Outputs); // the end of the animation, and each time in eventSet
        const int interrupt = 2; // the head's outputs are Begin, Tick and Interrupt
        BevFlowScript.Link(head, animation, interrupt);
        const int secondTime = 2; // the output DT_2
        BevFlowScript.Link(animation, graph.GetAllTypeNodes(E_NodeType.SkillEnd)[0], secondTime);
        BevFiles.WriteSource(table.BevActions.Values, file);
        var written = TableJson.Read<BevFile>(file).BevActions["Rune"];
        Assert.Equal(("Wind", animation.Node.ID), (written.BevList[800301].Name, written.BevList[800301].InterruptIDs[0]));
        // The animation's end and its first time lead to no node, which is written as -1.
        Assert.Equal([-1, -1, graph.GetAllTypeNodes(E_NodeType.SkillEnd)[0].Node.ID], written.NodeList[animation.Node.ID].NextList.Select(static next => next.NextIDs[0]));
        File.Delete(file);
    }

    [Fact]
    public void Behaviours_use_only_known_parameters()
    {
        const string variable = "V";
        foreach (var node in Table.BevActions.Values.SelectMany(static action => action.NodeList.Values).Where(static node => node.Type != variable))
        {
            var known = NodeKind.Find((E_NodeType)node.Action)?.Inputs.Select(static input => input.Id) ?? [];
            Assert.Empty(node.RefList.Select(static input => input.Name).Except(known));
        }
    }

    [Fact]
    public void Exported_behaviours_can_be_read_back()
    {
        foreach (var action in Table.BevActions.Values)
        {
            var written = XMLSerializer.Serialize(new(action));
            var read = XMLSerializer.Read(written);
            Assert.Equal(TableJson.ToSingleLine(action.BevList.Values.ToArray()), TableJson.ToSingleLine(read.BevList.Values.ToArray()));
            Assert.Equal(written.ToString(), XMLSerializer.Serialize(new(read)).ToString());
        }
    }

    [Fact]
    public void Behaviours_play_the_same_after_export_and_import()
    {
        OpenWithArrow();
        var viewer = Scene.FindAll<BevViewer>()[0];
        RecordFrames(Table, viewer.ShowSkillBevChain); // the first run only loads the models
        var chains = RecordFrames(Table, viewer.ShowSkillBevChain); // played as in battles
        var graphs = RecordFrames(Table, viewer.ShowGraph); // played node by node
        var read = new BevFile { BevActions = Table.BevActions.Values.Select(static action => XMLSerializer.Read(XMLSerializer.Serialize(new(action)))).ToDictionary(static action => action.Catagory) };
        Assert.Equal(chains, RecordFrames(read, viewer.ShowSkillBevChain));
        Assert.Equal(graphs, RecordFrames(read, viewer.ShowGraph));
        Assert.Contains(chains, static recorded => recorded.Contains("shot"));

        // Plays three behaviours of a table, and records the objects that exist in each frame.
        List<string> RecordFrames(BevFile table, Action<Action<bool>?> play)
        {
            const int frames = 60;
            SchemeMgr.singleton.SetBevFileList(table);
            var recorded = new List<string>();
            foreach (var head in new BevFlowScript(table.BevActions["common"]).GetBevsStartNodes().Where(static head => head.Bev.BevID is 3001 or 3002 or 3016))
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
    [InlineData("btn_Play")]
    [InlineData("btn_Graph")]
    public void Behaviour_plays_in_the_viewer(string button)
    {
        OpenWithArrow();
        _game.Press(button);
        _game.Pass(0.5);
        Assert.Contains(Sys_DataMgr.Get_AllEntity(E_Entity.Actor), static entity => entity.Get<Comp_Entity>()!.Name == "shot");
        _game.Until(() => _game.TextOf("txt_End") == "It has ended.");
    }

    /// <summary>An action may have no target, but it must accept its default parameters and let the behaviour end.</summary>
    [Fact]
    public void Actions_run_with_their_default_parameters()
    {
        OpenWithArrow();
        var viewer = Scene.FindAll<BevViewer>()[0];
        const int maxOptions = 4; // an action has up to four variants, called options
        var running = new HashSet<E_NodeType>();
        var types = Enum.GetValues<E_NodeType>().Where(static type => NodeKind.Find(type) != null);
        foreach (var (type, option) in types.SelectMany(static type => Enumerable.Range(0, maxOptions).Select(option => (type, option))))
        {
            var action = SkillFlowNode.New(1, type);
            SkillFlowNode.Change(action, option);
            action.NextList = [new() { NextIDs = [2] }];
            if (action.RefList.Find(static input => input.Value == nameof(E_Executor.eNone)) is { } actor)
            {
                actor.Value = nameof(E_Executor.Caster); // this parameter has no default
            }
            var graph = new BevFlowScript(new()
            {
                Catagory = "new",
                BevList = new() { [1] = new() { BevID = 1, StartIDs = [1], TickIDs = [], InterruptIDs = [] } },
                NodeList = new() { [1] = action, [2] = SkillFlowNode.New(2, E_NodeType.SkillEnd) },
            });
            running.Add(type);
            viewer.ChangeCategorySkill(graph, graph.GetBevsStartNodes()[0]);
            viewer.ShowGraph(isSuccess =>
            {
                running.Remove(type);
                if (!isSuccess)
                {
                    _game.ExpectError(); // no other node has removed the object that this one created
                }
            });
            _game.Pass(0.3);
            viewer.Stop();
        }
        Assert.Equal([E_NodeType.LineRender], running); // only lines are visible for longer
    }

    /// <summary>The behaviour is set to repeat, which must also end when it is stopped.</summary>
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
        _game.Pass(3);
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
        OpenWithArrow();
        var before = NodeTexts();
        _game.Press("btn_Graph"); // played first, because it must be possible to change it afterwards
        Choose("dp_Kind", "Delay");
        _game.Press("btn_Add"); // adds a node after that of the behaviour itself
        _game.Pass(0.1);
        Assert.Equal([.. before, "Delay(0)"], NodeTexts());
        Type("2");
        Choose("dp_Kind", "Create");
        _game.Press("btn_Add");
        Choose("dp_Input", "tblID");
        Type("3001");
        Choose("dp_Input", "executorName");
        Type("late");
        Choose("dp_Input", "autoDestroyTimer");
        Type("9"); // without this time, it would be an error that no node removes the object
        _game.Pass(0.1);
        Assert.Equal([.. before, "Delay(2)", "Create (Actor:late)"], NodeTexts());

        _game.Press("btn_Graph");
        _game.Pass(1.5);
        Assert.DoesNotContain(Sys_DataMgr.Get_AllEntity(E_Entity.Actor), static entity => entity.Get<Comp_Entity>()!.Name == "late");
        _game.Pass(1);
        Assert.Contains(Sys_DataMgr.Get_AllEntity(E_Entity.Actor), static entity => entity.Get<Comp_Entity>()!.Name == "late");

        _game.Press("btn_Remove");
        _game.Press("btn_Reload");
        _game.Pass(0.1);
        Assert.Equal(before, NodeTexts());

        // Selects an entry in a drop-down list.
        void Choose(string list, string entry)
        {
            var choice = Scene.FindAll<Dropdown>().Find(choice => choice.Owner.Name == list)!;
            choice.Value = choice.Options.ToList().IndexOf(entry);
        }

        // Sets the value of the selected parameter.
        static void Type(string value) => Scene.Find("input_Value")!.GetComponent<InputField>()!.Ended.Invoke(value);
    }

    [Fact]
    public void Last_behaviour_and_last_end_cannot_be_removed()
    {
        var graph = new BevFlowScript(new() { Catagory = "new", BevList = [], NodeList = [] });
        var end = Assert.Single(graph.GetAllTypeNodes(E_NodeType.SkillEnd));
        Assert.Equal((false, false), (graph.Remove(end), graph.Remove(graph.GetBevsStartNodes()[0])));

        var (wait, second) = (graph.Add(E_NodeType.Delay), graph.Add(E_NodeType.SkillEnd));
        BevFlowScript.Link(graph.GetBevsStartNodes()[0], wait);
        BevFlowScript.Link(wait, end);
        BevFlowScript.Link(wait, second);
        Assert.Equal([1, 3], wait.Node.NextList[0].NextIDs); // the ids of both ends
        Assert.Equal(3, XMLSerializer.Read(XMLSerializer.Serialize(graph)).NodeList.Count);
        Assert.True(graph.Remove(end));
        BevFlowScript.Link(wait, second); // removes the link, because there already is one
        Assert.Equal([-1], wait.Node.NextList[0].NextIDs); // -1 ends the behaviour

        var move = graph.Add(E_NodeType.SetPosition).Node;
        Assert.Equal([2], XMLSerializer.Read(XMLSerializer.Serialize(graph)).NodeList.Keys); // nodes that can't be reached aren't written
        move.RefList.Find(static input => input.Name == "executorName")!.Value = "shot";
        SkillFlowNode.Change(move, (int)E_PositionType.ByEntity);
        Assert.Equal(["executor BeCreated", "executorName shot", "end BeCreated", "endName _EndName", "eHang Bottom", "eSpace Local"], move.RefList.Select(static input => $"{input.Name} {input.Value}"));
        graph.Clear();
        Assert.Equal((1, 1), (graph.Action.NodeList.Count, graph.Action.BevList.Count));
    }

    /// <summary>
    /// A process is a graph that contains only delays. StartGraph only marks it as running, and Invoke plays it. If StartGraph is called again
    /// meanwhile, both callers are told when the process ends.
    /// </summary>
    [Fact]
    public void Process_needs_a_viewer_and_reports_its_end()
    {
        OpenWithArrow();
        var process = new ProcessFlowScript(new() { Catagory = "process", BevList = [], NodeList = [] });
        var head = process.GetBevsStartNodes()[0];
        Assert.Equal(["链头：1", "Head", "Interrupt"], head.Outputs.Prepend(head.name)); // the first text means "Chain head: 1"
        var wait = process.Add(ProcessFlowScript.ProcessChain_DelayNode.Type);
        wait.Node.RefList.Find(static input => input.Name == "delayTime")!.Value = "0.3";
        var end = process.GetAllTypeNodes(E_NodeType.SkillEnd)[0];
        BevFlowScript.Link(head, end);
        BevFlowScript.Link(head, wait);
        BevFlowScript.Link(wait, end);
        Assert.Throws<ArgumentOutOfRangeException>(() => process.Add(E_NodeType.Sound));
        Assert.Equal(2, XMLSerializer.Read(XMLSerializer.Serialize(process)).NodeList.Count);

        var ends = new List<bool>();
        process.StartGraph(head, null, ends.Add);
        Assert.False(process.isRunning);
        process.StartGraph(head, Scene.FindAll<BevViewer>()[0], ends.Add);
        process.StartGraph(head, Scene.FindAll<BevViewer>()[0], ends.Add);
        head.Invoke(static _ => { }); // plays the process
        _game.Pass(0.2);
        Assert.Empty(ends);
        _game.Pass(0.4);
        Assert.Equal([true, true], ends);
    }

    /// <summary>What a unit does on the world map is another kind of graph, with its own node classes and its own editor.</summary>
    [Fact]
    public void Unit_graph_shows_its_ports_and_active_nodes()
    {
        Scene.Load(static () =>
        {
            MainScene.BuildCameras();
            new SceneObject("Root").AddComponent<UIMgr>();
            WMUnitBevCanvas.Open(DungeonEditorTests.FindContent());
        });
        _game.Pass(0.1);
        Assert.Equal("♞1002:An island attacks", Assert.Single(HighlightedNodes()));
        _game.Press("btn_Graph");
        _game.Pass(0.1);
        Assert.Equal(["♞1002:An island attacks", "Split", "CreateEffect", "CreateTweener", "Delay"], HighlightedNodes());
        _game.Press("Node_3");
        // "(Dynamic)" means that the value is read from a parameter, here from one that is also called "effectId".
        Assert.StartsWith("CreateEffect\nCreate ➹ OnCreated\neffectId(Dynamic): effectId   attachParent: Parent", _game.TextOf("txt_Ports"));
        // "(Output)" means that the value is a name, under which other nodes find what this node has created.
        Assert.Equal("set_tweenerName<color=#FFBF00>(Output)</color>", new WMUnitBevNode(new CreateTweenerNode()).ValueInputs.Last().Label);
        Assert.Equal(["OnCheck", "in 1", "in 2"], new WMUnitBevNode(new RandomNode { ranges = [new(), new()] }).FlowOutputs); // "in 1" is for the first range
        Assert.Equal("♞1004:untiled", new WMUnitBevNode(new EntryNode { bevId = 1004 }).name); // a behaviour without a name

        // Returns the texts of the nodes that have just been active.
        static IEnumerable<string> HighlightedNodes() => Scene.FindAll<Label>()
            .Where(static label => label.Owner.Name == "txt_Node" && label.Owner.ActiveInHierarchy && label.Color == Color.Parse("#FFC93C")).Select(static label => label.Text);
    }

    /// <summary>This delay is a node in the graph of a unit on the world map.</summary>
    [Fact]
    public void Delay_node_continues_once_unless_it_is_interrupted()
    {
        var (wait, end, interrupted) = (new WMUnitBevNode(new DelayNode { delayTime = 0.5f }), new WMUnitBevNode(new SplitNode()), new WMUnitBevNode(new ExitNode()));
        const int start = 0;
        const int interrupt = 1;
        wait.Connections.AddRange([(start, end, 0), (interrupt, interrupted, 0)]); // (output, node that it starts, input of that node)
        wait.Enter(interrupt); // does nothing before the start
        wait.Enter(start);
        _game.Pass(0.3);
        Assert.Equal((false, false), (end.IsEntered, interrupted.IsEntered));
        wait.Enter(interrupt);
        _game.Pass(0.5);
        Assert.Equal((false, true), (end.IsEntered, interrupted.IsEntered));
        wait.Enter(start);
        _game.Pass(0.6);
        Assert.True(end.IsEntered);
    }

    /// <summary>Returns the texts of the nodes on the canvas, without that of the behaviour itself.</summary>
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
        var arrow = new BevFlowScript(Table.BevActions["common"]).GetBevsStartNodes().ToList().FindIndex(static head => head.Bev.BevID == 3002);
        Scene.FindAll<Dropdown>().Find(static choice => choice.Owner.Name == "dp_Behaviour")!.Value = arrow;
        _game.Pass(0.1);
        Assert.Contains("Create (Actor:shot)", NodeTexts());
    }
}
