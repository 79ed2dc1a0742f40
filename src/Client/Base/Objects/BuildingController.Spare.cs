using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BuildingController
{
    public ulong GetUID() => uid;

    public int GetbuildingNum() => buildingNumMax;

    public void SetloadingBuildingID(int id) => loadingBuildingID = id;

    public int GetloadingBuildingID() => loadingBuildingID;

    public Vector2 GetCreatebuildingSize() => CreatebuildingSize;

    /// <summary>Whether there is ground depends on the building alone: there is nothing to show or to hide.</summary>
    public void showAndHideMapFoundation(Vector2 pos, bool isShown)
    {
    }

    /// <summary>Every plot in every look, for whoever wants to see them all.</summary>
    public void OpenGridDikuaiNoStatic()
    {
        const int plots = 15;
        foreach (var first in _plots)
        {
            for (var i = 1; i <= plots; i++)
            {
                ResourcesMgr.GetGrid(first + i);
            }
        }
    }

    /// <summary>What holds the buildings of the player's base.</summary>
    public SceneObject? GetHome() => MapView.GetInstance().GetHome();

    public Vector2 GetGridPos(Vector2 pos) => pos * gridSize;

    /// <summary>The middle of a building, seen from the corner of its first cell.</summary>
    public Vector3 largeGridOrigin(Vector2 buildingSize) => CenterOf(Vector2.Zero, buildingSize, 0);

    /// <summary>A little above the ground of a cell.</summary>
    public Vector3 SingleGridWorldPos2(Vector2 pos) => CenterOf(pos, Vector2.One, 0.3f) - new Vector3(0.75f, 0, 0.75f);

    /// <summary>The same for a pair of cells: so tables of guilds count.</summary>
    public Vector3 SingleGridWorldPos(Vector2 pos) => new((pos.X * 3) + (gridSize.X / 2), 0.3f, (pos.Y * 3) + (gridSize.Y / 2));

    public void StarAnim(SceneObject gridGo) => SetAnim(gridGo, 1);

    /// <summary>The same when there is time for it, in a look that tells the sides apart.</summary>
    /// <param name="side">2 for the opponent's.</param>
    public void OpenGridPlot(SceneObject parentGo, Vector2 buildingSize, bool EmptyPlot, int side, Action<SceneObject> onOver)
    {
        if (DrawPlot(buildingSize, EmptyPlot) is not { } plot)
        {
            onOver(parentGo);
            return;
        }
        Resources.InstantiateAsync(ResourcesMgr.GetInstance().GetNodeInfo(_plots[side == 2 ? 1 : 0] + plot), (made, _) =>
        {
            if (parentGo == null)
            {
                Resources.Destroy(made);
                return;
            }
            LayForFight(made, parentGo);
            onOver(parentGo);
        }, null);
    }

    /// <summary>The building has risen to a level, which may look like the one before.</summary>
    public void contrastBuilding(SceneObject gridGo, int buildingId, int level) => ShowLevel(gridGo, buildingId, level - 1, level);
}
