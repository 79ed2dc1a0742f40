namespace Vantor.BattleEngine;

/// <summary>Creates players' buildings and armies, and decides when and where armies enter the field.</summary>
internal sealed partial class Deployment(Battle battle)
{
    // Kinds of players' orders.
    private const int _sendOrder = 1;
    private const int _giveUpOrder = 2;

    // Energy that players pay to send armies, in points. Player.SummonEnergy counts thousandths of them.
    private const int _startEnergy = 300;
    private const int _maxEnergy = 1000;
    private const int _energyPerSecond = 25;

    /// <summary>The highest army id that the server can assign. Armies that the battle rules create have higher ids.</summary>
    private const int _maxServerArmyId = 1_900_000_000;

    /// <summary>Where the units of an army stand, relative to the cell where it enters.</summary>
    private static readonly (int X, int Y)[] _offsets = [(0, 0), (1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (-1, -1), (1, -1), (-1, 1)];

    private readonly UnitMaker _unitMaker = new(battle);
    private readonly List<EntityArg> _buildings = [];
    private readonly List<(ArmyArg Army, RaceHandhookArg Handbook)> _armies = [];
    private readonly List<SoliderArg> _soldiers = [];
    private readonly List<ReserveSoldier> _reserveSoldiers = [];
    private int _lastCreatedArmyId = _maxServerArmyId;

    public void Add(in EntityArg building) => _buildings.Add(building);

    public void Add(in ArmyArg army) => _armies.Add((army, default));

    public void Add(in SoliderArg soldiers) => _soldiers.Add(soldiers);

    /// <summary>Adds the bonuses from the player's hero handbook to the army that was added last. Does nothing if that is another hero's army.</summary>
    public void Add(int heroId, in RaceHandhookArg handbook)
    {
        if (_armies.Count > 0 && _armies[^1].Army.tableId == heroId)
        {
            _armies[^1] = (_armies[^1].Army, handbook);
        }
    }

    /// <summary>Creates a player's buildings and armies from what the client has added.</summary>
    public void CreateBuildingsAndArmies(Player player)
    {
        foreach (var building in _buildings)
        {
            if (building.playerId == player.Id)
            {
                player.Buildings.Add(_unitMaker.MakeBuilding(player, building));
            }
        }
        AddSharedHealth(player);
        foreach (var (army, handbook) in _armies)
        {
            if (army.playerId == player.Id)
            {
                player.Armies.Add(new Army(player, army, UnitKind.Hero) { Handbook = handbook, EntersWithoutOrder = EntersWithoutOrder(player, army) });
            }
        }
        _buildings.RemoveAll(building => building.playerId == player.Id);
        _armies.RemoveAll(army => army.Army.playerId == player.Id);
    }

    /// <summary>Sets where a player's armies are stationed, and removes those not listed. Call it before the player's island reaches the field.</summary>
    /// <param name="buildingIds">For each army id, the id of the building where the army is stationed.</param>
    public static void StationArmies(Player player, IReadOnlyDictionary<int, int> buildingIds)
    {
        player.Armies.RemoveAll(army => !buildingIds.ContainsKey(army.Id));
        foreach (var army in player.Armies)
        {
            army.BaseId = buildingIds[army.Id];
        }
    }

    /// <summary>Brings a player's garrisons and soldiers onto the field when the island arrives. Also gives the player energy for armies.</summary>
    public void EnterGarrisons(Player player)
    {
        foreach (var army in player.Armies)
        {
            if (army.EntersWithoutOrder)
            {
                EnterAtBuilding(army);
            }
        }
        foreach (var soldiers in _soldiers)
        {
            if (soldiers.playerId == player.Id)
            {
                AddReserveSoldiers(player, soldiers);
            }
        }
        _soldiers.RemoveAll(soldiers => soldiers.playerId == player.Id);
        player.SummonEnergy = _startEnergy * 1000;
        battle.Reports.QueueValue(Property.SummonEnergy, player.Id, _startEnergy);
    }

    /// <summary>Runs once per frame: adds energy for armies, and brings in the reserve soldiers who are ready.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public void Run(int time)
    {
        foreach (var player in battle.Players)
        {
            if (player.IslandState != IslandState.Fighting)
            {
                continue;
            }
            var before = player.SummonEnergy / 1000;
            player.SummonEnergy = Math.Min(player.SummonEnergy + (_energyPerSecond * time), _maxEnergy * 1000);
            if (player.SummonEnergy / 1000 != before)
            {
                battle.Reports.QueueValue(Property.SummonEnergy, player.Id, player.SummonEnergy / 1000);
            }
            foreach (var army in player.Armies)
            {
                army.TimeUntilReady -= army.TimeUntilReady == Army.Never ? 0 : Math.Min(army.TimeUntilReady, time);
            }
        }
        foreach (var soldier in _reserveSoldiers)
        {
            if (soldier.Army.IsReady && soldier.Building is not { IsAlive: false } && soldier.Army.Player.IslandState == IslandState.Fighting)
            {
                EnterAtBuilding(soldier.Army);
            }
        }
    }

    /// <summary>Carries out a player's order, and reports whether it was possible.</summary>
    public void CarryOut(in OperationArg order)
    {
        if (battle.FindUser((long)order.playerId) is not { } player) // in an order, playerId is the user id
        {
            return;
        }
        var error = order.type switch
        {
            _sendOrder => SendArmy(player, order.id, Measure.ToCell(order.tPosX), Measure.ToCell(order.tPosY)),
            _giveUpOrder => GiveUp(player),
            _ => OrderError.Unknown,
        };
        var message = new BMSG_OPERATION_CONFIRM { fps = battle.Frame, id = order.id, type = order.type, error = (int)error };
        battle.Reports.Send(BMsgTypes._BMSG_OPERATION_CONFIRM, ref message);
    }

    /// <summary>Brings summoned units onto the field, each as an army of its own: the client shows only one unit of a summoned army.</summary>
    public void Summon(Unit summoner, in SummonArg summon)
    {
        if (battle.Definitions.Hero(summon.SummonValue, star: 1) == null)
        {
            return;
        }
        for (var i = 0; i < Math.Max((byte)1, summon.Quantity); i++)
        {
            var army = MakeArmy(summoner.Player, UnitKind.Summon, summon.SummonValue, star: 1, summoner.Army?.Arg.lv ?? 1, baseId: 0);
            var (x, y) = _offsets[1 + (i % (_offsets.Length - 1))];
            Enter(army, Measure.ToCell(summoner.X) + x, Measure.ToCell(summoner.Y) + y);
            foreach (var unit in army.Units)
            {
                unit.Lifetime = (int)summon.LastTime;
            }
        }
    }

    /// <summary>Removes a unit from its army when the unit leaves the field. An army without units has to rest before it can enter again.</summary>
    /// <param name="restTime">Milliseconds to rest; 0 if the army has fallen and rests for the usual time.</param>
    public void RemoveFromArmy(Unit unit, int restTime = 0)
    {
        if (unit.Army is not { } army || !army.Units.Remove(unit) || army.Units.Count > 0)
        {
            return;
        }
        army.FallCount += restTime > 0 ? 0 : 1;
        if (battle.Definitions.Hero(army.Arg.tableId, army.Arg.star) is not { } hero)
        {
            return;
        }
        var canReturn = army.Kind != UnitKind.Hero || hero.reviveLimit == 0 || army.FallCount <= hero.reviveLimit;
        army.TimeUntilReady = canReturn ? (int)Measure.Raised(hero.reviveTime, -unit.EffectStrength(BuffEffect.ReviveTime)) : Army.Never;
        if (restTime > 0)
        {
            army.TimeUntilReady = restTime;
        }
        if (army.Kind == UnitKind.Hero && !army.EntersWithoutOrder)
        {
            var message = new BMSG_REVIVI_HERO
            {
                fps = battle.Frame,
                endFps = battle.Frame + 1, // the event lasts one frame
                id = army.Id,
                playerId = army.Player.Id,
                time = Math.Min(army.TimeUntilReady, battle.Outcome.MaxTimeLeft),
            };
            battle.Reports.Send(BMsgTypes._BMSG_REVIVI_HERO, ref message);
        }
    }

    /// <summary>
    /// Adds a share of the other buildings' health to the core, and a share of the core's health to them. Of several buildings of one kind, only the first
    /// strengthens the core.
    /// </summary>
    private void AddSharedHealth(Player player)
    {
        if (player.Buildings.Find(static building => building.IsCore) is not { } core)
        {
            return;
        }
        var others = player.Buildings.Where(building => building != core).DistinctBy(static building => building.TableId).Sum(static building => building.MaxHealth);
        core.MaxHealth = core.Health = core.MaxHealth + Measure.Share(others, CoefficientOf(core));
        foreach (var building in player.Buildings)
        {
            if (building != core && building.MaxHealth > 0)
            {
                building.MaxHealth = building.Health = building.MaxHealth + Measure.Share(core.MaxHealth, CoefficientOf(building));
            }
        }
        if (player.Arg.defBossHp > 0) // earlier battles have damaged the core
        {
            core.Health = Math.Min(player.Arg.defBossHp, core.MaxHealth);
        }

        int CoefficientOf(Unit building) => _buildings.Find(arg => arg.playerId == player.Id && arg.id == building.BuildingId).hpCoefficient;
    }

    private bool EntersWithoutOrder(Player player, in ArmyArg army)
    {
        const int alwaysWithoutOrder = 2;
        var isDefenderOffline = player.IsDefender && (player.CreateType ?? army.createType) == 0;
        return army.createTag == alwaysWithoutOrder || isDefenderOffline || battle.IsShowdown() || battle.IsHeroShow();
    }

    /// <summary>Brings an army onto the field at a cell that the player has chosen.</summary>
    private OrderError SendArmy(Player player, int armyId, int x, int y)
    {
        if (player.IslandState != IslandState.Fighting || player.Armies.Find(army => army.Id == armyId) is not { IsReady: true, EntersWithoutOrder: false } army)
        {
            return OrderError.NotReady;
        }
        if (player.SummonEnergy / 1000 < army.Cost)
        {
            return OrderError.NoEnergy;
        }
        var cell = battle.Field.Index(x, y);
        if (battle.Field.OwnerOf(cell) is not { } owner || (owner.IsEnemyOf(player) && battle.Field.BuildingAt(cell) != null))
        {
            return OrderError.BadPlace;
        }
        player.SummonEnergy -= army.Cost * 1000;
        battle.Reports.QueueValue(Property.SummonEnergy, player.Id, player.SummonEnergy / 1000);
        Enter(army, x, y);
        return OrderError.None;
    }

    /// <summary>Makes a player give up: the heroes leave the field, and the island is destroyed.</summary>
    private OrderError GiveUp(Player player)
    {
        for (var i = 0; i < battle.Units.Count; i++)
        {
            if (battle.Units[i] is { IsBuilding: false, IsAlive: true } unit && unit.Player == player)
            {
                battle.Actions.Remove(unit, DeathKind.Withdrawn);
            }
        }
        battle.Islands.Destroy(player);
        player.HasGivenUp = true;
        return OrderError.None;
    }

    /// <summary>Creates reserve soldiers, whose level is also their number of stars. <see cref="Run"/> brings them onto the field.</summary>
    private void AddReserveSoldiers(Player player, in SoliderArg soldiers)
    {
        var baseId = soldiers.baseId;
        var stationedAt = player.Buildings.Find(building => building.BuildingId == baseId);
        for (var i = 0; i < soldiers.num; i++)
        {
            _reserveSoldiers.Add(new ReserveSoldier(MakeArmy(player, UnitKind.Soldier, soldiers.tableId, star: soldiers.lv, level: soldiers.lv, baseId), stationedAt));
        }
    }

    private Army MakeArmy(Player player, UnitKind kind, int tableId, short star, short level, int baseId)
    {
        var arg = new ArmyArg { id = ++_lastCreatedArmyId, playerId = player.Id, tableId = tableId, star = star, lv = level, baseId = baseId, camp = player.Arg.camp, dataLen = 1 };
        (arg.hero[0], arg.heroNum[0]) = (tableId, 1);
        var army = new Army(player, arg, kind) { EntersWithoutOrder = true };
        player.Armies.Add(army);
        battle.Reports.SendEntry(army);
        return army;
    }

    /// <summary>Creates the units of an army around a cell.</summary>
    private void Enter(Army army, int x, int y)
    {
        const short maxKinds = 5; // an army lists up to five kinds of units, with the number of each
        for (var i = 0; i < Math.Clamp(army.Arg.dataLen, (short)0, maxKinds); i++)
        {
            for (var number = 0; number < army.Arg.heroNum[i]; number++)
            {
                if (_unitMaker.MakeUnit(army, army.Arg.hero[i]) is not { } unit)
                {
                    continue;
                }
                var (offsetX, offsetY) = _offsets[army.Units.Count % _offsets.Length];
                var canStand = unit.IsFlying || battle.Field.OwnerOf(battle.Field.Index(x + offsetX, y + offsetY)) != null;
                (unit.X, unit.Y) = ((x + (canStand ? offsetX : 0)) * Measure.Cell, (y + (canStand ? offsetY : 0)) * Measure.Cell);
                army.Units.Add(unit);
                battle.Units.Add(unit);
                battle.Buffs.AddPermanentBuffs(unit);
                battle.Reports.SendEntry(unit);
            }
        }
    }

    /// <summary>Brings an army onto the field at the building where it is stationed or, if there is none, at the core.</summary>
    private void EnterAtBuilding(Army army)
    {
        var buildings = army.Player.Buildings;
        var entrance = buildings.Find(building => building.BuildingId == army.BaseId) ?? buildings.Find(static building => building.IsCore) ?? buildings.FirstOrDefault();
        if (entrance == null)
        {
            const int middle = SharedBattleRules.IslandSize * 3 / 2; // the field is three islands wide and high
            Enter(army, middle, middle);
            return;
        }
        Enter(army, entrance.Plot.X + (entrance.Plot.Width / 2), entrance.Plot.Y + (entrance.Plot.Height / 2));
        foreach (var unit in army.Units)
        {
            unit.GuardPosition = entrance.KeepsGarrison ? (entrance.Plot.MiddleX, entrance.Plot.MiddleY) : null;
        }
    }
}
