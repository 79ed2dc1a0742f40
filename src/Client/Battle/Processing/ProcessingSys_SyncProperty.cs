using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Updates the energy and shield of entities, and their health after a revival. Hits have their own system.</summary>
public sealed class ProcessingSys_SyncProperty : ProcessingSys<CompEvent_SyncProperty, Struct_SyncProperty>
{
    protected override void Execute(in Struct_SyncProperty action)
    {
        if (action.eType == E_SyncDataType.GemEnergy)
        {
            // The energy with which a player sends heroes. Here, markID is the number of the player, not the id of an entity.
            MessageBroker.Default.Publish(new BattleMessageEnum.SummonEnergy { playerId = action.markID, summonEnergy = action.value });
            Done(action);
            return;
        }
        var entity = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        if (entity.Get<Comp_Attribute>() is not { } attribute)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (!SetValue(attribute, action.eType, action.value))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eType));
            return;
        }
        if (action.eType is E_SyncDataType.HP or E_SyncDataType.HeroEnergy && entity.Get<Comp_Subjection>() is { } subjection)
        {
            attribute.Publish(subjection, hasHpChanged: action.eType == E_SyncDataType.HP, hasEnergyChanged: action.eType == E_SyncDataType.HeroEnergy);
        }
        Done(action);
    }

    private static bool SetValue(Comp_Attribute attribute, E_SyncDataType type, int value)
    {
        switch (type)
        {
            case E_SyncDataType.HP:
                attribute.CurHp = value;
                attribute.hpBarComp.IfThere(bar => bar.currentValue = Math.Max(value, 0));
                attribute.pnl_ArmyInfo.IfThere(panel => panel.SetActive(value > 0 && value < attribute.Hp)); // only wounded entities show their bars
                return true;
            case E_SyncDataType.HeroEnergy:
                attribute.CurEnergy = Math.Max(value, 0);
                attribute.powerComp.IfThere(bar => bar.currentValue = attribute.Energy > 0 ? attribute.CurEnergy : 0);
                return true;
            case E_SyncDataType.MaxHp:
                attribute.Hp = value;
                attribute.hpBarComp.IfThere(bar => bar.totalValue = Math.Max(value, 0));
                return true;
            case E_SyncDataType.Shield:
                attribute.Shield = value;
                attribute.hpBarComp.IfThere(bar => bar.extraValue = Math.Max(value, 0));
                return true;
            default:
                return false;
        }
    }
}
