namespace Vantor.LocalServices;

/// <summary>What a guild's technologies can bring: the kinds of values in their table.</summary>
internal enum GuildBonus
{
    Gold = 1,
    Crystal = 2,
    BuildingSpeed = 3,
    Experience = 4,
}
