namespace Vantor.BattleEngine.Tests;

public sealed class BattleTests
{
    [Fact]
    public void An_attacker_wins_when_the_core_has_fallen()
    {
        using var battle = new TestBattle();
        TestBattle.AddBuilding(TestBattle.Defender, 202, TestBattle.Tower, 21, 25, attack: 20, skill: TestBattle.Bow);
        TestBattle.AddHero(TestBattle.Attacker, 110, 2001, baseId: 101);
        battle.Prepare().Dock();

        battle.Release(110);
        battle.Run(90);

        var result = Assert.Single(battle.Said<BMSG_RESULT>(BMsgTypes._BMSG_RESULT));
        Assert.Equal(1, result.result);
    }
}
