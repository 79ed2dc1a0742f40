using Vantor.Game.Map;

namespace Vantor.Tests.Base;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class IslandViewTests
{
    [Fact]
    public void Next_raid_can_be_started_from_the_island()
    {
        using var game = TestGame.Playing();
        MapView.GetInstance().ResetBattle(); // starts the next raid
        game.Until(static () => Vantor.Battle.BattleScheduler.singleton.comp_DataMgr != null, "a battle");
    }
}
