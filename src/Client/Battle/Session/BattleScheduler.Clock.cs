using BattleServerMsg;

namespace Vantor.Battle;

/// <content>What the clock sets going.</content>
public sealed partial class BattleScheduler
{
    /// <summary>Without a server the battle's own clock confirms the frames.</summary>
    internal void OnSetServerFPS(int fps, int sliceTime) => comp_DataMgr!.serverFPS = fps;

    /// <summary>The server confirms frames, and tells what was done in them. Those that are missing in between are asked for.</summary>
    internal void Resp_SyncFPS(MSG_RESP_SYNC_FPS message)
    {
        if (comp_DataMgr is not { } data || data.battleID != message.BattleId)
        {
            return;
        }
        if (message.FpsBegin != 0 && message.FpsBegin > data.serverFPS + 1)
        {
            Send(new MSG_REQUEST_SYNC_CURRENT_FPS { BattleId = data.battleID, PlayerId = data.ownerUID, CurFps = data.serverFPS });
            return;
        }
        foreach (var action in message.Action)
        {
            TransferOperationData(message.BattleId, action);
        }
        data.serverFPS = message.FpsEnd;
    }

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
        MessageBroker.Default.Publish(new BattleMessageEnum.ActionFpsMsg
        {
            ActionFps = fps,
            SliceTime = sliceTime,
            TotalTime = comp_DataMgr!.totalTime,
        });
        serverSystems?.Run();
    }
}
