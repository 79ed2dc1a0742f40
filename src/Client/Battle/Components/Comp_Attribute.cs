using Vantor.Battle.Widgets;

namespace Vantor.Battle.Components;

/// <summary>What a unit's bars show.</summary>
public sealed class Comp_Attribute : IAutoReset
{
    /// <summary>-1 while it isn't known, like the next two.</summary>
    public int star;
    public int quality;
    public int level;
    public long Hp;
    public int Energy;
    public long CurHp;
    public int CurEnergy;
    public int Shield;
    public Panel_ArmyInfo? pnl_ArmyInfo;
    public PowerBarRenderer? hpBarComp;
    public PowerBarRenderer? powerComp;

    /// <summary>Tells everyone what the unit has left of what has changed.</summary>
    public void Publish(Comp_Subjection owner, bool hasHp = true, bool hasEnergy = true)
    {
        var message = BattleMessageEnum.Create<BattleMessageEnum.ArmyGetHit>();
        (message.playerId, message.armyId) = (owner.playerID, owner.armyID);
        message.Hp_FillAmount = !hasHp ? -1 : Hp > 0 ? (float)CurHp / Hp : 0;
        message.Ep_FillAmount = !hasEnergy ? -1 : Energy > 0 ? (float)CurEnergy / Energy : 0;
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
