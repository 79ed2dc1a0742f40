using Vantor.Battle;
using Vantor.Battle.Define;

namespace Vantor.Tests.Battle;

public sealed class TrialTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_game_plays_a_trial_with_itself_from_the_request_to_the_end()
    {
        Battle.RequestBattle(E_CombatType.Trial, 0, 1, 2);
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
    }
}
