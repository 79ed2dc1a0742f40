using FriendMsg;

namespace Vantor.Sys.Friend;

/// <content>Sends the player's requests.</content>
public sealed partial class FriendSys
{
    private const int _cannotAddSelfText = 93047;

    public void RequestFriend_Load()
    {
        if (PlayerSys.GetInstance().CheckFunctionOpened(Feature.Friends))
        {
            Send(new MSG_REQUEST_FRIEND_LOAD());
        }
    }

    /// <summary>Asks another player to become a friend.</summary>
    public void RequestAddFriend(ulong userId)
    {
        if (IsBlacklist(userId))
        {
            Toast(SharedTexts.PlayerIsBlocked);
        }
        else if (userId == PlayerSys.OwnId)
        {
            Toast(_cannotAddSelfText);
        }
        else
        {
            SendOnce<MSG_RESP_FRIEND_LIST_OPERATE>(new MSG_REQUEST_FRIEND_LIST_OPERATE { UserId = userId, Operate = FRIEND_OPERATE.FoAdd });
        }
    }

    public void RequestRemoveFriend(ulong userId) => Send(new MSG_REQUEST_FRIEND_LIST_OPERATE { UserId = userId, Operate = FRIEND_OPERATE.FoDel });

    public void RequestHandleApplication(ulong userId, bool agree) =>
        SendOnce<MSG_RESP_REVIEW_ADD_FRIEND>(new MSG_REQUEST_REVIEW_ADD_FRIEND { UserId = userId, Agree = agree });

    /// <summary>Accepts or declines all friend requests.</summary>
    public void RequestHandleAllApplication(bool agree) => RequestHandleApplication(userId: 0, agree);

    public void RequestAddBlackList(ulong userId) => Send(new MSG_REQUEST_BLACK_LIST_OPERATE { UserId = userId, Operate = FRIEND_OPERATE.FoAdd });

    public void RequestRemoveBlackList(ulong userId) => Send(new MSG_REQUEST_BLACK_LIST_OPERATE { UserId = userId, Operate = FRIEND_OPERATE.FoDel });

    /// <summary>Searches for players by id, or by name.</summary>
    /// <param name="userId">The id to search for; 0 when searching by name.</param>
    /// <param name="pattern">The name to search for, or the id as the player has typed it.</param>
    public void RequestSearchPlayer(FRIEND_SEARCH_TYPE searchType, ulong userId, string pattern) =>
        Send(new MSG_REQUEST_MSG_SEARCH { Type = searchType, UserId = userId, Pattern = pattern });

    public void RequestDonateFriendPoint(ulong userId)
    {
        Loger.Log("请求赠送友情点  userId:{0}", userId); // "asks to give friendship points"
        SendOnce<MSG_RESP_DONATE_FS>(new MSG_REQUEST_DONATE_FS { UserId = userId });
    }

    public void RequestRecvFriendPoint(ulong userId)
    {
        Loger.Log("请求接受友情点  userId:{0}", userId); // "asks to accept friendship points"
        SendOnce<MSG_RESP_RECV_FS_POINT>(new MSG_REQUEST_RECV_FS_POINT { UserId = userId });
    }

    /// <summary>Gives points to each friend, and collects points from friends up to the daily limit.</summary>
    public void RequestDonateAndRecvFriendPoint()
    {
        Loger.Log("一键赠送并接收友情点"); // "gives and accepts all friendship points"
        SendOnce<MSG_RESP_DONATE_AND_RECV_FS>(new MSG_REQUEST_DONATE_AND_RECV_FS());
    }

    /// <summary>Helps a friend with all buildings for which the friend has asked for help.</summary>
    /// <param name="userId">Id of the friend; 0 for all friends who ask for help.</param>
    public void RequestHandleHelp(ulong userId)
    {
        Loger.Log("处理助力请求  userId:{0}", userId); // "answers a request for help"
        SendOnce<MSG_RESP_RECV_BUILDING_UPGRADE>(new MSG_REQUEST_RECV_BUILDING_UPGRADE { UserId = userId });
    }
}
