using System.Collections;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapView
{
    /// <summary>Seconds on the island before the next raid.</summary>
    private const float _pauseSeconds = 0.6f;

    /// <summary>Removes everything from the island: the buildings, the flags beside them, and the marks on the ground.</summary>
    public void EmptyBuilding()
    {
        MoveHeldBuildingBack();
        RemoveObjects();
        _mapData.EmptyInteriorGrid();
        CreateMarkParents(); // empty ones, for new marks and flags
    }

    /// <summary>Whether a screen position is cached for a building's tip.</summary>
    public bool ContainTipPosDic(int serverId) => _tips.oldTipPosDic.ContainsKey(serverId);

    /// <summary>Returns the cached screen position of a building's tip; zero if there is none.</summary>
    public Vector2 showTipPosDic(int serverId) => _tips.oldTipPosDic.GetValueOrDefault(serverId);

    /// <summary>Caches the screen position of a building's tip.</summary>
    public void AddTipPosDic(int serverId, Vector2 pos) => _tips.oldTipPosDic[serverId] = pos;

    /// <summary>Ends the move that the tutorial has asked for, so that all buildings can be moved again.</summary>
    public void CloseGuideMoveBuilding() => _buildingMove.CloseGuideMoveBuilding();

    /// <summary>
    /// Returns the parent of all buildings, or null. First moves the parent to the middle of the buildings, and turns the parent like an island on the
    /// world map.
    /// </summary>
    public SceneObject? GetHome()
    {
        if (mapObj != null)
        {
            GetCenter(mapObj.Transform);
            mapObj.Transform.EulerAngles = new Vector3(0, 135, 0);
        }
        return mapObj;
    }

    /// <summary>Starts the next raid, after a short pause on the player's island.</summary>
    public void ResetBattle()
    {
        StartRoutine(SendRequest());

        IEnumerator SendRequest()
        {
            yield return Wait.Seconds(_pauseSeconds);
            LoadingSet(); // leaves the island and requests a raid
        }
    }

    /// <summary>Moves all buildings to new places, together with their heroes.</summary>
    public void EditPosiBuilding(SM_AddBuilding[] buildings)
    {
        var records = buildings.ToDictionary(static building => building.SeverID, building => _mapData.interiorGrid.GetBuildingCopy(building.SeverID));
        EmptyInteriorGrid();
        foreach (var building in SortForPlacing(buildings))
        {
            Set_glLs(building); // enters the building into the grid
            if (records[building.SeverID] is { } old && !IsSmall(building.BuildingID)) // a small building stands on another one, and has no cell of its own
            {
                (old.posX, old.posY) = (building.posX, building.posY);
                _mapData.SetGridType(building.posX, building.posY, old); // restores what Set_glLs doesn't set, such as the heroes
                if (!IsOpen && old.heroID.Length > 0)
                {
                    Log.Info("hero " + string.Join('|', old.heroID));
                }
            }
        }
        if (IsOpen)
        {
            GridAddBuilding(); // creates the objects of all buildings
        }
        SetMapSize();
        SetMapFlag();
    }
}
