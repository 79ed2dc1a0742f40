using BattleServerMsg;

namespace Vantor.Battle.Kinds;

/// <summary>A battle against a monster that only this player can meet.</summary>
internal static class PrivateMonster
{
    public static readonly BattleKind Kind = new(E_CombatType.PrivateMonster)
    {
        Request = static targets => targets.FirstOrDefault() is > 0 and var npc ? new MSG_REQUEST_PRIVATE_MONSTER_BATTLE { NpcId = npc } : null,
        Title = 791046, // "Monster hunt"
        StartsWithoutClick = true, // the choice of a side opens at once
        ChoosesSide = true, // the player chooses the side from which to attack
        HidesOpponentPower = true, // the opponent's power is only shown before the battle
        KeepsPanels = true, // the open panels are shown again after the battle
    };
}
