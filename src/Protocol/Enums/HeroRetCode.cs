namespace Vantor.Net.Msg;

/// <summary>
/// The server's answers to requests about heroes: 0 for success, otherwise why it refuses one. Slots are those of the resonance crystal.
/// </summary>
/// <remarks>
/// The local servers send only some of these codes. Real servers may send the others, too. The exact meaning of Arg, Load, Config_Level_Null,
/// Limited_Time_Out and Limited_Trial_NOT_END isn't known.
/// </remarks>
public enum HeroRetCode
{
    Msg_Error_Hero_None = 0,
    /// <summary>The hero can't guard this building.</summary>
    Msg_Error_Hero_BaseInvalid = 1,
    Msg_Error_Hero_HeroInvalid = 2,
    Msg_Error_Hero_Max_Level = 3,
    /// <summary>Its meaning isn't known. The local servers don't send it.</summary>
    Msg_Error_Hero_Max_Further = 4,
    Msg_Error_Hero_Exp_Not_Enough = 5,
    Msg_Error_Hero_Gold_Not_Enough = 6,
    Msg_Error_Hero_Card_Not_Enough = 7,
    Msg_Error_Hero_Crystal_Not_Enough = 8,
    Msg_Error_Hero_Item_Not_Enough = 9,
    Msg_Error_Hero_Gem_Not_Enough = 10,
    /// <summary>The player can't pay the price of an upgrade.</summary>
    Msg_Error_Hero_Cost_Not_Enough = 11,
    /// <summary>The player's level doesn't allow a higher level of the hero.</summary>
    Msg_Error_Hero_Account_Lv_Limit = 12,
    /// <summary>The hero's level is too low.</summary>
    Msg_Error_Hero_Low_Level = 13,
    Msg_Error_Hero_Arg = 14,
    Msg_Error_Hero_Load = 15,
    Msg_Error_Hero_Slot_Not_Open = 16,
    Msg_Error_Hero_In_Slot = 17,
    Msg_Error_Hero_Not_In_Slot = 18,
    Msg_Error_Hero_Slot_Not_Empty = 19,
    /// <summary>The slot was emptied a short time ago, and can't be used yet.</summary>
    Msg_Error_Hero_Slot_CD = 20,
    /// <summary>The slot is already open, or an earlier one must be opened first.</summary>
    Msg_Error_Hero_Slot_Open = 21,
    /// <summary>All slots are already open.</summary>
    Msg_Error_Hero_Max_Slot = 22,
    /// <summary>The player can't pay the price of a slot.</summary>
    Msg_Error_Hero_Res_Not_Enough = 23,
    /// <summary>The hero guards the crystal, and therefore can't have a slot.</summary>
    Msg_Error_Hero_Crystal_Guard = 24,
    /// <summary>The hero has no rune yet, or no page in the handbook.</summary>
    Msg_Error_Hero_Inactive = 25,
    /// <summary>The hero already has a rune, or a page in the handbook.</summary>
    Msg_Error_Hero_Already_Active = 26,
    /// <summary>The server's tables lack what the request is about.</summary>
    Msg_Error_Hero_Config_Null = 27,
    Msg_Error_Hero_Config_Level_Null = 28,
    /// <summary>The hero already has all stars, or has too few to upgrade the page in the handbook.</summary>
    Msg_Error_Hero_Star_Limit = 29,
    /// <summary>The hero's page in the handbook already has the highest level.</summary>
    Msg_Error_Hero_Handhook_Max = 30,
    Msg_Error_Hero_HasGotRewards = 31,
    /// <summary>The hero is a guest, who stays for a limited time.</summary>
    Msg_Error_Hero_Is_Limited = 32,
    Msg_Error_Hero_Limited_Time_Out = 33,
    Msg_Error_Hero_Limited_Trial_NOT_END = 34,
    /// <summary>The hero's other version, guest or permanent, already guards a building.</summary>
    Msg_Error_Hero_Bind_Failed_Exist_Same_Hero = 35,
}
