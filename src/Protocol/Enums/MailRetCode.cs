namespace Vantor.Net.Msg;

/// <summary>Results of the mail messages. Mind that Have_Reply and Have_REPLY are different results.</summary>
public enum MailRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Mail_None = 0,
    Msg_Error_Mail_No_Cache = 100,
    Msg_Error_Mail_Id_NotExist = 101,
    Msg_Error_Mail_Have_Read = 102,
    Msg_Error_Mail_No_Attachment = 103,
    Msg_Error_Mail_Have_Attachment = 104,
    Msg_Error_Mail_Got = 105,
    Msg_Error_Mail_Not_Slots = 106,
    Msg_Error_Mail_Invalid_Action = 107,
    Msg_Error_Mail_Invalid_Receiver = 108,
    Msg_Error_Mail_Not_Survey = 109,
    Msg_Error_Mail_Not_Multi = 110,
    Msg_Error_Mail_Invalid_Option = 111,
    Msg_Error_Mail_Have_Reply = 112,
    Msg_Error_Mail_Source_Id_NotExist = 113,
    Msg_Error_Mail_Not_Selected = 114,
    Msg_Error_Mail_Duplicate_Receiver = 115,
    Msg_Error_Mail_Invalid_Duration = 116,
    Msg_Error_Mail_Survey_Expire = 117,
    Msg_Error_Mail_No_Rewards = 118,
    Msg_Error_Mail_Empty_Receiver = 119,
    Msg_Error_Mail_Permission_Denied = 120,
    Msg_Error_Mail_Survey_In_Cooldown = 121,
    Msg_Error_Mail_Not_Join_Guild = 122,
    Msg_Error_Mail_Has_Mask_Word = 123,
    Msg_Error_Mail_Content_Exceed = 124,
    Msg_Error_Mail_Have_REPLY = 125,
}
