using GuildMsg;
using GuildTechMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <summary>All guilds, and what all their features share: members, funds, log and level.</summary>
internal sealed class Guilds
{
    private const string _file = "guilds";
    private const int _maxLogEntries = 50;

    /// <summary>Funds of a new guild, enough for a first building.</summary>
    private const int _initialFunds = 2500;

    /// <summary>How much the guild's funds grow in an hour for each member.</summary>
    private const int _hourlyFundsPerMember = 100;

    private readonly GameServer _server;
    private readonly PlayerStore _store;
    private readonly List<Guild> _guilds;
    private readonly SimulatedLeaders _leaders;

    /// <summary>When the guilds were last checked for what is due, in seconds of the server clock.</summary>
    private long _lastCheckTime;

    /// <summary>The time that <see cref="Now"/> returns while <see cref="RunAt"/> executes an action; otherwise null.</summary>
    private long? _simulatedTime;

    public Guilds(GameServer server, PlayerStore store)
    {
        _server = server;
        _store = store;
        Bosses = new Bosses(server);
        Hunts = new Hunts(server);
        Territories = new Territories(server);
        Technologies = new Technologies(server);
        _leaders = new SimulatedLeaders(server);
        _guilds = store.Load<List<Guild>>(_file, static guilds => guilds.TrueForAll(static guild => guild.Info.Id != 0 && guild.Ranks.Count > 0)) ?? PlayerStore.ReadEmbedded<List<Guild>>("guilds.json");
        foreach (var guild in _guilds)
        {
            // In guilds.json, these three values are missing.
            guild.IncomePaidUntil = guild.IncomePaidUntil == 0 ? server.Clock.Seconds : guild.IncomePaidUntil;
            guild.NextLeaderPurchase = guild.NextLeaderPurchase == 0 ? server.Clock.Seconds + SimulatedLeaders.MaxSecondsBetweenPurchases : guild.NextLeaderPurchase;
            guild.Info.HuntScenesLv = Math.Max(guild.Info.HuntScenesLv, 1);
            guild.ClampFutureTimes(server.Clock, server.Tables);
        }
    }

    public Bosses Bosses { get; }

    public Hunts Hunts { get; }

    public Territories Territories { get; }

    public Technologies Technologies { get; }

    /// <summary>The current time; for actions that <see cref="RunAt"/> executes, the time at which they were due.</summary>
    public long Now => _simulatedTime ?? _server.Clock.Seconds;

    /// <summary>All guilds, the strongest first.</summary>
    public IEnumerable<Guild> All => _guilds.OrderByDescending(PowerOf);

    /// <summary>The table with the rules for guilds: what their levels allow, and what founding one requires.</summary>
    public GuildInfo Rules => _server.Tables.Get<GuildInfo>();

    public Guild? Find(ulong id) => _guilds.Find(guild => guild.Info.Id == id);

    /// <summary>Returns the guild of a user, or null.</summary>
    public Guild? Of(ulong user) => _guilds.Find(guild => guild.Ranks.ContainsKey(user));

    /// <summary>Returns when each applicant has applied, by user id. Removes expired applications first.</summary>
    public Dictionary<ulong, long> ValidApplicationsOf(Guild guild)
    {
        foreach (var (user, since) in guild.Applications.Where(application => application.Value + Rules._GuildCreateCondition.OverTime <= _server.Clock.Seconds).ToList())
        {
            guild.Applications.Remove(user);
        }
        return guild.Applications;
    }

    /// <summary>Whether another guild already has the wanted name. Upper and lower case don't matter.</summary>
    /// <param name="nameOf">Returns the name of a guild to compare: the long or the short one.</param>
    /// <param name="wanted">The new name.</param>
    /// <param name="self">Id of the guild that gets the name; 0 for a new one.</param>
    public bool IsTaken(Func<GUILD_INFO, string> nameOf, string wanted, ulong self) =>
        _guilds.Exists(guild => guild.Info.Id != self && nameOf(guild.Info).Equals(wanted, StringComparison.OrdinalIgnoreCase));

    /// <summary>Lowers guilds whose level is no longer in the tables. Restores the old level when the tables have it again.</summary>
    public void LimitLevels() => _guilds.ForEach(guild => guild.LimitLevels(_server.Tables));

    /// <summary>Returns how many members a guild can have.</summary>
    public int MaxMembersOf(Guild guild) => Rules._GuildLevelInfoList[guild.Info.Level].Member;

    public bool IsFull(Guild guild) => guild.Ranks.Count >= MaxMembersOf(guild);

    /// <summary>Returns the sum of the members' power.</summary>
    public ulong PowerOf(Guild guild) => guild.Ranks.Keys.Aggregate(0ul, (total, member) => total + (_server.Find(member)?.Power.Power ?? 0));

    /// <summary>Returns how much more a player gets of something thanks to the guild's technologies, in percent.</summary>
    public int BonusOf(ulong user, GuildBonus kind) => Of(user)?.Effects.Effect
        .Where(effect => effect.ExpireAt > (ulong)_server.Clock.Seconds)
        .SelectMany(static effect => effect.Params.Chunk(2)) // pairs of a kind and its percentage
        .Sum(bonus => bonus[0] == (long)kind ? (int)bonus[1] : 0) ?? 0;

    /// <summary>Creates a guild with a single member, its leader.</summary>
    public Guild Create(GUILD_INFO info, ulong leader)
    {
        info.Id = _guilds.Select(static guild => guild.Info.Id).Append(0ul).Max() + 1;
        info.GuildServerId = 1;
        info.Level = 1;
        info.HuntScenesLv = 1;
        info.Money = _initialFunds;
        info.RankName.Add(Enumerable.Repeat("", (int)EM_GuildRankType.E_MAX));
        var guild = new Guild { Info = info, Ranks = { [leader] = (int)EM_GuildRankType.E_MASTER }, IncomePaidUntil = Now, NextLeaderPurchase = Now };
        guild.SetFlag(EM_GuildFlagType.E_SIGNATURE, true); // not established yet
        _guilds.Add(guild);
        RegisterMember(guild, leader);
        Save();
        return guild;
    }

    /// <summary>Adds a member. A new guild is established when enough members have joined.</summary>
    public void Join(Guild guild, ulong user)
    {
        guild.Invited.Remove(user); // invitations from other guilds stay valid, in case the player leaves
        guild.Ranks[user] = (int)EM_GuildRankType.E_MEMBER;
        RegisterMember(guild, user);
        var change = new MSG_NOTICE_GUILD_UPDATE { AddMember = { Describe(user, guild.Ranks[user]) } };
        if (!guild.IsEstablished && guild.Ranks.Count > Rules._GuildCreateCondition.SignatureNumber)
        {
            guild.SetFlag(EM_GuildFlagType.E_SIGNATURE, false);
            change.ZeroUpdateFlag |= 1 << MSG_NOTICE_GUILD_UPDATE.FlagFieldNumber; // has a bit for each changed field
        }
        _server.Map.UpdatePlayer(_server.Find(user)!);
        AddLogEntry(guild, EM_GuildLogType.E_JOIN, user);
        SaveAndTell(guild, change);
        _server.Tell(user, guild.Effects);
        _server.Tell(user, new MSG_NOTICE_ADJUST_GUILD_RANK { Rank = guild.Ranks[user] });
        Bosses.Tell(guild, user);
    }

    /// <summary>Removes a member. If the leader leaves, the member with the next rank becomes leader. An empty guild is deleted.</summary>
    public void Leave(Guild guild, ulong user)
    {
        Bosses.SendLastRewards(guild, user);
        guild.Ranks.Remove(user);
        _server.ChangePlayer(user, player =>
        {
            player.Guild.GuildId = 0;
            player.Guild.GuildExitLeftTime = _server.Clock.Seconds; // the time of leaving; for a while after it, the player can't join another guild
        });
        _server.Tell(user, _server.Find(user)!.Guild); // the client deleted its list of applications when the player joined, and needs a new one
        _server.Tell(user, new MSG_NOTICE_SKILL_EFFECT()); // the guild's technologies no longer help the player
        _server.Map.UpdatePlayer(_server.Find(user)!);
        if (guild.Ranks.Count == 0)
        {
            _guilds.Remove(guild);
            _server.Chat.DeleteRoom(ChatRooms.RoomOf(guild)); // the next guild may get the same id
            Save();
            return;
        }
        AddLogEntry(guild, EM_GuildLogType.E_EXIT, user);
        SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE { RemovePlayerId = user });
        if (!guild.Ranks.ContainsValue((int)EM_GuildRankType.E_MASTER))
        {
            SetRank(guild, guild.Ranks.OrderBy(static member => member.Value).First().Key, EM_GuildRankType.E_MASTER);
        }
    }

    /// <summary>Changes the rank of a member, and tells all members.</summary>
    public void SetRank(Guild guild, ulong user, EM_GuildRankType rank)
    {
        guild.Ranks[user] = (int)rank;
        AddLogEntry(guild, EM_GuildLogType.E_RANK, user, (int)rank);
        _server.Tell(user, new MSG_NOTICE_ADJUST_GUILD_RANK { Rank = (int)rank });
        SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE { AdjustRankPlayer = { new ADJUST_RANK { Id = user, Rank = (int)rank } } });
    }

    /// <summary>Adds an entry to the guild's log, which its members can read.</summary>
    /// <param name="values">Numbers that the entry's text contains, such as a new level.</param>
    public void AddLogEntry(Guild guild, EM_GuildLogType type, ulong user, params IEnumerable<int> values)
    {
        var player = _server.Find(user);
        guild.Log.Add(new GUILD_LOG_ITEM
        {
            LogTime = Now,
            LogType = (int)type,
            StrValue = { player?.Role.Name ?? "" },
            IntValue = { values },
            Face = player?.Role.FaceId ?? "",
        });
        guild.Log.RemoveRange(0, Math.Max(0, guild.Log.Count - _maxLogEntries));
    }

    /// <summary>Returns the guild's funds.</summary>
    public int FundsOf(Guild guild)
    {
        AddIncome(guild);
        return guild.Info.Money;
    }

    /// <summary>Raises the guild's level, paid from its funds.</summary>
    public GuildRetCode RaiseLevel(Guild guild, ulong user)
    {
        if (!Rules._GuildLevelInfoList.TryGetValue(guild.Info.Level + 1, out var next))
        {
            return GuildRetCode.Msg_Error_Guild_Top_Level;
        }
        if (FundsOf(guild) < next.UpCost)
        {
            return GuildRetCode.Msg_Error_Guild_Money_Not_Enough;
        }
        guild.Info.Money -= next.UpCost;
        guild.Info.Level++;
        AddLogEntry(guild, EM_GuildLogType.E_LEVEL_UP, user, guild.Info.Level);
        SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE { ZeroUpdateFlag = (1 << MSG_NOTICE_GUILD_UPDATE.LevelFieldNumber) | (1 << MSG_NOTICE_GUILD_UPDATE.MoneyFieldNumber) });
        return GuildRetCode.Msg_Error_Guild_None;
    }

    /// <summary>
    /// Opens the sender's guild if a chat message begins with a link to this guild. For the next 24 hours, players can join through the link without an
    /// invitation. The sender must be the guild's leader or a deputy.
    /// </summary>
    /// <param name="user">The sender.</param>
    public void OpenThroughLink(ulong user, string text)
    {
        const int guildLink = 4; // the kind of link
        if (Of(user) is { } guild && guild.Ranks[user] <= (int)EM_GuildRankType.E_DEPUTY_MASTER && text.StartsWith($"[Href={guildLink}|{guild.Info.Id}|", StringComparison.Ordinal))
        {
            guild.LinkOpenUntil = _server.Clock.Seconds + ServerClock.SecondsADay;
            Save();
        }
    }

    /// <summary>Saves all guilds. To be called after every change, unless <see cref="SaveAndTell"/> is called.</summary>
    public void Save() => _store.Save(_file, _guilds);

    /// <summary>Saves a guild's change, and tells its members.</summary>
    /// <param name="change">Says which fields have changed. This method fills in their values.</param>
    public void SaveAndTell(Guild guild, MSG_NOTICE_GUILD_UPDATE change)
    {
        Save();
        var info = Describe(guild);
        change.ZeroUpdateFlag |= 1 << MSG_NOTICE_GUILD_UPDATE.MemberCountFieldNumber;
        change.Id = info.Id;
        change.Name = info.Name;
        change.ShortName = info.ShortName;
        change.Level = info.Level;
        change.Money = info.Money;
        change.LanguageType = info.LanguageType;
        change.Notice = info.Notice;
        change.WarFlagIndex = info.WarFlagIndex;
        change.Flag = info.Flag;
        change.MasterId = info.MasterId;
        change.MasterName = info.MasterName;
        change.MemberCount = info.MemberCount;
        Tell(guild, change);
    }

    /// <summary>Executes an action that was due earlier. Meanwhile, <see cref="Now"/> returns the earlier time.</summary>
    public void RunAt(long time, Action action)
    {
        _simulatedTime = time;
        try
        {
            action();
        }
        finally
        {
            _simulatedTime = null;
        }
    }

    /// <summary>Updates all guilds: bosses, hunts, actions of leaders, and the end of work on buildings and technologies.</summary>
    public void Update()
    {
        if (_lastCheckTime == _server.Clock.Seconds)
        {
            return;
        }
        _lastCheckTime = _server.Clock.Seconds;
        foreach (var guild in _guilds)
        {
            _leaders.ActForLeader(guild); // first, because an overdue purchase must not use later income
            CompleteWork(guild);
            Bosses.UpdateBoss(guild);
            Hunts.SettleFinishedHunts(guild);
        }
    }

    /// <summary>Completes the work on buildings and technologies that is finished by now.</summary>
    public void CompleteWork(Guild guild)
    {
        Technologies.UpdateStates(guild);
        LogFinishedBuilding(guild);
    }

    /// <summary>Adds an amount to the guild's funds, or takes it from them if it is negative.</summary>
    public void AddFunds(Guild guild, int amount)
    {
        guild.Info.Money = (int)Math.Min((long)guild.Info.Money + amount, int.MaxValue);
        SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE { ZeroUpdateFlag = 1 << MSG_NOTICE_GUILD_UPDATE.MoneyFieldNumber });
    }

    /// <summary>Sends a message to all members who are online.</summary>
    public void Tell(Guild guild, IMessage message)
    {
        foreach (var member in guild.Ranks.Keys)
        {
            _server.Tell(member, message);
        }
    }

    /// <summary>Returns the guild's data as its members see it. Adds the guild's income first.</summary>
    public GUILD_INFO Describe(Guild guild)
    {
        AddIncome(guild);
        return new GUILD_INFO(guild.Info)
        {
            MasterId = guild.Master,
            MasterName = _server.Find(guild.Master)?.Role.Name ?? "",
            MemberCount = (uint)guild.Ranks.Count,
            FightingPower = PowerOf(guild),
            ApplyList = { ValidApplicationsOf(guild).Keys.Select(_server.Find).OfType<PlayerState>().Select(player => DescribeApplication(player, guild)) },
        };
    }

    public IEnumerable<MEMBER_LIST_ITEM> DescribeMembers(Guild guild) => guild.Ranks.Select(member => Describe(member.Key, member.Value));

    /// <summary>Returns a member in the form that clients get.</summary>
    public MEMBER_LIST_ITEM Describe(ulong user, int rank)
    {
        var player = _server.Find(user) ?? new PlayerState();
        return new MEMBER_LIST_ITEM
        {
            UserId = user,
            Name = player.Role.Name,
            Level = (int)player.Role.Level,
            FightingPower = player.Power.Power,
            OnLine = _server.IsOnline(user),
            Rank = rank,
            Face = player.Role.FaceId,
            OfflineTime = (ulong)_server.LastSeen(player),
        };
    }

    /// <summary>Creates the mail that invites a player into the guild.</summary>
    public MAIL_INFO CreateInvitation(Guild guild)
    {
        var info = Describe(guild);
        var leader = _server.Find(info.MasterId)!;
        return new MAIL_INFO
        {
            Type = (int)MAIL_TYPE.MtUnionInvite,
            TemplateId = GlobalInfo.GuildInviteTemplateId,
            Sheet = new MAIL_SHEET
            {
                Type = MAIL_SHEET_TYPE.MstGuildInvitation,
                Invitation = new GUILD_INVITATION
                {
                    GuildId = info.Id,
                    GuildServerId = info.GuildServerId,
                    InviterId = info.MasterId,
                    Flag = info.WarFlagIndex,
                    Name = info.Name,
                    FightingPower = info.FightingPower,
                    CurMembers = (int)info.MemberCount,
                    MaxMembers = MaxMembersOf(guild),
                    LanguageType = info.LanguageType,
                    Notice = info.Notice,
                    MasterId = info.MasterId,
                    MasterName = info.MasterName,
                    MasterFaceId = leader.Role.FaceId,
                    MasterPower = leader.Power.Power,
                    ShortName = info.ShortName,
                    GuildLevel = info.Level,
                },
            },
        };
    }

    private static APPLY_LIST_ITEM DescribeApplication(PlayerState player, Guild guild) => new()
    {
        UserId = player.Role.UserId,
        Name = player.Role.Name,
        Level = (int)player.Role.Level,
        FightingPower = player.Power.Power,
        Face = player.Role.FaceId,
        ApplyTime = (ulong)guild.Applications[player.Role.UserId],
    };

    /// <summary>Saves the guild in a new member's data. Removes the guild's invitation, and the member's applications to all guilds.</summary>
    private void RegisterMember(Guild guild, ulong user)
    {
        foreach (var other in _guilds)
        {
            other.Applications.Remove(user);
        }
        _server.ChangePlayer(user, player =>
        {
            player.Guild.GuildId = guild.Info.Id;
            player.Guild.GuildExitLeftTime = 0;
            foreach (var application in player.Guild.GuildApplyInfo)
            {
                application.GuildId = 0;
                application.Timeout = 0;
            }
            if (player.Mailbox.MailData.FirstOrDefault(mail => mail.Sheet?.Invitation?.GuildId == guild.Info.Id) is { } invitation)
            {
                player.Mailbox.MailData.Remove(invitation); // if the member left, it couldn't be accepted, but would keep other guilds from sending one
            }
        });
    }

    /// <summary>Adds a finished building to the guild's log, and tells the members the level of new buildings. Each call adds only one building.</summary>
    private void LogFinishedBuilding(Guild guild)
    {
        guild.TerritoryAt(Now); // completes buildings, and adds their number to UnloggedBuildings
        if (guild.UnloggedBuildings > 0)
        {
            guild.UnloggedBuildings--;
            // Clients show a new building with level 0 until they are told that it has level 1. Which building is new isn't stored, so all with level 1 are sent.
            foreach (var building in guild.Territory.BuildData.Where(static building => building is { Level: 1, OverTime: 0 }))
            {
                Tell(guild, new MSG_RESP_GUILD_BUILD_LEVELUP { IndexId = building.IndexId, Level = building.Level });
            }
            AddLogEntry(guild, EM_GuildLogType.E_BUILDING_LEVEL_UP, guild.Master);
            Save();
        }
    }

    /// <summary>Adds the hourly income to the guild's funds, for all hours since the last call.</summary>
    private void AddIncome(Guild guild)
    {
        const int hour = ServerClock.SecondsAnHour;
        var now = _simulatedTime ?? _server.Clock.TrustedSeconds; // not Seconds: the device's clock may be ahead
        if (_simulatedTime == null)
        {
            guild.IncomePaidUntil = Math.Min(guild.IncomePaidUntil, now); // a later time was saved while the device's clock was ahead
        }
        var hours = (int)Math.Min((now - guild.IncomePaidUntil) / hour, int.MaxValue / hour);
        if (hours > 0)
        {
            guild.Info.Money = (int)Math.Min(guild.Info.Money + ((long)hours * guild.Ranks.Count * _hourlyFundsPerMember), int.MaxValue);
            guild.IncomePaidUntil += hours * hour;
            Save();
        }
    }
}
