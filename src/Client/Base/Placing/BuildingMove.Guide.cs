using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>The tutorial has one building moved to one cell. Others can't be lifted meanwhile.</content>
public sealed partial class BuildingMove
{
    private (int SeverId, Vector2 Place)? _task;
    private SceneObject? targetColorGridG;

    public void SetGuideMoveBuilding(int serverId, Vector2 targetPos)
    {
        _task = (serverId, targetPos);
        CameraMove.SetCameraMoveLock(false);
    }

    /// <summary>Marks where the building is to go.</summary>
    public void SetTargetColor(Vector2 size)
    {
        if (_task is not { } task)
        {
            return;
        }
        EngineObject.Destroy(targetColorGridG);
        targetColorGridG = SceneObject.Instantiate(GridG, Panel);
        targetColorGridG.Transform.LocalScale = new Vector3(size.X / 2, 1, size.Y / 2);
        targetColorGridG.Transform.Position = Buildings.CenterOf(task.Place, size, 0);
        targetColorGridG.SetActive(true);
    }

    public void CloseGuideMoveBuilding()
    {
        EngineObject.Destroy(targetColorGridG);
        _task = null;
        CameraMove.SetCameraMoveLock(true);
    }

    public bool GetGuideBool() => _task != null;

    private bool IsAllowed(MapGridData building) => _task is not { } task || building.SeverID == task.SeverId;

    private bool IsAllowedAt(Vector2 place) => _task is not { } task || place == task.Place;
}
