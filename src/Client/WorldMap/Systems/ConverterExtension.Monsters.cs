using AccountMsg;
using DuplicateMsg;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Sys.WorldMap;

/// <content>The part that converts monsters, NPCs, territories and members of teams.</content>
public static partial class ConverterExtension
{
    public static EUnitState ConvertToUnitState(this EM_MONSTER_SIEGE_STATUS status) => status switch
    {
        EM_MONSTER_SIEGE_STATUS.EMonsterSiegeMove => EUnitState.Move,
        EM_MONSTER_SIEGE_STATUS.EMonsterSiegeAtk or EM_MONSTER_SIEGE_STATUS.EMonsterSiegeBeAtk => EUnitState.Attack,
        _ => EUnitState.Idle,
    };

    public static NormalMonsterData ConvertToMonsterData(this MONSTER_INFO record, MapBase map)
    {
        var monster = new NormalMonsterData { id = record.Id, npcId = record.MonsterId };
        monster.Place(map, record.Pos.ConvertToVector2Int());
        return monster;
    }

    public static LordMonsterData ConvertToLordMonsterData(this ST_MAP_MONSTER_LORD_FACADE record, MapBase map) =>
        Fill(new LordMonsterData(), map, record.Id, record.CfgId, record.Point, record.AtkPlayerIdList);

    public static LordGuardMonsterData ConvertToLordGuardMonsterData(this ST_MAP_MONSTER_LORD_GUARD_FACADE record, MapBase map) =>
        Fill(new LordGuardMonsterData { lordId = record.LordId }, map, record.Id, record.CfgId, record.Point, record.AtkPlayerIdList);

    public static TreasureMonsterData ConvertToTreasureMonsterData(this MSG_MAP_MONSTER_TREASURE_INFO record, MapBase map) =>
        Fill(new TreasureMonsterData { endTime = record.MonsterEndTm, ownerId = (ulong)record.UserId }, map, record.Id, record.CfgId, record.Point, record.AtkPlayerIdList);

    /// <summary>
    /// Converts a siege monster. Its point is a position in the server's coordinates, which are finer than cells. The points of lords and guards are cells.
    /// </summary>
    public static SiegeMonsterData ConvertToSiegeMonsterData(this MSG_MAP_MONSTER_SIEGE record, MapBase map)
    {
        var monster = new SiegeMonsterData
        {
            id = record.Id,
            npcId = record.CfgId,
            attackPlayers = [.. record.AtkPlayerIdList],
            attackNpc = record.AtkNpcId,
            state = record.Status.ConvertToUnitState(),
        };
        var isOnTheWay = record.Status == EM_MONSTER_SIEGE_STATUS.EMonsterSiegeMove && record.PathList.Count > 0;
        monster.Place(map, isOnTheWay ? record.PathList[0].Point.ConvertToVector2Int() : record.Point.ConvertToVector2Int());
        return monster;
    }

    /// <summary>Returns the path of a siege monster; null if it isn't marching.</summary>
    public static PathData? ConvertToPathData(this MSG_MAP_MONSTER_SIEGE record) => record.Status != EM_MONSTER_SIEGE_STATUS.EMonsterSiegeMove ? null : MakePath(
        record.Id, record.MarchStartTm, record.MarchEndTm, record.PathList, new PathData.ArrivedAttachment(EPathSource.Server, value: 0), seqId: 0);

    public static SiegeNpcData ConvertToSiegeNpcData(this MSG_MAP_MONSTER_SIEGE_NPC record, MapBase map)
    {
        var cell = record.Point.ConvertToVector2Int();
        return new SiegeNpcData
        {
            id = record.Id,
            npcId = record.CfgId,
            cellPos = cell,
            worldPos = map.GetCellCenterClientWorldPosByCellPos(cell),
            beAttackMonsters = [.. record.BeAtkMonsterIdList],
            hp = record.Hp,
            hpTime = record.HpTm,
            deathTime = record.DeathTm,
            state = record switch
            {
                { Hp: < 1 } => EUnitState.Death,
                { BeAtkMonsterIdList.Count: 0 } => EUnitState.Idle,
                _ => EUnitState.Attack,
            },
        };
    }

    /// <summary>Converts a treasure to the island on which the player can dig. In the code, this island is an NPC.</summary>
    public static TreasureNpcData ConvertToTreasureNpcData(this TREASURE_MAP record, MapBase map)
    {
        var npc = new TreasureNpcData
        {
            id = record.Id,
            npcId = (int)record.IslandNpcId,
            ts_status = record.Status,
            appear_at = record.AppearAt,
            disappear_at = record.DisappearAt,
            lock_expire_at = record.LockExpireAt,
            open_at = record.OpenAt,
            expire_at = record.ExpireAt,
            item_id = record.ItemId,
            map_id = record.MapId,
            area_id = record.AreaId,
            type = record.Type,
            sub_map_id = record.SubMapId,
            sub_area_id = record.SubAreaId,
            effect_npc_id = record.EffectNpcId,
            effect_status = (int)record.EffectStatus,
        };
        npc.Place(map, new Vector2Int((int)record.PosX, (int)record.PosY));
        return npc;
    }

    /// <summary>Converts a guild's territory. Territories are always on the main map.</summary>
    public static GuildData ConvertToGuildData(this MSG_PUSH_MAP_GUILD_BUILD_LAYOUT record)
    {
        var cell = record.GuildPoint.ConvertToVector2Int();
        var guild = new GuildData
        {
            id = record.Build.GuildId,
            name = record.Build.Name,
            shortName = record.Build.ShortName,
            state = EUnitState.Idle,
            cellPos = cell,
            worldPos = MainMapSys.GetInstance().map!.GetCellCenterClientWorldPosByCellPos(cell),
        };
        foreach (var building in record.Build.Data)
        {
            guild.buildingDatas[building.IndexId] = new GuildData.BuildingData(
                building.BuildId, building.Level, building.X, building.Y, building.IndexId, building.OverTime);
        }
        return guild;
    }

    /// <summary>Converts the details of a lord. A list without entries becomes null.</summary>
    public static LordMonsterInfoData ConvertToLordMonsterInfoData(this MSG_RESP_MAP_MONSTER_LORD_INFO reply) => new(
        (long)reply.MonsterId, (long)reply.MonsterHp, reply.DeathTm, reply.RankSelf, (long)reply.DamageSelf,
        reply.PlayerList.Count == 0 ? null : [.. reply.PlayerList.Select(static player =>
            new LordMonsterInfoData.RankInfo(player.PlayerId, player.PlayerName, player.PlayerLvl, (long)player.Damage))],
        reply.BuffList.Count == 0 ? null : [.. reply.BuffList.Select(static buff => new LordMonsterInfoData.BuffInfo(buff.BuffId, buff.BuffCnt))]);

    public static SimpleMemberInfo ConvertToTeamSimpleMemberInfo(this ST_MAP_PLAYER_SIMPLE_INFO info) =>
        new() { userId = info.UserId, level = info.Lvl, name = info.Name, faceId = info.FaceId, faceFrame = info.FaceFrame };

    /// <summary>
    /// Creates the monsters that a step of a quest places around a cell. Only this client shows them. In the table, a radius of 1 means only the
    /// cell itself.
    /// </summary>
    public static List<PrivateMonsterData> ConvertToPrivateMonsterDatas(this QuestStepInfo step) => ConvertToNewGuidePrivateMonsterData(
        npcId: step.QuestValue1, radius: step.QuestValue5 - 1, centerX: step.QuestValue3, centerY: step.QuestValue4, count: step.QuestValue6);

    /// <summary>Creates monsters on random cells around a centre. If there are more monsters than cells, the remaining monsters stand on the centre.</summary>
    /// <param name="radius">Largest distance from the centre, in cells.</param>
    public static List<PrivateMonsterData> ConvertToNewGuidePrivateMonsterData(int npcId, int radius, int centerX, int centerY, int count)
    {
        List<Vector2Int> free = [];
        for (var x = -radius; x <= radius; x++)
        {
            for (var y = -radius; y <= radius; y++)
            {
                if ((x * x) + (y * y) <= radius * radius)
                {
                    free.Add(new Vector2Int(centerX + x, centerY + y));
                }
            }
        }
        List<PrivateMonsterData> monsters = [];
        for (var i = 0; i < count; i++)
        {
            var cell = free.Count == 0 ? new Vector2Int(centerX, centerY) : free[Random.Shared.Next(Math.Max(1, free.Count - 1))]; // the list's last cell is only chosen when no other is left
            free.Remove(cell);
            var position = MainMapSys.GetInstance().map!.GetCellCenterClientWorldPosByCellPos(cell);
            monsters.Add(new PrivateMonsterData { npcId = npcId, cellPos = cell, worldPos = position });
        }
        return monsters;
    }

    /// <summary>Sets the values that lords, their guards and the guards of treasures have in common.</summary>
    /// <param name="point">The monster's cell.</param>
    private static M Fill<M>(M monster, MapBase map, ulong id, int npcId, ST_MAP_POINT? point, IEnumerable<ulong> attackers) where M : MonsterData
    {
        monster.id = id;
        monster.npcId = npcId;
        monster.cellPos = point.ConvertToVector2Int();
        monster.worldPos = map.GetCellCenterClientWorldPosByCellPos(monster.cellPos);
        monster.attackPlayers = [.. attackers];
        monster.state = monster.attackPlayers.Count == 0 ? EUnitState.Idle : EUnitState.Attack;
        return monster;
    }
}
