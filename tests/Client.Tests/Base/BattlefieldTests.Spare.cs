using Vantor.Battle.Components;

namespace Vantor.Tests.Base;

/// <content>Tests of spare code.</content>
public sealed partial class BattlefieldTests
{
    [Fact]
    public void Battles_against_dungeons_and_monsters_have_buttons_for_the_attack_side() => Assert.Equal(
        [
            E_CombatType.Dungeon, E_CombatType.Monster, E_CombatType.TeamDungeon, E_CombatType.MultiMapMonster, E_CombatType.GuildMonster,
            E_CombatType.PrivateMonster, E_CombatType.NewcomerGuide,
        ],
        Enum.GetValues<E_CombatType>().Where(static kind => new Comp_DataMgr { eCombatType = kind }.NeedShowDirBtns()));

    /// <summary>
    /// The field counts how often the player triggers the same spell in a row. If the player lifts the finger after exactly two times, a message with
    /// the payload false cancels the spell.
    /// </summary>
    [Fact]
    public void Spell_released_after_two_triggers_is_cancelled()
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
        Assert.Equal([false], payloads);

        // Triggers spells one after another, and lifts the finger.
        static void Trigger(params int[] spells)
        {
            Array.ForEach(spells, static spell => Fight.magicTrigger(spell, isTriggered: true));
            Fight.magicTrigger(spells[^1], isTriggered: false);
        }
    }
}
