using FriendMsg;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;

namespace Vantor.Sys.Friend;

/// <summary>A player in the list of friends, the list of blocked players, or the search results.</summary>
public sealed class Friend_Data
{
    private bool _isMsgBlock;

    public Friend_Data(FRIEND_ROLE_INFO info) => SetData(info);

    public ulong userId { get; private set; }

    public string name { get; private set; } = "";

    public string faceId { get; private set; } = "";

    /// <summary>Id of the player's guild; 0 for none.</summary>
    public ulong guildId { get; private set; }

    public string guildName { get; private set; } = "";

    public int lv { get; private set; }

    /// <summary>The player's power.</summary>
    public ulong attack { get; private set; }

    public bool isOnline { get; private set; }

    /// <summary>Whether this player was asked to become a friend, and hasn't answered yet.</summary>
    public bool isApplyed { get; set; }

    /// <summary>Sort key for the list of friends; the highest value comes first.</summary>
    public int sortflag { get; set; }

    /// <summary>The private chat with this player; null if there is none.</summary>
    public ChannelData_UI? channelData => ChatSys.GetInstance().GetChannelData_UI((int)ChannelType.PrivateChat, userId);

    /// <summary>Whether messages of this player are muted, also in a private chat that begins later.</summary>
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

    /// <summary>Takes over data from the server. Data that only the client has is kept.</summary>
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
