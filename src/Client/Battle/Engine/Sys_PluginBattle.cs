using System.Runtime.InteropServices;
using GameUtils;
using Vantor.Battle.Components;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <summary>Lets the engine compute the battle, frame by frame, and makes of what it tells something to be seen.</summary>
public sealed partial class Sys_PluginBattle : EcsSysSingleton<Sys_PluginBattle>
{
    private readonly EntityFilter<Comp_TriggerMgr, Comp_MsgLogic> battleFieldFilter = null!;
    internal readonly Comp_DataMgr comp_Data = null!;

    /// <summary>They wait for a core to go to pieces, which doesn't happen in every battle.</summary>
    private readonly List<IDisposable> _falls = [];

    private Sys_PluginBattle()
    {
    }

    /// <summary>The battle that the engine computes; null without one.</summary>
    public static Comp_MsgLogic? comp_MsgLogic { get; private set; }

    /// <summary>Called by the engine. The record is gone after the call.</summary>
    public static void OnLogicCallBack(ulong battleId, int exId, int msgId, ReadOnlySpan<byte> message)
    {
        if (comp_MsgLogic is not { } logic)
        {
            return;
        }
        switch ((BMsgTypes)msgId)
        {
            case BMsgTypes._BMSG_REFLASH_FPS:
                break;
            case BMsgTypes._BMSG_CREATE_PLAYER:
                Tell(logic.Action_CreatePlayer, message);
                break;
            case BMsgTypes._BMSG_CREATE_ENTITY:
                Tell(logic.Action_CreateEntity, message);
                break;
            case BMsgTypes._BMSG_ENTITY_MOVE:
                Tell(logic.Action_MoveEntity, message);
                break;
            case BMsgTypes._BMSG_LOCK_TARGET:
                Tell(logic.Action_LockTarget, message);
                break;
            case BMsgTypes._BMSG_ENTITY_ATTACK:
                Tell(logic.Action_EntitySkill, message);
                break;
            case BMsgTypes._BMSG_ENTITY_BEATTACK:
                Tell(logic.Action_EntityGetHit, message);
                break;
            case BMsgTypes._BMSG_ENTITY_BUFF:
                Tell(logic.Action_EntityBuffAction, message);
                break;
            case BMsgTypes._BMSG_ENTITY_DEAD:
                Tell(logic.Action_EntityDead, message);
                break;
            case BMsgTypes._BMSG_RESULT:
                Tell(logic.Action_CombatResult, message);
                break;
            case BMsgTypes._BMSG_RELEASE_MAGIC:
                Tell(logic.Action_ReleaseMagic, message);
                break;
            case BMsgTypes._BMSG_CANCEL_BEHAVIOR:
                Tell(logic.Action_CancelBev, message);
                break;
            case BMsgTypes._BMSG_MARK_PARAMETER:
                Tell(logic.Action_SyncPlayer, message);
                break;
            case BMsgTypes._BMSG_SYNC_ENTITY_PROPERTY:
                Tell(logic.Action_SyncProperty, message);
                break;
            case BMsgTypes._BMSG_STATISTICS_DATA:
                Tell(logic.Action_GetBattleStatitics, message);
                break;
            case BMsgTypes._BMSG_REVIVI_HERO:
                Tell(logic.Action_ReviviHero, message);
                break;
            case BMsgTypes._BMSG_OPERATION_CONFIRM:
                Tell(logic.Action_OperationConfirm, message);
                break;
            case BMsgTypes._BMSG_CREATE_ARMY:
                Tell(logic.Action_CreateArmy, message);
                break;
            case BMsgTypes._BMSG_ENTITY_REBIRTH:
                Tell(logic.Action_EntityRebirth, message);
                break;
            case BMsgTypes._BMSG_DESTORY_PLAYER:
                Tell(logic.Action_DestroyPlayer, message);
                break;
            default:
                Log.Error("###无效的战斗逻辑消息类型");
                break;
        }
    }

    public override void Init()
    {
        foreach (var (_, _, logic) in battleFieldFilter)
        {
            comp_MsgLogic = logic;
        }
    }

    public override void Run()
    {
        if (comp_MsgLogic is { logicEnable: true } logic)
        {
            BattlePlugin.Do_ClientProcess(logic.BattleID, BattleScheduler.singleton.SSliceTime);
        }
    }

    public override void Destroy()
    {
        comp_MsgLogic = null;
        _falls.ForEach(static fall => fall.Dispose());
        _falls.Clear();
        base.Destroy();
    }

    public void InitBattle(ulong battleId, E_CombatType type, int curPlayerId, int random, (int x, int y) size, int time)
    {
        if (comp_MsgLogic?.BattleID == battleId)
        {
            RegisterMsg(comp_MsgLogic);
            MessageBroker.Default.Publish(comp_MsgLogic); // developers record it
            Transfer2Dll.Arrange_CreateBattle(battleId, type, curPlayerId, random, size);
            Transfer2Dll.Arrange_SetTotalTime(battleId, time);
        }
    }

    public void StopBattle(ulong battleId)
    {
        if (comp_MsgLogic?.BattleID == battleId)
        {
            comp_MsgLogic.ClearActions();
            Transfer2Dll.Arrange_RemoveBattle(battleId);
        }
    }

    /// <summary>What goes wrong in showing the battle must not break off the rules in the middle of a frame: the others compute on.</summary>
    private static void Tell<T>(Action<T>? handler, ReadOnlySpan<byte> message) where T : struct
    {
        try
        {
            handler?.Invoke(MemoryMarshal.Read<T>(message));
        }
        catch (Exception error)
        {
            Log.Error(error, typeof(T).Name);
        }
    }

    /// <summary>Whoever shows what happens in the battle listens.</summary>
    partial void RegisterMsg(Comp_MsgLogic logic);
}
