using Vantor.Game.GameResources;
using Vantor.Game.Map;
using Vantor.Render;

namespace Vantor.Game.Building;

/// <content>
/// The part about effects on buildings: the frame around the selected one, the links (lines of light on the sides where a building touches others),
/// and the scaffolding. All buildings share the same frames and links. In all methods, gridGo is the object of a building.
/// </content>
public partial class BuildingController
{
    /// <summary>The links, then the frames for selected buildings. A size of 1 in a name stands for two cells.</summary>
    private static readonly (string Name, int AssetNumber)[] _pieceAssets =
    [
        ("1*1", 232), ("2*2", 233), ("3*3", 234), ("4*4", 235),
        ("select2*2", 247), ("select3*3", 248), ("select4*4", 249), ("select5*5", 250),
    ];

    /// <summary>The frames and links, by name.</summary>
    private readonly Dictionary<string, SceneObject> splicingDic = [];

    /// <summary>Copies of links, for a building that shows the same link on several sides.</summary>
    private readonly List<SceneObject> _linkCopies = [];

    /// <summary>A frame that doesn't move with its building; null for none.</summary>
    private SceneObject? recyclingGo;

    /// <summary>Creates all frames and links. They are hidden at first.</summary>
    public void AddEffect()
    {
        foreach (var (name, assetNumber) in _pieceAssets)
        {
            var piece = ResourcesMgr.GetGrid(assetNumber);
            piece.Name = name;
            piece.SetActive(false);
            SetLayerObj(piece);
            splicingDic[name] = piece;
        }
    }

    /// <summary>Draws an object on the layer of the frames and links.</summary>
    public void SetLayerObj(SceneObject go) => go.SetLayerRecursively(BuildingParts.EffectsLayer);

    /// <summary>Hides all frames and links.</summary>
    public void ResetDic()
    {
        foreach (var piece in splicingDic.Values)
        {
            if (piece != null)
            {
                piece.Transform.SetParent(null);
                piece.SetActive(false);
            }
        }
        _linkCopies.ForEach(EngineObject.Destroy);
        _linkCopies.Clear();
        EngineObject.Destroy(recyclingGo);
        recyclingGo = null;
    }

    /// <summary>Destroys all frames and links.</summary>
    public void DelDic()
    {
        foreach (var piece in splicingDic.Values)
        {
            EngineObject.Destroy(piece);
        }
        splicingDic.Clear();
    }

    /// <summary>Shows a frame around the selected building.</summary>
    /// <param name="isAuto">Whether the frame stays in its place when the building moves.</param>
    public void GetClikeBuilding(SceneObject gridGo, bool isAuto)
    {
        BeginEffects();
        var effects = EffectsOf(gridGo);
        ShowPiece($"select{HalfWidth(gridGo)}*{HalfWidth(gridGo)}", effects, Vector3.Zero, 0);
        if (isAuto)
        {
            effects.SetParent(null);
            recyclingGo = effects.Owner;
        }
    }

    /// <summary>Shows links where a building touches others. Call <see cref="MapVerify.StoreTouchingCells"/> for this building before.</summary>
    public virtual void addMoveEffect(SceneObject gridGo)
    {
        BeginEffects();
        var effects = EffectsOf(gridGo).DestroyAllChild();
        effects.Rotation = Quaternion.Identity; // the sides are those of the world, whatever the building's rotation
        var edge = HalfWidth(gridGo) * gridSize.X;
        Link("left", -edge, -edge, 0);
        Link("right", edge, -edge, 0);
        Link("down", -edge, -edge, 90);
        Link("top", -edge, edge, 90);
        effects.Owner.SetActive(false); // restarts the animations, so that all links shine in step
        effects.Owner.SetActive(true);

        void Link(string side, float x, float z, float yaw)
        {
            if (MapData.GetInstance().showLianDic(side) is { Count: > 1 } touchedCells) // the cells of other buildings that lie along this side
            {
                var size = touchedCells.Count / 2;
                ShowPiece($"{size}*{size}", effects, new Vector3(x, 0.4f, z), yaw);
            }
        }
    }

    /// <summary>Puts up the scaffolding on a building.</summary>
    public void addMoveEffect2(SceneObject gridGo)
    {
        if (Grid.GetBuildingCopy(BuildingIdentity.GetId(gridGo)) is { } record &&
            SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(record.buildingID) is { } info)
        {
            BeginWork(gridGo, info.UpEffects, ModelOffset(info.Id));
        }
    }

    /// <summary>Puts up scaffolding and a sign for the work on a building, unless they are already there.</summary>
    /// <param name="size">Size of the scaffolding: 4 for large, 3 for medium, otherwise small.</param>
    public static void BeginWork(SceneObject building, int size, Vector3 position)
    {
        if (building.Transform.Find(BuildingParts.WorkSign) != null)
        {
            return;
        }
        var scaffoldingAsset = size switch { 4 => 25, 3 => 24, _ => 23 };
        var signAsset = size switch { 3 => 2139, 1 => 2138, _ => 2140 };
        var scaffolding = AddObject(scaffoldingAsset, building.Transform, BuildingParts.Scaffolding);
        scaffolding.Transform.LocalPosition = position;
        var sign = AddObject(signAsset, scaffolding.Transform, BuildingParts.WorkSign);
        sign.Transform.SetParent(building.Transform);
    }

    /// <summary>Removes the scaffolding, if there is any, and plays the effect for finished work.</summary>
    public void EndWork(SceneObject building, int buildingId)
    {
        if (Find(building, BuildingParts.Scaffolding) is var scaffolding && scaffolding != null)
        {
            addMoveEffect3(scaffolding, buildingId); // plays the effect for finished work
            EngineObject.Destroy(scaffolding);
            EngineObject.Destroy(Find(building, BuildingParts.WorkSign));
        }
    }

    /// <summary>Plays the effect for finished work. The caller has to remove the scaffolding and the sign.</summary>
    /// <param name="effectGo">The scaffolding.</param>
    public void addMoveEffect3(SceneObject effectGo, int buildingId)
    {
        var scaffoldingSize = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingId)?.UpEffects;
        var effectAsset = scaffoldingSize switch { 3 => 2136, 1 => 2135, _ => 2143 };
        var effect = AddObject(effectAsset, effectGo.Transform, BuildingParts.FinishEffect);
        effect.Transform.SetParent(effectGo.Transform.Parent);
        effect.AddComponent<SuppliesAnimation>().EndSceneObject(); // removes the effect after two seconds
    }

    /// <summary>Returns half the building's width in cells. The names of frames and links use this unit.</summary>
    private int HalfWidth(SceneObject gridGo) => (int)MathF.Round(gridGo.GetComponent<BoxCollider>()!.Size.X / (2 * gridSize.X));

    /// <summary>Creates the frames and links if they don't exist yet, and hides them.</summary>
    private void BeginEffects()
    {
        if (splicingDic.Count == 0)
        {
            AddEffect();
        }
        ResetDic();
    }

    /// <summary>Returns the parent of a building's frame or links.</summary>
    private static Transform EffectsOf(SceneObject gridGo)
    {
        var existing = gridGo.Transform.Find(BuildingParts.Effects);
        return existing == null ? new SceneObject(BuildingParts.Effects, new Transform(), gridGo.Transform).Transform : existing;
    }

    /// <summary>Shows a frame or link. If the building already shows it on another side, shows a copy.</summary>
    private void ShowPiece(string name, Transform parent, Vector3 position, float yaw)
    {
        if (!splicingDic.TryGetValue(name, out var piece))
        {
            return;
        }
        if (parent.Find(name) != null)
        {
            piece = SceneObject.Instantiate(piece);
            _linkCopies.Add(piece);
        }
        piece.Transform.SetParent(parent, keepWorld: false);
        piece.Transform.LocalPosition = position;
        piece.Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        piece.SetActive(true);
    }

    /// <summary>Creates an object from the asset with this number, and adds it to a parent.</summary>
    private static SceneObject AddObject(int assetNumber, Transform parent, string name)
    {
        var created = ResourcesMgr.GetGrid(assetNumber, parent);
        created.Name = name;
        created.Transform.LocalPosition = Vector3.Zero;
        created.Transform.LocalRotation = Quaternion.Identity;
        return created;
    }
}
