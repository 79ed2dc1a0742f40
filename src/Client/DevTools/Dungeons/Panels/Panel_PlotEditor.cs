using Vantor.Game.Map;

namespace Vantor.DevTools.Dungeons;

/// <summary>
/// Handles taps on the ground of the dungeon editor. A tap selects a plot, or one of the plot's slots for heroes. Holding the selected plot lifts it.
/// </summary>
public sealed class Panel_PlotEditor : BasePanel
{
    private const float _maxPickDistance = 100;

    /// <summary>The plot that is being moved, or null.</summary>
    private DungeonToolBuilding? _movedPlot;

    /// <summary>First cell of the plot before it was lifted.</summary>
    private Vector2 _formerPosition;

    /// <summary>
    /// Whether the mouse button was pressed over the ground. Without this check, a click that closes a panel would also tap the
    /// ground below.
    /// </summary>
    private bool _isPressedOnGround;

    private static bool IsOverInterface => Pointers.HitFirst(Input.PointerPosition) != null;

    private static Vector2 PositionOf(DungeonBuildingInfo building) => new(building.PosX, building.PosY);

    /// <summary>Uses the ground with its plots as the panel's main object, because this panel has no skin.</summary>
    public override void InitialPanel(DEView _mgr) => mainPanel = MapData.GetInstance().MapObj[MapData.BuildingsObject]!.Transform;

    public override void OnOpen(object? _obj)
    {
        base.OnOpen(_obj);
        Hear<InputController.OnLeftMouseDown>(_ => _isPressedOnGround = !IsOverInterface);
        Hear<InputController.OnLeftMouseUp>(_ => OnLeftMouseUp());
        Hear<InputController.OnLeftMouseLongPress>(_ => OnLeftMouseLongPress());
        Hear<InputController.OnLeftMouseMove>(message => OnLeftMouseMove(message.position));
    }

    public override void OnClose()
    {
        Drop();
        base.OnClose();
    }

    /// <summary>Puts down the plot that is being moved: where it is now if the rules allow it, otherwise at its former place.</summary>
    public void Drop()
    {
        var plot = _movedPlot;
        _movedPlot = null;
        if (plot == null)
        {
            return;
        }
        var building = plot.dungeonBuildingInfo;
        var size = DungeonEditor.GetBuildingSize(building);
        // The editor doesn't check whether the other plots stay connected without this one.
        var mayStand = DungeonEditor.IsCanPlace(PositionOf(building), size, lianBool: true);
        MoveBuilding(plot, DungeonEditor.GetRealPos(mayStand ? PositionOf(building) : _formerPosition, size));
        // Marks the cells below the plot as occupied.
        MapData.GetInstance().SetGlLs(plot.ID, building.BuildingID, (short)building.PosX, (short)building.PosY, statue: 0, (short)building.BuildingLevel, size, NoBlock: 0);
        var garrison = plot.SoldierCharacter == null ? plot.characterDic.Values : plot.characterDic.Values.Append(plot.SoldierCharacter);
        foreach (var character in garrison)
        {
            (character.dungeonCharacterInfo.PosX, character.dungeonCharacterInfo.PosY) = Panel_GarrisonList.CellOf(character.Transform.Position);
        }
        MessageBroker.Default.Publish(new MessageEnum.OnGarrisonList(plot.ID));
        MessageBroker.Default.Publish(new MessageEnum.ChangeOutlineColor(DungeonEditor.SelectedColor));
        if (mayStand)
        {
            ReportChange();
        }
    }

    /// <summary>Returns what is under the pointer on these layers. If nothing is there, the result has no owner.</summary>
    private static RaycastHit Pick(params string[] layers)
    {
        Picking.Raycast(Camera.Main!.ScreenToRay(Input.PointerPosition), out var hit, _maxPickDistance, Layers.Mask(layers));
        return hit;
    }

    private static T? FindInParents<T>(RaycastHit hit) where T : Component => hit.Owner is var target && target != null ? target.GetComponentInParent<T>() : null;

    private static void MoveBuilding(DungeonToolBuilding plot, Vector3 position)
    {
        var building = plot.dungeonBuildingInfo;
        var size = DungeonEditor.GetBuildingSize(building);
        var cell = DungeonEditor.GetGridPos(position, size);
        (building.PosX, building.PosY) = ((int)cell.X, (int)cell.Y);
        plot.Transform.Position = DungeonEditor.GetRealPos(cell, size) with { Y = Vantor.Game.Building.BuildingController.gridY };
    }

    private void OnLeftMouseLongPress()
    {
        var selected = Cache?.curEditBuildingInfo;
        if (_movedPlot != null || IsOverInterface || selected == null || selected.ID == DungeonEditor.CorePlotId ||
            FindInParents<DungeonToolBuilding>(Pick(DungeonEditor.SelectedLayer)) != selected)
        {
            return;
        }
        _movedPlot = selected;
        _formerPosition = PositionOf(selected.dungeonBuildingInfo);
        // Marks the cells below the plot as free.
        MapData.GetInstance().BuildingReset((short)_formerPosition.X, (short)_formerPosition.Y, DungeonEditor.GetBuildingSize(selected.dungeonBuildingInfo));
        MessageBroker.Default.Publish(new MessageEnum.ChangeOutlineColor(DungeonEditor.MovedColor));
    }

    private void OnLeftMouseMove(Vector3 position)
    {
        if (_movedPlot != null && !IsOverInterface)
        {
            MoveBuilding(_movedPlot, position);
        }
    }

    private void OnLeftMouseUp()
    {
        if (_movedPlot != null)
        {
            Drop();
            return;
        }
        if (Cache?.dungeonInfo == null || !_isPressedOnGround || IsOverInterface)
        {
            return;
        }
        var hit = Pick(DungeonEditor.PlotLayer, DungeonEditor.SlotLayer, DungeonEditor.SelectedLayer);
        var slot = FindInParents<DungeonToolBase>(hit);
        if (slot != null)
        {
            Log.Info($"选择Base: {Input.PointerPosition}"); // a slot was selected
            MessageBroker.Default.Publish(new MessageEnum.OnSelectGarrisonBase(slot.DataIdx, Input.PointerPosition));
            return;
        }
        var clicked = FindInParents<DungeonToolBuilding>(hit);
        if (clicked == null && hit.Owner is var other && other != null)
        {
            return; // neither a plot nor a slot
        }
        if (clicked == null)
        {
            Center.View.ClosePanel(DungeonEditor.Panel_PlotInfo);
        }
        if (clicked == null || clicked != Cache.curEditBuildingInfo)
        {
            Center.Controller.ExecuteCommand<Command_SelectPlot>(clicked);
        }
        MessageBroker.Default.Publish(new MessageEnum.ChangeOutlineColor(DungeonEditor.SelectedColor));
    }
}
