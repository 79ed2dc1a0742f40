namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class UnitTypeExtension
{
    /// <summary>
    /// Whether the unit is an island and the target a monster. Despite the method's name, false for two islands, although players can attack each other.
    /// </summary>
    public static bool CanAttack(this EUnitType unit, EUnitType target) => unit == EUnitType.Home && target.isTargetType(EUnitType.Monster);
}
