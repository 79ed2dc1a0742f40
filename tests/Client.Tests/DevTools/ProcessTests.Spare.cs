using Vantor.DevTools.Behaviours;
using Vantor.Tests.Battle;

namespace Vantor.Tests.DevTools;

/// <summary>Tests processes, which the game doesn't use yet. A process is a graph that only waits: after its head come delays, and then its end.</summary>
public sealed class ProcessTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();
    private readonly ProcessFlowScript _process = new(new() { Catagory = "process", BevList = [], NodeList = [] });
    private readonly SkillStartEvent _head;

    /// <summary>Creates a process that waits for 0.3 seconds.</summary>
    public ProcessTests()
    {
        _head = _process.AddBehaviour();
        var end = _process.GetAllTypeNodes(E_NodeType.SkillEnd)[0];
        var delay = _process.Add(ProcessFlowScript.ProcessChain_DelayNode.Type);
        delay.Node.RefList.Find(static parameter => parameter.Name == "delayTime")!.Value = "0.3";
        BevFlowScript.ToggleLink(_head, end); // removes this link, which each new head has
        BevFlowScript.ToggleLink(_head, delay);
        BevFlowScript.ToggleLink(delay, end);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Head_has_a_name_and_two_outputs()
    {
        Assert.Equal("链头：1", _head.name); // "Chain head: 1"
        Assert.Equal(["Head", "Interrupt"], _head.Outputs);
    }

    [Fact]
    public void Only_delays_can_be_added()
    {
        Assert.Throws<ArgumentOutOfRangeException>(() => _process.Add(E_NodeType.Sound));
        var exported = XMLSerializer.Read(XMLSerializer.Serialize(_process));
        Assert.Equal(2, exported.NodeList.Count); // the delay and the end
    }

    [Fact]
    public void Process_needs_a_component_to_start()
    {
        _process.StartGraph(_head, agent: null);
        Assert.False(_process.isRunning);
    }

    [Fact]
    public void Handlers_of_all_starts_are_called_at_the_end()
    {
        _ = new PracticeField(_game); // opens a battle, because delays only pass during one
        var agent = Camera.Main!; // can be any component
        var ends = new List<bool>();
        _process.StartGraph(_head, agent: null, ends.Add); // doesn't start the process, so this handler isn't called
        _process.StartGraph(_head, agent, ends.Add);
        _process.StartGraph(_head, agent, ends.Add); // has already started, so this only adds another handler
        _head.Invoke(static _ => { }); // plays the delay, because StartGraph only marks the process as running
        _game.Pass(0.2);
        Assert.Empty(ends);
        _game.Pass(0.4);
        Assert.Equal([true, true], ends);
    }
}
