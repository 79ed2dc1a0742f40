using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.BattleEngine;
using Vantor.Game.Building;
using Vantor.Sys.Building;

namespace Vantor.Battle;

/// <content>
/// The part in which players enter the battle and leave it. The battle rules report this with the following messages:
/// 1. CreatePlayer: the player's island is created, still without buildings.
/// 2. CreateEntity: a unit of the player appears. It belongs to an army, which is a hero with soldiers, or a single building.
/// 3. DestroyPlayer: the island and its player are removed.
///
/// A message says in which logic frame this happens (<c>fps</c>). To show it, the client adds a trigger: an action that begins in this frame.
/// </content>
public sealed partial class Sys_PluginBattle
{
    /// <summary>The core's first cell, which is the corner with the smallest coordinates. All islands have their core in this position.</summary>
    private static readonly (int x, int y) _coreCell = (25, 25);

    /// <summary>Registers the handlers of all messages.</summary>
    partial void RegisterMsg(Comp_MsgLogic logic)
    {
        logic.Action_CreatePlayer.Add(OnMsgLogic_CreatePlayer);
        logic.Action_CreateArmy.Add(OnMsgLogic_CreateArmy);
        logic.Action_CreateEntity.Add(OnMsgLogic_CreateEntity);
        logic.Action_EntityRebirth.Add(OnMsgLogic_EntityRebirth);
        logic.Action_DestroyPlayer.Add(OnMsgLogic_DestroyPlayer);
        logic.Action_MoveEntity.Add(OnMsgLogic_MoveEntity);
        logic.Action_EntitySkill.Add(OnMsgLogic_EntitySkill);
        logic.Action_EntityGetHit.Add(OnMsgLogic_EntityGetHit);
        logic.Action_EntityBuffAction.Add(OnMsgLogic_EntityBuffAction);
        logic.Action_EntityDead.Add(OnMsgLogic_EntityDead);
        logic.Action_LockTarget.Add(OnMsgLogic_LockTarget);
        logic.Action_ReleaseMagic.Add(OnMsgLogic_ReleaseMagic);
        logic.Action_CancelBev.Add(OnMsgLogic_CancelBev);
        logic.Action_SyncPlayer.Add(OnMsgLogic_SyncPlayer);
        logic.Action_SyncProperty.Add(OnMsgLogic_SyncProperty);
        logic.Action_ReviviHero.Add(OnMsgLogic_ReviveHero);
        logic.Action_OperationConfirm.Add(OnMsgLogic_OperationConfirm);
        logic.Action_CombatResult.Add(OnMsgLogic_CombatResult);
        logic.Action_GetBattleStatitics.Add(OnMsgLogic_GetBattleStatistic);
    }

    /// <summary>Creates a player's island, still without buildings.</summary>
    private void OnMsgLogic_CreatePlayer(BMSG_CREATE_PLAYER message)
    {
        if (!comp_Data.roleDatas.TryGetValue(message.id, out var role))
        {
            return;
        }
        BattleScheduler.AddTriggerAction(new TriggerData_Create(message.id, beginFps: message.fps, endFps: message.fps + 1, new Struct_Create
        {
            eFunction = E_Entity.Home,
            markID = message.id,
            playerID = message.id,
            gridPos = FindCoreCell(role, (E_Direction)message.dir) ?? default,

            // For an island, these values have no effect. Its units have their own.
            eMarchingType = E_MarchingType.Ground,
            eDir = E_Direction.Middle,
            eCampSide = E_CampSide.Player_Side,
            hp = new Vector2Long(100, 100),
        }));
    }

    /// <summary>Adds an army that the battle rules have created, such as soldiers in a building.</summary>
    private void OnMsgLogic_CreateArmy(BMSG_CREATE_ARMY message)
    {
        if (comp_Data.roleDatas.ContainsKey(message.playerId))
        {
            BattleRoster.AddHeroArmy2Role(new ArmyData
            {
                ArmyId = message.armyId,
                PlayerId = message.playerId,
                eEntity = (E_Entity)message.type,
                configId = message.tableId,
                Level = message.lv,
                Star = message.star,
            }, comp_Data);
        }
    }

    /// <summary>Shows a new unit. Does nothing if all units of this kind in the army are already on the field.</summary>
    private void OnMsgLogic_CreateEntity(BMSG_CREATE_ENTITY message)
    {
        if (message.id < 1 || !comp_Data.roleDatas.TryGetValue(message.playerId, out var role) ||
            !role.Armies.TryGetValue(message.armyId, out var army) || FindUnusedUnit(army, message.tableId) is not { } unit)
        {
            return;
        }
        unit.used = true;
        if (message.type == (int)E_Entity.Hero)
        {
            army.eEntity = message.arg switch // soldiers and summoned units have the type Hero, too
            {
                0 => E_Entity.Hero,
                1 => E_Entity.Soldier,
                2 => E_Entity.Summon,
                _ => army.eEntity,
            };
        }
        TriggerData_Create? trigger = null;
        trigger = new TriggerData_Create(message.id, beginFps: message.fps, endFps: message.fps + 1, DescribeEntity(message, role, army, unit) with
        {
            onFinished = result =>
            {
                if (result.IsSuccess)
                {
                    unit.created = true;
                    PublishCreation(army, message.id, message.tableId);
                    role.unexecutedActions.Remove(trigger!);
                }
            },
        });
        role.unexecutedActions.Add(trigger); // nothing reads this list yet
        BattleScheduler.AddTriggerAction(trigger);
    }

    /// <summary>Returns a unit of this kind that is neither on the field nor about to appear there; null if there is none.</summary>
    private static BattleUnitData? FindUnusedUnit(ArmyData army, int tableId) =>
        army.UnitDatas.Find(unit => unit.tableId == tableId && !unit.used && !unit.created);

    /// <summary>Returns what is needed to show a new unit.</summary>
    private Struct_Create DescribeEntity(BMSG_CREATE_ENTITY message, RoleData role, ArmyData army, BattleUnitData unit) => new()
    {
        eFunction = army.eEntity,
        eSubType = SubTypeOf(army.eEntity, message.tableId),
        markID = message.id,
        playerID = message.playerId,
        armyID = army.ArmyId,
        gridPos = (message.posX, message.posY),
        tblID = message.tableId,
        level = unit.level,
        star = unit.star,
        eMarchingType = unit.marchingType,
        eDir = (E_Direction)message.dir,
        eCampSide = comp_Data.GetCampSide(role),
        hp = new Vector2Long(Math.Clamp(message.hp, 0, message.totalHp), message.totalHp),
        energy = (Math.Clamp(message.curEnergy, 0, message.energy), message.energy),
        core = unit.core,
        enable = true,
        model = () => ModelOf(unit, army.eEntity, role, message.arg),
    };

    /// <summary>Shows how fallen units revive on the field.</summary>
    private void OnMsgLogic_EntityRebirth(BMSG_ENTITY_REBIRTH message)
    {
        foreach (var id in message.id[..message.dataLen])
        {
            RunLater(seconds: 0, id, message.fps, message.endFps, () => PlayBehaviour(BevID.RebirthAction, id));
        }
    }

    /// <summary>Removes players who have lost or left, with their islands. First, the screen shows how their cores are destroyed.</summary>
    private void OnMsgLogic_DestroyPlayer(BMSG_DESTORY_PLAYER message)
    {
        foreach (var player in message.id[..message.dataLen])
        {
            var home = Sys_DataMgr.Get_HomeEntity(player);
            if (home.IsAlive)
            {
                // CoreBuildingDestroy doesn't say whose core it was. If two islands lose their cores at the same time, the first message removes both.
                _coreSubscriptions.Add(MessageBroker.Default.Receive<BattleMessageEnum.BevMessage>()
                    .Where(static notice => notice.msgName == "CoreBuildingDestroy")
                    .Take(1)
                    .Subscribe(_ => DestroyHome(player, home).Forget()));
            }
        }
    }

    /// <summary>Makes the ground of an island fall down, and then removes the island and its player.</summary>
    private async Task DestroyHome(int player, Entity home)
    {
        foreach (var plot in home.Get<Comp_HomeNode>()?.plotMarkIDs ?? [])
        {
            Internal_Plot_GoDie(plot, isDropping: true);
        }
        await Tasks.Until(() => home.Get<Comp_HomeNode>() is not { plotMarkIDs.Count: > 0 });
        if (home.IsAlive) // false if the battle has ended meanwhile
        {
            BattleScheduler.AddTriggerAction(new TriggerData_DestroyEntity(player, beginFps: NextFrame, endFps: NextFrame + 1, new Struct_DestroyEntity
            {
                markID = player,
                onFinished = _ => RemovePlayer(player),
            }));
        }
    }

    private void RemovePlayer(int player)
    {
        if (comp_Data.roleDatas.Remove(player, out var role))
        {
            var isSideTaken = comp_Data.homeDics[role.dir].playerID != player; // by the island of another player
            if (!isSideTaken)
            {
                comp_Data.homeDics[role.dir] = default;
            }
            comp_Data.playerDics.Remove(role.userID);
            role.ReturnModels();
        }
    }

    /// <summary>
    /// Returns the cell on which a player's core stands if the player's island is on the given side of the field. Returns null if there is no island in
    /// the middle, because the position also depends on that island's size.
    /// </summary>
    private (int x, int y)? FindCoreCell(RoleData role, E_Direction direction) =>
        comp_Data.roleDatas.TryGetValue(comp_Data.homeDics[E_Direction.Middle].playerID, out var middle)
            ? GridMath.GetDirectionCenter(direction, _coreCell, (middle.homeSize, role.homeSize), middle.homeDist)
            : null;

    /// <summary>Returns the model of a unit; null if there is no such model.</summary>
    /// <param name="arg">For a building, 1 if its heroes stay in it as guards, 0 if they set out.</param>
    private Transform? ModelOf(BattleUnitData unit, E_Entity kind, RoleData role, int arg)
    {
        if (unit.model == null)
        {
            unit.model = Sys_ActorPoolMgr.GetPool(unit.tableId, kind, comp_Data.LookOf(role), unit.level)?.Rent();
        }
        if (unit.model == null)
        {
            return null;
        }
        if (unit.tableId == Construction.HeroCamp && kind == E_Entity.Build)
        {
            const int loweredFlag = 1;
            const int raisedFlag = 2;
            var hasGuards = arg == 1;
            BuildingController.ChangeFlagMark(unit.model.Owner, hasGuards ? raisedFlag : loweredFlag);
        }
        return unit.model.Transform;
    }

    private static short SubTypeOf(E_Entity kind, int tableId) => (short)(kind switch
    {
        E_Entity.Hero => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(tableId)?.Type,
        E_Entity.Build => SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(tableId)?.SubType,
        _ => null,
    } ?? 0);

    private static void PublishCreation(ArmyData army, int markId, int tableId)
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OnEntityCreated
        {
            eEntity = army.eEntity,
            markID = markId,
            tableID = tableId,
            armyID = army.ArmyId,
            playerID = army.PlayerId,
        });
    }
}
