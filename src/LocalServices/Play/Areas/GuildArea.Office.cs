using GuildMsg;

namespace Vantor.LocalServices;

/// <content>The part of GuildArea for officers: expelling members, setting ranks, and changing the guild's names, settings and level.</content>
internal sealed partial class GuildArea
{
    private const int _maxNameLength = 14;
    private const int _shortNameLength = 4;
    private const int _maxNoticeLength = 200;

    /// <summary>Number of pictures from which a guild can choose its flag.</summary>
    private const int _warFlagCount = 7;

    private void RegisterOfficerRequests()
    {
        On<MSG_REQUEST_KICK_OUT_GUILD>(request => Send(new MSG_RESP_KICK_OUT_GUILD { RetCode = (int)Expel(request.Id), Id = request.Id }));
        On<MSG_REQUEST_ADJUST_GUILD_RANK>(request => Send(new MSG_RESP_ADJUST_GUILD_RANK { RetCode = (int)SetRank(request.Id, (EM_GuildRankType)request.Rank) }));
        On<MSG_REQUEST_MODIFY_GUILD_RANK_NAME>(request => Send(new MSG_RESP_MODIFY_GUILD_RANK_NAME { RetCode = (int)NameRanks(request) }));
        On<MSG_REQUEST_TRANSFER_GUILD_MASTER>(request => Send(new MSG_RESP_TRANSFER_GUILD_MASTER { RetCode = (int)TransferLeadership(request.Id) }));
        On<MSG_REQUEST_MODIFY_GUILD_INFO>(request => Send(new MSG_RESP_MODIFY_GUILD_INFO { RetCode = (int)Modify(request) }));
        On<MSG_REQUEST_GUILD_LEVEL_UP>(_ => Send(new MSG_RESP_GUILD_LEVEL_UP { RetCode = (int)RaiseGuildLevel() }));
    }

    /// <summary>Checks whether the player is an officer, and has a higher rank than the given member. Higher ranks have lower numbers.</summary>
    private GuildRetCode CheckRightOver(ulong user)
    {
        if (OwnGuild is not { } guild || !guild.Ranks.TryGetValue(user, out var rank))
        {
            return GuildRetCode.Msg_Error_Guild_Member_Not_Exist;
        }
        if (user == OwnId)
        {
            return GuildRetCode.Msg_Error_Guild_Not_Self;
        }
        var hasRight = Rank <= EM_GuildRankType.E_OFFICIAL && (EM_GuildRankType)rank > Rank;
        return hasRight ? GuildRetCode.Msg_Error_Guild_None : GuildRetCode.Msg_Error_Guild_No_Privilege;
    }

    private GuildRetCode Expel(ulong user)
    {
        var code = CheckRightOver(user);
        if (code == 0 && Rank > EM_GuildRankType.E_DEPUTY_MASTER) // only the leader and the deputies can expel members
        {
            code = GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        if (code == 0)
        {
            DelayNextApplication(OwnGuild!, user); // keeps simulated players from applying again for some time
            Guilds.Leave(OwnGuild!, user);
            _server.Tell(user, new MSG_NOTICE_KICK_OUT_GUILD { Name = Player.Role.Name });
        }
        return code;
    }

    private GuildRetCode SetRank(ulong user, EM_GuildRankType rank)
    {
        var code = CheckRightOver(user);
        if (code != 0)
        {
            return code;
        }
        var isTooHigh = Rank == EM_GuildRankType.E_DEPUTY_MASTER ? rank < Rank : rank <= Rank; // a deputy can appoint another deputy
        if (isTooHigh || !Guilds.Rules._GuildRoleInfoList.TryGetValue((int)rank, out var row))
        {
            return GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        if (OwnGuild!.Ranks.Values.Count(other => other == (int)rank) >= row.TitleNumber)
        {
            return GuildRetCode.Msg_Error_Guild_Member_Rank_Full;
        }
        Guilds.SetRank(OwnGuild, user, rank);
        return GuildRetCode.Msg_Error_Guild_None;
    }

    /// <summary>Makes a member the leader of the guild. The former leader gets that member's rank.</summary>
    private GuildRetCode TransferLeadership(ulong user)
    {
        var code = CheckRightOver(user);
        if (code == 0 && Rank != EM_GuildRankType.E_MASTER)
        {
            code = GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        if (code == 0)
        {
            var guild = OwnGuild!;
            var rank = (EM_GuildRankType)guild.Ranks[user];
            Guilds.SetRank(guild, user, EM_GuildRankType.E_MASTER);
            Guilds.SetRank(guild, OwnId, rank);
            Guilds.SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE
            {
                // Marks the fields that have changed. The client ignores the others.
                ZeroUpdateFlag = (1 << MSG_NOTICE_GUILD_UPDATE.MasterIdFieldNumber) | (1 << MSG_NOTICE_GUILD_UPDATE.MasterNameFieldNumber),
            });
        }
        return code;
    }

    private GuildRetCode NameRanks(MSG_REQUEST_MODIFY_GUILD_RANK_NAME request)
    {
        if (OwnGuild is not { } guild || Rank != EM_GuildRankType.E_MASTER)
        {
            return GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        if (request.Rank.Count != request.RankName.Count
            || request.Rank.Any(rank => rank < 0 || rank >= guild.Info.RankName.Count)
            || !request.RankName.All(static name => Names.HasVisibleCharacter(name) && LengthOf(name) <= _maxNameLength))
        {
            return GuildRetCode.Msg_Error_Guild_Name_Length;
        }
        foreach (var (rank, name) in request.Rank.Zip(request.RankName))
        {
            guild.Info.RankName[rank] = name;
        }
        Guilds.SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE { ModRank = { request.Rank }, RankName = { request.RankName } });
        return GuildRetCode.Msg_Error_Guild_None;
    }

    /// <summary>Checks a guild's names, notice and flag, and sets the names. In an existing guild, an empty name keeps the old one.</summary>
    private GuildRetCode SetNames(GUILD_INFO info, string name, string shortName)
    {
        var isNew = info.Id == 0;
        if ((isNew || name != "") && (!Names.HasVisibleCharacter(name) || LengthOf(name) > _maxNameLength))
        {
            return GuildRetCode.Msg_Error_Guild_Name_Length;
        }
        name = name.Trim(); // a space mustn't make a taken name free
        if ((isNew || shortName != "") && LengthOf(shortName) != _shortNameLength)
        {
            return GuildRetCode.Msg_Error_Guild_Short_Name_Length;
        }
        if (!Names.HasOnlyAllowedCharacters(name))
        {
            return GuildRetCode.Msg_Error_Guild_Name_Invalid;
        }
        if (!shortName.All(char.IsLetterOrDigit))
        {
            return GuildRetCode.Msg_Error_Guild_Short_Name_Invalid;
        }
        if (Guilds.IsTaken(static guild => guild.Name, name, info.Id))
        {
            return GuildRetCode.Msg_Error_Guild_Name_Repeat;
        }
        if (Guilds.IsTaken(static guild => guild.ShortName, shortName, info.Id))
        {
            return GuildRetCode.Msg_Error_Guild_Short_Name_Repeat;
        }
        if (LengthOf(info.Notice) > _maxNoticeLength)
        {
            return GuildRetCode.Msg_Error_Guild_Notice_Length;
        }
        if (info.WarFlagIndex >= _warFlagCount)
        {
            return GuildRetCode.Msg_Error_Guild_War_Flag_Error;
        }
        info.Name = name == "" ? info.Name : name;
        info.ShortName = shortName == "" ? info.ShortName : shortName;
        return GuildRetCode.Msg_Error_Guild_None;
    }

    /// <summary>Returns the length of a text, in which Chinese and other characters beyond ASCII count twice.</summary>
    private static int LengthOf(string text) => text.Sum(static character => char.IsAscii(character) ? 1 : 2);

    private GuildRetCode Modify(MSG_REQUEST_MODIFY_GUILD_INFO request)
    {
        if (OwnGuild is not { } guild || Rank > EM_GuildRankType.E_OFFICIAL)
        {
            return GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        var info = new GUILD_INFO(guild.Info)
        {
            WarFlagIndex = request.WarFlagIndex,
            Notice = request.Notice == "" ? guild.Info.Notice : request.Notice.Trim(), // the client sends a space to remove the notice
            LanguageType = request.LanguageType == 0 ? guild.Info.LanguageType : request.LanguageType,
        };
        var code = SetNames(info, request.Name, request.ShortName);
        var isRenamed = (info.Name, info.ShortName) != (guild.Info.Name, guild.Info.ShortName);
        if (code == 0 && isRenamed && !Purse.Pay(ResourceType.RT_Gem, Rules.RenameCost))
        {
            code = GuildRetCode.Msg_Error_Guild_Gem_Not_Enough;
        }
        if (code != 0)
        {
            return code;
        }
        guild.Info = info;
        if (request.Review != 0) // 0 keeps the setting, 1 lets players join without an application
        {
            guild.SetFlag(EM_GuildFlagType.E_AUTO, request.Review == 1);
        }
        Guilds.SaveAndTell(guild, new MSG_NOTICE_GUILD_UPDATE
        {
            // Marks the fields that may have changed. The client ignores the others.
            ZeroUpdateFlag = (1 << MSG_NOTICE_GUILD_UPDATE.NameFieldNumber) | (1 << MSG_NOTICE_GUILD_UPDATE.ShortNameFieldNumber)
                | (1 << MSG_NOTICE_GUILD_UPDATE.LanguageTypeFieldNumber) | (1 << MSG_NOTICE_GUILD_UPDATE.NoticeFieldNumber)
                | (1 << MSG_NOTICE_GUILD_UPDATE.WarFlagIndexFieldNumber) | (1 << MSG_NOTICE_GUILD_UPDATE.FlagFieldNumber),
        });
        return code;
    }

    private GuildRetCode RaiseGuildLevel()
    {
        if (OwnGuild is not { } guild || Rank > EM_GuildRankType.E_DEPUTY_MASTER)
        {
            return GuildRetCode.Msg_Error_Guild_No_Privilege;
        }
        return Guilds.RaiseLevel(guild, OwnId);
    }
}
