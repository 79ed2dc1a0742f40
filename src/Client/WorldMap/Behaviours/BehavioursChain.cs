using R3;
using Vantor.Data.Scheme.Info.UnitBev;
using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>A behaviour that a unit plays, such as its shots or its death. It runs the nodes of a graph.</summary>
public sealed partial class BehavioursChain
{
    /// <summary>Number of nodes that can run without a delay. A behaviour that reaches this number has an endless loop, and is stopped.</summary>
    private const int _maxNodesWithoutDelay = 1000;

    private readonly GraphInterpreter _graphs;
    private readonly EntryNode _entry;

    /// <summary>Values of the graph's parameters that are points, by name.</summary>
    private readonly Dictionary<string, Vector3> _points = [];

    /// <summary>Values of the graph's parameters that are numbers, by name.</summary>
    private readonly Dictionary<string, float> _numbers = [];

    /// <summary>Scene objects and tweens that nodes have created, by the name that the graph gives them.</summary>
    private readonly Dictionary<string, object> _objectsAndTweens = [];

    /// <summary>The running delays, by the node that has started them.</summary>
    private readonly Dictionary<Node, IDisposable> _delays = [];

    /// <summary>Timers for the ends of delays and animations. All are cancelled when the behaviour is stopped.</summary>
    private readonly List<IDisposable> _timers = [];
    private readonly List<Tween> _tweens = [];
    private readonly List<(CreateEffectNode Node, GameEffect Effect)> _effects = [];
    private UnitView? _unit;

    /// <summary>How deeply the calls of nodes are nested at the moment; 0 if no node is running.</summary>
    private int _depth;

    /// <summary>Number of nodes that have run since the last delay.</summary>
    private int _nodesWithoutDelay;
    private bool _isStopped;

    internal BehavioursChain(EntryNode entry, GraphInterpreter graphs) => (_entry, _graphs) = (entry, graphs);

    /// <summary>Raised before the first node runs.</summary>
    public event Action? onStart;

    /// <summary>Raised when the behaviour reaches the exit node of its graph.</summary>
    public event Action? onFinish;

    /// <summary>Id of the behaviour, by which units find it.</summary>
    public int bevId => _entry.bevId;

    /// <summary>Sets a parameter of the graph that is a point.</summary>
    public void Set(string name, Vector3 point) => _points[name] = point;

    /// <summary>Sets a parameter of the graph that is a number.</summary>
    public void Set(string name, float number) => _numbers[name] = number;

    public void Run(UnitView unit)
    {
        _unit = unit;
        onStart?.Invoke();
        RunNextNodes(_entry, output: 0);
    }

    /// <summary>Updates the positions and rotations of the running effects from the graph's parameters.</summary>
    public void Update()
    {
        foreach (var (node, effect) in _effects)
        {
            if (effect.inst is var effectObject && effectObject != null)
            {
                effectObject.Transform.LocalPosition = Resolve(node.pos);
                effectObject.Transform.LocalEulerAngles = Resolve(node.rot);
            }
        }
    }

    /// <summary>Stops the behaviour, and removes its animations and effects. It raises no more events.</summary>
    public void Stop()
    {
        _isStopped = true;
        (onStart, onFinish) = (null, null);
        foreach (var timer in _timers)
        {
            timer.Dispose();
        }
        foreach (var tween in _tweens)
        {
            tween.Kill();
        }
        foreach (var (_, effect) in _effects)
        {
            GameEffectMgr.Instance.DestroyEffect(effect);
        }
        _effects.Clear();
    }

    /// <summary>Runs the nodes that an output leads to, and those after them, up to the next delays.</summary>
    private void RunNextNodes(Node node, int output)
    {
        _nodesWithoutDelay = _depth == 0 ? 0 : _nodesWithoutDelay + 1;
        if (_nodesWithoutDelay == _maxNodesWithoutDelay)
        {
            Log.Error($"Behaviour {bevId} was stopped: from node {node.id}, its nodes form a loop without a delay");
            Stop();
        }
        _depth++;
        foreach (var (next, input) in _graphs.GetNextNodes(node, output))
        {
            if (_isStopped)
            {
                break;
            }
            RunNode(next, input);
        }
        _depth--;
    }

    /// <summary>Calls an action after some seconds, unless the behaviour is stopped before.</summary>
    private IDisposable Wait(float seconds, Action then)
    {
        IDisposable? timer = null;
        timer = Observable.Timer(TimeSpan.FromSeconds(Math.Max(seconds, 0))).Subscribe(_ =>
        {
            _timers.Remove(timer!); // an attack can run endlessly, so finished timers are removed
            then();
        });
        _timers.Add(timer);
        return timer;
    }

    /// <summary>Returns the value of a node's field. If the field names a parameter, returns that parameter's value.</summary>
    private Vector3 Resolve(Dynamic<Vector3> value) => value.Name == null ? value.Value : _points.GetValueOrDefault(value.Name);

    private float Resolve(Dynamic<float> value) => value.Name == null ? value.Value : _numbers.GetValueOrDefault(value.Name);

    private int Resolve(Dynamic<int> value) => value.Name == null ? value.Value : (int)_numbers.GetValueOrDefault(value.Name);
}
