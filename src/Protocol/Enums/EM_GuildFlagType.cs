namespace Vantor.Net.Msg;

/// <summary>States of a guild. The messages about guilds contain them as bits of the number <c>Flag</c>: bit 0 stands for E_SIGNATURE.</summary>
public enum EM_GuildFlagType
{
    /// <summary>The guild is being founded: not enough members have joined yet.</summary>
    E_SIGNATURE = 0,
    /// <summary>Players can join without a review.</summary>
    E_AUTO = 1,
    /// <summary>Not used.</summary>
    E_LEAVE = 2,
    /// <summary>Not used.</summary>
    E_VISIT = 3,
}
