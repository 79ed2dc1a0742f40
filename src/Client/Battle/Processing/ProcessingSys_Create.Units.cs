using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Widgets;
using Vantor.Game.Map;
using Vantor.Render;

namespace Vantor.Battle.Processing;

/// <content>
/// The part for entities that fight: buildings and heroes. Soldiers and summoned entities are created like heroes. First, a Generate method gives the entity
/// its components. When the model has been loaded, a Spawn method places it on the field.
/// </content>
public sealed partial class ProcessingSys_Create
{
    /// <summary>The subtype of small buildings, which stand on other buildings.</summary>
    private const int _smallBuildingSubType = 5;
    private const int _coreSubType = 1;

    /// <summary>Adds the components of a building to its entity, and creates its plot, which is an entity of its own.</summary>
    private static void GenerateBuilding(Entity entity, Comp_Entity identity, in Struct_Create action)
    {
        var info = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(action.tblID);
        var plot = AddPlot(action, out var plotIdentity);
        identity.ParentMarkID = plotIdentity.MarkID;
        var homeEntity = Sys_DataMgr.Get_HomeEntity(action.playerID);
        if (homeEntity.Get<Comp_HomeNode>() is { } home)
        {
            home.coreBuildinMarkID = action.eSubType == _coreSubType ? action.markID : home.coreBuildinMarkID;
            home.buildingMarkIDs.Add(action.markID);
            home.plotMarkIDs.Add(plotIdentity.MarkID);
            plotIdentity.ParentMarkID = action.playerID; // the mark id of an island is its player's id
            plot.Get<Comp_ActorNode>()!.actorTrans.SetParent(homeEntity.Get<Comp_ActorNode>()?.actorTrans.uTransform);
        }
        AddUnitComponents(entity, action, info?.Quality ?? 0);
        foreach (var unit in (ReadOnlySpan<Comp_BattleUnit>)[plot.Get<Comp_BattleUnit>()!, entity.Get<Comp_BattleUnit>()!])
        {
            unit.b_IsPlacable = action.eCampSide == E_CampSide.Player_Side; // players put heroes on their own island
            unit.size = info?.Width ?? 0;
        }
    }

    /// <summary>Places the model of a building on its plot, and the plot on the island.</summary>
    private void SpawnBuildingGO(Entity entity, in Struct_Create action, Transform model)
    {
        var plotId = entity.Get<Comp_Entity>()!.ParentMarkID;
        var plot = Sys_DataMgr.Get_Entity(plotId, E_Entity.Plot).Get<Comp_ActorNode>()!.actorTrans.uTransform!;
        ShowUnitModel(entity, action, model);
        model.SetParent(plot, keepWorld: false);
        model.LocalPosition = Vector3.Zero;
        model.LocalScale = new Vector3(BattleLook.BuildingSize);
        var isSmallBuilding = action.eSubType == _smallBuildingSubType;
        var owner = comp_Data!.roleDatas.GetValueOrDefault(action.playerID);
        MapFight.GetInstance().OpenGridPlot( // moves the plot to its place, and adds the ground
            owner?.userID ?? 0, plot.Owner, plotId, action.tblID, new Vector2(action.gridPos.x, action.gridPos.y), isSmallBuilding);
        model.Owner.SetActive(isSmallBuilding ? owner?.userID == comp_Data.ownerUID : action.enable); // ownerUID is the local player
    }

    /// <summary>Creates the entity of a building's plot.</summary>
    /// <param name="identity">The component with the plot's mark id.</param>
    private static Entity AddPlot(in Struct_Create action, out Comp_Entity identity)
    {
        var plot = BattleScheduler.NewEntityWith<Comp_ActorNode>(E_Entity.Plot, out identity, out var actor);
        identity.Name = $"Plot_{identity.MarkID}";
        AddBaseComponents(plot, action);
        actor.actorTrans.SetUTransform(new SceneObject("ParentGO", new Transform()).Transform);
        return plot;
    }

    /// <summary>Adds a hero's components.</summary>
    private static void GenerateHero(Entity entity, Comp_Entity identity, in Struct_Create action)
    {
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(action.tblID);
        if (Sys_DataMgr.Get_HomeEntity(action.playerID).Get<Comp_HomeNode>() is { } home)
        {
            home.heroMarkIDs.Add(action.markID);
            identity.ParentMarkID = ParentOf(action).Get<Comp_Entity>()?.MarkID ?? identity.ParentMarkID;
        }
        var movement = entity.Add<Comp_Movement>();
        movement.landId = Math.Max(identity.ParentMarkID, 0); // ParentMarkID is -1 if nothing carries the hero
        movement.speed = 0; // the component is reused, and may still have the speed of another entity
        AddUnitComponents(entity, action, info?.Quality ?? 0);
        entity.Get<Comp_BattleUnit>()!.eRace = info?.Race ?? 0;
    }

    private void SpawnHeroGO(Entity entity, in Struct_Create action, Transform model)
    {
        ShowUnitModel(entity, action, model);
        HeroLook.AddContour(model.Owner);
        model.Owner.GetOrAddComponent<HitFlash>();
        var node = AddPositionNode(entity.Get<Comp_ActorNode>()!, model, $"Hero_{action.markID}");
        node.LocalScale = new Vector3(BattleLook.HeroSize);
        node.SetParent(ParentOf(action).Get<Comp_ActorNode>()?.actorTrans.uTransform);
        node.EulerAngles = new Vector3(0, Utility.Get_RotAngleY_ByDir((short)action.eDir), 0);
        node.Position = new Vector3(action.gridPos.x * GridMath.gridSize.X, node.Position.Y, action.gridPos.y * GridMath.gridSize.Y);
        entity.Get<Comp_Movement>()!.targetPos = node.Position;
        AddHeroCampRing(entity, action);
        node.Owner.SetActive(action.enable);
    }

    /// <summary>
    /// Returns the entity that carries a hero: the player's island or, if the hero flies, the field. Returns an empty one if the player has no island.
    /// </summary>
    private static Entity ParentOf(in Struct_Create hero)
    {
        var home = Sys_DataMgr.Get_HomeEntity(hero.playerID);
        return hero.eMarchingType switch
        {
            E_MarchingType.Ground => home,
            E_MarchingType.Flight when home.IsAlive => Sys_DataMgr.Get_BattleFieldEntity(),
            _ => default,
        };
    }

    /// <summary>Creates an object for the entity's position, and puts the model into it. The model can then be moved aside if units stand too close.</summary>
    private static Transform AddPositionNode(Comp_ActorNode actor, Transform model, string name)
    {
        var node = new SceneObject(name, new Transform()).Transform;
        node.Position = model.Position;
        model.SetParent(node, false);
        model.Reset();
        actor.MovableModel = model;
        actor.actorTrans.SetUTransform(node);
        return node;
    }

    private static void AddUnitComponents(Entity entity, in Struct_Create action, int quality)
    {
        AddBaseComponents(entity, action);
        entity.Add<Comp_BuffList>();
        var attribute = entity.Add<Comp_Attribute>();
        attribute.star = action.star;
        attribute.quality = quality;
        attribute.level = action.level;
        attribute.CurHp = action.hp.x;
        attribute.Hp = action.hp.y;
        (attribute.CurEnergy, attribute.Energy) = action.energy;
        entity.Add<Comp_Animation>().animTblId = action.tblID;
        entity.Add<Comp_HangPoint>();
        entity.Add<Comp_ActorNode>();
    }

    private void ShowUnitModel(Entity entity, in Struct_Create action, Transform model)
    {
        var hangPoints = entity.Get<Comp_HangPoint>()!;
        entity.Get<Comp_ActorNode>()!.actorTrans.SetUTransform(model);
        entity.Get<Comp_Animation>()!.m_Animator = model.Owner.GetComponentInChildren<Animator>();
        hangPoints.InitHangingComp(model);
        SetSideColor(model, action.eCampSide);
        InitAttributeComponent(entity.Get<Comp_Attribute>()!, hangPoints, action);
    }
}
