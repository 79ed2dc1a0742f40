using BattleServerMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Pools;
using Vantor.Game.Map;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Battle;

namespace Vantor.Tests.Battle;

/// <summary>Tests stages of the expedition.</summary>
public sealed class StageTests : IDisposable
{
    private const int _firstStage = 100101;

    private readonly TestGame _game = TestGame.Playing();

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Newcomer_can_win_the_first_expedition_stage()
    {
        const int battleIsLoaded = 1;
        const int fromServer = 1;
        var (isLoaded, haveIslandsMet, result) = (false, false, -1);
        using var loading = MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Subscribe(message => isLoaded = message.resp == battleIsLoaded);
        using var meeting = MessageBroker.Default.Receive<BattleMessageEnum.OnHomesCollide>().Subscribe(_ => haveIslandsMet = true);
        using var ending = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => result = message.source == fromServer ? message.result : result);

        MapView.GetInstance().LoadingSet(static () =>
        {
            Battle.RequestBattle(E_CombatType.Dungeon);
            KingExpeditionSys.GetInstance().RequestKingExpeditionChallenge(chapterId: 1, _firstStage);
        });
        _game.Until(() => isLoaded, "the loading");
        var data = Battle.comp_DataMgr!;
        // The opponent's name is the number of a text, which is shown in the player's language.
        Assert.Equal("670121", data.TryGetRoleData(data.targetUID)!.nickName);
        // The opponent's power is shown before the battle.
        Assert.True(_game.IsShown("SelectOpponentPanel(Clone)/Text_RCombat"));

        Assert.False(_game.IsShown("Button_Battle")); // there is no start button while the player chooses from which side to attack
        // Sends a refusal, as if the player had chosen a side that isn't allowed. The start button appears, so that the player can choose again.
        _game.Server!.Game.Send(new MSG_RESP_BATTLE_START { Error = BATTLE_ERROR_TYPE.EtEnterDir, OptionalDir = 1 << (int)E_Direction.Left });
        _game.Until(() => _game.IsShown("Button_Battle"), "the button to start");
        _game.Press("Button_Battle");
        Assert.False(_game.IsShown("Button_Battle"));
        Battle.Request_BattleStart(data.battleID, (int)E_Direction.Left, angle: 0);
        _game.Until(() => haveIslandsMet, "the collision of the islands");
        SendFirstHero();
        for (var second = 0; result < 0 && second < 180; second++)
        {
            DefenceTests.SendHeroes();
            var confirmed = data.serverFPS;
            _game.Pass(1);
            _game.Until(() => result >= 0 || data.serverFPS > confirmed, "the server's next frames");
        }

        Assert.Equal(1, result);
    }

    /// <summary>The player's island stands on the left. If the battle begins on another side, the island first moves there.</summary>
    [Fact]
    public void Battle_is_shown_if_the_server_confirms_frames_while_the_island_moves()
    {
        var (isLoaded, haveIslandsMet) = (false, false);
        using var loading = MessageBroker.Default.Receive<BattleMessageEnum.InitialOver>().Subscribe(_ => isLoaded = true);
        using var moving = MessageBroker.Default.Receive<BattleMessageEnum.Prepare_SelectDir>().Subscribe(_ => _game.Clock.Pass(1));
        using var meeting = MessageBroker.Default.Receive<BattleMessageEnum.OnHomesCollide>().Subscribe(_ => haveIslandsMet = true);
        MapView.GetInstance().LoadingSet(static () =>
        {
            Battle.RequestBattle(E_CombatType.Dungeon);
            KingExpeditionSys.GetInstance().RequestKingExpeditionChallenge(chapterId: 1, _firstStage);
        });
        _game.Until(() => isLoaded, "the loading");
        Battle.Request_BattleStart(Battle.comp_DataMgr!.battleID, (int)E_Direction.Down, angle: 0);
        _game.Until(() => haveIslandsMet, "the collision of the islands");
    }

    /// <summary>Drags the first hero onto the field. The hero's target must be marked, and dust must rise at the landing place.</summary>
    private void SendFirstHero()
    {
        const int dust = 3010; // an effect
        const int mark = 2999; // the effect on the unit that a dragged hero would attack first
        var card = Scene.Find("HeroCard0")!.GetComponent<GarrisonHeroItem>()!;
        _game.Until(() => card.data.eStatus.Value == HeroCardStatus.E_Status.Active, "the energy");
        _game.Pass(2); // until the cards have slid in
        var cardRect = (RectTransform)card.Transform;
        var start = cardRect.ToScreen(cardRect.Rect.Center);
        var end = start + new Vector2(0, 400);
        DragOntoField();
        Input.Feed.Finger(0, start, isDown: true); // back to the card, so that the hero stays there
        _game.Pass(0.1);
        Input.Feed.Finger(0, start, isDown: false);
        _game.Pass(1);
        Assert.NotEqual(HeroCardStatus.E_Status.BattleIn, card.data.eStatus.Value);
        DragOntoField();
        _game.Until(IsAnyUnitMarked, "the mark");
        Input.Feed.Finger(0, end, isDown: false);
        // The landing place is on an island, far from the scene's origin.
        _game.Until(static () => Scene.FindAll<Actor>().Exists(static actor => actor.tableID == dust && actor.Transform.Position is { X: > 5, Z: > 5 }), "the landing");
        _game.Until(() => card.data.eStatus.Value == HeroCardStatus.E_Status.BattleIn, "the hero");
        Assert.False(IsAnyUnitMarked());

        void DragOntoField()
        {
            for (var step = 0; step <= 4; step++)
            {
                Input.Feed.Finger(0, Vector2.Lerp(start, end, step / 4f), isDown: true);
                _game.Pass(0.1);
            }
        }

        // Whether any unit shows the effect "mark". In persistentBuffs, the recipient of this effect is always 0.
        static bool IsAnyUnitMarked() => Enum.GetValues<E_Entity>().SelectMany(Sys_DataMgr.Get_AllEntity)
            .Any(static entity => entity.Get<Comp_BuffList>()?.persistentBuffs.Contains((Buff: mark, Recipient: 0)) == true);
    }
}
