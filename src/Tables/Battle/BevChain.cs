namespace Vantor.Data.Scheme.Info.Bev;

/// <summary>A behaviour with all nodes that can be reached from it.</summary>
public sealed class BevChain
{
    public Bev bev;
    /// <summary>The nodes by their ids.</summary>
    public Dictionary<int, ActionNode> nodes;
}
