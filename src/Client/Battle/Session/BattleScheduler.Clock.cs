using Vantor.Battle.Define;

namespace Vantor.Battle;

/// <content>What the clock sets going.</content>
public sealed partial class BattleScheduler
{
    private void OnClientUpdate(int fps, int sliceTime)
    {
        CSliceTime = sliceTime;
        Tween.AdvanceManual(sliceTime / 1000f);
        runtimeSystems?.Run();
    }

    private void OnLogicFrameUpdate(int fps, int sliceTime)
    {
        SSliceTime = sliceTime;
        if (ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            comp_DataMgr!.totalTime -= sliceTime;
        }
        var message = BattleMessageEnum.Create<BattleMessageEnum.ActionFpsMsg>();
        (message.ActionFps, message.SliceTime, message.TotalTime) = (fps, sliceTime, comp_DataMgr!.totalTime);
        MessageBroker.Default.Publish(message);
        serverSystems?.Run();
    }
}
