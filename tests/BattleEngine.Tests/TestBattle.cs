using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Vantor.BattleEngine.Tests;

/// <summary>
/// A battle of the battle rules, without the game around it. The defender's island lies in the middle of the field, and the attacker's flies to it. All
/// messages that the rules send are recorded.
/// </summary>
/// <remarks>
/// A test calls the methods in this order: <see cref="AddBuilding"/> and <see cref="AddHero"/>, <see cref="Prepare"/>,
/// <see cref="StartAndLetIslandsMeet"/>, <see cref="SendHero"/>, <see cref="Run"/>, <see cref="Messages"/>.
/// </remarks>
internal sealed partial class TestBattle : IDisposable
{
    public const ulong Id = 7;

    // The numbers of the two players in the battle. Their user ids are the offset plus the number.
    public const int Attacker = 1;
    public const int Defender = 2;
    private const int _userIdOffset = 1000;

    // Lengths in cells.
    /// <summary>Side length of the field, which has room for three by three islands.</summary>
    private const int _fieldSize = 3 * SharedBattleRules.IslandSize;
    /// <summary>Side length of the usable square on an island, in which the player can build.</summary>
    private const int _usableSize = 42;
    /// <summary>Distance between the usable squares of the two islands before the attacker's island sets out.</summary>
    private const int _gap = 5;

    private readonly List<(BMsgTypes Kind, byte[] Bytes)> _messages = [];
    private int _frame;

    /// <param name="kind">The value of the client's E_CombatType; 2 is a battle without special rules.</param>
    public TestBattle(int seed = 5, int kind = 2, int seconds = 180)
    {
        BattleLibrary.CreateBattle(Id, (short)kind, Attacker, exId: -1, random: seed, width: _fieldSize, height: _fieldSize);
        BattleLibrary.SetTotalTime(Id, seconds * 1000);
        BattleLibrary.SetLogicCallBack((_, _, kind, message) => _messages.Add(((BMsgTypes)kind, message.ToArray())));
        AddSkillsAndCores();
    }

    /// <summary>Number of the next frame.</summary>
    public int Frame => _frame;

    /// <summary>The kinds of all recorded messages.</summary>
    public IReadOnlyList<BMsgTypes> Kinds => [.. _messages.Select(static message => message.Kind)];

    /// <summary>Hash of all recorded messages. Two battles with the same hash went exactly the same way.</summary>
    public string Digest => Convert.ToHexString(SHA256.HashData([.. _messages.SelectMany(static message => message.Bytes)]));

    /// <summary>Adds both players with the buildings and heroes that the test has given them.</summary>
    /// <param name="side">Where the attacker's island lies: 2 left, 3 up, 4 right, 5 down.</param>
    /// <param name="aura">Id of the attacker's only aura, a buff that all the attacker's heroes have; 0 for none.</param>
    public TestBattle Prepare(int side = 2, int aura = 0)
    {
        var attacker = DescribeAttacker(Attacker, side);
        (attacker.raceAuraBuffNum, attacker.raceAuraBuffIds[0]) = (aura > 0 ? 1 : 0, aura);
        BattleLibrary.AddPlayerArg(Id, attacker);
        BattleLibrary.AddPlayerArg(Id, new PlayerArg { playerId = _userIdOffset + Defender, id = Defender, camp = 1, dir = (short)Side.Middle, homeSize = _usableSize, homeDis = _gap });
        BattleLibrary.SetDefenderHomeSize(Id, _usableSize, _gap);
        BattleLibrary.ClientProcess(Id, 33); // before the start, a frame only creates the buildings and the heroes that stand on the islands
        return this;
    }

    /// <summary>Starts the battle, so that the attacker's island sets out.</summary>
    public TestBattle Start()
    {
        BattleLibrary.StartBattle(Id);
        BattleLibrary.PlayerRequestStart(Id, _userIdOffset + Attacker, 1);
        return this;
    }

    /// <summary>Starts the battle and runs it until the islands have met.</summary>
    public TestBattle StartAndLetIslandsMeet()
    {
        Start();
        Run(3);
        return this;
    }

    /// <summary>Runs the battle in frames of 33, 33 and 34 ms, as the client does.</summary>
    public void Run(double seconds)
    {
        for (var end = _frame + (int)(seconds * 30); _frame < end; _frame++)
        {
            BattleLibrary.ClientProcess(Id, (_frame + 1) % 3 == 0 ? 34 : 33);
        }
    }

    /// <summary>Lets a hero enter the field in the middle of the attacker's core, or x and y cells from there.</summary>
    /// <param name="army">Id of the army that the hero leads.</param>
    /// <param name="user">User id of the hero's player.</param>
    public void SendHero(int army, int x = 0, int y = 0, ulong user = _userIdOffset + Attacker)
    {
        const int enterField = 1;
        var core = Unit(_attackersCore); // says where the core was before the island's flight
        var flight = Messages<BMSG_ENTITY_MOVE>(BMsgTypes._BMSG_ENTITY_MOVE).First(static move => move.type == (int)UnitKind.Island).value; // how far the island flies to the right
        BattleLibrary.PlayerOperationArg(Id, new OperationArg
        {
            fps = _frame + 2, // a little later, as in the game
            id = army,
            type = enterField,
            tPosX = ((core.posX + (_coreSize / 2) + x) * Measure.Cell) + flight,
            tPosY = (core.posY + (_coreSize / 2) + y) * Measure.Cell,
            playerId = user,
        });
    }

    /// <summary>Adds another attacker, with a core, to a running battle.</summary>
    /// <param name="player">The attacker's number in the battle, other than 1 and 2.</param>
    /// <param name="frame">Frame from which the attacker takes part. It can be later than the current frame.</param>
    public void Join(int player, int side, int frame = 0)
    {
        AddBuilding(player, (player * 100) + 1, Core, _corePosition, _corePosition);
        BattleLibrary.AddPlayerArg(Id, DescribeAttacker(player, side) with { fps = frame });
        BattleLibrary.PlayerRequestStart(Id, _userIdOffset + player, Math.Max(_frame, frame) + 1);
    }

    /// <summary>Returns the recorded messages of a kind.</summary>
    public IEnumerable<T> Messages<T>(BMsgTypes kind) where T : unmanaged => _messages.Where(message => message.Kind == kind).Select(static message => MemoryMarshal.Read<T>(message.Bytes));

    /// <summary>Returns the message that has created a building or the latest unit of an army.</summary>
    /// <param name="army">Id of the army; for a building, its id on the island.</param>
    public BMSG_CREATE_ENTITY Unit(int army) => Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY).Last(unit => unit.armyId == army);

    public void ClearMessages() => _messages.Clear();

    public void Dispose() => BattleLibrary.RemoveBattle(Id);

    private static PlayerArg DescribeAttacker(int player, int side) =>
        new() { playerId = _userIdOffset + player, id = player, camp = 2, dir = (short)side, homeSize = _usableSize, homeDis = _gap };
}
