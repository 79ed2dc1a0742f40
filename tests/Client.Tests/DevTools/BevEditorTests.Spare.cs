using Vantor.DevTools.Behaviours;

namespace Vantor.Tests.DevTools;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class BevEditorTests
{
    [Fact]
    public void Behaviour_can_be_paused_continued_and_restarted()
    {
        OpenWithArrow(); // opens the editor with the behaviour of a shot arrow
        var viewer = Scene.FindAll<BevViewer>()[0];
        var first = new BevFlowScript(Table.BevActions["common"]);
        viewer.ChangeCategorySkill(first, first.GetBevsStartNodes()[0]);
        var ends = new List<bool>();
        viewer.StartBehaviour(ends.Add);
        _game.Pass(0.4);
        viewer.PauseBehaviour();
        var elapsed = viewer.elapsedTime;
        _game.Pass(0.4);
        Assert.Equal((true, elapsed), (viewer.isPaused, viewer.elapsedTime));
        viewer.StartBehaviour();
        Assert.Equal((false, elapsed), (viewer.isPaused, viewer.elapsedTime)); // continues after the pause
        viewer.RestartBehaviour();
        Assert.Single(ends); // the restart has ended the first run
        Assert.Equal((true, false, 0), (viewer.isRunning, viewer.isPaused, viewer.elapsedTime));

        _game.Pass(0.1);
        var before = viewer.graph!;
        var next = new BevFlowScript(Table.BevActions["common"]);
        next.primeNode = next.GetBevsStartNodes()[0];
        viewer.SwitchBehaviour(next);
        Assert.Equal((false, true, 0), (before.isRunning, viewer.isRunning, viewer.elapsedTime));
        Assert.NotSame(next, viewer.graph); // the viewer runs a copy of the graph
    }

    [Fact]
    public void Behaviours_can_be_reloaded()
    {
        OpenWithArrow();
        var isLoaded = false;
        BevListMgr.BevChains[1] = new(); // a behaviour that the file doesn't contain
        Scene.FindAll<BevViewer>()[0].Reload(() => isLoaded = true);
        _game.Until(() => isLoaded);
        Assert.False(BevListMgr.BevChains.ContainsKey(1));
        Assert.NotNull(SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo("common", 3002)); // the arrow's behaviour
    }
}
