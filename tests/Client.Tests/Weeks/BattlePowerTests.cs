using HeroMsg;
using R3;
using Vantor.Game.Map;
using Vantor.LocalServices;
using Vantor.Sys.KingExpedition;
using Vantor.Tests.Battle;

namespace Vantor.Tests.Weeks;

/// <summary>Checks in real battles that power decides who wins, as <see cref="AutomaticPlayer"/> assumes.</summary>
public sealed class BattlePowerTests
{
    [Fact]
    public void Power_decides_whether_a_stage_is_won()
    {
        // The player's power, relative to that of the defenders.
        const double easyFactor = 1.6; // at 1.4, time can run out: some defenders are stronger than their power says (AllHeroArg in Dungeon.json)
        const double hopelessFactor = 0.6; // at 0.7, a player with good heroes can still win
        foreach (var island in SimulateIslands(5, 10))
        {
            Assert.True(TryWinStage(island, stages => stages.Last(stage => island.Power > stage.Power * easyFactor).Id), $"{island.Power} is too little");
            Assert.False(TryWinStage(island, stages => stages.First(stage => island.Power < stage.Power * hopelessFactor).Id), $"{island.Power} is enough for much more");
        }
    }

    /// <summary>Lets a player play several times a day. Returns the player's power, buildings and heroes at the end of each given day.</summary>
    private static List<(ulong Power, List<PlacedBuilding> Buildings, HERO_INFO[] Heroes)> SimulateIslands(params int[] days)
    {
        using var player = new AutomaticPlayer(Array.Find(Habit.All, static habit => habit.Name == "often")!);
        return days.Select(day =>
        {
            player.Play(day);
            var state = player.Player;
            return (state.Power.Power, state.Buildings.ConvertAll(static building => new PlacedBuilding
            {
                IndexId = building.IndexId,
                BuildingId = building.BuildingId,
                X = building.X,
                Y = building.Y,
                Level = building.Level,
            }), state.Heroes.Data.Select(static hero => hero.Clone()).ToArray());
        }).ToList();
    }

    /// <summary>Fights a stage of the expedition. The player does nothing but send each hero who is ready.</summary>
    /// <param name="choose">Chooses the stage from the ids of all stages and the power of their defenders.</param>
    private static bool TryWinStage((ulong Power, List<PlacedBuilding> Buildings, HERO_INFO[] Heroes) island, Func<IEnumerable<(int Id, long Power)>, int> choose)
    {
        const int maxSeconds = 240;
        using var game = TestGame.Playing();
        var tables = game.Server!.Game.Tables;
        var stage = choose(tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Values)
            .Select(stage => (stage.StageId, Participants.Defender(tables.Get<DungeonInfoList>()._List[stage.Dungeon], tables).PowerReal)));
        var player = game.Server.Game.Find(PlayerSys.GetInstance().GetUserId())!;
        player.Buildings = island.Buildings;
        player.Heroes.Data.Clear();
        player.Heroes.Data.Add(island.Heroes);
        // The player has won all stages before the chosen one.
        player.Expedition.Data.CurStageId = SchemeMgr.singleton.GetExpStageInfoMgr().GetLastStage(stage)!.StageId;
        const int battleIsLoaded = 1;
        const int fromServer = 1;
        const int victory = 1;
        var isLoaded = false;
        BattleMessageEnum.BattleEnd? end = null;
        using var loading = MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Subscribe(message => isLoaded = message.resp == battleIsLoaded);
        using var ending = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => end = message.source == fromServer ? message : end);
        // Leaves the island, and then requests the battle.
        MapView.GetInstance().LoadingSet(() =>
        {
            BattleScheduler.singleton.RequestBattle(E_CombatType.Dungeon);
            KingExpeditionSys.GetInstance().RequestKingExpeditionChallenge(KingExpeditionSys.ChapterOf(stage), stage);
        });
        game.Until(() => isLoaded, "the loading");
        // Direction1 is 0 if the stage can't be attacked from the left.
        var side = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpStageInfo(stage)!.Direction1 > 0 ? E_Direction.Left : E_Direction.Down;
        BattleScheduler.singleton.Request_BattleStart(BattleScheduler.singleton.comp_DataMgr!.battleID, (int)side, angle: 0);
        for (var second = 0; end == null && second < maxSeconds; second++)
        {
            DefenceTests.SendHeroes();
            game.Pass(1);
        }
        return end!.result == victory;
    }
}
