using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <content>
/// The part of the world map for the battles of players and simulated players against monsters. A <c>CastleState</c> is the record of an island.
/// </content>
internal sealed partial class WorldMap
{
    /// <summary>
    /// The monsters that players are fighting, by user id. <c>Until</c> is for simulated players: when their battle ends by itself, in seconds of the server
    /// clock.
    /// </summary>
    private readonly Dictionary<ulong, (Monster Monster, long Until)> _battles = [];

    /// <summary>The monster to which each simulated player is sailing, by user.</summary>
    private readonly Dictionary<ulong, Monster> _targets = [];

    /// <summary>Starts an attack of an island on a monster beside it. Returns why this isn't possible, or no error.</summary>
    /// <param name="until">For simulated players: when the battle ends by itself, in seconds of the server clock.</param>
    public MapRetCode Attack(CastleState island, Monster monster, long until = long.MaxValue)
    {
        if (island.Status > EM_PLAYER_CASTLE_STATUS.EMove) // the island is already in a battle
        {
            return MapRetCode.Msg_Error_Map_PlayerCastleStatueNotNone;
        }
        if (!monster.IsOnMap)
        {
            return MapRetCode.Msg_Error_Map_MonsterNotExist;
        }
        if (!IsBeside(island, monster))
        {
            return MapRetCode.Msg_Error_Map_AtkPoint;
        }
        var user = island.Info.BaseInfo.UserId;
        if (monster is not Lord && !monster.Attackers.TrueForAll(other => _server.Teams.AreTogether(other, user)))
        {
            return MapRetCode.Msg_Error_Map_MonsterBeAtking;
        }
        monster.Attackers.Add(user);
        _battles[user] = (monster, until);
        var position = PositionOf(island);
        Change(island, changed =>
        {
            SetIdleAt(changed, position);
            changed.Status = EM_PLAYER_CASTLE_STATUS.EAtkMonster;
            changed.StatusValue = monster.Id;
        });
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>
    /// Returns the ids of all players who are in one battle against a monster: the attackers, and those who sail behind them. Empty for lords, because each
    /// attacker of a lord has a separate battle.
    /// </summary>
    public IEnumerable<ulong> FindAttackers(Monster monster) => monster is Lord ? []
        : monster.Attackers.SelectMany(user => Find(user)!.TeamSnakeList.Select(static follower => follower.BaseInfo.UserId).Prepend(user));

    /// <summary>Ends a player's battle against a monster. Does nothing if there is none.</summary>
    /// <param name="damage">Damage to the monster, if it is a lord.</param>
    public void EndBattle(ulong user, long damage = 0, bool hasWon = false)
    {
        if (!_battles.Remove(user, out var battle))
        {
            return;
        }
        battle.Monster.Attackers.Remove(user);
        var island = Find(user)!;
        Change(island, changed => SetIdleAt(changed, PositionOf(island)));
        Monsters.EndAttack(battle.Monster, user, damage, hasWon);
    }

    /// <summary>Whether a monster is being attacked, or an island is beside the monster. Only the islands of real players who are online count.</summary>
    public bool IsVisited(Monster monster) => monster.Attackers.Count > 0 ||
        _islands.Any(island => _server.IsOnline(island.Key) && _server.SimulatedPlayers.Find(island.Key) == null && IsBeside(island.Value, monster));

    /// <summary>Whether an island is beside a monster. Allows a small gap, because the island may not have quite arrived yet.</summary>
    private bool IsBeside(CastleState island, Monster monster)
    {
        const int maxGap = 2; // in cells
        var width = _server.Tables.Get<NPCInfoList>()._List[monster.NpcId].PlotWidth;
        var ((x, y), (monsterX, monsterY)) = (SeaChart.CellOf(PositionOf(island)), monster.Cell);
        return Math.Max(Math.Abs(x - monsterX), Math.Abs(y - monsterY)) <= (width / 2) + maxGap;
    }

    /// <summary>Chooses a monster nearby for a simulated player to attack; null if there is none.</summary>
    private Monster? FindMonster(CastleState island)
    {
        const int maxDistance = 60; // in cells
        var (x, y) = SeaChart.CellOf(PositionOf(island));
        var isAlone = _server.Teams.Of(island.Info.BaseInfo.UserId) == null;
        var monsters = Monsters.All.OfType<Monster>().Where(monster => CanAttack(monster) && IsNear(monster)).ToArray();
        if (island.TeamSnakeList.Count == 0)
        {
            return monsters.Length == 0 ? null : monsters[Random.Shared.Next(monsters.Length)];
        }
        var teamPower = island.TeamSnakeList.Select(static follower => follower.BaseInfo.UserId).Append(island.Info.BaseInfo.UserId)
            .Sum(user => (long)(_server.Find(user)?.Power.Power ?? 0));
        // Chooses the strongest monster that isn't stronger than the team. If all are stronger, chooses the weakest.
        return monsters.MaxBy(monster => PowerOf(monster) is var power && power <= teamPower ? power : -power);

        // Simulated players leave half of a lord's health to real players.
        bool CanAttack(Monster monster) => monster.Attackers.Count == 0 && !_targets.ContainsValue(monster)
            && (monster is not Lord lord || (isAlone && lord.Health > lord.Kind.BossHp / 2));

        bool IsNear(Monster monster) => Math.Abs(monster.Cell.X - x) <= maxDistance && Math.Abs(monster.Cell.Y - y) <= maxDistance;
    }

    /// <summary>Returns the power of a monster's army.</summary>
    private long PowerOf(Monster monster) =>
        Participants.Defender(_server.Tables.Get<DungeonInfoList>()._List[_server.Tables.Get<NPCInfoList>()._List[monster.NpcId].Stage], _server.Tables).PowerReal;

    /// <summary>Sends a simulated player to attack a monster nearby. Returns false if there is none.</summary>
    public bool SailToNearbyMonster(CastleState island)
    {
        if (FindMonster(island) is not { } monster)
        {
            return false;
        }
        SailTo(island, monster);
        return true;
    }

    /// <summary>
    /// Sends an island to the nearest free side of a monster. If it sailed to a farther side, its followers could stop on top of the monster.
    /// </summary>
    private void SailTo(CastleState island, Monster monster)
    {
        var distance = (_server.Tables.Get<NPCInfoList>()._List[monster.NpcId].PlotWidth / 2) + 1;
        var (x, y) = monster.Cell;
        (int X, int Y)[] sides = [(x - distance, y), (x + distance, y), (x, y - distance), (x, y + distance)];
        var freeSides = Array.FindAll(sides, side => Chart.IsSea(side) && _islands.Values.All(other => other == island || !IsNearIsland(side, other))
            && Monsters.All.All(unit => unit == monster || Math.Max(Math.Abs(unit.Cell.X - side.X), Math.Abs(unit.Cell.Y - side.Y)) > 1));
        var (fromX, fromY) = SeaChart.CellOf(PositionOf(island));
        if (freeSides.OrderBy(side => Math.Abs(side.X - fromX) + Math.Abs(side.Y - fromY)).Any(side => Sail(island, SeaChart.MiddleOf(side)) == MapRetCode.Msg_Error_Map_None))
        {
            _targets[island.Info.BaseInfo.UserId] = monster;
        }
    }

    /// <summary>
    /// Lets simulated players attack when they have arrived, and ends their battles. Also ends the attacks of real players whose monster is gone.
    /// </summary>
    private void LetSimulatedPlayersFight()
    {
        const int minBattleSeconds = 25;
        const int maxBattleSeconds = 60;
        var now = _server.Clock.Seconds;
        foreach (var (user, monster) in _targets.ToArray())
        {
            if (Find(user) is { Status: not EM_PLAYER_CASTLE_STATUS.EMove } island)
            {
                _targets.Remove(user);
                if (Attack(island, monster, now + Random.Shared.Next(minBattleSeconds, maxBattleSeconds)) == MapRetCode.Msg_Error_Map_None
                    && island.TeamSnakeList.Any(follower => _server.LetJoinBattle(follower.BaseInfo.UserId, user, monster)))
                {
                    // A real player has joined this battle, so it has no end time here: it ends when the real player's battle ends.
                    _battles[user] = (monster, long.MaxValue);
                }
            }
        }
        foreach (var (user, (monster, _)) in _battles.Where(battle => battle.Value.Until <= now || !battle.Value.Monster.IsOnMap).ToArray())
        {
            EndBattle(user, monster is Lord lord ? DamageTo(lord, user) : 0, hasWon: monster is not Lord);
        }
    }

    /// <summary>Returns the damage that a simulated player does to a lord. The damage varies at random.</summary>
    private long DamageTo(Lord lord, ulong user)
    {
        const int baseShare = 30; // of the lord's full health, in thousandths
        const int sharePerLevel = 2; // for each level of the player, also in thousandths
        var level = _server.Find(user)?.Role.Level ?? 1;
        return lord.Kind.BossHp * (baseShare + (sharePerLevel * (long)level)) / 1000 * Random.Shared.Next(70, 130) / 100;
    }
}
