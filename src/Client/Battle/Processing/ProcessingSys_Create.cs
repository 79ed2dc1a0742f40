using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Game.Map;

namespace Vantor.Battle.Processing;

/// <summary>Puts everything on the field that has a number of its own. The result is the new entity.</summary>
public sealed partial class ProcessingSys_Create : ProcessingSys<CompEvent_Create, Struct_Create>
{
    private const int _preloaded = 3;

    private readonly Comp_DataMgr? comp_Data = null;

    protected override void Execute(in Struct_Create action)
    {
        if (action.markID <= 0 || (action.ownerMarkID > 0 && FindActor(action.ownerMarkID) == null))
        {
            Fail(action); // nobody wants an effect on someone who has gone
            return;
        }
        var entity = BattleScheduler.NewEntity(action.eFunction, out var known);
        known.MarkID = action.markID;
        known.Name = action.name ?? "";
        switch (action.eFunction)
        {
            case E_Entity.Home:
                GenerateHome(entity, action);
                break;
            case E_Entity.Build:
                GenerateBuilding(entity, known, action);
                break;
            case E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon:
                GenerateHero(entity, known, action);
                break;
            case E_Entity.Actor:
                GenerateActor(entity, action);
                break;
            default:
                entity.Destroy();
                Fail(action);
                return;
        }
        Done(action, entity);
    }

    /// <summary>Buildings and ground units will stand below it, and go along with it.</summary>
    private static void GenerateHome(Entity entity, in Struct_Create action)
    {
        Describe(entity, action);
        entity.Add<Comp_HomeNode>();
        var place = new SceneObject($"HomeNode:{action.markID}", new Transform()).Transform;
        place.Position = MapFight.GetInstance().GetMapPosition(action.gridPos.x, action.gridPos.y);
        var field = Sys_DataMgr.Get_BattleFieldEntity().Get<Comp_ActorNode>()?.actorTrans.uTransform;
        place.SetParent(field);
        place.Owner.SetActive(action.enable);
        entity.Add<Comp_ActorNode>().actorTrans.SetUTransform(place);
    }

    /// <summary>An effect or a shot, in most cases at somebody.</summary>
    private void GenerateActor(Entity entity, in Struct_Create action)
    {
        Describe(entity, action);
        var actor = entity.Add<Comp_ActorNode>();
        var model = action.model?.Invoke();
        model = model == null ? Sys_ActorPoolMgr.GetPool(action.tblID, preloadCnt: _preloaded)?.Rent().Transform : model;
        if (model == null)
        {
            return;
        }
        actor.actorTrans.SetUTransform(model);
        var owner = Sys_DataMgr.Get_Entity(action.ownerMarkID, E_Entity.eNull);
        ChangeCampColor(model, owner.Get<Comp_BattleUnit>()?.eCampSide ?? action.eCampSide);
        PlaceAt(entity, actor.actorTrans, owner, action);
        model.Position += action.offset;
        model.Owner.SetActive(action.enable);
        if (action.autoDestroyTimer > 0)
        {
            ProcessingSys_DestroyEntity.OrderLater(action.markID, action.autoDestroyTimer);
        }
    }

    private static void PlaceAt(Entity entity, ActorTrans actor, Entity owner, in Struct_Create action)
    {
        var hangPoints = owner.Get<Comp_HangPoint>();
        var place = owner.Get<Comp_ActorNode>()?.actorTrans.uTransform;
        if (place == null)
        {
            return;
        }
        var point = hangPoints?.GetHangPoint(action.eHangPoint, action.socketPath);
        point = point == null ? place : point;
        if (action.isHang && !actor.Hang2Ornament(hangPoints, action.eHangPoint, action.socketPath, entity))
        {
            actor.SetParent(place);
        }
        actor.Pos = point.Position;
        actor.Rot = point.Rotation;
        actor.Scale = Vector3.One;
    }

    private static void Describe(Entity entity, in Struct_Create action)
    {
        var owner = entity.Add<Comp_Subjection>();
        owner.playerID = action.playerID;
        owner.armyID = action.armyID;
        owner.tableID = action.tblID;
        if (action.eFunction != E_Entity.Actor)
        {
            var unit = entity.Add<Comp_BattleUnit>();
            unit.eCampSide = action.eCampSide;
            unit.gridPositon = action.gridPos;
            unit.curDir = action.eDir;
            unit.marchingType = action.eMarchingType;
            unit.eSubType = action.eSubType;
            unit.core = action.core;
        }
    }
}
