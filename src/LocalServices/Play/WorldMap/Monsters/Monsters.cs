using System.Text.Json.Serialization;
using DeathReason = MapMsg.MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.EM_MONSTER_DEATH_REASON;

namespace Vantor.LocalServices;

/// <summary>The monsters of the world map: a lord with guards in each lair, the monsters of the daily siege, and the guards of treasures.</summary>
internal sealed class Monsters
{
    /// <summary>First id of lords and their guards. Smaller ids are for monsters that only one client creates and shows.</summary>
    private const ulong _firstId = 1_000_000;

    /// <summary>Cells up to this distance from the middle of a lair belong to the lair.</summary>
    private const int _lairRadius = 6;

    /// <summary>Cells up to this distance from a monster or NPC of the siege count as occupied.</summary>
    private const int _siegeRadius = 2;

    /// <summary>First id of the guards of treasures.</summary>
    private const ulong _firstTreasureGuardId = 1_500_000;

    /// <summary>Seconds that a lord stays longer if players are beside the lord when it is time to leave.</summary>
    private const int _extraSeconds = 300;

    /// <summary>Title of the mails with rewards for a siege.</summary>
    private const int _siegeOverText = 682032;

    private const string _file = "monsters";

    private readonly GameServer _server;
    private readonly PlayerStore _store;
    private readonly List<Lord> _lords = [];

    /// <summary>Guards of treasures, by the user who owns the treasure.</summary>
    private readonly Dictionary<ulong, TreasureGuard> _treasureGuards = [];

    /// <summary>Id of the next guard of a treasure.</summary>
    private ulong _nextTreasureGuardId = _firstTreasureGuardId;
    private readonly Record _saved;

    public Monsters(GameServer server, PlayerStore store, SeaChart chart)
    {
        _server = server;
        _store = store;
        Siege = new Siege(server, chart);
        _saved = store.Load<Record>(_file) ?? new Record();
        var lordKinds = server.Tables.Get<LordMonsterInfoList>()._List.Values.ToArray();
        var id = _firstId;
        for (var i = 0; i < chart.Lairs.Count && lordKinds.Length > 0; i++)
        {
            var (kind, (x, y)) = (lordKinds[i % lordKinds.Length], chart.Lairs[i]);
            var delay = i * kind.BossTime / chart.Lairs.Count; // so that the lords leave one after another, not all at the same time
            var lord = new Lord(id++, kind, new() { X = x, Y = y }) { LeavesAt = server.Clock.Seconds + ChooseStay(kind) + delay };
            lord.Guards.AddRange(kind.LordGuardMonsters.Values.Select(guard => new Guard(id++, guard, lord)));
            if (_saved.Lords.GetValueOrDefault(lord.Id) is { } state)
            {
                lord.Health = state.Health;
                // Corrects times that are too far ahead, because the device's clock was wrong when they were saved.
                lord.LeavesAt = server.Clock.LimitToNow(state.LeavesAt, plusSeconds: kind.BossTime);
                lord.ReturnsAt = server.Clock.LimitToNow(state.ReturnsAt, plusSeconds: lord.RespawnSeconds);
                lord.Damages = state.Damages;
            }
            _lords.Add(lord);
        }
    }

    public Siege Siege { get; }

    /// <summary>The lords who are there now.</summary>
    public IEnumerable<Lord> Lords => _lords.Where(static lord => lord.IsOnMap);

    /// <summary>
    /// All units that every player can see now, including the NPCs whom monsters besiege. Guards of treasures are left out, because only the owner's team
    /// sees them.
    /// </summary>
    public IEnumerable<MapNpc> All => [.. Lords, .. _lords.SelectMany(static lord => lord.Guards).Where(static guard => guard.IsOnMap), .. Siege.Units];

    /// <summary>Number of the siege for which results are counted. Changes once a new siege is open and the last one's rewards are sent.</summary>
    public int SiegeNumber => _saved.SiegeNumber;

    /// <summary>Damage that players have done to lords since the siege of <see cref="SiegeNumber"/> opened, by user id.</summary>
    public IReadOnlyDictionary<ulong, long> Damages => _saved.Damages;

    /// <summary>Returns the guard of a user's last treasure, even if it was beaten; null if there is none.</summary>
    public TreasureGuard? GuardOf(ulong owner) => _treasureGuards.GetValueOrDefault(owner);

    /// <summary>Creates the guard of a treasure. Also used to restore it after a restart of the server.</summary>
    public void AddTreasureGuard(ulong owner, int npcId, (int X, int Y) cell, long leavesAt) => _treasureGuards[owner] = new TreasureGuard(_nextTreasureGuardId++, npcId, cell, owner, leavesAt);

    /// <summary>Removes the guard of a treasure, when the treasure is gone.</summary>
    public void RemoveTreasureGuard(ulong owner)
    {
        if (_treasureGuards.Remove(owner, out var guard) && guard.IsOnMap)
        {
            Remove(_server, guard, _server.Clock.Seconds, isBeaten: false);
        }
    }

    /// <summary>Whether a cell belongs to a lair, or is near a monster or NPC of the siege.</summary>
    public bool IsOccupied((int X, int Y) cell)
    {
        return _lords.Exists(lord => IsNear((lord.Position.X, lord.Position.Y), _lairRadius)) || Siege.Units.Any(unit => IsNear(unit.Cell, _siegeRadius));

        bool IsNear((int X, int Y) other, int radius) => Math.Max(Math.Abs(other.X - cell.X), Math.Abs(other.Y - cell.Y)) <= radius;
    }

    /// <summary>Removes a monster from the map, and tells all clients. The monster returns later, unless it guards a treasure.</summary>
    /// <param name="now">The current time, in seconds of the server clock.</param>
    public static void Remove(GameServer server, Monster monster, long now, bool isBeaten)
    {
        monster.ReturnsAt = now + monster.RespawnSeconds;
        (monster as SiegeMonster)?.StopAttacking(now * 1000); // in milliseconds
        server.Send(new MSG_PUSH_MAP_MONSTER_COMMON_DEATH { DeathList = { new MSG_PUSH_MAP_MONSTER_COMMON_DEATH.Types.INNER_ST_DEATH_INFO { MonsterId = monster.Id, DeathReason = isBeaten ? DeathReason.AtkDeath : DeathReason.NaturalDeath } } });
    }

    /// <summary>Applies the result of a player's attack: a lord loses health, and a beaten monster disappears.</summary>
    /// <param name="damage">Damage to a lord; ignored for other monsters, which always keep full health until they are beaten.</param>
    public void EndAttack(Monster monster, ulong user, long damage, bool isBeaten)
    {
        if (!monster.IsOnMap)
        {
            return; // the monster was beaten by another player, or has left
        }
        if (monster is Lord lord)
        {
            damage = isBeaten ? lord.Health : Math.Clamp(damage, 0, lord.Health - 1); // a lord who isn't beaten keeps some health
            lord.Health -= damage;
            lord.Damages[user] = lord.Damages.GetValueOrDefault(user) + damage;
            _saved.Damages[user] = _saved.Damages.GetValueOrDefault(user) + damage;
        }
        if (isBeaten)
        {
            Remove(_server, monster, _server.Clock.Seconds, isBeaten: true);
        }
        Save();
    }

    /// <summary>Lets monsters leave and return at their times. When a new siege opens, gives the rewards of the last one.</summary>
    public void Update()
    {
        var now = _server.Clock.Seconds;
        if (_saved.SiegeNumber != Siege.Number)
        {
            RewardRanks();
            SendUnclaimed();
            _saved.SiegeNumber = Siege.Number;
            _saved.Damages = [];
            Save();
        }
        foreach (var (index, lord) in _lords.Index())
        {
            if (lord.IsOnMap && lord.LeavesAt <= now && _server.Map.IsVisited(lord))
            {
                lord.LeavesAt = now + _extraSeconds;
            }
            else if (lord.IsOnMap && lord.LeavesAt <= now)
            {
                Remove(_server, lord, now, isBeaten: false);
                lord.ReturnsAt = lord.LeavesAt + lord.RespawnSeconds; // in the past if the servers were stopped for long; the lord then returns at once
                Save();
            }
            else if (!lord.IsOnMap && lord.ReturnsAt <= now)
            {
                // After a long stop of the servers, all lords return together. Some then leave earlier, so that they don't all leave together, too.
                var earlier = Math.Min(now - lord.ReturnsAt, index * lord.Kind.BossTime / _lords.Count);
                lord.Health = lord.Kind.BossHp;
                lord.Damages = [];
                lord.ReturnsAt = 0;
                lord.LeavesAt = now + ChooseStay(lord.Kind) - earlier;
                _server.Send(CreateAppearMessage(lord));
                Save();
            }
            foreach (var guard in lord.Guards.Where(guard => !guard.IsOnMap && guard.ReturnsAt <= now))
            {
                guard.ReturnsAt = 0;
            }
        }
        Siege.Update();
    }

    /// <summary>Creates the message that a lord has appeared.</summary>
    public static MSG_PUSH_MAP_MONSTER_SIEGE_LORD_APPEAR CreateAppearMessage(Lord lord) => new() { Id = lord.Id, CfgId = lord.NpcId, Point = lord.Position };

    /// <summary>Rewards the players who have done the most damage to lords since the previous siege opened.</summary>
    private void RewardRanks()
    {
        const int lordRankText = 682033;
        const int damageRanking = 1; // row in the table of rankings
        var rows = _server.Tables.Get<MapSiegeRankInfoList>()._List.GetValueOrDefault(damageRanking)?.RankRewardList ?? [];
        foreach (var (index, user) in _saved.Damages.OrderByDescending(static damage => damage.Value).Select(static damage => damage.Key).Index())
        {
            var rank = index + 1;
            if (rows.Find(row => row.MinNum <= rank && rank <= row.MaxNum) is { } row)
            {
                _server.Deliver(user, Mails.Write(_siegeOverText, lordRankText, SumRewards(row.Rewards), $"{rank}"));
            }
        }
    }

    /// <summary>Sends all players the rewards of the last siege that they have earned but not claimed.</summary>
    private void SendUnclaimed()
    {
        const int unclaimedRewardsText = 682035;
        foreach (var user in _store.Players)
        {
            _server.RunSafely(() => SendTo(user), "siege"); // an error with one player mustn't stop this method, because the next call would reward all players again
        }

        void SendTo(ulong user)
        {
            if (_server.Find(user) is { } player && SumRewards(SiegeArea.FindUnclaimed(_server.Tables, player.Siege.Of(SiegeNumber), Damages.GetValueOrDefault(user))) is { Length: > 0 } gifts)
            {
                _server.Deliver(user, Mails.Write(_siegeOverText, unclaimedRewardsText, gifts));
            }
        }
    }

    /// <summary>Converts rewards of the siege into the form that <see cref="Purse"/> uses. Adds up equal items.</summary>
    public static QuestReward[] SumRewards(IEnumerable<SiegeReward> rewards) =>
        [.. rewards.GroupBy(static reward => reward.id, static reward => reward.num).Select(static kind => new QuestReward { ItemId = kind.Key, Num = kind.Sum() })];

    /// <summary>Chooses how long a lord stays, in seconds. It varies a little, so that the lords don't all come and leave together.</summary>
    private static int ChooseStay(LordMonsterInfo kind) => kind.BossTime * Random.Shared.Next(90, 110) / 100;

    private void Save()
    {
        _saved.Lords = _lords.ToDictionary(static lord => lord.Id, static lord => new LordState(lord.Health, lord.LeavesAt, lord.ReturnsAt, lord.Damages));
        _store.Save(_file, _saved);
    }

    /// <summary>The state of the monsters that is saved.</summary>
    public sealed class Record
    {
        /// <summary>Number of the siege to which <see cref="Damages"/> belongs.</summary>
        [JsonPropertyName("Round")] // the name in files of earlier versions
        public int SiegeNumber { get; set; }

        /// <summary>Damage that players have done to lords since this siege opened, by user id.</summary>
        public Dictionary<ulong, long> Damages { get; set; } = [];

        /// <summary>The lords, by their ids.</summary>
        public Dictionary<ulong, LordState> Lords { get; set; } = [];
    }

    /// <summary>The saved state of a lord, with the members of <see cref="Lord"/>.</summary>
    public sealed record LordState(long Health, long LeavesAt, long ReturnsAt, Dictionary<ulong, long> Damages);
}
