using Vantor.Game.GameResources;

namespace Vantor.Game.Map;

/// <summary>The ground and its surroundings: one object that the island, layouts and battles share.</summary>
internal static class IslandGround
{
    private const float _cellSize = BaseGrid.CellSize;

    // Asset numbers.
    private const int _arrowModel = 231;
    private const int _borderModel = 236;
    private const int _cellsModel = 279;

    private static readonly Vector3 _surroundingsPosition = new(245, -108, 62);

    /// <summary>Shows the ground and returns it; null if the assets don't contain it.</summary>
    /// <param name="mapId">Id of the surroundings. It has no effect if the shared ground already exists.</param>
    public static SceneObject? Show(int mapId)
    {
        var sharedObjects = MapData.GetInstance().MapObj;
        if (sharedObjects[MapData.GroundObject] == null)
        {
            const int groundId = 0;
            var created = Create(groundId, parent: null);
            sharedObjects[MapData.GroundObject] = created;
            sharedObjects[MapData.SurroundingsObject] = created == null ? null : Create(mapId, created.Transform);
        }
        var ground = sharedObjects[MapData.GroundObject];
        if (ground == null)
        {
            return null;
        }
        ground.Name = "Map";
        ground.Transform.Position = Vector3.Zero;
        ground.SetActive(true);
        var tapArea = ground.Transform.Find("innerCity")!; // receives taps beside the buildings
        tapArea.LocalScale = new Vector3(15.6f, 1, 15.6f);
        tapArea.Owner.SetActive(true);
        ground.Transform.Find("innerCity2")!.Owner.SetActive(true); // has no content yet
        if (sharedObjects[MapData.SurroundingsObject] is var surroundings && surroundings != null)
        {
            surroundings.SetActive(true);
            surroundings.Transform.Position = _surroundingsPosition;
            surroundings.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        }
        return ground;
    }

    /// <summary>Hides the ground after a view has ended, unless the next view already uses it.</summary>
    public static void HideUnlessUsed(Component view)
    {
        var isUsedByNext = SceneController.Live != view && (SceneController.IsIslandLive || SceneController.IsBattleLive);
        if (!isUsedByNext && MapData.GetInstance().MapObj[MapData.GroundObject] is var ground && ground != null)
        {
            ground.SetActive(false);
        }
    }

    public static void ShowSky(Camera camera, bool isShown)
    {
        if (camera.Transform.Find(CameraRig.Sky) is var sky && sky != null)
        {
            sky.Owner.SetActive(isShown);
        }
    }

    /// <summary>Adds a border around the usable square, on which the player can build.</summary>
    /// <param name="parent">An object that is only visible while a building is placed or moved.</param>
    /// <param name="side">Side length of the usable square, in cells.</param>
    public static void SetLineLen(SceneObject parent, int side)
    {
        var start = _cellSize * (BaseGrid.Middle - (side / 2));
        var length = _cellSize * side;
        Line("top", start, start, yaw: 0);
        Line("down", start + length, start, yaw: 0);
        Line("right", start, start, yaw: 90);
        Line("left", start, start + length, yaw: 90);

        void Line(string name, float x, float z, float yaw)
        {
            var line = GetOrCreateChild(parent, name, _borderModel);
            line.Transform.Position = new Vector3(x, 0, z);
            line.Transform.EulerAngles = new Vector3(0, yaw, 0);
            line.GetComponent<LineRenderer>()!.SetPoint(1, new Vector3(0, 0, length));
            line.Transform.Find("bottom")!.LocalPosition = new Vector3(0, 0, length); // the post at the end of the line
        }
    }

    /// <summary>Adds the grid of cells to an object that is only visible while a building is placed or moved.</summary>
    public static void SetmapGrid(SceneObject parent) => GetOrCreateChild(parent, "mapGrid", _cellsModel);

    /// <summary>Adds an arrow beside the buildings, as a sign that the island grows with the core.</summary>
    /// <param name="parent">An object that is only visible while a building is placed or moved.</param>
    /// <param name="coreLevel">Counted from 0.</param>
    public static void ArrowAdd(SceneObject parent, int coreLevel)
    {
        var data = MapData.GetInstance();
        data.GetHomeSizeBorder(); // updates the values of GetHomeBorder
        var arrow = GetOrCreateChild(parent, "Arrow", _arrowModel);
        var endOfBuildings = data.GetHomeBorder()[2]; // the largest x of the buildings + 1, in cells
        arrow.Transform.Position = new Vector3(_cellSize * (endOfBuildings + 6), 0, 42); // beside the buildings, close to the middle of their side
        arrow.SetActive(coreLevel + 1 < GlobalInfo.ArrowLv); // ArrowLv is counted from 1
    }

    /// <summary>Returns the child of this name. Creates it if it doesn't exist yet.</summary>
    public static SceneObject GetOrCreateChild(SceneObject parent, string name, int assetNumber)
    {
        if (parent.Transform.Find(name) is var existing && existing != null)
        {
            return existing.Owner;
        }
        var created = ResourcesMgr.GetGrid(assetNumber, parent.Transform);
        created.Name = name;
        return created;
    }

    /// <summary>Creates the ground or its surroundings; returns null if the assets don't contain them.</summary>
    private static SceneObject? Create(int id, Transform? parent)
    {
        var asset = ResourcesMgr.GetInstance().GetMapAssetInfo(id);
        if (asset == null || AssetBundleLoader.GetInstance().SyncLoadAsset(asset) is not SceneObject template)
        {
            return null;
        }
        var instance = SceneObject.Instantiate(template, parent);
        instance.Name = template.Name;
        return instance;
    }
}
