using AccountMsg;
using MapMsg;
using TreasureMsg;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <content>Treasure hunts: islands that a player's maps have shown, and the monsters that guard what they hide.</content>
public sealed partial class MainMapSys
{
    /// <summary>What the server told last; null before it has told anything.</summary>
    public MSG_NOTICE_TREASURE? treasureInfo { get; private set; }

    /// <summary>There is a map left for today.</summary>
    public bool HasTreasureCanUse => treasureInfo is { } info && (info.TotalPersonalTimes != info.UsedPersonalTimes || info.TotalTeamTimes != info.UsedTeamTimes);

    /// <summary>A map shows a treasure. One that is there already goes.</summary>
    public void RequestUseTreasure(TREASURE_TYPE type) => SendOnce<MSG_RESP_TREASURE_USE>(new MSG_REQUEST_TREASURE_USE { Type = type });

    /// <summary>Which monsters of treasures the player can see: his own, and those of his team.</summary>
    public void RequestShowTreasureMonster() => Send(new MSG_REQUEST_MAP_TREASURE_SHOW_MONSTER());

    public void AskForTreasures()
    {
        RequestRefreshTreasure();
        RequestShowTreasureMonster();
    }

    /// <summary>Whoever has left the team takes his monsters with him.</summary>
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
                Remove(monster);
            }
        }
    }

    private void RegisterTreasureMessageCallBack()
    {
        Hear(MSG_RESP_TREASURE_OPEN.Parser, ON_MSG_RESP_TREASURE_OPEN);
        Hear(MSG_RESP_TREASURE_REFRESH.Parser);
        Hear(MSG_NOTICE_TREASURE.Parser, ON_MSG_NOTICE_TREASURE);
        Hear(MSG_NOTICE_ADD_TREASURE.Parser, ON_MSG_NOTICE_ADD_TREASURE);
        Hear(MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO.Parser, ON_MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO);
        Hear(MSG_MAP_MONSTER_TREASURE_INFO.Parser, ON_MSG_MAP_MONSTER_TREASURE_INFO);
        Hear(MSG_RESP_MAP_TREASURE_SHOW_MONSTER.Parser);
        Hear(MSG_RESP_TREASURE_USE.Parser, ON_MSG_RESP_TREASURE_USE);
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

    /// <summary>Islands stand for exactly those treasures that are still closed.</summary>
    private void ON_MSG_NOTICE_TREASURE(MSG_NOTICE_TREASURE notice)
    {
        treasureInfo = notice;
        Post(SysMessageTypes.SMT_Treasure_NoticeResfresh, 0, 0);
        if (map == null)
        {
            return;
        }
        var gone = mHomeLayerLogic.data.GetUnitDatas(EUnitType.TreasureNpc).ToDictionary(static island => island.id);
        foreach (var treasure in notice.Data.Values.Where(static treasure => treasure.Status != TREASURE_STATUS.TsUnlock))
        {
            gone.Remove(treasure.Id);
            Put(treasure.ConvertToTreasureNpcData(map));
            RequestShowTreasureMonster();
        }
        foreach (var island in gone.Values)
        {
            Remove(island);
            Post(SysMessageTypes.SMT_Treasure_Destroy, 0, island.id);
        }
    }

    private void ON_MSG_NOTICE_ADD_TREASURE(MSG_NOTICE_ADD_TREASURE notice)
    {
        if (map != null)
        {
            var island = notice.Data.ConvertToTreasureNpcData(map);
            Put(island);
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
            Put(monster);
        }
    }

    /// <summary>It is there wherever the player looks.</summary>
    private void Put(UnitData unit)
    {
        mHomeLayerLogic.AddUnitLogic(unit);
        mHomeLayerLogic.AddToResidentRoleCache(unit.uType, unit.id);
    }

    private void Remove(UnitData unit)
    {
        mHomeLayerLogic.RemoveFromResidentRoleCache(unit.uType, unit.id);
        mHomeLayerLogic.RemoveUnitLogic(unit.uType, unit.id);
    }
}
