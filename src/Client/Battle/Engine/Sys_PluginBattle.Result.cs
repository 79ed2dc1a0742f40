using BattleServerMsg;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>The part that ends a battle and reports its result.</content>
public sealed partial class Sys_PluginBattle
{
    /// <summary>Sends the result to the server, and ends the battle. In battles with rounds, the server ends it.</summary>
    private void OnMsgLogic_CombatResult(BMSG_RESULT message)
    {
        if (comp_Data.ePattern == E_Pattern.Battle)
        {
            var request = NewBattleEnd((BATTLE_RESULT_TYPE)message.result, message.playerId[..message.dataLen], message.defCoreDamage);
            request.LastSkillFps = message.lastSkillFps; // the server ends the battle in frame LastSkillFps or EndFps, whichever is earlier
            request.LastSkillId = message.lastSkillId;
            request.LastSkillRandom = message.lastSkillRandom;
            request.LastSkillCaster = message.lastSkillCaster;
            request.LastSkillTarget = message.lastSkillTarget;
            SendResult(request);
        }
        if (comp_Data.Kind.HasRounds)
        {
            comp_Data.totalTime = comp_Data.roundTime; // totalTime is the time left. The next round has the full time again
        }
        else if (BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE)
        {
            PublishEnd(comp_Data.ePattern == E_Pattern.Record ? ResultInReplay((BATTLE_RESULT_TYPE)message.result) : message.result);
        }
    }

    /// <summary>Reports the damage done to cores so far and ends the battle, because the player has left or time is up.</summary>
    private void OnMsgLogic_GetBattleStatistic(BMSG_STATISTICS_DATA message)
    {
        SendResult(NewBattleEnd(BATTLE_RESULT_TYPE.EPlayerExit, message.playerId[..message.dataLen], message.defCoreDamage));
        PublishEnd(result: 0); // a defeat, until the server's result arrives
    }

    /// <summary>Sends the result to the server. Does nothing for replays, and for battles without a server.</summary>
    private void SendResult(MSG_REQUEST_BATTLE_END request)
    {
        if (comp_Data.ePattern == E_Pattern.Battle && comp_Data.Kind.Process != E_ProcessType.Built_In)
        {
            Send(request);
        }
    }

    /// <summary>Creates the report about the end of the battle, with the damage to cores. Also stores this damage for the result screen.</summary>
    private MSG_REQUEST_BATTLE_END NewBattleEnd(BATTLE_RESULT_TYPE result, ReadOnlySpan<ulong> players, ReadOnlySpan<long> damages)
    {
        var request = new MSG_REQUEST_BATTLE_END
        {
            BattleId = comp_Data.battleID,
            TargetId = comp_Data.targetUID,
            EndFps = comp_Data.serverFPS,
            EndType = result,
        };
        for (var i = 0; i < players.Length; i++)
        {
            if (damages[i] > 0)
            {
                request.PlayerIds.Add(players[i]);
                request.DefCoreDamage.Add(damages[i]);
                comp_Data.TryGetRoleData(players[i])?.CoreDamage = damages[i];
            }
        }
        return request;
    }

    /// <summary>Returns 1 for a victory, otherwise 0. The replay is seen from the attacker's side, unless the local player was the defender.</summary>
    private int ResultInReplay(BATTLE_RESULT_TYPE result)
    {
        var hasAttackerWon = result == BATTLE_RESULT_TYPE.EAtkWin;
        var isDefender = PlayerSys.OwnId == comp_Data.targetUID;
        return hasAttackerWon != isDefender ? 1 : 0;
    }

    /// <param name="result">
    /// In replays, 1 for a victory, 0 for a defeat. In other battles, the result according to the battle rules; the server's result replaces it later.
    /// </param>
    private void PublishEnd(int result)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.BattleEnd
        {
            targetID = comp_Data.targetUID,
            eCombatType = comp_Data.eCombatType,
            ePattern = comp_Data.ePattern,
            battleTime = comp_Data.totalTime,
            result = result,
            items = comp_Data.items,
            resourceses = comp_Data.resources,
        });
    }
}
