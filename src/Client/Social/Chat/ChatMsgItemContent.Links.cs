using Vantor.Sys.Guild;
using Vantor.UI.Guild;

namespace Vantor.UI.ChatFriend;

/// <summary>Where the links in messages lead. Teams and the world map aren't there yet, so that only their gates answer.</summary>
public sealed partial class ChatMsgItemContent
{
    private const int _hasGuild = 86003;
    private const int _mustWait = 86004;

    private static readonly Dictionary<HrefType, FunctionOpenType> _features = new()
    {
        [HrefType.Team] = FunctionOpenType.组队,
        [HrefType.TeamTreasure] = FunctionOpenType.组队,
        [HrefType.PK] = FunctionOpenType.大地图,
        [HrefType.Guild] = FunctionOpenType.联盟,
        [HrefType.BorderlandMatch] = FunctionOpenType.大地图,
    };

    private static void Toast(int text, string? words = null) => Post(SysMessageTypes.SMT_ShowMessage, text, words);

    /// <summary>A guild whose invitation the player follows shows itself first.</summary>
    private static void LookAtGuild(string id, string server)
    {
        var guilds = GuildSys.GetInstance();
        if (guilds.hasGuild)
        {
            Toast(_hasGuild);
            return;
        }
        var wait = GuildSettingMgr.GetCoolDown();
        if (wait > 0)
        {
            Toast(0, Text(_mustWait, UITools.GetInstance().FormateTime2(wait, true)));
        }
        else if (ulong.TryParse(id, out var guild) && int.TryParse(server, out var place))
        {
            guilds.GetGuildInfoById(guild, place);
        }
    }

    private void FollowLink()
    {
        if (_data!.senderId == PlayerSys.GetInstance().GetUserId() || ChatMsgFactory.ReadHrefCode(_data.msgContent) is not var (type, arguments)
            || !_features.TryGetValue(type, out var feature))
        {
            return;
        }
        if (PlayerSys.GetInstance().AskForFunction(feature) && type == HrefType.Guild)
        {
            LookAtGuild(arguments[0], arguments[1]);
        }
    }
}
