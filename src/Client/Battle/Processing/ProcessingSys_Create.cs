using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Game.Map;

namespace Vantor.Battle.Processing;

/// <summary>Creates entities on the field: islands, heroes, buildings and effects.</summary>
public sealed partial class ProcessingSys_Create : ProcessingSys<CompEvent_Create, Struct_Create>
{
    /// <summary>How many further models of an effect are created when it is shown for the first time.</summary>
    private const int _preloadCount = 3;

    [Injected] private readonly EntityFilter<CompEvent_AsyncCreate>? asyncCreateFilter = null;
    [Injected] private readonly Comp_DataMgr? comp_Data = null;
    private readonly Step<Struct_AsyncCreate> _asyncStep;

    /// <summary>Effects that are removed automatically, with the seconds until then.</summary>
    private readonly List<(int MarkId, float Seconds)> _expiringEffects = [];

    public ProcessingSys_Create() => _asyncStep = (ref action) =>
    {
        AsyncExecute(action);
        return false; // the action ends in this tick
    };

    /// <summary>Counts down the time of effects in logic frames only, so that they stay while the battle waits for the server.</summary>
    public override void Init() => Sys_FrameScheduler.FromActionTick(milliseconds =>
    {
        CountDownEffects(milliseconds * 0.001f);
        return false; // true would end the countdown
    });

    public override void Run()
    {
        Run(asyncCreateFilter!, _asyncStep);
        base.Run();
    }

    protected override void Execute(in Struct_Create action)
    {
        if (GenerateEntity(action, out var entity) is { } error)
        {
            Fail(action, error);
            return;
        }
        var model = action.model?.Invoke();
        if (action.eFunction == E_Entity.Actor) // an effect or a missile
        {
            model = model == null ? PoolOf(action)?.Rent().Transform : SetTableId(model, action.tblID);
            entity.Get<Comp_ActorNode>()!.actorTrans.SetUTransform(model);
        }
        ShowEntity(entity, action, model, model);
        Done(action, entity);

        // Informs the screen about the health and energy of the new entity.
        var message = BattleMessageEnum.Create<BattleMessageEnum.ArmyGetHit>();
        (message.playerId, message.armyId) = (action.playerID, action.armyID);
        message.Hp_FillAmount = action.hp.y > 0 ? (float)action.hp.x / action.hp.y : 0;
        message.Ep_FillAmount = action.energy.y > 0 ? (float)action.energy.x / action.energy.y : 0;
        MessageBroker.Default.Publish(message);
    }

    /// <summary>Creates an entity whose model is loaded later. The action is done at once, without the model.</summary>
    private void AsyncExecute(in Struct_AsyncCreate action)
    {
        if (GenerateEntity(action.creation, out var entity) is { } error)
        {
            Fail(action, error);
            return;
        }
        if (action.eEntityType is E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon)
        {
            entity.Get<Comp_Subjection>()!.skinID = LookOfLevel(action.creation);
        }
        (action.eEntityType == E_Entity.Actor ? Async_GenerateActor(entity, action) : ShowLater(entity, action)).Forget();
        Done(action, entity);
    }

    /// <summary>Creates the entity with everything except its model. Returns null, or the error.</summary>
    private ErrorMsgEnum.ErrorMsg? GenerateEntity(in Struct_Create action, out Entity entity)
    {
        entity = default;
        if (action.markID <= 0)
        {
            return ErrorMsgEnum.NULL_ENTITY(action.markID);
        }
        entity = BattleScheduler.NewEntity(action.eFunction, out var identity);
        identity.MarkID = action.markID;
        identity.Name = action.name ?? "";
        switch (action.eFunction)
        {
            case E_Entity.Home:
                GenerateHome(entity, action);
                return null;
            case E_Entity.Build:
                GenerateBuilding(entity, identity, action);
                return null;
            case E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon:
                GenerateHero(entity, identity, action);
                return null;
            case E_Entity.Actor:
                GenerateActor(entity, action);
                return null;
            default:
                return ErrorMsgEnum.INVALID_ENUM(action.eFunction);
        }
    }

    /// <param name="node">The object that determines the position of an effect: the model itself, or its parent.</param>
    private void ShowEntity(Entity entity, in Struct_Create action, Transform? model, Transform? node)
    {
        if (model == null || node == null)
        {
            return;
        }
        switch (action.eFunction)
        {
            case E_Entity.Build:
                SpawnBuildingGO(entity, action, model);
                break;
            case E_Entity.Hero or E_Entity.Soldier or E_Entity.Summon:
                SpawnHeroGO(entity, action, model);
                break;
            case E_Entity.Actor:
                SpawnEffectOrBulletGO(entity, action, model, node);
                break;
        }
    }

    /// <summary>Loads the model of a unit, such as a hero or a building, and shows the unit with it.</summary>
    private async Task ShowLater(Entity entity, Struct_AsyncCreate action)
    {
        var model = action.model == null ? null : await action.model();
        if (entity.IsAlive)
        {
            ShowEntity(entity, action.creation, model, model);
        }
        else if (model != null)
        {
            Sys_ActorPoolMgr.ReturnActor(model.Owner.GetOrAddComponent<Actor>());
        }
    }

    /// <summary>Gives an effect an empty object at once, and adds the model as soon as it is loaded.</summary>
    private async Task Async_GenerateActor(Entity entity, Struct_AsyncCreate action)
    {
        if (Sys_ActorPoolMgr.GetEObjPool() is not { } carriers)
        {
            return;
        }
        var carrier = carriers.New_EObj();
        carrier.Reset();
        entity.Get<Comp_ActorNode>()!.actorTrans.SetUTransform(carrier);
        Transform? model = null;
        if (action.model != null)
        {
            model = SetTableId(await action.model(), action.creation.tblID);
        }
        else if (PoolOf(action.creation) is { } pool)
        {
            model = (await pool.RentAsync()).Transform;
        }
        if (model == null)
        {
            return;
        }
        if (carrier == null || !entity.IsAlive)
        {
            Sys_ActorPoolMgr.ReturnActor(model.Owner.GetOrAddComponent<Actor>()); // the effect was destroyed meanwhile
            return;
        }
        model.SetParent(carrier, keepWorld: false);
        model.Reset();
        ShowEntity(entity, action.creation, model, carrier);
        if (action.autoDestroyTimer > 0)
        {
            _expiringEffects.Add((action.creation.markID, action.autoDestroyTimer));
        }
    }

    private static ActorPool? PoolOf(in Struct_Create action) => Sys_ActorPoolMgr.GetPool(action.tblID, preloadCnt: _preloadCount);

    /// <summary>Sets the table id on a model that the caller has provided, so that it is treated like a pooled one.</summary>
    private static Transform? SetTableId(Transform? model, int tblID)
    {
        if (model != null)
        {
            model.Owner.GetOrAddComponent<Actor>().tableID = tblID;
        }
        return model;
    }

    /// <summary>Returns the number of the entity's look: 1 for level 0, and so on.</summary>
    private static int LookOfLevel(in Struct_Create action) => Math.Max(action.level, 0) + 1;

    private void CountDownEffects(float seconds)
    {
        for (var i = _expiringEffects.Count - 1; i >= 0; i--)
        {
            var (markId, secondsLeft) = _expiringEffects[i];
            _expiringEffects[i] = (markId, secondsLeft - seconds);
            if (secondsLeft <= seconds)
            {
                ProcessingSys_DestroyEntity.DestroyOnNextRun(markId);
                _expiringEffects.RemoveAt(i);
            }
        }
    }

    /// <summary>Creates an island. Its buildings and the heroes on it become its children and move with it.</summary>
    private static void GenerateHome(Entity entity, in Struct_Create action)
    {
        AddBaseComponents(entity, action);
        entity.Add<Comp_HomeNode>();
        var node = new SceneObject($"HomeNode:{action.markID}", new Transform()).Transform;
        node.Position = MapFight.GetInstance().GetMapPosition(action.gridPos.x, action.gridPos.y);
        var field = Sys_DataMgr.Get_BattleFieldEntity().Get<Comp_ActorNode>()?.actorTrans.uTransform;
        node.SetParent(field);
        node.Owner.SetActive(action.enable);
        entity.Add<Comp_ActorNode>().actorTrans.SetUTransform(node);
    }

    /// <summary>Adds the components of an effect or a missile to its entity.</summary>
    private static void GenerateActor(Entity entity, in Struct_Create action)
    {
        AddBaseComponents(entity, action);
        entity.Add<Comp_ActorNode>();
    }

    /// <summary>Places an effect or a missile at its owner, and adds its offset.</summary>
    private static void SpawnEffectOrBulletGO(Entity entity, in Struct_Create action, Transform model, Transform node)
    {
        var owner = Sys_DataMgr.Get_Entity(action.ownerMarkID, E_Entity.eNull); // eNull: of any kind
        SetSideColor(model, owner.Get<Comp_BattleUnit>()?.eCampSide ?? action.eCampSide);
        PlaceAt(entity, entity.Get<Comp_ActorNode>()!.actorTrans, owner, action);
        node.Position += action.offset;
        node.Owner.SetActive(action.enable);
    }

    /// <summary>Moves an effect to a point on its owner's model, or to the owner itself. With <c>isHang</c>, the effect then moves along.</summary>
    private static void PlaceAt(Entity entity, ActorTrans actor, Entity owner, in Struct_Create action)
    {
        if (!owner.IsAlive)
        {
            return;
        }
        var parent = owner.Get<Comp_ActorNode>()?.actorTrans.uTransform;
        if (parent != null)
        {
            var hangPoints = owner.Get<Comp_HangPoint>();
            var point = hangPoints?.GetHangPoint(action.eHangPoint, action.socketPath);
            point = point == null ? parent : point;
            // Without hang points, the effect moves along with the owner itself.
            if (action.isHang && !actor.Hang2Ornament(hangPoints, action.eHangPoint, action.socketPath, entity))
            {
                actor.SetParent(parent);
            }
            actor.Pos = point.Position;
            actor.Rot = point.Rotation;
        }
        actor.Scale = Vector3.One;
    }

    private static void AddBaseComponents(Entity entity, in Struct_Create action)
    {
        var subjection = entity.Add<Comp_Subjection>();
        subjection.playerID = action.playerID;
        subjection.armyID = action.armyID;
        subjection.tableID = action.tblID;
        if (action.eFunction == E_Entity.Actor)
        {
            subjection.skinID = LookOfLevel(action);
            return;
        }
        var unit = entity.Add<Comp_BattleUnit>();
        unit.eCampSide = action.eCampSide;
        unit.gridPositon = action.gridPos;
        unit.curDir = action.eDir;
        unit.marchingType = action.eMarchingType;
        unit.eSubType = action.eSubType;
        unit.core = action.core;
    }
}
