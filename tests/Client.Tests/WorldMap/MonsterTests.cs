using BattleServerMsg;
using MapMsg;
using Vantor.Battle.Components;
using Vantor.BattleEngine;
using Vantor.Net;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.WorldMap.Data;
using Vantor.Tests.Player;
using Vantor.UI;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Compents;
using Vantor.UI.Role;
using Vantor.UI.World;
using Vantor.UI.WorldMap;

namespace Vantor.Tests.WorldMap;

/// <summary>
/// Tests attacks on monsters of the world map. A lord is a strong monster, and its guards are the monsters beside it. Siege monsters march to NPCs and
/// attack them.
/// </summary>
public sealed class MonsterTests : IDisposable
{
    private const short _defeat = 0;
    private const short _victory = 1;

    /// <summary>Seconds after which a defeated monster has returned.</summary>
    private const int _returnSeconds = 200;

    /// <summary>Seconds after which the model of a defeated monster has disappeared.</summary>
    private const int _deathSeconds = 12;

    private readonly TestGame _game = TestGame.Playing();

    public MonsterTests()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 1200); // enough for level 7, at which monsters can be attacked
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter && Find<LordGuardMonsterData>() != null, "a guard");
        _game.Pass(2);
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static HomeData OwnIsland => (HomeData)WorldMapSystem.Instance.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Defeated_monster_dies_when_the_player_returns_to_the_map()
    {
        var guard = Find<LordGuardMonsterData>()!;
        Attack(guard, _victory);

        _game.Until(() => IsDying(guard), "the monster's death");
        Assert.Null(WorldMapSystem.Instance.GetUnitData(guard.uType, guard.id));
        Assert.False(OwnIsland.IsBattleState);
        _game.Pass(_deathSeconds);
        Assert.Null(View(guard));
        Assert.Contains("Unit_Vanishes", Sounds.Heard);

        _game.Clock.Pass(_returnSeconds);
        _game.Until(() => WorldMapSystem.Instance.GetUnitData(guard.uType, guard.id) != null, "the monster's return");
    }

    [Fact]
    public void Undefeated_monster_can_be_attacked_again()
    {
        var guard = Find<LordGuardMonsterData>()!;
        Attack(guard, _defeat);
        _game.Until(() => WorldMapSystem.Instance.GetUnitData(guard.uType, guard.id)?.state == EUnitState.Idle, "the idle monster");
        _game.Pass(3);
        Assert.False(IsDying(guard));
        Attack(guard, _victory);
        _game.Until(() => IsDying(guard), "the monster's death");
    }

    [Fact]
    public void Possible_loot_shows_each_item_once()
    {
        _game.Tap(Find<LordGuardMonsterData>()!);
        _game.Press("FuncBtn_View");
        _game.Pass(1);
        var items = Scene.Find("Content_MonsterReward")!.GetComponentsInChildren<GoodsItem>().Select(static item => item.itemId).ToList();
        Assert.NotEmpty(items);
        Assert.Equal(items.Distinct(), items);
        Assert.All(items, static item => Assert.NotNull(SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(item)));
        Assert.True(_game.IsShown("Btn_Challenge"));
    }

    [Fact]
    public void Attack_begins_when_the_island_reaches_the_monster()
    {
        _game.Tap(Find<LordGuardMonsterData>()!);
        _game.Press("FuncBtn_Attack");
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the battle");
    }

    [Fact]
    public void Monster_cannot_be_attacked_from_a_distance()
    {
        var guard = Find<LordGuardMonsterData>()!;
        MapSys.GetInstance().RequestAttackMonster(guard.id, EM_ATK_MONSTER_MODEL.EAtkMonsterMonsterSiege);
        _game.Pass(2);
        Assert.Equal((E_ViewStatus.WORLD, true, false), (SceneController.CurView, _game.IsShown("Btn_World"), OwnIsland.IsBattleState));
        Attack(guard, _victory);
        _game.Until(() => IsDying(guard), "the monster's death");
    }

    [Fact]
    public void Monster_battle_continues_after_a_restart()
    {
        var guard = Find<LordGuardMonsterData>()!;
        BeginBattle(guard);
        _game.Restart();
        _game.Until(() => _game.IsShown("Button_Exit"), "the battle after the restart");
        _game.Pass(3);
        Assert.Equal(EM_PLAYER_CASTLE_STATUS.EAtkMonster, _game.Server!.Game.Map.Find(PlayerSys.GetInstance().GetUserId())!.Status);

        EndBattle(_victory);
        _game.Until(static () => SceneController.CurView == E_ViewStatus.HOME, "the island");
        _game.Pass(2);
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter && Find<LordMonsterData>() != null, "the world map");
        Assert.False(OwnIsland.IsBattleState);
        Assert.Null(WorldMapSystem.Instance.GetUnitData(guard.uType, guard.id));
    }

    [Fact]
    public void Result_explains_missing_rewards_after_the_daily_limit()
    {
        // The player has already been rewarded for as many monsters as the limit allows.
        Array.Fill(_game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Siege.Rewarded, int.MaxValue);
        BeginBattle(Find<LordGuardMonsterData>()!);
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, new BMSG_RESULT { result = _victory });
        _game.Until(() => _game.IsShown("Text_Exp") && _game.TextOf("Text_Exp") == "You have won all of today's prizes here.", "the reason");
    }

    /// <summary>Until a slow server has announced the battle, the player can open other screens.</summary>
    [Fact]
    public void Battle_with_a_private_monster_closes_a_screen_that_would_hide_it()
    {
        var monster = MainMapSys.GetInstance().SpawnNewGuideMonsters()[0];
        BattleScheduler.singleton.RequestBattle(E_CombatType.PrivateMonster, WorldUIUtil.singleton.GetNpcId(EUnitType.PrivateMonster, monster));
        UIMgr.instance.OpenPanel<RoleListViewPanel>().ShowHeroList();
        _game.Until(static () => SceneController.CurView == E_ViewStatus.BATTLE_A, "the battle");
    }

    /// <summary>After an attack, the player can begin a battle of the expedition before a slow server has answered.</summary>
    [Fact]
    public void Clouds_open_if_a_battle_is_announced_on_the_way_to_another_one()
    {
        var monster = MainMapSys.GetInstance().SpawnNewGuideMonsters()[0];
        KingExpeditionSys.Enter();
        _game.Pass(1);
        _game.Press("Button_Battle"); // closes the clouds
        BattleScheduler.singleton.RequestBattle(E_CombatType.PrivateMonster, WorldUIUtil.singleton.GetNpcId(EUnitType.PrivateMonster, monster)); // as if the answer to an earlier attack came late
        _game.Pass(5);
        Assert.Equal((E_CombatPhase.PREPARE, false), (BattleScheduler.singleton.ECombatPhase, CloudMask.IsClosed()));
    }

    [Fact]
    public void Formation_opens_if_a_battle_is_announced_on_the_way_to_the_showdown()
    {
        SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(Feature.Showdown)!.Level = 1;
        var monster = MainMapSys.GetInstance().SpawnNewGuideMonsters()[0];
        UIMgr.instance.OpenPanel<BattleInletPanel>().OpenArenaTab();
        _game.Until(() => _game.IsShown("Button_Challenge"), "the opponents");
        _game.Pass(1);
        var power = _game.TextOf("ChallengeListContent/Text_Combat").Split(' ')[^1];
        _game.Press("ChallengeListContent/Button_Challenge"); // closes the clouds
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_PRIVATE_MONSTER_BATTLE { NpcId = WorldUIUtil.singleton.GetNpcId(EUnitType.PrivateMonster, monster) }); // as if the answer to an earlier attack came late
        _game.Until(() => _game.IsShown("ArenaMatchPanel(Clone)") && BattleScheduler.singleton.comp_DataMgr!.eCombatType == E_CombatType.Arena, "the formation");
        Assert.Equal(power, _game.TextOf("Text_RCombat"));
        _game.Pass(2);
        _game.Press("ArenaHero_0/img_HeroIcon"); // places the hero
        _game.Until(() => _game.TextOf("txt_BindsCnt") == "Heroes placed: 1");
        _game.Press(Key.Escape);
        _game.Until(() => _game.IsShown("Btn_Battle") && !CloudMask.IsClosed(), "the world map");
    }

    /// <summary>The server ends the battle. The client then reports the damage so far, and must do so only once.</summary>
    [Fact]
    public void Battle_is_lost_when_its_time_runs_out()
    {
        var reports = 0;
        _game.Server!.Game.Received += (type, _) => reports += type == MsgTypes._MSG_REQUEST_BATTLE_END ? 1 : 0;
        var guard = Find<LordGuardMonsterData>()!;
        BeginBattle(guard);
        _game.RunServers(300);
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        Assert.StartsWith("Time ran out", _game.TextOf("Text_Exp"));
        _game.Pass(1);
        Assert.Equal(1, reports);
        _game.Press("Button_Quit");
        _game.Until(() => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter && _game.IsShown("Btn_World"), "the world map");
        _game.Until(static () => !OwnIsland.IsBattleState, "the end of the battle");
        Attack(guard, _victory);
    }

    [Fact]
    public void Damage_to_a_lord_is_kept_and_ranked()
    {
        const int damage = 5000;
        var lord = Find<LordMonsterData>()!;
        OpenPanel();
        _game.Until(() => _game.TextOf("Text_CurrentRank") == "My rank: 0");
        UIMgr.instance.CloseAll();
        Attack(lord, _defeat, damage);
        _game.StopServer();
        _game.StartServer();
        _game.Restart();
        _game.WaitForIsland();
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter && Find<LordMonsterData>() != null, "the world map");
        LordMonsterInfoData? info = null;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_WorldMap_GetLordMonsterInfoResp, (_, _, data) => (info = data as LordMonsterInfoData) != null);

        var panel = OpenPanel();
        _game.Until(() => info != null, "the lord's state");
        Assert.Equal((damage, 1), (info!.damageSelf, info.rankSelf));
        Assert.Equal("93%", _game.TextOf("Text_HPValue")); // the rest of the lord's health

        _game.Press("Btn_Rank");
        _game.Pass(1);
        Assert.Contains($"{damage}", _game.TextOf("Text_MyDamage"), StringComparison.Ordinal);
        panel.Close();
        _game.Pass(1);
        Assert.False(UIMgr.instance.PanelOpened<BossDamageRankPanel>());

        Attack(lord, _defeat, health: info.hp); // the lord begins the next battle with the health that it has left

        BossInfoPanel OpenPanel()
        {
            var panel = UIMgr.instance.OpenPanel<BossInfoPanel>();
            panel.Init(EUnitType.LordMonster, lord.id, attackFunction: static (_, _) => false, canAttack: true, onClose: static () => { });
            return panel;
        }
    }

    [Fact]
    public void Lords_leave_one_by_one_unless_a_player_is_near()
    {
        var lords = _game.Server!.Game.Map.Monsters.Lords.OrderBy(static lord => lord.LeavesAt).ToArray();
        Assert.True(lords.Length > 1);
        Assert.All(lords.Zip(lords.Skip(1)), pair => Assert.True(pair.Second.LeavesAt - pair.First.LeavesAt > 60));

        // The player's island jumps to the first lord, who therefore stays. The second lord leaves when its time is over.
        var position = Map.GetServerWorldPosByHomePos(new(lords[0].Cell.X + 3, lords[0].Cell.Y));
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAP_JUMP { TargetPoint = new ST_WORLD_POINT { X = position.x, Y = position.y } });
        _game.Pass(2);
        _game.Clock.Pass(lords[1].LeavesAt - _game.Clock.Seconds + 1);
        _game.Until(() => !lords[1].IsOnMap, "the departure of the second lord");
        Assert.True(lords[0].IsOnMap);
    }

    [Fact]
    public void Three_defeated_guards_bring_a_siege_reward_once()
    {
        const int neededVictories = 3;
        const int guardReward = 3; // its row in the table of rewards
        const int nothingToCollectText = 150006;
        const int siegeToken = 151;
        const int rewardedTokens = 3;
        var messages = new List<int>();
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ShowMessage, (_, result, _) =>
        {
            messages.Add(result);
            return true;
        });
        var guard = Find<LordGuardMonsterData>()!;
        for (var i = 0; i < neededVictories; i++)
        {
            Attack(guard, _victory);
            _game.Pass(_deathSeconds);
            _game.Clock.Pass(_returnSeconds);
            _game.Until(() => WorldMapSystem.Instance.GetUnitData(guard.uType, guard.id) != null, "the monster's return");
        }
        var before = ItemSys.GetInstance().GetItemCount(siegeToken);
        MainMapSys.GetInstance().RequestMonsterSiegeGetGlobalScoreReward(guardReward);
        _game.Until(() => ItemSys.GetInstance().GetItemCount(siegeToken) == before + rewardedTokens, "the reward");
        messages.Clear();
        MainMapSys.GetInstance().RequestMonsterSiegeGetGlobalScoreReward(guardReward);
        _game.Until(() => messages.Contains(nothingToCollectText), "the refusal");
        Assert.Equal(before + rewardedTokens, ItemSys.GetInstance().GetItemCount(siegeToken));
    }

    [Fact]
    public void Marching_siege_monster_keeps_moving_when_it_becomes_visible()
    {
        const ulong id = 77;
        var (x, y) = Map.GetServerWorldPosByHomePos(OwnIsland.cellPos);
        var now = (long)SysMgr.GetInstance().ServerTime_Millisecond;
        _game.Server!.Game.Send(new MSG_RESP_MAP_VIEW_DETAIL_INFO
        {
            MapType = _game.Server.Game.Map.Find(OwnIsland.id)!.MapType,
            ViewPoint = new() { X = OwnIsland.cellPos.x, Y = OwnIsland.cellPos.y },
            ViewWidth = 40,
            ViewHeight = 40,
            MonsterSiegeList =
            {
                new MSG_MAP_MONSTER_SIEGE
                {
                    Id = id,
                    CfgId = Find<LordGuardMonsterData>()!.npcId,
                    Status = EM_MONSTER_SIEGE_STATUS.EMonsterSiegeMove,
                    MarchStartTm = now - 5000,
                    MarchEndTm = now + 5000,
                    PathList = { new ST_MAP_PATH_INFO { Point = new() { X = x, Y = y } }, new ST_MAP_PATH_INFO { Point = new() { X = x + 1000, Y = y } } },
                },
            },
        });
        _game.Until(static () => WorldMapSystem.Instance.GetUnitData(EUnitType.SiegeMonster, id) != null, "the monster");
        _game.Pass(2);
        // The monster moves by 1000 in 10 seconds, and a little more than 7 seconds have passed.
        Assert.InRange(Map.GetServerWorldPosByClientWorldPos(WorldMapSystem.Instance.GetUnitData(EUnitType.SiegeMonster, id)!.worldPos).x - x, 600, 900);
    }

    /// <summary>Returns the first monster of this type among the map's lords, their guards and the siege monsters; null if there is none.</summary>
    private static T? Find<T>() where T : MonsterData
    {
        foreach (var type in (EUnitType[])[EUnitType.LordMonster, EUnitType.LordGuardMonster, EUnitType.SiegeMonster])
        {
            if (Map.data.homeLayerData.GetUnitDatas(type).OfType<T>().FirstOrDefault() is { } found)
            {
                return found;
            }
        }
        return null;
    }

    private static UnitView? View(MonsterData monster) => Map.logic.homeLayerLogic.view.GetUnitView(monster.uType, monster.id);

    /// <summary>Whether a monster's death is being shown. The monster has already been removed from the map.</summary>
    private static bool IsDying(MonsterData monster) => View(monster) is var view && view != null && view.isFrozen;

    /// <summary>Jumps to a monster, attacks it, and returns to the map.</summary>
    /// <param name="result"><see cref="_victory"/> or <see cref="_defeat"/>.</param>
    /// <param name="damage">Damage to the monster that the client reports to the server.</param>
    /// <param name="health">Expected health of the monster before the battle; 0 if it doesn't matter.</param>
    private void Attack(MonsterData monster, short result, long damage = 0, long health = 0)
    {
        BeginBattle(monster, health);
        EndBattle(result, damage);
        _game.Until(() => SceneController.CurView == E_ViewStatus.WORLD && Map.isEnter && _game.IsShown("Btn_World"), "the world map");
    }

    /// <summary>Jumps to a monster, and attacks it.</summary>
    private void BeginBattle(MonsterData monster, long health = 0)
    {
        const int left = 2; // the side from which the player attacks
        var battle = BattleScheduler.singleton;
        Assert.True(Map.logic.homeLayerLogic.unitLayoutInfo.GetApproachPos_NPC(monster.uType, monster.id, out var cell));
        var position = Map.GetServerWorldPosByHomePos(cell);
        NetManager.GetInstance().SendMessage_ProtoBuf(new MSG_REQUEST_MAP_JUMP { TargetPoint = new ST_WORLD_POINT { X = position.x, Y = position.y } });
        _game.Until(() => OwnIsland.cellPos == cell, "the jump");
        MapSys.GetInstance().RequestAttackMonster(monster.id, EM_ATK_MONSTER_MODEL.EAtkMonsterMonsterSiege);
        _game.Until(() => _game.IsShown("SelectAttackDestPanel(Clone)"), "the choice of a side");
        _game.Pass(3);
        var data = battle.comp_DataMgr!;
        if (health > 0)
        {
            var island = Sys_DataMgr.Get_HomeEntity(data.playerDics[data.targetUID]).Get<Comp_HomeNode>()!;
            Assert.Equal(health, Sys_DataMgr.Get_Entity(island.coreBuildinMarkID, E_Entity.Build).Get<Comp_Attribute>()!.CurHp);
        }
        battle.Request_BattleStart(data.battleID, left, angle: 0);
        _game.Until(() => _game.IsShown("Button_Exit"), "the battle");
        _game.Pass(3);
    }

    /// <summary>Ends the battle as the battle rules would do, and closes the result.</summary>
    private void EndBattle(short result, long damage = 0)
    {
        var message = new BMSG_RESULT { result = result, dataLen = 1 };
        (message.playerId[0], message.defCoreDamage[0]) = (BattleScheduler.singleton.comp_DataMgr!.ownerUID, damage);
        BattleRuleMessages.Send(BMsgTypes._BMSG_RESULT, message);
        _game.Until(() => _game.IsShown("Button_Quit"), "the result");
        _game.Pass(1);
        _game.Press("Button_Quit");
    }
}
