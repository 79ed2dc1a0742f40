namespace Vantor.Sys.Guild;

/// <summary>The messages for refused guild requests, by result code.</summary>
public static class GuildRefusals
{
    private const int _failedText = 59;

    // Text ids by result code.
    private static readonly Dictionary<GuildRetCode, int> _founding = new()
    {
        [GuildRetCode.Msg_Error_Guild_Name_Length] = 150024,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Length] = 150025,
        [GuildRetCode.Msg_Error_Guild_Name_Repeat] = 150030,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Repeat] = 150031,
        [GuildRetCode.Msg_Error_Guild_Name_Invalid] = 80110,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Invalid] = 80093,
    };

    private static readonly Dictionary<GuildRetCode, int> _settings = new()
    {
        [GuildRetCode.Msg_Error_Guild_Gem_Not_Enough] = 150023,
        [GuildRetCode.Msg_Error_Guild_Name_Repeat] = 150030,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Repeat] = 150031,
        [GuildRetCode.Msg_Error_Guild_Name_Invalid] = 80110,
        [GuildRetCode.Msg_Error_Guild_Short_Name_Invalid] = 80084,
    };

    private static readonly Dictionary<GuildRetCode, int> _others = new()
    {
        [GuildRetCode.Msg_Error_Guild_Name_Length] = 150024,
        [GuildRetCode.Msg_Error_Guild_Already_Has] = 683028,
        [GuildRetCode.Msg_Error_Guild_Not_Exist] = 150033,
        [GuildRetCode.Msg_Error_Guild_Full] = 150034,
        [GuildRetCode.Msg_Error_Guild_No_Privilege] = SharedTexts.RankTooLow,
        [GuildRetCode.Msg_Error_Guild_Not_Adjust] = SharedTexts.RankTooLow,
        [GuildRetCode.Msg_Error_Guild_Member_Rank_Full] = 683086,
        [GuildRetCode.Msg_Error_Guild_Member_Not_Exist] = 683087,
        [GuildRetCode.Msg_Error_Guild_Not_Guild] = SharedTexts.NoGuild,
        [GuildRetCode.Msg_Error_Guild_In_Invite_CoolDown] = 505003,
        [GuildRetCode.Msg_Error_Guild_Top_Level] = SharedTexts.MaxLevel,
        [GuildRetCode.Msg_Error_Guild_Build_Max] = 683063,
        [GuildRetCode.Msg_Error_Guild_Build_Max_level] = SharedTexts.MaxLevel,
        [GuildRetCode.Msg_Error_Guild_Not_Edit] = 683074,
        [GuildRetCode.Msg_Error_Guild_Money_Not_Enough] = 80071,
        [GuildRetCode.Msg_Error_Guild_Build_Is_Building] = 683071,
        [GuildRetCode.Msg_Error_Guild_Build_Pos_Valid] = 683107,
        [GuildRetCode.Msg_Error_Guild_Level] = 683076,
        [GuildRetCode.Msg_Error_Guild_Layout] = 683070,
        [GuildRetCode.Msg_Error_Guild_Edit] = 683074,
        [GuildRetCode.Msg_Error_Guild_Max_Apply] = 683027,
        [GuildRetCode.Msg_Error_Guild_Target_Already_Has] = 150011,
        [GuildRetCode.Msg_Error_Guild_Hunt_Booking] = 85538,
    };

    /// <summary>Returns the message for a refused request to found a guild.</summary>
    public static string OfFounding(int code) => Text(_founding.GetValueOrDefault((GuildRetCode)code, _failedText));

    /// <summary>Returns the message for a refused change of the guild's settings.</summary>
    public static string OfSettings(int code) => Text(_settings.GetValueOrDefault((GuildRetCode)code, _failedText));

    /// <summary>Returns the message for a refused request other than founding a guild or changing its settings.</summary>
    public static string Of(int code) => (GuildRetCode)code == GuildRetCode.Msg_Error_No_Booking_Guild_Hunt
        ? UI.Guild.HuntTexts.BookingIsClosed
        : MessagePanelMgr.GetRefusalText(code, _others.GetValueOrDefault((GuildRetCode)code));
}
