using Vantor.Battle.Components;

namespace Vantor.Tests.Base;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class BattlefieldTests
{
    [Fact]
    public void Player_can_choose_the_side_from_which_to_attack_dungeons_and_monsters() => Assert.Equal(
        [
            E_CombatType.Dungeon, E_CombatType.Monster, E_CombatType.TeamDungeon, E_CombatType.MultiMapMonster, E_CombatType.GuildMonster,
            E_CombatType.PrivateMonster, E_CombatType.NewcomerGuide,
        ],
        Enum.GetValues<E_CombatType>().Where(static kind => new Comp_DataMgr { eCombatType = kind }.NeedShowDirBtns()));

    [Fact]
    public void Spell_is_cancelled_when_triggered_exactly_twice_in_a_row()
    {
        var payloads = new List<object?>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_magicPos, (_, _, payload) =>
        {
            payloads.Add(payload);
            return true;
        });
        Trigger(5, 5, 5); // three times
        Trigger(5, 6); // spell 6 only once
        Assert.Empty(payloads);
        Trigger(5, 6, 6); // spell 6 twice
        Assert.Equal([false], payloads); // false cancels the spell

        static void Trigger(params int[] spells)
        {
            Array.ForEach(spells, static spell => Fight.magicTrigger(spell, isTriggered: true));
            Fight.magicTrigger(spells[^1], isTriggered: false); // ends the count
        }
    }
}
