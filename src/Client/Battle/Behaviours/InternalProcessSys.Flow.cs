using Vantor.Battle.Components.Events;
using Vantor.Battle.Processing;

namespace Vantor.Battle.Behaviours;

/// <content>
/// The part for nodes that control the course of a behaviour, such as delays. A behaviour is a graph of nodes that shows an attack, a buff or a death.
/// <see cref="Run"/> calls the method for each node.
/// </content>
public sealed partial class InternalProcessSys
{
    /// <summary>Handles the node at the beginning of a behaviour. It does nothing but start the next nodes.</summary>
    private void Process_StartUp(CompEvent_InternalNode node) => _factory.Add<CompEvent_StartUp, Struct_StartUp>(new() { onFinished = node.onFinished });

    /// <summary>Reports that the end of a behaviour was reached.</summary>
    private void Process_EndOver(CompEvent_InternalNode node) => _factory.Add<CompEvent_EndOver, Struct_EndOver>(new() { onFinished = node.onFinished });

    /// <summary>
    /// Waits for <c>delayTime</c> seconds or, with <c>useDynamic</c>, for the duration that the caller of the behaviour has given. With
    /// <c>chainLinked</c>, the time passes at the speed of the behaviour.
    /// </summary>
    private void Process_Delay(CompEvent_InternalNode node)
    {
        var speed = 1f;
        if (Read<bool>(node, "chainLinked"))
        {
            GetChainSpd(node, out speed);
        }
        _factory.Add<CompEvent_Delay, Struct_Delay>(new()
        {
            delayTime = Read<bool>(node, "useDynamic") ? GetDuration(node, index: 0) : Read<float>(node, "delayTime"),
            chainLinkedPar = speed,
            onFinished = node.onFinished,
        });
    }

    /// <summary>Handles a node that lets the behaviour continue only if a condition is met.</summary>
    private void Process_ConditionBranch(CompEvent_InternalNode node)
    {
        var branch = new Struct_ConditionBranch { eFunction = Read<short>(node, "eFunction"), onFinished = node.onFinished };
        if (branch.eFunction == ProcessingSys_ConditionBranch.Compares) // other conditions can have values that aren't numbers
        {
            branch.parameter = Read<float>(node, "parameter");
            branch.conditionEnum = Read<E_ValueCondition>(node, "conditionEnum");
            branch.conditionValue = Read<float>(node, "conditionValue");
        }
        _factory.Add<CompEvent_ConditionBranch, Struct_ConditionBranch>(branch);
    }

    /// <summary>Chooses one of the values in <c>randomSet</c> at random. <c>eFunction</c> says whether their weights count.</summary>
    private void Process_Random(CompEvent_InternalNode node) => _factory.Add<CompEvent_Random, Struct_Random>(new()
    {
        eFunction = Read<short>(node, "eFunction"),
        randomSet = Utility.GetListFromStr<float>(Read<string>(node, "randomSet"), ';'),
        randomWeight = Utility.GetListFromStr<int>(Read<string>(node, "randomWeight"), ';'),
        onFinished = node.onFinished,
    });

    private void Process_PostEvent(CompEvent_InternalNode node) =>
        _factory.Add<CompEvent_PostEvent, Struct_PostEvent>(new() { eventName = Read<string>(node, "eventName"), onFinished = node.onFinished });
}
