using Vantor.Game.GameResources;
using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Building;

/// <summary>Creates the objects of buildings. The model and the plot are added when they are loaded.</summary>
public partial class BuildingController : Sys_Singleton<BuildingController>
{
    /// <summary>The height at which buildings stand. In a battle, they stand at 0, and their ground is at this height.</summary>
    public const float gridY = -0.4f;

    /// <summary>Asset number of the object to which the model and the plot are added.</summary>
    private const int _holderAsset = 28;

    /// <summary>Number of the last part that a model gets with its building's upgrades. The parts are called "Step2" to "Step4".</summary>
    private const int _lastStep = 4;

    /// <summary>Size of a cell in world units.</summary>
    private Vector2 gridSize = new(BaseGrid.CellSize);

    /// <summary>Id of the player from whose side the last battle was shown; 0 before the first one.</summary>
    private ulong uid;

    /// <summary>Rises each time an island is opened. Models requested before are discarded.</summary>
    private int loadingNum;

    private static ResourcesManager Resources => ResourcesManager.Instance;

    /// <summary>The grid that contains the buildings.</summary>
    private protected virtual BaseGrid Grid => MapData.GetInstance().interiorGrid;

    /// <summary>Sets the size of a cell in world units. Call this when an island is opened: models still being loaded are discarded.</summary>
    public void SetGridSize(Vector2 size)
    {
        gridSize = size;
        loadingNum++;
    }

    /// <summary>Creates the object of a building, and loads its model and its plot.</summary>
    /// <param name="pos">The building's first cell.</param>
    /// <param name="NoBlock">Width of the building's edge in cells. Buildings with an edge of 6 or 7 cells have no plot.</param>
    /// <param name="model">An existing model to use, which keeps its parent; null to load one.</param>
    public SceneObject AddBuilding(Transform? parent, Vector2 buildingSize, Vector2 pos, int buildingID, short level, int NoBlock, SceneObject? model = null)
    {
        var building = CreateHolder(parent, buildingSize, pos);
        building.GetComponent<BuildingIdentity>()!.Level = level;
        if (Construction.IsSmallBuilding(SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID)))
        {
            _ = new SceneObject(BuildingParts.SmallBuildingMark, new Transform(), building.Transform); // an empty child marks small buildings
        }
        if (model != null)
        {
            PrepareModel(model);
            model.Transform.LocalPosition = ModelOffset(buildingID);
            model.Transform.LocalRotation = Quaternion.Identity;
            OpenGridDikuaiNoStatic(building, buildingSize, NoBlock, buildingID); // adds the plot
            return building;
        }
        if (ModelOf(buildingID, level) is not { } asset)
        {
            Log.Error($"Building {buildingID} has no model at level {level}.");
            return building;
        }
        var loadingId = loadingNum;
        Resources.InstantiateAsync(asset, (loaded, _) => OnModelLoaded(loaded, building, loadingId, buildingSize, buildingID, NoBlock), null);
        return building;
    }

    /// <summary>Sets the id of the player from whose side a battle is shown.</summary>
    public void SetUID(ulong id) => uid = id;

    /// <summary>Creates the buildings of an island, under a root that is named after its owner. Returns them by id.</summary>
    /// <param name="userid">Id of the owner: a player, or the guild for its territory on the world map.</param>
    public Dictionary<int, SceneObject> AddHome(SM_AddBuilding[] sM_AddBuildings, int userid)
    {
        var root = new SceneObject(userid.ToString());
        var buildings = new Dictionary<int, SceneObject>();
        foreach (var building in sM_AddBuildings)
        {
            if (InfoOf(building.BuildingID) is { } info)
            {
                var size = new Vector2(info.Width, info.Height);
                var position = new Vector2(building.posX, building.posY);
                buildings[building.SeverID] = AddBuilding(root.Transform, size, position, building.BuildingID, building.Level, info.NoBlock);
            }
        }
        return buildings;
    }

    /// <summary>Puts a building of a battle in its place.</summary>
    /// <param name="parent">The building's object.</param>
    /// <param name="pos">The building's first cell.</param>
    public void ResetBuild(SceneObject parent, Vector2 buildingSize, Vector2 pos)
    {
        parent.Name = NameOf(pos);
        parent.Tag = BuildingParts.ModelName;
        parent.Transform.Position = CenterOf(pos, buildingSize, height: 0);
        parent.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        if (parent.Transform.ChildCount > 0)
        {
            parent.Transform.Child(0).LocalEulerAngles = parent.Transform.LocalEulerAngles; // turns its front to the camera, as on the player's island
        }
    }

    /// <summary>Moves a building to another place, given by its first cell.</summary>
    public void SetPosition(SceneObject gridGo, Vector2 pos, Vector2 buildingSize)
    {
        gridGo.Name = NameOf(pos);
        gridGo.Transform.Position = CenterOf(pos, buildingSize, gridY);
        Show(gridGo, BuildingParts.Arrows, isShown: false);
        Show(gridGo, BuildingParts.Range, isShown: false);
        ResetAnim(gridGo);
    }

    /// <summary>Changes a building into another kind.</summary>
    public void ChangeBuilding(SceneObject gridGo, int buildingID, int level)
    {
        gridGo.GetComponent<BuildingIdentity>()!.Level = level;
        ReplaceModel(gridGo, buildingID, level);
        SetDistancent(gridGo, buildingID, level); // updates the building's range
    }

    /// <summary>Updates the look of a building that has reached a level.</summary>
    public void contrastBuilding(SceneObject gridGo, int buildingId, int level)
    {
        var building = gridGo.GetComponent<BuildingIdentity>()!;
        var oldLevel = building.Level;
        building.Level = level;
        if (ModelOf(buildingId, oldLevel)?.path != ModelOf(buildingId, level)?.path)
        {
            ReplaceModel(gridGo, buildingId, level);
        }
        else if (FindBuilding(gridGo) is var model && model != null)
        {
            ShowSteps(model, buildingId, level);
        }
    }

    /// <summary>Releases the model, the plot and the heroes of a building whose object is about to be destroyed.</summary>
    public void DelBuildingObj(SceneObject building)
    {
        if (building.TryGetComponent<BuildingIdentity>(out var identity))
        {
            identity.SeverID = BuildingIdentity.None;
        }
        if (building.Transform.Find(BuildingParts.Effects) is var effects && effects != null && effects.ChildCount > 0)
        {
            ResetDic(); // all buildings share the frame, so it must not be destroyed with this one
        }
        if (FindBuilding(building) is var model && model != null)
        {
            DestroyModel(model);
        }
        if (building.Transform.Find(BuildingParts.Plot) is var plot && plot != null)
        {
            Resources.Destroy(plot.Owner);
        }
        Role.HeroController.RemoveFigures(building);
    }

    /// <summary>Returns the model in a building's object; null until it is loaded.</summary>
    public SceneObject? FindBuilding(SceneObject gridGo) => Find(gridGo, BuildingParts.Model);

    /// <summary>Ends the animation of a lifted building.</summary>
    public void ResetAnim(SceneObject gridGo) => SetAnim(gridGo, 0);

    /// <summary>Starts or ends the animation of a lifted building.</summary>
    /// <param name="number">0 for a building at rest. Any higher number lifts it.</param>
    public void SetAnim(SceneObject gridGo, int number)
    {
        if (gridGo.Transform.Find(BuildingParts.ModelParent) is var modelParent && modelParent != null &&
            modelParent.GetComponent<Animator>() is var animator && animator != null)
        {
            animator.SetInteger("move", number);
        }
    }

    /// <summary>Returns the table row for a kind of building, or null.</summary>
    internal virtual BuildingBaseInfo? InfoOf(int buildingID) => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID);

    /// <summary>Returns a part of a building, given by its path; null if there is none.</summary>
    internal static SceneObject? Find(SceneObject building, string part)
    {
        var found = building.Transform.Find(part);
        return found == null ? null : found.Owner;
    }

    /// <summary>Shows or hides a part of a building, given by its path. Does nothing if there is none.</summary>
    internal static void Show(SceneObject building, string part, bool isShown)
    {
        if (Find(building, part) is var found && found != null)
        {
            found.SetActive(isShown);
        }
    }

    /// <summary>Draws a building in front of everything else while it is lifted.</summary>
    internal static void SetLifted(SceneObject building, bool isLifted)
    {
        building.SetLayerRecursively(isLifted ? BuildingParts.LiftedLayer : 0);
        foreach (var part in (ReadOnlySpan<string>)[BuildingParts.Range, BuildingParts.GroundMarks])
        {
            if (Find(building, part) is var found && found != null)
            {
                found.SetLayerRecursively(0);
            }
        }
    }

    /// <summary>Returns the middle of a building in the scene, given by its first cell and its size in cells.</summary>
    internal Vector3 CenterOf(Vector2 pos, Vector2 size, float height) =>
        new((pos.X + (size.X / 2)) * gridSize.X, height, (pos.Y + (size.Y / 2)) * gridSize.Y);

    private static string NameOf(Vector2 pos) => GridName.Of((int)pos.X, (int)pos.Y);

    /// <summary>Returns how far a model stands from the middle of its building.</summary>
    private static Vector3 ModelOffset(int buildingID) => buildingID == Construction.HeroCamp ? new Vector3(-1.5f, 0, -1.5f) : Vector3.Zero;

    /// <summary>Returns the model of a building at a level, or null.</summary>
    /// <param name="level">Counted from 0 on islands, and from 1 in the guild's territory; -1 during the first construction.</param>
    private static AssetInfo? ModelOf(int buildingID, int level)
    {
        var assets = ResourcesMgr.GetInstance();
        // Level 1 has the model of level 0. The highest level is 19; if a server sends 20, the building keeps the model of 19.
        var modelLevel = level switch { <= 1 => 0, 20 => 19, _ => level };
        // Type 0 is the usual model. Buildings of a guild's territory have a table of their own.
        return assets.GetBuildingAssetInfo(buildingID, modelLevel, buildingType: 0) ?? assets.GetGuildBuildingAssetInfo(buildingID, Math.Max(level, 0));
    }

    /// <summary>Creates the object of a building, still without a model and a plot.</summary>
    private SceneObject CreateHolder(Transform? parent, Vector2 size, Vector2 pos)
    {
        var holder = ResourcesMgr.GetGrid(_holderAsset, parent);
        holder.SetActive(true);
        holder.Name = NameOf(pos);
        holder.Tag = BuildingParts.ModelName;
        holder.GetOrAddComponent<BuildingIdentity>().SeverID = BuildingIdentity.None;
        holder.Transform.Position = CenterOf(pos, size, gridY);
        holder.GetComponent<BoxCollider>()!.Size = new Vector3(size.X * gridSize.X, 1, size.Y * gridSize.Y);
        Show(holder, BuildingParts.Arrows, isShown: false);
        if (holder.Transform.Find(BuildingParts.PointAbove) is var pointAbove && pointAbove != null)
        {
            pointAbove.LocalPosition = new Vector3(size.X / 2, 0, size.Y / 2); // farther from the camera, and so higher on the screen
        }
        return holder;
    }

    /// <summary>Adds a loaded model to its building. If the building is gone, or the island was opened anew, destroys both.</summary>
    private void OnModelLoaded(SceneObject? model, SceneObject building, int loadingId, Vector2 size, int buildingID, int noBlock)
    {
        if (building == null || loadingId != loadingNum)
        {
            Resources.Destroy(model);
            Resources.Destroy(building);
            if (loadingId == loadingNum)
            {
                FinishLoading(); // the island counts as loaded although a building is missing
            }
            return;
        }
        if (FindBuilding(building) != null)
        {
            Resources.Destroy(model); // the building has changed meanwhile, and has a new model already
        }
        else if (model != null)
        {
            PrepareModel(model);
            ChangeCampColor(model); // marks it as the player's
            AddModel(building, model, buildingID, building.GetComponent<BuildingIdentity>()!.Level);
            AdaptToView(building, model);
        }
        CountLoadedModel(buildingID); // the island is loaded when all models are there
        OpenGridDikuaiNoStatic(building, size, noBlock, buildingID); // adds the plot
    }

    /// <summary>Starts the animation of a model on an island, or makes the building part of a battle's field.</summary>
    private static void AdaptToView(SceneObject building, SceneObject model)
    {
        if (SceneController.IsIslandLive)
        {
            StartTurning(model);
            MapView.GetInstance().TipPosDicClera(); // the tips move to the top of the model
        }
        else if (SceneController.IsBattleLive)
        {
            building.Layer = BuildingParts.BattleLayer;
        }
    }

    /// <summary>Gives a building the model of another kind or level.</summary>
    private void ReplaceModel(SceneObject gridGo, int buildingID, int level)
    {
        var model = ModelOf(buildingID, level) is { } asset ? Resources.Instantiate(asset) : null;
        if (model == null)
        {
            return;
        }
        if (FindBuilding(gridGo) is var old && old != null)
        {
            old.Name = "del";
            DestroyModel(old);
        }
        PrepareModel(model);
        ChangeCampColor(model);
        AddModel(gridGo, model, buildingID, level);
        StartTurning(model);
    }

    /// <summary>Shows the parts that a building gets with its upgrades. The core has a separate shape ("form") for each range of levels.</summary>
    /// <param name="level">Counted from 0 on islands, and from 1 in the guild's territory.</param>
    internal static void ShowSteps(SceneObject model, int buildingID, int level)
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        // The number of the building's picture is also the number of its step.
        var step = table.GetBuildingInfo(buildingID, level)?.aBuildingLevelInfo.Icon ?? 1;
        for (var i = 2; i <= _lastStep; i++)
        {
            var isReplaced = i == 2 && step > 2; // by "Step3"
            Show(model, $"Step{i}", i <= step && !isReplaced);
        }
        var isInTerritory = table.GetBuildingBaseInfo(buildingID) == null; // these buildings have a table of their own
        ShowFormOfLevel(model, isInTerritory ? level : level + 1); // the names of forms count levels from 1
    }

    /// <summary>Shows the core's form for a level, from 1: "Form4" is for levels from 4 on. The model must contain the forms in ascending order.</summary>
    internal static void ShowFormOfLevel(SceneObject model, int level)
    {
        SceneObject? shownForm = null;
        for (var i = 0; i < model.Transform.ChildCount; i++)
        {
            var part = model.Transform.Child(i).Owner;
            if (!part.Name.StartsWith(BuildingParts.Form, StringComparison.Ordinal) || !int.TryParse(part.Name.AsSpan(BuildingParts.Form.Length), out var firstLevel))
            {
                continue;
            }
            part.SetActive(firstLevel <= level || shownForm == null); // at least the first form is shown
            if (part.ActiveSelf)
            {
                if (shownForm != null)
                {
                    shownForm.SetActive(false);
                }
                shownForm = part;
            }
        }
        var top = shownForm == null ? null : shownForm.Transform.Find(BuildingParts.Top);
        var tipPoint = model.Transform.Find(BuildingParts.TipPoint);
        if (top != null && tipPoint != null)
        {
            tipPoint.LocalPosition = top.LocalPosition; // countdowns and tips appear above the form
        }
    }

    /// <summary>Puts a model into the object of its building.</summary>
    private static void AddModel(SceneObject building, SceneObject model, int buildingID, int level)
    {
        ShowSteps(model, buildingID, level);
        model.Transform.SetParent(building.Transform.Find(BuildingParts.ModelParent), keepWorld: false);
        model.Transform.LocalPosition = ModelOffset(buildingID);
        model.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        model.SetLayerRecursively(building.Layer);
    }

    /// <summary>Lets touches hit the model itself, in addition to the box around the building's cells.</summary>
    private static void PrepareModel(SceneObject model)
    {
        model.Name = BuildingParts.ModelName;
        foreach (var collider in model.GetComponents<Collider>())
        {
            collider.Enabled = collider is MeshCollider;
        }
        foreach (var shape in model.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            // Only the main shape can be touched. A core has several: one for each of its forms, of which one is visible at a time.
            if (shape.Owner == model || shape.Owner.Name.StartsWith(BuildingParts.Form, StringComparison.Ordinal))
            {
                shape.Owner.GetOrAddComponent<MeshCollider>().Mesh = shape.Mesh;
            }
        }
    }

    /// <summary>Starts to turn the rotating part of a model, if it has one.</summary>
    private static void StartTurning(SceneObject model)
    {
        if (RotatingPart(model) is var part && part != null)
        {
            var turning = part.Owner.GetOrAddComponent<BuildingAnimtion>();
            turning.Enabled = true;
            turning.SetInfo();
        }
    }

    /// <summary>Stops the rotating part of a model, and destroys the model.</summary>
    private static void DestroyModel(SceneObject model)
    {
        if (RotatingPart(model) is var part && part != null && part.GetComponent<BuildingAnimtion>() is var turning && turning != null)
        {
            turning.Stop();
            turning.Enabled = false;
        }
        Resources.Destroy(model);
    }

    /// <summary>Returns the part of a model that turns from time to time, or null.</summary>
    private static Transform? RotatingPart(SceneObject model)
    {
        var part = model.Transform.Find("H_RotPoint");
        return part == null ? model.Transform.Find("GameObject/H_RotPoint") : part;
    }
}
