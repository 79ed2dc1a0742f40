using BuildingMsg;
using ChatMsg;
using GuildMsg;
using GuildQuestMsg;
using GuildTechMsg;
using GuildWishMsg;
using MailMsg;
using MapMsg;
using Vantor.LocalServices;
using Vantor.Net.Msg;

namespace Vantor.Net.Tests;

/// <summary>Tests guilds on the local game server.</summary>
public class GuildTests
{
    /// <summary>User id of a simulated player.</summary>
    private const ulong _isolde = 1002;

    /// <summary>Id of a guild that every player can join without approval.</summary>
    private const ulong _openGuild = 3;

    /// <summary>Seconds until the next simulated player wants to join the player's guild.</summary>
    private const int _secondsUntilApplicant = 21;

    /// <summary>Seconds until a player without a guild is invited to one.</summary>
    private const int _guildInvitationSeconds = 31;

    [Fact]
    public void Founder_gets_members_and_manages_the_guild()
    {
        using var player = new Player();
        MakeFounder(player);
        var gems = player.Resources[(int)ResourceType.RT_Gem];

        // Founding a guild costs gems. Its names must be unique and have a certain length.
        Assert.Equal(GuildRetCode.Msg_Error_Guild_Name_Repeat, CreateGuild(player, "lantern hall ", "MINE"));
        Assert.Equal(GuildRetCode.Msg_Error_Guild_Short_Name_Length, CreateGuild(player, "Mine", "MI"));
        Assert.Equal(GuildRetCode.Msg_Error_Guild_Name_Length, CreateGuild(player, "\u200B\u200B", "MINE"));
        Assert.Equal(GuildRetCode.Msg_Error_Guild_None, CreateGuild(player, "Mine", "MINE"));
        Assert.Equal(GuildRetCode.Msg_Error_Guild_Already_Has, CreateGuild(player, "Other", "OTHE"));
        Assert.Equal(gems - 200, player.Resources[(int)ResourceType.RT_Gem]);
        // The guild's own name doesn't count as taken, so the player can write it in capitals.
        Assert.Equal(0, player.Ask(new MSG_REQUEST_MODIFY_GUILD_INFO { Name = "MINE" }, MSG_RESP_MODIFY_GUILD_INFO.Parser).RetCode);
        // A space at the end isn't part of the name, so the player doesn't pay for it.
        gems = player.Resources[(int)ResourceType.RT_Gem];
        Assert.Equal(0, player.Ask(new MSG_REQUEST_MODIFY_GUILD_INFO { Name = "MINE " }, MSG_RESP_MODIFY_GUILD_INFO.Parser).RetCode);
        Assert.Equal(gems, player.Resources[(int)ResourceType.RT_Gem]);

        // Two simulated players join the new guild without approval. With three members, the guild is no longer new (Flag is 0), and the next player has to apply.
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_GUILD_UPDATE.Parser);
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_GUILD_UPDATE.Parser);
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_APPLY.Parser);
        var guild = player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).Info;
        Assert.Equal((3u, 0u), (guild.MemberCount, guild.Flag));
        var applicant = Assert.Single(guild.ApplyList);
        Assert.Equal(applicant.UserId, player.Ask(new MSG_REQUEST_REVIEW { Data = applicant, Agree = true }, MSG_RESP_REVIEW.Parser).Member.UserId);

        // The leader makes a member the deputy (rank 2), and removes an ordinary member (rank 5).
        var members = player.Ask(new MSG_REQUEST_GET_GUILD_MEMBER_LIST(), MSG_RESP_GET_GUILD_MEMBER_LIST.Parser).MemberList;
        Assert.Equal(4, members.Count);
        Assert.Equal(0, player.Ask(new MSG_REQUEST_ADJUST_GUILD_RANK { Id = applicant.UserId, Rank = 2 }, MSG_RESP_ADJUST_GUILD_RANK.Parser).RetCode);
        Assert.Equal(0, player.Ask(new MSG_REQUEST_KICK_OUT_GUILD { Id = members.First(member => member.Rank == 5).UserId }, MSG_RESP_KICK_OUT_GUILD.Parser).RetCode);

        // The player makes another member the leader, and can't remove that member.
        Assert.Equal(0, player.Ask(new MSG_REQUEST_TRANSFER_GUILD_MASTER { Id = applicant.UserId }, MSG_RESP_TRANSFER_GUILD_MASTER.Parser).RetCode);
        Assert.Equal((int)GuildRetCode.Msg_Error_Guild_No_Privilege, player.Ask(new MSG_REQUEST_KICK_OUT_GUILD { Id = applicant.UserId }, MSG_RESP_KICK_OUT_GUILD.Parser).RetCode);

        // After leaving, the player has to wait before founding or joining another guild.
        player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        Assert.Equal(GuildRetCode.Msg_Error_Guild_Cooldown, CreateGuild(player, "Again", "AGAI"));
    }

    [Fact]
    public void Member_with_the_highest_rank_becomes_leader_when_the_leader_leaves()
    {
        using var player = new Player();
        MakeFounder(player);
        FoundGuildOfThree(player, "Mine", "MINE");
        var guild = player.Server.Guilds.Of(7)!;
        var deputy = guild.Ranks.Keys.Last();
        Assert.Equal(0, player.Ask(new MSG_REQUEST_ADJUST_GUILD_RANK { Id = deputy, Rank = 2 }, MSG_RESP_ADJUST_GUILD_RANK.Parser).RetCode);
        player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        Assert.Equal(deputy, guild.Master);
    }

    /// <param name="rank">The player's rank in the guild; 1 is the leader.</param>
    [Theory]
    [InlineData(3, MailRetCode.Msg_Error_Mail_None)]
    [InlineData(4, MailRetCode.Msg_Error_Mail_Permission_Denied)]
    public void Only_high_ranks_write_mail_to_the_guild(int rank, MailRetCode result)
    {
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        var guild = player.Server.Guilds.Find(_openGuild)!;
        guild.Ranks[7] = rank;
        var mail = new MSG_REQUEST_SEND_UNION_MAIL { Subject = "Friday", Content = "Who comes?", ReceiversId = { (long)guild.Master } };
        Assert.Equal(result, (MailRetCode)player.Ask(mail, MSG_RESP_SEND_UNION_MAIL.Parser).RetCode);
    }

    [Fact]
    public void Refused_and_expelled_players_do_not_apply_again_soon_and_a_second_guild_finds_members()
    {
        using var player = new Player();
        MakeFounder(player);
        FoundGuildOfThree(player, "Mine", "MINE");
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_APPLY.Parser);
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_APPLY.Parser);
        Assert.Equal(2, LoadGuild().ApplyList.Count);
        var member = player.Ask(new MSG_REQUEST_REVIEW { Data = LoadGuild().ApplyList[0], Agree = true }, MSG_RESP_REVIEW.Parser).Member;
        player.Ask(new MSG_REQUEST_REVIEW { Data = LoadGuild().ApplyList[0] }, MSG_RESP_REVIEW.Parser);
        Assert.Equal(0, player.Ask(new MSG_REQUEST_KICK_OUT_GUILD { Id = member.UserId }, MSG_RESP_KICK_OUT_GUILD.Parser).RetCode);
        player.RestartAndLogIn();
        player.Clock.Pass(25);
        Assert.Empty(LoadGuild().ApplyList);

        player.LogInAs(8); // another user of the same servers
        MakeFounder(player);
        FoundGuildOfThree(player, "Other", "OTHE");
        Assert.Equal((3u, 0u), (LoadGuild().MemberCount, LoadGuild().Flag));

        GUILD_INFO LoadGuild() => player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).Info;
    }

    [Fact]
    public void Founding_a_guild_cancels_earlier_applications()
    {
        const ulong guildWithApproval = 1;
        using var player = new Player();
        MakeFounder(player);
        Assert.Equal(0, player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = guildWithApproval }, MSG_RESP_APPLY_JOIN_GUILD.Parser).RetCode);
        Assert.Equal(GuildRetCode.Msg_Error_Guild_None, CreateGuild(player, "Mine", "MINE"));
        player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        player.RestartAndLogIn();
        player.Clock.Pass(10);
        Assert.Equal((int)GuildRetCode.Msg_Error_Guild_Not_Exist, player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).RetCode);
    }

    [Fact]
    public void Expired_applications_disappear_from_the_guild()
    {
        const int secondsADay = 86_400;
        using var player = new Player();
        MakeFounder(player);
        FoundGuildOfThree(player, "Mine", "MINE");
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_APPLY.Parser);
        player.Clock.Pass(secondsADay);
        var applications = player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).Info.ApplyList;
        Assert.All(applications, application => Assert.True((long)application.ApplyTime + secondsADay > player.Clock.Seconds));
    }

    [Fact]
    public void Only_online_players_join_a_new_guild()
    {
        const int secondsUntilFirstLogout = 10 * 3600; // of simulated players
        using var player = new Player();
        player.Server.AreSimulatedPlayersActive = true;
        MakeFounder(player);
        player.Clock.Pass(secondsUntilFirstLogout);
        FoundGuildOfThree(player, "Mine", "MINE");
        var members = player.Ask(new MSG_REQUEST_GET_GUILD_MEMBER_LIST(), MSG_RESP_GET_GUILD_MEMBER_LIST.Parser).MemberList;
        Assert.Equal(3, members.Count(static member => member.OnLine));
    }

    [Fact]
    public void Entering_a_hunt_again_changes_nothing_there()
    {
        const double secondsUntilEntry = 7.2 * 3600; // from noon, when the test begins, to 19:12. The hunt begins at 19:00
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        player.Clock.Pass(secondsUntilEntry);
        var islands = EnterHunt();
        Assert.Equal(5, islands.Count); // those of the player and four simulated players
        Assert.Equal(islands, EnterHunt());

        List<MSG_PUSH_MAP_PLAYER_CASTLE_STATE> EnterHunt()
        {
            Assert.Equal(0, player.Ask(new MSG_REQUEST_GUILD_HUNT_ENTRY_ROOM(), MSG_RESP_GUILD_HUNT_ENTRY_ROOM.Parser).RetCode);
            return [.. player.Ask(new MSG_REQUEST_MAP_VIEW_DETAIL_INFO(), MSG_RESP_MAP_VIEW_DETAIL_INFO.Parser).PlayerCastleList];
        }
    }

    /// <param name="zone">Hours that the player's time zone is ahead of UTC.</param>
    /// <param name="hour">Hour of the hunt, in UTC.</param>
    [Theory]
    [InlineData(0, 19)]
    [InlineData(8, 11)]
    [InlineData(-8, 3)]
    public void Simulated_leader_books_a_hunt_on_the_players_evening(int zone, int hour)
    {
        using var player = new Player();
        player.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(zone), "Here", "Here");
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        var guilds = player.Server.Guilds;
        using (player.Server.TakeTurn()) // so that no other thread changes the guild meanwhile
        {
            Assert.Equal(hour, DateTimeOffset.FromUnixTimeSeconds(guilds.Hunts.GetBookedHunt(guilds.Of(7)!)!.Start).Hour);
        }
    }

    [Fact]
    public void New_guild_starts_with_an_empty_chat()
    {
        const uint guildChannel = 3;
        using var player = new Player();
        MakeFounder(player);
        Assert.Equal(GuildRetCode.Msg_Error_Guild_None, CreateGuild(player, "Mine", "MINE"));
        player.Ask(new MSG_REQUEST_TALK { ChannelType = guildChannel, TalkContent = "Alone" }, MSG_RESP_TALK.Parser);
        Assert.Single(History());
        player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        player.Clock.Pass(100_000); // after leaving a guild, players must wait before they can found another
        Assert.Equal(GuildRetCode.Msg_Error_Guild_None, CreateGuild(player, "Other", "OTHE"));
        Assert.Empty(History());

        IEnumerable<TALK_BEAN> History() => player.Ask(new MSG_REQUEST_HISTORY { ChannelType = guildChannel }, MSG_RESP_HISTORY.Parser).TalkDatas;
    }

    [Theory]
    [InlineData("Lantern Hall", 3, true)]
    [InlineData("Harbour Watch", 1, false)]
    [InlineData("Harbour Watch", 1, false, true)]
    public void Guilds_accept_members_immediately_or_after_approval(string name, ulong id, bool joinsAtOnce, bool logsInAgain = false)
    {
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        var found = Assert.Single(player.Ask(new MSG_REQUEST_GET_GUILD_LIST { LanguageType = 1, Name = name[..6] }, MSG_RESP_GET_GUILD_LIST.Parser).GuildList);
        Assert.Equal((id, name), (found.Id, found.Name));

        var reply = player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = id }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        Assert.Equal((0, joinsAtOnce), (reply.RetCode, reply.Info != null));
        if (logsInAgain)
        {
            player.RestartAndLogIn();
        }
        if (!joinsAtOnce)
        {
            Assert.True(player.ReceiveAfter(6, MSG_NOTICE_APPLY_RESULT.Parser).Result);
        }
        var guild = player.Ask(new MSG_REQUEST_GET_GUILD_INFO(), MSG_RESP_GET_GUILD_INFO.Parser).Info;
        Assert.Equal(id, guild.Id);

        // Ordinary members can't manage the guild.
        Assert.NotEqual(0, player.Ask(new MSG_REQUEST_KICK_OUT_GUILD { Id = _isolde }, MSG_RESP_KICK_OUT_GUILD.Parser).RetCode);
        Assert.NotEqual(0, player.Ask(new MSG_REQUEST_MODIFY_GUILD_INFO { Notice = "Mine" }, MSG_RESP_MODIFY_GUILD_INFO.Parser).RetCode);
        // No other guild has invited the player.
        Assert.NotEqual(0, player.Ask(new MSG_REQUEST_INVITATION_JOIN_RESULT { GuildId = 2, Result = true }, MSG_RESP_INVITATION_JOIN_RESULT.Parser).RetCode);
    }

    [Fact]
    public void Declined_invitation_cannot_be_accepted_later()
    {
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        var mail = player.ReceiveAfter(_guildInvitationSeconds, MSG_NOTICE_ADD_MAIL.Parser).MailData.Single(static mail => mail.Type == (int)MAIL_TYPE.MtUnionInvite);
        Assert.Equal(GuildRetCode.Msg_Error_Guild_None, Answer(accepts: false));
        player.RestartAndLogIn();
        Assert.Equal(GuildRetCode.Msg_Error_Guild_No_Privilege, Answer(accepts: true));

        GuildRetCode Answer(bool accepts) => (GuildRetCode)player.Ask(
            new MSG_REQUEST_INVITATION_JOIN_RESULT { GuildId = mail.Sheet.Invitation.GuildId, Result = accepts }, MSG_RESP_INVITATION_JOIN_RESULT.Parser).RetCode;
    }

    [Fact]
    public void Player_who_has_left_the_inviting_guild_can_be_invited_again()
    {
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        var guild = ReceiveInvitation();
        player.Server.Guilds.Find(guild)!.SetFlag(EM_GuildFlagType.E_AUTO, true); // lets the player join without approval
        Assert.Equal(0, player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = guild }, MSG_RESP_APPLY_JOIN_GUILD.Parser).RetCode);
        player.Ask(new MSG_REQUEST_EXIT_GUILD(), MSG_RESP_EXIT_GUILD.Parser);
        ReceiveInvitation();

        ulong ReceiveInvitation() =>
            player.ReceiveAfter(_guildInvitationSeconds, MSG_NOTICE_ADD_MAIL.Parser).MailData.Single(static mail => mail.Type == (int)MAIL_TYPE.MtUnionInvite).Sheet.Invitation.GuildId;
    }

    [Fact]
    public void Invitation_shows_the_guilds_current_member_limit()
    {
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.ReceiveAfter(_guildInvitationSeconds, MSG_NOTICE_ADD_MAIL.Parser);
        var before = LoadInvitation();
        player.Server.Guilds.Find(before.GuildId)!.Info.Level++;
        Assert.True(LoadInvitation().MaxMembers > before.MaxMembers);

        GUILD_INVITATION LoadInvitation() =>
            player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData.Single(static mail => mail.Sheet?.Invitation != null).Sheet.Invitation.Clone();
    }

    [Fact]
    public void Member_who_has_not_fought_gets_the_unclaimed_rewards_of_the_guild_boss()
    {
        const int unclaimedRewardsText = 676502;
        const int firstRewardDamage = 10_000;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        var notices = player.Hear(MSG_NOTICE_GBOSS_INFO.Parser);
        player.Clock.Pass(2);
        player.Until(() => notices.Exists(static notice => notice.Status == BOSS_STATUS.BsActive));
        while (notices[^1].GuildDamage < firstRewardDamage) // the simulated members fight
        {
            player.ReceiveAfter(300, MSG_NOTICE_GBOSS_INFO.Parser);
        }

        player.ReceiveAfter(25 * 3600, MSG_NOTICE_GBOSS_INFO.Parser); // the fight is over
        Assert.Equal(BOSS_STATUS.BsActive, player.ReceiveAfter(1, MSG_NOTICE_GBOSS_INFO.Parser).Status); // the leader has woken the next boss
        Assert.Contains(player.Ask(new MSG_REQUEST_MAIL_LOAD(), MSG_RESP_MAIL_LOAD.Parser).MailData, static mail => mail.Desc == unclaimedRewardsText);
    }

    [Fact]
    public void Members_help_with_a_wish_while_the_player_is_away()
    {
        const uint goldMine = 2;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        Assert.Equal(0, player.Ask(new MSG_REQUEST_GWISH_PUBLISH { Id = goldMine, Type = FRAGMENT_TYPE.FtBuilding }, MSG_RESP_GWISH_PUBLISH.Parser).RetCode);
        player.LogInAs(8);
        player.Clock.Pass(3600);
        player.LogInAs(7);
        Assert.NotEmpty(player.Ask(new MSG_REQUEST_GWISH_GIFT_RECORDS { Type = GIFT_RECORDS_TYPE.GrtDonee }, MSG_RESP_GWISH_GIFT_RECORDS.Parser).Records);
    }

    [Fact]
    public void Several_members_help_with_a_wish()
    {
        const uint goldMine = 2;
        const int secondsBetweenVisits = 120; // of members on the wish board
        const ulong guildWithSeveralMembers = 1;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = guildWithSeveralMembers }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        player.ReceiveAfter(6, MSG_NOTICE_APPLY_RESULT.Parser);
        player.Ask(new MSG_REQUEST_GWISH_PUBLISH { Id = goldMine, Type = FRAGMENT_TYPE.FtBuilding }, MSG_RESP_GWISH_PUBLISH.Parser);
        for (var visit = 0; visit < 4; visit++)
        {
            player.Clock.Pass(secondsBetweenVisits);
        }
        var gifts = player.Ask(new MSG_REQUEST_GWISH_GIFT_RECORDS { Type = GIFT_RECORDS_TYPE.GrtDonee }, MSG_RESP_GWISH_GIFT_RECORDS.Parser).Records;
        Assert.True(gifts.Select(static gift => gift.ProviderId).Distinct().Count() > 1);
    }

    [Fact]
    public void Technology_shortens_the_members_upgrades()
    {
        const int core = 1;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Give(ResourceType.RT_Gold, 1_000_000);
        player.Give(ResourceType.RT_Crystal, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        player.Server.ChangePlayer(7, static state => state.Buildings.Find(static building => building.IndexId == core)!.Level = 9); // the next upgrade takes an hour
        player.Server.Guilds.Of(7)!.Effects.Effect.Add(new SKILL_EFFECT { ExpireAt = ulong.MaxValue, Params = { (long)GuildBonus.ConstructionSpeed, 25 } });
        Assert.Equal(3600 * 100 / 125, player.Ask(new MSG_REQUEST_CREATEBUILD { IndexId = core }, MSG_RESP_CREATEBUILD.Parser).NeedTime);
    }

    [Fact]
    public void Player_gets_no_team_invitations_at_the_guild_boss()
    {
        const int invitationIntervalSeconds = 160;
        using var player = new Player();
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Ask(new MSG_REQUEST_APPLY_JOIN_GUILD { GuildId = _openGuild }, MSG_RESP_APPLY_JOIN_GUILD.Parser);
        var bossNotices = player.Hear(MSG_NOTICE_GBOSS_INFO.Parser);
        player.Clock.Pass(2);
        player.Until(() => bossNotices.Exists(static notice => notice.Status == BOSS_STATUS.BsActive));
        var (mapExits, invitations) = (player.Hear(MSG_RESP_MAP_GUILD_BOSS_EXIT.Parser), player.Hear(MSG_NOTICE_MAP_TEAM_INVITE.Parser));
        Assert.Equal(0, player.Ask(new MSG_REQUEST_GBOSS_OPERATE { Type = BOSS_OPERATE_TYPE.BoEnterScene }, MSG_RESP_GBOSS_OPERATE.Parser).RetCode);
        player.Server.AreSimulatedPlayersActive = true;
        for (var i = 0; i < 20 && mapExits.Count == 0; i++) // ends early if the server closes the boss's map
        {
            Assert.Empty(invitations);
            Wait();
        }

        player.Tell(new MSG_REQUEST_MAP_GUILD_BOSS_EXIT());
        for (var i = 0; i < 100 && invitations.Count < 2; i++)
        {
            Wait();
        }
        Assert.Equal(2, invitations.Count); // the server repeats the invitation, because the client may have lost it

        void Wait()
        {
            player.Clock.Pass(invitationIntervalSeconds);
            player.Ask(new MSG_REQUEST_GBOSS_LOAD(), MSG_RESP_GBOSS_LOAD.Parser); // once this is answered, any invitation has arrived, too
        }
    }

    /// <summary>Gives the player the level and the gems that founding a guild requires.</summary>
    private static void MakeFounder(Player player)
    {
        player.Give(ResourceType.RT_AccountExp, 1_000_000);
        player.Give(ResourceType.RT_Gem, 1000);
    }

    /// <summary>Founds a guild, and waits until two simulated players have joined it.</summary>
    private static void FoundGuildOfThree(Player player, string name, string shortName)
    {
        Assert.Equal(GuildRetCode.Msg_Error_Guild_None, CreateGuild(player, name, shortName));
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_GUILD_UPDATE.Parser);
        player.ReceiveAfter(_secondsUntilApplicant, MSG_NOTICE_GUILD_UPDATE.Parser);
    }

    private static GuildRetCode CreateGuild(Player player, string name, string shortName) =>
        (GuildRetCode)player.Ask(new MSG_REQUEST_CREATE_GUILD { Name = name, ShortName = shortName, LanguageType = 2 }, MSG_RESP_CREATE_GUILD.Parser).RetCode;
}
