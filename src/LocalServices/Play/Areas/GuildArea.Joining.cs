using GuildMsg;

namespace Vantor.LocalServices;

/// <content>Answers the requests to found, join and leave a guild.</content>
internal sealed partial class GuildArea
{
    /// <summary>Seconds until a simulated player reacts.</summary>
    private const int _secondsToThink = 5;

    /// <summary>Seconds between two simulated players who want to join the player's guild.</summary>
    private const int _secondsBetweenApplicants = 20;

    private void RegisterJoiningRequests()
    {
        On<MSG_REQUEST_CREATE_GUILD>(request =>
        {
            var code = CreateGuild(request);
            Send(new MSG_RESP_CREATE_GUILD { RetCode = (int)code, Info = code == 0 ? Guilds.Describe(OwnGuild!) : null });
        });
        On<MSG_REQUEST_APPLY_JOIN_GUILD>(request => Send(Apply(Guilds.Find(request.GuildId))));
        On<MSG_REQUEST_REVIEW>(request => Send(Review(request)));
        On<MSG_REQUEST_INVITATION_JOIN_GUILD>(request => Send(new MSG_RESP_INVITATION_JOIN_GUILD { RetCode = (int)Invite(request.Id) }));
        On<MSG_REQUEST_INVITATION_JOIN_RESULT>(request => Send(AnswerInvitation(Guilds.Find(request.GuildId), request.Result)));
        On<MSG_REQUEST_EXIT_GUILD>(_ => Exit());
    }

    /// <summary>Returns why the player can't join or found any guild, or no error if it is possible.</summary>
    private GuildRetCode CheckJoining()
    {
        if (OwnGuild != null)
        {
            return GuildRetCode.Msg_Error_Guild_Already_Has;
        }
        if (Player.Role.Level < Rules.MemberLv)
        {
            return GuildRetCode.Msg_Error_Guild_Low_Level;
        }
        var canJoinAt = Player.Guild.GuildExitLeftTime + Rules.LeftTime; // when the player left a guild, plus the seconds to wait
        return Clock.Seconds < canJoinAt ? GuildRetCode.Msg_Error_Guild_Cooldown : GuildRetCode.Msg_Error_Guild_None;
    }

    private GuildRetCode CreateGuild(MSG_REQUEST_CREATE_GUILD request)
    {
        var info = new GUILD_INFO { LanguageType = request.LanguageType, WarFlagIndex = request.WarFlagIndex, Notice = request.Notice };
        var code = CheckJoining();
        code = code != 0 ? code : SetNames(info, request.Name, request.ShortName);
        if (code == 0 && !Purse.Pay(ResourceType.RT_Gem, Rules.CreatorCsot))
        {
            code = GuildRetCode.Msg_Error_Guild_Gem_Not_Enough;
        }
        if (code == 0)
        {
            Player.WelcomedBy = Guilds.Create(info, OwnId).Info.Id; // otherwise the next leader would welcome the founder
            ScheduleApplicants();
        }
        return code;
    }

    private MSG_RESP_APPLY_JOIN_GUILD Apply(Guild? guild)
    {
        var code = CheckJoining();
        if (code != 0 || guild == null)
        {
            return new MSG_RESP_APPLY_JOIN_GUILD { RetCode = (int)(code != 0 ? code : GuildRetCode.Msg_Error_Guild_Not_Exist) };
        }
        if (guild.HasFlag(EM_GuildFlagType.E_AUTO) && Guilds.IsFull(guild)) // a full guild that reviews applications still receives them
        {
            return new MSG_RESP_APPLY_JOIN_GUILD { RetCode = (int)GuildRetCode.Msg_Error_Guild_Full };
        }
        if (guild.HasFlag(EM_GuildFlagType.E_AUTO))
        {
            Guilds.Join(guild, OwnId);
            return new MSG_RESP_APPLY_JOIN_GUILD { Info = Guilds.Describe(guild) };
        }
        if (RemoveExpiredApplications())
        {
            Send(Player.Guild);
        }
        // A player has a few places for applications. In a free place, GuildId is 0.
        var application = Player.Guild.GuildApplyInfo.FirstOrDefault(application => application.GuildId == guild.Info.Id || application.GuildId == 0);
        if (application == null)
        {
            return new MSG_RESP_APPLY_JOIN_GUILD { RetCode = (int)GuildRetCode.Msg_Error_Guild_Max_Apply };
        }
        application.GuildId = guild.Info.Id;
        application.Timeout = (ulong)(Clock.Seconds + Rules.OverTime);
        guild.Applications[OwnId] = Clock.Seconds;
        Guilds.Save();
        TellOfficers(guild, OwnId);
        Later(_secondsToThink, () => AcceptApplication(guild));
        return new MSG_RESP_APPLY_JOIN_GUILD { GuildId = guild.Info.Id, TimeOut = application.Timeout };
    }

    /// <summary>Removes the player's expired applications, to make room for others. Returns whether there were any.</summary>
    private bool RemoveExpiredApplications()
    {
        var hasRemoved = false;
        foreach (var application in Player.Guild.GuildApplyInfo.Where(application => application.GuildId != 0 && application.Timeout <= (ulong)Clock.Seconds))
        {
            (application.GuildId, application.Timeout) = (0, 0);
            hasRemoved = true;
        }
        return hasRemoved;
    }

    /// <summary>Tells the guild's officers that a player has applied.</summary>
    private void TellOfficers(Guild guild, ulong applicant)
    {
        foreach (var (member, rank) in guild.Ranks)
        {
            if (rank <= (int)EM_GuildRankType.E_OFFICIAL) // higher ranks have lower numbers
            {
                _server.Tell(member, new MSG_NOTICE_APPLY { UserId = applicant, Name = _server.Find(applicant)!.Role.Name });
            }
        }
    }

    /// <summary>Accepts the player's application if a simulated player leads the guild and there is room.</summary>
    private void AcceptApplication(Guild guild)
    {
        if (_server.SimulatedPlayers.Find(guild.Master) != null && OwnGuild == null && Guilds.ValidApplicationsOf(guild).ContainsKey(OwnId) && !Guilds.IsFull(guild))
        {
            Guilds.Join(guild, OwnId);
            Send(new MSG_NOTICE_APPLY_RESULT { Result = true, Id = guild.Info.Id });
        }
    }

    private MSG_RESP_REVIEW Review(MSG_REQUEST_REVIEW request)
    {
        if (OwnGuild is not { } guild || Rank > EM_GuildRankType.E_OFFICIAL)
        {
            return new MSG_RESP_REVIEW { RetCode = (int)GuildRetCode.Msg_Error_Guild_No_Privilege };
        }
        if (request.RefuseAll)
        {
            foreach (var applicant in guild.Applications.Keys)
            {
                DelayNextApplication(guild, applicant);
                _server.Tell(applicant, new MSG_NOTICE_APPLY_RESULT { Result = false });
            }
            guild.Applications.Clear();
            Guilds.Save();
            return new MSG_RESP_REVIEW { RefuseAll = true };
        }
        var user = request.Data?.UserId ?? 0;
        if (request.Agree && Guilds.IsFull(guild))
        {
            return new MSG_RESP_REVIEW { RetCode = (int)GuildRetCode.Msg_Error_Guild_Full }; // the application stays until there is a place
        }
        var code = GuildRetCode.Msg_Error_Guild_None;
        if (!Guilds.ValidApplicationsOf(guild).Remove(user)) // there is no application, or it has expired
        {
            code = GuildRetCode.Msg_Error_Guild_Apply_Not_Exit;
        }
        else if (request.Agree && Guilds.Of(user) != null)
        {
            code = GuildRetCode.Msg_Error_Guild_Target_Already_Has;
        }
        if (code != 0 || !request.Agree)
        {
            if (code == 0)
            {
                DelayNextApplication(guild, user);
            }
            Guilds.Save();
            _server.Tell(user, new MSG_NOTICE_APPLY_RESULT { Result = false });
            return new MSG_RESP_REVIEW { RetCode = (int)code };
        }
        Guilds.Join(guild, user);
        _server.Tell(user, new MSG_NOTICE_APPLY_RESULT { Result = true, Id = guild.Info.Id });
        return new MSG_RESP_REVIEW { Member = Guilds.Describe(user, guild.Ranks[user]) };
    }

    /// <summary>Keeps a rejected or expelled simulated player from applying again for some time. Has no effect on real players.</summary>
    private void DelayNextApplication(Guild guild, ulong user) => guild.TurnedAway[user] = Clock.Seconds + Rules.LeftTime;

    private GuildRetCode Invite(ulong user)
    {
        if (OwnGuild is not { } guild || (int)Rank > GlobalInfo.GuildInviteNeedRank)
        {
            return GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        if (_server.Find(user) is not { } player)
        {
            return GuildRetCode.Msg_Error_Guild_Player_Not_Exist;
        }
        if (Guilds.Of(user) != null)
        {
            return GuildRetCode.Msg_Error_Guild_Target_Already_Has;
        }
        if (Guilds.IsFull(guild))
        {
            return GuildRetCode.Msg_Error_Guild_Full;
        }
        if (player.Role.Level < Rules.MemberLv && _server.SimulatedPlayers.Find(user) == null)
        {
            return GuildRetCode.Msg_Error_Guild_Precondition_Deny;
        }
        if (!guild.Invited.Add(user))
        {
            return GuildRetCode.Msg_Error_Guild_In_Invite_CoolDown;
        }
        Guilds.Save();
        if (_server.IsOnline(user))
        {
            _server.Tell(user, new MSG_NOTICE_INVITATION { GuildId = guild.Info.Id, Name = guild.Info.Name, WarFlagIndex = guild.Info.WarFlagIndex, UserId = OwnId, GuildServerId = guild.Info.GuildServerId });
        }
        else
        {
            Mails.Send(user, Guilds.CreateInvitation(guild));
        }
        ScheduleJoining(user);
        return GuildRetCode.Msg_Error_Guild_None;
    }

    /// <summary>Lets an invited simulated player join as soon as they are online.</summary>
    private void ScheduleJoining(ulong user) => Later(_secondsToThink + _server.SecondsUntilOnline(user), () =>
    {
        if (OwnGuild is { } guild && guild.Invited.Contains(user) && _server.SimulatedPlayers.Find(user) is { } simulatedPlayer && Guilds.Of(user) == null && !Guilds.IsFull(guild))
        {
            Guilds.Join(guild, user);
            Send(new MSG_NOTICE_INVITATION_RESULT { Name = simulatedPlayer.Role.Name, Result = true });
        }
    });

    /// <summary>Answers a guild's invitation, or its link in the chat. A player who accepts joins without a review.</summary>
    private MSG_RESP_INVITATION_JOIN_RESULT AnswerInvitation(Guild? guild, bool accepts)
    {
        var code = guild switch
        {
            null => GuildRetCode.Msg_Error_Guild_Not_Exist,
            _ when !guild.Invited.Contains(OwnId) && guild.LinkOpenUntil < Clock.Seconds => GuildRetCode.Msg_Error_Guild_No_Privilege,
            _ when !accepts => GuildRetCode.Msg_Error_Guild_None,
            _ when Guilds.IsFull(guild) => GuildRetCode.Msg_Error_Guild_Full,
            _ => CheckJoining(),
        };
        if (!accepts && guild?.Invited.Remove(OwnId) == true)
        {
            Guilds.Save();
        }
        if (code != 0 || !accepts)
        {
            return new MSG_RESP_INVITATION_JOIN_RESULT { RetCode = (int)code };
        }
        Guilds.Join(guild!, OwnId);
        return new MSG_RESP_INVITATION_JOIN_RESULT { Info = Guilds.Describe(guild!) };
    }

    private void Exit()
    {
        if (OwnGuild is not { } guild)
        {
            Send(new MSG_RESP_EXIT_GUILD { RetCode = (int)GuildRetCode.Msg_Error_Guild_Not_Guild });
            return;
        }
        Send(new MSG_RESP_EXIT_GUILD { GuildExitLeftTime = (ulong)Clock.Seconds });
        Guilds.Leave(guild, OwnId);
    }

    /// <summary>Regularly lets a simulated player join the player's guild or apply for it.</summary>
    private void ScheduleApplicants() => Later(_secondsBetweenApplicants, () =>
    {
        if (OwnGuild is not { } guild)
        {
            return;
        }
        if (!Guilds.IsFull(guild) && FindApplicant(guild) is { } applicant)
        {
            LetJoinOrApply(guild, applicant);
        }
        ScheduleApplicants();
    });

    private void LetJoinOrApply(Guild guild, ulong applicant)
    {
        if (!guild.IsEstablished || guild.HasFlag(EM_GuildFlagType.E_AUTO)) // a new guild isn't established until enough members have joined
        {
            if (Guilds.Of(applicant) is { } former)
            {
                Guilds.Leave(former, applicant);
            }
            Guilds.Join(guild, applicant);
            return;
        }
        guild.Applications[applicant] = Clock.Seconds;
        Guilds.Save();
        TellOfficers(guild, applicant);
    }

    /// <summary>Finds a simulated player without a guild. If all have one, a new guild gets a member of the largest other guild.</summary>
    private ulong? FindApplicant(Guild guild)
    {
        var candidates = _server.SimulatedPlayers.All.Select(static simulatedPlayer => simulatedPlayer.Role.UserId)
            .Where(user => _server.IsOnline(user) && !guild.Ranks.ContainsKey(user) && !Guilds.ValidApplicationsOf(guild).ContainsKey(user)
                && guild.TurnedAway.GetValueOrDefault(user) <= Clock.Seconds).ToList();
        var free = candidates.Where(user => Guilds.Of(user) == null);
        var fromOtherGuilds = candidates.Where(user => !guild.IsEstablished && Guilds.Of(user) is { } other && other.Master != user).OrderByDescending(user => Guilds.Of(user)!.Ranks.Count);
        return free.Concat(fromOtherGuilds).Cast<ulong?>().FirstOrDefault();
    }
}
