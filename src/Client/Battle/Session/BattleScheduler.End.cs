using BattleServerMsg;
using ItemMsg;
using Vantor.Battle.Components;
using Vantor.UI.Battle;

namespace Vantor.Battle;

/// <content>The part for the result of a battle.</content>
public sealed partial class BattleScheduler
{
    // The steps at the end of a battle:
    // 1. The battle rules have a result, or the player gives up. Sys_PluginBattle reports this to the server, and publishes a first BattleEnd message.
    //    (In battles with rounds, it only publishes this message if the player gives up.)
    // 2. The server answers with the result that counts, and with the rewards. Resp_Battle_End receives this answer.
    // 3. When the last frame has been shown, Internal_EndBattle publishes a second BattleEnd message, with the server's result.
    // The server can also end the battle itself, for example when time is up. Then there is no first step.

    /// <summary>Number of frames that the battle can continue after each BattleEnd message, without the server.</summary>
    private const int _framesAfterEnd = 300;

    private const int _defeat = 0;
    private const int _victory = 1;
    private const int _draw = 2;

    /// <summary>Begins the phase in which the result is shown. Called for both BattleEnd messages.</summary>
    private void OnBattleEnd(BattleMessageEnum.BattleEnd end)
    {
        ECombatPhase = E_CombatPhase.SETTLEMENT;
        if (end.endType == (short)E_EndType.PlayerExit)
        {
            _world?.comp_MsgLogic?.logicEnable = false; // the battle rules stop
        }
        comp_DataMgr?.serverFPS += _framesAfterEnd;
    }

    /// <summary>Handles the server's message that the battle is over, or that it doesn't take place.</summary>
    private void Resp_Battle_End(MSG_RESP_BATTLE_END end)
    {
        if (comp_DataMgr?.battleID != end.BattleId || !HasBattlefield)
        {
            return;
        }
        if (!serverDataOver)
        {
            LeaveWithoutData();
            return;
        }
        var isCancelled = end.EndType is BATTLE_RESULT_TYPE.EPrepareTimeout or BATTLE_RESULT_TYPE.EPlayerExitNotStart; // such a battle has no result to show
        var isStillLoading = ECombatPhase == E_CombatPhase.PREPARE && comp_DataMgr.eBattleStatus != 0; // a running battle is still being loaded
        if (isStillLoading && !isCancelled)
        {
            EndWhenLoaded(end).Forget();
            return;
        }
        var isAgainstLivePlayer = comp_DataMgr.Kind.Process == E_ProcessType.PVP; // if such a battle doesn't start, the opponent can be the reason
        switch (end.EndType)
        {
            case BATTLE_RESULT_TYPE.EDefWin or BATTLE_RESULT_TYPE.EAtkWin:
                EndAtFrame(E_EndType.NormalEnd, end).Forget();
                break;
            case BATTLE_RESULT_TYPE.EPlayerExit:
                EndAtFrame(E_EndType.PlayerExit, end).Forget();
                break;
            case BATTLE_RESULT_TYPE.ETimeout:
                var isAttacked = comp_DataMgr.ownerUID == comp_DataMgr.targetUID; // then the player has won
                EndAfterTimeout(end, isAttacked ? comp_DataMgr.initiatorUID : comp_DataMgr.ownerUID);
                break;
            case BATTLE_RESULT_TYPE.EPrepareTimeout when !isAgainstLivePlayer:
                PublishException(BattleEndType.Msg_Error_Battle_Prepare_Timeout);
                break;
            case BATTLE_RESULT_TYPE.EPlayerExitNotStart when !isAgainstLivePlayer && end.BForceEnd && UIMgr.instance.PanelOpened<SelectOpponentPanel>():
                PublishException(BattleEndType.Msg_Error_Battle_Player_Exit_Non_Start); // the player hasn't joined a team's battle in time; the panel leads back
                FinishBattle(onFinish: null); // afterwards, so that CameraMove.LoadingBackFun doesn't take a battle that begins meanwhile for this one
                break;
            case BATTLE_RESULT_TYPE.EPrepareTimeout or BATTLE_RESULT_TYPE.EPlayerExitNotStart: // the server has cancelled the battle, which may still be loading behind clouds
                ErrorAndExitBattle();
                SceneController.singleton.LeaveBattle();
                break;
            default: // a draw, or the server doesn't have this battle
                Internal_EndBattle(E_EndType.NonStart, end); // despite its name, the type is also used for a draw
                break;
        }
    }

    /// <summary>Ends the battle when it is loaded. Before that, no screen could show the result, and the player would stay on the field.</summary>
    private async Task EndWhenLoaded(MSG_RESP_BATTLE_END end)
    {
        await Tasks.Until(() => ECombatPhase != E_CombatPhase.PREPARE || comp_DataMgr!.battleID != end.BattleId);
        Resp_Battle_End(end);
    }

    /// <summary>Ends the battle when its last frame has been shown, or at once if the server hasn't confirmed that frame.</summary>
    private async Task EndAtFrame(E_EndType type, MSG_RESP_BATTLE_END end)
    {
        await Tasks.Until(() => !IsStillOpen() || IsLastFrameShown() || IsLastFrameUnconfirmed());
        if (IsStillOpen())
        {
            Internal_EndBattle(type, end);
        }

        bool IsStillOpen() => ECombatPhase != E_CombatPhase.Exit && comp_DataMgr!.battleID == end.BattleId;
        bool IsLastFrameShown() => ActionFps >= end.EndFps;
        bool IsLastFrameUnconfirmed() => end.EndFps > comp_DataMgr!.serverFPS;
    }

    /// <summary>Ends the battle because time is up. If the battle still continues on this device, destroys the loser's island.</summary>
    private void EndAfterTimeout(MSG_RESP_BATTLE_END end, ulong loser)
    {
        var isIslandDestroyed = Transfer2Dll.RequestQuitBattle(end.BattleId, loser);
        var isResultReported = ECombatPhase == E_CombatPhase.SETTLEMENT;
        if (isIslandDestroyed && !isResultReported)
        {
            Transfer2Dll.RequestStatisticsData(end.BattleId); // the battle rules answer with the damage done so far, which is then reported
        }
        Internal_EndBattle(E_EndType.TimeOut, end, canDelayResult: isIslandDestroyed);
    }

    /// <summary>Reports the end of the battle, with the server's result and rewards.</summary>
    /// <param name="canDelayResult">Whether the result may be shown a little later, so that the player first sees how the loser's island is destroyed.</param>
    private void Internal_EndBattle(E_EndType type, MSG_RESP_BATTLE_END reply, bool canDelayResult = true)
    {
        const int fromServer = 1;
        var data = comp_DataMgr!;
        AddRewards(data, reply.Items, reply.Resources);
        var localPlayer = data.TryGetRoleData(data.ownerUID);
        var result = ResultFor(localPlayer?.camp, reply.EndType);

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
            atkHeroArmyIDs = HeroArmies(localPlayer),
            defHeroArmyIDs = HeroArmies(data.TryGetRoleData(data.targetUID)),
            CheckPointID = reply.ExArg,
            waveCount = reply.ExArg2,
        };

        // With BForceEnd, the server asks to destroy the loser's island now, in case it still exists.
        // Without BForceEnd, the island is already destroyed, except after a draw.
        var isIslandDestroyed = reply.BForceEnd ? DestroyLosersIsland(data, reply, result) : result != _draw;
        end.bWait = isIslandDestroyed && canDelayResult && !data.Kind.IsAutomatic;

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

    /// <summary>Returns the result for a player on this side: <see cref="_victory"/>, <see cref="_defeat"/> or <see cref="_draw"/>.</summary>
    private static int ResultFor(E_Camp? camp, BATTLE_RESULT_TYPE end) => (camp, end) switch
    {
        (_, BATTLE_RESULT_TYPE.EDraw) => _draw,
        (E_Camp.Attack, BATTLE_RESULT_TYPE.EAtkWin) => _victory,
        (E_Camp.Defend, BATTLE_RESULT_TYPE.EDefWin or BATTLE_RESULT_TYPE.ETimeout or BATTLE_RESULT_TYPE.EPlayerExit) => _victory,
        _ => _defeat,
    };

    /// <summary>Returns the army ids of a player's heroes.</summary>
    private static List<int> HeroArmies(RoleData? role) =>
        [.. role?.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero).Select(static army => army.ArmyId) ?? []];

    /// <summary>Destroys the loser's island. Returns false if this isn't possible.</summary>
    private static bool DestroyLosersIsland(Comp_DataMgr data, MSG_RESP_BATTLE_END reply, int result)
    {
        var (localPlayer, attacker, defender) = (data.ownerUID, data.initiatorUID, data.targetUID);
        if (data.Kind.Process == E_ProcessType.PVP)
        {
            return Transfer2Dll.RequestQuitBattle(data.battleID, reply.EndType == BATTLE_RESULT_TYPE.EAtkWin ? defender : attacker);
        }
        // This must be a battle of the Homeland Defence, where the local player defends. In others, the server doesn't set BForceEnd.
        return Transfer2Dll.RequestQuitBattle(data.battleID, result == _victory ? attacker : localPlayer);
    }

    private static void PublishException(BattleEndType reason)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleException { eException = reason });
    }
}
