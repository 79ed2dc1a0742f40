using MapMsg;
using Vantor.Sys.Chat.Data;

namespace Vantor.Sys.Chat;

/// <summary>The chat: the player's channels, their messages, and the number of unread ones.</summary>
public sealed partial class ChatSys : Sys_Singleton<ChatSys>, ISubSys
{
    /// <summary>The channels by their keys, see <see cref="ChannelData.KeyOf"/>.</summary>
    private readonly Dictionary<string, ChannelData> _channelDic = [];

    public ChatSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OneSecondTimer);

    /// <summary>The channels in the order in which they are shown.</summary>
    public List<ChannelData_UI> channelList_UI { get; } = [];

    public int channelCount => channelList_UI.Count;

    /// <summary>Whether <see cref="InitData"/> has started the chat for the player.</summary>
    public bool isInit { get; private set; }

    /// <summary>
    /// Whether a message has arrived since the player last looked at the chat. Messages of the world, the team hall and muted channels don't count.
    /// </summary>
    public bool HasNews { get => field && PlayerSys.GetInstance().CheckFunctionOpened(Feature.Chat); set; }

    /// <summary>Seconds until the player can send the next message.</summary>
    public int sendTimer { get; private set; }

    /// <summary>The settings of each <see cref="ChannelType"/>, by its number.</summary>
    private static Dictionary<int, ChatInfo> channelListBase => SchemeMgr.singleton.GetChatInfoMgr().GetAll();

    /// <summary>Starts the chat for the player. Further calls have no effect until <see cref="Clear"/>.</summary>
    public void InitData()
    {
        if (isInit)
        {
            return;
        }
        isInit = true;
        AddChannelBase();
        ReadSavedChat();
        RequestHistory((int)ChannelType.World, time: 0, isFirstLoad: true); // 0: all messages, however old
        RequestHistory((int)ChannelType.Guild, time: 0, isFirstLoad: true);
        if (_msgCache.Count > 0) // messages that have arrived before the chat was started
        {
            AddHistoryMsg();
        }
    }

    /// <summary>Removes the player's data. <see cref="sendTimer"/> stays, so that a new login doesn't shorten the wait.</summary>
    public void Clear()
    {
        CloseFiles();
        _channelDic.Clear();
        channelList_UI.Clear();
        _msgCache.Clear();
        _deletedChannels.Clear();
        _requestHistoryCount = _saveTimer = 0;
        isInit = HasNews = false;
    }

    private void AddChannelBase()
    {
        foreach (var channel in channelListBase.Keys.Where(static channel => channel != (int)ChannelType.PrivateChat))
        {
            AddChannel(channel, userId: 0, name: "", faceId: "");
        }
    }

    private void OneSecondTimer(float elapsed)
    {
        if (isInit)
        {
            sendTimer = Math.Max(0, sendTimer - 1);
            SaveRegularly();
        }
    }

    /// <summary>
    /// Removes the last message from the list of channels. The conversation stays, because the team may only have entered or left a dungeon.
    /// </summary>
    private void On_SMT_WorldMap_TeamExit() => GetChannelData_UI((int)ChannelType.Team, userId: 0)?.msgList.Clear();

    /// <summary>Deletes the former team's messages when the player gets another team.</summary>
    private void On_SMT_WorldMap_TeamCreate(MSG_MAP_TEAM_REASON reason)
    {
        if (reason == MSG_MAP_TEAM_REASON.ETeamReasonNone) // otherwise, the same team has entered or left a dungeon
        {
            RemoveChannelMsg(ChannelType.Team);
        }
    }

    private void ON_SMT_GuildExit(int result)
    {
        if (result == 0)
        {
            RemoveChannelMsg(ChannelType.Guild);
        }
    }
}
