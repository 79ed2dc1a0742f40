namespace Vantor.BattleEngine.Tests;

/// <content>Tests of the spare methods ClearBattleData and Process.</content>
public sealed partial class BattleTests
{
    [Fact]
    public void Reset_battle_runs_exactly_as_before()
    {
        using var battle = new TestBattle(seconds: 20);
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 25, attack: 20, skill: TestBattle.Bow);
        battle.Prepare().Start().Run(seconds: 25);
        var first = battle.Digest;
        Assert.Contains(BMsgTypes._BMSG_RESULT, battle.Kinds);

        BattleLibrary.ClearBattleData(TestBattle.Id);
        battle.ClearMessages();
        TestBattle.AddSkillsAndCores();
        TestBattle.AddBuilding(TestBattle.Defender, id: 202, TestBattle.Tower, x: 21, y: 25, attack: 20, skill: TestBattle.Bow);
        battle.Prepare().Start();
        const int framesASecond = 30;
        for (var frame = 0; frame < 25 * framesASecond; frame++) // Process chooses the length of each frame itself; battle.Run passes the same lengths
        {
            BattleLibrary.Process(TestBattle.Id);
        }
        Assert.Equal(first, battle.Digest);
    }
}
