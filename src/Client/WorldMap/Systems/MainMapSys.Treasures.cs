using AccountMsg;
using MapMsg;
using TreasureMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <content>The part for treasure hunts: islands that the player's treasure maps have revealed, and the monsters that guard the treasures.</content>
public sealed partial class MainMapSys
{
    /// <summary>The last notice about the player's treasures; null before the first one.</summary>
    public MSG_NOTICE_TREASURE? treasureInfo { get; private set; }

    /// <summary>Whether the player has a free treasure map left for today.</summary>
    public bool HasTreasureCanUse => treasureInfo is { } info && (info.TotalPersonalTimes != info.UsedPersonalTimes || info.TotalTeamTimes != info.UsedTeamTimes);

    /// <summary>Uses one of the day's free treasure maps, which reveals a treasure. An earlier treasure disappears.</summary>
    public void RequestUseTreasure(TREASURE_TYPE type) => SendOnce<MSG_RESP_TREASURE_USE>(new MSG_REQUEST_TREASURE_USE { Type = type });

    /// <summary>Requests the guards of treasures that the player can see: those of the player and of team members.</summary>
    public void RequestShowTreasureMonster() => Send(new MSG_REQUEST_MAP_TREASURE_SHOW_MONSTER());

    /// <summary>Requests the player's treasure islands, and the guards of treasures.</summary>
    public void AskForTreasures()
    {
        RequestRefreshTreasure();
        RequestShowTreasureMonster();
    }

    /// <summary>Removes the guards of treasures that belong to players who have left the team.</summary>
    public void ClearLocalTreasureMonster()
    {
        if (map == null)
        {
            return;
        }
        foreach (var monster in mHomeLayerLogic.data.GetUnitDatas(EUnitType.TreasureMonster).OfType<TreasureMonsterData>().ToArray())
        {
            if (monster.ownerId != PlayerSys.OwnId && !TeamController.singleton.IsTeammateToSelf(monster.ownerId))
            {
                RemoveResident(monster);
            }
        }
    }

    private void RegisterTreasureMessageCallBack()
    {
        Hear(MSG_RESP_TREASURE_OPEN.Parser, ON_MSG_RESP_TREASURE_OPEN);
        Hear(MSG_RESP_TREASURE_REFRESH.Parser); // only logged
        Hear(MSG_NOTICE_TREASURE.Parser, ON_MSG_NOTICE_TREASURE);
        Hear(MSG_NOTICE_ADD_TREASURE.Parser, ON_MSG_NOTICE_ADD_TREASURE);
        Hear(MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO.Parser, ON_MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO);
        Hear(MSG_MAP_MONSTER_TREASURE_INFO.Parser, ON_MSG_MAP_MONSTER_TREASURE_INFO);
        Hear(MSG_RESP_MAP_TREASURE_SHOW_MONSTER.Parser); // only logged
        Hear(MSG_RESP_TREASURE_USE.Parser, ON_MSG_RESP_TREASURE_USE);
        HearNewDay(RequestRefreshTreasure); // for the day's free treasure maps
    }

    private static void ON_MSG_RESP_TREASURE_OPEN(MSG_RESP_TREASURE_OPEN reply)
    {
        if (reply.RetCode == 0)
        {
            Post(SysMessageTypes.SMT_Treasure_Opened, 0, reply);
            return;
        }
        MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"MSG_RESP_TREASURE_OPEN ret_code:{reply.RetCode}", SharedTexts.TargetIsGone);
    }

    private static void ON_MSG_RESP_TREASURE_USE(MSG_RESP_TREASURE_USE reply)
    {
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"MSG_RESP_TREASURE_USE ret_code:{reply.RetCode}");
        }
    }

    /// <summary>Shows an island for each treasure that hasn't been dug up, and removes all other treasure islands.</summary>
    private void ON_MSG_NOTICE_TREASURE(MSG_NOTICE_TREASURE notice)
    {
        treasureInfo = notice;
        Post(SysMessageTypes.SMT_Treasure_NoticeResfresh, result: 0, data: 0);
        if (map == null)
        {
            return;
        }
        var outdated = mHomeLayerLogic.data.GetUnitDatas(EUnitType.TreasureNpc).ToDictionary(static island => island.id);
        foreach (var treasure in notice.Data.Values.Where(static treasure => treasure.Status != TREASURE_STATUS.TsUnlock)) // TsUnlock: dug up
        {
            outdated.Remove(treasure.Id);
            AddResident(treasure.ConvertToTreasureNpcData(map));
            RequestShowTreasureMonster(); // sent at most once, because a player has only one treasure at a time
        }
        foreach (var island in outdated.Values)
        {
            RemoveResident(island);
            Post(SysMessageTypes.SMT_Treasure_Destroy, 0, island.id);
        }
    }

    private void ON_MSG_NOTICE_ADD_TREASURE(MSG_NOTICE_ADD_TREASURE notice)
    {
        if (map != null)
        {
            var island = notice.Data.ConvertToTreasureNpcData(map);
            AddResident(island);
            Post(SysMessageTypes.SMT_Treasure_NoticeAdd, 0, island);
        }
    }

    private void ON_MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO(MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO message)
    {
        foreach (var monster in message.MonsterList)
        {
            ON_MSG_MAP_MONSTER_TREASURE_INFO(monster);
        }
    }

    private void ON_MSG_MAP_MONSTER_TREASURE_INFO(MSG_MAP_MONSTER_TREASURE_INFO record)
    {
        if (map != null)
        {
            var monster = record.ConvertToTreasureMonsterData(map);
            monster.isFirstCreated = mHomeLayerLogic.GetUnitLogic(EUnitType.TreasureMonster, monster.id) == null;
            AddResident(monster);
        }
    }

    /// <summary>Adds a unit that stays loaded wherever the camera is.</summary>
    private void AddResident(UnitData unit)
    {
        mHomeLayerLogic.AddUnitLogic(unit);
        mHomeLayerLogic.AddToResidentRoleCache(unit.uType, unit.id);
    }

    private void RemoveResident(UnitData unit)
    {
        mHomeLayerLogic.RemoveFromResidentRoleCache(unit.uType, unit.id);
        mHomeLayerLogic.RemoveUnitLogic(unit.uType, unit.id);
    }
}
