using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// The node at which a process begins: a sequence of delays, which developers edit as a <see cref="ProcessFlowScript"/>.
/// </summary>
public sealed class ProcessChain_HeadNode(BevFlowScript graph, Bev chain) : SkillStartEvent(graph, chain)
{
    /// <summary>Id of the process.</summary>
    public int ChainFileID => Bev.BevID;

    /// <summary>Name of the process.</summary>
    public string ChainDescriptor => Bev.Name;

    public override string name => $"链头：{ChainFileID}";

    public override IEnumerable<string> Outputs => ["Head", "Interrupt"];

    /// <summary>Does nothing, because a process has no actions that are repeated in every frame.</summary>
    public override void Tick()
    {
    }
}
