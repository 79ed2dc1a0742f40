namespace Vantor.Net.Msg;

/// <summary>Results of the messages about the tutorial, and about rewards for surveys, ratings, linked accounts and new features.</summary>
public enum GuideRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Guide_None = 0,
    Msg_Error_Guide_Already_Completed = 1,
    /// <summary>The player has already claimed this reward for a survey, a rating or a linked account.</summary>
    Msg_Error_Guide_Already_Get_Link_Award = 2,
    Msg_Error_Guide_Link_Award_Cfg_Err = 3,
    /// <summary>The player hasn't yet done what the reward is for, such as opening the survey.</summary>
    Msg_Error_Guide_Get_Link_Award_After_Click = 4,
    Msg_Error_Guide_Err_Config = 5,
    /// <summary>The feature isn't open to the player yet, so there is no reward for it.</summary>
    Msg_Error_Guide_Function_Not_Open = 6,
    /// <summary>The player has already claimed the reward for this new feature.</summary>
    Msg_Error_Guide_Already_Get_Function_Award = 7,
}
