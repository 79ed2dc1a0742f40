namespace Vantor.LocalServices;

/// <summary>The daily siege by monsters. While it lasts, monsters come from the sea and attack NPCs.</summary>
internal sealed class Siege
{
    /// <summary>First id of the siege's monsters and of the NPCs whom they attack.</summary>
    private const ulong _firstId = 1_100_000;

    /// <summary>Id of the main map in the table of mini-maps.</summary>
    private const int _mainMap = 0;

    /// <summary>Type of the siege's monsters in the table of NPCs.</summary>
    private const int _siegeMonsterType = 4;

    /// <summary>The time between the announcement of a siege and its opening, in seconds.</summary>
    private static readonly int _announcementSeconds = int.Parse(GlobalMonsterSiegeInfo.TimeValue2.Split(',')[^1]);

    /// <summary>Duration of a siege in seconds.</summary>
    private static readonly int _duration = int.Parse(GlobalMonsterSiegeInfo.PhaseValue.Split(',')[1]);

    /// <summary>Cells from which monsters attack an NPC, relative to the NPC's cell.</summary>
    private static readonly (int X, int Y)[] _offsets = [(-4, 0), (0, 4), (0, -4)];

    private readonly GameServer _server;
    private readonly SeaChart _chart;
    private readonly List<BesiegedNpc> _npcs = [];
    private readonly List<SiegeMonster> _monsters = [];

    /// <summary>The last value of <see cref="OpenSiegeNumber"/> that players were told.</summary>
    private int _sentSiegeNumber;

    public Siege(GameServer server, SeaChart chart)
    {
        _server = server;
        _chart = chart;
        var npcs = server.Tables.Get<NPCInfoList>()._List;
        var monsterKinds = npcs.Values.Where(static npc => npc.Type == _siegeMonsterType).ToArray();
        var id = _firstId;
        foreach (var node in server.Tables.Get<MiniMapInfoList>()._List.GetValueOrDefault(_mainMap)?.NpcNodeList.Values.ToArray() ?? [])
        {
            if (npcs[node.NpcId].Function != (int)Feature.MonsterSiege)
            {
                continue;
            }
            var npc = new BesiegedNpc(id++, node.NpcId, (node.PointX, node.PointY));
            _npcs.Add(npc);
            for (var i = 0; i < monsterKinds.Length; i++)
            {
                var (x, y) = _offsets[i % _offsets.Length];
                // ReturnsAt is 0 only while a monster is on the map. With 1, the monster appears as soon as a siege is open.
                _monsters.Add(new SiegeMonster(id++, monsterKinds[i].Id, npc, (node.PointX + x, node.PointY + y)) { ReturnsAt = 1 });
            }
        }
        _sentSiegeNumber = OpenSiegeNumber;
    }

    /// <summary>Whether players have been told that the next siege opens soon.</summary>
    public bool IsAnnounced { get; private set; }

    /// <summary>Number of the current siege, or of the last one if it is over. <c>TimeValue1</c> is the second of the day at which sieges open.</summary>
    public int Number => (int)((_server.Clock.Seconds - GlobalMonsterSiegeInfo.TimeValue1) / ServerClock.SecondsADay);

    /// <summary>When the siege of <see cref="Number"/> opened, in seconds of the server clock.</summary>
    public long Opened => ((long)Number * ServerClock.SecondsADay) + GlobalMonsterSiegeInfo.TimeValue1;

    /// <summary>When the next siege opens, in seconds of the server clock.</summary>
    public long OpensNext => Opened + ServerClock.SecondsADay;

    public bool IsOpen => _server.Clock.Seconds < Opened + _duration;

    /// <summary>Number of the open siege; 0 if none is open.</summary>
    private int OpenSiegeNumber => IsOpen ? Number : 0;

    /// <summary>The NPCs, and the monsters that are on the map now.</summary>
    public IEnumerable<MapNpc> Units => _npcs.Concat<MapNpc>(_monsters.Where(static monster => monster.IsOnMap));

    /// <summary>Tells players when the siege opens and ends. While it is open, its monsters appear and move.</summary>
    public void Update()
    {
        var now = _server.Clock.Milliseconds;
        if (_sentSiegeNumber != OpenSiegeNumber)
        {
            _sentSiegeNumber = OpenSiegeNumber;
            IsAnnounced = false;
            if (_sentSiegeNumber != 0)
            {
                _server.Send(new MSG_PUSH_MAP_MONSTER_SIEGE_OPEN { ActiveId = Number, CurActiveStartTm = Opened });
                _server.Send(new MSG_PUSH_MAP_MONSTER_SIEGE_CHANGE_PHASE { Phase = 1 }); // a siege has only one phase
            }
            else
            {
                _server.Send(new MSG_PUSH_MONSTER_SIEGE_END { NextActiveOpenTm = OpensNext });
            }
        }
        var hasOpenSiege = _sentSiegeNumber != 0;
        if (!hasOpenSiege && !IsAnnounced && OpensNext - _server.Clock.Seconds <= _announcementSeconds)
        {
            IsAnnounced = true;
            _server.Send(new MSG_PUSH_MAP_MONSTER_SIEGE_OPEN_TM_CHANGE { NextActiveOpenTm = OpensNext });
        }
        if (!hasOpenSiege)
        {
            // Monsters that players are fighting stay until the battle ends.
            foreach (var monster in _monsters.Where(static monster => monster.IsOnMap && monster.Attackers.Count == 0))
            {
                Monsters.Remove(_server, monster, now / 1000, isBeaten: false);
            }
        }
        foreach (var monster in _monsters)
        {
            if (monster.IsOnMap)
            {
                monster.Move(_chart, now);
            }
            else if (hasOpenSiege && monster.ReturnsAt <= now / 1000)
            {
                Spawn(monster, now);
            }
        }
    }

    /// <summary>Lets a monster appear on a random cell around the NPC whom it attacks. If this cell isn't sea, the next call tries another one.</summary>
    private void Spawn(SiegeMonster monster, long now)
    {
        const int minDistance = 10; // in cells
        const int maxDistance = 20;
        var (x, y) = monster.AttackCell;
        var angle = Random.Shared.NextDouble() * Math.Tau;
        var distance = Random.Shared.Next(minDistance, maxDistance);
        var cell = (x + (int)(distance * Math.Cos(angle)), y + (int)(distance * Math.Sin(angle)));
        if (_chart.IsSea(cell))
        {
            monster.Appear(_chart, cell, now);
        }
    }
}
