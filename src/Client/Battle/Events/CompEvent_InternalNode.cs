namespace Vantor.Battle.Components.Events;

/// <summary>One node of a behaviour is to be carried out.</summary>
public sealed class CompEvent_InternalNode : IAutoReset
{
    public short eNodeType;

    /// <summary>What the node says, by name.</summary>
    public Dictionary<string, object?>? references;

    /// <summary>What the whole behaviour knows, by name.</summary>
    public Dictionary<string, object?>? flow;
    public Action<FinishedCallBackParams>? onFinished;
    public short source = 2;
    public int route;

    public void Reset() => (eNodeType, references, flow, onFinished) = (0, null, null, null);
}
