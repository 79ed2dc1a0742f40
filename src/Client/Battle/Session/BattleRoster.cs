using BattleServerMsg;
using Vantor.Battle.Components;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <summary>Creates the players of a battle and their armies from the server's data, and passes them on to the battle rules.</summary>
internal static partial class BattleRoster
{
    /// <summary>Creates a player with all their buildings and heroes from the server's message, and adds them to the battle's data.</summary>
    public static RoleData Resp_Battle_Add_Player(Comp_DataMgr data, ST_PLAYER_DATA player)
    {
        var role = new RoleData
        {
            fps = player.Fps,
            battlePlayerTmpID = player.Id,
            faceName = player.FaceName,
            userID = player.PlayerId,
            eBattleStatus = (short)player.StartTag,
            camp = (E_Camp)player.Camp,
            dir = (E_Direction)player.Direct,
            angle = player.Angle,
            nickName = player.NickName,
            gold = player.Gold + player.BuildGold,
            crystal = player.Crystal + player.BuildCrystal,
            power = player.Power,
            powerReal = player.PowerReal,
            isOnline = player.BOnline,
            plotSkin = player.SkinIdFloor,
            handhookLv = player.HandhookLv,
            RaceLv = player.RaceLv,
            BlackRaceLv = player.BlackRaceLv, // for the shadow race
            allHeroArg = player.AllHeroArg,
            raceBuffIDs = HeroInfoMgr.GetAllRaceBuffId(player.RaceLv, player.BlackRaceLv),
        };
        role.magics.AddRange(player.Magics.Select(static magic => new MagicData(magic.Id, magic.MagicId, magic.Cost)));
        role.soldiers.AddRange(player.Soldier.Select(static soldier => new SoldierData(soldier.ConfigId, soldier.Level, soldier.BaseId)));
        AddRoleData(data, role);
        player.Builds.ForEach(building => Resp_Battle_Add_BuildingArmy(data, building, role));
        player.Armys.ForEach(hero => Resp_Battle_Add_HeroArmy(data, hero, role));
        return role;
    }

    /// <summary>Adds the army of a hero, soldier or summoned unit to its player, if the table of heroes contains it.</summary>
    public static void AddHeroArmy2Role(ArmyData army, Comp_DataMgr data)
    {
        if (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(army.configId, army.Star)?.aHeroBaseInfo is not { } hero)
        {
            return;
        }
        foreach (var unit in UnitsOf(hero.Team, hero.Id))
        {
            army.UnitDatas.Add(new BattleUnitData
            {
                armyId = army.ArmyId,
                tableId = unit,
                playerId = army.PlayerId,
                level = army.Level,
                marchingType = (E_MarchingType)hero.ArmyType,
                star = army.Star,
                core = army.Core == 1, // whether the attacker must defeat this hero as well as the island's core
            });
        }
        AddArmyData(data, army);
    }

    /// <summary>Makes the battle rules create the battle, with the players who have joined so far.</summary>
    public static void SpawnBattleLogic(Comp_DataMgr data, int ownId)
    {
        Log.Info($"战场ID：{data.battleID} ==== random: {data.randomSeed}"); // "id of the battle"
        Sys_PluginBattle.singleton.InitBattle(data.battleID, data.eCombatType, ownId, data.randomSeed, data.size, (int)data.totalTime);
        foreach (var role in data.roleDatas.Values)
        {
            TransferPlayerData(data, role);
        }
        TransferRaceDamageInfo(data.battleID);
        Transfer2Dll.PrepareBattle(data.battleID);
        TransferActions(data);
    }

    /// <summary>Passes the actions that have been collected on to the battle rules.</summary>
    public static void TransferActions(Comp_DataMgr data)
    {
        data.st_Actions.ForEach(action => TransferAction(data.battleID, action));
        data.st_Actions.Clear();
    }

    /// <summary>
    /// Passes a player with all armies on to the battle rules. The list of armies must begin with the buildings, because heroes need the size of the
    /// usable square. This is the part of the island on which the player can build, and the core defines its size.
    /// </summary>
    public static void TransferPlayerData(Comp_DataMgr data, RoleData role)
    {
        var usableSize = 0; // side length of the usable square, in cells; 0 until the core has been passed on
        foreach (var army in role.Armies.Values)
        {
            army.Dir = role.dir;
            army.eCamp = role.camp;
            if (army.eEntity == E_Entity.Hero)
            {
                Transfer2Dll.Arrange_ArmyArg(data.battleID, role, army, usableSize);
                TransferHandbook(data.battleID, army);
            }
            else if (army.eEntity == E_Entity.Build)
            {
                foreach (var building in army.UnitDatas)
                {
                    usableSize = TransferBuilding(data, role, building, usableSize);
                }
            }
        }
        foreach (var soldier in role.soldiers)
        {
            Transfer2Dll.Arrange_ArmyArg_Solider(data.battleID, role.battlePlayerTmpID, soldier);
        }
        role.homeSize = usableSize;
        role.homeDist = data.Kind.IslandDistance; // cells between the islands
        Transfer2Dll.Arrange_PlayerArg(data.battleID, role, role.homeDist, usableSize, data.defBossHp);
    }

    /// <summary>
    /// Passes a building on to the battle rules. Returns the side length of the usable square: a new one for the core, the given one for other buildings.
    /// </summary>
    private static int TransferBuilding(Comp_DataMgr data, RoleData role, BattleUnitData building, int usableSize)
    {
        // This call also finds out whether the building is the core, and sets building.core.
        usableSize = Transfer2Dll.Arrange_EntityArg_Build(data.battleID, role, building, usableSize);
        var isFullSize = building.core && data.Kind.IslandsNeverOverlap;
        return isFullSize ? GridMath.kGridCnt : usableSize; // kGridCnt: a side of the island's whole ground
    }

    /// <summary>Passes on to the battle rules how much damage each race does to the others.</summary>
    private static void TransferRaceDamageInfo(ulong battleId)
    {
        foreach (var race in HeroInfoMgr.GetAllRaceDamageInfos() ?? [])
        {
            foreach (var target in race.TargetRaceInfoList)
            {
                Transfer2Dll.Arrange_RaceDamageArg(battleId, race.Race, target.TargetRace, target.DamageRate);
            }
        }
    }

    /// <summary>Passes on to the battle rules the bonuses for a hero's level in the handbook.</summary>
    private static void TransferHandbook(ulong battleId, ArmyData army)
    {
        if (army.handhookLv >= 1 && SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(army.configId, army.handhookLv) is { } gain)
        {
            BattlePlugin.Do_AddRaceHandhookArg(battleId, army.configId, new RaceHandhookArg
            {
                lv = army.handhookLv,
                hp = gain.Hp,
                atk = gain.Atk,
                armor = gain.Armor,
                crit = gain.Crit,
                move = gain.Move,
                bskillcd = gain.Cooldown,
                hit = gain.Hit,
                dodge = gain.Dodge,
            });
        }
    }

    /// <summary>Passes a player's action on to the battle rules. Ignores spells, which don't exist there.</summary>
    public static void TransferAction(ulong battleId, ST_ACTION action)
    {
        if (action.Type is PLAYER_ACTION_TYPE.EReleaseHero or PLAYER_ACTION_TYPE.EDeleteAllAttacker)
        {
            Transfer2Dll.Arrange_OperationArg(battleId, action);
        }
    }

    /// <summary>Returns the table ids of an army's units.</summary>
    /// <param name="team">Table ids of units with their counts: "101|2;102|1".</param>
    /// <param name="leader">The only unit if there is no team.</param>
    private static IEnumerable<int> UnitsOf(string? team, int leader) => string.IsNullOrEmpty(team) ? [leader] : team.Split(';')
        .Select(static entry => entry.Split('|'))
        .Where(static entry => entry.Length > 1 && int.TryParse(entry[0], out _) && int.TryParse(entry[1], out var count) && count > 0)
        .SelectMany(static entry => Enumerable.Repeat(int.Parse(entry[0]), int.Parse(entry[1])));

    /// <summary>Adds an army to its player. If the player hasn't been added yet, keeps the army until then.</summary>
    private static void AddArmyData(Comp_DataMgr data, ArmyData army)
    {
        if (data.roleDatas.TryGetValue(army.PlayerId, out var role))
        {
            role.Armies[army.ArmyId] = army;
        }
        else
        {
            data.armyCache.Add(army);
        }
    }

    /// <summary>Adds a player to the battle, with the armies that arrived before.</summary>
    internal static void AddRoleData(Comp_DataMgr data, RoleData role)
    {
        if (!data.roleDatas.TryAdd(role.battlePlayerTmpID, role))
        {
            throw new InvalidOperationException($"Battle: 重复添加玩家（{role.userID}）数据~"); // "The player is added twice."
        }
        foreach (var army in data.armyCache.Where(army => army.PlayerId == role.battlePlayerTmpID))
        {
            role.Armies[army.ArmyId] = army;
        }
        data.armyCache.RemoveAll(army => army.PlayerId == role.battlePlayerTmpID);
        data.playerDics[role.userID] = role.battlePlayerTmpID;
        data.homeDics[role.dir] = new PlayerInfo(role.battlePlayerTmpID, role.userID, role.dir);
    }

    /// <summary>Adds a building to its player. Each building is an army of its own, with one unit.</summary>
    private static void Resp_Battle_Add_BuildingArmy(Comp_DataMgr data, ST_BUILD building, RoleData role)
    {
        var army = new ArmyData
        {
            ArmyId = building.ArmyId,
            BaseId = building.ArmyId,
            PlayerId = role.battlePlayerTmpID,
            configId = building.ConfigId,
            eEntity = E_Entity.Build,
            Level = building.Level + 1, // the server counts the levels of buildings from 0
            Star = building.Star,
            Dir = role.dir,
            eCamp = role.camp,
        };
        army.UnitDatas.Add(new BattleUnitData
        {
            armyId = army.ArmyId,
            tableId = army.configId,
            playerId = army.PlayerId,
            level = army.Level,
            posX = building.PosX,
            posY = building.PosY,
            marchingType = E_MarchingType.Ground,
            planMode = (E_PlanMode)building.DefMode,
            star = army.Star,
        });
        AddArmyData(data, army);
    }

    private static void Resp_Battle_Add_HeroArmy(Comp_DataMgr data, ST_HERO hero, RoleData role) => AddHeroArmy2Role(new()
    {
        ArmyId = hero.ArmyId,
        BaseId = hero.BaseId,
        PlayerId = role.battlePlayerTmpID,
        configId = hero.ConfigId,
        eEntity = E_Entity.Hero,
        Level = hero.Level,
        Star = hero.Star,
        breakLv = hero.BreakLevel,
        handhookLv = hero.HandhookLevel,
        Cost = hero.Cost,
        CreateType = hero.CreateTag,
        Core = hero.Core,
        runeId = hero.RuneId,
        runeLv = hero.RuneLv,
        bTimeLimited = hero.IsLimitHero,
        Dir = role.dir,
        eCamp = role.camp,
    }, data);
}
