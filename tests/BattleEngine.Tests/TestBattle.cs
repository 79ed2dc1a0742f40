using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Vantor.BattleEngine.Tests;

/// <summary>
/// A battle between two islands. The defender's lies in the middle of the field; the attacker's flies to it, usually from the left. Each island has a core
/// in its middle, and tests add the rest. All messages of the battle rules are recorded.
/// </summary>
internal sealed class TestBattle : IDisposable
{
    public const ulong Id = 7;
    // The two players.
    public const int Defender = 2;
    public const int Attacker = 1;
    // Kinds of buildings.
    public const int Core = 1;
    public const int Tower = 40;
    // Ids of the cores. The core of any further attacker has the player's number times 100, plus 1.
    private const int _defendersCore = 201;
    private const int _attackersCore = 101;
    // Ids of skills. The bow shoots far, the sword only reaches what is near.
    public const int Bow = 11;
    public const int Sword = 12;

    // Lengths in cells.
    /// <summary>Side length of the field, which has room for three by three islands.</summary>
    private const int _fieldSize = 3 * Lockstep.IslandSize;
    /// <summary>Side length of the square in the middle of an island on which the player can build.</summary>
    private const int _usableSize = 42;
    /// <summary>Distance between the usable squares of the two islands before the attacker's sets out.</summary>
    private const int _gap = 5;
    private const int _coreSize = 10;
    /// <summary>Column and row of a core's first cell on its island.</summary>
    private const int _corePosition = 25;

    private readonly List<(BMsgTypes Kind, byte[] Bytes)> _messages = [];
    private int _frame;

    /// <param name="kind">The value of the client's E_CombatType; 2 is a battle without special rules.</param>
    public TestBattle(int seed = 5, int kind = 2, int seconds = 180)
    {
        BattleLibrary.CreateBattle(Id, (short)kind, Attacker, exId: -1, random: seed, width: _fieldSize, height: _fieldSize);
        BattleLibrary.SetTotalTime(Id, seconds * 1000);
        BattleLibrary.SetLogicCallBack((_, _, kind, message) => _messages.Add(((BMsgTypes)kind, message.ToArray())));
        AddIslands();
    }

    /// <summary>Hash of all recorded messages.</summary>
    public string Digest => Convert.ToHexString(SHA256.HashData([.. _messages.SelectMany(static message => message.Bytes)]));

    /// <summary>Number of the next frame.</summary>
    public int Frame => _frame;

    public IReadOnlyList<BMsgTypes> Kinds => [.. _messages.Select(static message => message.Kind)];

    public static void AddIslands()
    {
        // Both skills target enemies (camp 2), and do as much damage as the user's attack (enhance, in ten-thousandths).
        BattleLibrary.AddSkillArg(Id, new SkillArg { id = Sword, skillType = 1, camp = 2, maxRange = 1500, maxNum = 1, coolDown = 1000, enhance = 10_000 });
        BattleLibrary.AddSkillArg(Id, new SkillArg { id = Bow, skillType = 1, camp = 2, maxRange = 6000, maxNum = 1, coolDown = 1000, enhance = 10_000, missileSpeed = 15_000 });
        AddBuilding(Defender, _defendersCore, Core, _corePosition, _corePosition);
        AddBuilding(Attacker, _attackersCore, Core, _corePosition, _corePosition);
    }

    /// <param name="x">Column of the building's first cell on the player's island.</param>
    /// <param name="y">Row of the building's first cell on the player's island.</param>
    public static void AddBuilding(int player, int id, int tableId, int x, int y, int attack = 0, long health = 1000, int skill = 0)
    {
        var isCore = tableId == Core;
        var size = isCore ? _coreSize : 4;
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

    /// <param name="id">Id of the hero's army. <paramref name="tableId"/> is the kind of hero.</param>
    /// <param name="baseId">Id of the building where the hero enters.</param>
    /// <param name="energySkill">A second skill, which needs full energy; 0 for none.</param>
    /// <param name="favorite">What the hero attacks first: 1 the nearest unit, 2 heroes, 3 to 6 buildings, 7 the hero with the least health.</param>
    public static void AddHero(int player, int id, int tableId, int baseId, int health = 500, int attack = 50, int skill = Sword, int energySkill = 0,
        bool flies = false, int cost = 0, int crit = 0, int favorite = 1, int talent = 0, bool isPlayerOnline = false)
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
                subType = 1,
            };
            (config.skills[0], config.skills[1]) = (skill, energySkill);
            BattleLibrary.AddHeroConfig(Id, config);
        }
        var army = new ArmyArg { id = id, playerId = player, tableId = tableId, star = 1, lv = 1, baseId = baseId, dataLen = 1, cost = cost, createType = (short)(isPlayerOnline ? 1 : 0) };
        (army.hero[0], army.heroNum[0]) = (tableId, 1);
        (army.talentLen, army.talentSkillId[0]) = ((short)(talent > 0 ? 1 : 0), talent);
        BattleLibrary.AddArmyArg(Id, army);
    }

    /// <summary>Registers both players, whose user ids are 1000 + their numbers. The attacker doesn't set out before <see cref="Start"/>.</summary>
    /// <param name="side">Where the attacker's island lies: 2 left, 3 up, 4 right, 5 down.</param>
    /// <param name="auras">Id of a buff that all heroes of the attacker have; 0 for none.</param>
    public TestBattle Prepare(int side = 2, int auras = 0)
    {
        var attacker = new PlayerArg { playerId = 1001, id = Attacker, camp = 2, dir = (short)side, homeSize = _usableSize, homeDis = _gap };
        (attacker.raceAuraBuffNum, attacker.raceAuraBuffIds[0]) = (auras > 0 ? 1 : 0, auras);
        BattleLibrary.AddPlayerArg(Id, attacker);
        BattleLibrary.AddPlayerArg(Id, new PlayerArg { playerId = 1002, id = Defender, camp = 1, dir = (short)Side.Middle, homeSize = _usableSize, homeDis = _gap });
        BattleLibrary.SetDefenderHomeSize(Id, _usableSize, _gap);
        BattleLibrary.ClientProcess(Id, 33); // before the start, this only adds the players and their buildings
        return this;
    }

    /// <summary>Adds another attacker to a running battle.</summary>
    /// <param name="frame">Frame from which the attacker takes part. It can lie ahead when a battle is computed again.</param>
    public void Join(int player, int side, int frame = 0)
    {
        AddBuilding(player, (player * 100) + 1, Core, _corePosition, _corePosition);
        BattleLibrary.AddPlayerArg(Id, new PlayerArg { fps = frame, playerId = 1000 + player, id = player, camp = 2, dir = (short)side, homeSize = _usableSize, homeDis = _gap });
        BattleLibrary.PlayerRequestStart(Id, 1000 + player, Math.Max(_frame, frame) + 1);
    }

    public TestBattle Start()
    {
        BattleLibrary.StartBattle(Id);
        BattleLibrary.PlayerRequestStart(Id, 1001, 1);
        return this;
    }

    /// <summary>Starts the battle and runs it until the islands have met.</summary>
    public TestBattle StartAndLand()
    {
        Start();
        Run(3);
        return this;
    }

    /// <summary>Lets a hero enter the field in the middle of the attacker's core, or x and y cells from there.</summary>
    public void SendHero(int army, int x = 0, int y = 0, ulong user = 1001)
    {
        var core = Unit(_attackersCore); // its posX and posY are the core's first cell before the flight
        var flight = Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE).First(static move => move.type == (int)UnitKind.Island).value; // how far the island flies to the right
        BattleLibrary.PlayerOperationArg(Id, new OperationArg
        {
            fps = _frame + 2,
            id = army,
            type = 1, // lets an army enter the field
            tPosX = ((core.posX + (_coreSize / 2) + x) * Measure.Cell) + flight,
            tPosY = (core.posY + (_coreSize / 2) + y) * Measure.Cell,
            playerId = user,
        });
    }

    /// <summary>Runs the battle in frames of 33, 33 and 34 ms, as the client does.</summary>
    public void Run(double seconds)
    {
        for (var end = _frame + (int)(seconds * 30); _frame < end; _frame++)
        {
            BattleLibrary.ClientProcess(Id, (_frame + 1) % 3 == 0 ? 34 : 33);
        }
    }

    /// <summary>Returns the recorded messages of a kind.</summary>
    public IEnumerable<T> Messages<T>(BMsgTypes kind) where T : unmanaged => _messages.Where(message => message.Kind == kind).Select(static message => MemoryMarshal.Read<T>(message.Bytes));

    /// <summary>Returns the message that has created the last unit of an army, or a building.</summary>
    public BMSG_CREATE_ENTITY Unit(int army) => Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY).Last(unit => unit.armyId == army);

    public void ClearMessages() => _messages.Clear();

    public void Dispose() => BattleLibrary.RemoveBattle(Id);
}
