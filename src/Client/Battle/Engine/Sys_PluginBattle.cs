using GameUtils;
using Vantor.Battle.Components;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <summary>Lets the battle rules compute the battle frame by frame, and turns their messages into what the player sees.</summary>
public sealed partial class Sys_PluginBattle : EcsSysSingleton<Sys_PluginBattle>
{
    [Injected] private readonly EntityFilter<Comp_TriggerMgr, Comp_MsgLogic> battleFieldFilter = null!;
    [Injected] internal readonly Comp_DataMgr comp_Data = null!;

    /// <summary>Subscriptions to the destruction of a core, disposed at the end of the battle.</summary>
    private readonly List<IDisposable> _coreSubscriptions = [];

    private Sys_PluginBattle()
    {
    }

    /// <summary>The message handlers and the id of the current battle; null if there is none.</summary>
    public static Comp_MsgLogic? comp_MsgLogic { get; private set; }

    /// <summary>Receives the battle rules' messages. A message is only valid during the call.</summary>
    /// <param name="exId">Not used.</param>
    public static void OnLogicCallBack(ulong battleId, int exId, int msgId, ReadOnlySpan<byte> message)
    {
        if (comp_MsgLogic?.Dispatch((BMsgTypes)msgId, message) == false)
        {
            Log.Error("###无效的战斗逻辑消息类型"); // "Invalid type of message from the battle rules."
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
            BattlePlugin.Do_ClientProcess(logic.BattleID, BattleScheduler.singleton.SSliceTime); // the length of the frame in milliseconds
        }
    }

    public override void Destroy()
    {
        comp_MsgLogic = null;
        _coreSubscriptions.DisposeAll();
        base.Destroy();
    }

    /// <summary>Begins to listen to the battle rules, and lets them create the battle. Does nothing if the id isn't that of the current battle.</summary>
    /// <param name="curPlayerId">Passed on to the battle rules, which don't use it.</param>
    /// <param name="random">The seed of all random decisions.</param>
    /// <param name="size">Size of the field in cells.</param>
    /// <param name="time">Milliseconds for the battle, or for each of its rounds.</param>
    public void InitBattle(ulong battleId, E_CombatType type, int curPlayerId, int random, (int x, int y) size, int time)
    {
        if (comp_MsgLogic?.BattleID == battleId)
        {
            RegisterMsg(comp_MsgLogic);
            MessageBroker.Default.Publish(comp_MsgLogic); // for developers who record battles
            Transfer2Dll.Arrange_CreateBattle(battleId, type, curPlayerId, random, size);
            Transfer2Dll.Arrange_SetTotalTime(battleId, time);
        }
    }

    /// <summary>Removes the current battle from the battle rules. Does nothing for another id.</summary>
    public void StopBattle(ulong battleId)
    {
        if (comp_MsgLogic?.BattleID == battleId)
        {
            comp_MsgLogic.UnregisterMsg();
            Transfer2Dll.Arrange_RemoveBattle(battleId);
        }
    }

    /// <summary>Registers the handlers that show what happens in the battle.</summary>
    partial void RegisterMsg(Comp_MsgLogic logic);
}
