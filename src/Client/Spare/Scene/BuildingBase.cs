namespace Vantor.Game.Building;

/// <summary>A base class for buildings in the scene.</summary>
public abstract class BuildingBase : GObject;
