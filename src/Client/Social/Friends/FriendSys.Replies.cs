using FriendMsg;

namespace Vantor.Sys.Friend;

/// <content>
/// Handles the server's messages. In the names of messages, FS means friendship points, or help between friends. The Chinese log lines only say
/// which message has arrived.
/// </content>
public sealed partial class FriendSys
{
    // Sent with the bus messages that report a change of the friends, friend requests or blocked players.
    private const int _added = 0;
    private const int _removed = 1;
    private const int _cleared = -1;

    private const int _requestSentText = 93033;

    /// <summary>The ids of the texts that tell the player why the server has refused a request.</summary>
    private static readonly Dictionary<FriendRetCode, int> _refusals = new()
    {
        [FriendRetCode.Msg_Error_Friend_In_Claimer_Black_List] = SharedTexts.PlayerIsBlocked,
        [FriendRetCode.Msg_Error_Friend_In_Approver_Black_List] = 93021,
        [FriendRetCode.Msg_Error_Friend_In_Friend_List] = 93038,
        [FriendRetCode.Msg_Error_Friend_In_Apply_List] = 93043,
        [FriendRetCode.Msg_Error_Friend_Exceed_Num_Limit] = 93041,
        [FriendRetCode.Msg_Error_Friend_Not_In_ApplyList] = 93045,
        [FriendRetCode.Msg_Error_Friend_Claimer_Full] = 93044,
        [FriendRetCode.Msg_Error_Friend_Approver_Full] = 93062,
        [FriendRetCode.Msg_Error_Friend_Add_Self] = _cannotAddSelfText,
        [FriendRetCode.Msg_Error_Friend_Not_In_Apply_List] = SharedTexts.PlayerIsBlocked, // the player has blocked the sender in the meantime
        [FriendRetCode.Msg_Error_Friend_User_Not_Exists] = 93013,
        [FriendRetCode.Msg_Error_Recv_TimeLimited] = 93505,
    };

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_FRIEND_LOAD.Parser, ON_MSG_RESP_FRIEND_LOAD);
        Hear(MSG_RESP_FRIEND_LIST_OPERATE.Parser, ON_MSG_RESP_FRIEND_LIST_OPERATE);
        Hear(MSG_RESP_REVIEW_ADD_FRIEND.Parser, ON_MSG_RESP_REVIEW_ADD_FRIEND);
        Hear(MSG_NOTICE_ADD_FRIEND.Parser, ON_MSG_NOTICE_ADD_FRIEND);
        Hear(MSG_NOTICE_DEL_FRIEND.Parser, ON_MSG_NOTICE_DEL_FRIEND);
        Hear(MSG_RESP_BLACK_LIST_OPERATE.Parser, ON_MSG_RESP_BLACK_LIST_OPERATE);
        Hear(MSG_RESP_MSG_SEARCH.Parser, ON_MSG_RESP_MSG_SEARCH);
        Hear(MSG_NOTICE_ADD_APPLY.Parser, ON_MSG_NOTICE_ADD_APPLY);
        Hear(MSG_NOTICE_FS_STATE.Parser, ON_MSG_NOTICE_FS_STATE);
        Hear(MSG_RESP_DONATE_FS.Parser, ON_MSG_RESP_DONATE_FS);
        Hear(MSG_RESP_RECV_FS_POINT.Parser, ON_MSG_RESP_RECV_FS_POINT);
        Hear(MSG_RESP_DONATE_AND_RECV_FS.Parser, ON_MSG_RESP_DONATE_AND_RECV_FS);
        Hear(MSG_NOTICE_FS_BUILDING_UPGRADE.Parser, ON_MSG_NOTICE_FS_BUILDING_UPGRADE);
        Hear(MSG_RESP_RECV_BUILDING_UPGRADE.Parser, ON_MSG_RESP_RECV_BUILDING_UPGRADE);
    }

    /// <summary>Whether a request has succeeded. If it hasn't, the player is told why.</summary>
    private static bool CheckSuccess(int code)
    {
        if (code != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(code, $"Error Code ={code} ", _refusals.GetValueOrDefault((FriendRetCode)code));
        }
        return code == 0;
    }

    /// <summary>
    /// Adds the loaded friends and updates the known ones. Friends who aren't in the reply are kept, because a separate message reports removed
    /// friends.
    /// </summary>
    private void ON_MSG_RESP_FRIEND_LOAD(MSG_RESP_FRIEND_LOAD reply)
    {
        if (!CheckSuccess(reply.RetCode))
        {
            return;
        }
        _loadedDay = Day;
        gotNum = (int)reply.GotNum; // friends whose points the player has collected today
        sendDic = reply.SendInfo;
        recvDic = reply.RecvInfo;
        helpGotNum = (int)reply.HelpGotNum; // how often friends have helped the player today
        _recvHelpDic = reply.RecvHelpInfo;
        recvHelpUserIds.Clear();
        foreach (var request in _recvHelpDic.Values)
        {
            ChangeHelpCount(request.RoleId, change: 1);
        }
        foreach (var info in reply.FriendList)
        {
            if (_friendDic.TryGetValue(info.UserId, out var friend))
            {
                friend.SetData(info);
            }
            else
            {
                AddFriend(info);
            }
        }
        SortFriendList();
        foreach (var info in reply.BlackList)
        {
            blockedUserDic.TryAdd(info.UserId, new Friend_Data(info));
        }
        foreach (var friendRequest in reply.ApplyList)
        {
            applicationDic.TryAdd(friendRequest.UserId, new Friend_Data_Apply(friendRequest));
        }
        Post(SysMessageTypes.SMT_Friend_OnLoad);
    }

    private void ON_MSG_RESP_FRIEND_LIST_OPERATE(MSG_RESP_FRIEND_LIST_OPERATE reply)
    {
        if (!CheckSuccess(reply.RetCode) || reply.Operate != FRIEND_OPERATE.FoAdd)
        {
            return;
        }
        if (GetSearchResultByUserId(reply.UserId) is { } found)
        {
            found.isApplyed = true;
            Post(SysMessageTypes.SMT_Friend_SearchResult);
        }
        Toast(_requestSentText);
    }

    private void ON_MSG_RESP_REVIEW_ADD_FRIEND(MSG_RESP_REVIEW_ADD_FRIEND reply)
    {
        if (!CheckSuccess(reply.RetCode))
        {
            if (reply.RetCode == (int)FriendRetCode.Msg_Error_Friend_Not_In_Apply_List)
            {
                RemoveApplication(reply.UserId);
            }
        }
        else if (reply.UserId == 0) // all friend requests were accepted or declined
        {
            applicationDic.Clear();
            Post(SysMessageTypes.SMT_Friend_ApplyChanged, _cleared);
        }
        else
        {
            RemoveApplication(reply.UserId);
        }
    }

    /// <summary>Adds the new friends. The array that is posted to the bus has a null entry for each player who already was a friend.</summary>
    private void ON_MSG_NOTICE_ADD_FRIEND(MSG_NOTICE_ADD_FRIEND notice)
    {
        var players = notice.FriendData;
        if (players.Count == 0)
        {
            return;
        }
        var friends = new Friend_Data?[players.Count];
        for (var i = 0; i < friends.Length; i++)
        {
            if (!IsFriend(players[i].UserId))
            {
                friends[i] = AddFriend(players[i]);
                RemoveApplication(players[i].UserId);
            }
        }
        Post(SysMessageTypes.SMT_Friend_ListChanged, _added, friends);
    }

    private void ON_MSG_NOTICE_DEL_FRIEND(MSG_NOTICE_DEL_FRIEND notice)
    {
        var ids = notice.FriendData;
        if (ids.Count == 0)
        {
            return;
        }
        // The array has an entry for each player in the notice, with 0 for players who weren't friends.
        var removedIds = ids.Select(id => _friendDic.Remove(id) ? id : 0).ToArray();
        friendList.RemoveAll(friend => !IsFriend(friend.userId));
        Post(SysMessageTypes.SMT_Friend_ListChanged, _removed, removedIds);
    }

    private void ON_MSG_RESP_BLACK_LIST_OPERATE(MSG_RESP_BLACK_LIST_OPERATE reply)
    {
        if (!CheckSuccess(reply.RetCode))
        {
            return;
        }
        foreach (var player in reply.BlackData)
        {
            if (reply.Operate == FRIEND_OPERATE.FoAdd)
            {
                AddToBlacklist(player);
            }
            else if (reply.Operate == FRIEND_OPERATE.FoDel)
            {
                RemoveFromBlacklist(player.UserId);
            }
        }
    }

    private void ON_MSG_RESP_MSG_SEARCH(MSG_RESP_MSG_SEARCH reply)
    {
        if (CheckSuccess(reply.RetCode))
        {
            searchResultList.Clear();
            searchResultList.AddRange(reply.SearchList.Select(static player => new Friend_Data(player)));
            Post(SysMessageTypes.SMT_Friend_SearchResult);
        }
    }

    private void ON_MSG_NOTICE_ADD_APPLY(MSG_NOTICE_ADD_APPLY notice)
    {
        var friendRequest = notice.ApplyData;
        if (friendRequest != null && applicationDic.TryAdd(friendRequest.UserId, new Friend_Data_Apply(friendRequest)))
        {
            Post(SysMessageTypes.SMT_Friend_ApplyChanged, _added);
        }
    }

    private void ON_MSG_NOTICE_FS_STATE(MSG_NOTICE_FS_STATE notice)
    {
        gotNum = (int)notice.GotNum;
        foreach (var point in notice.Send)
        {
            sendDic[point.UserId] = point;
        }
        foreach (var point in notice.Recv)
        {
            recvDic[point.UserId] = point;
        }
        Post(SysMessageTypes.SMT_Friend_PointStateChanged);
    }

    private void ON_MSG_RESP_DONATE_FS(MSG_RESP_DONATE_FS reply)
    {
        if (CheckSuccess(reply.RetCode))
        {
            Post(SysMessageTypes.SMT_Friend_OnDonate, data: reply.UserId);
        }
        Loger.Log("赠送友情点_返回 MSG_RESP_DONATE_FS  userId:{0} retCode:{1} ", reply.UserId, reply.RetCode);
    }

    private void ON_MSG_RESP_RECV_FS_POINT(MSG_RESP_RECV_FS_POINT reply)
    {
        if (CheckSuccess(reply.RetCode))
        {
            Post(SysMessageTypes.SMT_Friend_OnReceive, data: reply.UserId);
        }
        Loger.Log("接受友情点_返回 MSG_RESP_DONATE_FS_POINT  userId:{0} retCode:{1} ", reply.UserId, reply.RetCode); // the message is in fact MSG_RESP_RECV_FS_POINT
    }

    private void ON_MSG_RESP_DONATE_AND_RECV_FS(MSG_RESP_DONATE_AND_RECV_FS reply)
    {
        if (CheckSuccess(reply.RetCode))
        {
            Post(SysMessageTypes.SMT_Friend_OnReceive, data: 0UL); // 0: from all friends
        }
        Loger.Log("一键赠送并接收友情点_返回 MSG_RESP_DONATE_AND_RECV_FS  redCode:{0}", reply.RetCode);
    }

    private void ON_MSG_NOTICE_FS_BUILDING_UPGRADE(MSG_NOTICE_FS_BUILDING_UPGRADE notice)
    {
        helpGotNum = (int)notice.GotNum;
        foreach (var request in notice.AddHelp)
        {
            _recvHelpDic[request.Index] = request;
            ChangeHelpCount(request.RoleId, change: 1);
        }
        foreach (var index in notice.RemoveHelp)
        {
            ChangeHelpCount(notice.UserId, change: -1); // UserId is the friend who had asked for this help
            _recvHelpDic.Remove(index);
        }
        Post(SysMessageTypes.SMT_Friend_HelpStateChanged);
        Loger.Log("收到好友助力变化通知 MSG_NOTICE_FS_BUILDING_UPGRADE  userId:{0} gotNum:{1} ", notice.UserId, notice.GotNum);
    }

    private void ON_MSG_RESP_RECV_BUILDING_UPGRADE(MSG_RESP_RECV_BUILDING_UPGRADE reply)
    {
        if (CheckSuccess(reply.RetCode))
        {
            Post(SysMessageTypes.SMT_Friend_OnHandleHelp, data: reply.UserId);
        }
        Loger.Log("处理助力请求_返回 MSG_RESP_RECV_BUILDING_UPGRADE  userId:{0} redCode:{1} ", reply.UserId, reply.RetCode);
    }

    private Friend_Data AddFriend(FRIEND_ROLE_INFO info)
    {
        var friend = _friendDic[info.UserId] = new Friend_Data(info);
        friendList.Insert(friend.isOnline ? 0 : friendList.Count, friend);
        return friend;
    }

    private void AddToBlacklist(FRIEND_ROLE_INFO info)
    {
        if (blockedUserDic.TryAdd(info.UserId, new Friend_Data(info)))
        {
            Post(SysMessageTypes.SMT_Friend_BlacklistChanged, _added);
        }
    }

    private void RemoveFromBlacklist(ulong userId)
    {
        if (blockedUserDic.Remove(userId))
        {
            Post(SysMessageTypes.SMT_Friend_BlacklistChanged, _removed);
        }
    }

    private void RemoveApplication(ulong userId)
    {
        if (applicationDic.Remove(userId))
        {
            Post(SysMessageTypes.SMT_Friend_ApplyChanged, _removed);
        }
    }

    /// <summary>Changes the number of buildings for which a friend asks for help.</summary>
    private void ChangeHelpCount(ulong userId, int change)
    {
        var count = recvHelpUserIds.GetValueOrDefault(userId) + change;
        if (count < 1)
        {
            recvHelpUserIds.Remove(userId);
        }
        else
        {
            recvHelpUserIds[userId] = count;
        }
    }
}
