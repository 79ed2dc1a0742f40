namespace Vantor.Net.Msg;

/// <summary>Kinds of entries in the guild's log.</summary>
public enum EM_GuildLogType
{
    E_NONE = 0,
    E_JOIN = 1,
    /// <summary>A member has got another rank in the guild.</summary>
    E_RANK = 2,
    E_EXIT = 3,
    E_LEVEL_UP = 4,
    E_BUILDING_LEVEL_UP = 5,
    /// <summary>The guild has improved a technology.</summary>
    E_DEVELOPMENT = 6,
    /// <summary>A member has drawn the daily card of the guild's divination.</summary>
    E_DIVINATION = 7,
    /// <summary>A guild hunt has ended. The entry contains the guild's rank and points.</summary>
    E_HUNT = 8,
    /// <summary>Not a kind, but the first number after the kinds.</summary>
    E_MAX = 9,
}
