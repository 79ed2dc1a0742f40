namespace Vantor.Battle.Components.Events;

/// <summary>One node of a behaviour is to be carried out.</summary>
public sealed class CompEvent_InternalNode : IAutoReset
{
    public E_NodeType eNodeType;

    /// <summary>What the node says, by name.</summary>
    public Dictionary<string, object?>? references;

    /// <summary>What the whole behaviour knows, by name.</summary>
    public Dictionary<string, object?>? flow;

    public Action<FinishedCallBackParams>? onFinished;

    public E_BevNodeSource source = E_BevNodeSource.Editor;

    /// <summary>The source stays: it is said anew for each node.</summary>
    public void Reset()
    {
        eNodeType = 0;
        references = null;
        flow = null;
        onFinished = null;
    }
}
