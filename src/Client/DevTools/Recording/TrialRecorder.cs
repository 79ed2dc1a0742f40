/*
 * Turns the messages of a practice battle into events and saves them when the battle ends. Begin
 * subscribes to the logic object of each battle; Record checks the kind of battle, opens a
 * recording in Translater and attaches a handler to each list of actions it needs. The handlers
 * keep no state: they pass frames and ids through Add to the current recording, which Translater
 * holds. A combat result or a request for statistics leads to EndRecord, which adds the last event
 * and writes the file.
 */
using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using EventKind = Orlen.Butterfly.AutoGenerate.TranslaterDefine.MsgTypes;

namespace Orlen.Butterfly;

/// <summary>Records practice battles, in which a developer's heroes attack a dungeon. <see cref="Translater"/> saves the recordings.</summary>
public static class TrialRecorder
{
    /// <summary>Saves each practice battle to a file in the data folder, until the returned object is disposed.</summary>
    public static IDisposable Begin()
    {
        // Set before subscribing, because SaveCache2File writes nothing while the path is empty.
        Translater.SavePath = Path.Combine(Folders.Data, "records");
        return MessageBroker.Default.Receive<Comp_MsgLogic>().Subscribe(Record); // sent at the beginning of each battle
    }

    private static void Record(Comp_MsgLogic logic)
    {
        // The pattern also fails if there is no battle data, so battle is not null below.
        if (BattleScheduler.singleton.comp_DataMgr is not { eCombatType: E_CombatType.Trial } battle)
        {
            return;
        }
        // Must come before any event arrives: AddNewCache drops events if there is no recording,
        // and would add them to the previous battle's if there is one.
        Translater.BeginCache(battle.battleID, (int)battle.eCombatType, [.. battle.roleDatas.Values.Select(static role => role.userID)]);
        logic.Action_CreatePlayer.Add(static message => Add(EventKind.Create_Player, message.fps, message.fps, message.id));
        logic.Action_CreateEntity.Add(static message => Add(EventKind.Create_Entity, message.fps, message.fps, message.id));
        logic.Action_MoveEntity.Add(static message => Add((E_Entity)message.type == E_Entity.Home ? EventKind.Move_Home : EventKind.Move_Hero, message.fps, message.endFps, message.id));
        // Only the first dataLen items of each array count. With dataLen 2, ids 5, 6 and targetIds
        // 8, 9 become 5, 6, 8, 9, so targetIds[i] is found at i + dataLen.
        logic.Action_LockTarget.Add(static message => Add(EventKind.Lock_Target, message.fps, message.endFps, [.. message.ids[..message.dataLen], .. message.targetIds[..message.dataLen]]));
        logic.Action_EntitySkill.Add(static message => Add(EventKind.Entity_Attack, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]));
        logic.Action_EntityGetHit.Add(static message => Add(EventKind.Entity_GetHit, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]));
        logic.Action_EntityBuffAction.Add(static message => Add(EventKind.BuffAction, message.fps, message.endFps, [message.id, .. message.taretIds[..message.dataLen]]));
        // Here id is an array, and atkId goes in front of it to keep the attacker first.
        logic.Action_EntityDead.Add(static message => Add(EventKind.Entity_Dead, message.fps, message.endFps, [message.atkId, .. message.id[..message.dataLen]]));
        logic.Action_CancelBev.Add(static message => Add(EventKind.Cancel_Bev, message.fps, message.fps, message.id[..message.dataLen]));
        logic.Action_SyncPlayer.Add(static message => Add(EventKind.Sync_PlayerHP, message.fps, message.fps, message.ids[..message.dataLen]));
        logic.Action_SyncProperty.Add(static message => Add(EventKind.Sync_Property, message.fps, message.fps, message.ids[..message.dataLen]));
        logic.Action_OperationConfirm.Add(static message => Add(EventKind.Confirm_OP, message.fps, message.fps, message.id));
        logic.Action_CombatResult.Add(static message => EndRecord(message.fps, message.endFps));
        // The client asks for the statistics when the battle is given up.
        logic.Action_GetBattleStatitics.Add(static _ => EndRecord(BattleScheduler.singleton.ActionFps, BattleScheduler.singleton.NextAFPS));
    }

    private static void EndRecord(int beginFrame, int endFrame)
    {
        // Added before the recording is saved, so that the file contains it. Its list of units is
        // empty.
        Add(EventKind.Battle_End, beginFrame, endFrame);
        if (Translater.EndCache() is { } record)
        {
            Translater.SaveCache2File(record);
        }
    }

    /// <summary>
    /// Copies the ids into a new list, since a span cannot be stored in the event.
    /// </summary>
    private static void Add(EventKind kind, int beginFrame, int endFrame, params ReadOnlySpan<int> units) =>
        Translater.AddNewCache(new() { actionType = kind, bFps = beginFrame, eFps = endFrame, recUnits = [.. units] });
}
