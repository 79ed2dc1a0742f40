using Vantor.Sys.Chat.Data;
using Vantor.Sys.Friend;

namespace Vantor.Sys.Chat;

/// <content>
/// The list of channels, <c>channelList_UI</c>, in the order that the player sees. The top channel keeps its place until the player puts another
/// one there. <c>_channelDic</c> finds a channel's data by its key.
/// </content>
public sealed partial class ChatSys
{
    /// <param name="userId">Id of the other player in a private chat; otherwise 0.</param>
    public ChannelData_UI? GetChannelData_UI(int channelType, ulong userId) =>
        channelList_UI.Find(channel => channel.channelType == channelType && channel.channelUserId == userId);

    /// <summary>Returns the index of a channel in the list; -1 if there is no such channel.</summary>
    public int GetChannelIndex_UI(int channelType, ulong userId) =>
        channelList_UI.FindIndex(channel => channel.channelType == channelType && channel.channelUserId == userId);

    public bool ContainsChannel_UI(int channelType, ulong userId) => GetChannelIndex_UI(channelType, userId) != -1;

    /// <summary>Adds a channel, unless it exists. A private chat with a friend gets the friend's name and portrait.</summary>
    /// <param name="userId">Id of the other player in a private chat; otherwise 0.</param>
    public void AddChannel(int channelType, ulong userId, string name, string faceId)
    {
        var friend = channelType == (int)ChannelType.PrivateChat ? FriendSys.GetInstance().GetFriendDataByUserId(userId) : null;
        var key = ChannelData.KeyOf(channelType, userId);
        if (!_channelDic.TryGetValue(key, out var channel))
        {
            _channelDic[key] = channel = new ChannelData(channelType, userId, friend?.name ?? name, friend?.faceId ?? faceId);
        }
        if (!ContainsChannel_UI(channelType, userId))
        {
            channelList_UI.Add(new ChannelData_UI(channel, friend?.isMsgBlock == true));
        }
    }

    /// <summary>Removes a channel, and deletes its stored messages.</summary>
    public void RemoveChannel(int channelType, ulong userId)
    {
        if (GetChannelData_UI(channelType, userId) is { } channel)
        {
            _channelDic.Remove(channel.channelKey);
            channelList_UI.Remove(channel);
            DeleteStoredMessages(channel);
            Post(SysMessageTypes.SMT_Chat_ChannelListChanged, -1, channel); // -1 says that the channel was removed
            Save();
        }
    }

    /// <summary>Puts a channel on top of the list.</summary>
    public void StickChannel_UI(int channelType, ulong userId)
    {
        if (GetChannelData_UI(channelType, userId) is { } channel)
        {
            Move(channel, index: 0);
            Post(SysMessageTypes.SMT_Chat_ChannelListChanged);
            Save();
        }
    }

    /// <summary>Moves a channel up to the place below the top channel.</summary>
    public void InsertChannel_UI(int channelType, ulong userId)
    {
        if (GetChannelIndex_UI(channelType, userId) is > 1 and var index)
        {
            Move(channelList_UI[index], index: 1);
        }
    }

    /// <summary>Mutes or unmutes a channel.</summary>
    public void ChangeMsgBlockState(ChannelData_UI channel, bool isBlocked)
    {
        if (channelList_UI.Contains(channel))
        {
            channel.SetBlockState(isBlocked);
            Save();
        }
    }

    /// <summary>Sorts the channels by their latest message, newest first. The top channel keeps its place.</summary>
    public void SortChannelByTime_UI()
    {
        List<ChannelData_UI> sorted = [.. channelList_UI.Take(1), .. channelList_UI.Skip(1).OrderByDescending(static channel => channel.GetLatelyMsg()?.sendTime ?? 0)];
        channelList_UI.Clear();
        channelList_UI.AddRange(sorted);
    }

    public void DeleteGuildMessages() => RemoveChannelMsg(ChannelType.Guild);

    private void Move(ChannelData_UI channel, int index)
    {
        channelList_UI.Remove(channel);
        channelList_UI.Insert(index, channel);
    }

    private void RemoveChannelMsg(ChannelType channelType)
    {
        if (GetChannelData_UI((int)channelType, userId: 0) is { } channel)
        {
            channel.msgList.Clear();
            channel.RebuildRows();
            channel.saveCacheList.Clear(); // messages that haven't been written to the channel's file yet
            channel.noticeNum = 0;
            DeleteStoredMessages(channel);
            Post(SysMessageTypes.SMT_Chat_ChannelListChanged);
        }
    }
}
