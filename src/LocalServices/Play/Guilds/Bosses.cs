using GuildQuestMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The bosses of guilds. The leader or a deputy wakes one, paid from the guild's funds. The members have an hour to beat it, with a limited number of
/// battles each.
/// </summary>
internal sealed class Bosses(GameServer server)
{
    /// <summary>
    /// Seconds for which battles can continue after the time for a guild's boss has ended, or a guild's <see cref="Hunt"/>. Includes the time in which
    /// players choose from which side to attack.
    /// </summary>
    public const int SecondsForLastBattles = 240;

    /// <summary>Seconds between the battles of simulated players, so that players who come a little later still have something to fight.</summary>
    private const int _secondsBetweenBattles = 240;

    // States of a reward for the guild's damage, in the messages to the client.
    private const uint _notEarned = 0;
    private const uint _claimable = 1;
    private const uint _claimed = 2;

    /// <summary>The table of guild bosses.</summary>
    private Dictionary<int, GuildBossInfo> Table => server.Tables.Get<GuildBossInfoList>()._List;

    private long Now => server.Clock.Seconds;

    public BOSS_STATUS StatusOf(Guild guild)
    {
        if (Now < guild.Boss.EndsAt)
        {
            return BOSS_STATUS.BsActive;
        }
        return Now < guild.Boss.ReturnsAt ? BOSS_STATUS.BsCooldown : BOSS_STATUS.BsAvailable;
    }

    /// <summary>Returns the table row of the boss that was last woken, even if its time is over; null if there was none.</summary>
    public GuildBossInfo? BossInfoOf(Guild guild) => Table.GetValueOrDefault(guild.Boss.WokenBossId);

    /// <summary>Returns the boss's remaining health.</summary>
    public long HealthOf(Guild guild) => Math.Max(0, (BossInfoOf(guild)?.MaxDamage ?? 0) - guild.Boss.TotalDamage);

    /// <summary>Lets simulated players fight, rewards the members when the boss is gone, and lets simulated leaders wake the next one.</summary>
    public void UpdateBoss(Guild guild)
    {
        var boss = guild.Boss;
        if (StatusOf(guild) == BOSS_STATUS.BsActive)
        {
            LetSimulatedPlayersFight(guild);
        }
        else if (!boss.IsSettled && Now >= boss.EndsAt + SecondsForLastBattles)
        {
            Settle(guild);
        }
        else if (StatusOf(guild) == BOSS_STATUS.BsAvailable)
        {
            Clear(guild);
            if (server.SimulatedPlayers.Find(guild.Master) != null && guild.Ranks.Keys.Any(IsReady))
            {
                Wake(guild, boss.Highest); // simulated players who lead a guild only wake a boss while a player is online to fight it
            }
        }
        if (boss.LastSentStatus != StatusOf(guild))
        {
            boss.LastSentStatus = StatusOf(guild);
            TellMembers(guild);
        }
    }

    /// <summary>Wakes a boss, paid from the guild's funds. Returns why this isn't possible, or no error.</summary>
    public GuildQuestRetCode Wake(Guild guild, int id)
    {
        if (!Table.TryGetValue(id, out var bossInfo))
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_Invalid_BossId;
        }
        if (id > guild.Boss.Highest) // the guild first has to beat the bosses before this one
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_InvalidId;
        }
        if (StatusOf(guild) != BOSS_STATUS.BsAvailable)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_StateError;
        }
        if (server.Guilds.FundsOf(guild) < bossInfo.OpenCost)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_MoneyNotEnough;
        }
        Clear(guild);
        var boss = guild.Boss;
        (boss.WokenBossId, boss.EndsAt, boss.ReturnsAt) = (id, Now + bossInfo.BossTime, Now + bossInfo.BossTime + bossInfo.RebornTime);
        (boss.IsSettled, boss.LastSentStatus) = (false, BOSS_STATUS.BsActive);
        server.Guilds.AddFunds(guild, -bossInfo.OpenCost);
        TellMembers(guild);
        return GuildQuestRetCode.Msg_Error_GuildQuest_None;
    }

    /// <summary>Returns why a member can't fight the boss now, or no error if it is possible.</summary>
    public GuildQuestRetCode CheckAttack(Guild guild, ulong user)
    {
        if (StatusOf(guild) != BOSS_STATUS.BsActive)
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_StateError;
        }
        return CanFight(guild, user) ? GuildQuestRetCode.Msg_Error_GuildQuest_None : GuildQuestRetCode.Msg_Error_GuildQuest_FreeTimesExhaust;
    }

    /// <summary>Counts a battle that a member begins. Each member has a limited number of battles.</summary>
    public void CountBattle(Guild guild, ulong user)
    {
        guild.Boss.Fights[user] = guild.Boss.Fights.GetValueOrDefault(user) + 1;
        server.Guilds.Save();
    }

    /// <summary>Counts the damage of a member's battle, unless the members with the most damage have already been rewarded.</summary>
    public void AddDamage(Guild guild, ulong user, long damage)
    {
        var boss = guild.Boss;
        damage = Math.Min(damage, HealthOf(guild));
        if (boss.IsSettled || damage <= 0)
        {
            return;
        }
        boss.Damages[user] = boss.Damages.GetValueOrDefault(user) + damage;
        boss.Best[boss.WokenBossId] = Math.Max(boss.Best.GetValueOrDefault(boss.WokenBossId), boss.TotalDamage);
        if (HealthOf(guild) == 0)
        {
            boss.ReturnsAt -= Math.Max(0, boss.EndsAt - Now); // the pause after this boss begins now, so it also ends earlier
            boss.EndsAt = Math.Min(boss.EndsAt, Now);
            if (boss.WokenBossId == boss.Highest && Table.ContainsKey(boss.Highest + 1))
            {
                boss.Highest++;
            }
        }
        server.Guilds.Save();
        TellMembers(guild);
    }

    /// <summary>Marks a member's reward as claimed. The caller gives it to the member. Returns why it can't be claimed, or no error.</summary>
    /// <param name="damage">The guild's damage that earns the reward.</param>
    public GuildQuestRetCode Claim(Guild guild, ulong user, uint damage)
    {
        var states = RewardsOf(guild, user);
        if (!states.TryGetValue(damage, out var state))
        {
            return GuildQuestRetCode.Msg_Error_GuildQuest_InvalidId;
        }
        if (state != _claimable)
        {
            return state == _claimed ? GuildQuestRetCode.Msg_Error_GuildQuest_Got : GuildQuestRetCode.Msg_Error_GuildQuest_StateError;
        }
        MarkClaimed(guild, user, [damage]);
        server.Guilds.Save();
        return GuildQuestRetCode.Msg_Error_GuildQuest_None;
    }

    /// <summary>
    /// Sends the unclaimed rewards to a member who is about to leave the guild. If this is the last member, also removes the data of the boss.
    /// </summary>
    public void SendLastRewards(Guild guild, ulong user)
    {
        if (guild.Ranks.Count == 1)
        {
            Clear(guild);
            return;
        }
        SendUnclaimed(guild, user);
    }

    /// <summary>Returns the state of the boss and of a member's rewards, in the form that clients get.</summary>
    public MSG_RESP_GBOSS_LOAD Describe(Guild guild, ulong user)
    {
        var boss = guild.Boss;
        return new()
        {
            BossId = boss.Highest, // the highest boss that the guild can wake
            SelectedBossId = boss.WokenBossId, // the boss that it has woken
            Status = StatusOf(guild),
            ActiveExpireAt = (ulong)boss.EndsAt,
            CooldownExpireAt = (ulong)boss.ReturnsAt,
            GuildDamage = (ulong)boss.TotalDamage,
            PersonalDamage = (ulong)boss.Damages.GetValueOrDefault(user),
            UsedChallenge = (uint)boss.Fights.GetValueOrDefault(user),
            ResetChallengeAt = (ulong)boss.ReturnsAt,
            GotRewards = { RewardsOf(guild, user) },
            BossHistory = { boss.Best.ToDictionary(static best => (ulong)best.Key, static best => (ulong)best.Value) },
        };
    }

    /// <summary>Tells a member the state of the boss and of the member's rewards.</summary>
    public void Tell(Guild guild, ulong user)
    {
        var state = Describe(guild, user);
        server.Tell(user, new MSG_NOTICE_GBOSS_INFO
        {
            GuildId = guild.Info.Id,
            BossId = state.BossId,
            SelectedBossId = state.SelectedBossId,
            Status = state.Status,
            ActiveExpireAt = state.ActiveExpireAt,
            CooldownExpireAt = state.CooldownExpireAt,
            GuildDamage = state.GuildDamage,
            HasPersonalInfo = true,
            UsedChallenge = state.UsedChallenge,
            GotRewards = { state.GotRewards },
        });
    }

    /// <summary>Returns the members who have hurt the boss, ranked by damage. Ranks begin at 0.</summary>
    public List<RANK_ROLE_INFO> Rank(Guild guild) =>
    [
        .. guild.Boss.Damages.OrderByDescending(static damage => damage.Value).Select((damage, rank) => (Player: server.Find(damage.Key), Damage: damage.Value, Rank: rank))
            .Where(static line => line.Player != null).Select(line => new RANK_ROLE_INFO
            {
                UserId = line.Player!.Role.UserId,
                Name = line.Player.Role.Name,
                Level = (int)line.Player.Role.Level,
                FightingPower = line.Player.Power.Power,
                Face = line.Player.Role.FaceId,
                OnlineFlag = server.IsOnline(line.Player.Role.UserId),
                GuildId = guild.Info.Id,
                GuildName = guild.Info.Name,
                Damage = (ulong)line.Damage,
                Rank = line.Rank,
            }),
    ];

    private void TellMembers(Guild guild)
    {
        foreach (var member in guild.Ranks.Keys)
        {
            Tell(guild, member);
        }
    }

    /// <summary>Whether a user is a player who is online and can fight bosses. False for simulated players.</summary>
    private bool IsReady(ulong user) =>
        server.IsOnline(user) && server.SimulatedPlayers.Find(user) == null && Features.IsOpen(server.Tables, server.Find(user)!, Feature.GuildBoss);

    /// <summary>Whether a member has a battle left against the current boss.</summary>
    private bool CanFight(Guild guild, ulong user) => guild.Boss.Fights.GetValueOrDefault(user) < BossInfoOf(guild)?.Challenge;

    /// <summary>Returns the state of each reward for a member, by the guild's damage that earns it.</summary>
    private Dictionary<uint, uint> RewardsOf(Guild guild, ulong user)
    {
        var claimed = guild.Boss.Claimed.GetValueOrDefault(user);
        return BossInfoOf(guild)?.DamageReward.Keys.ToDictionary(static damage => damage, StateOf) ?? [];

        uint StateOf(uint damage)
        {
            if (claimed?.Contains(damage) == true)
            {
                return _claimed;
            }
            return guild.Boss.TotalDamage >= damage ? _claimable : _notEarned;
        }
    }

    /// <summary>Lets the simulated player with the fewest battles fight, if it is time for the next battle.</summary>
    private void LetSimulatedPlayersFight(Guild guild)
    {
        var boss = guild.Boss;
        var secondsAwake = (BossInfoOf(guild)?.BossTime ?? 0) - (boss.EndsAt - Now);
        var pastBattles = boss.Fights.Where(member => server.SimulatedPlayers.Find(member.Key) != null).Sum(static member => member.Value);
        if (secondsAwake < (pastBattles + 1) * _secondsBetweenBattles)
        {
            return;
        }
        var next = guild.Ranks.Keys.Where(user => server.SimulatedPlayers.Find(user) != null && CanFight(guild, user)).OrderBy(user => boss.Fights.GetValueOrDefault(user)).FirstOrDefault();
        if (next != 0)
        {
            boss.Fights[next] = boss.Fights.GetValueOrDefault(next) + 1;
            AddDamage(guild, next, DamageOf(guild, next));
        }
    }

    /// <summary>
    /// Returns the most damage that a single battle can do to the boss. In a battle, the boss only has the health of a lord on the world map.
    /// </summary>
    private long MaxDamagePerBattle(Guild guild) =>
        server.Tables.Get<LordMonsterInfoList>()._List.Values.FirstOrDefault(lord => lord.BossId == BossInfoOf(guild)?.BossId)?.BossHp ?? long.MaxValue;

    /// <summary>Returns the damage that a simulated player does in one battle. Even strong players rarely do the most that is possible.</summary>
    private long DamageOf(Guild guild, ulong user)
    {
        const int minDamagePerPower = 4;
        const int maxDamagePerPower = 6;
        const double minShare = 0.8; // of the most damage that is possible
        var damage = (long)server.Find(user)!.Power.Power * Random.Shared.Next(minDamagePerPower, maxDamagePerPower + 1);
        var share = minShare + ((1 - minShare) * Random.Shared.NextDouble());
        return Math.Min(damage, (long)(MaxDamagePerBattle(guild) * share));
    }

    /// <summary>Ends the counting of damage, and rewards the members who have done most, whether they are online or not.</summary>
    private void Settle(Guild guild)
    {
        const int bossAsleepText = 676501;
        guild.Boss.IsSettled = true;
        var rewards = server.Tables.Get<GuildBossRankRewardInfoList>()._List;
        foreach (var (player, reward) in Rank(guild).Zip(rewards))
        {
            SendReward(guild, player.UserId, bossAsleepText, reward.RewardList, $"{player.Rank + 1}");
        }
        server.Guilds.Save();
        TellMembers(guild);
    }

    /// <summary>Marks rewards of a member as claimed. Each is identified by the guild's damage that earns it.</summary>
    private static void MarkClaimed(Guild guild, ulong user, IEnumerable<uint> damages)
    {
        if (!guild.Boss.Claimed.TryGetValue(user, out var claimed))
        {
            guild.Boss.Claimed[user] = claimed = [];
        }
        claimed.AddRange(damages);
    }

    /// <summary>Sends a member the rewards that the member could still claim.</summary>
    private void SendUnclaimed(Guild guild, ulong user)
    {
        const int unclaimedRewardsText = 676502;
        var damages = RewardsOf(guild, user).Where(static reward => reward.Value == _claimable).Select(static reward => reward.Key).ToList();
        if (damages.Count > 0)
        {
            MarkClaimed(guild, user, damages);
            SendReward(guild, user, unclaimedRewardsText, [.. damages.SelectMany(damage => BossInfoOf(guild)!.DamageReward[damage].RewardList)]);
        }
    }

    /// <summary>
    /// Sends a reward by mail. Simulated players get no mail, but a simulated leader of the guild keeps the merit (guild contribution) in the reward, to
    /// pay for technologies.
    /// </summary>
    /// <param name="text">Number of the mail's text. <paramref name="values"/> replace its placeholders.</param>
    private void SendReward(Guild guild, ulong user, int text, List<QuestReward> rewards, params string[] values)
    {
        const int guildBossText = 676500;
        const int meritId = -(int)ResourceType.RT_GuildContribution; // in rewards, the ids of resources are negative
        if (user == guild.Master && server.SimulatedPlayers.Find(user) != null)
        {
            guild.Merit += rewards.Where(static reward => reward.ItemId == meritId).Sum(static reward => reward.Num);
        }
        server.Deliver(user, Mails.Write(guildBossText, text, rewards, values));
    }

    /// <summary>Removes the data of the last boss, after sending its rewards.</summary>
    private void Clear(Guild guild)
    {
        if (!guild.Boss.IsSettled)
        {
            Settle(guild);
        }
        if (guild.Boss.Damages.Count + guild.Boss.Fights.Count == 0)
        {
            return;
        }
        foreach (var user in guild.Ranks.Keys)
        {
            SendUnclaimed(guild, user);
        }
        guild.Boss.Damages.Clear();
        guild.Boss.Fights.Clear();
        guild.Boss.Claimed.Clear();
        server.Guilds.Save();
    }
}
