using MapMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <content>The part for monsters, and for the player's attacks on them.</content>
public sealed partial class MapSys
{
    /// <param name="model">The kind of monster. EAtkMonsterMonsterSiege also stands for the monsters in a guild's hunt.</param>
    public void RequestAttackMonster(ulong monster, EM_ATK_MONSTER_MODEL model)
    {
        Send(new MSG_REQUEST_MAP_ATK_MONSTER { AtkMonsterId = monster, AtkMonsterModel = model });
        PrepareDeath(monster);
    }

    /// <summary>Attacks the guard of a treasure. The request contains the id of the treasure's owner, by which the server finds the guard.</summary>
    public void RequestAttackTreasureMonster(ulong monster, EM_ATK_MONSTER_MODEL model)
    {
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.TreasureMonster, monster) is TreasureMonsterData data)
        {
            Send(new MSG_REQUEST_MAP_ATK_MONSTER { AtkMonsterId = data.ownerId, AtkMonsterModel = model });
            PrepareDeath(monster);
        }
    }

    private static void HearMonsterMessages()
    {
        Hear(MSG_PUSH_MAP_MONSTER_COMMON_FACADE_STATE.Parser, ON_MSG_PUSH_MAP_MONSTER_COMMON_FACADE_STATE);
        Hear(MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Parser, ON_MSG_PUSH_MAP_MONSTER_COMMON_DEATH);
        Hear(MSG_RESP_MAP_MONSTER_LORD_INFO.Parser, ON_MSG_RESP_MAP_MONSTER_LORD_INFO);
        Hear(MSG_RESP_MAP_ATK_MONSTER.Parser, ON_MSG_RESP_MAP_ATK_MONSTER);
        Hear(MSG_MAP_MONSTER_SIEGE.Parser, ON_MSG_MAP_MONSTER_SIEGE);
        Hear(MSG_MAP_MONSTER_SIEGE_NPC.Parser, ON_MSG_MAP_MONSTER_SIEGE_NPC);
        Hear<BattleMessageEnum.BattleEnd>(SysMessageTypes.SMT_Battle_BattleEnd, StoreBattleResult);
    }

    /// <summary>Prepares a task that shows the monster's death if the player wins the battle.</summary>
    private static void PrepareDeath(ulong monster)
    {
        var map = WorldMapSystem.Instance.currentMap;
        // The type Monster includes all kinds of monsters, such as the guards of treasures.
        if (WorldMapSystem.Instance.GetUnitLogic(EUnitType.Monster, monster) is { data: var data } && map != null)
        {
            map.delayTaskMgr.DropDelayTasks<DelayDieTask>();
            map.delayTaskMgr.PushCacheDelayTask(new DelayDieTask(map, data));
        }
    }

    /// <summary>Stores the result of a battle for the tasks of the map, which is entered right after this.</summary>
    private static void StoreBattleResult(BattleMessageEnum.BattleEnd end)
    {
        var map = WorldMapSystem.Instance.currentMap;
        if (map != null)
        {
            map.delayTaskMgr.SetCacheParam(DelayDieTask.BattleResult, new BattleResult(end.endType, (short)end.eCombatType, (int)end.ePattern, end.result, end.participantCnt));
            map.delayTaskMgr.RegisterDelayTasks(); // lets them run when the map is entered
        }
    }

    /// <summary>Adds a unit to the map on which the player is, or updates it there. Returns null if there is no map.</summary>
    private static UnitLogic? AddToCurrentMap(Func<MapBase, UnitData> convert)
    {
        var map = WorldMapSystem.Instance.currentMap;
        return map == null ? null : map.logic.homeLayerLogic.AddUnitLogic(convert(map));
    }

    private static void ON_MSG_MAP_MONSTER_SIEGE(MSG_MAP_MONSTER_SIEGE record) => ShowSiegeMonster(record, isNew: false);

    private static void ON_MSG_MAP_MONSTER_SIEGE_NPC(MSG_MAP_MONSTER_SIEGE_NPC record) => AddToCurrentMap(map => record.ConvertToSiegeNpcData(map));

    /// <summary>Adds or updates a monster of a siege or of a guild's hunt.</summary>
    /// <param name="isNew">Whether the monster has only just appeared.</param>
    private static void ShowSiegeMonster(MSG_MAP_MONSTER_SIEGE record, bool isNew)
    {
        var shown = AddToCurrentMap(map =>
        {
            var monster = record.ConvertToSiegeMonsterData(map);
            monster.isFirstCreated = isNew || WorldMapSystem.Instance.GetUnitLogic(EUnitType.SiegeMonster, record.Id) == null;
            return monster;
        });
        (shown as SiegeMonsterLogic)?.BeginMoveFollowPath(record.ConvertToPathData());
    }

    private static void ON_MSG_PUSH_MAP_MONSTER_COMMON_FACADE_STATE(MSG_PUSH_MAP_MONSTER_COMMON_FACADE_STATE message)
    {
        if (message.MonsterLord is { } lord)
        {
            AddToCurrentMap(map => lord.ConvertToLordMonsterData(map));
            WorldMapSystem.LogWarning("领主Boss状态变更  id {0}  atttak count = {1}", lord.Id, lord.AtkPlayerIdList.Count); // "The state of a lord has changed"
        }
        foreach (var guard in message.MonsterLordGuardList)
        {
            AddToCurrentMap(map => guard.ConvertToLordGuardMonsterData(map));
            WorldMapSystem.LogWarning("领主小怪状态变更  id {0}  atttak count = {1}", guard.Id, guard.AtkPlayerIdList.Count); // "The state of a lord's guard has changed"
        }
    }

    private static void ON_MSG_RESP_MAP_MONSTER_LORD_INFO(MSG_RESP_MAP_MONSTER_LORD_INFO reply)
    {
        var info = reply.ConvertToLordMonsterInfoData();
        WorldMapSystem.LogWarning("death_tm:{0} now:{1} left:{2}", info.deathTime, SysMgr.Now, SysMgr.GetInstance().SecondsUntil(info.deathTime));
        Post(SysMessageTypes.SMT_WorldMap_GetLordMonsterInfoResp, reply.RetCode, info);
    }

    /// <summary>Removes monsters from the map. Only those that were defeated are shown dying.</summary>
    private static void ON_MSG_PUSH_MAP_MONSTER_COMMON_DEATH(MSG_PUSH_MAP_MONSTER_COMMON_DEATH message)
    {
        if (WorldMapSystem.Instance.currentMap == null)
        {
            return;
        }
        foreach (var death in message.DeathList)
        {
            var isDefeated = death.DeathReason == MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.EM_MONSTER_DEATH_REASON.AtkDeath;
            if (WorldMapSystem.Instance.GetUnitLogic(EUnitType.Monster, death.MonsterId) is { } monster)
            {
                if (isDefeated)
                {
                    monster.data.state = EUnitState.Death;
                    monster.NotifyDataChanged();
                }
                monster.layerLogic.RemoveUnitLogic(monster.data.uType, death.MonsterId);
            }
            // The following calls do nothing if the monster isn't a lord (a strong monster) of the siege.
            if (isDefeated)
            {
                MainMapSys.GetInstance().ShowLordDefeat(death.MonsterId);
            }
            MainMapSys.GetInstance().RemoveSiegeLord(death.MonsterId);
        }
    }

    /// <summary>
    /// Returns the log line for the answer to an attack; null for answers that are only shown to the player. The Chinese lines say the same as the names of
    /// the codes.
    /// </summary>
    private static string? GetLogLine(MapRetCode result) => result switch
    {
        MapRetCode.Msg_Error_Map_None => "请求攻击怪物 成功  返回码 = ",
        MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone => "请求攻击怪物 玩家城堡状态不为空闲  返回码 = ",
        MapRetCode.Msg_Error_Map_MonsterNotExist or MapRetCode.Msg_Error_Map_Monster_Not_Exit => "请求攻击怪物 怪物不存在 返回码 = ",
        MapRetCode.Msg_Error_Map_AtkDirect => "请求攻击怪物 方向错误 返回码 = ",
        MapRetCode.Msg_Error_Map_AtkPoint => "请求攻击怪物 攻击所在位置不符 返回码 = ",
        MapRetCode.Msg_Error_Map_MonsterAtkPlayerLimit => "请求攻击怪物 怪物攻击人数上限 返回码 = ",
        MapRetCode.Msg_Error_Map_NotSameTeamOrGuild => "请求攻击怪物 非同队伍或非同盟 返回码 = ",
        MapRetCode.Msg_Error_Map_PlayerState => "玩家状态不对 返回码 = ",
        MapRetCode.Msg_Error_Map_MonsterBeAtking => "请求攻击怪物 怪物正在被攻击中 返回码 = ",
        MapRetCode.Msg_Error_Map_Invincible or MapRetCode.Msg_Error_Map_NotAttackTm or MapRetCode.Msg_Error_Map_AtkCnt => null,
        _ => "请求攻击怪物 失败 返回码 = ",
    };

    private static void ON_MSG_RESP_MAP_ATK_MONSTER(MSG_RESP_MAP_ATK_MONSTER reply)
    {
        const int monsterIsAttackedText = 202052;
        const int cannotAttackSameMonsterText = 85531;
        if (GetLogLine((MapRetCode)reply.RetCode) is { } line)
        {
            WorldMapSystem.LogWarning("{0}{1}", line, reply.RetCode);
        }
        if (reply.RetCode == 0)
        {
            return;
        }
        var map = WorldMapSystem.Instance.currentMap;
        if (map != null)
        {
            map.delayTaskMgr.DropDelayTasks<DelayDieTask>();
        }
        var hasAttacksLeft = reply.Arg1 != 0;
        var text = (MapRetCode)reply.RetCode switch
        {
            MapRetCode.Msg_Error_Map_MonsterNotExist or MapRetCode.Msg_Error_Map_PlayerState or MapRetCode.Msg_Error_Map_Monster_Not_Exit => SharedTexts.TargetIsGone,
            MapRetCode.Msg_Error_Map_MonsterAtkPlayerLimit => SharedTexts.NoRoomForAttackers,
            MapRetCode.Msg_Error_Map_NotSameTeamOrGuild => SharedTexts.TargetIsBusy, // the monster guards the treasure of another player
            MapRetCode.Msg_Error_Map_MonsterBeAtking => monsterIsAttackedText,
            MapRetCode.Msg_Error_Map_Invincible or MapRetCode.Msg_Error_Map_NotAttackTm => SharedTexts.TargetIsProtected,
            MapRetCode.Msg_Error_Map_AtkCnt when map is GuildHuntingMap => hasAttacksLeft ? cannotAttackSameMonsterText : SharedTexts.NoHuntAttacks,
            _ => 0,
        };
        if (text != 0)
        {
            Toast(text);
        }
    }
}
