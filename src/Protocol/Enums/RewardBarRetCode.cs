namespace Vantor.Net.Msg;

/// <summary>Results of the messages about the arenas' reward boxes.</summary>
public enum RewardBarRetCode
{
    /// <summary>Success.</summary>
    Msg_Error_RewardBar_None = 0,
    /// <summary>The server can't load the player's boxes.</summary>
    Msg_Error_RewardBar_LoadDataError = 100,
    /// <summary>There is no such slot for a box.</summary>
    Msg_Error_RewardBar_InvaildSlots = 101,
    /// <summary>The box isn't in the state that the request needs, for example closed or opened.</summary>
    Msg_Error_RewardBar_InvaildStatus = 102,
    /// <summary>The player has too few gems.</summary>
    Msg_Error_RewardBar_ResNotEnough = 103,
    /// <summary>The request names no known way to open the box.</summary>
    Msg_Error_RewardBar_InvalidMode = 104,
    /// <summary>The table has no row for the box.</summary>
    Msg_Error_RewardBar_ConfigNull = 105,
    /// <summary>Another box is already being opened.</summary>
    Msg_Error_RewardBar_QueueFull = 106,
    /// <summary>The price in gems can't be computed.</summary>
    Msg_Error_RewardBar_InvalidExchangeRate = 107,
    /// <summary>The wait for the box can't be shortened for free again today.</summary>
    Msg_Error_RewardBar_TimesLimit = 108,
    /// <summary>The wait for the box can't be shortened for free again yet.</summary>
    Msg_Error_RewardBar_InCooldown = 109,
    /// <summary>The wait for the box can't be shortened for free at all.</summary>
    Msg_Error_RewardBar_FreeNotOpen = 110,
}
