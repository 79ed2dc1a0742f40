using ArenaMsg;
using BattleServerMsg;
using HeroMsg;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>Creates the participants of battles, with their heroes and buildings.</summary>
internal static class Participants
{
    private const int _minHeroes = 5;

    // Ids of the player who attacks, and of the defender. Allies and the attackers of the player's island get the ids after _attackerId.
    private const int _attackerId = 10_000;
    private const int _defenderId = 20_000;
    private const int _defendingCamp = 1;
    private const int _attackingCamp = 2;
    private const int _middleSide = 1;
    private const int _leftSide = 2;

    /// <summary>Value of StartTag for participants who take part from the beginning. For attackers, StartTag is 0 until they start their attack.</summary>
    private const int _hasStarted = 1;

    // Values of CreateTag, which says when heroes enter the battlefield.
    private const int _entersWhenSent = 0;
    private const int _isPresentAtStart = 1;

    /// <summary>Building id for heroes who guard no building. No building has this id, so the heroes start at the core.</summary>
    private const int _atCore = 1_000_000;

    /// <summary>
    /// Creates the player as attacker, with the heroes who guard the player's island. If they are fewer than five, other heroes are added.
    /// </summary>
    public static ST_PLAYER_DATA Attacker(PlayerState player, DesignTables tables)
    {
        var heroes = player.Heroes.Data.OrderByDescending(static hero => hero.BaseId > 0).ThenByDescending(player.Heroes.LevelOf).ToList();
        var count = Math.Max(_minHeroes, heroes.Count(static hero => hero.BaseId > 0));
        var participant = CreateParticipant(player, tables, heroes.Take(count), _entersWhenSent);
        foreach (var hero in participant.Armys)
        {
            hero.Cost = tables.Get<HeroInfoList>()._List[hero.ConfigId].GetCost();
            hero.BaseId = hero.BaseId > 0 ? hero.BaseId : _atCore;
        }
        participant.Id = _attackerId;
        participant.Camp = _attackingCamp;
        participant.Direct = _leftSide;
        participant.BOnline = true; // the player sends the heroes
        return participant;
    }

    /// <summary>Creates the challenger in a showdown. The player brings all heroes, and chooses some of them when the battlefield is shown.</summary>
    public static ST_PLAYER_DATA Challenger(PlayerState player, DesignTables tables)
    {
        var participant = CreateParticipant(player, tables, player.Heroes.Data, _entersWhenSent);
        participant.Id = _attackerId;
        participant.Camp = _attackingCamp;
        participant.Direct = _leftSide;
        participant.BOnline = true; // the player sends the heroes
        (participant.RaceLv, participant.BlackRaceLv) = (0, 0); // the bonuses for races, set when the player has chosen the heroes
        return PlaceInArena(participant);
    }

    /// <summary>Creates the defender in a showdown, whose heroes are already in their places.</summary>
    public static ST_PLAYER_DATA Challenged(ARENA_MATCH_DATA opponent, DesignTables tables)
    {
        var races = RacesOf(opponent.ProxyDatas.Select(static hero => hero.HeroId), tables);
        return PlaceInArena(new ST_PLAYER_DATA
        {
            Id = _defenderId,
            Camp = _defendingCamp,
            Direct = _middleSide,
            StartTag = _hasStarted,
            PlayerId = opponent.UserId,
            NickName = opponent.Name,
            FaceName = opponent.FaceId,
            Level = (int)opponent.Level,
            Power = opponent.Power,
            PowerReal = opponent.Power,
            HandhookLv = opponent.HandhookLv,
            RaceLv = races.GetRelationId(TeamRaces.SameRaceBonus),
            BlackRaceLv = races.GetRelationId(TeamRaces.ShadowBonus),
            Armys =
            {
                opponent.ProxyDatas.Select(static hero => new ST_HERO
                {
                    ArmyId = hero.HeroId,
                    ConfigId = hero.HeroId,
                    BaseId = hero.BaseId,
                    Level = hero.Level,
                    Star = hero.Star,
                    CreateTag = _isPresentAtStart,
                    BreakLevel = hero.BreakLv,
                    RuneId = hero.RuneId,
                    RuneLv = hero.RuneLv,
                    HandhookLevel = hero.HandhookLv,
                }),
            },
        });
    }

    /// <summary>Creates the player as defender of their own island. The player sends heroes against the attackers who land there.</summary>
    public static ST_PLAYER_DATA OwnIslandDefender(PlayerState player, DesignTables tables)
    {
        var participant = Attacker(player, tables);
        participant.Id = _defenderId;
        participant.Camp = _defendingCamp;
        participant.Direct = _middleSide;
        participant.StartTag = _hasStarted;
        return participant;
    }

    /// <summary>Creates an attacker of the player's island. The table of dungeons lists the attacker's buildings and heroes.</summary>
    /// <param name="number">Number of the attacker in this battle, from 1. Gives each attacker separate ids.</param>
    /// <param name="side">The side from which the attacker comes: 2 is left, 3 up, 4 right, 5 down.</param>
    public static ST_PLAYER_DATA DungeonAttacker(DungeonInfo dungeon, DesignTables tables, int number, int side)
    {
        const ulong firstUserId = 900_000;
        var participant = Defender(dungeon, tables);
        participant.PlayerId = firstUserId + (ulong)number;
        return MakeNumberedAttacker(participant, number, side);
    }

    /// <summary>Creates an ally (companion): another player who fights on the attacker's side. The ally's heroes are on the battlefield from the start.</summary>
    /// <param name="number">Number of the ally in this battle, from 1. Gives each ally separate ids.</param>
    /// <param name="side">The side from which the ally attacks: 2 is left, 3 up, 4 right, 5 down.</param>
    public static ST_PLAYER_DATA Companion(PlayerState player, DesignTables tables, int number, int side)
    {
        var participant = Attacker(player, tables);
        foreach (var hero in participant.Armys)
        {
            hero.CreateTag = _isPresentAtStart;
        }
        return MakeNumberedAttacker(participant, number, side);
    }

    /// <summary>Turns a participant into one of several attackers, with separate ids.</summary>
    private static ST_PLAYER_DATA MakeNumberedAttacker(ST_PLAYER_DATA participant, int number, int side)
    {
        const int idDistance = 10_000;
        participant.Id = _attackerId + number;
        participant.Camp = _attackingCamp;
        participant.Direct = side;
        participant.StartTag = 0;
        foreach (var building in participant.Builds)
        {
            building.ArmyId += number * idDistance;
        }
        foreach (var hero in participant.Armys)
        {
            hero.ArmyId += number * idDistance;
            hero.BaseId += number * idDistance;
        }
        foreach (var soldier in participant.Soldier)
        {
            soldier.BaseId += number * idDistance;
        }
        return participant;
    }

    /// <summary>
    /// Creates another player as defender of an island. Lowers the levels of its buildings, because otherwise players couldn't destroy most islands in time.
    /// </summary>
    public static ST_PLAYER_DATA Defender(PlayerState player, DesignTables tables)
    {
        const int firstFixedLevelId = 90; // decorations, which have ids from 90 on, keep their levels
        const int levelReduction = 4;
        var participant = CreateParticipant(player, tables, player.Heroes.Data.Where(static hero => hero.BaseId > 0), _isPresentAtStart);
        participant.Id = _defenderId;
        participant.Camp = _defendingCamp;
        participant.Direct = _middleSide;
        participant.StartTag = _hasStarted;
        foreach (var building in participant.Builds.Where(static building => building.ConfigId < firstFixedLevelId))
        {
            building.Level = Math.Max(building.Level - levelReduction, (building.Level + 1) / 2);
        }
        return participant;
    }

    /// <summary>Creates another player as a defender who sends heroes during the battle, as the attacker does.</summary>
    public static ST_PLAYER_DATA DefenderWhoSendsHeroes(PlayerState player, DesignTables tables)
    {
        // The client finds the cards of the attacker's heroes by their ids, so the defender's heroes must have other ids.
        const int idDistance = 10_000;
        var participant = Defender(player, tables);
        participant.BOnline = true; // the player sends the heroes
        foreach (var hero in participant.Armys)
        {
            hero.ArmyId += idDistance;
            hero.Cost = tables.Get<HeroInfoList>()._List[hero.ConfigId].GetCost();
            hero.CreateTag = _entersWhenSent;
        }
        return participant;
    }

    /// <summary>Creates a defender with the buildings and heroes of a dungeon.</summary>
    public static ST_PLAYER_DATA Defender(DungeonInfo dungeon, DesignTables tables)
    {
        const float defaultCoefficient = 100; // a dungeon's coefficient changes its power, in percent
        var participant = new ST_PLAYER_DATA
        {
            Id = _defenderId,
            PlayerId = (ulong)dungeon.Id,
            NickName = dungeon.Name,
            FaceName = "4", // the portrait of all dungeons
            Camp = _defendingCamp,
            Direct = _middleSide,
            StartTag = _hasStarted,
            RaceLv = dungeon.HaloID,
            BlackRaceLv = dungeon.bHaloID,
            SkinIdFloor = dungeon.Skin,
            AllHeroArg = dungeon.AllHeroArg,
        };
        var lastId = 0;
        foreach (var building in dungeon.DungeonBuildingInfoList)
        {
            var target = new ST_BUILD
            {
                ArmyId = ++lastId,
                ConfigId = building.BuildingID,
                Level = Math.Max(building.BuildingLevel - 1, 0), // dungeons count levels from 1, battles from 0
                PosX = building.PosX,
                PosY = building.PosY,
                DefMode = building.e_PlanMode,
            };
            participant.Builds.Add(target);
            participant.Armys.AddRange(building.characters.Select(hero => new ST_HERO
            {
                ArmyId = ++lastId,
                ConfigId = hero.CharacterID,
                Level = hero.CharacterLevel,
                BaseId = target.ArmyId,
                Star = hero.Star,
                CreateTag = _isPresentAtStart,
                BreakLevel = hero.BreakLv,
                RuneId = hero.RuneID,
                RuneLv = hero.RuneLV,
                HandhookLevel = hero.HeroMapLv,
                Core = hero.Core,
            }));
        }
        participant.Power = participant.PowerReal = (long)(PowerOf(participant, tables) * (dungeon.Coefficient > 0 ? dungeon.Coefficient : defaultCoefficient) / defaultCoefficient);
        return participant;
    }

    /// <summary>Returns the power of a dungeon. It is computed like a player's power.</summary>
    private static long PowerOf(ST_PLAYER_DATA dungeon, DesignTables tables)
    {
        var heroes = new MSG_DBSERVER_HEROINFO
        {
            Data = { dungeon.Armys.Select(static hero => new HERO_INFO { HeroId = hero.ConfigId, Level = hero.Level, Star = Math.Max(hero.Star, 1), HeroHandhookLevel = hero.HandhookLevel, RuneId = hero.RuneId }) },
        };
        return Roster.PowerOf(heroes, tables) +
            dungeon.Builds.Sum(building => (long)tables.Get<BuildingInfoList>()._List[building.ConfigId].BuildingLevelInfoList[building.Level].ComPow);
    }

    /// <summary>Returns the player's buildings, without those that are still being constructed (level -1).</summary>
    public static IEnumerable<ST_BUILD> BuildingsOf(PlayerState owner) => owner.Buildings.Where(static building => building.Level >= 0).Select(static building =>
        new ST_BUILD { ArmyId = building.IndexId, ConfigId = building.BuildingId, Level = building.Level, PosX = building.X, PosY = building.Y });

    private static ST_PLAYER_DATA CreateParticipant(PlayerState player, DesignTables tables, IEnumerable<HERO_INFO> heroes, int createTag)
    {
        var races = RacesOf(player, tables);
        return new()
        {
            RaceLv = races.GetRelationId(TeamRaces.SameRaceBonus),
            BlackRaceLv = races.GetRelationId(TeamRaces.ShadowBonus),
            PlayerId = player.Role.UserId,
            NickName = player.Role.Name,
            FaceName = player.Role.FaceId,
            Level = (int)player.Role.Level,
            Power = (long)player.Power.Power,
            PowerReal = (long)player.Power.Power,
            SkinIdFloor = (int)player.Role.SkinId,
            HandhookLv = player.Heroes.HandhookLevel,
            Builds = { BuildingsOf(player) },
            Armys =
            {
                heroes.Select(hero => new ST_HERO
                {
                    ArmyId = hero.HeroId,
                    ConfigId = hero.HeroId,
                    BaseId = hero.BaseId,
                    Level = player.Heroes.LevelOf(hero),
                    Star = hero.Star,
                    CreateTag = createTag,
                    BreakLevel = player.Heroes.BreakLevelOf(hero),
                    RuneId = hero.RuneId,
                    RuneLv = hero.RuneLv,
                    HandhookLevel = hero.HeroHandhookLevel,
                    IsLimitHero = hero.IsLimitHero,
                }),
            },
            Soldier =
            {
                player.Soldiers.Data.Where(static soldier => soldier.BaseId > 0)
                    .Select(static soldier => new ST_SOLDIER { ConfigId = soldier.HeroId, Level = soldier.Level, BaseId = soldier.BaseId }),
            },
        };
    }

    /// <summary>Returns the races of the heroes who guard the player's island. Only their races bring a bonus, even if other heroes fight.</summary>
    private static TeamRaces RacesOf(PlayerState player, DesignTables tables) =>
        RacesOf(player.Heroes.Data.Where(static hero => hero.BaseId > 0).Select(static hero => hero.HeroId), tables);

    /// <summary>Returns the races of these heroes, which decide about their bonuses.</summary>
    public static TeamRaces RacesOf(IEnumerable<int> heroes, DesignTables tables) => new(
        heroes.Select(hero => (int)(tables.Get<HeroInfoList>()._List.GetValueOrDefault(hero)?.Race ?? 0)),
        type => tables.Get<RaceRelationshipInfoList>()._List.GetValueOrDefault(type));

    /// <summary>Replaces a participant's buildings by the places on which heroes stand in a showdown.</summary>
    private static ST_PLAYER_DATA PlaceInArena(ST_PLAYER_DATA participant)
    {
        participant.Soldier.Clear();
        participant.Builds.Clear();
        participant.Builds.Add(ShowdownField.PlacesOf(participant.Camp == _defendingCamp));
        return participant;
    }
}
