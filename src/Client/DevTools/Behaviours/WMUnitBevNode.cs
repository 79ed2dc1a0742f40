using R3;
using Vantor.Data.Scheme.Info.UnitBev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// A node in the behaviour of a unit on the world map, for the developers' viewer. The viewer runs the behaviour without a map, to show which nodes are
/// reached.
/// </summary>
public sealed class WMUnitBevNode(Node node)
{
    /// <summary>The running delay; null if there is none.</summary>
    private IDisposable? _delay;

    /// <summary>Whether this node is currently entering the next nodes.</summary>
    private bool _isFollowing;

    public Node Node => node;

    /// <summary>The connections from this node, in order.</summary>
    public List<(int Output, WMUnitBevNode To, int Input)> Connections { get; } = [];

    /// <summary>Whether the behaviour has reached this node since it was started.</summary>
    public bool IsEntered { get; private set; }

    /// <summary>The node's title. The misspelt "untiled" is intended.</summary>
    public string name => node switch
    {
        EntryNode { bevName: "" } entry => $"♞{entry.bevId}:untiled",
        EntryNode entry => $"♞{entry.bevId}:{entry.bevName}",
        _ => node.nodeType.ToString(),
    };

    /// <summary>Names of the inputs through which another node can start this one.</summary>
    public IReadOnlyList<string> FlowInputs => node switch
    {
        EntryNode => [],
        ExitNode => ["_exit"],
        DelayNode => ["Begin", "Abort"],
        SplitNode => ["In"],
        PlayAnimationNode => ["Play", "Stop"],
        ProjectileMoveNode => ["Move"],
        TurnToTargetNode => ["Begin"],
        RandomNode => ["check"],
        SetObjectActiveNode => ["Set"],
        _ => ["Create"],
    };

    /// <summary>Names of the outputs through which this node starts others.</summary>
    public IReadOnlyList<string> FlowOutputs => node switch
    {
        DelayNode => ["onEnd", "onAbort"],
        CreateEffectNode => ["OnCreated"],
        RandomNode random => ["OnCheck", .. random.ranges.Select(static (_, index) => $"in {index + 1}")],
        _ => node.Outputs,
    };

    /// <summary>The values that the node uses, each with a label. Misspelt labels such as "enityName" are intended.</summary>
    public IEnumerable<(string Label, string Value)> ValueInputs => node switch
    {
        DelayNode delay => [Port("DelayTime", delay.delayTime)],
        CreateEffectNode effect =>
        [
            Port("effectId", effect.effectId), Port("attachParent", effect.attachParent), Port("pos", effect.pos), Port("rot", effect.rot), Port("scale", effect.scale),
            Port("time", effect.time), Port(FormatOutputValueName("entityName"), effect.entityName), Port("soundId", effect.soundId),
        ],
        PlayAnimationNode animation =>
        [
            Port("attacherType", animation.attacherType), Port("animClipName", animation.animClipName), Port("paramterName", animation.paramterName),
            .. animation.parameterType switch
            {
                EParameterType.Float => [Port("paramterValue", animation.floatValue)],
                EParameterType.Int => [Port("paramterValue", animation.intValue)],
                EParameterType.Bool => [Port("paramterValue", animation.boolValue)],
                _ => ((string, string)[])[],
            },
        ],
        ProjectileMoveNode missile =>
        [
            Port("enityName", missile.entityName),
            missile.moveType == EMoveType.Parabola ? Port("height", missile.height) : Port("speed", missile.speed),
            .. missile.targetType switch
            {
                EMoveTargetType.Coordinate => [Port("targetPos", missile.target_point)],
                EMoveTargetType.UnitID => [Port("targetId", missile.target_id), Port("targetPosOffset", missile.target_posOffset)],
                _ => ((string, string)[])[Port("direction", missile.target_direction)],
            },
            Port("lifeTime", missile.target_time),
        ],
        TurnToTargetNode turn => [Port("viewGo", turn.go), Port(turn.turnWay == ETurnWay.ByQuaternion ? "targetRotation" : "targetPosition", turn.target)],
        CreateTweenerNode tweener =>
        [
            Port("entityName", tweener.entityName),
            tweener.tweenerType is ETweenerType.Move or ETweenerType.LocalMove ? Port("endValue", tweener.endPoint) : Port("endValue", tweener.endValue),
            Port("time", tweener.time), Port("ease", tweener.ease), Port("loops", tweener.loops), Port(FormatOutputValueName("set_tweenerName"), tweener.tweenerName),
        ],
        CreateSequenceNode sequence => sequence.tweenerNames.Select(static (tweener, index) => Port($"tweener{index + 1}", tweener)),
        RandomNode random => random.ranges.Select(static (range, index) => Port($"range {index + 1}", $"{range.min}~{range.max}")),
        SetObjectActiveNode active =>
        [
            active.goType == EGoType.UnitPreset ? Port("ViewGo", active.presetUnitGoType) : Port("entityName", active.entityName), Port("active", active.active),
        ],
        _ => [],
    };

    /// <summary>Returns the label of a value that is read from a parameter when the behaviour runs.</summary>
    public static string FormatDynamicValueName(string name) => $"{name}<color=#FF0000>(Dynamic)</color>";

    /// <summary>Returns the label of a value that names a new object, such as an effect.</summary>
    public static string FormatOutputValueName(string name) => $"{name}<color=#FFBF00>(Output)</color>";

    /// <summary>Called when the behaviour reaches this node.</summary>
    /// <param name="input">Index of the input in <see cref="FlowInputs"/>.</param>
    public void Enter(int input)
    {
        // Indices of a delay's input and outputs, in FlowInputs and FlowOutputs.
        const int begin = 0;
        const int onEnd = 0;
        const int onAbort = 1;
        IsEntered = true;
        switch (node)
        {
            case EntryNode or CreateEffectNode:
                FollowOutput(0);
                break;
            case SplitNode split:
                for (var output = 0; output < split.outputPortCount; output++)
                {
                    FollowOutput(output);
                }
                break;
            case DelayNode delay when input == begin:
                _delay ??= Observable.Timer(TimeSpan.FromSeconds(Math.Max(delay.delayTime, 0))).Subscribe(_ => Leave(onEnd));
                break;
            case DelayNode when _delay != null: // the other input, "Abort"
                Leave(onAbort);
                break;
            case ExitNode:
                Log.Warning("Execute ExitNode");
                break;
        }
    }

    /// <summary>Stops a running delay and marks the node as not reached.</summary>
    public void Stop()
    {
        IsEntered = false;
        _delay?.Dispose();
        _delay = null;
    }

    private static (string Label, string Value) Port<T>(string label, T value) => (label, $"{value}");

    /// <summary>Returns a value with its label, or the name of the parameter from which the value is read.</summary>
    private static (string Label, string Value) Port<T>(string label, Dynamic<T> value) where T : struct =>
        value.Name == null ? Port(label, value.Value) : (FormatDynamicValueName(label), value.Name);

    private void Leave(int output)
    {
        _delay?.Dispose();
        _delay = null;
        FollowOutput(output);
    }

    /// <summary>Enters all nodes that are connected to an output.</summary>
    private void FollowOutput(int output)
    {
        if (_isFollowing)
        {
            return; // the node leads back to itself, which would never end
        }
        _isFollowing = true;
        foreach (var (from, to, input) in Connections)
        {
            if (from == output)
            {
                to.Enter(input);
            }
        }
        _isFollowing = false;
    }
}
