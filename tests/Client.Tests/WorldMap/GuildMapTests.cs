using GuildMsg;
using GuildQuestMsg;
using System.Numerics;
using Vantor.Controller.Scene;
using Vantor.Data.Scheme.Info;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.Sys.WorldMap;
using Vantor.Tests.Guild;

namespace Vantor.Tests.WorldMap;

public sealed class GuildMapTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public GuildMapTests() => _game.JoinGuild();

    private static GuildHuntingSys Hunt => GuildHuntingSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Members_gather_around_the_boss_and_fight_it()
    {
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_GuildQuest_BossOperate, static (_, _, reply) =>
        {
            if (reply is MSG_RESP_GBOSS_OPERATE { RetCode: 0, Type: BOSS_OPERATE_TYPE.BoEnterScene })
            {
                SceneController.singleton.EnterGuildBoss();
            }
            return true;
        });
        GuildQuestSys.GetInstance().RequestGBossOperate(BOSS_OPERATE_TYPE.BoEnterScene, 0, 0);
        _game.Until(static () => GuildBossSys.GetInstance().map is var map && map != null && map.isEnter);
        _game.Pass(3);
        var layer = GuildBossSys.GetInstance().map!.data.homeLayerData;
        var boss = Assert.Single(layer.GetUnitDatas(EUnitType.LordMonster));
        Assert.InRange(layer.GetUnitDatas(EUnitType.Home).Count(), 2, 5);

        GuildQuestSys.GetInstance().RequestGBossOperate(BOSS_OPERATE_TYPE.BoEnter, boss.id, 0);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A);
    }

    [Fact]
    public void A_guild_hunts_when_its_hour_comes_and_each_member_attacks_so_often()
    {
        List<string> refusals = [];
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ShowMessage, (_, _, text) =>
        {
            refusals.Add(text as string ?? "");
            return false;
        });
        Hunt.RequestEnterScene();
        _game.Until(() => refusals.Contains("Error Code 123"));
        Assert.Equal((GUILD_HUNT_STATE_TYPE.ENone, false), (Hunt.curHuntState, Hunt.showRedPoint));

        PassUntil(DayOfWeek.Wednesday, 19.5);
        _game.Until(static () => Hunt.curHuntState == GUILD_HUNT_STATE_TYPE.EHungting);
        Assert.True(Hunt.showRedPoint);

        Hunt.RequestEnterScene();
        _game.Until(static () => Hunt.map is var map && map != null && map.isEnter && Hunt.remainAtkCnt == 10);
        _game.Pass(3);
        var layer = Hunt.map!.data.homeLayerData;
        Assert.Equal(5, layer.GetUnitDatas(EUnitType.Home).Count());
        var prey = layer.GetUnitDatas(EUnitType.SiegeMonster).ToArray();
        Assert.Equal(6, prey.Length);

        MapSys.GetInstance().RequestAttackMonster(prey[0].id, MapMsg.EM_ATK_MONSTER_MODEL.EAtkMonsterMonsterSiege);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A);
    }

    private void PassUntil(DayOfWeek day, double hour)
    {
        var now = _game.Clock.GetUtcNow();
        _game.Clock.Pass((now.Date.AddDays(((int)day - (int)now.DayOfWeek + 7) % 7).AddHours(hour) - now.UtcDateTime).TotalSeconds);
        _game.Pass(8);
    }
}
