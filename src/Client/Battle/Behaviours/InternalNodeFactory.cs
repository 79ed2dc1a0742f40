using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <summary>Creates the nodes of behaviours, and the values that behaviours start with.</summary>
public static class InternalNodeFactory
{
    /// <summary>Creates a node, which is carried out in the next tick.</summary>
    /// <param name="references">The node's parameters; null if it has none.</param>
    /// <param name="flow">The behaviour's present values, by name. The node gets a copy.</param>
    /// <param name="source">Who plays the behaviour: a battle, or the developers' viewer.</param>
    public static CompEvent_InternalNode GetInternalNode(
        E_NodeType kind, Dictionary<string, object?>? references, Dictionary<string, object?> flow, Action<FinishedCallBackParams>? onFinished, E_BevNodeSource source)
    {
        var node = BattleScheduler.NewEventEntityWith<CompEvent_InternalNode>();
        node.eNodeType = kind;
        node.references = references;
        node.flow = new(flow); // a copy, because values that other nodes add until the next tick aren't meant for this one
        node.onFinished = onFinished;
        node.source = source;
        return node;
    }

    /// <summary>Returns the values that every behaviour starts with. Their names are those used in the tables.</summary>
    /// <param name="durations">For each recipient, the seconds until the hit lands.</param>
    /// <param name="targetPos">Where effects can appear, such as the point that a spell strikes.</param>
    /// <param name="targetRot">Rotation for these effects, in degrees. No behaviour uses it or <paramref name="targetScale"/> yet.</param>
    /// <param name="chainSpd">Speed of the behaviour; 1 is normal.</param>
    public static Dictionary<string, object?> FlowTemplate(
        int casterId, int[] recipientIds, float[] durations, Vector3 targetPos, Vector3 targetRot, Vector3 targetScale, float chainSpd) => new()
        {
            ["CasterID"] = casterId,
            ["RecipientID"] = recipientIds,
            ["Duration"] = durations,
            ["TargetPos"] = targetPos,
            ["TargetRot"] = targetRot,
            ["TargetScale"] = targetScale,
            [InternalProcessSys.EntityDic] = new Dictionary<string, int>(), // ids of the entities that the behaviour creates, by name
            ["MainCamera"] = Sys_DataMgr.Get_MainCamera_MarkID(out _),
            ["ChainSpd"] = chainSpd,
        };
}
