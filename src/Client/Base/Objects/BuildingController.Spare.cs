using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class BuildingController
{
    /// <summary>Returns the id of the player from whose side the last battle was shown; 0 before the first one.</summary>
    public ulong GetUID() => uid;

    /// <summary>Returns how many buildings the island had when their objects were created.</summary>
    public int GetbuildingNum() => buildingNumMax;

    /// <summary>Sets the value that <see cref="GetloadingBuildingID"/> returns.</summary>
    public void SetloadingBuildingID(int id) => loadingBuildingID = id;

    /// <summary>Returns the kind of the building whose plot (the ground below it) is still missing when all models are loaded; -1 for none.</summary>
    public int GetloadingBuildingID() => loadingBuildingID;

    /// <inheritdoc cref="CreatebuildingSize"/>
    public Vector2 GetCreatebuildingSize() => CreatebuildingSize;

    /// <summary>Does nothing, because a building's plot (the ground below it) is shown and hidden together with the building.</summary>
    public void showAndHideMapFoundation(Vector2 pos, bool isShown)
    {
    }

    /// <summary>Creates every plot in every look, all in the same place.</summary>
    public void OpenGridDikuaiNoStatic()
    {
        const int plotsPerLook = 15;
        foreach (var offset in _plotAssetOffsets)
        {
            for (var i = 1; i <= plotsPerLook; i++)
            {
                ResourcesMgr.GetGrid(offset + i);
            }
        }
    }

    /// <inheritdoc cref="MapView.GetHome"/>
    public SceneObject? GetHome() => MapView.GetInstance().GetHome();

    /// <summary>Converts a position in cells into world units.</summary>
    public Vector2 GetGridPos(Vector2 pos) => pos * gridSize;

    /// <summary>Returns the middle of a building, relative to the corner of its first cell.</summary>
    public virtual Vector3 largeGridOrigin(Vector2 buildingSize) => CenterOf(Vector2.Zero, buildingSize, 0);

    /// <summary>Returns the corner of a cell, slightly above the ground.</summary>
    public Vector3 SingleGridWorldPos2(Vector2 pos)
    {
        const float halfCell = BaseGrid.CellSize / 2;
        return CenterOf(pos, Vector2.One, 0.3f) - new Vector3(halfCell, 0, halfCell);
    }

    /// <summary>
    /// Returns a point in a cell of a coarser grid, whose cells are 3 units wide. The point is near the cell's corner, slightly above the ground.
    /// </summary>
    public Vector3 SingleGridWorldPos(Vector2 pos) => new((pos.X * 3) + (gridSize.X / 2), 0.3f, (pos.Y * 3) + (gridSize.Y / 2));

    /// <summary>Starts the animation of a lifted building.</summary>
    public void StarAnim(SceneObject gridGo) => SetAnim(gridGo, 1);

    /// <summary>Adds the plot under a building in a battle, and loads it in the background.</summary>
    /// <param name="EmptyPlot">Whether the building has no plot. Buildings 20 cells wide always get one.</param>
    /// <param name="side">2 for the opponent's side, any other value for the player's.</param>
    public void OpenGridPlot(SceneObject parentGo, Vector2 buildingSize, bool EmptyPlot, int side, Action<SceneObject> onOver)
    {
        if (!HasPlot(buildingSize, EmptyPlot))
        {
            onOver(parentGo);
            return;
        }
        Resources.InstantiateAsync(ResourcesMgr.GetInstance().GetNodeInfo(_plotAssetOffsets[side == 2 ? 1 : 0] + ChooseRandomPlot(buildingSize)), (loaded, _) =>
        {
            if (parentGo == null)
            {
                Resources.Destroy(loaded);
                return;
            }
            AddPlotInBattle(loaded, parentGo);
            onOver(parentGo);
        }, null);
    }

    /// <summary>
    /// Returns the effect with this name, or null. "select2*2" is a frame around a selected building, "2*2" a link between touching buildings.
    /// </summary>
    public SceneObject? GetsplicingDicGo(string name) => splicingDic.GetValueOrDefault(name);
}
