using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>The part that prepares a layout for saving: checks that all buildings are connected, lists them, and takes a picture.</content>
public partial class MapLayoutView
{
    /// <summary>Number under which <see cref="MapData"/> stores the picture. This overwrites the picture of the player's island.</summary>
    private const int _pictureSlot = 1;

    /// <summary>Whether a building was moved since the view was opened, so that the layout needs a new picture.</summary>
    private bool isPhto;

    /// <summary>Sets whether a building was moved, so that the layout needs a new picture.</summary>
    public void SetIsPhto(bool hasChanged) => isPhto = hasChanged;

    /// <summary>
    /// Returns the buildings to save, each followed by those on it. If a building isn't connected to the core, lifts this building instead, and returns null.
    /// </summary>
    public SM_AddBuilding[]? IsBuildingConnection()
    {
        _mapLayoutBuildingMove.DownMove(); // puts down a held building
        if (!MapVerify.GetInstance().IsMapLayoutBuildingConnection())
        {
            ShowUnconnected(MapVerify.GetInstance().GetErrorGrid()!);
            return null;
        }
        var needsPicture = isPhto;
        if (needsPicture)
        {
            CaptrueCamera1();
        }
        return GetPlacedBuildings();
    }

    /// <summary>Returns a new picture of the layout from above.</summary>
    public Sprite? GetUserMap()
    {
        CaptrueCamera1();
        return _mapData.GetTexture(_pictureSlot)!.ToSprite(pivot: Vector2.Zero);
    }

    /// <summary>Takes a picture of the layout and stores it.</summary>
    private void CaptrueCamera1()
    {
        _mapLayoutBuildingMove.HideSelectionMarks();
        _mapData.SetTexture(IslandPicture.CaptrueCamera(cameraMoveClass), _pictureSlot);
    }

    /// <summary>Moves the camera to a building, lifts the building and marks it red.</summary>
    private void ShowUnconnected(MapGridData building)
    {
        MoveCameraTo(building.posX, building.posY, offset: Vector2.Zero, descent: 0);
        _mapLayoutBuildingMove.buildingErrorMove(building, green: false);
    }

    private SM_AddBuilding[] GetPlacedBuildings()
    {
        var placed = new List<SM_AddBuilding>();
        foreach (var cell in Grid.Cells)
        {
            if (cell.SeverID != -1) // a building begins here
            {
                placed.Add(cell.ToMessage());
                placed.AddRange(cell.childBuilding.Select(static child => child.ToMessage()));
            }
        }
        return [.. placed];
    }
}
