namespace Vantor.Battle.Components.Events;

/// <summary>A node that is to be carried out. It belongs to a behaviour: a graph of nodes.</summary>
public sealed class CompEvent_InternalNode : IAutoReset
{
    public E_NodeType eNodeType;

    /// <summary>The parameters of the node, by name.</summary>
    public Dictionary<string, object?>? references;

    /// <summary>The values of the whole behaviour, by name.</summary>
    public Dictionary<string, object?>? flow;

    public Action<FinishedCallBackParams>? onFinished;

    /// <summary>Whether the node comes from a battle, or from the developers' viewer for behaviours.</summary>
    public E_BevNodeSource source = E_BevNodeSource.Editor;

    /// <summary>Resets the node for reuse, except for the source, which is set for each node.</summary>
    public void Reset()
    {
        eNodeType = 0;
        references = null;
        flow = null;
        onFinished = null;
    }
}
