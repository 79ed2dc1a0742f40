using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>
/// The part about new buildings. <see cref="CreateBuilding"/> shows a building in the nearest free place. If it fits there,
/// <see cref="SelfSceneController"/> requests it from the server at once, and <see cref="ConfirmBuilding"/> leaves it there until the answer.
/// <see cref="SeverConfirmBuilding"/> handles the answer: now the player can move the building, or place another one.
/// </content>
public sealed partial class MapView
{
    /// <summary>The object of the new building until the server has answered; null if there is none.</summary>
    private SceneObject? newGridbuildingCreate;

    /// <summary>Shows a new building in the nearest free place, and posts where it is.</summary>
    public void CreateBuilding(int buildingId, int level)
    {
        if (!IsOpen || newGridbuildingCreate != null || BuildingTable.GetBuildingBaseInfo(buildingId) == null)
        {
            return;
        }
        DownMoveBuilding(); // puts down the building that the player holds
        _homeCamera.PrepareMovement();
        // gridG and gridR are the green and the red mark, which say whether the building can stand there.
        newGridbuildingCreate = _buildings.CreateBuilding(buildingId, (short)level, mainCamera, gridG, gridR, mapObj!.Transform, out var isFitting);
        newGridbuildingCreate.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        _buildingMove.SetnewGridbuildingCreate(newGridbuildingCreate);
        _buildingMove.SetcreateBuilding(isPlacing: true);
        SetMoveScope(true);
        var building = _mapData.GetCreateBuildingInfo();
        Land.HidePlants(_mapData.GetInteriorGrid(), new Rect(building.posX, building.posY, building.buildingSize, building.buildingSize));
        Send_CreateMoveBuilding_Msg(buildingId, building.posX, building.posY, isFitting);
    }

    /// <summary>Called when the new building has been requested from the server, or when it is removed because it doesn't fit.</summary>
    /// <param name="createBool">True if the building was requested, and stays until the server answers; false to remove it.</param>
    public void ConfirmBuilding(bool createBool)
    {
        SetMoveScope(false);
        _buildingMove.SetnewGridbuildingCreate(null);
        if (createBool)
        {
            PutDown(newGridbuildingCreate);
        }
        else
        {
            DestroyModel(newGridbuildingCreate);
            newGridbuildingCreate = null;
        }
        _buildingMove.SetcreateBuilding(isPlacing: false);
    }

    /// <summary>Called when the server has accepted or refused a new building, and when work on a building has ended or was cancelled.</summary>
    /// <param name="IsCreate">False if the building was refused, or if work on it was cancelled.</param>
    /// <param name="building">The building; null if it was refused.</param>
    public void SeverConfirmBuilding(bool IsCreate, SM_AddBuilding? building)
    {
        if (building == null)
        {
            if (newGridbuildingCreate != null)
            {
                ConfirmBuilding(createBool: false); // removes the refused building
            }
        }
        else if (IsCreate)
        {
            AcceptBuilding(building);
        }
        // A building on which work was cancelled stays. RefreshBuilding removes its scaffolding.
        SetMapFlag(); // moves the flags at the edge of the area with buildings
    }

    /// <summary>Enters a new building into the grid and lets the player move it. Updates a known building after work on it has begun or ended.</summary>
    private void AcceptBuilding(SM_AddBuilding building)
    {
        isPhto = true; // the saved picture of the island is out of date
        SetMapSize();
        if (IsOpen)
        {
            SoundController.singleton.PlaySound(_placedSound, newGridbuildingCreate);
        }
        if (_mapData.FindBuilding(building.SeverID) is { } cell)
        {
            RefreshBuilding(cell, building.SeverID, building.BuildingID, building.Level, building.statue == _underWork);
            return;
        }
        building.Level = Math.Max(building.Level, (short)0); // it already looks as it will when it is complete
        Set_glLs(building); // enters the building into the grid
        if (!IsOpen)
        {
            return;
        }
        var isShown = newGridbuildingCreate != null; // false if the island was closed and opened again before the server's answer
        var model = (isShown ? newGridbuildingCreate : CreateObject(building))!;
        if (isShown)
        {
            FinishBuilding(model, building.SeverID);
            _buildings.contrastBuilding(model, building.BuildingID, building.Level); // shows the look of this level
        }
        if (building.statue == _underWork)
        {
            _buildings.addMoveEffect2(model); // puts up the scaffolding
        }
        newGridbuildingCreate = null;
        if (isShown)
        {
            _buildingMove.LiftNew(_mapData.interiorGrid.GetBuildingCopy(building.SeverID)!); // the player can move the building now
        }
    }

    /// <summary>Ends the placing of a building: hides its marks and plays its sound.</summary>
    private void PutDown(SceneObject? building)
    {
        if (building == null)
        {
            return;
        }
        BuildingController.Show(building, BuildingParts.Arrows, false);
        BuildingController.Show(building, BuildingParts.Range, false);
        BuildingController.SetLifted(building, false);
        building.Name = GridName.Of(_mapData.GetCreateBuildingInfo().posX, _mapData.GetCreateBuildingInfo().posY);
        _buildings.SetColorActive(building, false); // hides the green or red mark
        SoundController.singleton.PlaySound(_placedSound, building);
    }

    /// <summary>Shows either how far the player can build, or the flags at the edge of the area with buildings.</summary>
    internal void SetMoveScope(bool isShown)
    {
        if (moveScopeObj != null && moveScopeObj2 != null)
        {
            moveScopeObj.SetActive(isShown);
            moveScopeObj2.SetActive(!isShown);
        }
    }
}
