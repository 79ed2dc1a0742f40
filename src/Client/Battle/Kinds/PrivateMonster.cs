using BattleServerMsg;

namespace Vantor.Battle.Kinds;

/// <summary>A battle against a monster that only this player can meet.</summary>
internal static class PrivateMonster
{
    public static readonly BattleKind Kind = new(E_CombatType.PrivateMonster)
    {
        Request = static targets => targets.FirstOrDefault() is > 0 and var npc ? new MSG_REQUEST_PRIVATE_MONSTER_BATTLE { NpcId = npc } : null,
        Title = 791046, // "Monster hunt"
        AttackerSkipsStartButton = true,
        ChoosesSide = true, // the player chooses the side from which to attack
        HidesOpponentPowerInBattle = true,
        KeepsPanels = true, // the open panels are shown again after the battle
    };
}
