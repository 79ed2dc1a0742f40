using Vantor.Net.Msg;
using Vantor.Sys;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.LayoutManager;
using Vantor.Sys.Player;

namespace Vantor.Tests.Base;

public sealed class FirstEveningTests
{
    private const int _mine = 2;
    private const int _heroBase = 7;
    private const int _tower = 40;

    private static BuildingSys Home => BuildingSys.GetInstance();

    private static LayoutManagerSys Layouts => LayoutManagerSys.GetInstance();

    private static PlayerSys Player => PlayerSys.GetInstance();

    [Fact]
    public void What_a_player_does_on_the_first_evening_is_there_on_the_next()
    {
        using var game = TestGame.Playing();
        Assert.Equal([1, 2, 4], Home.GetCityBuildingInfoList().Select(building => building.BuildingId));

        // He builds. That makes him rise, and with him the core and what he may build.
        Home.CreateBuilding(_heroBase, 25, 35, 0);
        Home.CreateBuilding(_tower, 27, 21, 0);
        game.Until(() => Home.GetBuildingCount(_heroBase) == 1 && Home.GetBuildingCount(_tower) == 1);
        HeroSys.GetInstance().BindHero(2001, Home.GetBuildingData(_heroBase, -1)!.IndexId);

        // He raises the mine, and it takes its time.
        game.Server!.Game.Give(Player.GetUserId(), 1_400_002, 1);
        game.Until(() => ItemSys.GetInstance().GetItemCount(1_400_002) == 1);
        var (gold, mine) = (Player.GetResource_Gold(), Home.GetBuildingData(_mine, -1)!);
        Assert.True(Home.CanUpgrade(mine, true));
        Home.UpgradeBuilding(mine.IndexId, false);
        game.Until(() => mine.EndTime > 0);
        Assert.Equal(gold - 120, Player.GetResource_Gold());
        Assert.False(Home.CanUpgrade(Home.GetCenterBuildingData(), false));
        game.Until(() => mine.Level == 1);

        // Meanwhile gold has gathered there.
        game.Clock.Pass(400);
        game.Until(() => ResourceBuildingSys.GetInstance().CheckCanCollect(mine.IndexId) == 0);
        gold = Player.GetResource_Gold();
        Assert.Equal(0, ResourceBuildingSys.GetInstance().CollectResource(mine.IndexId));
        game.Until(() => Player.GetResource_Gold() > gold);
        Assert.Equal(3, ResourceBuildingSys.GetInstance().CollectResource(mine.IndexId));
        Assert.Equal(Player.GetResource_Gold(), ResourceBuildingSys.GetInstance().GetResourceStore_CurValue(ResourceType.RT_Gold));

        // He arranges the base anew, keeps that as his second layout and moves in.
        var plan = Layouts.GetLayout(0)!.Clone();
        plan.LayoutIdx = 1;
        plan.Data.Single(place => place.BuildingId == _tower).PosX = 31;
        Assert.Equal(0, Layouts.SaveLayout(plan));
        game.Until(() => Layouts.GetLayout(1)!.Data.Count == plan.Data.Count);
        Layouts.SetLayoutName(1, "Fortress");
        Layouts.UseLayout(1);
        game.Until(() => Layouts.CurLayoutId == 1);

        var evening = Describe();
        game.Restart();
        game.Until(() => game.IsShown("Canvas_Main(Clone)"));
        Assert.Equal(evening, Describe());
    }

    /// <summary>Everything that the player would miss.</summary>
    private static string Describe() => string.Join('\n',
    [
        .. Home.GetCityBuildingInfoList().Select(building => $"{building.IndexId}: {building.BuildingId} at {building.PosX}, {building.PosY}, level {building.Level}, {building.EndTime} s left").Order(),
        .. HeroSys.GetInstance().GetHeroList().Select(hero => $"hero {hero.HeroId} at {hero.BaseId}"),
        $"gold {Player.GetResource_Gold()}, crystal {Player.GetResource_Crystal()}, gems {Player.GetResource_Gemstone()}, level {Player.GetPlayerData().Level}",
        $"layout {Layouts.CurLayoutId} {Layouts.GetLayoutName(1)}: {Layouts.GetLayout(0)} {Layouts.GetLayout(1)}",
        $"bag {string.Join(' ', ItemSys.GetInstance().GetItemDataList()!)}",
    ]);
}
