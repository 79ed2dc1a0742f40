using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Render;

/// <summary>
/// Shows an island on the world map so that it stays recognisable from any height. The farther away the camera is, the fewer
/// small objects are visible, and the larger the core is. An instance called <c>island</c> needs these calls:
/// <code>
/// island.CreateHome();
/// island.CreateCoreBuildingDummy();
/// island.FillLodSceneObjectList();
/// island.onLODChanged.Add(() =>
/// {
///     island.UpdateShowAndHideSceneObjectsWhenLodChanged();
///     island.UpdateShowAndHideCoreBuildingDummy(targetLodLevel: 2);
/// });
/// </code>
/// </summary>
public sealed class ScaleLodManager : Component
{
    /// <summary>Any number: the root of the island is named after it.</summary>
    private const int _userid = 10086;
    /// <summary>The <c>SeverID</c> of the core.</summary>
    private const int _coreId = 1;
    /// <summary>Index of the group with the buildings in <see cref="_groups"/>.</summary>
    private const int _buildingsGroup = 3;
    /// <summary>Added to the scale of the core's second model, which is shown from afar.</summary>
    private const float _dummyScale = 9.5f;

    /// <summary>
    /// Groups of objects, in the order in which they are hidden as the camera moves away. The name of an object contains one
    /// of the texts in With, and none in Without.
    /// </summary>
    private static readonly (string[] With, string[] Without)[] _groups =
    [
        (["grass_0"], []),
        (["treetrunk", "shitou0"], []), // "shitou" is a stone
        (["tree_0", "sheep_1"], []),
        (["building"], ["BuildingGD"]),
        ([], []), // one more level of detail, at which nothing else is hidden
    ];

    /// <summary>Scale of the core for each distance of the camera.</summary>
    public Curve coreBuildingScaleCurve = new();
    /// <summary>Level of detail for each distance of the camera, see <see cref="currentLodLevel"/>.</summary>
    public Curve lodCurve = new();
    /// <summary>Scale of the buildings' plots for each distance of the camera.</summary>
    public Curve buildingPlotScaleCurve = new();

    public int minCameraDistance;
    public int maxCameraDistance;
    /// <summary>Template of the core's second model, which replaces the core while the camera is far away.</summary>
    public SceneObject? coreBuildingDummyTemplate;

    private SceneObject? homeObj;
    private SceneObject? coreBuilding;
    private SceneObject? coreBuildingDummy;
    private SceneObject[] allBuildings = [];
    private HideSceneObjectList[] lodHideObjsList = [];
    private int _currentLodLevel;

    /// <summary>Raised when <see cref="currentLodLevel"/> has changed, so that objects have to be shown or hidden.</summary>
    public Listeners onLODChanged { get; } = new();

    /// <summary>Number of groups of objects to hide; 0 while the camera is near.</summary>
    public int currentLodLevel
    {
        get => _currentLodLevel;
        set
        {
            if (_currentLodLevel != value)
            {
                _currentLodLevel = value;
                onLODChanged.Invoke();
            }
        }
    }

    public float currentCameraDistance => WorldMapCameraImpl.GetInstance().currentCameraDistance;

    /// <summary>Builds the player's island under this object, with the core in its middle.</summary>
    public void CreateHome()
    {
        var buildings = new List<SM_AddBuilding>();
        foreach (var cell in MapData.GetInstance().GetInteriorGrid())
        {
            if (cell.SeverID != -1)
            {
                buildings.Add(new SM_AddBuilding { SeverID = cell.SeverID, BuildingID = cell.buildingID, Level = cell.level, posX = cell.posX, posY = cell.posY });
            }
        }
        PlaceHome(BuildingController.GetInstance().AddHome([.. buildings], _userid));
    }

    /// <summary>Creates a second model of the core, which replaces the core while the camera is far away.</summary>
    public void CreateCoreBuildingDummy()
    {
        if (coreBuilding == null || coreBuildingDummyTemplate == null)
        {
            return;
        }
        coreBuildingDummy = SceneObject.Instantiate(coreBuildingDummyTemplate, coreBuilding.Transform.Parent);
        coreBuildingDummy.Transform.LocalRotation = Quaternion.Identity;
        coreBuildingDummy.Transform.Position = coreBuilding.Transform.Position;
    }

    /// <summary>Limits the distance of the world map's camera. This call is optional.</summary>
    public void ApplyWorldMapCameraParams()
    {
        var camera = WorldMapCameraImpl.GetInstance();
        camera.minDistance = minCameraDistance;
        camera.maxDistance = maxCameraDistance;
        currentLodLevel = 0; // the next frame sets it again
    }

    /// <summary>Finds the objects of each group. The core isn't hidden with the other buildings.</summary>
    public void FillLodSceneObjectList()
    {
        lodHideObjsList = [.. _groups.Select(static _ => new HideSceneObjectList())];
        for (var i = 0; homeObj != null && i < _groups.Length; i++)
        {
            for (var child = 0; child < homeObj.Transform.ChildCount; child++)
            {
                Collect(homeObj.Transform.Child(child), _groups[i].With, _groups[i].Without, lodHideObjsList[i].objects);
            }
        }
        if (coreBuilding != null)
        {
            lodHideObjsList[_buildingsGroup].objects.Remove(coreBuilding);
        }
    }

    /// <summary>Hides as many groups as <see cref="currentLodLevel"/> says, and shows the others.</summary>
    public void UpdateShowAndHideSceneObjectsWhenLodChanged()
    {
        Log.Warning($"OnLodLevelChanged: {currentLodLevel}");
        for (var i = 0; i < lodHideObjsList.Length; i++)
        {
            if (i < currentLodLevel)
            {
                lodHideObjsList[i].Hide();
            }
            else
            {
                lodHideObjsList[i].Show();
            }
        }
    }

    /// <summary>Replaces the core with its second model if <see cref="currentLodLevel"/> has reached the given level, otherwise shows the core.</summary>
    public void UpdateShowAndHideCoreBuildingDummy(int targetLodLevel)
    {
        if (coreBuilding != null && coreBuildingDummy != null)
        {
            coreBuilding.SetActive(currentLodLevel < targetLodLevel);
            coreBuildingDummy.SetActive(currentLodLevel >= targetLodLevel);
        }
    }

    protected override void Frame()
    {
        if (homeObj == null)
        {
            return;
        }
        currentLodLevel = (int)lodCurve.At(currentCameraDistance);
        var coreScale = coreBuildingScaleCurve.At(currentCameraDistance);
        if (coreBuilding != null)
        {
            coreBuilding.Transform.LocalScale = new Vector3(coreScale);
        }
        if (coreBuildingDummy != null)
        {
            coreBuildingDummy.Transform.LocalScale = new Vector3(_dummyScale + coreScale);
        }
        var plotScale = new Vector3(buildingPlotScaleCurve.At(currentCameraDistance));
        foreach (var building in allBuildings)
        {
            var plot = building == null ? null : building.Transform.Find(BuildingParts.PlotPlace);
            if (plot != null)
            {
                plot.LocalScale = plotScale;
            }
        }
    }

    /// <summary>Moves a new island under this object, so that its core is in the middle.</summary>
    private void PlaceHome(Dictionary<int, SceneObject> buildings)
    {
        if (!buildings.TryGetValue(_coreId, out var core))
        {
            return;
        }
        var home = core.Transform.Parent!;
        homeObj = home.Owner;
        home.SetParent(Transform, keepWorld: false);
        home.LocalPosition = Vector3.Zero;
        home.LocalEulerAngles = new Vector3(0, 135, 0);
        var model = core.Transform.Find("GD/BuildingGD/building");
        coreBuilding = model == null ? null : model.Owner;

        allBuildings = new SceneObject[home.ChildCount];
        for (var i = 0; i < allBuildings.Length; i++)
        {
            var building = home.Child(i);
            allBuildings[i] = building.Owner;
            if (building != core.Transform)
            {
                building.Position = home.TransformPoint(core.Transform.InverseTransformPoint(building.Position));
            }
        }
        core.Transform.LocalPosition = Vector3.Zero;
        Transform.Position = WorldMapCameraImpl.GetInstance().currentTargetPosition;
    }

    /// <summary>
    /// Adds the root and the objects below it if their names contain a text of <paramref name="with"/> and none of <paramref name="without"/>.
    /// </summary>
    private static void Collect(Transform root, string[] with, string[] without, List<SceneObject> into)
    {
        var name = root.Owner.Name;
        if (!without.Any(name.Contains))
        {
            into.AddRange(with.Where(name.Contains).Select(_ => root.Owner));
        }
        for (var i = 0; i < root.ChildCount; i++)
        {
            Collect(root.Child(i), with, without, into);
        }
    }
}
