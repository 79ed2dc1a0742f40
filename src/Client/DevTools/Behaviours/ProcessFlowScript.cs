using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>Processes as a graph: their heads, and how long each waits until its end.</summary>
public sealed class ProcessFlowScript(BevAction action) : BevFlowScript(action, static (graph, chain) => new ProcessChain_HeadNode(graph, chain))
{
    /// <summary>The only thing that a process does.</summary>
    public static NodeKind ProcessChain_DelayNode => NodeKind.DelayNode;

    public override BevFlowScript Clone() => new ProcessFlowScript(Action);

    public override SkillFlowNode Add(E_NodeType type) => type == ProcessChain_DelayNode.Type || type == E_NodeType.SkillEnd
        ? base.Add(type)
        : throw new ArgumentOutOfRangeException(nameof(type), type, "a process only waits");
}
