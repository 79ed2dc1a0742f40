namespace Vantor.Game.WorldMap;

public static partial class UnitTypeExtension
{
    public static bool isTargetType(this EUnitType sType, EUnitType targetType) => (sType & targetType) != 0;

    public static bool IsOwnHome(this EUnitType type, ulong id) => type == EUnitType.Home && id == PlayerSys.OwnId;
}
