namespace Vantor.Game.Building;

/// <summary>The base class for the scene's buildings.</summary>
public abstract class BuildingBase : GObject;
