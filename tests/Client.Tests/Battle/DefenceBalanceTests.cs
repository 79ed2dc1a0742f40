using R3;
using Vantor.Game.Map;
using Vantor.LocalServices;

namespace Vantor.Tests.Battle;

/// <summary>Plays whole battles of the Homeland Defence. The player sends each hero as soon as possible.</summary>
public sealed class DefenceBalanceTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    /// <param name="copiedPlayer">Name of the simulated player whose island and heroes the player gets.</param>
    /// <param name="heroes">Number of the player's heroes. All have the same level and stars.</param>
    /// <param name="buildingLevel">Level of the player's buildings.</param>
    /// <param name="isWon">Whether the player wins all three rounds.</param>
    [Theory]
    [InlineData(5, "Bjorn", 5, 22, 3, 4, true)]
    [InlineData(5, "Isolde", 3, 12, 1, 2, false)]
    [InlineData(10, "Mirabel", 7, 50, 6, 10, true)]
    [InlineData(10, "Mirabel", 7, 30, 4, 6, false)]
    public void Later_stages_require_stronger_heroes_and_buildings(int stage, string copiedPlayer, int heroes, int level, int star, int buildingLevel, bool isWon) =>
        Assert.Equal(isWon, CountWonRounds(stage, copiedPlayer, heroes, level, star, buildingLevel) == 3);

    /// <summary>Plays a stage. Returns the number of rounds that the player has won.</summary>
    private int CountWonRounds(int stage, string copiedPlayer, int heroes, int level, int star, int buildingLevel)
    {
        const int maxSeconds = 500;
        const int firstDecoration = 90; // decorations aren't upgraded
        var server = _game.Server!.Game;
        var player = server.Find(PlayerSys.GetInstance().GetUserId())!;
        var copied = server.SimulatedPlayers.All.First(other => other.Role.Name == copiedPlayer);
        player.Buildings.Clear();
        player.Buildings.AddRange(copied.Buildings.Select(building => new PlacedBuilding
        {
            IndexId = building.IndexId,
            BuildingId = building.BuildingId,
            X = building.X,
            Y = building.Y,
            Level = building.BuildingId >= firstDecoration ? building.Level : buildingLevel,
        }));
        player.Heroes.Data.Clear();
        player.Heroes.Data.Add(copied.Heroes.Data.TakeLast(heroes).Select(static hero => hero.Clone()));
        foreach (var hero in player.Heroes.Data)
        {
            (hero.Level, hero.Star) = (level, star);
        }
        (player.Role.HomeDefStage, player.Role.HomeDefRound) = (stage, 0);

        BattleMessageEnum.BattleEnd? end = null;
        using var listening = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => end = message);
        MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.HomeLand_Defense)); // leaves the island for the battle
        _game.Until(() => BattleScheduler.singleton.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the defence");
        _game.Pass(2);
        _game.Press("Button_Battle");
        for (var second = 0; end == null && second < maxSeconds; second++)
        {
            DefenceTests.SendHeroes();
            _game.Pass(1);
        }
        return end!.waveCount;
    }
}
