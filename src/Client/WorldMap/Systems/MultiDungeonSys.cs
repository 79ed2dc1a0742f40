using DuplicateMsg;
using Google.Protobuf;
using MapMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Arena.Peak;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of team dungeons: their monsters, the players in them, and the player's attacks.</summary>
/// <remarks>The Chinese words in log lines translate the name beside them. The lines report ordinary events, although they are warnings.</remarks>
public sealed class MultiDungeonSys : MapKindSys<MultiDungeonSys, MultiDungeonMap>, ISubSys
{
    /// <summary>Milliseconds in which an island reaches its opponent, whatever the distance.</summary>
    private const int _approachMilliseconds = 666;

    /// <summary>Id of the dungeon whose map is loaded; -1 for none.</summary>
    public int dungeonId => map == null ? -1 : map.dungeonSceneInfo.Id;

    /// <summary>Text id of the chapter that the player has chosen; 0 for none.</summary>
    public int chapter { get; set; }

    /// <summary>Text id of the title: the chapter's name, or the dungeon's name if no chapter is chosen.</summary>
    public int Title => chapter != 0 || map == null ? chapter : map.dungeonSceneInfo.Name;

    public override EM_MAP_TYPE mapType => EM_MAP_TYPE.EMapTypeTeamDuplicate;

    protected override bool IsReady => map != null && map.isEnter;

    protected override bool SmoothsIslandMovement => false;

    protected override bool FollowersJump => false;

    public void RegisterMessageCallback()
    {
        Hear(MSG_NOTICE_TEAM_DUPLICATE_INFO.Parser, ON_MSG_NOTICE_TEAM_DUPLICATE_INFO);
        Hear(MSG_RESP_CHALLENGE_TEAM_DUPLICATE.Parser, ON_MSG_RESP_CHALLENGE_TEAM_DUPLICATE);
        Hear(MSG_PUSH_MAP_EXIT_DUPLICATE.Parser, ON_MSG_PUSH_MAP_EXIT_DUPLICATE);
        Hear(MSG_NOTICE_MONSTER_UPDATE.Parser, ON_MSG_NOTICE_MONSTER_UPDATE);
        Hear(MSG_NOTICE_EVENT.Parser, ON_MSG_NOTICE_EVENT);
        Hear(MSG_NOTICE_CREATE_MONSTER.Parser, ON_MSG_NOTICE_CREATE_MONSTER);
        Hear(MSG_RESP_NPC_INTERACTION.Parser, ON_MSG_RESP_NPC_INTERACTION);
    }

    public override void Clear()
    {
        chapter = 0;
        base.Clear();
    }

    public void RequestExit()
    {
        Log.Warning("RequestExit - 请求离开多人副本");
        Send(new MSG_REQUEST_EXIT_TEAM_DUPLICATE());
    }

    public void RequestChallenge(ulong monster)
    {
        Log.Warning("RequestChallenge - 请求多人组队副本挑战");
        Send(new MSG_REQUEST_CHALLENGE_TEAM_DUPLICATE { MonsterId = monster });
    }

    /// <param name="start">True when the conversation starts, false when it ends.</param>
    public void RequestNpcInteraction(int npcId, bool start)
    {
        Log.Warning("RequestNpcInteraction - 请求任务NPC对话/采集/打怪 ");
        Send(new MSG_REQUEST_NPC_INTERACTION { NpcId = npcId, Start = start });
    }

    protected override void HandleStoredMessage(IMessage message) => OnReceiveTeamDuplicateInfo((MSG_NOTICE_TEAM_DUPLICATE_INFO)message);

    /// <summary>Removes only the island of the player who has left. The players who follow this island are still in the dungeon.</summary>
    protected override void OnOffline(CastleState record) => RemoveFromMap(IdOf(record));

    protected override void UpdateHome(HomeLogic shownIsland, HomeData home, CastleState record)
    {
        WorldMapSystem.LogWarning("CommonAddRoleToWorldMap - id:{0} Status:{1} Pos:{2}", home.id, record.Status, home.worldPos);
        var from = map!.GetServerWorldPosByClientWorldPos(shownIsland.data.worldPos);
        var to = new Vector2Int(home.role.posX, home.role.posY);
        if (record.Status == EM_PLAYER_CASTLE_STATUS.EAtkMonster && from != to)
        {
            // The start time stays 0, so the end time is the duration.
            SailFromShownPosition(shownIsland, home, new PathData { unitId = home.id, endTime = _approachMilliseconds, points = [from, to] });
        }
        else if (record.ConvertToPathData() is { } path)
        {
            SailFromShownPosition(shownIsland, home, path);
        }
        else if (shownIsland.data.state == EUnitState.Move)
        {
            OnReceiveMoveEndData(home.id, to);
        }
        else
        {
            mHomeLayerLogic.AddUnitLogic(home);
        }
    }

    private void ON_MSG_RESP_NPC_INTERACTION(MSG_RESP_NPC_INTERACTION reply)
    {
        if (map != null)
        {
            Log.Info($"ON_MSG_RESP_NPC_INTERACTION - 请求交互NPC返回:{reply.RetCode}");
        }
    }

    private void ON_MSG_NOTICE_TEAM_DUPLICATE_INFO(MSG_NOTICE_TEAM_DUPLICATE_INFO notice)
    {
        if (map == null)
        {
            StoreMessage(notice);
            return;
        }
        OnReceiveTeamDuplicateInfo(notice);
    }

    /// <summary>Shows the dungeon's monsters and players. The player's own island is added first.</summary>
    private void OnReceiveTeamDuplicateInfo(MSG_NOTICE_TEAM_DUPLICATE_INFO notice)
    {
        foreach (var monster in notice.MonsterData)
        {
            mHomeLayerLogic.AddUnitLogic(monster.ConvertToMonsterData(map!));
        }
        var own = notice.PlayerData.Where(static player => IdOf(player) == PlayerSys.OwnId).Take(1);
        foreach (var player in own.Concat(notice.PlayerData)) // the player's own island comes again here, which only updates it
        {
            CommonAddRoleToWorldMap(player);
        }
        Log.Warning("ON_MSG_NOTICE_TEAM_DUPLICATE_INFO - 收到通知组队副本信息");
    }

    /// <summary>Requests the battle if the server has accepted the challenge.</summary>
    private void ON_MSG_RESP_CHALLENGE_TEAM_DUPLICATE(MSG_RESP_CHALLENGE_TEAM_DUPLICATE reply)
    {
        if (map == null)
        {
            return;
        }
        if (reply.RetCode == 0)
        {
            CloudPlayer.GetInstance().SearchCloudOut(); // opens the clouds if they still cover the screen
            UIMgr.instance.ClosePanelImmediately<RealTimeMatchingPanel>(); // stops a search in the Peak Arena, whose battle would replace this one
            BattleScheduler.singleton.RequestBattle(E_CombatType.TeamDungeon, dungeonId); // the server already has the monster's id from the challenge
        }
        Log.Warning($"ON_MSG_RESP_CHALLENGE_TEAM_DUPLICATE:{reply.RetCode}");
    }

    private void ON_MSG_PUSH_MAP_EXIT_DUPLICATE(MSG_PUSH_MAP_EXIT_DUPLICATE message)
    {
        if (message.UserId == PlayerSys.OwnId)
        {
            RemoveStoredMessages();
            if (map != null && !map.isEnter)
            {
                RemoveMonsters(); // the map is kept during a battle, and the next visit can begin on it
            }
            TeamController.singleton.ClearAllTeamInfo(MSG_MAP_TEAM_REASON.ETeamReasonEntryMap); // on the world map, the server sends the team again
            SceneController.singleton.LeaveMultiDungeon();
        }
        else if (map != null)
        {
            RemoveIsland(message.UserId);
        }
    }

    private void RemoveMonsters()
    {
        foreach (var monster in mHomeLayerLogic.data.GetUnitDatas(EUnitType.NormalMonster).ToArray())
        {
            mHomeLayerLogic.RemoveUnitLogic(monster.uType, monster.id);
        }
    }

    private void ON_MSG_NOTICE_MONSTER_UPDATE(MSG_NOTICE_MONSTER_UPDATE notice)
    {
        WorldMapSystem.LogWarning("ON_MSG_NOTICE_MONSTER_UPDATE id:{0} hp:{1} status:{2}", notice.Id, notice.Hp, notice.Status);
        if (map == null || !Enum.IsDefined(notice.Status) || mHomeLayerLogic.GetUnitLogic(EUnitType.Monster, notice.Id) is not { data: MonsterData monster } logic)
        {
            return;
        }
        if (notice.Status != EM_MONSTER_STATUS.EMonsterDeath)
        {
            monster.attackPlayers = notice.Status == EM_MONSTER_STATUS.EMonsterAtk ? [.. notice.AtkPlayerIdList] : [];
        }
        logic.SetState(notice.Status switch
        {
            EM_MONSTER_STATUS.EMonsterAtk => EUnitState.Attack,
            EM_MONSTER_STATUS.EMonsterDeath => EUnitState.Death,
            _ => EUnitState.Idle,
        });
    }

    private void ON_MSG_NOTICE_CREATE_MONSTER(MSG_NOTICE_CREATE_MONSTER notice)
    {
        foreach (var record in map == null ? [] : notice.Data.ToArray())
        {
            var monster = record.ConvertToMonsterData(map!);
            monster.isFirstCreated = mHomeLayerLogic.GetUnitLogic(monster.uType, monster.id) == null;
            mHomeLayerLogic.AddUnitLogic(monster);
        }
    }

    /// <summary>Plays an event of the dungeon, such as a conversation.</summary>
    private void ON_MSG_NOTICE_EVENT(MSG_NOTICE_EVENT notice)
    {
        if (map != null)
        {
            map.eventDispacher.Receive(notice.Id, notice.ActionId);
        }
    }
}
