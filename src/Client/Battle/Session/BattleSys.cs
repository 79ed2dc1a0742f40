using BattleServerMsg;
using Vantor.Battle;

namespace Vantor.Sys.Battle;

/// <summary>Leads what the servers say of battles to the one that is under way.</summary>
public sealed class BattleSys : Sys_Singleton<BattleSys>, ISubSys
{
    public void RegisterMessageCallback()
    {
        var battle = BattleScheduler.singleton;
        Hear(MSG_RESP_PREPARE_BATTLE.Parser, _ => battle.Resp_PrepareBattle());
        Hear(MSG_RESP_BATTLE_MAP_MOSTER.Parser, reply => battle.Handler_OnLinkBattle(reply.Error, reply.BattleId, (E_CombatType)reply.Type));
        Hear(MSG_RESP_BATTLE.Parser, reply => battle.Handler_OnLinkBattle(reply.Error, reply.BattleId, (E_CombatType)reply.Type));
        Hear(MSG_RESP_PRIVATE_MONSTER_BATTLE.Parser, reply => battle.Handler_OnLinkBattle(reply.Error, reply.BattleId, (E_CombatType)reply.Type));
        Hear(MSG_RESP_BATTLE_ARENA.Parser, reply => battle.Handler_OnLinkBattle(reply.Error, reply.BattleId, (E_CombatType)reply.Type));
        Hear(MSG_RESP_DUPLICATE_BATTLE.Parser, reply => battle.Handler_OnLinkBattle(reply.Error, reply.BattleId, (E_CombatType)reply.Type));
        Hear(MSG_RESP_HOMELAND_DEFENCE_BATTLE.Parser, reply => battle.Handler_OnLinkBattle(reply.Error, reply.BattleId, (E_CombatType)reply.Type));
        Hear(MSG_RESP_BATTLE_DATA.Parser, battle.Resp_Battle_Data);
        Hear(MSG_RESP_BATTLE_DATA_END.Parser, battle.Resp_Battle_DataOver);
        Hear(MSG_RESP_BATTLE_START.Parser, battle.Resp_Battle_StartBattle);
        Hear(MSG_NOTIFY_PLAYER_QUIT_BATTLE.Parser, battle.Resp_Battle_PlayerQuited);
        Hear(MSG_RESP_BATTLE_CHANGE_TARGET.Parser, battle.Resp_Battle_ChangeTarget);
        Hear(MSG_RESP_BATTLE_END.Parser, battle.Resp_Battle_End);
        Hear(MSG_RESP_SYNC_FPS.Parser, battle.Resp_SyncFPS);
        Hear(MSG_RESP_PLAYER_RACE_AURA.Parser, battle.Resp_PlayerRaceArua);
        Hear(MSG_RESP_JOIN_BATTLE.Parser, battle.Resp_Battle_JoinBattle);
        Hear(MSG_RESP_HOMELAND_DEFENCE_ROUND.Parser, battle.Resp_HomelandDefenceRound);
    }

    public void Clear() => BattleScheduler.singleton.FinishBattle(null);
}
