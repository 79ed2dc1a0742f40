namespace Vantor.Net.Msg;

/// <summary>Results of the chat messages.</summary>
public enum ChatRetCode
{
    Msg_Error_Chat_None = 0,
    Msg_Error_Chat_UnknownErr = 1,
    Msg_Error_Chat_Forbided = 2,
    Msg_Error_Chat_OfflineOrNoExist = 3,
    Msg_Error_Chat_NoGuild = 4,
    Msg_Error_Chat_NoTeam = 5,
    Msg_Error_Chat_Whisper_InTargetBlackList = 6,
    Msg_Error_Chat_LongText = 7,
    Msg_Error_Chat_LevelLimit = 8,
    Msg_Error_Chat_TooFast = 9,
    Msg_Error_Chat_CanNotTalk = 10,
    Msg_Error_Chat_CanNotTalkSelf = 11,
    Msg_Error_Chat_RedisNotConnect = 12,
    Msg_Error_Chat_RedisLoadFail = 13,
    Msg_Error_Chat_IllegalText = 14,
}
