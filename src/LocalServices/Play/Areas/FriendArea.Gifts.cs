using FriendMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of FriendArea for gifts: once a day, friends can give each other friendship points. A gift is in the state RsRecv while the player
/// can collect it, and then in the state RsGot.
/// </content>
internal sealed partial class FriendArea
{
    private const int _secondsBetweenGifts = 40;

    private void RegisterGiftRequests()
    {
        On<MSG_REQUEST_DONATE_FS>(request =>
        {
            var code = CheckGiving(request.UserId);
            if (code == FriendRetCode.Msg_Error_Friend_None)
            {
                Exchange(given: [request.UserId], collected: []);
            }
            Send(new MSG_RESP_DONATE_FS { RetCode = (int)code, UserId = request.UserId });
        });
        On<MSG_REQUEST_RECV_FS_POINT>(request =>
        {
            var code = CheckCollecting(request.UserId);
            if (code == FriendRetCode.Msg_Error_Friend_None)
            {
                Exchange(given: [], collected: [request.UserId]);
            }
            Send(new MSG_RESP_RECV_FS_POINT { RetCode = (int)code, UserId = request.UserId });
        });
        On<MSG_REQUEST_DONATE_AND_RECV_FS>(_ =>
        {
            var waiting = State.Received.Keys.Where(friend => State.Received[friend] == RECV_STATE.RsRecv);
            Exchange([.. State.Friends.Except(State.Given)], [.. waiting.Take(GlobalInfo.FrinedReceiveNum - State.Collected)]);
            Send(new MSG_RESP_DONATE_AND_RECV_FS());
        });
    }

    private FriendRetCode CheckGiving(ulong friend)
    {
        if (!State.Friends.Contains(friend))
        {
            return FriendRetCode.Msg_Error_Friend_Not_In_Friend_List;
        }
        return State.Given.Contains(friend) ? FriendRetCode.Msg_Error_Friend_Already_Send : FriendRetCode.Msg_Error_Friend_None;
    }

    private FriendRetCode CheckCollecting(ulong friend)
    {
        if (State.Received.GetValueOrDefault(friend) != RECV_STATE.RsRecv)
        {
            return FriendRetCode.Msg_Error_Friend_Not_Recv;
        }
        return State.Collected >= GlobalInfo.FrinedReceiveNum ? FriendRetCode.Msg_Error_Recv_TimeLimited : FriendRetCode.Msg_Error_Friend_None;
    }

    private static SEND_POINT_INFO DescribeGift(ulong friend) => new() { UserId = friend, State = SEND_STATE.SsSend };

    /// <summary>Returns the friendship points for collecting gifts or for helping friends.</summary>
    /// <param name="rule">The points for a single gift or help, as "resource type,amount".</param>
    /// <param name="times">Number of gifts collected, or of times that the player has helped.</param>
    private static QuestReward Points(string rule, int times) => rule.Split(',') is [var resource, var amount]
        ? Purse.Resource((ResourceType)int.Parse(resource), int.Parse(amount) * times)
        : new QuestReward();

    private RECV_POINT_INFO DescribeReceived(ulong friend) => new() { UserId = friend, State = State.Received[friend] };

    /// <summary>Gives and collects gifts. Call it before sending the answer: when the answer arrives, the client shows today's collected points.</summary>
    private void Exchange(IReadOnlyCollection<ulong> given, IReadOnlyCollection<ulong> collected)
    {
        foreach (var friend in collected)
        {
            State.Received[friend] = RECV_STATE.RsGot;
        }
        Player.CountGoal(Goal.FriendGifts, given.Count);
        State.Given.UnionWith(given);
        State.Collected += collected.Count;
        Purse.Gain(Points(GlobalInfo.FrinedReceivePoint, collected.Count));
        SendGiftStates(given, collected);
        foreach (var friend in given)
        {
            Later(_secondsToThink, () => Receive(friend)); // the friend gives a gift in return
        }
    }

    private void SendGiftStates(IEnumerable<ulong> given, IEnumerable<ulong> received) => Send(new MSG_NOTICE_FS_STATE
    {
        UserId = OwnId,
        Send = { given.Select(DescribeGift) },
        Recv = { received.Select(DescribeReceived) },
        GotNum = (uint)State.Collected,
    });

    /// <summary>Adds a friend's gift, which the player can then collect. Does nothing if a gift from this friend is waiting, or was collected today.</summary>
    private void Receive(ulong friend)
    {
        if (State.Friends.Contains(friend) && State.Received.TryAdd(friend, RECV_STATE.RsRecv))
        {
            SendGiftStates([], [friend]);
        }
    }

    /// <summary>Removes a former friend's gift that the player hasn't collected, by marking it as collected.</summary>
    private void RemoveUncollectedGift(ulong friend)
    {
        if (State.Received.GetValueOrDefault(friend) == RECV_STATE.RsRecv)
        {
            State.Received[friend] = RECV_STATE.RsGot;
            SendGiftStates([], [friend]);
        }
    }

    /// <summary>Lets one friend after another give the player a gift, even without a gift from the player.</summary>
    private void ReceiveGifts()
    {
        Later(_secondsBetweenGifts, ReceiveGifts);
        var friend = State.Friends.Find(friend => !State.Received.ContainsKey(friend)); // 0 if all friends have given a gift; Receive then does nothing
        Receive(friend);
    }
}
