using BattleServerMsg;
using ItemMsg;
using Vantor.Battle.Components;

namespace Vantor.Battle;

/// <content>
/// The part for the end of a battle: the battle rules have a result, the server answers with rewards, and the field is cleared. A player can also give up,
/// or the server can end the battle first. Then <see cref="Transfer2Dll.RequestQuitBattle"/> makes the battle rules destroy the loser's island.
/// </content>
public sealed partial class BattleScheduler
{
    // Players in the battle's data: ownerUID uses this device, initiatorUID attacks, and targetUID is attacked.

    /// <summary>Number of frames that the battle can continue without the server after its end.</summary>
    private const int _framesAfterEnd = 300;

    private const int _defeat = 0;
    private const int _victory = 1;
    private const int _draw = 2;

    /// <summary>Handles the server's message that the battle is over, or that it doesn't take place.</summary>
    private void Resp_Battle_End(MSG_RESP_BATTLE_END end)
    {
        if (comp_DataMgr?.battleID != end.BattleId || !HasField)
        {
            return;
        }
        switch (end.EndType)
        {
            case BATTLE_RESULT_TYPE.EDefWin or BATTLE_RESULT_TYPE.EAtkWin:
                EndAtFrame(E_EndType.NormalEnd, end).Forget();
                break;
            case BATTLE_RESULT_TYPE.EPlayerExit:
                EndAtFrame(E_EndType.PlayerExit, end).Forget();
                break;
            case BATTLE_RESULT_TYPE.ETimeout:
                EndAfterTimeout(end, comp_DataMgr.ownerUID);
                break;
            case BATTLE_RESULT_TYPE.EPrepareTimeout:
                PublishException(BattleEndType.Msg_Error_Battle_Prepare_Timeout);
                break;
            case BATTLE_RESULT_TYPE.EPlayerExitNotStart:
                FinishBattle(onFinish: null);
                if (end.BForceEnd)
                {
                    PublishException(BattleEndType.Msg_Error_Battle_Player_Exit_Non_Start);
                }
                break;
            default: // a draw, or the server doesn't have this battle
                Internal_EndBattle(E_EndType.NonStart, end);
                break;
        }
    }

    /// <summary>
    /// Ends the battle because time is up for the server. If the battle still continues on this device, the player's island falls now.
    /// </summary>
    private void EndAfterTimeout(MSG_RESP_BATTLE_END end, ulong player)
    {
        // Destroys the island. Returns false if it has fallen before, or if time is up on this device as well.
        var doesIslandFall = Transfer2Dll.RequestQuitBattle(end.BattleId, player);
        if (doesIslandFall && ECombatPhase != E_CombatPhase.SETTLEMENT) // this device hasn't reported its result yet
        {
            Transfer2Dll.RequestStatisticsData(end.BattleId); // the battle rules answer with the damage done so far, which is then reported
        }
        Internal_EndBattle(E_EndType.TimeOut, end, doesIslandFall);
    }

    /// <summary>Ends the battle in any phase, and removes everything that belongs to it.</summary>
    /// <param name="onFinish">Called if there was a battle.</param>
    public void FinishBattle(Action? onFinish)
    {
        _leaveCount++; // a replay that is still loading then doesn't begin
        ClearLoading();
        Requested = false;
        builtInServer?.Dispose();
        builtInServer = null;
        if (ECombatPhase == E_CombatPhase.Exit)
        {
            return;
        }
        Sys_PluginBattle.singleton.StopBattle(comp_DataMgr?.battleID ?? 0);
        Internal_Destroy();
        _world?.Dispose_BattleField();
        _world?.Dispose_MapFight();
        _world?.ECSWorld_Destroy();
        _world = null;
        BattleMessageEnum.Clear();
        ResourcesManager.Instance.UnloadUnusedBundle();
        ECombatPhase = E_CombatPhase.Exit;
        onFinish?.Invoke();
    }

    /// <summary>
    /// Leaves the battle. If its result or a replay is being shown, closes it. Otherwise the player gives up: the battle ends, and the damage done so far
    /// is reported.
    /// </summary>
    public void ForceCloseBattle()
    {
        if (!HasField || comp_DataMgr is not { } data)
        {
            return;
        }
        switch (ECombatPhase)
        {
            case E_CombatPhase.SETTLEMENT:
                FinishBattle(onFinish: null);
                break;
            case E_CombatPhase.IN_BATTLE when data.ePattern == E_Pattern.Record:
                FinishBattle(onFinish: null);
                SceneController.singleton.LeaveBattle();
                break;
            case E_CombatPhase.IN_BATTLE:
                Transfer2Dll.RequestStatisticsData(data.battleID); // the damage done so far
                Transfer2Dll.RequestQuitBattle(data.battleID, data.ownerUID); // destroys the player's island
                break;
            case E_CombatPhase.PREPARE:
                Transfer2Dll.RequestStatisticsData(data.battleID); // the battle rules answer with the damage, which is still 0; this answer ends the battle
                break;
        }
    }

    private static void PublishException(BattleEndType reason)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleException { eException = reason });
    }

    /// <summary>Returns the army ids of a player's heroes.</summary>
    private static List<int> HeroArmies(RoleData? role) =>
        [.. role?.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero).Select(static army => army.ArmyId) ?? []];

    /// <summary>Returns the result for a player on this side: <see cref="_victory"/>, <see cref="_defeat"/> or <see cref="_draw"/>.</summary>
    private static int ResultFor(E_Camp? camp, BATTLE_RESULT_TYPE end) => (camp, end) switch
    {
        (_, BATTLE_RESULT_TYPE.EDraw) => _draw,
        (E_Camp.Attack, BATTLE_RESULT_TYPE.EAtkWin) => _victory,
        (E_Camp.Defend, BATTLE_RESULT_TYPE.EDefWin or BATTLE_RESULT_TYPE.ETimeout or BATTLE_RESULT_TYPE.EPlayerExit) => _victory,
        _ => _defeat,
    };

    /// <summary>Begins the phase in which the result is shown. Called twice: for the result of the battle rules, and for the server's.</summary>
    private void OnBattleEnd(BattleMessageEnum.BattleEnd end)
    {
        ECombatPhase = E_CombatPhase.SETTLEMENT;
        if (end.endType == (short)E_EndType.PlayerExit)
        {
            _world?.comp_MsgLogic?.logicEnable = false; // the battle rules stop
        }
        comp_DataMgr?.serverFPS += _framesAfterEnd;
    }

    /// <summary>Ends the battle when its last frame has been shown, or at once if the server hasn't confirmed that frame.</summary>
    private async Task EndAtFrame(E_EndType type, MSG_RESP_BATTLE_END end)
    {
        await Tasks.Until(() =>
            ActionFps >= end.EndFps || end.EndFps > comp_DataMgr!.serverFPS || comp_DataMgr.battleID != end.BattleId || ECombatPhase == E_CombatPhase.Exit);
        if (ECombatPhase != E_CombatPhase.Exit && comp_DataMgr!.battleID == end.BattleId)
        {
            Internal_EndBattle(type, end);
        }
    }

    /// <summary>Reports the end of the battle, with the server's result and rewards.</summary>
    /// <param name="waitsForFall">Whether the result may wait until an island has fallen.</param>
    private void Internal_EndBattle(E_EndType type, MSG_RESP_BATTLE_END reply, bool waitsForFall = true)
    {
        const int fromServer = 1;
        var data = comp_DataMgr!;
        AddRewards(data, reply.Items, reply.Resources);
        var own = data.TryGetRoleData(data.ownerUID);
        var result = ResultFor(own?.camp, reply.EndType);

        var end = new BattleMessageEnum.BattleEnd
        {
            source = fromServer,
            endType = (short)type,
            targetID = data.targetUID,
            eCombatType = data.eCombatType,
            battleTime = data.totalTime,
            ePattern = data.ePattern,
            result = result,
            exShowVal = reply.ExShowVal,
            items = data.items,
            resourceses = data.resources,
            participantCnt = data.roleDatas.Count,
            atkHeroArmyIDs = HeroArmies(own),
            defHeroArmyIDs = HeroArmies(data.TryGetRoleData(data.targetUID)),
            CheckPointID = reply.ExArg,
            waveCount = reply.ExArg2,
        };

        var doesIslandFall = reply.BForceEnd ? DestroyLosersIsland(data, reply, result) : result != _draw;
        end.bWait = waitsForFall && doesIslandFall && !data.Kind.IsAutomatic; // in automatic battles, no island falls
        if (data.ePattern == E_Pattern.Battle)
        {
            data.Kind.ResultReceived?.Invoke(end);
            if (type is E_EndType.NormalEnd or E_EndType.PlayerExit)
            {
                Post(type == E_EndType.NormalEnd ? SysMessageTypes.SMT_Battle_BattleEnd : SysMessageTypes.SMT_Battle_BattleExit, (int)type, end);
            }
        }
        MessageBroker.Default.Publish(end);
    }

    private static void AddRewards(Comp_DataMgr data, IEnumerable<ITEM_INFO> items, IEnumerable<RESOURCE_INFO> resources)
    {
        data.items.AddRange(items.Select(static item => new RewardItem((int)item.ItemId, (int)item.Count)));
        data.resources.AddRange(resources.Select(static resource => new RewardItem(resource.ResourceType, (int)resource.Count)));
    }

    /// <summary>
    /// Makes the battle rules destroy the loser's island, because the server has ended the battle. Returns false if it was already destroyed.
    /// </summary>
    private static bool DestroyLosersIsland(Comp_DataMgr data, MSG_RESP_BATTLE_END reply, int result)
    {
        // Apart from battles between players, only the homeland defence ends like this. The player defends there, and the initiator attacks.
        var loser = result == _victory ? data.initiatorUID : data.ownerUID;
        if (data.Kind.Process == E_ProcessType.PVP)
        {
            loser = reply.EndType == BATTLE_RESULT_TYPE.EAtkWin ? data.targetUID : data.initiatorUID;
        }
        return Transfer2Dll.RequestQuitBattle(data.battleID, loser);
    }

    /// <summary>Destroys everything on the field, but not the field itself.</summary>
    private static void Internal_Destroy()
    {
        foreach (var entity in Sys_DataMgr.Get_AllEntity(E_Entity.eNull))
        {
            if (entity.Get<Comp_Entity>()?.eEntity is not (E_Entity.Mgr or E_Entity.Static))
            {
                entity.Get<Comp_Animation>()?.DisposeModules();
                entity.Destroy();
            }
        }
    }
}
