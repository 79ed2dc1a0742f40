using TreasureMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Treasures. When the player uses a treasure map, an island appears, and the player can dig there. Digging for a team's treasure makes a guard appear.
/// </summary>
internal sealed class TreasureArea : Area
{
    /// <summary>Seconds for which the island is still shown when the time for digging is over.</summary>
    private const int _secondsToSink = 60;

    /// <summary>
    /// Largest distance from the island at which the player can dig, in cells. The player's island stops so far away if another player's is beside the treasure.
    /// </summary>
    private const int _maxDistance = 5;

    /// <summary>The NPC that stands for a treasure's island on the map.</summary>
    private const int _islandNpc = 2030;

    /// <summary>The monster that guards a team's treasure. It stays for <see cref="_guardSeconds"/> seconds.</summary>
    private const int _guardNpc = 2033;
    private const int _guardSeconds = 1800;

    private readonly GameServer _server;

    public TreasureArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        On<MSG_REQUEST_TREASURE_REFRESH>(_ =>
        {
            Send(new MSG_RESP_TREASURE_REFRESH());
            UpdateTreasure();
        });
        On<MSG_REQUEST_MAP_TREASURE_SHOW_MONSTER>(_ =>
        {
            Send(new MSG_RESP_MAP_TREASURE_SHOW_MONSTER());
            SendGuards();
        });
        On<MSG_REQUEST_TREASURE_USE>(request => UseFreeMap(request.Type));
        On<MSG_REQUEST_TREASURE_OPEN>(request => OpenTreasure(request.Id));
    }

    private TreasureMapInfoList Maps => Tables.Get<TreasureMapInfoList>();

    private ulong Now => (ulong)Clock.Seconds;

    private Monsters Monsters => _server.Map.Monsters;

    /// <summary>Brings back the guard of the player's treasure if the server has been restarted.</summary>
    public override void Enter()
    {
        if (Player.Treasure is { } shown)
        {
            // Corrects times that lie too far ahead, because the device's clock was wrong when they were saved.
            shown.DisappearAt = Clock.LimitToNow(shown.DisappearAt, plusSeconds: Maps.ExistTime); // end of the time for digging
            shown.LockExpireAt = Clock.LimitToNow(shown.LockExpireAt, plusSeconds: Maps.ExistTime + _secondsToSink); // when the island has sunk
            shown.ExpireAt = Clock.LimitToNow(shown.ExpireAt, plusSeconds: _guardSeconds); // when the guard leaves
        }
        if (Player.Treasure is { Status: TREASURE_STATUS.TsUnlock } treasure && Monsters.GuardOf(OwnId) == null) // TsUnlock: guarded
        {
            SpawnGuard(treasure);
        }
    }

    /// <summary>Removes the treasure whose guard was beaten. Gives the loot to the rest of the team, and returns it for this player.</summary>
    public IReadOnlyCollection<QuestReward> TakeLoot(TreasureGuard guard)
    {
        var loot = LootOf(TREASURE_TYPE.TtTeam);
        _server.ChangePlayer(guard.Owner, static owner => owner.Treasure = null);
        ShareLoot(loot);
        return loot;
    }

    /// <summary>Returns the table's row for a treasure map. The rows are in this order: the player's map, its rewards, and the team's map.</summary>
    private TreasureMapInfo TreasureMapOf(TREASURE_TYPE type) => Maps._List.Values.ElementAt(type == TREASURE_TYPE.TtTeam ? 2 : 0);

    /// <summary>Returns the row with the rewards for a treasure map. For the team's map, this is the row of the map itself.</summary>
    private TreasureMapInfo RewardsOf(TREASURE_TYPE type) => Maps._List.Values.ElementAt(type == TREASURE_TYPE.TtTeam ? 2 : 1);

    /// <summary>Updates the player's treasure and the daily counts, and tells the client.</summary>
    private void UpdateTreasure()
    {
        if (Player.TreasureDay != Clock.Today)
        {
            Player.TreasureDay = Clock.Today;
            Player.OwnMapsUsed = 0;
            Player.TeamMapsUsed = 0;
        }
        if (Player.Treasure is { Status: TREASURE_STATUS.TsUnlock } guarded)
        {
            if (guarded.ExpireAt <= Now)
            {
                Monsters.RemoveTreasureGuard(OwnId);
                Player.Treasure = null;
            }
        }
        else if (Player.Treasure is { } treasure && treasure.DisappearAt <= Now)
        {
            treasure.Status = TREASURE_STATUS.TsDisable; // the island sinks
            Player.Treasure = treasure.LockExpireAt <= Now ? null : treasure;
        }
        var notice = new MSG_NOTICE_TREASURE
        {
            UsedPersonalTimes = (ulong)Player.OwnMapsUsed,
            UsedTeamTimes = (ulong)Player.TeamMapsUsed,
            ExpiresAt = (ulong)((Player.TreasureDay + 1) * ServerClock.SecondsADay),
            TotalPersonalTimes = (ulong)TreasureMapOf(TREASURE_TYPE.TtPersonal).Times,
            TotalTeamTimes = (ulong)TreasureMapOf(TREASURE_TYPE.TtTeam).Times,
        };
        if (Player.Treasure is { } shown)
        {
            notice.Data[(uint)shown.Id] = shown;
        }
        Send(notice);
    }

    /// <summary>Uses one of the treasure maps that the player gets free each day.</summary>
    private void UseFreeMap(TREASURE_TYPE type)
    {
        UpdateTreasure();
        var isTeam = type == TREASURE_TYPE.TtTeam;
        if ((isTeam ? Player.TeamMapsUsed : Player.OwnMapsUsed) >= TreasureMapOf(type).Times || !ShowIsland(type))
        {
            Send(new MSG_RESP_TREASURE_USE { Type = type, RetCode = (int)MapRetCode.Msg_Error_Map_Data });
            return;
        }
        if (isTeam)
        {
            Player.TeamMapsUsed++;
        }
        else
        {
            Player.OwnMapsUsed++;
        }
        Send(new MSG_RESP_TREASURE_USE { Type = type });
        UpdateTreasure();
    }

    /// <summary>Uses a treasure map from the bag, which doesn't count towards the day's limit. Returns false if no island can appear.</summary>
    public bool UseFromBag(int item)
    {
        if (!ShowIsland(item == TreasureMapOf(TREASURE_TYPE.TtTeam).ItemId ? TREASURE_TYPE.TtTeam : TREASURE_TYPE.TtPersonal))
        {
            return false;
        }
        UpdateTreasure();
        return true;
    }

    /// <summary>Makes an island appear in place of the last one. Returns false if that isn't possible.</summary>
    private bool ShowIsland(TREASURE_TYPE type)
    {
        if (!Features.IsOpen(Tables, Player, Feature.TreasureMaps) || _server.Map.FindTreasurePlace(OwnId) is not { } position)
        {
            return false;
        }
        RemoveGuard();
        Player.Treasure = new()
        {
            Id = (Player.Treasure?.Id ?? 0) + 1,
            Status = TREASURE_STATUS.TsLock, // the player can dig
            Type = (uint)type,
            AppearAt = Now,
            DisappearAt = Now + (ulong)Maps.ExistTime, // the end of the time for digging
            LockExpireAt = Now + (ulong)Maps.ExistTime + _secondsToSink, // when the island has sunk
            ItemId = TreasureMapOf(type).ItemId,
            IslandNpcId = _islandNpc,
            PosX = (uint)position.x,
            PosY = (uint)position.y,
        };
        Send(new MSG_NOTICE_ADD_TREASURE { Data = Player.Treasure });
        return true;
    }

    /// <summary>Removes the guard of the last treasure. Clients show a guard until its end time, so the message sets this time to now.</summary>
    private void RemoveGuard()
    {
        if (Monsters.GuardOf(OwnId) is { IsOnMap: true } guard)
        {
            var removed = guard.Describe();
            removed.MonsterEndTm = Clock.Seconds;
            foreach (var member in _server.Teams.Of(OwnId)?.Members ?? [OwnId])
            {
                _server.Tell(member, new MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO { MonsterList = { removed } });
            }
        }
        Monsters.RemoveTreasureGuard(OwnId);
    }

    private void OpenTreasure(uint id)
    {
        // Values of Type in the answer: a guard has appeared, or the player has got the loot.
        const int hasGuard = 1;
        const int hasLoot = 2;
        var canDig = Player.Treasure is { Status: TREASURE_STATUS.TsLock } treasure && treasure.Id == id && treasure.DisappearAt > Now
            && _server.Map.IsNear(OwnId, (int)treasure.PosX, (int)treasure.PosY, _maxDistance);
        if (!canDig)
        {
            Send(new MSG_RESP_TREASURE_OPEN { RetCode = (int)MapRetCode.Msg_Error_Map_NotAtkPoint, Id = id });
            return;
        }
        if (Player.Treasure!.Type == (uint)TREASURE_TYPE.TtTeam)
        {
            Player.Treasure.Status = TREASURE_STATUS.TsUnlock; // the guard is there
            Player.Treasure.OpenAt = Now;
            Player.Treasure.ExpireAt = Now + _guardSeconds; // when the guard leaves
            SpawnGuard(Player.Treasure);
            Send(new MSG_RESP_TREASURE_OPEN { Id = id, Type = hasGuard });
            UpdateTreasure();
            SendGuards();
            return;
        }
        var loot = LootOf(TREASURE_TYPE.TtPersonal);
        Player.Treasure = null;
        Purse.Gain(loot);
        var reply = new MSG_RESP_TREASURE_OPEN { Id = id, Type = hasLoot };
        Purse.AddToMessage(loot, reply.ItemData, reply.ResourceData);
        Send(reply);
        UpdateTreasure();
    }

    /// <summary>Makes the guard appear where the island was.</summary>
    private void SpawnGuard(TREASURE_MAP treasure) =>
        Monsters.AddTreasureGuard(OwnId, _guardNpc, SeaChart.CellOf(new((int)treasure.PosX, (int)treasure.PosY)), (long)treasure.ExpireAt);

    /// <summary>Tells the client about the guards of the player's treasure and of the team's.</summary>
    private void SendGuards()
    {
        var guards = (_server.Teams.Of(OwnId)?.Members ?? [OwnId]).Select(Monsters.GuardOf).OfType<TreasureGuard>().Where(static guard => guard.IsOnMap).ToArray();
        if (guards.Length > 0)
        {
            Send(new MSG_PUSH_MAP_TREASURE_MONSTER_LIST_INFO { MonsterList = { guards.Select(static guard => guard.Describe()) } });
        }
    }

    private QuestReward[] LootOf(TREASURE_TYPE type)
    {
        const int goldPerLevel = 200;
        var lootSize = type == TREASURE_TYPE.TtTeam ? 5 : 3;
        return
        [
            Purse.Resource(ResourceType.RT_Gold, goldPerLevel * lootSize * (int)Player.Role.Level),
            .. (RewardsOf(type).RewardIcon ?? []).Select(item => new QuestReward { ItemId = item, Num = Random.Shared.Next(1, lootSize + 1) }),
        ];
    }

    /// <summary>Gives the same loot to the other players in the team who are online.</summary>
    private void ShareLoot(QuestReward[] loot)
    {
        foreach (var member in _server.Teams.Of(OwnId)?.Members ?? [])
        {
            if (member != OwnId && _server.IsOnline(member) && _server.SimulatedPlayers.Find(member) == null)
            {
                Array.ForEach(loot, item => _server.GiveItem(member, item.ItemId, item.Num));
            }
        }
    }
}
