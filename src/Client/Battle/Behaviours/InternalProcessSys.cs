/*
 * Translates each waiting node event into battle actions. Run looks up the node's type in a table
 * of Process methods; the chosen method reads the node's own references and the shared flow, then
 * adds its action to the one factory that all of them use. The node's onFinished travels with the
 * action, so a translated node has only been started, not ended.
 */
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <summary>Turns the nodes of behaviours into actions, by reading their parameters.</summary>
public sealed partial class InternalProcessSys : ISystem
{
    [Injected] private readonly EntityFilter<CompEvent_InternalNode>? _nodes = null;
    /// <summary>
    /// ReadCurve is what needs this; without the data or its curve library, movements get a null
    /// curve.
    /// </summary>
    [Injected] private readonly Comp_DataMgr? comp_Data = null;
    private readonly ActionFactory _factory = new();
    /// <summary>
    /// Filled once in the constructor. A node type without an entry here makes its node fail in
    /// Run.
    /// </summary>
    private readonly Dictionary<E_NodeType, Action<CompEvent_InternalNode>> _translators;

    public InternalProcessSys() => _translators = new()
    {
        [E_NodeType.SkillStart] = Process_StartUp,
        [E_NodeType.SkillEnd] = Process_EndOver,
        [E_NodeType.Create] = Process_Create,
        [E_NodeType.Delay] = Process_Delay,
        [E_NodeType.Enable] = Process_Enable,
        [E_NodeType.Destroy] = Process_Destroy,
        [E_NodeType.Sound] = Process_PlaySound,
        [E_NodeType.SetParent] = Process_SetParent,
        [E_NodeType.LineRender] = Process_SetLineRender,
        [E_NodeType.SetScale] = Process_SetScale,
        [E_NodeType.SetPosition] = Process_SetPosition,
        [E_NodeType.SetRotation] = Process_SetRotation,
        [E_NodeType.ConditionBranch] = Process_ConditionBranch,
        [E_NodeType.AnimRandom] = Process_Random,
        [E_NodeType.Animation] = Process_Animation,
        [E_NodeType.DTAnimation] = Process_DTAnimation,
        [E_NodeType.MaterialEffect] = Process_MaterialEffect,
        [E_NodeType.EaseMove] = Process_TweenEaseMove,
        [E_NodeType.EaseBezierPath] = Process_TweenEaseBezierPath,
        [E_NodeType.TweenShake] = Process_TweenShake,
        [E_NodeType.PostEvent] = Process_PostEvent,
        [E_NodeType.RayCastPos] = Process_RayCastPos,
        [E_NodeType.CamGazeTo] = Process_CamGazeTo,
        [E_NodeType.MeleeAtk] = Process_MeleeAtk,
        [E_NodeType.CamMotion] = Process_CameraMotion,
    };

    /// <summary>Turns the new nodes into actions. A node with invalid parameters fails, and its behaviour with it.</summary>
    public void Run()
    {
        foreach (var (entity, node) in _nodes!)
        {
            // Caught per node, so that a parameter such as "abc" for an int fails this node while
            // the loop goes on to the others.
            try
            {
                if (!_translators.TryGetValue(node.eNodeType, out var translate))
                {
                    throw new InvalidOperationException($"NodeType: {node.eNodeType:D} !!!!!!未添加该类型节点的内部运行器,请检查~"); // "No translator has been added for this type of node."
                }
                translate(node);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{node.eNodeType} of a behaviour, {node.source}");
                // Sys_BevAgent raises the route's executing count before it creates a node and
                // lowers it in this callback. Without the call, the count would stay above 0 and
                // the agent would not be removed.
                node.onFinished?.Invoke(new(null, ErrorMsgEnum.NOT_SATISFIED(typeof(CompEvent_InternalNode))));
            }
            // Reached after success and failure alike, so that no node is translated again in the
            // next tick.
            entity.Destroy();
        }
        _factory.Finish(); // all actions of this tick have been added
    }
}
