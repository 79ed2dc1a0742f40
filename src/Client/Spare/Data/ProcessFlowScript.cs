using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// A category of processes in the behaviour editor. A process is a behaviour that shows nothing in the battle: it only waits, and then calls the
/// callback that was passed to <see cref="SkillStartEvent.Invoke"/>.
/// </summary>
public sealed class ProcessFlowScript(BevAction action) : BevFlowScript(action, static (graph, chain) => new ProcessChain_HeadNode(graph, chain))
{
    /// <summary>The only kind of node that a process can have between its head and its end.</summary>
    public static NodeKind ProcessChain_DelayNode => NodeKind.DelayNode;

    public override BevFlowScript Clone() => new ProcessFlowScript(Action);

    public override SkillFlowNode Add(E_NodeType type) => type == ProcessChain_DelayNode.Type || type == E_NodeType.SkillEnd
        ? base.Add(type)
        : throw new ArgumentOutOfRangeException(nameof(type), type, "a process can only have delays and an end");
}
