namespace Vantor.LocalServices;

/// <summary>What a guild's technologies can raise. The values are those of <see cref="GuildSkillValue.ValueType"/>.</summary>
internal enum GuildBonus
{
    /// <summary>Gold that the player collects from buildings.</summary>
    Gold = 1,

    /// <summary>Crystal that the player collects from buildings.</summary>
    Crystal = 2,

    ConstructionSpeed = 3,

    /// <summary>Experience that the player gets for constructing and upgrading buildings.</summary>
    Experience = 4,
}
