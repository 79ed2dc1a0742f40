using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.UI.ChatFriend;

/// <summary>The list of channels.</summary>
public sealed partial class ChatFriendPanel
{
    private InfiniteScrollView2 _channelList = null!;
    private SceneObject _channelItem = null!;

    /// <summary>The channel that is drawn aside.</summary>
    private ChannelItem? _draggedItem;

    private static ChatFriendUIMgr Mgr => ChatFriendUIMgr.instance!;

    /// <summary>Where the player looked last, if it is still there.</summary>
    private static ChannelData_UI? LastChannel => ChatSys.GetInstance().channelList_UI.Find(static channel => channel.channelKey == Mgr.curChannelKey);

    /// <summary>Shows the channels as they are now. One that is drawn aside goes back first.</summary>
    public void RefreshChannelList(bool immediately)
    {
        var dragged = _draggedItem;
        _draggedItem = null;
        if (dragged == null || immediately)
        {
            ShowChannels(keepsPlace: false);
            return;
        }
        dragged.PlayAnim(open: false, () => ShowChannels(keepsPlace: false));
    }

    /// <summary>They have another order, or what was said in one is gone.</summary>
    public void OnChannelsChanged()
    {
        if (_msgList.Count > (_curSelectChannel?.msgList_UI.Count ?? 0))
        {
            ShowLatestMsg();
        }
        RefreshChannelList(immediately: false);
    }

    /// <summary>Whoever was reading it finds himself in the world.</summary>
    public void OnChannelRemove(ChannelData_UI channel)
    {
        if (channel.channelKey == Mgr.curChannelKey)
        {
            Mgr.curChannelKey = ChannelData.KeyOf((int)ChannelType.World, 0);
            if (_curModule == ModuleType.Chat)
            {
                TalkIn((int)ChannelType.World, 0);
            }
        }
        RefreshChannelList(immediately: true);
    }

    private void InitChannels()
    {
        _channelItem = LoadItem(Skins.ChannelItem_prefab);
        _channelList = Controls.Get<InfiniteScrollView2>("Content_Channel");
        _channelList._OnItemShow += (row, index) =>
        {
            var channel = ChatSys.GetInstance().channelList_UI[index];
            row.GetOrAddComponent<ChannelItem>().Init(channel, index == 0, channel.channelKey == Mgr.curChannelKey, OnItemClick, OnItemDrag);
        };
    }

    private void OpenChannel(int channelType, ulong userId)
    {
        Mgr.curChannelKey = ChannelData.KeyOf(channelType, userId);
        TalkIn(channelType, userId);
        RefreshChannelList(immediately: false);
    }

    private void ShowChannels(bool keepsPlace) => _channelList.Init(ChatSys.GetInstance().channelCount, _channelItem, Refresh: keepsPlace);

    /// <summary>A press on the row that is drawn aside only lets it go back, one on another row does so as well.</summary>
    private void OnItemClick(ChannelItem item)
    {
        var dragged = _draggedItem;
        _draggedItem = null;
        if (item != dragged && item.uiData.channelKey != Mgr.curChannelKey)
        {
            Mgr.curChannelKey = item.uiData.channelKey;
            TalkIn(item.uiData.channelType, item.uiData.channelUserId);
            ShowChannels(keepsPlace: true);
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
