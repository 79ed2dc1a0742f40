namespace Vantor.Game.Building;

/// <summary>Paths to the parts of a building's object, and the layers on which the building is drawn.</summary>
internal static class BuildingParts
{
    /// <summary>The parent of a building's model, marks, guards and plot (the ground below it). Rises when the player lifts the building.</summary>
    public const string ModelParent = "GD/BuildingGD";

    /// <summary>Name of a building's model. Also the tag of the objects of buildings and heroes, which nothing reads yet.</summary>
    public const string ModelName = "building";
    public const string Model = $"{ModelParent}/{ModelName}";

    /// <summary>The arrows around a lifted building.</summary>
    public const string Arrows = "GD/DirectionSigns";

    /// <summary>The green and the red mark, which show whether a moved building can stand at its place.</summary>
    public const string GroundMarks = "GD/BuildingGD/IsCreateGD";

    /// <summary>The parent of the red mark on an enemy's building, where heroes can't land.</summary>
    public const string LandingMark = "IsCreateGD";

    /// <summary>Name of the parent of a plot.</summary>
    public const string PlotPlaceName = "IsCreateGD1";

    /// <summary>The parent of a plot.</summary>
    public const string PlotPlace = $"{ModelParent}/{PlotPlaceName}";

    /// <summary>Name of a plot, the ground below a building.</summary>
    public const string PlotName = "foundation";
    public const string Plot = $"{PlotPlace}/{PlotName}";

    /// <summary>The rings that show the building's range.</summary>
    public const string Range = "fightDistancent";

    /// <summary>Prefix of the names of a core's forms. "Form4" is visible from level 4 until the next form begins.</summary>
    public const string Form = "Form";

    /// <summary>The highest point of a form. <see cref="TipPoint"/> is placed there while the form is visible.</summary>
    public const string Top = "Top";

    /// <summary>The point above a building at which its countdowns and tips are shown.</summary>
    public const string TipPoint = "UI_statusbar";

    /// <summary>A point above a building. So far, only the tutorial uses it.</summary>
    public const string PointAbove = "UIGDUp";

    /// <summary>The point below a building for its buttons.</summary>
    public const string PointBelow = "UIGDDown";

    /// <summary>Name of the child object that marks a small building, which stands on another one.</summary>
    public const string SmallBuildingMark = "Type5";

    /// <summary>The parent of the frame around a selected building, and of the shining links to the buildings beside it.</summary>
    public const string Effects = "effectGD";
    public const string Scaffolding = "effect1GD";

    /// <summary>The effect that is shown when the work on a building is done.</summary>
    public const string FinishEffect = "closeUpLevel";

    /// <summary>The sign over a building that is being worked on.</summary>
    public const string WorkSign = "upBuilding";

    /// <summary>The layer in front of everything else, for lifted buildings.</summary>
    public const int LiftedLayer = CameraRig.LiftedLayer;

    /// <summary>The layer of the frames and links in <see cref="Effects"/>.</summary>
    public const int EffectsLayer = 10;

    /// <summary>The layer of buildings in a battle.</summary>
    public const int BattleLayer = 13;
}
