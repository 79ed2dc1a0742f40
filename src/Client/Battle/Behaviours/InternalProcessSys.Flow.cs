using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Behaviours;

/// <content>Nodes that steer the behaviour itself.</content>
public sealed partial class InternalProcessSys
{
    private void Process_StartUp(CompEvent_InternalNode node) => _factory.Add<CompEvent_StartUp, Struct_StartUp>(new() { onFinished = node.onFinished });

    private void Process_EndOver(CompEvent_InternalNode node) => _factory.Add<CompEvent_EndOver, Struct_EndOver>(new() { onFinished = node.onFinished });

    private void Process_Delay(CompEvent_InternalNode node) => _factory.Add<CompEvent_Delay, Struct_Delay>(new()
    {
        delayTime = Read<bool>(node, "useDynamic") ? GetDuration(node, 0) : Read<float>(node, "delayTime"),
        chainLinkedPar = Read<bool>(node, "chainLinked") ? GetChainSpd(node) : 1,
        onFinished = node.onFinished,
    });

    private void Process_ConditionBranch(CompEvent_InternalNode node) => _factory.Add<CompEvent_ConditionBranch, Struct_ConditionBranch>(new()
    {
        eFunction = Read<short>(node, "eFunction"),
        parameter = Read<float>(node, "parameter"),
        conditionEnum = Read<E_ValueCondition>(node, "conditionEnum"),
        conditionValue = Read<float>(node, "conditionValue"),
        onFinished = node.onFinished,
    });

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
