using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.BattleEngine;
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
        logic.Hear<BMSG_CREATE_PLAYER>(BMsgTypes._BMSG_CREATE_PLAYER, static message => Add(MsgTypes.Create_Player, message.fps, message.fps, message.id));
        logic.Hear<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY, static message => Add(MsgTypes.Create_Entity, message.fps, message.fps, message.id));
        logic.Hear<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE, static message => Add((E_Entity)message.type == E_Entity.Home ? MsgTypes.Move_Home : MsgTypes.Move_Hero, message.fps, message.endFps, message.id));
        logic.Hear<BMSG_LOCK_TARGET>(BMsgTypes._BMSG_LOCK_TARGET, static message => Add(MsgTypes.Lock_Target, message.fps, message.endFps, [.. message.ids[..message.dataLen], .. message.targetIds[..message.dataLen]]));
        logic.Hear<BMSG_ENTITY_ATTACK>(BMsgTypes._BMSG_ENTITY_ATTACK, static message => Add(MsgTypes.Entity_Attack, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]));
        logic.Hear<BMSG_ENTITY_BEATTACK>(BMsgTypes._BMSG_ENTITY_BEATTACK, static message => Add(MsgTypes.Entity_GetHit, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]));
        logic.Hear<BMSG_ENTITY_BUFF>(BMsgTypes._BMSG_ENTITY_BUFF, static message => Add(MsgTypes.BuffAction, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]));
        logic.Hear<BMSG_ENTITY_DEAD>(BMsgTypes._BMSG_ENTITY_DEAD, static message => Add(MsgTypes.Entity_Dead, message.fps, message.endFps, [message.atkId, .. message.id[..message.dataLen]]));
        logic.Hear<BMSG_CANCEL_BEHAVIOR>(BMsgTypes._BMSG_CANCEL_BEHAVIOR, static message => Add(MsgTypes.Cancel_Bev, message.fps, message.fps, message.id[..message.dataLen]));
        logic.Hear<BMSG_SYNC_PLAYER_PROPERTY>(BMsgTypes._BMSG_MARK_PARAMETER, static message => Add(MsgTypes.Sync_PlayerHP, message.fps, message.fps, message.ids[..message.dataLen]));
        logic.Hear<BMSG_SYNC_ENTITY_PROPERTY>(BMsgTypes._BMSG_SYNC_ENTITY_PROPERTY, static message => Add(MsgTypes.Sync_Property, message.fps, message.fps, message.ids[..message.dataLen]));
        logic.Hear<BMSG_OPERATION_CONFIRM>(BMsgTypes._BMSG_OPERATION_CONFIRM, static message => Add(MsgTypes.Confirm_OP, message.fps, message.fps, message.id));
        logic.Hear<BMSG_RESULT>(BMsgTypes._BMSG_RESULT, static message => End(message.fps, message.endFps));
        logic.Hear<BMSG_STATISTICS_DATA>(BMsgTypes._BMSG_STATISTICS_DATA, static _ => End(BattleScheduler.singleton.ActionFps, BattleScheduler.singleton.NextAFPS)); // it is given up
    }

    private static void End(int begin, int end)
    {
        Add(MsgTypes.Battle_End, begin, end);
        if (Translater.EndCache() is { } record)
        {
            Translater.SaveCache2File(record);
        }
    }

    private static void Add(MsgTypes kind, int begin, int end, params ReadOnlySpan<int> units) =>
        Translater.AddNewCache(new() { actionType = kind, bFps = begin, eFps = end, recUnits = [.. units] });
}
