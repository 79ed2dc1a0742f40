namespace Vantor.Net.Msg;

/// <summary>Results of the messages about dungeons and the expedition.</summary>
/// <remarks>
/// In the names, Duplicate means a dungeon, Snake a team that follows its captain, and Castle a player's island. The local servers send only some of these
/// codes. Real servers may send the others, too.
/// </remarks>
public enum DuplicateRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Duplicate_None = 0,
    Msg_Error_Duplicate_No_Reward = 1,
    Msg_Error_Duplicate_Arg = 2,
    /// <summary>The stage or boss isn't the player's next one, or isn't unlocked yet.</summary>
    Msg_Error_Duplicate_Lock = 3,
    /// <summary>Its meaning isn't known. The local servers don't send it.</summary>
    Msg_Error_Duplicate_Already_Challenge = 4,
    /// <summary>Its meaning isn't known. The local servers don't send it.</summary>
    Msg_Error_Duplicate_Battle = 5,
    Msg_Error_Duplicate_Team_Not_Exist = 6,
    Msg_Error_Duplicate_Player_Not_Exist = 7,
    Msg_Error_Duplicate_Not_In_Duplicate = 8,
    Msg_Error_Duplicate_Not_Exist = 9,
    /// <summary>Its meaning isn't known. The local servers don't send it.</summary>
    Msg_Error_Duplicate_Stage_Id = 10,
    /// <summary>Its meaning isn't known. The local servers don't send it.</summary>
    Msg_Error_Duplicate = 11,
    Msg_Error_Duplicate_Monster_Not_Exist = 12,
    Msg_Error_Duplicate_Monster_Dead = 13,
    /// <summary>Its meaning isn't known. The local servers don't send it.</summary>
    Msg_Error_Duplicate_Monster_Battle = 14,
    Msg_Error_Duplicate_Not_In_Snake = 15,
    Msg_Error_Duplicate_In_Snake = 16,
    /// <summary>The monster can't be attacked from this direction.</summary>
    Msg_Error_Duplicate_Atk_Direct = 17,
    /// <summary>The player's island is busy, for example in a battle.</summary>
    Msg_Error_Duplicate_PlayerCastleStatueNotNone = 18,
    /// <summary>The local servers don't send this. How it differs from <see cref="Msg_Error_Duplicate_In_Snake"/> isn't known.</summary>
    Msg_Error_Duplicate_PlayerIsInSnakeTeam = 19,
    /// <summary>Its meaning isn't known. The local servers don't send it.</summary>
    Msg_Error_Duplicate_Atk_Monster = 20,
    /// <summary>The player has used all free quick rewards of the day.</summary>
    Msg_Error_Duplicate_No_Daily_Free_Num = 21,
    /// <summary>The player has used all quick rewards that can be bought in a day.</summary>
    Msg_Error_Duplicate_No_Daily_Pay_Num = 22,
    Msg_Error_Duplicate_Gem_Not_Enough = 23,
}
