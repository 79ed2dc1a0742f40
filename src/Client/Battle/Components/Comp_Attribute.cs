using Vantor.Battle.Widgets;

namespace Vantor.Battle.Components;

/// <summary>An entity's values, and the bars that show them.</summary>
public sealed class Comp_Attribute : IAutoReset
{
    /// <summary>Number of stars; -1 while unknown.</summary>
    public int star;

    /// <summary>The entity's quality; -1 while unknown.</summary>
    public int quality;

    /// <summary>The entity's level; -1 while unknown.</summary>
    public int level;

    /// <summary>Greatest possible health. <see cref="CurHp"/> is the current health.</summary>
    public long Hp;

    /// <summary>Greatest possible energy. <see cref="CurEnergy"/> is the current energy.</summary>
    public int Energy;
    public long CurHp;
    public int CurEnergy;
    public int Shield;

    /// <summary>The panel above the entity, with its bars; null while the entity has none.</summary>
    public Panel_ArmyInfo? pnl_ArmyInfo;
    public PowerBarRenderer? hpBarComp;

    /// <summary>The bar for the energy.</summary>
    public PowerBarRenderer? powerComp;

    /// <summary>Publishes the entity's remaining health and energy, from 0 to 1. A value that hasn't changed is sent as -1.</summary>
    public void Publish(Comp_Subjection owner, bool hasHpChanged = true, bool hasEnergyChanged = true)
    {
        var message = BattleMessageEnum.Create<BattleMessageEnum.ArmyGetHit>();
        (message.playerId, message.armyId) = (owner.playerID, owner.armyID);
        message.Hp_FillAmount = !hasHpChanged ? -1 : Hp > 0 ? (float)CurHp / Hp : 0;
        message.Ep_FillAmount = !hasEnergyChanged ? -1 : Energy > 0 ? (float)CurEnergy / Energy : 0;
        MessageBroker.Default.Publish(message);
    }

    public void Reset()
    {
        star = -1;
        quality = -1;
        level = -1;
        Hp = 0;
        CurHp = 0;
        Energy = 0;
        CurEnergy = 0;
        Shield = 0;
        pnl_ArmyInfo = null;
        hpBarComp = null;
        powerComp = null;
    }
}
