namespace Vantor.Net.Msg;

/// <summary>
/// Results of the tutorial's messages, and of those about some rewards. Link rewards are for a survey, a rating or a linked account, function rewards
/// for new features.
/// </summary>
public enum GuideRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Guide_None = 0,
    Msg_Error_Guide_Already_Completed = 1,
    /// <summary>The player has already claimed the reward, for example for the survey.</summary>
    Msg_Error_Guide_Already_Get_Link_Award = 2,
    Msg_Error_Guide_Link_Award_Cfg_Err = 3,
    /// <summary>The player hasn't yet done what the reward is for, such as opening the survey.</summary>
    Msg_Error_Guide_Get_Link_Award_After_Click = 4,
    Msg_Error_Guide_Err_Config = 5,
    Msg_Error_Guide_Function_Not_Open = 6,
    Msg_Error_Guide_Already_Get_Function_Award = 7,
}
