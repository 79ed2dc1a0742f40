using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using MsgTypes = Orlen.Butterfly.AutoGenerate.TranslaterDefine.MsgTypes;

namespace Orlen.Butterfly;

/// <summary>Writes down what the rules tell of a trial battle.</summary>
public static class TrialRecorder
{
    /// <summary>Each trial gets a file in the data folder, until the handle is disposed.</summary>
    public static IDisposable Begin()
    {
        Translater.SavePath = Path.Combine(Folders.Data, "records");
        return MessageBroker.Default.Receive<Comp_MsgLogic>().Subscribe(Record);
    }

    private static void Record(Comp_MsgLogic logic)
    {
        if (BattleScheduler.singleton.comp_DataMgr is not { eCombatType: E_CombatType.Trial } battle)
        {
            return;
        }
        Translater.BeginCache(battle.battleID, (int)battle.eCombatType, [.. battle.roleDatas.Values.Select(static role => role.userID)]);
        logic.Action_CreatePlayer += static message => Add(MsgTypes.Create_Player, message.fps, message.fps, message.id);
        logic.Action_CreateEntity += static message => Add(MsgTypes.Create_Entity, message.fps, message.fps, message.id);
        logic.Action_MoveEntity += static message => Add((E_Entity)message.type == E_Entity.Home ? MsgTypes.Move_Home : MsgTypes.Move_Hero, message.fps, message.endFps, message.id);
        logic.Action_LockTarget += static message => Add(MsgTypes.Lock_Target, message.fps, message.endFps, [.. message.ids[..message.dataLen], .. message.targetIds[..message.dataLen]]);
        logic.Action_EntitySkill += static message => Add(MsgTypes.Entity_Attack, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]);
        logic.Action_EntityGetHit += static message => Add(MsgTypes.Entity_GetHit, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]);
        logic.Action_EntityBuffAction += static message => Add(MsgTypes.BuffAction, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]);
        logic.Action_EntityDead += static message => Add(MsgTypes.Entity_Dead, message.fps, message.endFps, [message.atkId, .. message.id[..message.dataLen]]);
        logic.Action_CancelBev += static message => Add(MsgTypes.Cancel_Bev, message.fps, message.fps, message.id[..message.dataLen]);
        logic.Action_SyncPlayer += static message => Add(MsgTypes.Sync_PlayerHP, message.fps, message.fps, message.ids[..message.dataLen]);
        logic.Action_SyncProperty += static message => Add(MsgTypes.Sync_Property, message.fps, message.fps, message.ids[..message.dataLen]);
        logic.Action_OperationConfirm += static message => Add(MsgTypes.Confirm_OP, message.fps, message.fps, message.id);
        logic.Action_CombatResult += static message =>
        {
            Add(MsgTypes.Battle_End, message.fps, message.endFps);
            Translater.SaveCache2File(Translater.EndCache()!);
        };
    }

    private static void Add(MsgTypes kind, int begin, int end, params ReadOnlySpan<int> units) =>
        Translater.AddNewCache(new() { actionType = kind, bFps = begin, eFps = end, recUnits = [.. units] });
}
