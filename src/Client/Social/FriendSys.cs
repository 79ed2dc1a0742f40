using FriendMsg;
using Vantor.Net;

namespace Vantor.Sys.Friend;

/// <summary>Friends and blocked players. So far the player has neither.</summary>
public sealed class FriendSys : Sys_Singleton<FriendSys>
{
    public bool IsFriend(ulong userId) => false;

    public bool IsBlacklist(ulong userId) => false;

    public void RequestAddFriend(ulong userId) => Operate(userId, FRIEND_OPERATE.FoAdd);

    public void RequestRemoveFriend(ulong userId) => Operate(userId, FRIEND_OPERATE.FoDel);

    public void RequestAddBlackList(ulong userId) => Block(userId, FRIEND_OPERATE.FoAdd);

    public void RequestRemoveBlackList(ulong userId) => Block(userId, FRIEND_OPERATE.FoDel);

    private static void Operate(ulong userId, FRIEND_OPERATE operate) =>
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_FRIEND_LIST_OPERATE { UserId = userId, Operate = operate });

    private static void Block(ulong userId, FRIEND_OPERATE operate) =>
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_BLACK_LIST_OPERATE { UserId = userId, Operate = operate });
}
