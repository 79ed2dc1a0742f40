using ItemMsg;
using MailMsg;
using R3;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.BattleEngine;
using Vantor.Game.Map;
using Vantor.Sys.Mail;
using Vantor.UI.Arena;

namespace Vantor.Tests.Battle;

/// <summary>Tests the reports of raids, and that a replay equals the original battle.</summary>
public sealed class ReportTests
{
    private static BattleScheduler Battle => BattleScheduler.singleton;

    [Fact]
    public void Raid_report_shows_the_players_losses()
    {
        using var game = TestGame.Playing();
        const ulong raider = 1004;
        var own = PlayerSys.GetInstance().GetUserId();
        game.Server!.Game.Deliver(own, new MAIL_INFO
        {
            Type = (int)MAIL_TYPE.MtBattlefield,
            Name = 697036,
            Battle = new BATTLEFIELD
            {
                Attacker = new() { UserId = raider, Name = "Bjorn" },
                Defender = new() { UserId = own, ResourceData = { new RESOURCE_INFO { ResourceType = (int)ResourceType.RT_Gold, Count = 345 }, new RESOURCE_INFO { ResourceType = (int)ResourceType.RT_Crystal, Count = 21 } } },
                Result = new() { Winner = raider, TimeStamp = 1 + SysMgr.Now },
            },
        });
        WarReportListPanel.Open();
        game.Until(() => game.TextOf("Text_Loss") == "Lost: 345 gold, 21 crystal");
    }

    [Fact]
    public void Replay_of_a_raid_equals_the_original()
    {
        using var game = TestGame.Playing();
        const int victory = 1; // any other value is a defeat or a draw
        (bool HasWon, int Frame)? end = null;
        using var listening = MessageBroker.Default.Receive<BattleMessageEnum.BattleEnd>().Subscribe(message => end ??= (message.result == victory, Battle.ActionFps));
        var received = new List<string>();
        using var starting = MessageBroker.Default.Receive<BattleMessageEnum.BattleFieldStart>().Subscribe(_ => Record());
        MapView.GetInstance().LoadingSet(static () => Battle.RequestBattle(E_CombatType.Plunder));
        game.Until(() => Battle.ECombatPhase == E_CombatPhase.PREPARE && game.IsShown("Button_Battle"), "the opponent");
        game.Pass(2);
        MessageBroker.Default.Publish(new BattleMessageEnum.Prepare_SelectDir // the player's island is also turned
        {
            userID = Battle.comp_DataMgr!.ownerUID,
            dir = (int)E_Direction.Down,
            completedAction = static (side, angle) => Battle.Request_BattleStart(Battle.comp_DataMgr!.battleID, side, angle),
        });
        game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE && Battle.ActionFps > 150, "the fight");
        var data = Battle.comp_DataMgr!;
        var own = data.TryGetRoleData(data.ownerUID)!;
        foreach (var hero in own.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero))
        {
            var home = Sys_DataMgr.Get_HomeEntity(own.battlePlayerTmpID).Get<Comp_HomeNode>()!;
            BattleScheduler.NewEventEntityWith<CompEvent_Operation>().structs.Add(new Struct_Operation
            {
                markID = hero.ArmyId,
                eOpType = BattleServerMsg.PLAYER_ACTION_TYPE.EReleaseHero,
                eOpCnt = E_OpCount.Single,
                pos = [Sys_DataMgr.Get_Entity(home.coreBuildinMarkID, E_Entity.Build).Get<Comp_ActorNode>()!.actorTrans.Pos],
            });
            game.Pass(3);
        }
        var (live, original) = (WaitForEnd(), received);
        UserDataManager.GetInstance().SetBool("KnowsEnergyBringsBack", false);

        MailSys.GetInstance().RequestMail();
        game.Until(static () => MailSys.GetInstance().GetMailList()?.MailData.Any(static mail => mail.Type == (int)MAIL_TYPE.MtBattlefield) == true, "the report");
        WarReportListPanel.Open();
        game.Pass(0.5);
        game.Press("Button_RePlay");
        game.Until(static () => Battle.ECombatPhase == E_CombatPhase.IN_BATTLE, "the replay");
        Assert.Equal(live, WaitForEnd());
        Assert.Equal(original, received);
        // A replay shows no hints.
        Assert.False(UserDataManager.GetInstance().GetBool("KnowsEnergyBringsBack"));

        // Records all messages of the rules, up to the result.
        void Record()
        {
            var (messages, next) = (received = [], Reports.CallBack!);
            BattleLibrary.SetLogicCallBack((battle, id, kind, message) =>
            {
                if (messages is not [.., var last] || !last.StartsWith($"{BMsgTypes._BMSG_RESULT}"))
                {
                    messages.Add($"{(BMsgTypes)kind} {Convert.ToHexString(message)}");
                }
                next(battle, id, kind, message);
            });
        }

        (bool HasWon, int Frame) WaitForEnd()
        {
            const int mostSeconds = 240;
            end = null;
            for (var i = 0; i < mostSeconds && end == null; i++)
            {
                game.Pass(1);
                game.Until(() => data.serverFPS > Battle.ActionFps || Battle.ECombatPhase != E_CombatPhase.IN_BATTLE || data != Battle.comp_DataMgr, "the next frames");
            }
            game.Pass(1);
            Battle.ForceCloseBattle();
            SceneController.singleton.Back();
            game.Until(static () => Battle.ECombatPhase == E_CombatPhase.Exit, "the end");
            game.Pass(2);
            return end!.Value;
        }
    }
}
