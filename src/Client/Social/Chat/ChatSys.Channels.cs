using Vantor.Sys.Chat.Data;
using Vantor.Sys.Friend;

namespace Vantor.Sys.Chat;

/// <summary>The list of channels. The first one stays in its place until another is put on top.</summary>
public sealed partial class ChatSys
{
    public ChannelData_UI? GetChannelData_UI(int channelType, ulong userId) =>
        channelList_UI.Find(channel => channel.channelType == channelType && channel.channelUserId == userId);

    /// <summary>-1 if there is no such channel.</summary>
    public int GetChannelIndex_UI(int channelType, ulong userId) =>
        channelList_UI.FindIndex(channel => channel.channelType == channelType && channel.channelUserId == userId);

    public bool ContainsChannel_UI(int channelType, ulong userId) => GetChannelIndex_UI(channelType, userId) != -1;

    /// <summary>A private chat with a friend has the friend's present name and picture, and is muted if he is.</summary>
    /// <param name="userId">The other player of a private chat, else 0.</param>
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

    public void RemoveChannel(int channelType, ulong userId)
    {
        if (GetChannelData_UI(channelType, userId) is { } channel)
        {
            _channelDic.Remove(channel.channelKey);
            channelList_UI.Remove(channel);
            Forget(channel);
            Post(SysMessageTypes.SMT_Chat_ChannelListChanged, -1, channel);
            Save();
        }
    }

    /// <summary>Puts a channel on top.</summary>
    public void StickChannel_UI(int channelType, ulong userId)
    {
        if (GetChannelData_UI(channelType, userId) is { } channel)
        {
            Move(channel, 0);
            Post(SysMessageTypes.SMT_Chat_ChannelListChanged);
            Save();
        }
    }

    /// <summary>Brings a channel up to the one on top.</summary>
    public void InsertChannel_UI(int channelType, ulong userId)
    {
        if (GetChannelIndex_UI(channelType, userId) is > 1 and var index)
        {
            Move(channelList_UI[index], 1);
        }
    }

    /// <summary>Mutes a channel, or lets it be heard again.</summary>
    public void ChangeMsgBlockState(ChannelData_UI channel, bool isBlocked)
    {
        if (channelList_UI.Contains(channel))
        {
            channel.SetBlockState(isBlocked);
            Save();
        }
    }

    /// <summary>The latest message first, below the channel on top.</summary>
    public void SortChannelByTime_UI()
    {
        List<ChannelData_UI> sorted = [.. channelList_UI.Take(1), .. channelList_UI.Skip(1).OrderByDescending(static channel => channel.GetLatelyMsg()?.sendTime ?? 0)];
        channelList_UI.Clear();
        channelList_UI.AddRange(sorted);
    }

    /// <summary>The player no longer belongs to his guild.</summary>
    public void LoseGuild() => RemoveChannelMsg(ChannelType.Guild);

    private void Move(ChannelData_UI channel, int place)
    {
        channelList_UI.Remove(channel);
        channelList_UI.Insert(place, channel);
    }

    /// <summary>The player no longer belongs to those who talk there.</summary>
    private void RemoveChannelMsg(ChannelType channelType)
    {
        if (GetChannelData_UI((int)channelType, 0) is { } channel)
        {
            channel.msgList.Clear();
            channel.ShowAll();
            channel.saveCacheList.Clear();
            channel.noticeNum = 0;
            Forget(channel);
            Post(SysMessageTypes.SMT_Chat_ChannelListChanged);
        }
    }
}
