using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Widgets;
using Vantor.Game.Map;
using Vantor.Render;

namespace Vantor.Battle.Processing;

/// <content>Those who fight.</content>
public sealed partial class ProcessingSys_Create
{
    /// <summary>A building that only its owner sees, on bare ground.</summary>
    private const int _hidden = 5;
    private const int _core = 1;

    /// <summary>A building stands on a plot, which is an entity of its own.</summary>
    private void GenerateBuilding(Entity entity, Comp_Entity known, in Struct_Create action)
    {
        var info = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(action.tblID);
        var plot = AddPlot(action, info?.Width ?? 0, out var ground);
        known.ParentMarkID = ground.MarkID;
        var homeEntity = Sys_DataMgr.Get_HomeEntity(action.playerID);
        if (homeEntity.Get<Comp_HomeNode>() is { } home)
        {
            home.coreBuildinMarkID = action.eSubType == _core ? action.markID : home.coreBuildinMarkID;
            home.buildingMarkIDs.Add(action.markID);
            home.plotMarkIDs.Add(ground.MarkID);
            ground.ParentMarkID = action.playerID;
            plot.SetParent(homeEntity.Get<Comp_ActorNode>()?.actorTrans.uTransform);
        }
        var model = AddFighter(entity, action, info?.Quality ?? 0);
        if (model == null)
        {
            return;
        }
        model.SetParent(plot, keepWorld: false);
        model.LocalPosition = Vector3.Zero;
        model.LocalScale = new Vector3(BattleLook.BuildingSize);
        var isHidden = action.eSubType == _hidden;
        var owner = comp_Data!.roleDatas.GetValueOrDefault(action.playerID);
        MapFight.GetInstance().OpenGridPlot(
            owner?.userID ?? 0, plot.Owner, ground.MarkID, action.tblID, new Vector2(action.gridPos.x, action.gridPos.y), isHidden);
        model.Owner.SetActive(isHidden ? owner?.userID == comp_Data.ownerUID : action.enable);
    }

    private static Transform AddPlot(in Struct_Create action, int size, out Comp_Entity ground)
    {
        var plot = BattleScheduler.NewEntityWith<Comp_ActorNode>(E_Entity.Plot, out ground, out var actor);
        ground.Name = $"Plot_{ground.MarkID}";
        Describe(plot, action);
        var unit = plot.Add<Comp_BattleUnit>();
        unit.b_IsPlacable = action.eCampSide == E_CampSide.Player_Side;
        unit.size = size;
        actor.actorTrans.SetUTransform(new SceneObject("ParentGO", new Transform()).Transform);
        return actor.actorTrans.uTransform!;
    }

    /// <summary>Whoever walks stands on his home and goes along with it; whoever flies is above the field.</summary>
    private void GenerateHero(Entity entity, Comp_Entity known, in Struct_Create action)
    {
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(action.tblID);
        var ground = default(Entity);
        var homeEntity = Sys_DataMgr.Get_HomeEntity(action.playerID);
        if (homeEntity.Get<Comp_HomeNode>() is { } home)
        {
            home.heroMarkIDs.Add(action.markID);
            ground = action.eMarchingType == E_MarchingType.Flight ? Sys_DataMgr.Get_BattleFieldEntity() : homeEntity;
            known.ParentMarkID = ground.Get<Comp_Entity>()?.MarkID ?? known.ParentMarkID;
        }
        var movement = entity.Add<Comp_Movement>();
        movement.landId = Math.Max(known.ParentMarkID, 0);
        var model = AddFighter(entity, action, info?.Quality ?? 0);
        entity.Get<Comp_BattleUnit>()!.eRace = info?.Race ?? 0;
        if (model == null)
        {
            return;
        }
        FigureLook.AddContour(model.Owner);
        model.Owner.GetOrAddComponent<HitFlash>();
        model = GivePlace(entity.Get<Comp_ActorNode>()!, model, $"Hero_{action.markID}");
        model.LocalScale = new Vector3(BattleLook.FigureSize);
        model.SetParent(ground.Get<Comp_ActorNode>()?.actorTrans.uTransform);
        model.EulerAngles = new Vector3(0, Utility.Get_RotAngleY_ByDir((short)action.eDir), 0);
        model.Position = new Vector3(action.gridPos.x * GridMath.gridSize.X, model.Position.Y, action.gridPos.y * GridMath.gridSize.Y);
        movement.targetPos = model.Position;
        AddHeroCampRing(entity, action);
        model.Owner.SetActive(action.enable);
    }

    /// <summary>The place is what counts; the figure in it can step aside.</summary>
    private static Transform GivePlace(Comp_ActorNode actor, Transform figure, string name)
    {
        var place = new SceneObject(name, new Transform()).Transform;
        place.Position = figure.Position;
        figure.SetParent(place, false);
        figure.Reset();
        actor.Figure = figure;
        actor.actorTrans.SetUTransform(place);
        return place;
    }

    /// <returns>The model, or null.</returns>
    private Transform? AddFighter(Entity entity, in Struct_Create action, int quality)
    {
        Describe(entity, action);
        entity.Add<Comp_BuffList>();
        var attribute = entity.Add<Comp_Attribute>();
        attribute.star = action.star;
        attribute.quality = quality;
        attribute.level = action.level;
        attribute.CurHp = action.hp.x;
        attribute.Hp = action.hp.y;
        (attribute.CurEnergy, attribute.Energy) = action.energy;
        attribute.Publish(entity.Get<Comp_Subjection>()!);
        var animation = entity.Add<Comp_Animation>();
        animation.animTblId = action.tblID;
        var hangPoints = entity.Add<Comp_HangPoint>();
        var actor = entity.Add<Comp_ActorNode>();
        var model = action.model?.Invoke();
        if (model != null)
        {
            actor.actorTrans.SetUTransform(model);
            animation.m_Animator = model.Owner.GetComponentInChildren<Animator>();
            hangPoints.InitHangingComp(model);
            ChangeCampColor(model, action.eCampSide);
            InitAttributeComponent(attribute, hangPoints, action);
        }
        return model;
    }
}
