namespace Vantor.LocalServices;

/// <summary>Bonuses that a guild's technologies can bring, with the numbers of their table.</summary>
internal enum GuildBonus
{
    Gold = 1,
    Crystal = 2,
    BuildingSpeed = 3,
    Experience = 4,
}
