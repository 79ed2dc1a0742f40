namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class UnitTypeExtension
{
    public static bool CanAttack(this EUnitType unit, EUnitType target) => unit == EUnitType.Home && target.isTargetType(EUnitType.Monster);
}
