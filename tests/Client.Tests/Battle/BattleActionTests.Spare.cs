using Vantor.Battle.Behaviours;
using Vantor.Battle.Components.Events;
using Vantor.Battle.Processing;
using static Vantor.Tests.Battle.PracticeField;

namespace Vantor.Tests.Battle;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class BattleActionTests
{
    [Fact]
    public void Scheduled_actions_run_in_their_frame()
    {
        var (hero, other) = (_field.AddHero(60, 60), _field.AddHero(64, 60));
        const int flames = 3017; // an effect
        var done = new List<string>();
        var isUnknownLogged = false;
        var actionFrame = BattleScheduler.singleton.NextAFPS + 10;
        // The arguments of an action: its entity (0 for none), the frame in which it begins, the frame by which it should be over, and its data.
        BattleScheduler.AddTriggerActions(
            new TriggerData_AsyncCreate(0, actionFrame, actionFrame, new() { creation = new() { eFunction = E_Entity.Actor, markID = 77, name = "fire", tblID = flames, ownerMarkID = hero, enable = true, onFinished = Note("create") }, autoDestroyTimer = 1 }),
            new TriggerData_Animation(hero, actionFrame, actionFrame, new() { markID = hero, trigger = "_atk", onFinished = Note("animation") }),
            new TriggerData_DTAnimation(hero, actionFrame, actionFrame, new() { markID = hero, onFinished = Note("watch") }), // watches an animation, to report certain moments of it
            new TriggerData_MaterialEffect(hero, actionFrame, actionFrame, new() { markID = hero, bStealth = true, onFinished = Note("stealth") }),
            new TriggerData_PlaySound(hero, actionFrame, actionFrame, new() { markID = hero, onFinished = Note("sound") }),
            new TriggerData_SetLineRender(hero, actionFrame, actionFrame, new() { markID = hero, onFinished = Note("line") }),
            new TriggerData_SetScale(hero, actionFrame, actionFrame, new() { markID = hero, eFunction = E_ScaleType.ByVector3, scale = new(2), onFinished = Note("scale") }),
            new TriggerData_SetRotation(hero, actionFrame, actionFrame, new() { markID = hero, eFunction = E_RotationType.ByEulerAngles, onFinished = Note("rotation") }),
            new TriggerData_RayCastPos(hero, actionFrame, actionFrame, new() { casterID = hero, recipientID = other, onFinished = Note("ray") }),
            new TriggerData_CameraMotion(0, actionFrame, actionFrame, new() { markID = 1, onFinished = Note("camera") }),
            new TriggerData_TweenShake(hero, actionFrame, actionFrame, new() { markID = hero, duration = 0.1f, strength = 1, vibrato = 4, onFinished = Note("shake") }),
            new TriggerData_MeleeAtk(hero, actionFrame, actionFrame, new() { castMarkID = hero, recMarkID = other, onFinished = Note("strike") }),
            // TriggerData_LockTarget does nothing, so "lock" isn't expected below.
            new TriggerData_LockTarget(hero, actionFrame, actionFrame, new() { tblID = HeroId, star = 1, onFinished = Note("lock") }),
            new TriggerData_Enable(hero, actionFrame + 5, actionFrame + 5, new() { markID = hero, onFinished = Note("enable") }),
            new UnknownAction(actionFrame));
        _game.Until(() => BattleScheduler.singleton.ActionFps >= actionFrame - 1, "the frame before the actions");
        Assert.Empty(done);
        Log.Written += OnLogged;
        _game.Pass(0.8);
        Log.Written -= OnLogged;
        Assert.True(isUnknownLogged); // an unknown action doesn't prevent the others
        Assert.Equal(["animation", "camera", "create", "enable", "line", "ray", "rotation", "scale", "shake", "sound", "stealth", "strike", "watch"], done.Order());
        Assert.True(FindEffect("fire").IsAlive);
        _game.Pass(1);
        Assert.False(FindEffect("fire").IsAlive);

        void OnLogged(LogLevel level, string message)
        {
            if (message.EndsWith("Type: Cheer", StringComparison.Ordinal))
            {
                isUnknownLogged = true;
                _game.AcceptError();
            }
        }

        // Returns a callback that records how an action has ended.
        Action<FinishedCallBackParams> Note(string action) => end => done.Add(end.IsSuccess ? action : $"{action} failed");
    }

    [Fact]
    public void Battle_can_be_paused_and_resumed()
    {
        var battle = BattleScheduler.singleton;
        var hasEnded = false;
        battle.ECSWorld_Stop();
        BattleScheduler.NewEventEntityWith<CompEvent_Delay>().structs.Add(new() { onFinished = _ => hasEnded = true });
        _game.Pass(0.3);
        Assert.False(hasEnded);
        battle.ECSWorld_Run();
        _game.Pass(0.3);
        Assert.True(hasEnded);
    }

    [Fact]
    public void Each_system_is_found_only_in_its_group()
    {
        var battle = BattleScheduler.singleton;
        Assert.NotNull(battle.GetSystem<Sys_TriggerMgr>(battle.serverSystems, nameof(Sys_TriggerMgr)));
        Assert.Null(battle.GetSystem<Sys_TriggerMgr>(battle.runtimeSystems, nameof(Sys_TriggerMgr)));
    }

    /// <summary>A tick takes 33 or 34 ms, so the delay of 120 ms is over in the fourth tick. The fifth one reports the end.</summary>
    [Fact]
    public void Animation_delay_ends_in_the_right_tick()
    {
        var world = new EntityWorld();
        var systems = new SystemGroup(world).Add(new ProcessingSys_AnimCtrler());
        var hasEnded = false;
        // chainLinkedPar is the speed of the countdown; 1 is normal.
        world.NewEntity().Add<CompEvent_Delay>().structs.Add(new() { delayTime = 0.12f, chainLinkedPar = 1, onFinished = _ => hasEnded = true });
        systems.Init();
        foreach (var expected in (ReadOnlySpan<bool>)[false, false, false, false, true])
        {
            systems.Run();
            Assert.Equal(expected, hasEnded);
        }
    }

    /// <summary>An action of a kind that no system handles.</summary>
    private sealed class UnknownAction(int frame) : BaseTriggerData(E_Action.Cheer, 0, frame, frame);
}
