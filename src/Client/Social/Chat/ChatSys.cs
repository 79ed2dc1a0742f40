using Vantor.Sys.Chat.Data;

namespace Vantor.Sys.Chat;

/// <summary>
/// The chat: the player's channels, what was said in them, and what is unread. The main screen starts it with <see cref="InitData"/>,
/// and asks for news of the channels that the server doesn't push.
/// </summary>
public sealed partial class ChatSys : Sys_Singleton<ChatSys>, ISubSys
{
    private readonly Dictionary<string, ChannelData> _channelDic = [];

    public ChatSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OneSecondTimer);

    /// <summary>The channels in the order in which they are shown.</summary>
    public List<ChannelData_UI> channelList_UI { get; } = [];

    public int channelCount => channelList_UI.Count;

    public bool isInit { get; private set; }

    /// <summary>Seconds until the player may send again.</summary>
    public int sendTimer { get; private set; }

    /// <summary>What is known of each <see cref="ChannelType"/>.</summary>
    private static Dictionary<int, ChatInfo> channelListBase => SchemeMgr.singleton.GetChatInfoMgr().GetAll();

    /// <summary>Only once until the player leaves.</summary>
    public void InitData()
    {
        if (isInit)
        {
            return;
        }
        isInit = true;
        AddChannelBase();
        Read();
        RequestHistory((int)ChannelType.World, 0, isFirstLoad: true);
        RequestHistory((int)ChannelType.Guild, 0, isFirstLoad: true);
        if (_msgCache.Count > 0)
        {
            AddHistoryMsg();
        }
    }

    /// <summary>The next player hears nothing of what this one was told. Whoever has just written still has to wait.</summary>
    public void Clear()
    {
        CloseFiles();
        _channelDic.Clear();
        channelList_UI.Clear();
        _msgCache.Clear();
        _forgotten.Clear();
        _requestHistoryCount = _saveTimer = 0;
        isInit = false;
    }

    private void AddChannelBase()
    {
        foreach (var channel in channelListBase.Keys.Where(static channel => channel != (int)ChannelType.PrivateChat))
        {
            AddChannel(channel, 0, "", "");
        }
    }

    private void OneSecondTimer(float elapsed)
    {
        if (isInit)
        {
            sendTimer = Math.Max(0, sendTimer - 1);
            CountToSave();
        }
    }

    private void On_SMT_WorldMap_TeamExit() => RemoveChannelMsg(ChannelType.Team);

    private void ON_SMT_GuildExit(int result)
    {
        if (result == 0)
        {
            RemoveChannelMsg(ChannelType.Guild);
        }
    }
}
