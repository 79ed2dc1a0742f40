namespace Vantor.Game.Building;

/// <summary>Where things are in a building's object, as seen from it, and the layers on which it is drawn.</summary>
internal static class BuildingParts
{
    /// <summary>Lifts all that is seen of the building.</summary>
    public const string Lift = "GD/BuildingGD";
    public const string ModelName = "building";
    public const string Model = "GD/BuildingGD/building";

    /// <summary>The arrows around a building that is being moved.</summary>
    public const string Signs = "GD/DirectionSigns";

    /// <summary>Lies on the ground, in place of the plot that is lifted with its building.</summary>
    public const string Marks = "GD/BuildingGD/IsCreateGD";
    public const string PlotPlace = "GD/BuildingGD/IsCreateGD1";
    public const string Plot = "GD/BuildingGD/IsCreateGD1/foundation";
    public const string Range = "fightDistancent";

    /// <summary>How the forms of a model begin.</summary>
    public const string Form = "Form";

    /// <summary>Where a form ends, for what floats over the building.</summary>
    public const string Top = "Top";

    /// <summary>Timers and tips of a building hang on it.</summary>
    public const string StatusBar = "UI_statusbar";
    public const string Upper = "UIGDUp";
    public const string Lower = "UIGDDown";

    /// <summary>Marks a building that stands on another one.</summary>
    public const string OnOther = "Type5";

    /// <summary>The kind of such a building, by its table.</summary>
    public const int OnOtherType = 5;
    public const string Effects = "effectGD";
    public const string Scaffolding = "effect1GD";
    public const string Sign = "upBuilding";

    /// <summary>In front of everything else: what is being placed or moved.</summary>
    public const int LiftedLayer = CameraRig.MarksLayer;
    public const int GroundLayer = 10;
    public const int FightLayer = 13;
}
