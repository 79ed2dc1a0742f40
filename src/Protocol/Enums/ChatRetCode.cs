namespace Vantor.Net.Msg;

/// <summary>The server's answers to chat messages: 0 for success, otherwise why it refuses one.</summary>
public enum ChatRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Chat_None = 0,
    Msg_Error_Chat_UnknownErr = 1,
    /// <summary>The player is banned from the chat.</summary>
    Msg_Error_Chat_Forbided = 2,
    Msg_Error_Chat_OfflineOrNoExist = 3,
    Msg_Error_Chat_NoGuild = 4,
    Msg_Error_Chat_NoTeam = 5,
    /// <summary>The recipient of a private message has blocked the player.</summary>
    Msg_Error_Chat_Whisper_InTargetBlackList = 6,
    Msg_Error_Chat_LongText = 7,
    /// <summary>The player's level is too low for this channel.</summary>
    Msg_Error_Chat_LevelLimit = 8,
    Msg_Error_Chat_TooFast = 9,
    /// <summary>Only the game writes in this channel.</summary>
    Msg_Error_Chat_CanNotTalk = 10,
    Msg_Error_Chat_CanNotTalkSelf = 11,
    // The server can't reach or read its store of messages.
    Msg_Error_Chat_RedisNotConnect = 12,
    Msg_Error_Chat_RedisLoadFail = 13,
    Msg_Error_Chat_IllegalText = 14,
}
