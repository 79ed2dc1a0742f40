namespace Vantor.Net.Msg;

/// <summary>Results of the friend messages. The claimer has sent a friend request, and the approver can accept it.</summary>
/// <remarks>The local servers send only some of these codes. Real servers may send the others, too.</remarks>
public enum FriendRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Friend_None = 0,
    /// <summary>The server's database (Redis) has failed.</summary>
    Msg_Error_Friend_Redis_Err = 100,
    /// <summary>The server lacks cached data. The local servers never send this code, and it isn't known which data is meant.</summary>
    Msg_Error_Friend_No_Cache = 101,
    /// <summary>The local servers never send this code, and it isn't known whose list is meant.</summary>
    Msg_Error_Friend_In_Self_Black_List = 102,
    /// <summary>The player can't send a friend request to a player whom they have blocked.</summary>
    Msg_Error_Friend_In_Claimer_Black_List = 103,
    /// <summary>The player can't send a friend request to a player who has blocked them.</summary>
    Msg_Error_Friend_In_Approver_Black_List = 104,
    /// <summary>The two players are already friends.</summary>
    Msg_Error_Friend_In_Friend_List = 105,
    /// <summary>The player has already sent this player a friend request.</summary>
    Msg_Error_Friend_In_Apply_List = 106,
    /// <summary>The player can't send or accept a friend request, because their own friend list is full.</summary>
    Msg_Error_Friend_Exceed_Num_Limit = 107,
    /// <summary>The friend request no longer exists. The local servers send <see cref="Msg_Error_Friend_Not_In_Apply_List"/> instead.</summary>
    Msg_Error_Friend_Not_In_ApplyList = 108,
    /// <summary>The player can't accept the friend request, because the claimer's friend list is full.</summary>
    Msg_Error_Friend_Claimer_Full = 109,
    /// <summary>The player can't send a friend request, because the other player's friend list is full.</summary>
    Msg_Error_Friend_Approver_Full = 110,
    Msg_Error_Friend_Add_Self = 111,
    Msg_Error_Friend_Del_Self = 112,
    Msg_Error_Friend_Invalid_Params = 113,
    /// <summary>The friend request to be accepted or rejected doesn't exist. The client removes it from its list.</summary>
    Msg_Error_Friend_Not_In_Apply_List = 114,
    Msg_Error_Friend_User_Not_Exists = 115,
    Msg_Error_Friend_Not_In_Friend_List = 116,
    /// <summary>The player has already given friendship points to this friend today.</summary>
    Msg_Error_Friend_Already_Send = 117,
    /// <summary>There are no friendship points from this friend to collect.</summary>
    Msg_Error_Friend_Not_Recv = 118,
    /// <summary>The local servers never send this code, and its exact meaning isn't known.</summary>
    Msg_Error_Friend_InvalidState = 119,
    /// <summary>The player can't collect any more friendship points today.</summary>
    Msg_Error_Recv_TimeLimited = 120,
}
