using ArenaMsg;
using GmMsg;
using GuildMsg;

namespace Vantor.LocalServices;

/// <summary>Runs the commands that developers type into the command panel. <see cref="Run"/> says what each command does.</summary>
internal sealed class DeveloperArea : Area
{
    private readonly AccountServices _accounts;
    private readonly Guilds _guilds;

    public DeveloperArea(Session session, GameServer server)
        : base(session)
    {
        _accounts = server.Accounts;
        _guilds = server.Guilds;
        On<MSG_REQUEST_GM_CMD>(request => Send(new MSG_RESP_GM_CMD { RetCode = (int)Run(request.Cmd.Split(' ', StringSplitOptions.RemoveEmptyEntries)) }));
    }

    private GmCmdCode Run(string[] words)
    {
        if (words.Length == 0)
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Format;
        }
        var numbers = words.Skip(1).Select(static word => int.TryParse(word, out var number) ? number : (int?)null).ToArray();
        return (words[0], numbers) switch
        {
            ("give", [int item, int count]) => GiveItem(item, count), // gives an item or a resource: "give -1 5000" gives 5000 gold
            ("hero", [int hero]) => AddHero(hero), // adds a hero
            ("stage", [int stage]) => SetLastStage(stage), // sets the last stage won, such as 100206
            ("points", [>= 0 and <= 2 and var arena, >= 0 and var points]) => SetPoints((EM_ARENA_TYPE)arena, points), // sets the points in an arena: 0 showdown, 1 Peak Arena, 2 raids
            ("mute", [int seconds]) => MutePlayer(seconds), // no chat for so many seconds
            ("close", []) => CloseServer(), // closes the server of the player's island, so that the player has to move to another one
            ("lead", []) => Session.Map.LetCaptainAttack() ? GmCmdCode.Msg_Error_Gm_Cmd_None : GmCmdCode.Msg_Error_Gm_Cmd_Arg, // the captain whom the player follows attacks a monster
            ("expire", []) => CodeFor(_accounts.Expire(OwnId)), // ends the access key of the account
            ("ban", [int seconds]) => CodeFor(_accounts.Ban(OwnId, seconds)), // no login for so many seconds
            ("hunt", [int state]) => OpenHunt(startsHunt: state == (int)GUILD_HUNT_STATE_TYPE.EHungting), // 1: the guild can book a hunt, 2: its hunt begins
            ("boss", []) => AllowNextBoss(), // the guild can wake its next boss at once
            ("give" or "hero" or "stage" or "points" or "mute" or "ban" or "hunt", _) => GmCmdCode.Msg_Error_Gm_Cmd_Arg,
            _ => GmCmdCode.Msg_Error_No_Gm_Cmd,
        };
    }

    private static GmCmdCode CodeFor(bool isDone) => isDone ? GmCmdCode.Msg_Error_Gm_Cmd_None : GmCmdCode.Msg_Error_Gm_Cmd_Arg;

    private GmCmdCode GiveItem(int item, int count)
    {
        if (item > 0 ? !Tables.Get<ItemInfoList>()._List.ContainsKey(item) : -item is 0 or >= (int)ResourceType.RT_Max)
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Item_Not_Find;
        }
        Purse.Gain(new QuestReward { ItemId = item, Num = count });
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode AddHero(int heroId)
    {
        if (!Tables.Get<HeroInfoList>()._List.ContainsKey(heroId) || Roster.Has(heroId))
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Hero_Not_Find;
        }
        Roster.Add(heroId);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode SetLastStage(int stage)
    {
        if (!Tables.Get<KingExpedtionInfo>()._List.Values.Any(chapter => chapter.ExpStageInfoList.ContainsKey(stage)))
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Arg;
        }
        Player.Expedition.Data.CurStageId = stage;
        Send(Player.Expedition);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode SetPoints(EM_ARENA_TYPE arena, int points)
    {
        Session.ArenaOf(arena).SetPoints(points);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode CloseServer()
    {
        Session.Servers.Close();
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    /// <summary>Starts a hunt of the player's guild, or lets the guild book one.</summary>
    private GmCmdCode OpenHunt(bool startsHunt)
    {
        if (_guilds.Of(OwnId) is not { } guild)
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Arg;
        }
        _guilds.Hunts.OpenNow(guild, startsHunt);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode AllowNextBoss()
    {
        if (_guilds.Of(OwnId) is not { } guild)
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Arg;
        }
        (guild.Boss.EndsAt, guild.Boss.ReturnsAt) = (Math.Min(guild.Boss.EndsAt, Clock.Seconds), Clock.Seconds);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode MutePlayer(int seconds)
    {
        Player.MutedUntil = Player.Extend(PlayerState.Mute, end: 0, seconds, Clock.Seconds); // counted from now; replaces an earlier mute
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }
}
