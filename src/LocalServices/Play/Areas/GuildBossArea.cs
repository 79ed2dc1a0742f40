using GuildQuestMsg;
using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>The guild's boss: waking it, its ranking and rewards, and its separate map.</summary>
internal sealed class GuildBossArea : SeparateMapArea
{
    /// <summary>Id of the boss on its map. The monsters of the world map have other ids.</summary>
    private const ulong _bossId = 1_300_000;
    private const int _noGuild = (int)GuildQuestRetCode.Msg_Error_GuildQuest_NotJoinGuild;

    /// <summary>Error code for all GHOME requests. They belong to a feature that this server doesn't have.</summary>
    private const int _unavailable = (int)GuildQuestRetCode.Msg_Error_GuildQuest_Unavailable;

    /// <summary>The boss's cell: the first cell of region 1 in the file of the map.</summary>
    private readonly Lazy<(int X, int Y)> _middle;

    public GuildBossArea(Session session, GameServer server)
        : base(session, server, EM_MAP_TYPE.EMapTypeGuildBoss, "GuildBossMapObstacles")
    {
        _middle = new Lazy<(int X, int Y)>(() => WorldMapFile.Read(new BinaryReader(new MemoryStream(server.Tables.ReadMap(GlobalInfo.GuildScene)))).allRegions[1][0]);
        On<MSG_REQUEST_GBOSS_LOAD>(_ => Send(Guild is { } guild ? Bosses.Describe(guild, OwnId) : new MSG_RESP_GBOSS_LOAD { RetCode = _noGuild }));
        On<MSG_REQUEST_GBOSS_OPERATE>(OperateBoss);
        On<MSG_REQUEST_GBOSS_RANK>(request => Send(Guild is { } guild ? Rank(guild, request) : new MSG_RESP_GBOSS_RANK { RetCode = _noGuild }));
        On<MSG_REQUEST_GBOSS_REWARDS>(request => Send(new MSG_RESP_GBOSS_REWARDS { Id = request.Id, RetCode = (int)Claim((uint)request.Id) }));
        On<MSG_REQUEST_MAP_GUILD_BOSS_EXIT>(_ => Close());
        On<MSG_REQUEST_GHOME_LOAD>(_ => Send(new MSG_RESP_GHOME_LOAD { RetCode = _unavailable }));
        On<MSG_REQUEST_GHOME_OPERATE>(request => Send(new MSG_RESP_GHOME_OPERATE { RetCode = _unavailable, Type = request.Type }));
    }

    protected override (int X, int Y) Middle => _middle.Value;

    /// <summary>Largest distance from the boss at which islands appear, in cells. Small, so that the boss is in view at once.</summary>
    protected override int MaxDistance => 4;

    /// <summary>Whether a cell lies in front of the boss. Behind it, the player's island would be hidden.</summary>
    protected override bool IsInFront((int X, int Y) cell) => cell.Y < Middle.Y;

    protected override IMessage ExitMessage => new MSG_RESP_MAP_GUILD_BOSS_EXIT();

    /// <summary>The simulated players who can come to the map: only members of the guild.</summary>
    protected override IEnumerable<ulong> Candidates => base.Candidates.Where(user => Guild?.Ranks.ContainsKey(user) == true);

    protected override bool IsOver => Guild is { } guild && Bosses.StatusOf(guild) != BOSS_STATUS.BsActive;

    private Bosses Bosses => Server.Guilds.Bosses;

    private Guild? Guild => Server.Guilds.Of(OwnId);

    /// <summary>Called at login. Sends the state of the boss, which the client doesn't request.</summary>
    public override void Enter()
    {
        if (Guild is { } guild)
        {
            Bosses.Tell(guild, OwnId);
        }
    }

    private void OperateBoss(MSG_REQUEST_GBOSS_OPERATE request)
    {
        var result = request.Type switch
        {
            _ when Guild == null => GuildQuestRetCode.Msg_Error_GuildQuest_NotJoinGuild,
            _ when !Features.IsOpen(Tables, Player, Feature.GuildBoss) => GuildQuestRetCode.Msg_Error_GuildQuest_LevelLimit,
            BOSS_OPERATE_TYPE.BoActivate => Wake(Guild, request.SelectedBossId),
            BOSS_OPERATE_TYPE.BoEnterScene => EnterMap(Guild),
            BOSS_OPERATE_TYPE.BoEnter => Fight(Guild, request.MonsterId),
            _ => GuildQuestRetCode.Msg_Error_GuildQuest_Unavailable,
        };
        if (result != GuildQuestRetCode.Msg_Error_GuildQuest_None)
        {
            Send(Reply(request.Type, result));
        }
    }

    /// <summary>
    /// Creates the answer to an operation. The client reads UsedChallenge, the number of battles that the player has begun, from every successful answer.
    /// </summary>
    private MSG_RESP_GBOSS_OPERATE Reply(BOSS_OPERATE_TYPE type, GuildQuestRetCode result = GuildQuestRetCode.Msg_Error_GuildQuest_None) =>
        new() { Type = type, RetCode = (int)result, UsedChallenge = (uint)(Guild?.Boss.Fights.GetValueOrDefault(OwnId) ?? 0) };

    private GuildQuestRetCode Wake(Guild guild, int boss)
    {
        if (guild.Ranks[OwnId] > (int)EM_GuildRankType.E_DEPUTY_MASTER) // lower ranks have higher numbers
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_PermissionDenied;
        }
        var result = Bosses.Wake(guild, boss);
        if (result == GuildQuestRetCode.Msg_Error_GuildQuest_None)
        {
            Send(Reply(BOSS_OPERATE_TYPE.BoActivate));
        }
        return result;
    }

    private GuildQuestRetCode EnterMap(Guild guild)
    {
        if (IsOver)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_StateError;
        }
        if (Session.Dungeons.IsOpen)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_SceneStatusError;
        }
        if (Bosses.BossInfoOf(guild) is not { } boss || Tables.Get<LordMonsterInfoList>()._List.Values.FirstOrDefault(lord => lord.BossId == boss.BossId) is not { } lord)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_ConfigError;
        }
        Monsters.Clear();
        Monsters.Add(new Lord(_bossId, lord, new ST_MAP_POINT { X = Middle.X, Y = Middle.Y }));
        OpenMap(guild.Boss.EndsAt - Clock.Seconds, Reply(BOSS_OPERATE_TYPE.BoEnterScene));
        return GuildQuestRetCode.Msg_Error_GuildQuest_None;
    }

    /// <summary>Begins a battle against the guild's boss. Each member has a limited number of battles.</summary>
    private GuildQuestRetCode Fight(Guild guild, ulong monsterId)
    {
        if (Monsters.Find(monster => monster.Id == monsterId) is not { } boss)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_InvalidId;
        }
        var result = Bosses.CheckAttack(guild, OwnId);
        if (result == GuildQuestRetCode.Msg_Error_GuildQuest_None)
        {
            Send(Reply(BOSS_OPERATE_TYPE.BoEnter));
            Fight(E_CombatType.GuildMonster, boss, begin: () =>
            {
                Bosses.CountBattle(guild, OwnId);
                Send(Reply(BOSS_OPERATE_TYPE.BoEnter)); // again, with the new number of battles
            }, end: (_, damage) => Bosses.AddDamage(guild, OwnId, damage), health: Bosses.HealthOf(guild));
        }
        return result;
    }

    private MSG_RESP_GBOSS_RANK Rank(Guild guild, MSG_REQUEST_GBOSS_RANK request)
    {
        var ranking = Bosses.Rank(guild);
        return new()
        {
            Status = Bosses.StatusOf(guild),
            TotalCount = (uint)ranking.Count,
            RankList = { ranking.Where(line => line.Rank >= request.Start && line.Rank < request.Stop) },
            OwnRank = ranking.Find(line => line.UserId == OwnId),
        };
    }

    /// <summary>Gives the player a reward for the guild's damage to the boss.</summary>
    /// <param name="damage">The guild's damage that earns the reward.</param>
    private GuildQuestRetCode Claim(uint damage)
    {
        if (Guild is not { } guild)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_NotJoinGuild;
        }
        var result = Bosses.Claim(guild, OwnId, damage);
        if (result == GuildQuestRetCode.Msg_Error_GuildQuest_None)
        {
            Purse.Gain(Bosses.BossInfoOf(guild)!.DamageReward[damage].RewardList);
        }
        return result;
    }
}
