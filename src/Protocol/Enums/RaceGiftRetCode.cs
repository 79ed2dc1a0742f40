namespace Vantor.Net.Msg;

/// <summary>The server's answers when the player draws cards, or claims a reward for the number of draws.</summary>
public enum RaceGiftRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_RaceGift_None = 0,
    Msg_Error_RaceGift_UnknownErr = 1,
    /// <summary>Today's free draw is used up.</summary>
    Msg_Error_RaceGift_No_Free_Count = 2,
    Msg_Error_RaceGift_Lack_Money = 3,
    Msg_Error_RaceGift_Not_Enough_Space = 4,
    Msg_Error_RaceGift_Level_Limit = 5,
    /// <summary>The reward was already claimed.</summary>
    Msg_Error_RaceGift_Already_Get = 6,
    /// <summary>The reward requires more draws.</summary>
    Msg_Error_RaceGift_Not_Satisfied = 7,
    Msg_Error_RaceGift_Config_Err = 8,
    /// <summary>The player has reached the highest number of draws in a day.</summary>
    Msg_Error_RaceGift_Draw_Cnt_Limit = 9,
}
