namespace Vantor.BattleEngine.Tests;

/// <content>The part for what the players have: buildings, heroes and their skills. Tests add them before the battle.</content>
internal sealed partial class TestBattle
{
    // Kinds of buildings.
    public const int Core = 1;
    public const int Tower = 40;

    // Ids of skills. The bow shoots far, the sword only reaches what is near.
    public const int Bow = 11;
    public const int Sword = 12;

    // Ids of the cores.
    private const int _attackersCore = 101;
    private const int _defendersCore = 201;

    /// <summary>Column and row of a core's first cell on its island.</summary>
    private const int _corePosition = 25;

    /// <summary>Side lengths of a core and of all other buildings, in cells.</summary>
    private const int _coreSize = 10;
    private const int _buildingSize = 4;

    /// <summary>Adds what every battle has: the two skills, and a core for each player.</summary>
    public static void AddSkillsAndCores()
    {
        // Both skills target enemies (camp 2), and do as much damage as the attack of the unit that uses them (enhance, in ten-thousandths).
        BattleLibrary.AddSkillArg(Id, new SkillArg { id = Sword, skillType = 1, camp = 2, maxRange = 1500, maxNum = 1, coolDown = 1000, enhance = 10_000 });
        BattleLibrary.AddSkillArg(Id, new SkillArg { id = Bow, skillType = 1, camp = 2, maxRange = 6000, maxNum = 1, coolDown = 1000, enhance = 10_000, missileSpeed = 15_000 });
        AddBuilding(Defender, _defendersCore, Core, _corePosition, _corePosition);
        AddBuilding(Attacker, _attackersCore, Core, _corePosition, _corePosition);
    }

    /// <param name="tableId">The kind of building.</param>
    /// <param name="x">Column of the building's first cell on the player's island.</param>
    /// <param name="y">Row of the building's first cell on the player's island.</param>
    public static void AddBuilding(int player, int id, int tableId, int x, int y, int attack = 0, long health = 1000, int skill = 0)
    {
        var isCore = tableId == Core;
        var size = isCore ? _coreSize : _buildingSize;
        var building = new EntityArg
        {
            playerId = player,
            id = id,
            tableId = tableId,
            x = x,
            y = y,
            width = (short)(size - 1), // the rules expect the size minus 1
            height = (short)(size - 1),
            NoBlock = (short)(isCore ? 2 : 0), // width of the edge on which units can walk
            hp = health,
            atk = attack,
            atkMax = attack,
            kernelTag = (short)(isCore ? 1 : 0),
            subType = (short)(isCore ? 1 : 2),
            skillNum = (short)(skill > 0 ? 1 : 0),
        };
        building.skills[0] = skill;
        BattleLibrary.AddCreateEntityArg(Id, building);
    }

    /// <summary>Adds a hero. The first hero of a kind sets health, attack, both skills, flies, crit, favorite, race and armor for all heroes of this kind.</summary>
    /// <param name="id">Id of the hero's army. <paramref name="tableId"/> is the kind of hero.</param>
    /// <param name="baseId">Id of the building where the hero is stationed; 0 for none.</param>
    /// <param name="energySkill">A second skill, which the hero uses when the hero's own energy is full; 0 for none.</param>
    /// <param name="cost">How much of the player's energy it costs to send the hero; more after each death.</param>
    /// <param name="favorite">What the hero attacks first: 1 the nearest unit, 2 heroes, 3 to 6 buildings, 7 the hero with the least health.</param>
    /// <param name="isPlayerOnline">Whether the hero's player is online. The hero of a defender who isn't online enters without an order.</param>
    public static void AddHero(int player, int id, int tableId, int baseId, int health = 500, int attack = 50, int skill = Sword, int energySkill = 0,
        bool flies = false, int cost = 0, int crit = 0, int favorite = 1, int talentSkill = 0, bool isPlayerOnline = false, int race = 1, int armor = 0)
    {
        if (!BattleLibrary.IsExistHeroConfig(Id, tableId, 1))
        {
            var config = new HeroConfigArg
            {
                id = tableId,
                star = 1,
                hp = health,
                atk = attack,
                atkMax = attack,
                speed = 300,
                marchingType = (short)(flies ? 2 : 1),
                attackFavorite = favorite,
                crit = crit,
                reviveTime = 5000,
                reviveLimit = 1,
                skillNum = energySkill > 0 ? 2 : 1,
                energy = energySkill > 0 ? 100 : 0,
                energyAtk = 25,
                subType = (short)race,
                armor = armor,
            };
            (config.skills[0], config.skills[1]) = (skill, energySkill);
            BattleLibrary.AddHeroConfig(Id, config);
        }
        var army = new ArmyArg { id = id, playerId = player, tableId = tableId, star = 1, lv = 1, baseId = baseId, dataLen = 1, cost = cost, createType = (short)(isPlayerOnline ? 1 : 0) };
        (army.hero[0], army.heroNum[0]) = (tableId, 1);
        (army.talentLen, army.talentSkillId[0]) = ((short)(talentSkill > 0 ? 1 : 0), talentSkill);
        BattleLibrary.AddArmyArg(Id, army);
    }
}
