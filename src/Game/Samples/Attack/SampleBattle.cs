#pragma warning disable IDE0005 // the tests also include this file, and have most of these usings already
using Vantor.ABManager;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Define;
using Vantor.Data.Scheme.Mgr;
using Vantor.Engine;
#pragma warning restore IDE0005
using Vantor.Game.GameResources;
using Vantor.Game.Map;

namespace Vantor;

/// <summary>Creates two islands on a battlefield, without the battle rules.</summary>
internal sealed class SampleBattle
{
    /// <summary>User id of the attacking player.</summary>
    public const ulong AttackerUserId = 1001;

    /// <summary>User id of the defending player.</summary>
    public const ulong DefenderUserId = 2002;

    /// <summary>The attacking player's id in the battle.</summary>
    public const int AttackerPlayerId = 1;

    /// <summary>The defending player's id in the battle.</summary>
    public const int DefenderPlayerId = 2;

    /// <summary>First cell of the defender's island on the field: both its x and its y.</summary>
    private const int _defenderCell = 58;

    /// <summary>Level of all buildings.</summary>
    private const int _level = 4;

    /// <summary>Distance from which the attacker's island approaches its final position.</summary>
    private const float _approachDistance = 45;

    private const int _noParent = -1;

    /// <summary>The defender's buildings: the kind of each, and its first cell on the grid of the island. The core is the first.</summary>
    private static readonly (int Kind, int X, int Y)[] _defenderBuildings =
        [(32, 25, 25), (2, 19, 27), (4, 35, 27), (30, 27, 35), (41, 27, 19), (42, 21, 33), (43, 35, 33), (36, 21, 23), (40, 35, 23)];

    /// <summary>The attacker's buildings. The last one is small and stands on the core.</summary>
    private static readonly (int Kind, int X, int Y)[] _attackerBuildings =
        [(1, 25, 25), (9, 21, 28), (40, 35, 28), (10, 28, 35), (42, 28, 21), (37, 21, 32), (38, 35, 32), (47, 21, 24), (49, 35, 24), (19, 25, 25)];

    private readonly EntityWorld _world = new();
    private readonly MarkedEntities _marks = new();

    /// <summary>The highest mark so far. A mark is the id of an entity in the battle.</summary>
    private int _lastMark = 100;

    public SampleBattle(E_CombatType type)
    {
        AddPlayer(AttackerUserId, AttackerPlayerId, E_Direction.Left, E_Camp.Attack);
        AddPlayer(DefenderUserId, DefenderPlayerId, E_Direction.Middle, E_Camp.Defend);
        (Data.battleID, Data.eCombatType) = (1, type);
        (Data.ownerUID, Data.initiatorUID, Data.targetUID) = (AttackerUserId, AttackerUserId, DefenderUserId);
        _world.NewEntity().Add<Comp_Operation>().Reset(); // tells the battle's screens what the player does on the field: nothing yet
        // Lets Sys_DataMgr find the entities of this battle.
        new SystemGroup(_world).Add(Sys_DataMgr.singleton).Inject(Data).Inject(_marks).FillFields();
    }

    public Comp_DataMgr Data { get; } = new();

    /// <summary>The parent of the two islands.</summary>
    public SceneObject Field { get; } = new("BattleField_Entity");

    /// <summary>The defender's buildings, the core last.</summary>
    public IEnumerable<Entity> DefenderBuildings => BuildingsOf(DefenderPlayerId).Reverse();

    public void AddDefender() => AddIsland(DefenderUserId, DefenderPlayerId, new Vector2(_defenderCell), _defenderBuildings);

    /// <summary>Adds the attacker's island at its final position beside the defender's island.</summary>
    public Transform AddAttacker(E_Direction direction)
    {
        // The x or y of the attacker's first cell, when the two islands touch.
        const int leftOrBelow = 37;
        const int rightOrAbove = 78;
        Data.roleDatas[AttackerPlayerId].dir = direction;
        return AddIsland(AttackerUserId, AttackerPlayerId, direction switch
        {
            E_Direction.Left => new Vector2(leftOrBelow, _defenderCell),
            E_Direction.Up => new Vector2(_defenderCell, rightOrAbove),
            E_Direction.Right => new Vector2(rightOrAbove, _defenderCell),
            _ => new Vector2(_defenderCell, leftOrBelow),
        }, _attackerBuildings);
    }

    /// <summary>Returns the offset from the island's final position to the point from which it approaches.</summary>
    public static Vector3 OffsetBeforeArrival(E_Direction direction) => _approachDistance * direction switch
    {
        E_Direction.Left => -Vector3.UnitX,
        E_Direction.Up => Vector3.UnitZ,
        E_Direction.Right => Vector3.UnitX,
        _ => -Vector3.UnitZ,
    };

    /// <summary>Publishes a new message, whose fields can be set by a function. Returns the message.</summary>
    public static T Send<T>(Action<T>? fill = null) where T : BaseMsgReference, new()
    {
        var message = new T();
        fill?.Invoke(message);
        MessageBroker.Default.Publish(message);
        return message;
    }

    private IEnumerable<Entity> BuildingsOf(int playerId) =>
        Sys_DataMgr.Get_HomeEntity(playerId).Get<Comp_HomeNode>()!.buildingMarkIDs.Select(static mark => Sys_DataMgr.Get_Entity(mark, E_Entity.Build));

    private void AddPlayer(ulong userId, int playerId, E_Direction direction, E_Camp camp)
    {
        Data.playerDics[userId] = playerId;
        Data.roleDatas[playerId] = new RoleData { userID = userId, dir = direction, camp = camp };
        Data.homeDics[direction] = new PlayerInfo(playerId, userId, direction);
    }

    private Transform AddIsland(ulong userId, int playerId, Vector2 firstCell, (int Kind, int X, int Y)[] buildings)
    {
        var island = new SceneObject($"Home{playerId}", new Transform(), Field.Transform).Transform;
        var buildingMarks = CreateEntity(playerId, _noParent, E_Entity.Home, island).Add<Comp_HomeNode>().buildingMarkIDs;
        foreach (var (kind, x, y) in buildings)
        {
            var building = new SceneObject("building", new Transform(), island);
            var asset = ResourcesMgr.GetInstance().GetBuildingAssetInfo(kind, _level, 0)!; // 0: the usual model
            var model = ResourcesManager.Instance.Instantiate(asset, building.Transform)!;
            var (plotMark, buildingMark) = (++_lastMark, ++_lastMark);
            CreateEntity(plotMark, _noParent, E_Entity.Plot, building.Transform);
            var buildingEntity = CreateEntity(buildingMark, plotMark, E_Entity.Build, model.Transform);
            var subjection = buildingEntity.Add<Comp_Subjection>();
            (subjection.playerID, subjection.tableID) = (playerId, kind);
            buildingEntity.Add<Comp_BattleUnit>().eSubType = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(kind)!.SubType;
            buildingMarks.Add(buildingMark);
            // Puts the building on the field, with the ground under it.
            MapFight.GetInstance().OpenGridPlot(userId, building, plotMark, kind, firstCell + new Vector2(x, y), emptyPlot: false);
        }
        return island;
    }

    private Entity CreateEntity(int mark, int parent, E_Entity kind, Transform transform)
    {
        var entity = _world.NewEntity();
        var identity = entity.Add<Comp_Entity>();
        identity.Register(_marks, entity);
        (identity.MarkID, identity.ParentMarkID, identity.eEntity) = (mark, parent, kind);
        entity.Add<Comp_ActorNode>().actorTrans.SetUTransform(transform);
        return entity;
    }
}
