namespace Vantor.Net.Msg;

/// <summary>Results of the hero draws.</summary>
public enum RaceGiftRetCode
{
    Msg_Error_RaceGift_None = 0,
    Msg_Error_RaceGift_UnknownErr = 1,
    Msg_Error_RaceGift_No_Free_Count = 2,
    Msg_Error_RaceGift_Lack_Money = 3,
    Msg_Error_RaceGift_Not_Enough_Space = 4,
    Msg_Error_RaceGift_Level_Limit = 5,
    Msg_Error_RaceGift_Already_Get = 6,
    Msg_Error_RaceGift_Not_Satisfied = 7,
    Msg_Error_RaceGift_Config_Err = 8,
    Msg_Error_RaceGift_Draw_Cnt_Limit = 9,
}
