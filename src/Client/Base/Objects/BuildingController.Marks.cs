using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>Whether a building may stand where it is held, how far it reaches, and whose it is.</content>
public partial class BuildingController
{
    private const int _rangeRing = 228;
    private const int _redZone = 29;
    private const string _outerRing = "fx_sce_warning_blueA";
    private const string _innerRing = "fx_sce_warning_blueB";

    /// <summary>Half a ring's breadth, in the world, for each step of a range.</summary>
    private const float _ringStep = 4.45f;

    /// <summary>The least height at which the lift holds a building: its marks stay on the ground.</summary>
    private const float _liftHeight = 0.35f;

    /// <summary>A step of a range, as the tables count.</summary>
    protected const float RangeStep = 1500;

    private static readonly PropertyId _camp = "_CampSide";
    private static readonly PropertyId _flagged = "_U";

    /// <summary>The cells of the building that is new, or was prepared last for being moved.</summary>
    protected internal Vector2 CreatebuildingSize { get; set; }

    /// <summary>Gives a building its green and its red mark, and its range.</summary>
    public void OpenGridColor(SceneObject parentGo, SceneObject colorG, SceneObject colorR, Vector2 buildingSize, int buildingID, int level)
    {
        if (Find(parentGo, BuildingParts.Marks) is var known && known != null)
        {
            known.SetActive(true);
            return;
        }
        var marks = new SceneObject("IsCreateGD", new Transform(), parentGo.Transform.Find(BuildingParts.Lift));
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
        if (parentGo.Transform.Find(BuildingParts.Range) == null) // a marked camp has one already
        {
            AddRange(parentGo);
            SetDistancent(parentGo, buildingID, level);
        }
    }

    /// <summary>Shows the mark that is named like this template.</summary>
    public void SetColor(SceneObject parentGo, SceneObject color)
    {
        var marks = parentGo.Transform.Find(BuildingParts.Marks);
        for (var i = 0; marks != null && i < marks.ChildCount; i++)
        {
            marks.Child(i).Owner.SetActive(marks.Child(i).Owner.Name == color.Name);
        }
        Show(parentGo, BuildingParts.Plot, false);
    }

    /// <summary>The name of the mark that is shown, or empty.</summary>
    public string GetColorName(SceneObject parentGo)
    {
        var marks = parentGo.Transform.Find(BuildingParts.Marks);
        for (var i = 0; marks != null && i < marks.ChildCount; i++)
        {
            if (marks.Child(i).Owner.ActiveSelf)
            {
                return marks.Child(i).Owner.Name;
            }
        }
        return "";
    }

    public void SetColorActive(SceneObject parentGo, bool isShown)
    {
        Show(parentGo, BuildingParts.Marks, isShown);
        Show(parentGo, BuildingParts.Plot, !isShown);
    }

    /// <summary>Where heroes can't land, around an opponent's building.</summary>
    public void AddColorPlace(SceneObject parentGo, Vector2 buildingSize, bool isMyPlot)
    {
        var place = new SceneObject("IsCreateGD", new Transform(), parentGo.Transform);
        place.Transform.LocalPosition = new Vector3(0, 0.3f, 0);
        if (!isMyPlot)
        {
            var zone = ResourcesMgr.GetGrid(_redZone, place.Transform);
            zone.Transform.LocalPosition = new Vector3(0.7f, 0, 0.7f);
            zone.Transform.LocalScale = new Vector3(buildingSize.X / 2, 1, buildingSize.Y / 2);
            zone.Name = parentGo.Name;
        }
        place.SetActive(false);
    }

    /// <summary>Fits the range to a building's skill at a level.</summary>
    public void SetDistancent(SceneObject parentGo, int buildingID, int level)
    {
        CreatebuildingSize = InfoOf(buildingID) is { } info ? new Vector2(info.Width, info.Height) : CreatebuildingSize;
        var rows = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID)?.BuildingLevelInfoList;
        level = Math.Max(level, 0); // what is still being built reaches as far as it will
        var skill = rows != null && level < rows.Count && rows[level].BasicSkill > 0
            ? SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(rows[level].BasicSkill)
            : null;
        ScaleRing(parentGo, _outerRing, StepsOf(skill?.MaxCastDistance ?? 0));
        ScaleRing(parentGo, _innerRing, StepsOf(skill?.MinCastDistance ?? 0));
    }

    /// <summary>How many steps of a range this is.</summary>
    protected virtual float StepsOf(int range) => range / RangeStep;

    /// <param name="building">0 leaves the range as it is.</param>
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

    /// <summary>Shows the state of a hero's base; 0 is the usual one.</summary>
    public void SetFlagForm(int serverId, int form, SceneObject panelGo)
    {
        var data = MapData.GetInstance();
        if ((data.Lifted(serverId) ?? data.FindBuilding(serverId)) is not { } cell)
        {
            return;
        }
        cell.form = form;
        if (StandingBuilding.Find(panelGo.Transform, serverId) is var building && building != null)
        {
            ShowForm(building, cell.buildingID, cell.level, form);
        }
    }

    internal void ShowForm(SceneObject building, int buildingID, int level, int form)
    {
        if (form != 0 && building.Transform.Find(BuildingParts.Range) == null)
        {
            AddRange(building);
            ScaleRing(building, _innerRing, 0);
        }
        var info = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(buildingID, level);
        ScaleRing(building, _outerRing, form == 0 ? 0 : (info?.aBuildingLevelInfo.Favorite ?? 0) / RangeStep);
        if (FindBuilding(building) is var model && model != null)
        {
            ChangeFlagMark(model, form);
        }
    }

    /// <summary>A camp's flag is raised while its heroes have orders of their own.</summary>
    /// <param name="form">0 for the usual one.</param>
    public static void ChangeFlagMark(SceneObject model, int form)
    {
        SetOnModel(model, _flagged, form == 0 ? 1 : 2);
        Show(model, "Flag", form != 0);
    }

    public void ChangeCampColor(SceneObject model) => SetOnModel(model, _camp, 1);

    private static void AddRange(SceneObject building)
    {
        var ring = ResourcesMgr.GetGrid(_rangeRing, building.Transform);
        ring.Name = BuildingParts.Range;
        ring.Transform.LocalPosition = new Vector3(0, 1, 0);
        ring.Transform.LocalRotation = Quaternion.Identity;
        ring.SetActive(false);
    }

    private static void ScaleRing(SceneObject building, string ring, float steps)
    {
        if (Find(building, $"{BuildingParts.Range}/{ring}") is var found && found != null)
        {
            found.Transform.LocalScale = new Vector3(steps * _ringStep, steps * _ringStep, 1);
        }
    }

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
