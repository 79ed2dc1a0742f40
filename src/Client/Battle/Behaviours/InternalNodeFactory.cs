using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <summary>Makes what a behaviour's nodes need.</summary>
public static class InternalNodeFactory
{
    /// <summary>The node is carried out in the next tick.</summary>
    /// <param name="references">What it says; null for one that says nothing.</param>
    /// <returns>The node, for whoever else wants to hear of its end.</returns>
    public static CompEvent_InternalNode GetInternalNode(
        E_NodeType kind, Dictionary<string, object?>? references, Dictionary<string, object?> flow, Action<FinishedCallBackParams>? onFinished, E_BevNodeSource source)
    {
        var node = BattleScheduler.NewEventEntityWith<CompEvent_InternalNode>();
        node.eNodeType = kind;
        node.references = references;
        node.flow = new(flow); // what other nodes find until then isn't for this one
        node.onFinished = onFinished;
        node.source = source;
        return node;
    }

    /// <summary>What a behaviour knows at its start. The names are those that the tables use.</summary>
    /// <param name="durations">Seconds, by recipient.</param>
    /// <param name="chainSpd">1 for normal speed.</param>
    public static Dictionary<string, object?> FlowTemplate(
        int casterId, int[] recipientIds, float[] durations, Vector3 targetPos, Vector3 targetRot, Vector3 targetScale, float chainSpd) => new()
        {
            ["CasterID"] = casterId,
            ["RecipientID"] = recipientIds,
            ["Duration"] = durations,
            ["TargetPos"] = targetPos,
            ["TargetRot"] = targetRot,
            ["TargetScale"] = targetScale,
            [InternalProcessSys.EntityDic] = new Dictionary<string, int>(),
            ["MainCamera"] = Sys_DataMgr.Get_MainCamera_MarkID(out _),
            ["ChainSpd"] = chainSpd,
        };
}
