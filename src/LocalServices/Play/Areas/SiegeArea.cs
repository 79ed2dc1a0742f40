using RankMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The player's results in the monster siege: beaten monsters and damage to lords, with rewards and rankings. Lords are strong monsters that many players
/// attack, also between sieges.
/// </summary>
internal sealed class SiegeArea : Area
{
    /// <summary>
    /// Bit 31 of <see cref="PlayerState.SiegeResults.Flag"/>, set when the player has beaten a monster. The lowest three bits mark the claimed
    /// rewards for beaten monsters.
    /// </summary>
    private const int _hasBeatenMonsterBit = int.MinValue;

    /// <summary>Rows in the table of rewards for beaten monsters: for common ones, elites, and lords.</summary>
    private static readonly int[] _killRewardRows = [1, 3, 9];

    /// <summary>Rare items that any beaten monster can bring, each with its chance in 10,000.</summary>
    private static readonly (int Item, int Chance)[] _rareFinds =
        [.. GlobalMonsterSiegeInfo.ExtraReward.Split(';').Select(static find => find.Split(',')).Select(static find => (int.Parse(find[0]), int.Parse(find[1])))];

    /// <summary>Damage to lords that is worth one point.</summary>
    private const long _damagePerPoint = 100;

    private readonly GameServer _server;
    private readonly Monsters _monsters;
    private readonly Siege _siege;

    public SiegeArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        _monsters = server.Map.Monsters;
        _siege = server.Map.Monsters.Siege;
        On<MSG_REQUEST_MAP_MONSTER_SIEGE_IN_ACTIVE_UI>(_ => Send(Describe()));
        On<MSG_REQUEST_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD>(request =>
            Send(new MSG_RESP_MAP_MONSTER_SIEGE_GET_GLOBAL_SCORE_REWARD { RetCode = (int)ClaimKills(request.Type), SiegeGlobalScoreRewardFlag = Results.Flag, Type = request.Type }));
        On<MSG_REQUEST_MAP_MONSTER_SIEGE_GET_SCORE_REWARD>(request =>
            Send(new MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD { RetCode = (int)ClaimScore(request.RewardIdx), SiegeScoreRewardFlag = Results.ScoreFlag }));
        On<MSG_REQUEST_MAP_MONSTER_SIEGE_GET_LORD_RENK>(request => Send(RankDamages(request)));
        On<MSG_REQUEST_RANK_SIEGE_PLAYER>(request => Send(RankPlayers(request)));
        On<MSG_REQUEST_RANK_SIEGE_GUILD>(request => Send(RankGuilds(request)));
    }

    /// <summary>Number of beaten monsters that bring loot, for each kind: common ones, elites, and lords.</summary>
    private static int[] MaxRewarded => [GlobalMonsterSiegeInfo.MobRewardNum, GlobalMonsterSiegeInfo.BossRewardNum, GlobalMonsterSiegeInfo.LordRewardNum];

    private int Score => (int)(_monsters.Damages.GetValueOrDefault(OwnId) / _damagePerPoint);

    /// <summary>
    /// The player's results since the latest siege opened. Results of an earlier siege are deleted, because the player has already got its unclaimed
    /// rewards by mail.
    /// </summary>
    private PlayerState.SiegeResults Results => Player.Siege = Player.Siege.Of(_monsters.SiegeNumber);

    /// <summary>All players who have hurt lords, ranked by damage.</summary>
    private IEnumerable<(int Rank, PlayerState Player, long Damage)> Ranking => _monsters.Damages.OrderByDescending(static damage => damage.Value)
        .Select(damage => (Player: _server.Find(damage.Key), Damage: damage.Value)).Where(static line => line.Player != null)
        .Select(static (line, index) => (index + 1, line.Player!, line.Damage));

    /// <summary>
    /// Sends the client the state of the siege. To be called when the client has entered the map, because it ignores earlier messages.
    /// </summary>
    public void SendState()
    {
        Send(new MSG_PUSH_MAP_LOGIN_MONSTER_SIEGE_INFO { ActiveId = _siege.Number, Phase = _siege.IsOpen ? 1 : 0, CurActiveStartTm = _siege.Opened, NextActiveOpenTm = _siege.OpensNext });
        if (_siege.IsAnnounced)
        {
            Send(new MSG_PUSH_MAP_MONSTER_SIEGE_OPEN_TM_CHANGE { NextActiveOpenTm = _siege.OpensNext });
        }
        Send(new MSG_RESP_MAP_MONSTER_SIEGE_GET_SCORE_REWARD { SiegeScoreRewardFlag = Results.ScoreFlag });
        SendLords();
    }

    /// <summary>Tells the client about all lords. The client forgets the lords when the player moves the island to another server.</summary>
    public void SendLords()
    {
        foreach (var lord in _monsters.Lords)
        {
            Send(Monsters.CreateAppearMessage(lord));
        }
    }

    /// <summary>
    /// Counts a beaten monster, and returns the loot. After a certain number of a kind, further ones bring no loot until the next siege.
    /// </summary>
    public IReadOnlyCollection<QuestReward> CountMonster(Monster monster)
    {
        const int eliteType = 60; // SubType in the table of NPCs
        var npc = Tables.Get<NPCInfoList>()._List[monster.NpcId];
        // 0 for common monsters, 1 for elites, 2 for lords.
        var kind = monster switch
        {
            Lord => 2,
            _ when npc.SubType == eliteType => 1,
            _ => 0,
        };
        Results.Flag |= _hasBeatenMonsterBit;
        Results.Kills[kind]++;
        if (Results.Rewarded[kind] >= MaxRewarded[kind])
        {
            return [];
        }
        Results.Rewarded[kind]++;
        return
        [
            .. ItemArea.RollDropList(Tables, npc.DropList),
            .. _rareFinds.Where(static find => Random.Shared.Next(10_000) < find.Chance).Select(static find => new QuestReward { ItemId = find.Item, Num = 1 }),
        ];
    }

    /// <summary>Returns the rewards that were earned in a siege and not claimed.</summary>
    /// <param name="damage">The player's damage to lords.</param>
    public static IEnumerable<SiegeReward> FindUnclaimed(DesignTables tables, PlayerState.SiegeResults results, long damage)
    {
        var kills = tables.Get<MapSiegeKillRewardInfoList>()._List;
        var scores = tables.Get<MapSiegeRewardInfoList>()._List.Values;
        return _killRewardRows.Where((row, kind) => (results.Flag & (1 << kind)) == 0 && results.Kills[kind] >= kills[row].Num).SelectMany(row => kills[row].Rewards)
            .Concat(scores.Where((reward, index) => (results.ScoreFlag & (1 << index)) == 0 && damage / _damagePerPoint >= reward.Score).SelectMany(static reward => reward.Rewards));
    }

    private MSG_RESP_MAP_MONSTER_SIEGE_IN_ACTIVE_UI Describe() => new()
    {
        ActiveId = _siege.Number,
        CurPhase = _siege.IsOpen ? 1 : 0,
        SiegeScore = Score,
        CurPlayerScore = Score, // the message has two fields for the player's points
        SiegeCommonRewardCnt = Results.Rewarded[0],
        SiegeBossRewardCnt = Results.Rewarded[1],
        SiegeLordRewardCnt = Results.Rewarded[2],
        CurKillCommonCnt = Results.Kills[0],
        CurKillBossCnt = Results.Kills[1],
        CurKillLordCnt = Results.Kills[2],
        SiegeScoreGlobalRewardFlag = Results.Flag,
    };

    private MapRetCode ClaimKills(int row)
    {
        var kind = Array.IndexOf(_killRewardRows, row);
        if (kind < 0 || Tables.Get<MapSiegeKillRewardInfoList>()._List.GetValueOrDefault(row) is not { } reward)
        {
            return MapRetCode.Msg_Error_Map_Config;
        }
        if ((Results.Flag & (1 << kind)) != 0)
        {
            return MapRetCode.Msg_Error_Map_SiegeRewardAlreadyGet;
        }
        if ((Results.Flag & _hasBeatenMonsterBit) == 0)
        {
            return MapRetCode.Msg_Error_Map_SiegeNotAtkMonster;
        }
        if (Results.Kills[kind] < reward.Num)
        {
            return MapRetCode.Msg_Error_Map_SiegeRewardScoreNotEnough;
        }
        Results.Flag |= 1 << kind;
        Gain(reward.Rewards);
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <param name="index">Index of the reward, from 0.</param>
    private MapRetCode ClaimScore(int index)
    {
        var rewards = Tables.Get<MapSiegeRewardInfoList>()._List.Values.ToArray();
        if (index < 0 || index >= rewards.Length)
        {
            return MapRetCode.Msg_Error_Map_Config;
        }
        if ((Results.ScoreFlag & (1 << index)) != 0)
        {
            return MapRetCode.Msg_Error_Map_SiegeRewardAlreadyGet;
        }
        if (Score < rewards[index].Score)
        {
            return MapRetCode.Msg_Error_Map_SiegeRewardScoreNotEnough;
        }
        Results.ScoreFlag |= 1 << index;
        Gain(rewards[index].Rewards);
        return MapRetCode.Msg_Error_Map_None;
    }

    private void Gain(IEnumerable<SiegeReward> rewards) => Purse.Gain(Monsters.SumRewards(rewards));

    private MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK RankDamages(MSG_REQUEST_MAP_MONSTER_SIEGE_GET_LORD_RENK request)
    {
        var reply = new MSG_RESP_MAP_MONSTER_SIEGE_GET_LORD_RENK { ActiveId = _siege.Number, ReqData = request };
        foreach (var (rank, player, damage) in Ranking)
        {
            var line = new ST_PALYER_DAMAGE_DATA
            {
                Base = _server.Map.Find(player.Role.UserId)?.Info.BaseInfo,
                FightingPower = player.Power.Power,
                GuildName = _server.Guilds.Of(player.Role.UserId)?.Info.ShortName ?? "",
                Damage = (ulong)damage,
            };
            if (player.Role.UserId == OwnId)
            {
                reply.SelfRank = rank;
                reply.SelfInfo = line;
            }
            if (rank >= request.StartIdx && rank < request.StartIdx + GlobalMonsterSiegeInfo.PersonalRank)
            {
                reply.Rank.Add(line);
            }
        }
        return reply;
    }

    /// <summary>Ranks players by points. The first rank is 0 in the answer, but 1 in the request.</summary>
    private MSG_RESP_RANK_SIEGE_PLAYER RankPlayers(MSG_REQUEST_RANK_SIEGE_PLAYER request)
    {
        var lines = Ranking.Select(static line => new RANK_ROLE_SIEGE_INFO
        {
            UserId = line.Player.Role.UserId,
            Name = line.Player.Role.Name,
            Face = line.Player.Role.FaceId,
            SiegeScore = (int)(line.Damage / _damagePerPoint),
            Rank = line.Rank - 1,
        }).ToList();
        return new()
        {
            TotalCount = (uint)lines.Count,
            ShowCount = GlobalMonsterSiegeInfo.PersonalRank,
            RankList = { lines.Where(line => line.Rank + 1 >= request.Start && line.Rank < request.Stop) },
            OwnRank = lines.Find(line => line.UserId == OwnId),
        };
    }

    /// <summary>Ranks guilds by the points of their members. The first rank is 0 in the answer, but 1 in the request.</summary>
    private MSG_RESP_RANK_SIEGE_GUILD RankGuilds(MSG_REQUEST_RANK_SIEGE_GUILD request)
    {
        var lines = Ranking.Select(line => (Guild: _server.Guilds.Of(line.Player.Role.UserId)?.Info, line.Damage)).Where(static line => line.Guild != null)
            .GroupBy(static line => line.Guild!, static line => line.Damage).OrderByDescending(static guild => guild.Sum())
            .Select(static (guild, index) => new RANK_GUILD_SIEGE_INFO { GuildId = guild.Key.Id, Name = guild.Key.Name, ShortName = guild.Key.ShortName, SiegeScore = guild.Sum() / _damagePerPoint, Rank = index }).ToList();
        return new()
        {
            TotalCount = (uint)lines.Count,
            ShowCount = GlobalMonsterSiegeInfo.GuildRank,
            RankList = { lines.Where(line => line.Rank + 1 >= request.Start && line.Rank < request.Stop) },
            OwnRank = lines.Find(line => line.GuildId == request.GuildId),
        };
    }
}
