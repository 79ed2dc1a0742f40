using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <content>The list of channels.</content>
public sealed partial class ChatFriendPanel
{
    private InfiniteScrollView2 _channelList = null!;
    private SceneObject _channelRowTemplate = null!;

    /// <summary>The row that is dragged aside to show its buttons, or null.</summary>
    private ChannelItem? _draggedItem;

    private static ChatFriendUIMgr Mgr => ChatFriendUIMgr.instance!;

    /// <summary>The channel that the player last looked at; null if there is none.</summary>
    private static ChannelData_UI? LastChannel => ChatSys.GetInstance().channelList_UI.Find(static channel => channel.channelKey == Mgr.curChannelKey);

    /// <summary>Updates the list of channels. A row that is dragged aside slides back first, unless the update is immediate.</summary>
    public void RefreshChannelList(bool immediately)
    {
        var dragged = _draggedItem;
        _draggedItem = null;
        if (dragged == null || immediately)
        {
            ShowChannels(keepsPosition: false);
            return;
        }
        dragged.PlayAnim(open: false, () => ShowChannels(keepsPosition: false));
    }

    /// <summary>Called when the channels have another order, or when a channel's messages were deleted.</summary>
    public void OnChannelsChanged()
    {
        var stillShowsDeletedMessages = _msgList.Count > (_curSelectChannel?.msgList_UI.Count ?? 0);
        if (stillShowsDeletedMessages)
        {
            ShowLatestMsg();
        }
        RefreshChannelList(immediately: false);
    }

    /// <summary>Called when a channel was removed. If the player was reading it, the world channel opens instead.</summary>
    public void OnChannelRemove(ChannelData_UI channel)
    {
        if (channel.channelKey == Mgr.curChannelKey)
        {
            Mgr.curChannelKey = ChannelData.KeyOf((int)ChannelType.World, userId: 0);
            if (_curModule == ModuleType.Chat)
            {
                ShowConversation((int)ChannelType.World, userId: 0);
            }
        }
        RefreshChannelList(immediately: true);
    }

    private void InitChannels()
    {
        _channelRowTemplate = Skins.ChannelItem_prefab.LoadTemplate();
        _channelList = Controls.Get<InfiniteScrollView2>("Content_Channel");
        _channelList._OnItemShow += (row, index) =>
        {
            var channel = ChatSys.GetInstance().channelList_UI[index];
            var item = row.GetOrAddComponent<ChannelItem>();
            if (item == _draggedItem && item.uiData != channel) // the row now shows another channel, and returns to its place
            {
                _draggedItem = null;
            }
            item.Init(channel, isOnTop: index == 0, isChosen: channel.channelKey == Mgr.curChannelKey, staysAside: item == _draggedItem, OnItemClick, OnItemDrag);
        };
    }

    private void OpenChannel(int channelType, ulong userId)
    {
        Mgr.curChannelKey = ChannelData.KeyOf(channelType, userId);
        ShowConversation(channelType, userId);
        RefreshChannelList(immediately: false);
    }

    private void ShowChannels(bool keepsPosition) => _channelList.Init(ChatSys.GetInstance().channelCount, _channelRowTemplate, Refresh: keepsPosition);

    /// <summary>Opens the channel of a row. A row that is dragged aside only slides back.</summary>
    private void OnItemClick(ChannelItem item)
    {
        var dragged = _draggedItem;
        _draggedItem = null;
        if (item != dragged && item.uiData.channelKey != Mgr.curChannelKey)
        {
            Mgr.curChannelKey = item.uiData.channelKey;
            ShowConversation(item.uiData.channelType, item.uiData.channelUserId);
            ShowChannels(keepsPosition: true);
        }
        else if (dragged != null)
        {
            dragged.PlayAnim(open: false);
        }
    }

    private void OnItemDrag(ChannelItem item)
    {
        if (_draggedItem != item)
        {
            if (_draggedItem != null)
            {
                _draggedItem.PlayAnim(open: false);
            }
            _draggedItem = item;
        }
    }
}
