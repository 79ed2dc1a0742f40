using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>
/// The part about new buildings, in the order of the steps:
/// 1. <see cref="CreateBuilding"/> shows the building in the free place nearest to the middle of the island, and sends a message with its position.
/// 2. <see cref="SelfSceneController"/> receives the message at once, requests the building from the server, and calls <see cref="ConfirmBuilding"/>. If
///    there was no free place, it requests nothing, and <see cref="ConfirmBuilding"/> removes the building.
/// 3. <see cref="SeverConfirmBuilding"/> is called with the server's answer. From now on, the player can move the building, or place another one.
/// </content>
public sealed partial class MapView
{
    private const int _constructionSound = 378;

    /// <summary>The object of the new building, from step 1 until the server's answer; null if there is none.</summary>
    private SceneObject? newGridbuildingCreate;

    /// <summary>The cells of <see cref="newGridbuildingCreate"/>. The grid doesn't contain the building before the server's answer.</summary>
    private Rect _newPlace;

    /// <summary>Step 1: shows a new building in the free place nearest to the middle of the island.</summary>
    public void CreateBuilding(int buildingId, int level)
    {
        if (!IsOpen || newGridbuildingCreate != null || BuildingTable.GetBuildingBaseInfo(buildingId) == null)
        {
            return;
        }
        DownMoveBuilding(); // puts down the building that the player holds
        // gridG and gridR are the green and the red mark, which say whether the building can stand there.
        newGridbuildingCreate = _buildings.CreateBuilding(buildingId, (short)level, mainCamera, gridG, gridR, mapObj!.Transform, out var isFitting);
        newGridbuildingCreate.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        _buildingMove.SetnewGridbuildingCreate(newGridbuildingCreate);
        _buildingMove.SetcreateBuilding(isPlacing: true);
        SetMoveScope(true);
        var building = _mapData.GetCreateBuildingInfo(); // the new building's record, with its place
        _newPlace = new Rect(building.posX, building.posY, building.buildingSize, building.buildingSize);
        Land.UpdateForBuildings(_mapData.GetInteriorGrid(), _newPlace);
        Send_CreateMoveBuilding_Msg(buildingId, building.posX, building.posY, isFitting); // leads to step 2 before it returns
    }

    /// <summary>Whether a place overlaps a new building that the server hasn't accepted yet.</summary>
    internal bool IsPlaceOfNewBuilding(Vector2 position, Vector2 size) =>
        newGridbuildingCreate != null && _newPlace.Overlaps(new Rect(position.X, position.Y, size.X, size.Y));

    /// <summary>Step 2: leaves the new building where it is until the server's answer, or removes it.</summary>
    /// <param name="createBool">True if the building was requested from the server; false to remove it.</param>
    public void ConfirmBuilding(bool createBool)
    {
        SetMoveScope(false);
        _buildingMove.SetnewGridbuildingCreate(null);
        if (createBool)
        {
            ShowAsPlaced(newGridbuildingCreate);
        }
        else
        {
            DestroyObject(newGridbuildingCreate);
            newGridbuildingCreate = null;
        }
        _buildingMove.SetcreateBuilding(isPlacing: false);
    }

    /// <summary>
    /// Step 3: called when the server has accepted or refused a new building. Also called later, when its construction is finished, and when the player has
    /// cancelled work on a building.
    /// </summary>
    /// <param name="IsCreate">False if the building was refused, or if work on it was cancelled.</param>
    /// <param name="building">The building; null if it was refused.</param>
    public void SeverConfirmBuilding(bool IsCreate, SM_AddBuilding? building)
    {
        var wasRefused = building == null;
        if (wasRefused && newGridbuildingCreate != null)
        {
            ConfirmBuilding(createBool: false); // removes it
        }
        // If work was cancelled, there is nothing to show: another message removes the scaffolding.
        if (building != null && IsCreate)
        {
            ShowAccepted(building);
        }
        SetMapFlag(); // places the flags beside the outermost buildings
    }

    /// <summary>Updates the island after the server has accepted a new building, or after its construction is finished.</summary>
    private void ShowAccepted(SM_AddBuilding building)
    {
        SetIsPhto(true); // the saved picture of the island is out of date
        SetMapSize();
        if (IsOpen)
        {
            SoundController.singleton.PlaySound(_constructionSound, newGridbuildingCreate);
        }
        if (_mapData.FindBuilding(building.SeverID) is { } cell) // accepted earlier, so its construction is finished now
        {
            RefreshBuilding(cell, building.SeverID, building.BuildingID, building.Level, building.statue == _underConstruction);
            return;
        }
        building.Level = Math.Max(building.Level, (short)0); // -1 during the construction, which looks like level 0 with scaffolding
        Set_glLs(building); // enters the building into the grid
        if (IsOpen)
        {
            FinishPlacing(building);
        }
    }

    /// <summary>Gives the object of the new building its final look and its id, and lets the player move the building.</summary>
    private void FinishPlacing(SM_AddBuilding building)
    {
        if (newGridbuildingCreate == null) // the island was closed and opened again before the server's answer
        {
            ShowWork(CreateObject(building)!, building.statue);
            return;
        }
        SetUpObject(newGridbuildingCreate, building.SeverID);
        _buildings.contrastBuilding(newGridbuildingCreate, building.BuildingID, building.Level); // shows the look of this level
        ShowWork(newGridbuildingCreate, building.statue);
        newGridbuildingCreate = null;
        _buildingMove.LiftNew(_mapData.interiorGrid.GetBuildingCopy(building.SeverID)!);
    }

    /// <summary>Shows a new building without marks, like the other buildings of the island, and plays the sound of construction.</summary>
    private void ShowAsPlaced(SceneObject? building)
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
        SoundController.singleton.PlaySound(_constructionSound, building);
    }

    /// <summary>Shows the area in which the player can build or, if the argument is false, the flags beside the buildings.</summary>
    internal void SetMoveScope(bool isShown)
    {
        if (moveScopeObj != null && moveScopeObj2 != null)
        {
            moveScopeObj.SetActive(isShown);
            moveScopeObj2.SetActive(!isShown);
        }
    }
}
