namespace Vantor.Tests.WorldMap;

/// <summary>A step that tests of all maps share: to open the menu of a unit.</summary>
internal static class MapSteps
{
    /// <summary>Moves the camera to a unit on the current map, and taps the unit.</summary>
    /// <param name="distanceFromCenter">How far the unit is above the centre of the screen.</param>
    public static void Tap(this TestGame game, UnitData unit, float distanceFromCenter = 0)
    {
        var system = WorldMapSystem.Instance;
        system.currentMap!.LocatePosByClientPos(unit.worldPos - new Vector3(0, 0, distanceFromCenter));
        game.Pass(2);
        game.Until(() => system.GetUnitLogic(unit.uType, unit.id)!.view is var view && view != null && view.GetViewGo(EViewGo.Island) != null, "the unit's island");
        game.Touch(unit.worldPos);
        game.Pass(0.7);
    }
}
