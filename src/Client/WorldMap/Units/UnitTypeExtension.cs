namespace Vantor.Game.WorldMap;

public static class UnitTypeExtension
{
    public static bool isTargetType(this EUnitType sType, EUnitType targetType) => (sType & targetType) != 0;

    public static bool CanAttack(this EUnitType unit, EUnitType target) => unit == EUnitType.Home && target.isTargetType(EUnitType.Monster);
}
