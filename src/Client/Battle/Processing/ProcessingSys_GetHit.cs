using Vantor.Battle.Animations;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Pools;
using Vantor.Battle.Widgets;

namespace Vantor.Battle.Processing;

/// <summary>Shows hits and healing. A hit of the type Sync only changes the health bar. Healing has a negative amount, a miss the amount 0.</summary>
public sealed class ProcessingSys_GetHit : ProcessingSys<CompEvent_GetHit, Struct_GetHit>
{
    /// <summary>How many models for damage and healing numbers are created in advance, if the battle has none yet.</summary>
    private const int _preloadCount = 10;

    [Injected] private readonly Comp_DataMgr? comp_Data = null;
    private readonly NumberPositions _numberPositions = new();

    protected override void Execute(in Struct_GetHit action)
    {
        var entity = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        if (entity.Get<Comp_Attribute>() is not { } attribute || entity.Get<Comp_Subjection>() is not { } subjection)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (attribute.hpBarComp == null)
        {
            Done(action); // the entity is dead, and has no bar
            return;
        }
        if (action.amount != 0)
        {
            HpChanged(attribute, subjection, action.amount);
        }
        if (IsNumberShown(action, subjection.playerID))
        {
            ShowNumber(action, isOnPlayersSide: comp_Data!.GetCampSide(comp_Data.roleDatas[subjection.playerID]) != E_CampSide.Enemy_Side);
        }
        if (action.amount > 0 && action.eHitType != E_HitType.Sync)
        {
            attribute.hpBarComp.IfThere(static bar => bar.Flare());
            entity.Get<Comp_ActorNode>()?.MovableModel.IfThere(static model => model.GetComponent<HitFlash>().IfThere(static flash => flash.Show()));
            if (action.eHitType != E_HitType.BuffDamage)
            {
                PlayHitAnimation(action.markID);
            }
        }
        Done(action);
    }

    private static void HpChanged(Comp_Attribute attribute, Comp_Subjection subjection, int damage)
    {
        var newHp = Math.Clamp(attribute.CurHp - damage, 0, Math.Max(attribute.Hp, 0));
        if (newHp == attribute.CurHp)
        {
            return;
        }
        attribute.CurHp = newHp;
        attribute.pnl_ArmyInfo.IfThere(panel => panel.SetActive(newHp > 0));
        attribute.hpBarComp.IfThere(bar => bar.currentValue = newHp);
        attribute.Publish(subjection);
    }

    /// <summary>Whether the battle's settings show a number for the hit.</summary>
    private bool IsNumberShown(in Struct_GetHit action, int playerId)
    {
        var setting = action switch
        {
            { amount: 0 } => action.eHitType == E_HitType.Miss ? "_ShowMiss" : null,
            { eHitType: E_HitType.Sync } => null,
            { eHitType: E_HitType.BuffDamage } => "_ShowBuffNum",
            { amount: < 0 } => "_ShowRecoverNum",
            { eHitType: E_HitType.Common } => "_ShowCommonNum",
            { eHitType: E_HitType.Skill } => "_ShowSkillNum",
            { eHitType: E_HitType.Crit } => "_ShowCritNum",
            _ => null,
        };
        return setting != null && IncludesSideOf(setting, playerId) && (action.amount == 0 || GetShowNum(action.fromMarkID));
    }

    /// <summary>Whether numbers caused by this entity are shown.</summary>
    private bool GetShowNum(int fromMarkID)
    {
        var source = Sys_DataMgr.Get_Entity(fromMarkID, E_Entity.eNull);
        var filter = source.Get<Comp_Entity>()?.eEntity switch
        {
            E_Entity.Summon => "_ShowNumFromSummon",
            E_Entity.Soldier => "_ShowNumFromSoldier",
            _ => null,
        };
        return filter == null || IncludesSideOf(filter, source.Get<Comp_Subjection>()?.playerID ?? 0);
    }

    /// <summary>Whether the setting includes the player's side. Settings have a bit for each side; a setting that isn't a number includes all.</summary>
    private bool IncludesSideOf(string setting, int playerId) =>
        comp_Data!.SettingConfigs.TryGetValue(setting, out var sides) && comp_Data.roleDatas.TryGetValue(playerId, out var role) &&
        (Utility.GetNumberValue(sides) & (1 << ((int)comp_Data.GetCampSide(role) - 1))) != 0;

    private void ShowNumber(in Struct_GetHit action, bool isOnPlayersSide)
    {
        var kind = action switch
        {
            { amount: 0 } => E_NumAnimType.Miss,
            { amount: < 0 } => E_NumAnimType.Treatment,
            { eHitType: E_HitType.Common } => isOnPlayersSide ? E_NumAnimType.Loss : E_NumAnimType.Common,
            { eHitType: E_HitType.Crit } => E_NumAnimType.Crit,
            _ => isOnPlayersSide ? E_NumAnimType.SkillLoss : E_NumAnimType.Skill,
        };
        var text = action.amount switch
        {
            0 => "Miss",
            < 0 => $"+{-(long)action.amount}",
            _ => $"-{action.amount}",
        };
        var position = _numberPositions.Find(FindPoint(action.markID, E_HangPoint.UI_StatusBar) ?? default, text.Length, kind.GetSize(), out var size);
        var number = SpawnCombatNumComp(position, size);
        if (number != null)
        {
            number.SetAnimType(kind);
            number.SetNumber(text);
        }
    }

    /// <summary>Creates a number on the field. Returns null outside of battles.</summary>
    private static CombatNumberComponent? SpawnCombatNumComp(Vector3 position, float size)
    {
        if (Sys_ActorPoolMgr.GetPool(BevID.Universal_Num, preloadCnt: _preloadCount) is not { } pool)
        {
            return null;
        }
        var actor = pool.Rent();
        actor.Transform.Position = position;
        actor.Transform.LocalScale = new Vector3(size);
        return actor.Owner.GetOrAddComponent<CombatNumberComponent>();
    }

    /// <summary>Makes the model flinch in the next logic frame.</summary>
    private static void PlayHitAnimation(int markId) => BattleScheduler.AddTriggerAction(new TriggerData_AnimBridge(
        markId, BattleScheduler.singleton.NextAFPS, BattleScheduler.singleton.NextAFPS + 1,
        new() { markID = markId, eAnimState = E_AnimState.Hit, animData = new HitData(BaseAnimModule.HitTrigger) }));
}
