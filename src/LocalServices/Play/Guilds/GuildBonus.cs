namespace Vantor.LocalServices;

/// <summary>What a guild's technologies can raise. The values are those of <see cref="GuildSkillValue.ValueType"/>.</summary>
internal enum GuildBonus
{
    Gold = 1,
    Crystal = 2,
    BuildingSpeed = 3,

    /// <summary>Experience that the player gets for constructing and upgrading buildings.</summary>
    Experience = 4,
}
