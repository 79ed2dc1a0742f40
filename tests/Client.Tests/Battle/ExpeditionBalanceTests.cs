using Vantor.LocalServices;

namespace Vantor.Tests.Battle;

/// <summary>Checks rules that all stages of the expedition must follow.</summary>
public sealed class ExpeditionBalanceTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_stage_is_reachable_and_stronger_than_the_previous_one()
    {
        const int arrow = 245; // the model that marks a side from which the player can attack
        var tables = _game.Server!.Game.Tables;
        var previousPower = 0L;
        foreach (var stage in tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Values))
        {
            // So far, stages are only attacked from the left (Direction1) or from below (Direction4).
            Assert.True(stage.Direction1 == arrow || stage.Direction4 == arrow, $"stage {stage.StageId} can't be attacked from any side");
            var power = Participants.Defender(tables.Get<DungeonInfoList>()._List[stage.Dungeon], tables).PowerReal;
            Assert.True(power > previousPower, $"stage {stage.StageId}: {power} after {previousPower}");
            previousPower = power;
        }
    }

    /// <summary>Without a known size, islands would overlap when they meet.</summary>
    [Fact]
    public void Every_core_in_a_dungeon_has_an_island_size()
    {
        const int keyStep = 100_000; // the table's keys are the kind of core, plus this number for each level after the first
        var tables = _game.Server!.Game.Tables;
        var sizes = tables.Get<BuildingInfoList>().CoreInfoList;
        foreach (var (id, dungeon) in tables.Get<DungeonInfoList>()._List)
        {
            Assert.All(dungeon.DungeonBuildingInfoList.Where(static building => building.Core == 1),
                core => Assert.True(sizes.ContainsKey(core.BuildingID + ((core.BuildingLevel - 1) * keyStep)), $"dungeon {id}"));
        }
    }

    /// <summary>In these dungeons, one hero is a boss who counts like a core.</summary>
    [Theory]
    [InlineData(206)]
    [InlineData(506)]
    [InlineData(606)]
    [InlineData(901)]
    [InlineData(902)]
    public void Victory_requires_defeating_the_boss_and_the_core(int dungeon) =>
        Assert.Single(Participants.Defender(_game.Server!.Game.Tables.Get<DungeonInfoList>()._List[dungeon], _game.Server.Game.Tables).Armys, static hero => hero.Core == 1);
}
