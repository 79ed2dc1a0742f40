using ArenaMsg;
using GmMsg;
using GuildMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Commands for those who work on the game, typed into its command panel: "give 5001 10" (an item, or a resource by its type,
/// negated: "give -1 5000" is gold), "hero 2005", "stage 100206", "points 2 3100" (in an arena: 0 showdown, 1 peak, 2 raids), "mute 60"
/// (seconds without a word in the chat), "close" (the server of the player's home), "expire" (the access key of his account), "ban 60"
/// (seconds in which he can't sign in), "hunt 1" (the guild can book a hunt), "hunt 2" (it hunts), "boss" (the guild can wake one again),
/// "lead" (the captain whom the player follows looks for a monster).
/// </summary>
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
            ("give", [int item, int count]) => Give(item, count),
            ("hero", [int hero]) => Welcome(hero),
            ("stage", [int stage]) => Advance(stage),
            ("points", [>= 0 and <= 2 and var arena, >= 0 and var points]) => Score((EM_ARENA_TYPE)arena, points),
            ("mute", [int seconds]) => Mute(seconds),
            ("close", []) => CloseSea(),
            ("lead", []) => Session.Map.LetCaptainHunt() ? GmCmdCode.Msg_Error_Gm_Cmd_None : GmCmdCode.Msg_Error_Gm_Cmd_Arg,
            ("expire", []) => Answer(_accounts.Expire(Player.Role.UserId)),
            ("ban", [int seconds]) => Answer(_accounts.Ban(Player.Role.UserId, seconds)),
            ("hunt", [int state]) => Hunt(isNow: state == (int)GUILD_HUNT_STATE_TYPE.EHungting),
            ("boss", []) => RouseBoss(),
            ("give" or "hero" or "stage" or "points" or "mute" or "ban" or "hunt", _) => GmCmdCode.Msg_Error_Gm_Cmd_Arg,
            _ => GmCmdCode.Msg_Error_No_Gm_Cmd,
        };
    }

    private static GmCmdCode Answer(bool isDone) => isDone ? GmCmdCode.Msg_Error_Gm_Cmd_None : GmCmdCode.Msg_Error_Gm_Cmd_Arg;

    private GmCmdCode Give(int item, int count)
    {
        if (item > 0 ? !Tables.Get<ItemInfoList>()._List.ContainsKey(item) : -item is 0 or >= (int)ResourceType.RT_Max)
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Item_Not_Find;
        }
        Purse.Gain(new QuestReward { ItemId = item, Num = count });
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode Welcome(int heroId)
    {
        if (!Tables.Get<HeroInfoList>()._List.ContainsKey(heroId) || Roster.Has(heroId))
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Hero_Not_Find;
        }
        Roster.Add(heroId);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode Advance(int stage)
    {
        if (!Tables.Get<KingExpedtionInfo>()._List.Values.Any(chapter => chapter.ExpStageInfoList.ContainsKey(stage)))
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Arg;
        }
        Player.Expedition.Data.CurStageId = stage;
        Send(Player.Expedition);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode Score(EM_ARENA_TYPE arena, int points)
    {
        Session.ArenaOf(arena).SetPoints(points);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode CloseSea()
    {
        Session.Servers.Close();
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode Hunt(bool isNow)
    {
        if (_guilds.Of(Player.Role.UserId) is not { } guild)
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Arg;
        }
        _guilds.Hunts.Begin(guild, isNow);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode RouseBoss()
    {
        if (_guilds.Of(Player.Role.UserId) is not { } guild)
        {
            return GmCmdCode.Msg_Error_Gm_Cmd_Arg;
        }
        (guild.Boss.EndsAt, guild.Boss.ReturnsAt) = (Math.Min(guild.Boss.EndsAt, Clock.Seconds), Clock.Seconds);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }

    private GmCmdCode Mute(int seconds)
    {
        Player.MutedUntil = Player.Extend(PlayerState.Silence, 0, seconds, Clock.Seconds);
        return GmCmdCode.Msg_Error_Gm_Cmd_None;
    }
}
