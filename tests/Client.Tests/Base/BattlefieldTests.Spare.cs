namespace Vantor.Tests.Base;

/// <content>Tests of spare code.</content>
public sealed partial class BattlefieldTests
{
    /// <summary>Letting go cancels a spell that was triggered exactly twice in a row. The payload false stands for this.</summary>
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
        Trigger(5, 6); // once
        Assert.Empty(payloads);
        Trigger(5, 6, 6); // twice
        Assert.Equal([false], payloads);

        // Triggers spells one after another, and releases the last one.
        static void Trigger(params int[] spells)
        {
            Array.ForEach(spells, static spell => Fight.magicTrigger(spell, isTriggered: true));
            Fight.magicTrigger(spells[^1], isTriggered: false);
        }
    }
}
