using GameUtils;
using Vantor.Battle.Components;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>Finds the entities of the current battle by their kind and their mark id, which identifies an entity in the battle.</summary>
public sealed partial class Sys_DataMgr : EcsSysSingleton<Sys_DataMgr>
{
    private const float _cameraMoveSeconds = 0.45f;
    private const float _cameraPitch = 45;

    /// <summary>The entity of the main camera, so that behaviours can move and shake it.</summary>
    private static Entity cameraEntity;

    [Injected] private readonly EntityFilter<Comp_Entity>? entityFilter = null;
    [Injected] private readonly MarkedEntities? _marks = null;
    [Injected] private readonly EntityFilter<Comp_Operation>? opFilter = null;
    [Injected] private readonly EntityFilter<Comp_TriggerMgr, Comp_MsgLogic>? battleFieldFilter = null;
    [Injected] private readonly Comp_DataMgr? comp_Data = null;

    private Sys_DataMgr()
    {
    }

    public static Entity GetCameraEntity() => cameraEntity;

    /// <summary>Returns the mark id of the camera; -1 outside of battles.</summary>
    public static int Get_MainCamera_MarkID(out Entity camera) => (camera = cameraEntity).Get<Comp_Entity>()?.MarkID ?? -1;

    /// <summary>Returns the entity with this mark id; an empty entity if there is none.</summary>
    /// <param name="kind">The kind of entity; eNull for any.</param>
    public static Entity Get_Entity(int markId, E_Entity kind)
    {
        if (singleton is not { _marks: { } marks, entityFilter: { } all })
        {
            return default;
        }
        if (!marks.IsShared(markId)) // mark ids only repeat in very long battles
        {
            var found = marks.Find(markId);
            return kind == E_Entity.eNull || found.Get<Comp_Entity>()?.eEntity == kind ? found : default;
        }
        foreach (var (entity, identity) in all)
        {
            if (identity.MarkID == markId && (kind == E_Entity.eNull || identity.eEntity == kind))
            {
                return entity;
            }
        }
        return default;
    }

    /// <summary>Returns a player's island. Its mark id is the player's number in the battle.</summary>
    public static Entity Get_HomeEntity(int playerId) => Get_Entity(playerId, E_Entity.Home);

    /// <summary>Returns the entity of the battlefield, which is the parent of the islands; an empty one outside of battles.</summary>
    public static Entity Get_BattleFieldEntity()
    {
        if (singleton.battleFieldFilter is { } fields)
        {
            foreach (var (entity, _, _) in fields)
            {
                return entity;
            }
        }
        return default;
    }

    /// <param name="kind">The kind of entity; eNull for all.</param>
    public static List<Entity> Get_AllEntity(E_Entity kind)
    {
        var entities = new List<Entity>();
        if (singleton.entityFilter is { } all)
        {
            foreach (var (entity, identity) in all)
            {
                if (kind == E_Entity.eNull || identity.eEntity == kind)
                {
                    entities.Add(entity);
                }
            }
        }
        return entities;
    }

    /// <param name="kind">The kind of entity; eNull for any.</param>
    public static List<Entity> Get_Entities(List<int> markIds, E_Entity kind)
    {
        var entities = Get_AllEntity(kind);
        entities.RemoveAll(entity => !markIds.Contains(entity.Get<Comp_Entity>()!.MarkID));
        return entities;
    }

    /// <summary>Returns what the player is doing on the battlefield, such as dragging a hero; null outside of battles.</summary>
    public static Comp_Operation? Get_CompOperation()
    {
        if (singleton.opFilter is { } operations)
        {
            foreach (var (_, operation) in operations)
            {
                return operation;
            }
        }
        return null;
    }

    public static Comp_BuffList? Get_BuffListComp(int markId) => Get_Entity(markId, E_Entity.eNull).Get<Comp_BuffList>();

    /// <summary>Returns a player's number in the battle; 0 if the player isn't there.</summary>
    public static int Get_Battle_PlayerID(ulong battleId, ulong userId) => Transfer2Dll.Get_PlayerId(battleId, userId);

    /// <summary>Returns the average position of these entities. A missing entity counts as if it stood at (0, 0, 0).</summary>
    public static Vector3 Get_MiddlePos(int[] markIds)
    {
        var sum = Vector3.Zero;
        foreach (var markId in markIds)
        {
            sum += markId > 0 && Get_Entity(markId, E_Entity.eNull).Get<Comp_ActorNode>() is { } actor ? actor.actorTrans.Pos : default;
        }
        return sum / Math.Max(markIds.Length, 1);
    }

    /// <summary>Moves the camera to a player's core.</summary>
    public static void Lock_To_Player(int playerId)
    {
        var camera = cameraEntity.Get<Comp_ActorNode>()?.actorTrans.uTransform;
        camera = camera == null ? Camera.Main!.Transform : camera;
        var core = Get_HomeEntity(playerId).Get<Comp_HomeNode>() is { } home ? Get_Entity(home.coreBuildinMarkID, E_Entity.Build) : default;
        if (core.Get<Comp_ActorNode>() is { } actor)
        {
            MapFight.GetInstance().MoveCamera(camera.Position + actor.actorTrans.Pos - Utility.GetCameraLookPoint(camera.Owner, _cameraPitch), _cameraMoveSeconds);
        }
    }

    /// <summary>Returns the data of the battle; null outside of battles.</summary>
    public Comp_DataMgr? Get_DataMgr() => comp_Data;

    public override void Init()
    {
        cameraEntity = BattleScheduler.NewEntityWith<Comp_ActorNode>(E_Entity.Static, out _, out var actor);
        actor.InitTrans();
        actor.actorTrans.SetUTransform(Camera.Main!.Transform);
    }

    /// <summary>Detaches the main camera from its entity. Otherwise, the camera would be destroyed together with the battle's entities.</summary>
    public override void Destroy()
    {
        cameraEntity.Get<Comp_ActorNode>()?.InitTrans();
        base.Destroy();
    }
}
