namespace Vantor.BattleEngine.Tests;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class ArmyTests
{
    [Fact]
    public void Heroes_defend_the_island_automatically_when_their_player_leaves()
    {
        using var battle = new TestBattle();
        TestBattle.AddHero(TestBattle.Defender, id: 210, tableId: 2001, baseId: 201, isPlayerOnline: true);
        battle.Prepare().StartAndLetIslandsMeet();
        Assert.DoesNotContain(battle.Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY), static unit => unit.armyId == 210);

        const int playerIsAbsent = 0;
        BattleLibrary.ChangeArmyCreateType(TestBattle.Id, TestBattle.Defender, playerIsAbsent);
        BattleLibrary.ChangeArmyCreateType(TestBattle.Id, TestBattle.Defender, playerIsAbsent); // must not bring the hero a second time
        Assert.Single(battle.Messages<BMSG_CREATE_ENTITY>(BMsgTypes._BMSG_CREATE_ENTITY), static unit => unit.armyId == 210);
    }
}
