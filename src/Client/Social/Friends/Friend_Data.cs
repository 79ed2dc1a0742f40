using FriendMsg;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.Sys.Friend;

/// <summary>A player as the lists of friends, of blocked players and of search results hold him.</summary>
public sealed class Friend_Data
{
    private bool _isMsgBlock;

    public Friend_Data(FRIEND_ROLE_INFO info) => SetData(info);

    public ulong userId { get; private set; }

    public string name { get; private set; } = "";

    public string faceId { get; private set; } = "";

    /// <summary>0 for none.</summary>
    public ulong guildId { get; private set; }

    public string guildName { get; private set; } = "";

    public int lv { get; private set; }

    public ulong attack { get; private set; }

    public bool isOnline { get; private set; }

    /// <summary>The player has asked him to become a friend, and he hasn't answered yet.</summary>
    public bool isApplyed { get; set; }

    /// <summary>Those with a higher one stand further up in the list of friends.</summary>
    public int sortflag { get; set; }

    /// <summary>The private chat with him; null while there is none.</summary>
    public ChannelData_UI? channelData => ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.PrivateChat, userId);

    /// <summary>The player wants to hear nothing of what this friend writes, also in a private chat that begins later.</summary>
    public bool isMsgBlock
    {
        get => channelData?.isMsgBlock ?? _isMsgBlock;
        set
        {
            _isMsgBlock = value;
            if (channelData is { } channel)
            {
                ChatSys.GetInstance().ChangeMsgBlockState(channel, value);
            }
        }
    }

    /// <summary>What belongs to this client alone, like the muting, stays.</summary>
    public void SetData(FRIEND_ROLE_INFO info)
    {
        userId = info.UserId;
        name = info.Name;
        faceId = info.Face;
        guildId = info.GuildId;
        guildName = info.GuildName;
        lv = info.Level;
        attack = info.FightingPower;
        isOnline = info.OnlineFlag;
        isApplyed = info.InRequest;
    }
}
