using System.Globalization;
using GameUtils;
using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>Opens the screen for chat and friends, and provides the emoji, the stickers and the icons of channels.</summary>
public sealed partial class ChatFriendUIMgr
{
    private const int _yesterdayText = 93022;

    private readonly UIResourcesMgr_Base _resMgrBase = new(ABResourcesFolder.GetInstance().UI.Chat.Icon.Channel_1_png.BundleName);

    private ChatFriendPanel? _chatFriendPanel;

    /// <summary>Called with true when the screen opens, and with false when it has closed.</summary>
    private Action<bool>? onPnlOpenOrClose;

    /// <param name="onPnlOpenOrClose">Called with true when the screen opens, and with false when it has closed.</param>
    public ChatFriendUIMgr(Action<bool> onPnlOpenOrClose)
    {
        this.onPnlOpenOrClose = onPnlOpenOrClose;
        emoji_1 = LoadEmoji(set: 0);
        emoji_2 = LoadEmoji(set: 1);
        instance = this;
        ProcessWide.AddReset(static () => instance = null);
    }

    /// <summary>The only instance; null while there is no main screen.</summary>
    public static ChatFriendUIMgr? instance { get; private set; }

    /// <summary>The emoji, small pictures within a text.</summary>
    public IReadOnlyList<Sprite> emoji_1 { get; }

    /// <summary>The stickers, each of which is a message of its own.</summary>
    public IReadOnlyList<Sprite> emoji_2 { get; }

    public bool isOpenPanel => _chatFriendPanel != null;

    /// <summary>Key of the channel that the player last looked at; empty at first.</summary>
    public string curChannelKey { get; set; } = "";

    /// <summary>Begins when a new message moves the others up, because another link may then be where the player is clicking.</summary>
    public ClickPause LinkPause { get; set; }

    /// <summary>What the player has typed but not sent. All channels share this text.</summary>
    public string Draft { get; set; } = "";

    /// <summary>The text that is being sent, until the server has answered; otherwise empty.</summary>
    public string PendingText { get; set; } = "";

    /// <summary>Opens a private chat, or the channel that the player last looked at. Returns false if the player can't use the chat yet.</summary>
    /// <param name="channelType">PrivateChat, or the channel that is shown if the player hasn't looked at any yet.</param>
    /// <param name="userId">Id of the other player in a private chat; otherwise 0.</param>
    public bool OpenChatPanel(ChannelType channelType, ulong userId, string name, string faceId)
    {
        if (!PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Chat))
        {
            return false;
        }
        var chat = ChatSys.GetInstance();
        chat.AddChannel((int)channelType, userId, name, faceId);
        var channel = chat.GetChannelData_UI((int)channelType, userId)!;
        if (channelType == ChannelType.PrivateChat)
        {
            chat.InsertChannel_UI((int)channelType, userId); // moves the channel up in the list
        }
        else
        {
            channel = chat.channelList_UI.Find(candidate => candidate.channelKey == curChannelKey) ?? channel;
        }
        Open().Init(ChatFriendPanel.ModuleType.Chat, channel.channelType, channel.channelUserId);
        return true;
    }

    public void OpenFriendPanel()
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Friends))
        {
            Open().Init(ChatFriendPanel.ModuleType.Friend, (int)ChannelType.World, userId: 0);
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

    /// <summary>Called when the server has answered a message. Clears the typed text if it was sent.</summary>
    /// <param name="result">0 if the message was sent.</param>
    public void OnMsgSent(int result)
    {
        if (result == 0 && PendingText != "" && Draft.Trim() == PendingText) // the player may have changed the text in the meantime
        {
            Draft = "";
            if (_chatFriendPanel != null)
            {
                _chatFriendPanel.ClearInput();
            }
        }
        PendingText = "";
    }

    /// <param name="result">Negative if the channel was removed.</param>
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

    /// <summary>Returns the picture of an emoji or sticker by its name, such as "0_4". For an unknown name, returns another picture.</summary>
    public Sprite? GetImage(string name)
    {
        var parts = name.Split('_');
        _ = int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out var set);
        _ = int.TryParse(parts.ElementAtOrDefault(1), NumberStyles.None, CultureInfo.InvariantCulture, out var index);
        var pictures = set == 1 ? emoji_2 : emoji_1;
        return pictures.Count == 0 ? null : pictures[set is 0 or 1 ? Math.Min(index, pictures.Count - 1) : 0];
    }

    public Sprite? GetChannelIcon(int channelType) => _resMgrBase.GetIcon($"Channel_{channelType}.png");

    /// <summary>Returns a message's time as a short text: the time of day, "Yesterday", or the date.</summary>
    public static string GetMsgSendTimeString(long sendTime)
    {
        var sent = TimeHelper.GetTime_Second(sendTime);
        var now = Now;
        return Math.Abs(TimeHelper.CompareDate(sent, now)) switch
        {
            0 => sent.ToString("H:mm", CultureInfo.InvariantCulture),
            1 => Text(_yesterdayText),
            _ => sent.ToString(sent.Year == now.Year ? "M-d" : "yyyy-M-d", CultureInfo.InvariantCulture),
        };
    }

    /// <summary>Returns the text for a time that is shown between messages: the time of day and, if it isn't today, the date.</summary>
    public static string GetMsgSendTimeString2(long sendTime)
    {
        var sent = TimeHelper.GetTime_Second(sendTime);
        return sent.ToString(TimeHelper.CompareDate(sent, Now) == 0 ? "H:mm" : "yyyy.M.d H:mm", CultureInfo.InvariantCulture);
    }

    /// <summary>Called when the main screen closes.</summary>
    public void Free()
    {
        onPnlOpenOrClose = null;
        if (instance == this)
        {
            instance = null;
        }
    }

    /// <summary>Shows a message of the nearby channel in a speech bubble above the sender's island, if the island is in view.</summary>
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

    /// <summary>Loads the pictures of a set. The numbers in their file names start at 0 and have no gaps.</summary>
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
