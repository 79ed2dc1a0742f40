namespace Vantor.Net.Msg;

/// <summary>Results of the guild messages. All but the first are reasons for a refusal.</summary>
/// <remarks>
/// The local servers send only some of these codes; real servers may send all. For the following, only the names are known: Arg, Not_Exit, Core_Level_Low,
/// Invitation_Max, Empty, Build_Pre, No_Layout, No_Build, Not_Building, Leave, TimeOut, Not_Apply, Busy and JoinTmLimit.
/// </remarks>
public enum GuildRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_Guild_None = 0,
    /// <summary>The player's level is too low for a guild.</summary>
    Msg_Error_Guild_Low_Level = 1,
    Msg_Error_Guild_Gem_Not_Enough = 2,
    Msg_Error_Guild_Name_Length = 3,
    Msg_Error_Guild_Short_Name_Length = 4,
    Msg_Error_Guild_Language_Type_Error = 5,
    /// <summary>The guild's flag isn't one of the available pictures.</summary>
    Msg_Error_Guild_War_Flag_Error = 6,
    Msg_Error_Guild_Notice_Length = 7,
    /// <summary>The player is already in a guild.</summary>
    Msg_Error_Guild_Already_Has = 8,
    Msg_Error_Guild_Name_Repeat = 9,
    Msg_Error_Guild_Short_Name_Repeat = 10,
    Msg_Error_Guild_Arg = 11,
    Msg_Error_Guild_Not_Exist = 12,
    Msg_Error_Guild_Full = 13,
    /// <summary>The player isn't in a guild.</summary>
    Msg_Error_Guild_Not_Guild = 14,
    /// <summary>The applicant is already a member.</summary>
    Msg_Error_Guild_Member_Alread_Exist = 15,
    /// <summary>The other player isn't a member of the guild.</summary>
    Msg_Error_Guild_Member_Not_Exist = 16,
    Msg_Error_Guild_Not_Exit = 17,
    /// <summary>The player's rank in the guild is too low, or the player hasn't been invited to the guild.</summary>
    Msg_Error_Guild_No_Privilege = 18,
    /// <summary>Players can't do this to themselves.</summary>
    Msg_Error_Guild_Not_Self = 19,
    /// <summary>The local servers never send this. How it differs from <see cref="Msg_Error_Guild_Player_Not_Exist"/> isn't known.</summary>
    Msg_Error_Guild_Target_Not_Exist = 20,
    /// <summary>The player's rank is too low to choose the time of a hunt.</summary>
    Msg_Error_Guild_Not_Adjust = 21,
    Msg_Error_Rank_Name_Too_Long = 22,
    Msg_Error_Guild_Money_Not_Enough = 23,
    Msg_Error_Guild_Core_Level_Low = 24,
    Msg_Error_Guild_Already_Apply = 25,
    /// <summary>The player has left a guild only recently.</summary>
    Msg_Error_Guild_Cooldown = 26,
    /// <summary>The player has applied to too many guilds.</summary>
    Msg_Error_Guild_Max_Apply = 27,
    /// <summary>The other player is already in a guild.</summary>
    Msg_Error_Guild_Target_Already_Has = 28,
    /// <summary>The guild already has the highest level.</summary>
    Msg_Error_Guild_Top_Level = 29,
    Msg_Error_Guild_Invitation_Max = 30,
    /// <summary>No more members can have this rank.</summary>
    Msg_Error_Guild_Member_Rank_Full = 31,
    Msg_Error_Guild_Empty = 32,
    /// <summary>The guild is already building or upgrading something.</summary>
    Msg_Error_Guild_Build_Is_Building = 33,
    /// <summary>There is no such kind of building, or guilds can't build it.</summary>
    Msg_Error_Guild_Build_Type = 34,
    /// <summary>The building can't stand at this position.</summary>
    Msg_Error_Guild_Build_Pos_Valid = 35,
    Msg_Error_Guild_Build_Not_Exist = 36,
    Msg_Error_Guild_Build_Max_level = 37,
    Msg_Error_Guild_Build_Pre = 38,
    /// <summary>The guild's level is too low.</summary>
    Msg_Error_Guild_Level = 39,
    Msg_Error_Guild_No_Layout = 40,
    /// <summary>The layout of the territory isn't valid.</summary>
    Msg_Error_Guild_Layout = 41,
    Msg_Error_Guild_No_Build = 42,
    Msg_Error_Guild_Not_Building = 43,
    /// <summary>The guild can't have more buildings of this kind.</summary>
    Msg_Error_Guild_Build_Max = 44,
    Msg_Error_Guild_Leave = 45,
    /// <summary>Another member is changing the territory.</summary>
    Msg_Error_Guild_Edit = 46,
    /// <summary>The player hasn't reserved the territory for changes.</summary>
    Msg_Error_Guild_Not_Edit = 47,
    Msg_Error_Guild_TimeOut = 48,
    /// <summary>The invited player doesn't exist.</summary>
    Msg_Error_Guild_Player_Not_Exist = 49,
    Msg_Error_Guild_Not_Apply = 50,
    Msg_Error_Guild_Name_Invalid = 51,
    Msg_Error_Guild_Short_Name_Invalid = 52,
    Msg_Error_Guild_Busy = 53,
    Msg_Error_Guild_Notice_Invalid = 54,
    Msg_Error_Guild_LoadDataError = 55,
    /// <summary>The application doesn't exist any more.</summary>
    Msg_Error_Guild_Apply_Not_Exit = 56,
    /// <summary>The other player has already been invited.</summary>
    Msg_Error_Guild_In_Invite_CoolDown = 57,
    /// <summary>The other player's level is too low for a guild.</summary>
    Msg_Error_Guild_Precondition_Deny = 58,
    Msg_Error_Guild_JoinTmLimit = 59,
    /// <summary>Hunts can't be booked now, or not for this time.</summary>
    Msg_Error_No_Booking_Guild_Hunt = 60,
    /// <summary>The guild has already booked a hunt.</summary>
    Msg_Error_Guild_Hunt_Booking = 61,
}
