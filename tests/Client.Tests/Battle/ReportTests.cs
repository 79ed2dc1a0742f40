using ItemMsg;
using MailMsg;
using R3;
using Vantor.BattleEngine;
using Vantor.Game.Map;
using Vantor.Sys.Mail;
using Vantor.UI.Arena;

namespace Vantor.Tests.Battle;

/// <summary>Tests the reports of raids, and that a replay equals the original battle.</summary>
public sealed class ReportTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The messages of the battle rules in the current battle, up to the result.</summary>
    private List<string> _messages = [];

    /// <summary>The result of the current battle, and the frame in which it ended; null before that.</summary>
    private (bool HasWon, int Frame)? _end;

    private static BattleScheduler Battle => BattleScheduler.singleton;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Raid_report_shows_the_players_losses()
    {
        const ulong raider = 1004;
        const int raidText = 697036; // "A raid on your island"
        var own = PlayerSys.GetInstance().GetUserId();
        _game.Server!.Game.Deliver(own, new MAIL_INFO
        {
            Type = (int)MAIL_TYPE.MtBattlefield,
            Name = raidText,
            Battle = new BATTLEFIELD
            {
                Attacker = new() { UserId = raider, Name = "Bjorn" },
                Defender = new() { UserId = own, ResourceData = { new RESOURCE_INFO { ResourceType = (int)ResourceType.RT_Gold, Count = 345 }, new RESOURCE_INFO { ResourceType = (int)ResourceType.RT_Crystal, Count = 21 } } },
                Result = new() { Winner = raider, TimeStamp = 1 + SysMgr.Now },
            },
        });
        WarReportListPanel.Open();
        _game.Until(() => _game.TextOf("Text_Loss") == "Lost: 345 gold, 21 crystal");
    }

    [Fact]
    public void Replay_of_a_raid_equals_the_original()
    {
        const string hintShownKey = "KnowsEnergyBringsBack"; // setting: whether the hint about fallen heroes was shown
        const int victory = 1; // any other value is a defeat or a draw
        using var ending = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => _end ??= (message.result == victory, Battle.ActionFps));
        using var starting = MessageBroker.Default.Receive<BattleMessageEnum.BattleFieldStart>().Subscribe(_ => RecordMessages());
        StartRaid();
        SendHeroes();
        var (originalEnd, originalMessages) = (WaitForEnd(), _messages);

        UserDataManager.GetInstance().SetBool(hintShownKey, false);
        MailSys.GetInstance().RequestMail();
        _game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Type == (int)MAIL_TYPE.MtBattlefield) == true, "the report");
        WarReportListPanel.Open();
        _game.Pass(0.5);
        _game.Press("Button_RePlay");
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the replay");
        Assert.Equal(originalEnd, WaitForEnd());
        Assert.Equal(originalMessages, _messages);
        Assert.False(UserDataManager.GetInstance().GetBool(hintShownKey)); // a replay shows no hints
    }

    /// <summary>Starts a raid from the lower side. For this, the player's island has to turn, so the replay must repeat the turn.</summary>
    private void StartRaid()
    {
        const int collisionFrame = 150; // the islands have met by then
        MapView.GetInstance().LoadingSet(static () => Battle.RequestBattle(E_CombatType.Plunder));
        _game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && _game.IsShown("Button_Battle"), "the opponent");
        _game.Pass(2);
        MessageBroker.Default.Publish(new BattleMessageEnum.Prepare_SelectDir
        {
            userID = Battle.comp_DataMgr!.ownerUID,
            dir = (int)E_Direction.Down,
            completedAction = static (side, angle) => Battle.Request_BattleStart(Battle.comp_DataMgr!.battleID, side, angle),
        });
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE && Battle.ActionFps > collisionFrame, "the collision of the islands");
    }

    /// <summary>Lets the player's heroes enter at their own core, one after another.</summary>
    private void SendHeroes()
    {
        var data = Battle.comp_DataMgr!;
        foreach (var hero in data.TryGetRoleData(data.ownerUID)!.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero))
        {
            RaidTests.SendHero(hero);
            _game.Pass(3);
        }
    }

    /// <summary>Begins a new list of messages, and records what the battle rules send.</summary>
    private void RecordMessages()
    {
        var (messages, clientHandler) = (_messages = [], Reports.CallBack!); // the client's own handler still gets every message
        BattleLibrary.SetLogicCallBack((battle, id, kind, message) =>
        {
            var hasResult = messages is [.., var last] && last.StartsWith($"{BMsgTypes._BMSG_RESULT}");
            if (!hasResult)
            {
                messages.Add($"{(BMsgTypes)kind} {Convert.ToHexString(message)}");
            }
            clientHandler(battle, id, kind, message);
        });
    }

    /// <summary>Lets the battle run to its end, and returns to the island.</summary>
    private (bool HasWon, int Frame) WaitForEnd()
    {
        const int maxSeconds = 240;
        var data = Battle.comp_DataMgr!;
        _end = null;
        for (var i = 0; i < maxSeconds && _end == null; i++)
        {
            _game.Pass(1);
            // The battle only continues after the server has confirmed the next frames.
            _game.Until(() => data.serverFPS > Battle.ActionFps || Battle.ECombatPhase != E_CombatPhase.IN_BATTLE || data != Battle.comp_DataMgr, "the next frames");
        }
        _game.Pass(1);
        Battle.ForceCloseBattle();
        SceneController.singleton.Back();
        _game.Until(static () => Battle.ECombatPhase == E_CombatPhase.Exit, "the end");
        _game.Pass(2);
        return _end!.Value;
    }
}
