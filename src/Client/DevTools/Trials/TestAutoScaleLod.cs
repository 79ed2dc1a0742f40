using Vantor.Game.Building;
using Vantor.Game.WorldMap;
using Vantor.Render;

namespace Vantor.DevTools.Trials;

/// <summary>Tries out an island that looks simpler from a distance.</summary>
public sealed class TestAutoScaleLod : Component
{
    /// <summary>Size of the core, by the distance of the camera.</summary>
    public Curve coreBuildingScaleCurve = Curve.Linear(0, 1, 1, 1);

    /// <summary>Number of lists in <see cref="lodHideObjsList"/> that are hidden, by the distance of the camera.</summary>
    public Curve lodCurve = Curve.Linear(0, 0, 1, 0);

    /// <summary>Size of the plots, by the distance of the camera.</summary>
    public Curve buildingPlotScaleCurve = Curve.Linear(0, 1, 1, 1);

    /// <summary>Lists of objects that are hidden as the camera moves away, beginning with the first list.</summary>
    public HideSceneObjectList[] lodHideObjsList = [];
    public SceneObject? coreBuilding;
    public float minCameraDistance = 50;
    public float maxCameraDistance = 2000;

    private int _currentLodLevel;
    private List<TestBuilding> _buildings = [];

    /// <summary>Number of lists in <see cref="lodHideObjsList"/> that are hidden.</summary>
    public int currentLodLevel
    {
        get => _currentLodLevel;
        set
        {
            if (_currentLodLevel != value)
            {
                _currentLodLevel = value;
                OnLodLevelChanged();
            }
        }
    }

    protected override void Started()
    {
        var camera = WorldMapCameraImpl.GetInstance();
        camera.minDistance = minCameraDistance;
        camera.maxDistance = maxCameraDistance;
        _buildings = Owner.GetComponentsInChildren<TestBuilding>();
    }

    protected override void Frame()
    {
        var distance = WorldMapCameraImpl.GetInstance().currentCameraDistance;
        currentLodLevel = (int)lodCurve.At(distance);
        OnUpdateScale(distance);
    }

    private void OnLodLevelChanged()
    {
        Log.Warning($"OnLodLevelChanged: {_currentLodLevel}");
        for (var i = 0; i < lodHideObjsList.Length; i++)
        {
            if (i < _currentLodLevel)
            {
                lodHideObjsList[i].Hide();
            }
            else
            {
                lodHideObjsList[i].Show();
            }
        }
    }

    private void OnUpdateScale(float distance)
    {
        if (coreBuilding != null)
        {
            coreBuilding.Transform.LocalScale = new Vector3(coreBuildingScaleCurve.At(distance));
        }
        foreach (var building in _buildings)
        {
            building.Transform.Find(BuildingParts.PlotPlaceName).IfThere(plot => plot.LocalScale = new Vector3(buildingPlotScaleCurve.At(distance)));
        }
    }
}
