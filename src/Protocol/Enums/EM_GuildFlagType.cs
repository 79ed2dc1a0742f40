namespace Vantor.Net.Msg;

/// <summary>States of a guild: value v is bit v of the guild's flag.</summary>
public enum EM_GuildFlagType
{
    /// <summary>Still gathers the signatures it needs.</summary>
    E_SIGNATURE = 0,
    /// <summary>Players join without a review.</summary>
    E_AUTO = 1,
    E_LEAVE = 2,
    E_VISIT = 3,
}
