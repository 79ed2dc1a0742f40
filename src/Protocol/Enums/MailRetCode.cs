namespace Vantor.Net.Msg;

/// <summary>Results of the mail messages. Codes without a comment are never sent by the local servers, and only their names are known.</summary>
public enum MailRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Mail_None = 0,
    Msg_Error_Mail_No_Cache = 100,
    /// <summary>There is no mail with this id.</summary>
    Msg_Error_Mail_Id_NotExist = 101,
    Msg_Error_Mail_Have_Read = 102,
    Msg_Error_Mail_No_Attachment = 103,
    /// <summary>The mail can't be deleted before its gifts have been claimed.</summary>
    Msg_Error_Mail_Have_Attachment = 104,
    Msg_Error_Mail_Got = 105,
    Msg_Error_Mail_Not_Slots = 106,
    /// <summary>The player asked for something that can't be done with a mail.</summary>
    Msg_Error_Mail_Invalid_Action = 107,
    /// <summary>A recipient is the sender, or isn't in the guild.</summary>
    Msg_Error_Mail_Invalid_Receiver = 108,
    /// <summary>The mail that the player has answered isn't a survey.</summary>
    Msg_Error_Mail_Not_Survey = 109,
    /// <summary>The survey allows only one answer.</summary>
    Msg_Error_Mail_Not_Multi = 110,
    /// <summary>The survey doesn't have the selected answer, or a new survey has no answers or too many.</summary>
    Msg_Error_Mail_Invalid_Option = 111,
    /// <summary>The player has already answered the survey.</summary>
    Msg_Error_Mail_Have_Reply = 112,
    Msg_Error_Mail_Source_Id_NotExist = 113,
    /// <summary>The player has selected no answer.</summary>
    Msg_Error_Mail_Not_Selected = 114,
    /// <summary>A recipient is listed twice.</summary>
    Msg_Error_Mail_Duplicate_Receiver = 115,
    /// <summary>A new survey would end too soon or too late.</summary>
    Msg_Error_Mail_Invalid_Duration = 116,
    /// <summary>The survey has ended.</summary>
    Msg_Error_Mail_Survey_Expire = 117,
    /// <summary>There are no gifts to claim.</summary>
    Msg_Error_Mail_No_Rewards = 118,
    /// <summary>The mail has no recipients.</summary>
    Msg_Error_Mail_Empty_Receiver = 119,
    /// <summary>The player's rank in the guild doesn't allow mail to the members.</summary>
    Msg_Error_Mail_Permission_Denied = 120,
    Msg_Error_Mail_Survey_In_Cooldown = 121,
    /// <summary>The player has no guild to write to.</summary>
    Msg_Error_Mail_Not_Join_Guild = 122,
    Msg_Error_Mail_Has_Mask_Word = 123,
    /// <summary>The title or the text is empty or too long.</summary>
    Msg_Error_Mail_Content_Exceed = 124,
    Msg_Error_Mail_Have_REPLY = 125, // not used, and its meaning isn't known; Msg_Error_Mail_Have_Reply is another value
}
