using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>A graph of processes in the behaviour editor. A process waits for some time, and then calls a callback.</summary>
public sealed class ProcessFlowScript(BevAction action) : BevFlowScript(action, static (graph, chain) => new ProcessChain_HeadNode(graph, chain))
{
    /// <summary>The only kind of node that a process can have between its head and its end.</summary>
    public static NodeKind ProcessChain_DelayNode => NodeKind.DelayNode;

    private protected override bool KeepsHeadAndEnd => false;

    public override BevFlowScript Clone() => new ProcessFlowScript(Action);

    public override SkillFlowNode Add(E_NodeType type) => type == ProcessChain_DelayNode.Type || type == E_NodeType.SkillEnd
        ? base.Add(type)
        : throw new ArgumentOutOfRangeException(nameof(type), type, "a process can only have delays and an end");
}
