using Vantor.Game.Building;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>The part that creates, finds and removes the objects of the buildings. Each building has one while the island is open.</content>
public sealed partial class MapView
{
    /// <summary>Returns the object of a building; null if there is none.</summary>
    private SceneObject? FindObject(int severId) => BuildingIdentity.Find(mapObj == null ? null : mapObj.Transform, severId);

    /// <summary>Prepares the loading of the models. Called before the objects of the buildings are created.</summary>
    /// <param name="count">How many buildings will be created.</param>
    private void BeginLoading(int count)
    {
        _buildings.SetbuildingNum(count);
        _buildings.SetLoadingOver(count == 0);
    }

    /// <summary>Creates the object of a building. Returns null if the island is closed, or the kind unknown.</summary>
    private SceneObject? CreateObject(SM_AddBuilding building)
    {
        if (!IsOpen || BuildingTable.GetBuildingBaseInfo(building.BuildingID) is not { } info)
        {
            return null;
        }
        var size = new Vector2(info.Width, info.Height);
        var cell = new Vector2(building.posX, building.posY);
        var created = _buildings.AddBuilding(mapObj!.Transform, size, cell, building.BuildingID, building.Level, info.NoBlock);
        SetUpObject(created, building.SeverID);
        AttachToBuildingBelow(created, info);
        return created;
    }

    /// <summary>Turns a new building towards the camera, and stores its id in its object.</summary>
    private static void SetUpObject(SceneObject building, int severID)
    {
        building.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        building.GetComponent<BuildingIdentity>()!.SeverID = severID;
    }

    /// <summary>Attaches a small building to the building below it, so that they move together.</summary>
    private void AttachToBuildingBelow(SceneObject building, BuildingBaseInfo info)
    {
        if (Construction.IsSmallBuilding(info))
        {
            BuildingIdentity.AttachToBuildingBelow(building, mapObj!.Transform, _mapData.interiorGrid);
        }
    }

    /// <summary>Creates the object of a building with its hero or soldiers, its scaffolding and its flag.</summary>
    private void CreateObjectAndState(MapGridData building)
    {
        var created = CreateObject(building.ToMessage());
        if (created == null)
        {
            return;
        }
        if (building.ArmySeverID != -1)
        {
            _figures.Show(building);
        }
        ShowWork(created, building.statue);
        var isFlagRaised = building.form != 0; // only hero camps have a flag
        if (isFlagRaised)
        {
            _buildings.SetFlagForm(building.SeverID, building.form, mapObj!);
        }
    }

    /// <summary>Puts up the scaffolding if a building is being worked on.</summary>
    private void ShowWork(SceneObject building, short state)
    {
        if (state == _underConstruction)
        {
            _buildings.addMoveEffect2(building);
        }
    }

    /// <summary>Destroys the objects of all buildings, except for a new one that the server hasn't accepted yet.</summary>
    private void DestroyBuildingObjects()
    {
        _buildings.ResetDic(); // detaches the frame around the selected building: all buildings share it, so it must not be destroyed
        for (var i = mapObj == null ? -1 : mapObj.Transform.ChildCount - 1; i >= 0; i--)
        {
            var child = mapObj!.Transform.Child(i).Owner;
            if (child != newGridbuildingCreate && child.GetComponent<BuildingIdentity>() != null)
            {
                DestroyObject(child);
            }
        }
    }

    /// <summary>Destroys an object on the island, such as a building or a flag.</summary>
    private void DestroyObject(SceneObject? sceneObject)
    {
        if (sceneObject != null)
        {
            _buildings.DelBuildingObj(sceneObject);
            sceneObject.Name += "del"; // the object exists until the end of the frame, but must not be found by its name
            ResourcesManager.Instance.Destroy(sceneObject);
        }
    }
}
