using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// The part for steps of the tutorial in which the player moves one building to one cell. No other building can be lifted meanwhile. The tutorial has no
/// such step yet.
/// </content>
public sealed partial class BuildingMove
{
    /// <summary>Whether a guide, which is a part of the tutorial, asks the player to move a building.</summary>
    private bool guideBool;

    /// <summary>Id of the building that the tutorial asks the player to move.</summary>
    private int guideSeverId;

    /// <summary>The cell to which the tutorial asks the player to move the building.</summary>
    private Vector2 targetGuidePos;

    /// <summary>The green mark on the cell to which the tutorial asks the player to move the building.</summary>
    private SceneObject? targetColorGridG;

    /// <summary>Lets the player move only this building, and only to this cell, because the tutorial asks for it.</summary>
    public void SetGuideMoveBuilding(int serverId, Vector2 targetPos)
    {
        guideBool = true;
        guideSeverId = serverId;
        targetGuidePos = targetPos;
        CameraMove.SetCameraMoveLock(isFree: false);
    }

    /// <summary>Marks the place to which the player should move the building.</summary>
    /// <param name="size">Size of the building in cells.</param>
    public void SetTargetColor(Vector2 size)
    {
        if (!guideBool)
        {
            return;
        }
        DelTargetColor();
        targetColorGridG = SceneObject.Instantiate(gridG, mapObj); // the green mark
        targetColorGridG.Transform.LocalScale = new Vector3(size.X / 2, 1, size.Y / 2); // unscaled, the mark covers 2 x 2 cells
        targetColorGridG.Transform.Position = Buildings.CenterOf(targetGuidePos, size, height: 0);
        targetColorGridG.SetActive(true);
    }

    /// <summary>Lets the player move all buildings again.</summary>
    public void CloseGuideMoveBuilding()
    {
        DelTargetColor();
        guideBool = false;
        CameraMove.SetCameraMoveLock(isFree: true);
    }

    /// <summary>Whether a guide, which is a part of the tutorial, asks the player to move a building.</summary>
    public bool GetGuideBool() => guideBool;

    /// <summary>Whether the tutorial lets the player move this building.</summary>
    private bool IsAllowed(MapGridData building) => !guideBool || building.SeverID == guideSeverId;

    /// <summary>Whether the tutorial lets the player put a building on this cell.</summary>
    private bool IsAllowedAt(Vector2 cell) => !guideBool || cell == targetGuidePos;

    private void DelTargetColor() => EngineObject.Destroy(targetColorGridG);
}
