using Google.Protobuf;
using MapMsg;
using TreasureMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of the main map: the open sea with players' islands, guild territories, monsters and NPCs.</summary>
public sealed partial class MainMapSys : MapKindSys<MainMapSys, MainMap>, ISubSys
{
    private const int _tooSoonText = 52;
    private const int _needsTeamText = 400040;
    private const int _onlyCaptainWithTeamText = 202032;

    /// <summary>Minimum seconds between two jumps.</summary>
    private const double _transferDelayTime = 0.5;

    /// <summary>When the player's island can jump again, in seconds since the start of the game.</summary>
    private double _nextJumpTime;

    /// <summary>The player's record on the map; null before the player's island is there.</summary>
    public RoleData? self => map == null ? null : map.data.homeLayerData.self;

    public override EM_MAP_TYPE mapType => EM_MAP_TYPE.EMapTypeMain;

    /// <summary>Whether islands can be put on the map now. Otherwise, their records are stored.</summary>
    protected override bool IsReady => map != null && map.isEnter;

    /// <summary>Creates the map. Called as soon as its file has been read.</summary>
    public void Init(WorldMapData mapData)
    {
        Clear();
        var newMap = MapBase.Create<MainMap>();
        SetMap(newMap);
        newMap.Init(mapData);
        WorldMapSystem.Instance.SetCurrentMap(newMap);
    }

    /// <summary>Removes the map, the siege and the treasures, since another player may log in.</summary>
    public override void Clear()
    {
        base.Clear();
        ResetSiege();
        treasureInfo = null;
    }

    /// <summary>Moves the player's island to the map's corner if it is outside the map. This is the case until the server has reported its position.</summary>
    public void MoveIslandOntoMap()
    {
        var player = PlayerSys.GetInstance();
        if (map == null)
        {
            return;
        }
        var position = map.GetClientWorldPosByServerWorldPos(player.GetUserPos());
        if (!map.data.range.Contains(new Vector2(position.X, position.Z)))
        {
            var corner = map.GetServerWorldPosByClientWorldPos(Vector3.Zero);
            player.SetUserPos(corner.x, corner.y);
        }
    }

    /// <summary>Whether the map can be entered: the server has reported the player's island.</summary>
    public bool CheckCanEnter() => map != null && (hasSelfUser || self != null);

    /// <summary>Handles the stored messages, and restores the player's position on this map, since other maps have changed it.</summary>
    public override void OnMapEnter()
    {
        base.OnMapEnter();
        if (self is { } role)
        {
            PlayerSys.GetInstance().SetUserPos(role.posX, role.posY);
        }
        AskForTreasures();
    }

    /// <summary>Stores a record until the map is entered. This may take hours, so the record replaces earlier ones of the same player.</summary>
    protected override void StoreMessage(IMessage message)
    {
        RemoveStoredRecords(IdOf((MSG_PUSH_MAP_PLAYER_CASTLE_STATE)message));
        base.StoreMessage(message);
    }

    /// <summary>Tells the server that the player has left the map. The server then stops sending updates, and doesn't lead the player into the captain's battles.</summary>
    public void RequestExit() => Send(new MSG_REQUEST_MAP_QUIT());

    public void RequestMonsterLordInfo(ulong monsterId) => Send(new MSG_REQUEST_MAP_MONSTER_LORD_INFO { MonsterId = monsterId });

    /// <summary>Moves the camera to the territory of the player's guild when the server has answered. Enters the map first if necessary.</summary>
    public void RequestGuildLandPosition() => Send(new MSG_REQUEST_MAP_GUILD_LAND_POSITION());

    public void RequestAttackPlayer(ulong userId)
    {
        Send(new MSG_REQUEST_MAP_ATK_PLAYER { TargetUserId = userId });
        WorldMapSystem.LogError("大地图攻击玩家-发起  unitId :{0}", userId); // "attack on a player: begun"; for developers, not an error
    }

    /// <summary>Opens a treasure, after the player has dug long enough.</summary>
    public void RequestOpenTreasure(ulong id) => SendOnce<MSG_RESP_TREASURE_OPEN>(new MSG_REQUEST_TREASURE_OPEN { Id = (uint)id });

    /// <summary>Requests the state of the treasure islands.</summary>
    public void RequestRefreshTreasure() => Send(new MSG_REQUEST_TREASURE_REFRESH());

    /// <summary>Sets whether others can duel with the player.</summary>
    public void RequestMapPVP(bool isOn) => Send(new MSG_REQUEST_MAP_PVP { IsPvp = isOn });

    /// <summary>Makes the player's island jump to a random place near the target.</summary>
    /// <param name="target">A position in the server's coordinates, which are finer than cells.</param>
    /// <param name="client_ret_arg">The purpose of the jump, as a packed <see cref="PathData.ArrivedAttachment"/>.</param>
    public void RequestTransfer(Vector2Int target, int client_ret_arg)
    {
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
        {
            WorldMapSystem.LogWarning("玩家正处于跟随状态"); // "the player follows a captain"
            Toast(SharedTexts.CantSailWhileFollowing);
            return;
        }
        if (Time.Now < _nextJumpTime)
        {
            Toast(_tooSoonText);
            return;
        }
        _nextJumpTime = Time.Now + _transferDelayTime;
        var position = WorldMapSystem.Instance.currentMap!.GetNearestValidPointRandom(PlayerSys.GetInstance().GetUserPos(), target);
        Send(new MSG_REQUEST_MAP_JUMP { TargetPoint = new ST_WORLD_POINT { X = position.x, Y = position.y }, ClientRetArg = client_ret_arg });
    }

    /// <summary>Enters a team dungeon. The player has to be a captain whom all members follow.</summary>
    public void RequestEnterMultiDungeon(int dungeonId)
    {
        WorldMapSystem.LogWarning("RequestEnterMultiDungeon duplicate_id:{0}", dungeonId);
        var teams = TeamController.singleton;
        if (WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, PlayerSys.OwnId) == null)
        {
            return;
        }
        if (!teams.HasTeam(PlayerSys.OwnId))
        {
            Toast(_needsTeamText);
            return;
        }
        // The count includes the captain, but is 0 if nobody follows.
        if (!teams.IsCaptain(PlayerSys.OwnId) || Math.Max(1, teams.GetTeamFollowCount(PlayerSys.OwnId)) != teams.myTeamInfo?.members.Count)
        {
            WorldMapSystem.Log("队长自己 或者 所有队员都跟随的情况 才能进入副本"); // "only a captain alone, or one whom all members follow, can enter"
            Toast(_onlyCaptainWithTeamText);
            return;
        }
        SendOnce<MSG_RESP_MAP_ENTRY_DUPLICATE>(new MSG_REQUEST_MAP_ENTRY_DUPLICATE { DuplicateId = dungeonId });
    }
}
