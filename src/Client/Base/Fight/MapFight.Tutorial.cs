using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <content>
/// The part for the tutorial, which chooses where heroes land, and points at buildings or at the arrows with which the player chooses the direction
/// of the attack. The target is the attacked island.
/// </content>
public sealed partial class MapFight
{
    /// <summary>What the tutorial points at now: a kind of building, or the direction of an arrow; 0 for none.</summary>
    private int getbuildingId;

    /// <summary>The exact point at which the tutorial points now; null for none.</summary>
    private Transform? buildingUIObj;

    /// <summary>Moves the camera to a building of this kind.</summary>
    /// <param name="isOwn">Whether to look for it on the player's own island instead of the target.</param>
    public void CameraToBuildingPosi(int buildingId, bool isOwn)
    {
        if (mainCamera.ScreenToGround(Screen.Size / 2) is not { } groundInMiddle)
        {
            // The camera looks at the sky, so the way to the building can't be computed. Touches can move the camera again when the battle begins.
            lockCamera(canMove: false, canZoom: false);
            Transform.Position = _cameraPosition;
            return;
        }
        if (Getbuilding(buildingId, isOwn) is var plot && plot != null)
        {
            lockCamera(canMove: false, canZoom: false);
            MoveCamera(Transform.Position + plot.Position - groundInMiddle, 0.3f).OnComplete(() => lockCamera(canMove: true, canZoom: false));
        }
    }

    /// <summary>Returns where the tutorial points on the screen: at a building of this kind, or an arrow of this direction. Zero if none.</summary>
    /// <param name="isOwn">Whether to look for the building on the player's own island instead of the target.</param>
    public Vector2 GetBuildingPositionUI(int id, bool isOwn, bool isArrow)
    {
        if (!SceneController.IsOpen(this))
        {
            return default;
        }
        if (id != getbuildingId || buildingUIObj == null) // the tutorial points at something new
        {
            if (isArrow)
            {
                Log.Info($"Arrow {id}");
            }
            // For buildings: slightly above the middle on the screen. Plots are turned by 180 degrees, so negative values are further up.
            var pointerOffset = isArrow ? new Vector3(0, 0, 0.5f) : new Vector3(-5, 0, -5);
            var found = isArrow ? FindArrow(id) : Getbuilding(id, isOwn);
            getbuildingId = id;
            buildingUIObj = found == null ? null : PlaceAnchor(found, pointerOffset);
        }
        return buildingUIObj == null ? default : UIMgr.instance.GetUIPosition(buildingUIObj.Position);
    }

    /// <summary>Returns where the tutorial points on the screen to show a cell of the field.</summary>
    public Vector2 GetArrowUIPos(Vector2 cell) => UIMgr.instance.GetUIPosition(new Vector3(cell.X * gridSize.X, 0, cell.Y * gridSize.Y));

    /// <summary>Returns the plot on which the first building of this kind stands, or null.</summary>
    /// <param name="isOwn">Whether to look for it on the player's own island instead of the target.</param>
    public Transform? Getbuilding(int buildingId, bool isOwn)
    {
        if (battleData == null)
        {
            return null;
        }
        var found = BuildingsOf(IslandOf(isOwn ? battleData.ownerUID : battleData.targetUID)).FirstOrDefault(building => building.Building.tableID == buildingId);
        return found.Node == null ? null : found.Node.Parent;
    }

    /// <summary>Sets the point at which the next hero lands, wherever the player drops the card.</summary>
    /// <param name="offset">1 or 2 on every axis selects one of two fixed points instead. Other values have no effect yet.</param>
    public void SetHeroDownPosi(Vector3 point, Vector3 offset)
    {
        if (offset == Vector3.One)
        {
            (point, offset) = (new Vector3(97.5f, 0, 141), default);
        }
        else if (offset == new Vector3(2))
        {
            (point, offset) = (new Vector3(121.5f, 0, 111), default);
        }
        mapData.SetDownHeroPosi(point, offset, isOn: true);
    }

    private void ForgetWhereTutorialPoints()
    {
        getbuildingId = 0;
        buildingUIObj = null;
    }

    /// <summary>Moves the child object at which the tutorial points, and returns it. Creates it if necessary.</summary>
    private static Transform PlaceAnchor(Transform parent, Vector3 position)
    {
        var anchor = parent.Find(BuildingParts.PointAbove);
        anchor = anchor == null ? new SceneObject(BuildingParts.PointAbove, new Transform(), parent).Transform : anchor;
        anchor.LocalPosition = position;
        return anchor;
    }
}
