using Vantor.Battle.Animations;
using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>
/// The part that shows attacks: skills, hits, buffs and spells. Each method receives a message of the battle rules, and adds an action that begins when
/// the message's frame is shown.
/// </content>
public sealed partial class Sys_PluginBattle
{
    /// <summary>A delay in seconds, so short that it ends with the next tick.</summary>
    private const float _untilNextTick = 0.001f;

    /// <summary>Shows a basic attack or a skill of a unit.</summary>
    private void OnMsgLogic_EntitySkill(BMSG_ENTITY_ATTACK message)
    {
        var targets = new List<RecipientStruct>();
        var ids = new int[message.dataLen];
        for (var i = 0; i < message.dataLen; i++)
        {
            if (message.taretIds[i] > 0)
            {
                ids[i] = message.taretIds[i];
                targets.Add(new RecipientStruct(ids[i], ClampDuration(message.time[i]))); // seconds until the hit, at least one tick
            }
        }
        // Values of exType: where the skill is aimed. A skill without an aim doesn't replace the unit's current state, such as walking.
        const int atTargets = 0;
        const int atPoint = 1;
        const int withoutAim = 2;
        var position = message.exType switch
        {
            atTargets => Sys_DataMgr.Get_MiddlePos(ids),
            atPoint => WorldPoint(message.exArg, message.exArg1),
            _ => default,
        };
        var extraSpeed = message.exSpeed * 0.0001f; // sent in ten-thousandths
        BattleScheduler.AddTriggerAction(new TriggerData_AnimBridge(message.id, message.fps, message.endFps, new Struct_AnimBridge
        {
            markID = message.id,
            eAnimState = E_AnimState.Skill,
            animData = new SkillData(message.id, targets, message.skillId, position, extraSpeed, BaseAnimModule.AtkTrigger),
            isOccupy = message.exType != withoutAim,
            onFinished = result => // called when the attack begins, not when it is over
            {
                if (result.IsSuccess)
                {
                    PublishSkill(message.id, message.mode);
                }
            },
        }));
    }

    /// <summary>If the unit is a hero of the local player, tells the hero's card on the battle screen about the attack or skill.</summary>
    /// <param name="mode">0 for a basic attack, 1 for a skill.</param>
    private void PublishSkill(int unit, short mode)
    {
        if (Sys_DataMgr.Get_Entity(unit, E_Entity.Hero).Get<Comp_Subjection>() is { } subjection &&
            comp_Data.roleDatas.TryGetValue(subjection.playerID, out var role) && role.userID == comp_Data.ownerUID)
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.HeroSkillMsgToUI { type = mode, armyID = subjection.armyID });
        }
    }

    private void OnMsgLogic_EntityGetHit(BMSG_ENTITY_BEATTACK message)
    {
        const int fromBuff = 1;
        for (var i = 0; i < message.dataLen; i++)
        {
            if (message.taretIds[i] > 0)
            {
                BattleScheduler.AddTriggerAction(new TriggerData_GetHit(message.taretIds[i], message.fps, message.endFps, new Struct_GetHit
                {
                    markID = message.taretIds[i],
                    fromMarkID = message.id,
                    amount = message.powers[i],
                    eHitType = message.exArg == fromBuff ? E_HitType.BuffDamage : (E_HitType)message.atkTag[i],
                }));
            }
        }
    }

    private void OnMsgLogic_EntityBuffAction(BMSG_ENTITY_BUFF message)
    {
        const int harmful = 1;
        var recipients = new List<int>();
        foreach (var id in message.taretIds[..message.dataLen])
        {
            if (id > 0)
            {
                recipients.Add(id);
            }
        }
        BattleScheduler.AddTriggerAction(new TriggerData_BuffAction(message.id, message.fps, message.endFps, new Struct_BuffAction
        {
            markID = message.id,
            buffID = message.buffId,
            value = message.value * 0.001f, // not used
            recipientIds = recipients,
            eBuffType = (E_BuffType)message.buffType,
            eBuffOp = (E_BuffBevOp)message.optionType,
            eBuffDir = message.buffEffect == harmful ? -1 : 1,
        }));
    }

    /// <summary>Marks the targets that units have chosen, with an effect at each target.</summary>
    private void OnMsgLogic_LockTarget(BMSG_LOCK_TARGET message)
    {
        for (var i = 0; i < message.dataLen; i++)
        {
            var attacker = message.ids[i];
            var target = message.targetIds[i];
            RunLater(seconds: 0, target, message.fps, message.endFps, () => Sys_BevAgent.Play(
                SchemeMgr.singleton.GetBevListMgr().GetBevChainInfo(BevID.COMMON, BevID.LockTargetEft), target, [attacker]));
        }
    }

    /// <summary>Shows a player's spell. The present battle rules have no spells, and never report one.</summary>
    private void OnMsgLogic_ReleaseMagic(BMSG_RELEASE_MAGIC message)
    {
        var spells = SchemeMgr.singleton.GetMagicInfoMgr();
        if (spells.GetMagicLevelInfo(message.magicId) is { } level && spells.GetMagicInfo(level.Mark) is { } spell)
        {
            BattleScheduler.AddTriggerAction(new TriggerData_ReleaseMagic(message.playerIndex, message.fps, message.endFps, new Struct_ReleaseMagic
            {
                markId = message.playerIndex,
                skillId = message.skillId,
                positions = [WorldPoint(message.posX, message.posY), WorldPoint(message.tPosX, message.tPosY)],
                direction = message.direct,
                posCnt = spell.Action, // 1 if the spell strikes one point, 2 if it moves across the field
            }));
        }
    }

    /// <summary>Interrupts the animations of units, for example because they were stunned.</summary>
    private void OnMsgLogic_CancelBev(BMSG_CANCEL_BEHAVIOR message)
    {
        foreach (var id in message.id[..message.dataLen])
        {
            if (id > 0)
            {
                BattleScheduler.AddTriggerAction(
                    new TriggerData_InterruptAnimation(id, message.fps, message.fps + 1, new Struct_InterruptAnim { markID = id }));
            }
        }
    }

    /// <summary>Updates a value of units or players, such as their energy.</summary>
    private void OnMsgLogic_SyncProperty(BMSG_SYNC_ENTITY_PROPERTY message)
    {
        for (var i = 0; i < message.dataLen; i++)
        {
            BattleScheduler.AddTriggerAction(new TriggerData_SyncProperty(message.ids[i], message.fps, message.fps, new Struct_SyncProperty
            {
                eType = (E_SyncDataType)message.type,
                markID = message.ids[i],
                value = message.value[i],
            }));
        }
    }

    /// <summary>Updates the power of players, or the health of their cores.</summary>
    private void OnMsgLogic_SyncPlayer(BMSG_SYNC_PLAYER_PROPERTY message) => RunLater(seconds: 0, id: 0, message.fps, message.fps + 1, () =>
    {
        for (var i = 0; i < message.dataLen; i++)
        {
            if (comp_Data.roleDatas.TryGetValue(message.ids[i], out var role))
            {
                var total = message.totalValue[i];
                switch ((E_SyncDataType)message.type)
                {
                    case E_SyncDataType.PlayerTotalPower:
                        role.power = total;
                        break;
                    case E_SyncDataType.PlayerTotalHp:
                        role.playerHP = new Vector2Long(total - message.reduceValue[i], total);
                        break;
                }
            }
        }
        MessageBroker.Default.Publish(new BattleMessageEnum.RefreshPlayerInfo { comp_Data = comp_Data });
    });

    /// <summary>Starts the countdown until a hero who has left the field can return.</summary>
    private static void OnMsgLogic_ReviveHero(BMSG_REVIVI_HERO message) => RunLater(_untilNextTick, message.id, message.fps, message.endFps, () =>
    {
        // Delayed by one tick, so that the hero is removed from the field first.
        MessageBroker.Default.Publish(new BattleMessageEnum.RevivoHeroCD
        {
            playerId = message.playerId,
            armyId = message.id,
            cdTime = ClampDuration(message.time),
            OnOff = 1, // the countdown begins
        });
    });

    /// <summary>Reports whether the battle rules have accepted a player's order.</summary>
    private static void OnMsgLogic_OperationConfirm(BMSG_OPERATION_CONFIRM message) => RunLater(seconds: 0, message.id, message.fps, message.fps + 1, () =>
    {
        MessageBroker.Default.Publish(new BattleMessageEnum.OperationServerResult
        {
            eResult = (short)message.error,
            armyId = message.id,
            eOpType = (short)message.type,
        });
    });
}
