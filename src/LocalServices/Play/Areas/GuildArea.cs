using GuildMsg;

namespace Vantor.LocalServices;

/// <summary>Answers requests about the player's guild, and about other guilds.</summary>
internal sealed partial class GuildArea : Area
{
    private const int _maxApplicationsPerPlayer = 3;
    private const int _pageSize = 20;

    private readonly GameServer _server;

    public GuildArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        // Each answer has a new version, so that the client replaces the data it has.
        On<MSG_REQUEST_GET_GUILD_INFO>(request => Send(OwnGuild is not { } guild
            ? new MSG_RESP_GET_GUILD_INFO { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Exist }
            : new MSG_RESP_GET_GUILD_INFO { Info = Guilds.Describe(guild), Version = ++guild.Version }));
        On<MSG_REQUEST_GET_GUILD_MEMBER_LIST>(_ => Send(OwnGuild is not { } guild
            ? new MSG_RESP_GET_GUILD_MEMBER_LIST { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Exist }
            : new MSG_RESP_GET_GUILD_MEMBER_LIST { MemberList = { Guilds.DescribeMembers(guild) }, Version = ++guild.Version }));
        On<MSG_REQUEST_GUILD_LOG>(_ => Send(OwnGuild is not { } guild
            ? new MSG_RESP_GUILD_LOG { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Exist }
            : new MSG_RESP_GUILD_LOG { LogList = { guild.Log }, Version = (uint)++guild.Version }));
        On<MSG_REQUEST_GET_GUILD_LIST>(request => Send(List(request)));
        On<MSG_REQUEST_GUILD_SUMMARY>(request => Send(Summarize(request.GuildId)));
        RegisterJoiningRequests();
        RegisterOfficerRequests();
        RegisterTerritoryRequests();
        RegisterTechnologyRequests();
    }

    private Guilds Guilds => _server.Guilds;

    private Guild? OwnGuild => Guilds.Of(OwnId);

    /// <summary>The player's rank in the guild; 0 without a guild. From 1 on, lower numbers have more rights.</summary>
    private EM_GuildRankType Rank => (EM_GuildRankType)(OwnGuild?.Ranks[OwnId] ?? 0);

    /// <summary>Rules for founding, joining and renaming guilds.</summary>
    private GuildCreateCondition Rules => Guilds.Rules._GuildCreateCondition;

    /// <summary>Called at login. Sends the player's rank and applications.</summary>
    public override void Enter()
    {
        var membership = Player.Guild;
        membership.GuildId = OwnGuild?.Info.Id ?? 0;
        membership.GuildRank = (int)Rank;
        while (membership.GuildApplyInfo.Count < _maxApplicationsPerPlayer)
        {
            // The client needs an entry for each possible application, even if it is empty.
            membership.GuildApplyInfo.Add(new MSG_DBSERVER_GUILD_INFO.Types.INNER_ST_GUILD_APPLY_INFO());
        }
        // The device's clock may have been ahead when these times were saved.
        membership.GuildExitLeftTime = Clock.LimitToNow(membership.GuildExitLeftTime);
        foreach (var application in membership.GuildApplyInfo)
        {
            application.Timeout = Clock.LimitToNow(application.Timeout, plusSeconds: Rules.OverTime);
        }
        RemoveExpiredApplications();
        Send(membership);
        if (OwnGuild is { } guild)
        {
            Technologies.UpdateStates(guild);
            Send(guild.Effects);
            ScheduleApplicants(); // simulated players who join the guild or apply
            foreach (var invited in guild.Invited)
            {
                ScheduleJoining(invited);
            }
            return;
        }
        foreach (var guildWithApplication in Guilds.All.Where(guildWithApplication => Guilds.ValidApplicationsOf(guildWithApplication).ContainsKey(OwnId)).ToArray())
        {
            Later(_secondsToThink, () => AcceptApplication(guildWithApplication));
        }
    }

    private MSG_RESP_GET_GUILD_LIST List(MSG_REQUEST_GET_GUILD_LIST request)
    {
        // Takes one guild more than a page has, to find out whether there is a next page.
        var found = Guilds.All.Where(guild =>
            (request.LanguageType is (int)EM_LanguageType.E_NONE or (int)EM_LanguageType.E_ALL || guild.Info.LanguageType == request.LanguageType)
            && (GetGuildListType)request.GuildListType switch
            {
                GetGuildListType.GgltFormal => guild.IsEstablished,
                GetGuildListType.GgltSignature => !guild.IsEstablished, // new guilds that still need members
                _ => true,
            }
            && (guild.Info.Name.Contains(request.Name, StringComparison.OrdinalIgnoreCase) || guild.Info.ShortName.Contains(request.Name, StringComparison.OrdinalIgnoreCase)))
            .OrderByDescending(guild => Phrase.IsSameLanguage((uint)guild.Info.LanguageType, Player.Role.Language)).Skip(Math.Max(request.Cursor, 0)).Take(_pageSize + 1).ToList();
        return new MSG_RESP_GET_GUILD_LIST
        {
            GuildList = { found.Take(_pageSize).Select(DescribeInList) },
            Cursor = found.Count > _pageSize ? request.Cursor + _pageSize : 0, // start of the next page; 0 after the last one
        };
    }

    private GUILD_LIST_ITEM DescribeInList(Guild guild)
    {
        var info = Guilds.Describe(guild);
        return new GUILD_LIST_ITEM
        {
            Id = info.Id,
            Name = info.Name,
            ShortName = info.ShortName,
            Level = info.Level,
            LanguageType = info.LanguageType,
            WarFlagIndex = info.WarFlagIndex,
            Notice = info.Notice,
            FightingPower = info.FightingPower,
            MemberCount = (int)info.MemberCount,
            MasterName = info.MasterName,
            Flag = info.Flag,
            GuildServerId = info.GuildServerId,
            MaxMember = Guilds.MaxMembersOf(guild),
            Face = _server.Find(info.MasterId)?.Role.FaceId ?? "",
        };
    }

    private MSG_RESP_GUILD_SUMMARY Summarize(ulong id)
    {
        if (Guilds.Find(id) is not { } guild)
        {
            return new MSG_RESP_GUILD_SUMMARY { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Exist };
        }
        var info = Guilds.Describe(guild);
        var leader = _server.Find(info.MasterId)!;
        return new MSG_RESP_GUILD_SUMMARY
        {
            GuildId = info.Id,
            GuildServerId = info.GuildServerId,
            Flag = info.WarFlagIndex,
            Name = info.Name,
            FightingPower = info.FightingPower,
            CurMembers = (int)info.MemberCount,
            MaxMembers = Guilds.MaxMembersOf(guild),
            LanguageType = info.LanguageType,
            Notice = info.Notice,
            MasterId = info.MasterId,
            MasterName = info.MasterName,
            MasterFaceId = leader.Role.FaceId,
            MasterPower = leader.Power.Power,
            ShortName = info.ShortName,
            GuildLevel = info.Level,
        };
    }
}
