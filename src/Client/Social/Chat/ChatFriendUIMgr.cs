using System.Globalization;
using GameUtils;
using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>
/// Opens the screen that chat and friends share, and has the pictures of both. The main screen makes it and frees it.
/// </summary>
public sealed partial class ChatFriendUIMgr
{
    private const int _yesterday = 93022;

    private readonly UIResourcesMgr_Base _resMgrBase = new(ABResourcesFolder.GetInstance().UI.Chat.Icon.Channel_1_png.BundleName);

    private ChatFriendPanel? _chatFriendPanel;
    private Action<bool>? onPnlOpenOrClose;

    /// <param name="onPnlOpenOrClose">Is told when the screen opens, and when it has closed.</param>
    public ChatFriendUIMgr(Action<bool> onPnlOpenOrClose)
    {
        this.onPnlOpenOrClose = onPnlOpenOrClose;
        emoji_1 = LoadEmoji(0);
        emoji_2 = LoadEmoji(1);
        instance = this;
        ProcessWide.OnForget(static () => instance = null);
    }

    /// <summary>Null while there is no main screen.</summary>
    public static ChatFriendUIMgr? instance { get; private set; }

    /// <summary>The small pictures that stand among words.</summary>
    public IReadOnlyList<Sprite> emoji_1 { get; }

    /// <summary>Stickers, each a message of its own.</summary>
    public IReadOnlyList<Sprite> emoji_2 { get; }

    public bool isOpenPanel => _chatFriendPanel != null;

    /// <summary>The channel that was looked at last; the chat opens there again. Empty before the first one.</summary>
    public string curChannelKey { get; set; } = "";

    /// <summary>Opens the chat: a private one with this player, else the channel that was looked at last, or this one.</summary>
    /// <param name="userId">The other player of a private chat, else 0.</param>
    /// <returns>False if the chat isn't open yet; the player is told why.</returns>
    public bool OpenChatPanel(ChannelType channelType, ulong userId, string name, string faceId)
    {
        if (!PlayerSys.GetInstance().AskForFunction(FunctionOpenType.聊天))
        {
            return false;
        }
        var chat = ChatSys.GetInstance();
        chat.AddChannel((int)channelType, userId, name, faceId);
        var channel = chat.GetChannelData_UI((int)channelType, userId)!;
        if (channelType == ChannelType.PrivateChat)
        {
            chat.InsertChannel_UI((int)channelType, userId);
        }
        else
        {
            channel = chat.channelList_UI.Find(known => known.channelKey == curChannelKey) ?? channel;
        }
        Open().Init(ChatFriendPanel.ModuleType.Chat, channel.channelType, channel.channelUserId);
        return true;
    }

    public void OpenFriendPanel()
    {
        if (PlayerSys.GetInstance().AskForFunction(FunctionOpenType.好友))
        {
            Open().Init(ChatFriendPanel.ModuleType.Friend, (int)ChannelType.World, 0);
        }
    }

    public void OnMsgAdd(ChatMessageData message)
    {
        if (_chatFriendPanel != null)
        {
            _chatFriendPanel.OnMsgAdd(message);
        }
        ShowBubble(message);
    }

    /// <param name="result">Below 0 the channel was removed.</param>
    public void OnChannelListChanged(int result, ChannelData_UI? channel)
    {
        if (_chatFriendPanel == null)
        {
            return;
        }
        if (result < 0 && channel != null)
        {
            _chatFriendPanel.OnChannelRemove(channel);
            return;
        }
        _chatFriendPanel.OnChannelsChanged();
    }

    /// <summary>The picture of an emoji or a sticker by the name in its code, such as "0_4". One that doesn't exist gives the nearest that does.</summary>
    public Sprite? GetImage(string name)
    {
        var parts = name.Split('_');
        _ = int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out var set);
        _ = int.TryParse(parts.ElementAtOrDefault(1), NumberStyles.None, CultureInfo.InvariantCulture, out var index);
        var pictures = set == 1 ? emoji_2 : emoji_1;
        return pictures.Count == 0 ? null : pictures[set is 0 or 1 ? Math.Min(index, pictures.Count - 1) : 0];
    }

    public Sprite? GetChannelIcon(int channelType) => _resMgrBase.GetIcon($"Channel_{channelType}.png");

    /// <summary>When a channel's latest message was sent, in short.</summary>
    public static string GetMsgSendTimeString(long sendTime)
    {
        var sent = TimeHelper.GetTime_Second(sendTime);
        var now = Now;
        return Math.Abs(TimeHelper.CompareDate(sent, now)) switch
        {
            0 => sent.ToString("H:mm", CultureInfo.InvariantCulture),
            1 => Text(_yesterday),
            _ => sent.ToString(sent.Year == now.Year ? "M-d" : "yyyy-M-d", CultureInfo.InvariantCulture),
        };
    }

    /// <summary>The time that stands between messages.</summary>
    public static string GetMsgSendTimeString2(long sendTime)
    {
        var sent = TimeHelper.GetTime_Second(sendTime);
        return sent.ToString(TimeHelper.CompareDate(sent, Now) == 0 ? "H:mm" : "yyyy.M.d H:mm", CultureInfo.InvariantCulture);
    }

    /// <summary>The main screen closes.</summary>
    public void Free()
    {
        onPnlOpenOrClose = null;
        if (instance == this)
        {
            instance = null;
        }
    }

    /// <summary>What is said to those nearby appears above the speaker's home, if he is in sight.</summary>
    private static void ShowBubble(ChatMessageData message)
    {
        if (message.channelType == (int)ChannelType.Nearby && SceneController.CurView is (E_ViewStatus.WORLD or E_ViewStatus.BORDERLAND)
            && WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, message.senderId) is { view: var view, data: var home }
            && view != null && view.GetViewGo(EViewGo.Island) != null)
        {
            view.CreateHUD(HUDType.ChatBubble, home, HUD_UIType._2D, message);
        }
    }

    private static DateTime Now => TimeHelper.GetTime_Second(SysMgr.Now);

    private ChatFriendPanel Open()
    {
        var panel = UIMgr.instance.OpenPanel<ChatFriendPanel>();
        if (_chatFriendPanel != panel)
        {
            _chatFriendPanel = panel;
            panel.CloseEvent += _ =>
            {
                _chatFriendPanel = null;
                onPnlOpenOrClose?.Invoke(false);
            };
            onPnlOpenOrClose?.Invoke(true);
        }
        return panel;
    }

    /// <summary>A set's pictures have the names that stand in the codes, without a gap.</summary>
    private List<Sprite> LoadEmoji(int set)
    {
        var pictures = new List<Sprite>();
        while (true)
        {
            var picture = _resMgrBase.GetIcon($"{set}_{pictures.Count}.png");
            if (picture == null)
            {
                return pictures;
            }
            pictures.Add(picture);
        }
    }
}
