using R3;
using Vantor.Battle;
using Vantor.Battle.Define;
using Vantor.Controller.Scene;
using Vantor.Sys.Hero;

namespace Vantor.Tests.Battle;

public sealed class TrialTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_hero_tries_himself_on_a_dungeon_and_leaves_nothing_behind()
    {
        const int mostSeconds = 180;
        const int victory = 1;
        var results = new List<(int Source, int Result)>();
        MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(end => results.Add((end.source, end.result)));
        var hero = HeroSys.GetInstance().GetHeroList()[0];
        (hero.BaseId, hero.Level) = (1, 40);

        Battle.RequestBattle(E_CombatType.Trial, 0, 1, 1);
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the start");
        for (var i = 0; i < mostSeconds && results.Count < 2; i++)
        {
            _game.Pass(1);
        }

        Assert.Equal([(0, victory), (1, victory)], results);
        Battle.ForceCloseBattle();
        SceneController.singleton.Back();
        _game.Pass(1);
        Assert.Equal((E_CombatPhase.Exit, E_ViewStatus.HOME), (Battle.ECombatPhase, SceneController.CurView));
        Assert.Null(Scene.Find("BattleField_Entity"));
    }
}
