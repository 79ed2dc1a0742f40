using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>The part about plots, the sky and the clouds, whose looks depend on the island's core. A plot is the ground under a building.</content>
public partial class BuildingController
{
    /// <summary>Asset number of the mark over a building that can be upgraded.</summary>
    private const int _levelUpAsset = 2206;

    // Paths to the mark and its parent in a plot.
    private const string _levelUpPlace = "uiPoint";
    private const string _levelUp = "uiPoint/levelUpUI";

    /// <summary>Half the width of the largest plot, in cells. No building is that wide yet.</summary>
    private const int _largestHalfWidth = 10;

    /// <summary>What to add to a plot's number to get its asset number. Each look of the ground has its own value.</summary>
    private static readonly int[] _plotAssetOffsets = [2099, 2114, 2145, 2160, 2175, 2190, 2251];

    /// <summary>For each look, the asset number for the ground of building 93, the fountain. The next three asset numbers are for the decorations 94 to 96.</summary>
    private static readonly int[] _decorations = [2208, 2212, 2216, 2220, 2224, 2228, 2267];

    /// <summary>The plots for buildings, by half their width in cells. A building gets one of the plots from Offset + 1 to Offset + Variants.</summary>
    private static readonly Dictionary<int, (int Variants, int Offset)> _plotsByHalfWidth = new()
    {
        [2] = (3, 0),
        [3] = (4, 3),
        [4] = (5, 7),
        [5] = (2, 12),
        [_largestHalfWidth] = (0, 15), // 0: there is no choice, it is always plot 15
    };

    /// <summary>Loads the plot under a building in the background, and then adds it.</summary>
    /// <param name="NoBlock">Width of the building's edge in cells. Buildings with an edge of 6 or 7 cells have no plot.</param>
    public void OpenGridDikuaiNoStatic(SceneObject parentGo, Vector2 buildingSize, int NoBlock, int buildingID)
    {
        var isOnBareGround = NoBlock is 6 or 7;
        if (PlotOf(buildingSize, buildingID, MapData.GetInstance().GetPlotSkin(), isOnBareGround) is not { } assetNumber)
        {
            OnPlotReady(buildingID); // the building has no plot
            return;
        }
        var loadingId = loadingNum;
        Resources.InstantiateAsync(ResourcesMgr.GetInstance().GetNodeInfo(assetNumber), (plot, _) =>
        {
            if (parentGo == null || loadingId != loadingNum) // the building was removed, or the island opened anew
            {
                Resources.Destroy(plot);
                return;
            }
            if (plot != null)
            {
                AddPlot(plot, parentGo);
            }
            OnPlotReady(buildingID);
        }, null);
    }

    /// <summary>Adds the plot under a building in a battle, without loading it in the background.</summary>
    /// <param name="EmptyPlot">Whether the building has no plot. Buildings 20 cells wide have one in any case.</param>
    public void OpenGridPlotNoAsync(SceneObject parentGo, Vector2 buildingSize, bool EmptyPlot, int look, int buildingID)
    {
        if (PlotOf(buildingSize, buildingID, look, EmptyPlot) is { } assetNumber)
        {
            AddPlotInBattle(ResourcesMgr.GetGrid(assetNumber), parentGo);
        }
    }

    /// <summary>Returns the asset number for the ground of a decoration.</summary>
    public int SelectNodeID(int buildingID, int look)
    {
        var index = IndexOfLook(look);
        return buildingID switch
        {
            91 => _plotAssetOffsets[index] + 2,
            92 => _plotAssetOffsets[index] + 3,
            >= 93 and <= 96 => _decorations[index] + buildingID - 93, // 93 is the first decoration with a ground of its own
            _ => _plotAssetOffsets[index] + 1,
        };
    }

    /// <summary>Shows or hides the mark over a building that can be upgraded.</summary>
    public void SetLevelUpMark(SceneObject gridGo, bool isShown)
    {
        var plot = gridGo.Transform.Find(BuildingParts.Plot);
        if (plot == null)
        {
            return; // the plot isn't loaded yet; AddPlot adds the mark later
        }
        var mark = plot.Find(_levelUp);
        if (mark == null && isShown)
        {
            var parent = plot.Find(_levelUpPlace);
            parent = parent == null ? new SceneObject(_levelUpPlace, new Transform(), plot).Transform : parent;
            mark = ResourcesMgr.GetGrid(_levelUpAsset, parent).Transform;
            mark.Owner.Name = "levelUpUI";
            mark.LocalPosition = new Vector3(0.5f, 1, 1);
            mark.LocalEulerAngles = new Vector3(0, 45, 0);
        }
        if (mark != null)
        {
            mark.Owner.SetActive(isShown);
        }
    }

    /// <summary>Adapts sky and clouds to a look of the ground.</summary>
    /// <param name="look">Number of the look, 1 to 7. Other values count as 1.</param>
    public void SetCloudBG(Camera mainCamera, SceneObject? cloud, int look)
    {
        // The asset numbers of the materials follow each other, except for look 7.
        look = IndexOfLook(look) + 1;
        var skyMaterial = look == 7 ? 2271 : 2238 + look;
        var cloudMaterial = look == 7 ? 2272 : 2244 + look;
        var sky = mainCamera.Transform.Find(CameraRig.Sky);
        if (sky != null)
        {
            SetMaterial(sky.Owner, skyMaterial);
        }
        if (cloud != null)
        {
            foreach (var renderer in cloud.GetComponentsInChildren<MeshRenderer>(includeInactive: true).Where(static renderer => renderer.Owner.Name == "Quad"))
            {
                SetMaterial(renderer.Owner, cloudMaterial);
            }
        }
    }

    private static void SetMaterial(SceneObject model, int assetNumber)
    {
        if (AssetBundleLoader.GetInstance().SyncLoadAsset(ResourcesMgr.GetInstance().GetNodeInfo(assetNumber)) is Material material)
        {
            model.GetComponent<Renderer>()!.SharedMaterial = material;
        }
    }

    /// <summary>Returns the index of a look in <see cref="_plotAssetOffsets"/> and <see cref="_decorations"/>. Unknown looks count as 1.</summary>
    private static int IndexOfLook(int look) => look is >= 1 and <= 7 ? look - 1 : 0;

    /// <summary>Returns the asset number of a building's plot; null if it has none. A random plot is chosen once for each kind of building.</summary>
    private int? PlotOf(Vector2 size, int buildingID, int look, bool isOnBareGround)
    {
        if (!HasPlot(size, isOnBareGround))
        {
            return null;
        }
        if (buildingID is >= 90 and <= 96) // decorations
        {
            return SelectNodeID(buildingID, look);
        }
        var data = MapData.GetInstance(); // stores which plot was chosen for each kind
        if (!data.ContainHomePoolDic(buildingID))
        {
            data.AddHomePoolDic(buildingID, ChooseRandomPlot(size));
        }
        return _plotAssetOffsets[IndexOfLook(look)] + data.showhomePoolDic(buildingID);
    }

    /// <summary>Whether a building of this size gets a plot.</summary>
    /// <param name="isOnBareGround">Whether the building shall have no plot. Buildings 20 cells wide ignore this, and always get one.</param>
    private static bool HasPlot(Vector2 size, bool isOnBareGround)
    {
        var halfWidth = (int)size.X / 2;
        return _plotsByHalfWidth.ContainsKey(halfWidth) && (!isOnBareGround || halfWidth == _largestHalfWidth);
    }

    /// <summary>Returns the number of a random plot for buildings of this size, counted from 1.</summary>
    private static int ChooseRandomPlot(Vector2 size)
    {
        var (variants, offset) = _plotsByHalfWidth[(int)size.X / 2];
        return offset + (variants == 0 ? 0 : Random.Shared.Next(1, variants + 1));
    }

    /// <summary>Adds a loaded plot to its building.</summary>
    private void AddPlot(SceneObject plot, SceneObject building)
    {
        var modelParent = building.Transform.Find(BuildingParts.ModelParent);
        var parent = building.Transform.Find(BuildingParts.PlotPlace);
        parent = parent == null ? new SceneObject(BuildingParts.PlotPlaceName, new Transform(), modelParent).Transform : parent;
        plot.Transform.SetParent(parent, keepWorld: false);
        plot.Transform.LocalPosition = new Vector3(0, -0.04f, 0);
        plot.Transform.LocalRotation = Quaternion.Identity;
        plot.Name = BuildingParts.PlotName;
        plot.SetLayerRecursively(building.Layer);
        ShowGround(plot, isInBattle: false);
        var marks = Find(building, BuildingParts.GroundMarks);
        plot.SetActive(marks == null || !marks.ActiveSelf); // while the player moves the building, a green or red area replaces the plot
        var isIslandOpen = MapView.GetInstance().GetScript();
        if (isIslandOpen && MapData.GetInstance().FindBuilding(BuildingIdentity.GetId(building)) is { } record)
        {
            SetLevelUpMark(building, record.levelUpStatue);
        }
    }

    /// <summary>Adds a loaded plot to a building in a battle.</summary>
    private static void AddPlotInBattle(SceneObject? plot, SceneObject parent)
    {
        if (plot == null)
        {
            return;
        }
        plot.Transform.SetParent(parent.Transform, keepWorld: false);
        plot.Transform.LocalPosition = new Vector3(0, gridY, 0);
        plot.Transform.LocalRotation = Quaternion.Identity;
        plot.Name = BuildingParts.PlotName;
        ShowGround(plot, isInBattle: true);
        plot.SetActive(true);
    }

    /// <summary>Shows the ground of a plot: a lawn in battles, a yard elsewhere.</summary>
    private static void ShowGround(SceneObject plot, bool isInBattle)
    {
        Show(plot, "Yard", !isInBattle);
        Show(plot, "Lawn", isInBattle);
    }
}
