using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>
/// The part about the marks of a building: whether it may stand where it is, its range, whose side it is on, and the flag of a hero camp.
/// The parameter <c>parentGo</c> is the building's object.
/// </content>
public partial class BuildingController
{
    // Asset numbers.
    private const int _rangeRingAsset = 228;
    private const int _forbiddenLandingAreaAsset = 29;

    // Names of the rings that show the longest and the shortest distance at which a building can attack.
    private const string _outerRing = "fx_sce_warning_blueA";
    private const string _innerRing = "fx_sce_warning_blueB";

    /// <summary>Name of the parent of a building's marks, the last part of <see cref="BuildingParts.GroundMarks"/>.</summary>
    private const string _marksName = "IsCreateGD";

    /// <summary>
    /// The radius of a ring is given in steps of one and a half cells. This is such a step in thousandths of a cell, the unit of the ranges in the tables.
    /// </summary>
    protected const float RangeStep = 1500;

    /// <summary>Diameter of a ring whose radius is one step, in world units.</summary>
    private const float _ringStep = 4.45f;

    /// <summary>
    /// Minimum height of a lifted building. The marks below the building are lowered by this height, so that the marks stay on the ground.
    /// </summary>
    private const float _liftHeight = 0.35f;

    // Values for the shaders of buildings. No shader reads them yet.
    private static readonly PropertyId _side = "_CampSide";
    private static readonly PropertyId _flagged = "_U";

    /// <summary>Size in cells of the building for which <see cref="OpenGridColor"/> or <see cref="SetDistancent"/> was last called.</summary>
    protected internal Vector2 CreatebuildingSize { get; set; }

    /// <summary>Adds the marks for moving a building, and its range. If the building has the marks already, shows them.</summary>
    /// <param name="colorG">Template of the green mark, for places where the building can stand.</param>
    /// <param name="colorR">Template of the red mark, for places where it can't.</param>
    public void OpenGridColor(SceneObject parentGo, SceneObject colorG, SceneObject colorR, Vector2 buildingSize, int buildingID, int level)
    {
        if (Find(parentGo, BuildingParts.GroundMarks) is var existing && existing != null)
        {
            existing.SetActive(true);
            return;
        }
        var marks = new SceneObject(_marksName, new Transform(), parentGo.Transform.Find(BuildingParts.ModelParent));
        marks.Transform.LocalPosition = new Vector3(0, -_liftHeight, 0);
        foreach (var template in (ReadOnlySpan<SceneObject>)[colorG, colorR])
        {
            var mark = SceneObject.Instantiate(template, marks.Transform);
            mark.Name = template.Name;
            mark.Transform.LocalPosition = Vector3.Zero;
            mark.Transform.LocalRotation = Quaternion.Identity;
            mark.Transform.LocalScale = new Vector3(buildingSize.X / 2, 1, buildingSize.Y / 2);
            mark.SetActive(false);
        }
        CreatebuildingSize = buildingSize;
        if (parentGo.Transform.Find(BuildingParts.Range) == null) // a hero camp with a raised flag has one already
        {
            AddRange(parentGo);
            SetDistancent(parentGo, buildingID, level);
        }
    }

    /// <summary>Shows the green or the red mark of a building, and hides the building's plot.</summary>
    /// <param name="color">Template of the mark.</param>
    public void SetColor(SceneObject parentGo, SceneObject color)
    {
        var marks = parentGo.Transform.Find(BuildingParts.GroundMarks);
        for (var i = 0; marks != null && i < marks.ChildCount; i++)
        {
            marks.Child(i).Owner.SetActive(marks.Child(i).Owner.Name == color.Name);
        }
        Show(parentGo, BuildingParts.Plot, false);
    }

    /// <summary>Returns the name of the mark that <see cref="SetColor"/> has shown last; empty if there is none.</summary>
    public string GetColorName(SceneObject parentGo)
    {
        var marks = parentGo.Transform.Find(BuildingParts.GroundMarks);
        for (var i = 0; marks != null && i < marks.ChildCount; i++)
        {
            if (marks.Child(i).Owner.ActiveSelf)
            {
                return marks.Child(i).Owner.Name;
            }
        }
        return "";
    }

    /// <summary>Shows or hides the marks of a building. Its plot is visible while they are hidden.</summary>
    public void SetColorActive(SceneObject parentGo, bool isShown)
    {
        Show(parentGo, BuildingParts.GroundMarks, isShown);
        Show(parentGo, BuildingParts.Plot, !isShown);
    }

    /// <summary>Adds the landing mark to a building in a battle: a red area where heroes can't land. It is hidden at first.</summary>
    /// <param name="isMyPlot">Whether the building is the player's own. It gets no red area then, only an empty parent.</param>
    public void AddColorPlace(SceneObject parentGo, Vector2 buildingSize, bool isMyPlot)
    {
        var parent = new SceneObject(BuildingParts.LandingMark, new Transform(), parentGo.Transform);
        parent.Transform.LocalPosition = new Vector3(0, 0.3f, 0);
        if (!isMyPlot)
        {
            var zone = ResourcesMgr.GetGrid(_forbiddenLandingAreaAsset, parent.Transform);
            zone.Transform.LocalPosition = new Vector3(0.7f, 0, 0.7f);
            zone.Transform.LocalScale = new Vector3(buildingSize.X / 2, 1, buildingSize.Y / 2);
            zone.Name = parentGo.Name;
        }
        parent.SetActive(false);
    }

    /// <summary>Sets the sizes of the rings that show a building's range, according to its skill at a level.</summary>
    public void SetDistancent(SceneObject parentGo, int buildingID, int level)
    {
        CreatebuildingSize = InfoOf(buildingID) is { } info ? new Vector2(info.Width, info.Height) : CreatebuildingSize;
        var rows = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID)?.BuildingLevelInfoList;
        level = Math.Max(level, 0); // the level is -1 during the construction, when the range of level 0 is shown
        var skill = rows != null && level < rows.Count && rows[level].BasicSkill > 0
            ? SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(rows[level].BasicSkill)
            : null;
        ScaleRing(parentGo, _outerRing, StepsOf(skill?.MaxCastDistance ?? 0));
        ScaleRing(parentGo, _innerRing, StepsOf(skill?.MinCastDistance ?? 0));
    }

    /// <summary>Converts a range from the tables into steps, see <see cref="RangeStep"/>.</summary>
    protected virtual float StepsOf(int range) => range / RangeStep;

    /// <summary>Shows or hides a building's range.</summary>
    /// <param name="building">The kind of the building; 0 to keep the range's size.</param>
    public virtual void fightDistancentShow(SceneObject? go, bool show, int building, int level)
    {
        if (go == null || go.Transform.Find(BuildingParts.Range) == null)
        {
            return;
        }
        if (building != 0 && show)
        {
            SetDistancent(go, building, level);
        }
        Show(go, BuildingParts.Range, show);
    }

    /// <summary>Raises or lowers the flag of a hero camp.</summary>
    /// <param name="form">0 to lower the flag, any other value to raise it.</param>
    /// <param name="panelGo">Parent of all buildings.</param>
    public void SetFlagForm(int serverId, int form, SceneObject panelGo)
    {
        if ((MapData.GetInstance().GetLiftedBuilding(serverId) ?? Grid.Find(serverId)) is not { } record)
        {
            return;
        }
        record.form = form;
        if (BuildingIdentity.Find(panelGo.Transform, serverId) is var building && building != null)
        {
            ShowForm(building, record.buildingID, record.level, form);
        }
    }

    /// <summary>Raises or lowers the flag on the object of a hero camp, and sets the size of its range.</summary>
    /// <param name="form">0 to lower the flag, any other value to raise it.</param>
    internal void ShowForm(SceneObject building, int buildingID, int level, int form)
    {
        if (form != 0 && building.Transform.Find(BuildingParts.Range) == null)
        {
            AddRange(building);
            ScaleRing(building, _innerRing, steps: 0);
        }
        var info = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(buildingID, level);
        var range = info?.aBuildingLevelInfo.Favorite ?? 0; // Favorite is the camp's range, despite its name
        ScaleRing(building, _outerRing, form == 0 ? 0 : range / RangeStep);
        if (Find(building, BuildingParts.Model) is var model && model != null)
        {
            ChangeFlagMark(model, form == 0 ? 1 : 2);
        }
    }

    /// <summary>Raises or lowers the flag on the model of a hero camp.</summary>
    /// <param name="state">1 for a lowered flag, 2 for a raised one. Shaders get this value, too.</param>
    public static void ChangeFlagMark(SceneObject model, int state)
    {
        const int lowered = 1;
        SetOnModel(model, _flagged, state);
        Show(model, "Flag", state != lowered);
    }

    /// <summary>Marks a model as the player's. The shaders don't use the mark yet.</summary>
    public void ChangeCampColor(SceneObject model) => SetOnModel(model, _side, 1); // 1 is the player's side

    /// <summary>Adds the rings of the range to a building. They are hidden at first.</summary>
    private static void AddRange(SceneObject building)
    {
        var ring = ResourcesMgr.GetGrid(_rangeRingAsset, building.Transform);
        ring.Name = BuildingParts.Range;
        ring.Transform.LocalPosition = new Vector3(0, 1, 0);
        ring.Transform.LocalRotation = Quaternion.Identity;
        ring.SetActive(false);
    }

    /// <summary>Sets the size of a ring that shows a building's range.</summary>
    private static void ScaleRing(SceneObject building, string ring, float steps)
    {
        if (Find(building, $"{BuildingParts.Range}/{ring}") is var found && found != null)
        {
            found.Transform.LocalScale = new Vector3(steps * _ringStep, steps * _ringStep, 1);
        }
    }

    /// <summary>Sets a shader's value for all parts of a model.</summary>
    private static void SetOnModel(SceneObject? model, PropertyId name, float value)
    {
        if (model == null)
        {
            return;
        }
        var block = new PropertyBlock();
        foreach (var renderer in model.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            renderer.GetPropertyBlock(block);
            block.SetFloat(name, value);
            renderer.SetPropertyBlock(block);
        }
    }
}
