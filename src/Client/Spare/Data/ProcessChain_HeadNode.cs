using Vantor.Data.Scheme.Info.Bev;

namespace Vantor.DevTools.Behaviours;

/// <summary>
/// The first node of a process, which the names here call a chain. A process is a sequence of delays, after which a callback is called.
/// </summary>
public sealed class ProcessChain_HeadNode(BevFlowScript graph, Bev chain) : SkillStartEvent(graph, chain)
{
    /// <summary>Id of the process.</summary>
    public int ChainFileID => Bev.BevID;

    /// <summary>Name of the process.</summary>
    public string ChainDescriptor => Bev.Name;

    public override string name => $"链头：{ChainFileID}"; // "Head of the chain: "

    public override IEnumerable<string> Outputs => ["Head", "Interrupt"];

    /// <summary>Does nothing, because a process has no actions that are repeated in every frame.</summary>
    public override void Tick()
    {
    }
}
