namespace Vantor.Net.Msg;

/// <content>
/// Reserved limits of the servers, which the client doesn't use. The servers define what each one limits, and in which unit.
/// </content>
public static partial class ConstValues
{
    public const int SESSIONKEY_LENGTH = 128;
    public const int VALIDATECODE_LENTH = 25;
    public const int MAX_NAME = 32;
    public const int MAX_IPLENGTH = 16;
    public const int MAX_DESKEYLENGTH = 12;
    public const int DNS_LENGTH = 128;
    public const int MAX_REQUEST_TABLE_INFO_CNT = 128;
    public const int MAX_REQUEST_RECORD_CNT = 1024;
    public const int MAX_RESOURCES_STORAGE_CNT = 9;
    public const int MAX_RESOURCES_BUILD_CNT = 4;
    public const int kMAX_GUILD_NAME = 14;
    public const int kMAX_GUILD_SHORT_NAME = 4;
    public const int kMAX_NOTICE = 216;
    public const int kMAX_APPLY_NUM = 10;
    public const int kMAX_ITEM_NUM = 10000;
    public const int kMAX_CRYSTAL_GUARD_NUM = 5;
    public const int kMAX_MESSAGE_CACHE = 100;
    public const int kMAX_WHISPER_CACHE = 1000;
    public const int kMAX_WHISPER_TIME = 60;
    public const int kMAX_TALK_LENGTH = 1024;
    public const int kMAX_HISTORY_NUM = 20;
    public const int kMAX_FIGHT_HEROS = 5;
    public const int kMaxMapPathLenRatio = 1000;
    public const int BATTLE_TIMEOUT = 195;
}
